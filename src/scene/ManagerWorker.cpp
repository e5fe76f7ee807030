/*
 * Keeps one figure in line with a manager's state, borrowing it from GameEntityFactory and handing
 * it back when he leaves or his skeleton changes. A second figure may hold his former look while
 * the tween fades it out. Each call of SetManagerInfo() settles these two first, then sets place,
 * skin, animation and tint.
 */
#include "scene/ManagerWorker.h"
#include "scene/GameEntityFactory.h"
#include <utility>

void ManagerWorker::SetManagerInfo(const GameManagerInfo* info, Node* layer, Vec2 position, int direction) {
    if (spine && (!info || spine->CheckSpineChanged(info->spineName))) {
        DropOldLook();
        GameEntityFactory::RecoverWorker(spine);
        spine = nullptr;
    }
    if (!info || info->spineName.empty()) return;
    const bool acts = info->CheckState(GameManagerState::USING), tired = info->CheckState(GameManagerState::COOLDOWN);
    const Color tint = tired ? Color{128, 128, 128, 255} : Color{};
    // These tests must precede the setters below, because LeaveOldLook() copies the skin,
    // animation and tint still on the figure.
    if (!spine) spine = GameEntityFactory::GetWorker(info->spineName, layer);
    else if (spine->SkinName() != info->skinName) DropOldLook();
    else if (!acts && (spine->AniName() == "skill" || spine->skeleton.tint != tint)) LeaveOldLook(layer);
    spine->position = MineUtils::ToNode(position.x, position.y);
    spine->SetDirection(direction);
    spine->SetSkin(info->skinName);
    spine->Play(acts ? "skill" : "idle");
    spine->skeleton.tint = tint;
}

// As his skill ends, rays and colour don't vanish at once: he comes up in front of them, and then they fade.
void ManagerWorker::LeaveOldLook(Node* layer) {
    DropOldLook();
    old = GameEntityFactory::GetWorker(spine->spineName, layer);
    old->Order(-1);
    old->position = spine->position;
    old->SetDirection(spine->skeleton.mirrored ? -1 : 1);
    old->SetSkin(spine->SkinName());
    old->Play(spine->AniName());
    old->skeleton.KeepStepWith(spine->skeleton);
    old->skeleton.tint = spine->skeleton.tint;
    spine->alpha = 0;
    // One after the other: 0.2 s for the new look, then 0.3 s for the old, so the spot is never
    // empty.
    fading = Tween::Sequence()
                 .Append(0, 1, 0.2f, [this](float alpha) { spine->alpha = alpha; })
                 .Append(1, 0, 0.3f, [this](float alpha) { old->alpha = alpha; })
                 .Then([this] { GameEntityFactory::RecoverWorker(std::exchange(old, nullptr)); });
}

// Needs a figure in spine. The tween stops first, as its steps write to old.
void ManagerWorker::DropOldLook() {
    fading.Kill();
    GameEntityFactory::RecoverWorker(std::exchange(old, nullptr));
    spine->alpha = 1;
}
