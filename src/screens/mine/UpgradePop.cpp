/*
 * Runs the window that levels up one station of a mine. Refresh reads the station's level, figures
 * and milestone bounds; FreshWorkerView turns the slider's stop into an option, with levels, cost,
 * gain and reward, and paints it. Touching the button sends an option off, and the new level is
 * shown when the reply arrives in NetUpdate. openData says which station is meant, while
 * shownOption and brake hold what was painted last and must be filled, in that order, before the
 * button and the rows are. A milestone lays a short roll over the finished view.
 */
#include "screens/mine/UpgradePop.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Effects.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "platform/DeviceMgr.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/SkinLogic.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "screens/managers/OutputStatisticsNode.h"
#include "screens/mine/MinerUpSlider.h"
#include "screens/mine/MinerUpgradeRow.h"
#include "screens/mine/StationRing.h"
#include "screens/skins/SkinCard.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/Confetti.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"
#include "ui/common/Progress.h"

REGISTER_WINDOW(UpgradePop)

void UpgradePop::OnInit() {
    PopWindow::OnInit();
    mineId = LocalData::GetComp<CompMap>().curAreaId;
    popFrame = RegisterComp<PopFrame>();
    cashItem = RegisterComp<CurrencyItem>("cash");
    upgradeBar = Need<MultiProgress>("upgradeBar");
    upSlider = Need<MinerUpSlider>("slider_up");
    infoList = GetList("list_info");
    price = Need<UiLabel>("btn_upgrade/price");
    reward = Need("reward");
    cashNum = GetTextField("reward/txt_upgrade_cash");
    nextLevelNum = GetTextField("txt_next_level");
    upgradeCard = Need<SkinCard>("upgrade_card");
    buttonCtr = NeedController("buttonCtr");
    typeCtr = NeedController("type");
    sliderCtr = NeedController("sliderCtr");
    topCtr = NeedController("top");
    rewardCtr = NeedController("reward");
    discountCtr = NeedController("discount");
    levelUp = NeedTransition("levelup");
    slideAni = NeedTransition("slide");

    leftBtn = AddButtonEvent("btn_left", [this] { Step(-1); });
    rightBtn = AddButtonEvent("btn_right", [this] { Step(1); });
    AddButtonEvent("upgrade_card", [this] { TouchCard(); });
    narrowest = AddButtonEvent("btn_narrowest", [this] { FollowSentence(); });
    upgradeBtn = AddButtonEvent("btn_upgrade", [this] { TouchUpgrade(); });
    upgradeBtn->longPress = {LongPressTrigger, LongPressInterval,
                             [this] {
                                 // Only a repeated call stops at a short price: the first one of a
                                 // press passes, since isLongTouch is set after the test. The last
                                 // callback clears it for the next press.
                                 if (buttonCtr->Shows("short") && isLongTouch) return; // it went as far as the cash
                                 isLongTouch = true;
                                 TouchUpgrade();
                             },
                             [this] { isLongTouch = false; }};
    upSlider->OnIndexChange = [this] { FreshWorkerView(); };
}

void UpgradePop::OnShown() {
    isLongTouch = false;
    // OnHideEnd has cleared the card's figure, so forgetting the worn one makes FreshSkin build it
    // again.
    figure = {};
    auto* param = Param<UpgradePopParam>();
    if (param) openData = *param;
    // Station() looks up openData, so the parameter has to be copied first.
    if (!param || !Station()) {
        UIManager::I().ShowInvalidParamTip();
        return CloseSelf();
    }
    // Chosen() uses this as part of its key, so it must be set before the slider gets its
    // remembered stop.
    elevator = LocalData::GetComp<CompMap>().GetAreaTierInfo(AreaType::Elevator, 1);
    OnReply(&UpgradePop::NetUpdate);
    AddCustomEvent(GameEvent::GameGuideChange, this, &UpgradePop::Refresh);
    cashItem->UpdateIconType(CurrencyItemCashType::GameCash, int(Mine()->cashType));
    CheckTierLevel();
    upSlider->SetIndex(Chosen());
    if (openData.area == AreaType::Miner) GameGuideCtrl::OnClickUpgradeBtn();
}

void UpgradePop::OnHideEnd() {
    // Remembers the stop under the area shown last, which stepping may have changed since the
    // window opened.
    Chosen() = upSlider->Index();
    upgradeBar->OnHide();
    EndCheers();
    upgradeCard->ClearSpine();
    if (openData.area == AreaType::Miner && curLevel > 1) RecordMgr::I().OnFinishSingleEvent(RecordType::CloseMinerUpgrade);
}

