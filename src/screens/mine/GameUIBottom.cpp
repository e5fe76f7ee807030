/*
 * Decides what the mine window's bottom bar shows and where its taps lead. Refresh recomputes all
 * of it from the saved state and the rules; UpdatePerSecond repeats only the mine, shop and map
 * tips and the arrow. Taps leave traces that the next tick reads: `count` and `seenGifts` keep a
 * tip quiet after a visit, and `guided` remembers the guide whose arrow stands, which also picks
 * the shop tab to open. OnInit has to run first, as the other methods use the pointers it fills.
 */
#include "screens/mine/GameUIBottom.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ItemRows.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MineAdvice.h"
#include "rules/OfferLogic.h"
#include "rules/ShopLogic.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "screens/map/MapNews.h"
#include "screens/mine/BtnBoost.h"
#include "state/FireBaseSDK.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"
#include "ui/common/Confetti.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/UICommonFunc.h"
#include <algorithm>
#include <cmath>
#include <utility>

REGISTER_COMPONENT(GameUIBottom)

static bool open(FuncType type) { return GuideMgr::I().CheckFuncOpen(type); }

// What is free in the shop, each by its number; 0: not now.
static std::array<int, 4> shopGifts() {
    // One more than today's claims, so that a further reward differs from the one already seen:
    // before the first claim the entry is 1, after it 2, and the dot can return. It is 0 while no
    // reward is ready.
    const int gems = ShopLogic::HasSuperCashReward() ? LocalData::GetComp<CompShop>().CashClaimsToday() + 1 : 0;
    return {ShopLogic::HasFreeVideo(), gems, ShopLogic::WaitingMonthCard(), ShopLogic::CrateTickets()};
}

// The managers' button waits for two of the mine's first steps, which may come in any order.
static std::string WhenManagersOpen() {
    // Only the tier of the AppearManager row goes into the text; without such a row it names tier
    // 1.
    auto* row =
        DataCache::GetTableData<TableGameGuide>([](auto& each) { return each.GuideType == int(GameGuideType::AppearManager); });
    return QLocalization::Local("13_game_locked_managers", {std::to_string(row ? row->TierLevel : 1)});
}

// A tap on a locked place says what opens it.
static void TellWhenOpen(FuncType type) {
    UIManager::I().ShowTip(type == FuncType::None ? WhenManagersOpen() : UICommonFunc::WhenOpens(type));
}

void GameUIBottom::OnInit(UIWindow* window) {
    shopCtr = NeedController("shop");
    mapCtr = NeedController("map");
    boostCtr = NeedController("boost");
    propCtr = NeedController("prop");
    btnShop = Need<UiButton>("btn_shop");
    btnStrength = Need<UiButton>("btn_strength");
    btnBoost = window->RegisterComp(Need<BtnBoost>("btn_boost"));
    btnMap = Need<UiButton>("btn_map");
    btnMineDetail = Need<UiButton>("btn_set_skill");
    // PointAtNext uses a GuideStart value as index into this array, so another order here would
    // put the arrow on the wrong button.
    btns = {btnShop, btnStrength, btnBoost, btnMap, btnMineDetail};
    strengthTipCtr = btnStrength->NeedController("tipState");
    shopTipCtr = btnShop->NeedController("tipState");
    mineDetailCtr = btnMineDetail->NeedController("tipState");
    txtNewItems = btnStrength->Need<UiText>("dot/txt_new");
    txtProp = Need<UiText>("txt_prop");
    mineTipAni = btnMineDetail->NeedTransition("tip");
    shopTipAni = btnShop->NeedTransition("tip");

    // One entry for each slot, in the order of `btns`. The strength button opens together with the
    // shop, and None stands for the managers' button, which hangs on mine steps instead of a
    // function.
    const FuncType behind[] = {FuncType::Shop, FuncType::Shop, FuncType::AdBoost, FuncType::Map, FuncType::None};
    for (int slot = 0; slot < 5; slot++)
        Need("slots/slot" + std::to_string(slot))->onClick.Set([type = behind[slot]] { TellWhenOpen(type); });
    UIManager::I().Opens(btnStrength, UIId::StrengthenUI);
    btnShop->onClick.Set([this] { OnClickShop(); });
    btnMineDetail->onClick.Set([this] { OnClickSetSkill(); });
    btnMap->onClick.Set([this] { OnClickMap(); });
    // Takes away the mark that Welcome sets. It is added, not set, because the button already has
    // its own action.
    for (UiButton* button : {btnShop, btnStrength, btnMap})
        button->onClick.Add([button] { button->NeedController("fresh")->SetPage("known"); });
    mineDetailCtr->onChange = [this] {
        if (mineDetailCtr->Shows("tip")) mineTipAni->Play();
    };
    shopTipCtr->onChange = [this] {
        if (shopTipCtr->Shows("tip")) shopTipAni->Play();
    };
}

