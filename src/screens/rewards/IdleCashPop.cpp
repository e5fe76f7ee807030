/*
 * Shows the stored earnings of the current mine and collects them once, plain or multiplied.
 * Refresh reads the store and works out sums and offers; the plain buttons, the film and the gems
 * all end in the same collect request, differing in its multiply flag. `sended` guards that
 * request: it is set before sending, blocks the other ways to collect, and lets the CloseSelf
 * called by the reply really close the window.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "rules/Calculation.h"
#include "rules/OfferLogic.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/NumRoll.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"
#include "ui/common/TimerNode.h"

// Pays what the current mine earned while the player was away: as it is when the pop is
// closed, multiplied for a video or some super cash.
class IdleCashPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        popFrame = RegisterComp<PopFrame>();
        popFrame->SetTitle("13_game_IdleCashPop_title");
        btnWatch = RegisterComp<ButtonVideo>("btn_video");
        btnWatch->WatchPosition = GetUIName();
        btnWatch->OnClickWatchCallBack = [this] { return OnVideoBtnClicked(); };
        btnWatch->OnWatchSucceedCallBack = [this] { OnVedioSucceed(); };
        AddButtonEvent("btn_super_cash", [this] { OnTouchBtnCost(); });
        for (const char* button : {"btn_plain", "btn_take"}) AddButtonEvent(button, [this] { CloseSelf(); });
        cashNum = GetTextField("txt_cash");
        cashNumDouble = GetTextField("txt_cash_double");
        timerNode = Need<TimeNodeBlue>("time");
        colorCtrl = NeedController("cashcolor");
        extraColorCtrl = NeedController("extracolor");
    }

    void OnShown() override {
        mineId = 0;
        // While this is set CloseSelf closes without a request, which the early exit below needs.
        sended = true;
        const CurrentMineData& current = Calculation::I().Current();
        if (!current.areaInfo || !current.mine) {
            UIManager::I().ShowTip(QLocalization::Local("当前矿山数据错误！"));
            return CloseSelf();
        }
        sended = false;
        mineId = current.areaInfo->mineId;
        cashType = current.mine->cashType;
        // Below any real sum, so the first Refresh shows even earnings of 0.
        idleTotal = -1;
        OnReply(&IdleCashPop::CollectCashRep);
    }

    // The player may have left again while the pop was open.
    void Refresh() override {
        const auto& area = Calculation::I().Current().areaInfo;
        // The pop belongs to the mine it was opened for; if another one is current by now, its
        // earnings must not appear here.
        if (sended || !area || area->mineId != mineId) return;
        // Only a grown store brings new sums and a new roll of the number; otherwise just the
        // texts and offers are redone, and a running roll goes on undisturbed.
        if (area->storeCash > idleTotal) ShowEarnings();
        ShowTexts();
    }

    void ShowEarnings() {
        const CurrentMineData& current = Calculation::I().Current();
        idleTotal = current.areaInfo->storeCash;
        // What the time away would have paid at the plain rate: 10 per second over 3600 seconds
        // make 36000. If 54000 are stored, the other 18000 came from boosts.
        const double plain = current.mine->idlePerSecond * double(current.areaInfo->storeSeconds);
        constexpr double Crumb = 1e-3; // rounding alone parts huge sums by more than a coin
        // A gap of a thousandth or less counts as rounding. Of 1000000 stored, a plain 999500 is
        // taken as the whole sum, while 990000 leaves 10000 for boosts. A plain sum of 0, or one
        // above the store, also counts as no boost.
        idleWithoutBoost = plain > 0 && plain < idleTotal * (1 - Crumb) ? plain : idleTotal;
        timerNode->Timer().ShowSimple(double(current.areaInfo->storeSeconds));
        RunCashAction();
    }

    void ShowTexts() {
        // What multiplying adds to the plain sum: 1000 at a boost of 3 bring 2000 more.
        const double more = idleTotal * (Boost() - 1);
        const bool isWorthIt = OfferLogic::IsWorthCollecting(cashType, more);
        // The smallest payday costs as much as this offer taken twice.
        const bool isWorthGems = isWorthIt && !LocalData::GetComp<CompBag>().HaveNoAds() &&
                                 !OfferLogic::PaydayBrings(2 * more, 2 * GameCfg::IdleCashNum);
        const bool isAsked = LocalData::GetComp<CompMission>().AsksFor(MissionType::GetADIdleCash);
        // Gems are offered only along with a worthwhile sum, and not to owners of no-ads. A
        // mission that asks for the film keeps the film on offer even when the sum isn't worth it.
        NeedController("offer")->SetPage(isWorthGems ? "more" : isWorthIt || isAsked ? "film" : "none");
        const std::string times = NumberFormatter::MinifyFormat(Boost());
        btnWatch->SetTitle("13_game_IdleCashPop_btn", {times});
        GetTextField("txt_describe")->SetKey("13_game_IdleCashPop_desc", {times});
        for (const char* button : {"btn_plain", "btn_take"})
            GetButton(button)->SetTitleKey("game_idle_close", {NumberFormatter::MinifyFormat(idleTotal)});
        Need<UiLabel>("times")->SetTitle("x" + times);
        Need<UiText>("btn_super_cash/txt_times")->SetText("x" + times);
        double boosts = idleTotal - idleWithoutBoost;
        GetTextField("txt_more")->SetKey("game_idle_boosts", {NumberFormatter::MinifyFormat(boosts)});
        // The multiplied sum contains the boosts' share multiplied as well: 18000 at a boost of 3
        // appear as 54000.
        GetTextField("txt_more2")->SetKey("game_idle_boosts", {NumberFormatter::MinifyFormat(boosts * Boost())});
        Need<BtnCost>("btn_super_cash")->SetCash(CashType::SuperCash, GameCfg::IdleCashNum, false);
        for (const char* icon : {"icon_cash", "icon_cash2"}) Need<UiLoader>(icon)->SetUrl(CashIcon(cashType));
    }

    // The sums that are paid; below stands how much of them came from boosts.
    void RunCashAction() {
        cashNum->SetText(NumberFormatter::MinifyFormat(idleTotal));
        NumRoll::I().StartNumRoll(cashNumDouble, 0, idleTotal * Boost(), GameCfg::IdleCashPopNumRollTime);
        for (auto* ctrl : {colorCtrl, extraColorCtrl}) ctrl->SetPage(idleWithoutBoost < idleTotal ? "more" : "plain");
    }

    // Ends the roll and writes the final sum, or the text would stop at whatever number it had
    // reached.
    void StopAllEffect() {
        NumRoll::I().StopCoroutines();
        cashNumDouble->SetText(NumberFormatter::MinifyFormat(idleTotal * Boost()));
    }

    // Closing takes the plain earnings; the reply closes the pop.
    void CloseSelf() override {
        // The first call sends the request and leaves the window open; the call from
        // CollectCashRep finds `sended` set and closes it. With no mine to collect from, it closes
        // at once.
        if (sended || mineId <= 0) return PopWindow::CloseSelf();
        sended = true;
        NetUtils::CollectCash(CollectType::SingleArea, mineId, false, 0);
    }

    bool OnVideoBtnClicked() {
        if (sended) return false;
        StopAllEffect();
        RecordMgr::I().OnFinishSingleEvent(RecordType::AdIdleCash);
        return true;
    }

    void OnVedioSucceed() {
        // The plain sum may have been collected while the film ran, and then the film brings
        // nothing more.
        if (!sended) CollectMultiplied();
    }

    void OnTouchBtnCost() {
        if (sended) return;
        auto& cash = LocalData::GetComp<CompCash>();
        if (!cash.CheckEnough(CashType::SuperCash, GameCfg::IdleCashNum)) return UIManager::I().ShowUI(UIId::CommonConfirmPop);
        // The gems go only after the collecting has worked, so a refusal costs nothing.
        if (CollectMultiplied()) cash.Reduce(CashType::SuperCash, GameCfg::IdleCashNum);
    }

    bool CollectMultiplied() {
        sended = true;
        NetUtils::CollectCash(CollectType::SingleArea, mineId, true, 0);
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
        // Looks at the store right after sending, so it counts on the request being carried out
        // within the call. An emptied store means paid; a missing mine counts as refused.
        return area && area->storeCash <= 0; // else it was refused
    }

    void CollectCashRep(const S2CCollectCashResponse& reply) {
        // Replies to other kinds of collecting arrive here, too, and must not close this pop.
        if (reply.collectType != CollectType::SingleArea) return;
        FlyEffect::Play(FlyEffetParam().ToUI(UIId::Game, cashType));
        sended = true;
        CloseSelf();
    }

    static double Boost() { return Calculation::I().IdleCashAdBoost(); }

    bool sended = true; // collected, or nothing to collect
    int mineId = 0;
    CashType cashType{};
    // ShowEarnings keeps the second at or below the first; equal means no boosts to tell of.
    double idleTotal = 0, idleWithoutBoost = 0;

    PopFrame* popFrame = nullptr;
    ButtonVideo* btnWatch = nullptr;
    UiText *cashNum = nullptr, *cashNumDouble = nullptr;
    TimeNodeBlue* timerNode = nullptr;
    UiController *colorCtrl = nullptr, *extraColorCtrl = nullptr;
};
REGISTER_WINDOW(IdleCashPop)