// --- what is shown ---

const MineCalculator* UpgradePop::Mine() const { return Calculation::I().GetMineCalculator(mineId); }

const MineEntityCalculator* UpgradePop::Station() const {
    auto* mine = Mine();
    return mine ? mine->GetEntityCalculator(openData.area, openData.tierId) : nullptr;
}

void UpgradePop::Refresh() {
    auto* station = Station();
    if (!station) return;
    const MapType map = Mine()->mapType;
    curLevel = station->level;
    // OptionAt subtracts curProp from the figures of the higher level, so it must be current
    // before FreshWorkerView runs.
    station->ParseToProptyAtLevel(curLevel, curProp);
    isLevelMax = curLevel >= station->MaxLevel();
    preBigLevel = TierLevelConfig::GetBigLevel(map, openData.area, curLevel, true);
    nextBigLevel = TierLevelConfig::GetBigLevel(map, openData.area, curLevel, false);
    price->SetIcon(CashIcon(Mine()->cashType));
    const auto& manager = station->managerInfo;
    discountCtr->SetPage(!isLevelMax && manager.isActive && manager.skType == SkillEffectType::WorkerUpgrade ? "running"
                                                                                                             : "none");
    leftBtn->SetVisible(StationRing::IsOpen());
    rightBtn->SetVisible(StationRing::IsOpen());
    FreshSkin();
    FreshWorkerView();
}

void UpgradePop::RefreshPrices() {
    if (!Station() || isLevelMax || Held() == shownFor) return;
    if (BtnLevels[upSlider->Index()] < 0) return FreshWorkerView(); // it buys another number of levels now
    shownFor = Held();
    ShowNarrowest(); // he may be able to pay a manager now
    shownOption.cashEnough = shownFor >= shownOption.cost;
    UpdateUpgradeButtonState(shownOption.cashEnough);
}

double UpgradePop::Held() const { return LocalData::GetComp<CompCash>().GetCash(Mine()->cashType); }

void UpgradePop::FreshSkin() {
    const int worn = LocalData::GetComp<CompSkin>().GetUseSkin(openData.area);
    upgradeCard->SetSkinCardForId(worn);
    auto* role = SkinLogic::GetSkinRoleRes(worn);
    // exchange stores the new pair and returns the old one, so the figure is rebuilt only if skin
    // or area differs. Going from tier 3 to tier 4 in the same skin leaves it alone. Without a
    // role nothing is stored, and the next call tries again.
    if (role && std::exchange(figure, {worn, openData.area}) != std::pair(worn, openData.area))
        upgradeCard->RefreshCardSpine(role, openData.area);
}

void UpgradePop::FreshWorkerView() {
    if (!Station()) return;
    shownFor = Held();
    typeCtr->SetPage(openData.area == AreaType::Miner       ? "miner"
                     : openData.area == AreaType::Warehouse ? "warehouse"
                                                            : "elevator");
    topCtr->SetPage(isLevelMax ? "highest" : "more");
    NeedController("choice")->SetPage(isLevelMax || sliderCtr->Shows("single") ? "none" : "shown");
    upgradeBtn->NeedController("top")->SetPage(topCtr->Page());
    ShowTitle();
    // While only single levels are offered, a remembered stop must not count, so this comes before
    // OptionAt.
    if (!isLevelMax && sliderCtr->Shows("single")) upSlider->SetIndex(0);
    if (isLevelMax) ShowMaxLevel();
    else ShowOption(OptionAt(upSlider->Index()));
    // Comes last: the lines above have written the final values, and a running roll must put its
    // passing ones over them.
    ShowRoll();
}

float UpgradePop::WayToMilestone() const {
    // Between milestones 25 and 50, level 30 is 5 of 25 levels on the way. The minimum of 1 keeps
    // the divisor from being zero when both milestones are the same, and the top level counts as
    // full.
    return isLevelMax ? 100 : NumberFormatter::Percent(curLevel - preBigLevel, std::max(1, nextBigLevel - preBigLevel));
}

