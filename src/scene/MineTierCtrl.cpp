#include "scene/MineTierCtrl.h"
#include "core/constants/Effects.h"
#include "core/constants/GameCfg.h"
#include "rules/Calculation.h"
#include "scene/GameQuick.h"
#include "scene/MineTierWorker.h"
#include <algorithm>
#include <cmath>

// ---------- one tier ----------

MineSingleTier::MineSingleTier(GameScene& scene, int index) : GameEntityCtrlBase(scene, AreaType::Miner), index(index) {
    data.tierId = TierId();
}

// From the left edge of the rooms, which begin beside the shaft.
static constexpr float RoomX(int px) { return float(px - GameCfg::SCREEN_WIDTH / 2 + MineUtils::ElevatorWidth) * 0.01f; }

Vec2 MineSingleTier::ManagerPosition() const {
    return {RoomX(MineUtils::TierManagerPos[0]), Bottom() + (MineUtils::MineTierRoomY + MineUtils::TierManagerPos[1]) * 0.01f};
}
Vec2 MineSingleTier::UIPosition() const { return {0, Bottom() + MineUtils::MineTierRoomY * 0.01f}; }
int MineSingleTier::ManagerLayer() const { return MineUtils::TierLayer(TierId(), MineUtils::Z_TIER_ENTITY_MAX); }

bool MineSingleTier::IsInScreen() const {
    float y = scene.Camera.Y(), half = scene.Camera.Height() / 2;
    return data.opened && Top() > y - half && Bottom() < y + half;
}

float MineSingleTier::StoneWidth() const {
    return MineUtils::MineStoneWidth - float(data.level) / CalcUtil::MaxCorridorLevel * MineUtils::MineStoneChangeWidth;
}

void MineSingleTier::WorkerMoveEdge(float& idle, float& edge) const {
    idle = RoomX(MineUtils::MinerIdlePos);
    edge = (GameCfg::SCREEN_WIDTH / 2 - StoneWidth() - MineUtils::WorkerWidth / 2) * 0.01f;
}

std::unique_ptr<GameWorkerBase> MineSingleTier::CreateNewWorker() {
    return std::make_unique<MineTierWorker>(*this, int(Workers().size()));
}
EntityUi* MineSingleTier::TakeUI() { return GameQuick::UI() ? GameQuick::UI()->GetTierUI() : nullptr; }
void MineSingleTier::ReturnUI(EntityUi* ui) { GameQuick::UI()->RecoverTierUI(ui); }

void MineSingleTier::Unload(double num) {
    if (data.IsManagerSkillUsing(SkillEffectType::SSPigBank)) {
        data.bingdingManager->AddHolding(num, Calculation::I().Current().runingFactor);
        if (UI()) UI()->AddCashToManager(num);
    } else if (!scene.Manager.SellAtOnce(data, std::max(num, data.capacity))) { // more: dug under the skill of his predecessor
        AddCash(num);
    }
}

// ---------- all of them ----------

MineTierCtrl::MineTierCtrl(GameScene& scene) : scene(scene) {
    for (int i = 0; i < CalcUtil::MaxCorridorCount; i++) tiers.push_back(std::make_unique<MineSingleTier>(scene, i));
}

MineSingleTier* MineTierCtrl::GetTier(int tierId) const {
    return tierId > 0 && tierId <= int(tiers.size()) ? tiers[size_t(tierId) - 1].get() : nullptr;
}

void MineTierCtrl::InitWithData(const std::vector<GameSceneEntityParam>& entities) {
    for (auto& param : entities) {
        auto tier = param.area == AreaType::Miner ? GetTier(param.tierId) : nullptr;
        if (!tier) continue;
        tier->UpdateData(param, true);
        // Each tier is found at another point of its way, or all would march in step.
        float way = std::fmod(float(param.tierId) * 0.618f, 1.f);
        if (tier->Data().moveSpeed > 0) tier->ShiftTime(-way * tier->Data().wayLength / tier->Data().moveSpeed);
    }
    OnMineTierScrolled();
    UpdateCount();
}

void MineTierCtrl::UpdateData(const GameSceneEntityParam& param) {
    auto tier = GetTier(param.tierId);
    if (!tier) return;
    tier->UpdateData(param, false);
    OnMineTierScrolled();
    UpdateCount();
}

// Tiers that leave the view come first, so that those which enter it find free figures.
void MineTierCtrl::OnMineTierScrolled() {
    for (auto& tier : tiers)
        if (!tier->IsInScreen()) tier->MoveIntoScreen(false);
    for (auto& tier : tiers)
        if (tier->IsInScreen()) tier->MoveIntoScreen(true);
}

void MineTierCtrl::Expect(float from, float to) {
    const float around = scene.Camera.Height(); // half of it is in view
    const float bottom = std::min(from, to) - around, top = std::max(from, to) + around;
    for (auto& tier : tiers) {
        const auto& manager = tier->Data().bingdingManager;
        if (manager && !tier->IsInScreen() && tier->Top() > bottom && tier->Bottom() < top)
            WorkerSpine::Expect(manager->spineName, manager->skinName);
    }
}

void MineTierCtrl::UpdateCount() {
    tierCount = 0;
    while (tierCount < int(tiers.size()) && tiers[size_t(tierCount)]->Data().opened) tierCount++;
}

// A little above where MoveToBottom() leads. That is the same place on each screen: measured from a tall one's edge, the way
// down would end while the bar still covers the next tier.
float MineTierCtrl::Bottom() const {
    return MineUtils::MineTierY(tierCount + 1) +
           (GameCfg::SCREEN_HEIGHT / 2 + MineUtils::AllBottom + MineUtils::MineTierRoomY) * 0.01f;
}
