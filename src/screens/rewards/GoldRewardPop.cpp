/*
 * Offers a chest worth a drawn number of seconds of idle income and pays it into the mine's cash.
 * OnShown takes over the chest's parameter and draws the time, Refresh turns time and rate into
 * `rewardCost`, and Collect, reached by the free button or a finished film, pays that sum. `over`
 * ties the ways out together: once the chest is taken or given up, neither a late film nor a
 * refresh has any effect.
 */
#include "core/constants/Events.h"
#include "core/constants/UIId.h"
#include "engine/anim/Skeleton.h"
#include "rules/Calculation.h"
#include "rules/GoldChestLogic.h"
#include "rules/OfferLogic.h"
#include "state/events/CompMission.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/requests/Refusal.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/PriceButtons.h"
#include <algorithm>
#include <cmath>

// Opens the gold chest of the mine: some hours of idle income, free for the first chest
// and for a video later. Leaving a later chest uses it up.
class GoldRewardPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RemoveShadeOnClickEvent();
        stateCtr = NeedController("state");
        btnCost = Need<BtnCost>("btn_cost");
        idleCash = RegisterComp<CurrencyItem>("cash_idle");
        currentCash = RegisterComp<CurrencyItem>("cash_current");
        idleCash->ShowsTime(false);
        GetTextField("txt_desc")->SetKey("13_game_GoldRewardPop_desc");
        AddButtonEvent("btn_free", [this] { Collect(); })->SetTitleKey("13_game_GoldRewardPop_collect");
        AddButtonEvent("btn_close", [this] { OnClosePop(); });
        auto* video = RegisterComp<ButtonVideo>("btn_video");
        video->SetTitle("13_game_GoldRewardPop_collect");
        video->WatchPosition = GetUIName();
        // Runs before the film. The key returned by WhyNoUse serves as both test and message: if
        // there is one, the player reads it and the false returned keeps the film from starting.
        video->OnClickWatchCallBack = [this] {
            auto* whyNot = OfferLogic::WhyNoUse(cashType);
            if (whyNot) UIManager::I().ShowTip(QLocalization::Local(whyNot));
            return !whyNot;
        };
        video->OnWatchSucceedCallBack = [this] { Collect(); };
        // A failed film draws the time again, and Refresh must follow so that the sum and the
        // hours shown match the new draw.
        video->OnWatchFailCallBack = [this] {
            DrawHours();
            Refresh();
        };
        auto chest = std::make_unique<SkeletonNode>("ani/goldDrop/DropGold");
        chest->scale = {2.4f, 2.4f};
        chest->skeleton.Play("idle", true);
        Need<UiGraph>("chest")->SetNode(std::move(chest));
    }

    void OnShown() override {
        // Stays set until parameter and mine are both known to be there, so closing early can
        // neither pay nor use up a chest.
        over = true;
        auto* param = Param<GoldDropParam>();
        const CurrentMineData& mine = Calculation::I().Current();
        if (!param || !mine.areaInfo) return CloseSelf();
        over = false;
        dropParam = *param;
        // Starts from the rate handed over with the chest; Refresh may only raise it.
        rate = dropParam.idleCashPre;
        cashType = mine.mine->cashType;
        idleCash->UpdateIconType(CurrencyItemCashType::Idle);
        currentCash->UpdateIconType(CurrencyItemCashType::GameCash, int(cashType));
        AddCashItem({currentCash});
        DrawHours();
    }

    bool TouchBack() override { return false; }

    void DrawHours() { seconds = GoldChestLogic::DrawSeconds(dropParam.count); }

    void Refresh() override {
        const CurrentMineData& mine = Calculation::I().Current();
        if (over || !mine.areaInfo) return;
        stateCtr->SetPage(dropParam.count == 0 ? "free" : "video");
        const double best = GoldChestLogic::CashPerSecond();
        // With 50 promised and 80 now possible the rate becomes 80, and it stays there if the best
        // falls back to 40. For 7200 seconds the chest then holds 576000.
        rate = std::max(rate, best); // what was promised stays, also when a boost ends during the film
        rewardCost = rate * seconds;
        btnCost->SetAmount(int(cashType), rewardCost);
        // Factors of 1 or less are passed as 0, since they multiply nothing.
        currentCash->Rate(mine.runingFactor > 1 ? mine.runingFactor : 0);
        idleCash->Rate(mine.idlePerSecond > 0 && mine.idleFactor > 1 ? mine.idleFactor : 0);
        idleCash->Cash(mine.idlePerSecond);
        // The division drops parts of an hour: 9000 seconds are told as 2 hours, though the sum is
        // worked out from all 9000.
        GetTextField("txt_tips")
            ->SetKey(best > mine.idlePerSecond ? "game_chest_best" : "13_game_GoldRewardPop_tips",
                     {std::to_string(seconds / 3600)});
        GetButton("btn_video")->SetGrey(!OfferLogic::HasUse(cashType));
    }

    void Collect() {
        if (over) return; // taken, or left while the film ran
        // Set before anything is paid, so that events sent further down can't lead to a second
        // payment or change `rewardCost` through Refresh.
        over = true;
        LocalData::GetComp<CompCash>().Add(cashType, rewardCost);
        LocalData::GetComp<CompMap>().GetGoldChestReward(dropParam.count, true);
        // The free first chest doesn't count towards the mission.
        if (dropParam.count != 0) LocalData::GetComp<CompMission>().UpdateIdleMission(int(cashType), std::abs(rewardCost));
        // Saves after cash, chest and mission have all changed, so that the save holds them
        // together.
        LocalData::Save();
        QEventMgr::I().dispatchEvent(GameEvent::OnGetGoldChest, true);
        FlyEffect::Play(FlyEffetParam().ToUI(UIId::Game, cashType));
        CloseSelf();
    }

    void OnClosePop() {
        CloseSelf();
        // The window has closed by now in any case; what follows only decides whether the chest is
        // used up.
        if (over || dropParam.count == 0) return; // the free chest stays
        over = true;
        auto& map = LocalData::GetComp<CompMap>();
        // Records the chest as not taken, unless it has an entry already: with 2 entries, chest 2
        // still lacks one, with 3 it has it. The max treats a negative count as 0.
        if (int(map.goldChestStates.size()) <= std::max(dropParam.count, 0)) map.GetGoldChestReward(dropParam.count, false);
        QEventMgr::I().dispatchEvent(GameEvent::OnGetGoldChest, true);
    }

    GoldDropParam dropParam;
    int seconds = 0; // of idle income
    // The highest rate seen since the window was shown.
    double rate = 0; // of it, per second
    double rewardCost = 0;
    CashType cashType{};
    bool over = true;

    UiController* stateCtr = nullptr;
    BtnCost* btnCost = nullptr;
    CurrencyItem *idleCash = nullptr, *currentCash = nullptr;
};
REGISTER_WINDOW(GoldRewardPop)
