/*
 * Runs the place of the next tier as a small state machine driven by the data of the bound
 * NewFloorCtrl: a plain purchase, a barrier to pay for, a wait that can be shortened, and a
 * cleared way to confirm. UpdateWithData picks the page and compares the new state with the last
 * one shown, so that transitions play at a change and not at each refresh. Update counts the wait
 * down, and RefreshPrices weighs the held cash against the prices stored in the buttons. Taps send
 * requests; the page moves on when UpdateWithData sees a new state.
 */
#include "screens/mine/overlays/NewFloor.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "rules/Calculation.h"
#include "rules/MineAdvice.h"
#include "rules/OfferLogic.h"
#include "scene/GameQuick.h"
#include "screens/mine/overlays/BtnBarrierVideo.h"
#include "screens/mine/overlays/MineCashItem.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/requests/Refusal.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"

REGISTER_COMPONENT(NewFloor)

static constexpr float CarStart = 610, CarEnd = 320; // it eats its way through the rocks

static double Held(CashType type) { return LocalData::GetComp<CompCash>().GetCash(type); }
static CashType MineCash() { return GameQuick::Scene()->CashType(); }

void NewFloor::PriceButton::Compare(double cash) {
    // Reads the number last stored in the label, so the price must be set before. The tap handlers
    // go by this same flag and not by a new look at the cash.
    enough = cash >= cost->Value();
    button->SetGrey(!enough);
}

bool NewFloor::PriceButton::IsFree() const { return cost->Value() <= 0; }

NewFloor::PriceButton NewFloor::FindPrice(const std::string& name, void (NewFloor::*onClick)()) {
    auto* button = Need<UiButton>(name);
    button->onClick.Set([this, onClick] {
        // Drops taps without a target, so the handlers may use bindingTarget unchecked.
        if (bindingTarget && IsFreshTap()) (this->*onClick)();
    });
    return {button, button->Need<MineCashItem>("cashitem")};
}

void NewFloor::OnBuilt() {
    typeCtrl = NeedController("type");
    startAni = NeedTransition("start");
    endAni = NeedTransition("end");
    gemBuy = FindPrice("btn_left", &NewFloor::OnClickBtnLeft);
    cashBuy = FindPrice("btn_right", &NewFloor::OnClickBtnRight);
    start = FindPrice("btn_start", &NewFloor::OnClickStartRemoveBarrier);
    skip = FindPrice("btn_cash", &NewFloor::OnClickFlushBarrier);
    Need<UiButton>("btn_clear")->onClick.Set([this] {
        if (bindingTarget && IsFreshTap()) OnClickBarrierOver();
    });
    waitTime = Need<MineCashItem>("txt_barrier_time");
    tierText = Need<UiText>("txt_tier");
    timer = Need<UiText>("txt_timer");
    car = Need<UiGraph>("car");
    car->SetNode(std::make_unique<SkeletonNode>("ani/car/car"));
    worker.CreateNodeNeeds(Need<UiGraph>("worker"));
    adButton = Need<BtnBarrierVideo>("btn_ad");
    adButton->OnClickWatchCallBack = [this] {
        // Fixed as the film starts, because the binding may change while it runs. It is 0 when no
        // wait is running, and the callback then returns false.
        watchedTier = bindingTarget && currState == BarrierState::Started ? bindingTarget->data.tierId : 0;
        return watchedTier > 0;
    };
    adButton->OnWatchSucceedCallBack = [this] {
        const bool isHere = adButton->MineId() == GameQuick::CurrentMine();
        // currState belongs to the mine on screen, so it is asked only for a film watched for that
        // mine; for another one the request goes out regardless.
        if (isHere && currState != BarrierState::Started) return; // the wait was over before the film
        isWatch = isHere;
        NetUtils::OpeBarrier(OpeBarrierType::Cd, adButton->MineId(), watchedTier, false);
    };
    shiny.Target(cashBuy.button);
}

void NewFloor::OnShownEnd() {
    adButton->OnShown();
    UpdateWithData();
}

void NewFloor::OnHideEnd() { adButton->OnHide(); }

void NewFloor::Bind(NewFloorCtrl* target) {
    bindingTarget = target;
    UpdateWithData();
}

// ---------- what is shown ----------