void UpgradePop::ShowOption(const UpgradePopItemInfo& option) {
    // ShowNarrowest reads shownOption.upLevels and fills brake, which the button's state and the
    // rows use further down. Called after them, it would leave them with the brake of the former
    // option.
    shownOption = option;
    ShowNarrowest();
    // If the chosen levels bring no reward, it shows what the levels up to the next milestone
    // bring.
    ShowReward(option.gainSuperCash > 0 ? option.gainSuperCash : RewardOf(curLevel, nextBigLevel - curLevel));
    int span = std::max(1, nextBigLevel - preBigLevel);
    upgradeBar->SetValue(WayToMilestone());
    // At level 30 between 25 and 50, ten more levels give 100 * 15 / 25 = 60. An option that
    // passes the milestone gives more than 100 here.
    upgradeBar->extra(100.0 * (curLevel + option.upLevels - preBigLevel) / span);
    upgradeBar->SetTitle(std::to_string(curLevel) + " / " + std::to_string(nextBigLevel));
    nextLevelNum->SetKey("04_miner_UpgradePop_nextLevel", {std::to_string(nextBigLevel)});
    UpdateUpgradeButtonState(option.cashEnough);
    price->SetTitle(PriceText(int(Mine()->cashType), option.cost));
    cashItem->BesidePrice(option.cost);
    if (sliderCtr->Shows("single")) upgradeBtn->SetTitleKey("Upgrade");
    else upgradeBtn->SetTitleKey("04_miner_UpgradePop_btnUpgrade", {std::to_string(option.upLevels)});
    MinerUpgradeRow::ShowAll(*infoList, openData.area, curProp, &option.prop, !brake.already);
}

void UpgradePop::ShowMaxLevel() {
    narrowest->SetVisible(false);
    ShowReward(0);
    upgradeBar->SetValue(WayToMilestone());
    upgradeBar->HideExtra();
    upgradeBar->SetTitle(std::to_string(curLevel));
    nextLevelNum->SetKey("04_miner_UpgradePop_maxLevel");
    UpdateUpgradeButtonState(false);
    price->SetTitle("");
    price->SetIcon("");
    cashItem->BesidePrice(0);
    upgradeBtn->SetTitleKey("04_miner_UpgradePop_btnMaxLevel");
    MinerUpgradeRow::ShowAll(*infoList, openData.area, curProp, nullptr);
}

void UpgradePop::ShowReward(int superCash) {
    rewardCtr->SetPage(superCash > 0 ? "gems" : "none"); // without one the bar takes its place
    cashNum->SetText("+" + std::to_string(superCash));
}

static std::string saveFor(const LevelBrake& brake) {
    return QLocalization::Local(brake.stage == AreaType::Miner      ? "upgrade_then_miner"
                                : brake.stage == AreaType::Elevator ? "upgrade_then_elevator"
                                                                    : "upgrade_then_warehouse",
                                {std::to_string(brake.tier)});
}

void UpgradePop::ShowNarrowest() {
    brake = MineAdvice::WhatHoldsBack(openData.area, openData.tierId, shownOption.upLevels);
    narrowest->SetVisible(brake.stage != AreaType::None);
    if (brake.stage == AreaType::None) return;
    // A vacant post comes first, then a station that holds this one back now, and last one that
    // would do so after the chosen levels.
    narrowest->SetTitle(brake.vacant    ? OutputStatisticsNode::Vacancy(brake.stage, brake.tier)
                        : brake.already ? OutputStatisticsNode::HoldsBack(brake.stage, brake.tier)
                                        : saveFor(brake));
}

void UpgradePop::ShowTitle() {
    std::string level = std::to_string(curLevel);
    if (openData.area == AreaType::Miner)
        popFrame->SetTitle("UI_UpgradePop_Title_Miner", {std::to_string(openData.tierId), level});
    else if (openData.area == AreaType::Elevator) popFrame->SetTitle("UI_UpgradePop_Title_Elevator", {level});
    else popFrame->SetTitle("UI_UpgradePop_Title_Warehouse", {level});
}

// The key holds no tier, so the miner tiers of a mine share one remembered stop.
int& UpgradePop::Chosen() { return levelIndex[{elevator, openData.area}]; }