void GameUIBottom::OnShown() {
    // Clears `guided` as well, so the next PointAtNext places the arrow anew instead of taking it
    // for one that already stands.
    StopPointing();
    QEventMgr::I().addEvent(GameEvent::FuncOpenEvent, this, &GameUIBottom::OnFuncOpen);
    QEventMgr::I().addEvent(GameEvent::GameGuideChange, this, &GameUIBottom::UpdateOverViewButtonStatus); // the mine's own steps
}

// CheckFuncState goes first: UpdatePropBtn reads the shop's page, and PointAtNext needs to know
// which buttons are shown.
void GameUIBottom::Refresh() {
    CheckFuncState();
    UpdateOverViewButtonStatus();
    UpdateStrengthBtnTip();
    UpdatePropBtn();
    UpdateMineBtnTip();
    UpdateShopBtnTip();
    UpdateMapBtnTip();
    PointAtNext();
}

// What comes with the time, with films or with what the mine earns.
void GameUIBottom::UpdatePerSecond(float) {
    count++;
    UpdateMineBtnTip();
    UpdateShopBtnTip();
    UpdateMapBtnTip();
    PointAtNext();
}

// ---------- taps ----------

void GameUIBottom::OnClickShop() {
    // Everything on offer now counts as seen, so UpdateShopBtnTip stays quiet until one of these
    // numbers changes to another that isn't 0.
    seenGifts = shopGifts();
    shopTipCtr->SetPage("none");
    if (guided == FuncGuideType::ShopBuyResearch) return ShopJump::ShowShop(ShopUIBtnType::Research);
    if (guided != FuncGuideType::ShopBuyBoost) return ShopJump::ShowShop();
    FireBaseSDK::LogEvent("guide_goto_shop");
    ShopJump::ShowShop(ShopUIBtnType::Boost);
}

void GameUIBottom::OnClickSetSkill() {
    UIManager::I().ShowUI(UIId::OverViewUI, GameQuick::CurrentMine());
    // Starts the tip's rest again; UpdatePerSecond counts it up.
    count = 0;
    mineDetailCtr->SetPage("none");
}

void GameUIBottom::OnClickMap() {
    GuideMgr::I().FinishGuide(FuncGuideType::ClickMap);
    UIManager::I().ShowUI(UIId::Main);
    // Finished as ClickMap whichever guide had the arrow, since PointAtNext starts the record of
    // every map guide under that name.
    RecordMgr::I().OnSystemEventFinish(FuncGuideType::ClickMap);
}

// ---------- what is open ----------

void GameUIBottom::CheckFuncState() {
    shopCtr->SetPage(open(FuncType::Shop) ? "open" : "closed");
    mapCtr->SetPage(open(FuncType::Map) ? "open" : "closed");
    boostCtr->SelectPage(open(FuncType::AdBoost) ? 1 : 0);
    btnStrength->SetVisible(open(FuncType::Shop));
}

void GameUIBottom::OnFuncOpen(const EventData& data) {
    // The cast gives null for anything but an int, and such an event is ignored. The pages are
    // updated before Welcome, which passes over buttons that are still invisible.
    auto* func = std::any_cast<int>(&data);
    if (!func) return;
    CheckFuncState();
    Welcome(FuncType(*func));
}

void GameUIBottom::UpdateOverViewButtonStatus() {
    bool shown = GameGuideCtrl::GetGuideState(GameGuideType::AppearManager) &&
                 GameGuideCtrl::GetGuideState(GameGuideType::AppearWareHouse);
    btnMineDetail->SetVisible(shown);
}

// What has just opened arrives with a small feast, and is marked until it is tapped.
void GameUIBottom::Welcome(FuncType type) {
    // The shop brings two buttons at once, the map one. Any other type leaves three null entries,
    // and nothing happens.
    for (UiButton* button : {type == FuncType::Shop ? btnShop : nullptr, type == FuncType::Shop ? btnStrength : nullptr,
                             type == FuncType::Map ? btnMap : nullptr}) {
        if (!button || !button->Visible()) continue;
        button->NeedController("fresh")->SetPage("new");
        ThrowConfetti(button, 24);
    }
}

// ---------- red dots ----------

// What waits below calls only while he may not see it. Somebody to appoint or a tier to dig is soon worth another look.
void GameUIBottom::UpdateMineBtnTip() {
    constexpr float Soon = 15;
    const auto advice = MineAdvice::Next();
    // With Soon at 15, a tap sets `count` to 0, the tip rests through 14 and may return at 15.
    // Advice to level up rests for OverviewTipCD instead; `count` starts at that value, so the
    // first such tip need not wait.
    const bool rests = count < (advice.deed == MineAdvice::Deed::LevelUp ? GameCfg::OverviewTipCD : Soon);
    const bool outOfSight = advice.waitsBelow && !GameQuick::Sees(advice.area, advice.tier);
    mineDetailCtr->SelectPage(!rests && (advice.pressing || outOfSight) ? "tip" : "none");
}

// A payday may have to wait for another planet.
static bool worksHere(int item) {
    auto* row = DataCache::Find<TableItem>(item);
    if (!row) return false;
    return row->ItemType == int(ItemType::InstantCash) ? !OfferLogic::WhyNoPayday() : BoostLogic::IsBoost(*row);
}