void NewFloor::UpdateWithData() {
    auto* data = bindingTarget ? &bindingTarget->data : nullptr;
    SetVisible(data && data->Visable());
    adButton->SetData(Visible() ? data : nullptr);
    if (!Visible()) return;
    // Hidden data has returned above, so this holds the last state that was on screen.
    BarrierState before = std::exchange(currState, data->state);
    tierText->SetKey("13_game_comp_NewFloor_btn", {std::to_string(data->tierId)});
    switch (data->state) {
    case BarrierState::None:
        typeCtrl->SetPage("regular");
        if (before == BarrierState::Over) ComeAfterBurst();
        return ShowBuy();
    case BarrierState::UnStarted:
        typeCtrl->SetPage("barrier_unstart");
        // A new barrier starts without the hurry of the previous one; the flag picks the car's
        // animations.
        isWatch = false;
        waitTime->SetTimeLeft(data->totalTime);
        start.cost->SetPrice(MineCash(), data->unlockCost);
        return start.Compare(Held(MineCash()));
    case BarrierState::Started:
        typeCtrl->SetPage("barrier_lasting");
        if (before == BarrierState::UnStarted) startAni->Play();
        return ShowWait();
    case BarrierState::Over:
        typeCtrl->SetPage("barrier_over");
        PlayCar(isWatch ? "idle2" : "idle1");
        if (before == BarrierState::Started) {
            endAni->Play();
            // The wait can end with the car on its way, say at 465 when half the time was left; it
            // glides on to 320 in half a second, and a refresh meanwhile leaves the glide alone.
            arrival = Tween::Value(car->X(), CarEnd, 0.5f, [this](float x) { car->SetX(x); }).Bind(lifetime);
        } else if (!arrival.Running()) {
            car->SetX(CarEnd);
        }
        worker.SyncToCurrentMinerSkin(AreaType::Miner);
        worker.ChangeDirection(-1);
        if (before != BarrierState::Over) worker.Play(AreaType::Miner, GameWorkerState::Idle);
    }
}

static Ref<AreaInfo> Mine() { return LocalData::GetComp<CompMap>().GetAreaInfo(GameQuick::CurrentMine()); }

// Below the last task of a mainland mine each tier only delays the star: gems and films hurry nothing there.
static bool IsDeepEnough() {
    auto mine = Mine();
    return mine && MineAdvice::IsDeepEnough(*mine);
}

// First one sees the rocks fly.
void NewFloor::ComeAfterBurst() {
    SetAlpha(0);
    // Half a second of waiting and a quarter of fading; IsFreshTap refuses taps until alpha is
    // back at 1.
    Tween::Value(0, 1, 0.25f, [this](float alpha) { SetAlpha(alpha); }).Delay(0.5f).Bind(lifetime);
}

void NewFloor::ShowBuy() {
    auto& data = bindingTarget->data;
    cashBuy.cost->SetPrice(MineCash(), data.unlockCost);
    int gems = Calculation::I().UnlockBySuperCashCost(GameQuick::CurrentMine(), data.tierId);
    // No gem offer at a price of 0, nor at one that reaches MaxUnlockSuperCash. Settled here,
    // since RefreshPrices below reads this flag and both prices.
    sellsForGems =
        gems > 0 && gems < CalcUtil::MaxUnlockSuperCash && GuideMgr::I().CheckFuncOpen(FuncType::Shop) && !IsDeepEnough();
    gemBuy.cost->SetMoney(gems);
    RefreshPrices();
}

void NewFloor::ShowWait() {
    PlayCar(isWatch ? "move2" : "move1");
    recalcCountDown = 1;
    ShowTime();
}

// It goes on with what it does already.
void NewFloor::PlayCar(std::string_view animation) {
    auto& skeleton = static_cast<SkeletonNode*>(car->GetNode())->skeleton;
    if (skeleton.Playing() != animation) skeleton.Play(animation, true);
}

void NewFloor::ShowTime() {
    auto& data = bindingTarget->data;
    adButton->UpdatePerSecond();
    auto left = int64_t(std::max(0.0, data.GetBarrierLeftTime()));
    timer->SetText(NumberFormatter::ConvertTimeToString(double(left)));
    const bool hurries = !IsDeepEnough(), needsNoFilm = LocalData::GetComp<CompBag>().HaveNoAds();
    const bool isFree = needsNoFilm && Mine() && Barriers::FilmsDo(*Mine());
    NeedController("films")->SetPage(isFree ? "enough" : "some");
    // The wait must outlast FilmSeconds, or merely be above 0 for a player who needs no films.
    adButton->SetVisible(hurries && double(left) > (needsNoFilm ? 0 : OfferLogic::FilmSeconds));
    skip.button->SetVisible(hurries && !isFree);
    skip.cost->SetMoney(data.GetSkipBarrierCost(left));
    // SetMoney has stored the number that IsFree reads; icon and title are replaced after it and
    // the value stays, so a tap still counts as free.
    if (skip.IsFree()) skip.cost->SetIcon(""), skip.cost->SetTitleKey("05_shop_ChestFrame_free");
    skip.Compare(Held(CashType::SuperCash));
    // With 600 seconds in all and 150 left, done is 0.75 and the car stands at 610 - 290 * 0.75 =
    // 392.5. A total below 1 counts as done, which also avoids dividing by 0.
    float done = data.totalTime < 1 ? 1 : 1 - float(double(left) / double(data.totalTime));
    car->SetX(CarStart + (CarEnd - CarStart) * done);
}