UpgradePopItemInfo UpgradePop::OptionAt(int stop) const {
    auto* mine = Mine();
    auto* station = Station();
    UpgradePopItemInfo option;
    option.upLevels = BtnLevels[stop];
    // A negative entry means as many levels as the cash pays for, and the call fills in that
    // number. Its cost is dropped, because the clamp below may change the number.
    if (option.upLevels < 0) {
        double cost = 0;
        mine->GetTierMaxUpgrade(openData.area, openData.tierId, Held(), option.upLevels, cost);
    }
    // At level 95 of 100, an option of 10 becomes 5. At least one level remains, so an empty purse
    // still sees a price. The station must be below its top level: otherwise the upper bound would
    // fall under 1, which clamp doesn't allow.
    option.upLevels = std::clamp(option.upLevels, 1, station->MaxLevel() - curLevel);
    option.cost = mine->GetTierUpgradeCost(openData.area, openData.tierId, option.upLevels);
    option.cashEnough = Held() >= option.cost;
    option.gainSuperCash = RewardOf(curLevel, option.upLevels);
    GameEntityUIPropInfo next;
    station->ParseToProptyAtLevel(curLevel + option.upLevels, next);
    option.prop = {next.workerNum - curProp.workerNum, next.moveSpeed - curProp.moveSpeed, next.workSpeed - curProp.workSpeed,
                   next.capacity - curProp.capacity, next.gainPerSecond - curProp.gainPerSecond};
    return option;
}

int UpgradePop::RewardOf(int from, int levels) const {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
    return MapLogic::GetUpgradeRewardSuperCash(Mine()->mapType, openData.area, openData.tierId, from, levels,
                                               area ? area->reviveLevel : 0);
}

// Several levels at once are offered as soon as the very first tier has shown how levels work.
void UpgradePop::CheckTierLevel() {
    auto& map = LocalData::GetComp<CompMap>();
    auto mine = map.GetAreaInfo(GameCfg::FirstMineId);
    auto first = map.GetAreaTierInfo(GameCfg::FirstMineId, AreaType::Miner, 1); // none right after a revive
    auto& guide = LocalData::GetComp<CompGuide>();
    const bool revived = mine && mine->reviveLevel > 0;
    // The slide is shown at exactly level 10, and the guide's flag keeps it from returning on the
    // next call.
    if (first && first->level == 10 && !revived && !guide.up_level_10) {
        slideAni->Play();
        guide.UpLevel10();
    }
    sliderCtr->SetPage(revived || (first && first->level >= 10) ? "several" : "single");
}

void UpgradePop::UpdateUpgradeButtonState(bool enough) {
    buttonCtr->SetPage(enough ? "enough" : "short");
    upgradeBtn->SetGrey(!enough);
    // The arrow is for the first miner tier only, and not while another station should be raised
    // first; brake must therefore be up to date.
    const bool due = enough && brake.stage == AreaType::None && openData.area == AreaType::Miner && openData.tierId == 1 &&
                     !GameGuideCtrl::GetGuideState(GameGuideType::UpgradeMiner);
    if (GuideArrow::Point(upgradeBtn->Need<UiComponent>("pointed"), due))
        RecordMgr::I().OnFinishSingleEvent(RecordType::ClickMinerUpgrade);
}

// --- what the player does ---

void UpgradePop::TouchUpgrade() {
    if (isLevelMax) return UIManager::I().ShowTip(QLocalization::Local("04_miner_UpgradePop_maxLevel"));
    // The option is worked out anew, so the number of levels fits the cash held now and not at the
    // last painting.
    if (Station()) NetUtils::AreaUpgrade(mineId, OptionAt(upSlider->Index()).upLevels, openData.area, openData.tierId, true);
}

void UpgradePop::TouchCard() {
    if (!GuideMgr::I().CheckGuideFinish(FuncGuideType::UseSkin)) return;
    CloseSelf();
    UIManager::I().ShowUI(UIId::Collection, typeCtr->Page());
}

void UpgradePop::Step(int direction) {
    StationRing::Step(openData.area, openData.tierId, direction);
    ShowStation();
}

void UpgradePop::ShowStation() {
    // Has to come first, so that Refresh finds an empty list and builds fresh rows, and no roll of
    // the former station is painted over the new one.
    EndCheers();
    Refresh();
}

