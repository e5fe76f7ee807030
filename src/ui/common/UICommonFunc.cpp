/*
 * Shared rules for boss pictures, the next tier of a mine, and the way to it. They read the
 * player's saved state and the config tables and hold nothing themselves. The barrier functions
 * work on a TimerNodeController that the caller keeps and updates.
 */
#include "ui/common/UICommonFunc.h"
#include "core/Localization.h"
#include "core/constants/Features.h"
#include "core/tables/GuideRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/SkinRows.h"
#include "rules/MapLogic.h"
#include "rules/MineAdvice.h"
#include "rules/SkinLogic.h"
#include "scene/GameQuick.h"
#include "state/growth/CompResearch.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/requests/Refusal.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"

// An id other than 0 without a role is reported with the picture's path; callers then show the
// empty picture, as they do for 0.
static const TableRoleSpine* roleFor(const UiObject& picture, int id) { // 0: nobody
    auto* role = SkinLogic::GetRoleRes(id);
    if (id && !role) UiProblems::Report(picture.Path() + ": no role " + std::to_string(id));
    return role;
}

void UICommonFunc::SetBossStaticImg(UiImage* loader, int roleId) {
    auto* role = roleFor(*loader, roleId);
    loader->SetUrl(role ? role->StaticImg : UIConfig::BossStaticImgEmpty);
}

void UICommonFunc::SetBossHeadUrl(UiLabel* button, int roleId) {
    auto* role = roleFor(*button, roleId);
    button->SetIcon(role ? role->Head : UIConfig::BossHeadEmpty);
}

int UICommonFunc::CalcResearchPointCost(int researchType) { return LocalData::GetComp<CompResearch>().SpentPoints(researchType); }

// Combines two questions: whether cash lies in the mine and whether the next tier offers
// something. Cash with a lasting barrier gives PossibleAndCash, the same barrier without cash
// Possible. With no next tier, the icon and the timer stay untouched.
NextFloorState UICommonFunc::UpdateBarrierState(const AreaInfo& area, UiImage* barrierIcon, TimerNodeController& timer) {
    const bool stored = area.storeCash > 0;
    const NextTier next = Barriers().Next(area);
    if (next == NextTier::None) return stored ? NextFloorState::OnlyCash : NextFloorState::Nothing;
    barrierIcon->SetUrl(next == NextTier::Over      ? UIConfig::TierIconBarrierOver
                        : next == NextTier::Lasting ? UIConfig::TierIconBarrierLasting
                                                    : UIConfig::TierIconCanUnlockNewTier);
    // A timer that is already over writes this text at once; a running one keeps it for its end.
    timer.SetEndType(TimerNodeEndType::SetString, next == NextTier::Open    ? LanguageNewFloorCanAdd
                                                  : next == NextTier::Start ? LanguageBarrierCanStart
                                                                            : LanguageBarrierCanRemove);
    // Comes after SetEndType, so a barrier whose end has just passed shows the right text straight
    // away. The barrier belongs to the tier above the current one: at tier 4 it is that of tier 5.
    // A lasting barrier must have its barrierInfo set, as it is read here unchecked.
    if (next == NextTier::Lasting) timer.EndTime(Barriers::End(area.mineId, area.tier + 1, *area.barrierInfo));
    return stored ? NextFloorState::PossibleAndCash : NextFloorState::Possible;
}

TimerNodeController UICommonFunc::BarrierTimer(UiText* text) {
    TimerNodeController timer(text, TimerNodeEndType::SetString, LanguageBarrierCanRemove);
    timer.FormatString = LanguageBarrierLasting;
    return timer;
}

const char* UICommonFunc::WhyIdle(int mineId) {
    auto mine = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
    // A mine without area info counts like one at tier 0: it waits for its first tier.
    return mine && mine->tier > 0 ? "03_main_waitsForManager" : "03_main_waitsForTier";
}

std::string UICommonFunc::WhenOpens(FuncType feature) {
    if (feature == FuncType::Research) return QLocalization::Local("map_laboratory_first");
    auto* row = DataCache::GetTableData<TableSystemCondition>([=](auto& row) { return row.FuncType == int(feature); });
    auto* mine = row ? MapLogic::GetMineConfig(row->MineId) : nullptr;
    // Either the feature has no condition row or the row's mine has no config, so there is no tier
    // to name.
    if (!mine) return QLocalization::Local(Refusal::NotOpenYet);
    return QLocalization::Local("13_game_locked_tier", {std::to_string(row->Tier), mine->Name.text()});
}

void UICommonFunc::LeadToDig() {
    auto* scene = GameQuick::Scene();
    if (scene && MineAdvice::Next().deed == MineAdvice::Deed::Dig) scene->MoveToBottom();
}

void UICommonFunc::EnterToDig(int mineId) {
    if (mineId == GameQuick::CurrentMine()) LeadToDig(); // another one does so itself
    LocalData::TryToEnterGameScene(mineId);
}

std::vector<int> UICommonFunc::GetAssignBoss(int mineId) {
    auto& map = LocalData::GetComp<CompMap>();
    auto area = map.GetAreaInfo(mineId);
    if (!area) return {};
    // At tier 1 the check of the tier below asks about floor 1 again, which has just failed, so 0
    // is not returned.
    auto managed = [&](int floor) { return MineManagers(map).GetInServiceBossId(AreaType::Miner, std::max(1, floor)) > 0; };
    if (managed(area->tier)) return {area->tier};
    if (managed(area->tier - 1)) return {area->tier - 1};
    // Reached only when neither of the two deepest tiers has a manager. At tier 5 with managers on
    // 1 and 3 the result is 1 and 3; with one on 4 as well it would be 4 alone.
    std::vector<int> floors;
    for (int floor = 1; floor <= area->tier; floor++)
        if (managed(floor)) floors.push_back(floor);
    return floors;
}