void NewFloor::Update(float dt) {
    // Ticks before the return, so the tap lock also runs out while the place is hidden.
    touchTimer = std::max(0.f, touchTimer - dt);
    if (!bindingTarget || !Visible()) return;
    shiny.SetState(currState == BarrierState::None && cashBuy.enough);
    shiny.Update();
    adButton->Update(dt, 0, 0);
    // The countdown shrinks only in the Started state; ShowWait sets it to 1 and shows the time at
    // once.
    if (currState != BarrierState::Started || (recalcCountDown -= dt) > 0) return;
    recalcCountDown = 1;
    ShowTime();
}

void NewFloor::RefreshPrices() {
    if (!bindingTarget) return;
    for (auto* button : {&gemBuy, &skip}) button->Compare(Held(CashType::SuperCash));
    for (auto* button : {&cashBuy, &start}) button->Compare(Held(MineCash()));
    const double missing = cashBuy.cost->Value() - Held(MineCash());
    // Gems are offered when cash is short: at a price of 1000 with 400 held, 600 are missing, and
    // both offer rules judge that gap.
    const bool isWorthIt = sellsForGems && !cashBuy.enough && OfferLogic::IsWorthIt(GameQuick::CurrentMine(), missing) &&
                           !OfferLogic::PaydayBrings(missing, gemBuy.cost->Value());
    gemBuy.button->SetVisible(isWorthIt); // the other one keeps its place: a finger may be on its way
}

// ---------- taps ----------

// A second tap at what the burst has taken away is not meant for what follows, still unseen.
bool NewFloor::IsFreshTap() {
    if (touchTimer > 0 || Alpha() < 1) return false;
    touchTimer = 0.3f; // by then the reply has come
    return true;
}

static void ShowCashShort() { UIManager::I().ShowTip(QLocalization::Local(Refusal::NotEnoughCash)); }

void NewFloor::OnClickBtnRight() {
    if (!cashBuy.enough) return ShowCashShort();
    NetUtils::UnlockTier(GameQuick::CurrentMine(), bindingTarget->data.tierId, BuyType::Cash, false);
}

void NewFloor::OnClickStartRemoveBarrier() {
    if (!start.enough) return ShowCashShort();
    // Taken before the scene moves, so the request names the tier that was tapped.
    int tierId = bindingTarget->data.tierId;
    GameQuick::Scene()->MoveToTier(AreaType::Miner, tierId);
    NetUtils::OpeBarrier(OpeBarrierType::Open, GameQuick::CurrentMine(), tierId, false);
}

void NewFloor::OnClickBtnLeft() {
    AskSuperCash(gemBuy, "17_pop_BuyConfimInGame_buyNewFloor", "floor",
                 [](int mineId, int tierId) { NetUtils::UnlockTier(mineId, tierId, BuyType::SuperCash, false); });
}

void NewFloor::OnClickFlushBarrier() {
    AskSuperCash(skip, "17_pop_BuyConfimInGame_flushBarrier", "barrier",
                 [](int mineId, int tierId) { NetUtils::OpeBarrier(OpeBarrierType::Finish, mineId, tierId, false); });
}

void NewFloor::OnClickBarrierOver() {
    NetUtils::OpeBarrier(OpeBarrierType::Clear, GameQuick::CurrentMine(), bindingTarget->data.tierId, false);
}

// The answer counts for the mine and the tier that were asked about.
void NewFloor::AskSuperCash(const PriceButton& button, const char* question, const char* picture,
                            std::function<void(int, int)> buy) {
    if (!button.enough) return UIManager::I().ShowUI(UIId::CommonConfirmPop);
    int mineId = GameQuick::CurrentMine(), tierId = bindingTarget->data.tierId;
    // Nothing to pay, nothing to confirm.
    if (button.IsFree()) return buy(mineId, tierId);
    UIManager::I().Ask({question, button.cost->Value(), picture}, [=] {
        // The question may outlive the visit; an answer given in another mine buys nothing.
        if (GameQuick::CurrentMine() == mineId) buy(mineId, tierId);
    });
}