// To the station that the sentence names, or to its managers. One that can't use his cash yet, as this one holds it back, or
// that a new mine doesn't show yet, has to wait: for that he saves by taking fewer levels here.
void UpgradePop::FollowSentence() {
    if (brake.vacant) {
        CloseSelf();
        return UIManager::I().ShowUI(UIId::SupervisorUI, SupervisorUIParam{brake.stage, brake.tier});
    }
    if (StationRing::IsOpen() && (brake.already || !MineAdvice::WhatHoldsBack(brake.stage, brake.tier).already)) {
        // Taken over before ShowStation, which may fill brake anew for the new station. The steps
        // below then run for that station too.
        openData = {brake.stage, brake.tier};
        GameQuick::MoveToTier(openData.area, openData.tierId);
        ShowStation();
    }
    // As many as nothing speaks against. Who can't pay a single one keeps his choice.
    const int stop = upSlider->Index();
    // Below the top level FreshWorkerView renews brake and shownOption in each pass, so the test
    // sees the stop just set. At stop 0 the loop ends even if the price is still too high.
    while (upSlider->Index() > 0 && (brake.stage != AreaType::None || !shownOption.cashEnough)) {
        upSlider->SetIndex(upSlider->Index() - 1);
        FreshWorkerView();
    }
    if (shownOption.cashEnough) return;
    // Not even the lowest stop can be paid, so the choice made before comes back: from 3 down to 0
    // and to 3 again.
    upSlider->SetIndex(stop);
    FreshWorkerView();
}

// --- news ---

void UpgradePop::NetUpdate(const S2CAreaUpgradeResponse& reply) {
    auto* station = Station();
    if (!station) return;
    // The reply may belong to a station that was left by stepping in the meantime; then there is
    // no celebration and no reward flight.
    const bool here = reply.areaType == openData.area && reply.tier == openData.tierId;
    // The station already stands at its new level here: 25 after 5 bought levels makes 20 the
    // level before. Both the reward and the milestone test start from there.
    const int levelBefore = station->level - reply.upValue, gain = here ? RewardOf(levelBefore, reply.upValue) : 0;
    CheckTierLevel();
    LookAgain();
    // Compares with curLevel, which must be the new level by now, so the view has to be renewed
    // before this test.
    if (here && TierLevelConfig::ReachesMilestone(Mine()->mapType, openData.area, levelBefore, curLevel)) {
        GameEntityUIPropInfo before;
        station->ParseToProptyAtLevel(levelBefore, before);
        Celebrate(before);
    }
    upgradeBar->PlayAni();
    // While the button is held, a running animation is left to finish; single touches start it
    // anew.
    if (!isLongTouch || !levelUp->Playing()) levelUp->Play();
    if (gain <= 0) return;
    FlyEffect::Play(FlyEffetParam()
                        .Icon(int(CashType::SuperCash))
                        .From(reward)
                        .ToUI(UIId::Game, CashType::SuperCash)
                        .Count(std::min(gain, 10)));
}

// Half a second for a milestone: the full bar runs down to begin anew, the rows bounce, and the figures roll up to what they are
// now.
void UpgradePop::Celebrate(const GameEntityUIPropInfo& before) {
    beforeMilestone = before;
    roll = Tween::Value(
        0, 1, 0.5f,
        [this](float share) {
            rolled = share;
            ShowRoll();
        },
        Ease::CubicOut);
    roll.Bind(contentPane()->lifetime).Then([this] { FreshWorkerView(); });
    // Output from 10 to 20 gives 2. With none before, 0 avoids a division by zero and Cheer shows
    // no multiplier.
    MinerUpgradeRow::Cheer(*infoList, before.gainPerSecond > 0 ? curProp.gainPerSecond / before.gainPerSecond : 0);
    ThrowConfetti(Need("upgrade_card"), isLevelMax ? 90 : 44);
    if (!isLevelMax) return;
    DeviceMgr::Vibrate();
    float later = 0;
    for (UiObject* side : {leftBtn, rightBtn}) // the end of a long way: more from both sides
        After(later += 0.3f, [this, side] {
            if (IsShowing()) ThrowConfetti(side, 60);
        }).Bind(contentPane()->lifetime);
}

// Another station's figures are no milestone.
void UpgradePop::EndCheers() {
    roll.Kill();
    // An empty list makes ShowAll add new rows, free of a bounce or a multiplier.
    infoList->Clear();
}

void UpgradePop::ShowRoll() {
    if (!roll.Running()) return;
    MinerUpgradeRow::ShowBetween(*infoList, openData.area, beforeMilestone, curProp, rolled);
    // The bar starts full and runs to its new place: with that at 20, a share of 0.25 gives 80. At
    // the top level both ends are 100 and it stays full.
    upgradeBar->SetValue(100 + (WayToMilestone() - 100) * rolled);
}
