#include "scene/ManagerWorker.h"
#include "scene/GameEntityFactory.h"

void ManagerWorker::SetManagerInfo(const GameManagerInfo* info, Node* layer, Vec2 position, int direction) {
    if (spine && (!info || spine->CheckSpineChanged(info->spineName))) {
        GameEntityFactory::RecoverWorker(spine);
        spine = nullptr;
    }
    if (!info || info->spineName.empty()) return;
    if (!spine) spine = GameEntityFactory::GetWorker(info->spineName, layer);
    spine->position = MineUtils::ToNode(position.x, position.y);
    spine->SetDirection(direction);
    spine->SetSkin(info->skinName);
    spine->Play(info->CheckState(GameManagerState::USING) ? "skill" : "idle");
    bool tired = info->CheckState(GameManagerState::COOLDOWN);
    spine->skeleton.tint = tired ? Color{128, 128, 128, 255} : Color{};
}