void GameUIBottom::UpdateStrengthBtnTip() {
    // When everything calls, each usable item in the bag counts; otherwise only the new ones do.
    const bool all = BoostLogic::AllCall() && OfferLogic::HasUse(MapLogic::CurrentCashType());
    // Counts entries of the bag, not pieces: five of one item and two of another give 2. Entries
    // with none left are passed over.
    const auto kinds = std::ranges::count_if(LocalData::GetComp<CompBag>().items, [all](auto& item) {
        return item->num > 0 && (all || BoostLogic::CheckItemIsNew(item->id)) && worksHere(item->id);
    });
    strengthTipCtr->SetPage(kinds > 0 ? "tip" : "none");
    if (kinds > 0) txtNewItems->SetText(std::to_string(kinds));
}

// Quiet about what the player has seen there, until he comes from another mine or on another day.
void GameUIBottom::UpdateShopBtnTip() {
    const std::pair here(GameQuick::CurrentMine(), LocalData::GetUser().NextNewDay());
    // The exchange stores the present mine and day and returns the former pair. If they differ,
    // the seen numbers go back to 0, and whatever is free counts as news again.
    if (std::exchange(seenIn, here) != here) seenGifts = {};
    bool isNew = false;
    const auto gifts = shopGifts();
    // Having seen 3 tickets and used one, the player has 2, and the seen number falls to 2 as
    // well, so no dot appears. A ticket gained later makes 3 against 2, which is news. Without
    // this line the drop itself would light the dot.
    seenGifts.back() = std::min(seenGifts.back(), gifts.back()); // a ticket that he has used is no news
    // A gift that is gone gives 0 and never lights the dot, though it differs from the number
    // seen.
    for (size_t i = 0; i < gifts.size(); i++) isNew |= gifts[i] && gifts[i] != seenGifts[i];
    shopTipCtr->SelectPage(isNew ? "tip" : "none");
}

void GameUIBottom::UpdateMapBtnTip() {
    const bool calls = LocalData::GetComp<CompMap>().CanExpand() || MapNews::CallToMap();
    btnMap->NeedController("tipState")->SetPage(calls ? "tip" : "none");
}

// The sum of the running boosts, with the ad boost.
void GameUIBottom::UpdatePropBtn() {
    auto& calc = Calculation::I();
    // StrengthFactor decides whether a number appears at all, while the number itself is
    // runingFactor.
    if (calc.StrengthFactor() <= 1 || shopCtr->Shows("closed")) {
        propCtr->SetPage("none");
        return txtProp->SetText("");
    }
    char text[32];
    // Rounds to one decimal, and %g drops a trailing zero: 2.04 becomes "x2", 2.5 stays "x2.5".
    // The 1 taken off is the "x", so `length` counts only what follows it.
    int length = snprintf(text, sizeof text, "x%.12g", std::nearbyint(calc.Current().runingFactor * 10) / 10) - 1;
    // The point counts too: "2.5" has 3 characters and is short, "12.5" has 4 and is middle,
    // "100.5" has 5 and is long.
    propCtr->SetPage(length <= 3 ? "short" : length == 4 ? "middle" : "long");
    txtProp->SetText(text);
}

// ---------- the arrow ----------

void GameUIBottom::PointAtNext() {
    auto next = GuideMgr::I().Next();
    const auto start = GuideMgr::StartOf(next);
    // The cast lets one comparison reject starts past the last button and negative ones, which
    // turn into huge numbers. In a new mine the map isn't pointed at either.
    const bool isHere = size_t(start) < btns.size() && !(start == GuideStart::Map && GameGuideCtrl::MineIsNew());
    // A star that waits in this very mine has an arrow at the goal above.
    const bool isGoal = GuideMgr::I().MineOf(next) == LocalData::GetComp<CompMap>().curAreaId;
    auto* button = isHere && !isGoal && btns[size_t(start)]->Shown() ? btns[size_t(start)] : nullptr;
    // A guide without a visible button counts as no guide, so an arrow whose button has vanished
    // is taken down below.
    if (!button) next = FuncGuideType::None;
    // This runs every second; an arrow that already stands for the same guide is left alone, and
    // its record isn't started twice.
    if (next == guided) return;
    // Must come before `guided` is set, because StopPointing resets it to None.
    StopPointing();
    guided = next;
    if (!button) return;
    const bool belowPrice = button == btnMap || button == btnMineDetail; // the next tier's, often just above the bar
    const float aside = button == btnShop ? 16 : 0;                      // clear of the arrow that leads down the shaft
    GuideArrow::Point(button, true, {.off = {aside, belowPrice ? 48.f : 0}, .scale = 0.75f, .says = next});
    RecordMgr::I().OnSystemEventStart(start == GuideStart::Map ? FuncGuideType::ClickMap : next);
}

void GameUIBottom::StopPointing() {
    for (auto* button : btns) GuideArrow::Point(button, false);
    guided = FuncGuideType::None;
}
