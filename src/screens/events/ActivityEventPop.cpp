#include "core/constants/Cash.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/FairRows.h"
#include "screens/shop/RewardCells.h"
#include "state/OpenParams.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompCash.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"

// The end of a fair: one more hour can be bought, then its mine closes, and at last it leaves.
class ActivityEventPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        AddButtonEvent("btn_buy", [this] { Buy(); });
        AddButtonEvent("btn_goto_event", [this] { GoOn(); });
        GetTextField("hour/title")->SetKey("18_activity_EventPop_BuyHour");
    }

    void OnShown() override {
        static constexpr const char* titles[] = {"buyTitle", "finishTitle3", "finishTitle2"};
        if (auto* param = Param<EventPopState>()) state = *param;
        const std::string key = "18_activity_EventPop_";
        NeedController("frameCtr")->SetPage(int(state));
        frame->SetTitle(key + titles[int(state)]);
        Need<UiLoader>("picture")->SetUrl(Picture());
        GetButton("btn_goto_event")->SetTitleKey(key + (state == EventPopState::MineEnd ? "backMap" : "yes"));
        GetTextField("txt_descript")->SetKey(Story(ShowItems()));
        Need<BtnCost>("btn_buy")->SetCash(CashType::SuperCash, GameCfg::BuyActivityTimeCost, false);
        sells = SellsTime();
    }

    // An offer that is over makes room for the farewell.
    void UpdatePerSecond(float) override {
        if (sells && !SellsTime()) CloseSelf();
    }
    bool SellsTime() const {
        return state == EventPopState::BuyActivityTime && !LocalData::GetComp<CompActivity>().WhyNoMoreTime();
    }

    // Who has collected everything is owed nothing.
    std::string Story(bool items) const {
        if (state == EventPopState::BuyActivityTime) return "18_activity_EventPop_buyDesc2";
        if (state == EventPopState::ActivityEnd)
            return items ? "18_activity_EventPop_activitGiftEventdesc2" : "game_fair_goodbye";
        return LocalData::GetComp<CompActivity>().HasRewards() ? "18_activity_EventPop_desc3" : "game_fair_closed";
    }

    // What the fair still owed lies in the bag already. False: it owed nothing.
    bool ShowItems() {
        auto items =
            state == EventPopState::ActivityEnd ? LocalData::GetComp<CompActivity>().TakeItems() : std::vector<RewardInfo>{};
        auto* list = GetList("gifts");
        list->Clear();
        for (auto& item : items) static_cast<ShopItemCell*>(list->AddRow())->OnShow(item);
        NeedController("giftCtr")->SetPage(items.empty() ? "none" : items.size() <= 5 ? "row" : "rows");
        return !items.empty();
    }

    std::string Picture() const {
        auto& events = LocalData::GetComp<CompActivity>();
        const bool gone = state == EventPopState::ActivityEnd && !events.historyActivity.empty();
        const int present = events.curActivity ? events.curActivity->id : 0;
        auto* fair = DataCache::Find<TableActivity>(gone ? events.historyActivity.back() : present);
        if (!fair) fair = DataCache::Find<TableActivity>(present); // an update took the old one out
        return fair ? fair->ActPic1 : "";
    }

    // Who was away while the mine closed finds himself in another one.
    void GoOn() {
        CloseSelf();
        auto& ui = UIManager::I();
        if (state == EventPopState::MineEnd && !ui.CheckUIOpen(UIId::Main)) ui.ShowUI(UIId::Main, MainUIParam{UIId::ActivityUI});
    }

    void Buy() {
        if (!LocalData::GetComp<CompCash>().CheckEnough(CashType::SuperCash, GameCfg::BuyActivityTimeCost))
            return UIManager::I().ShowUI(UIId::CommonConfirmPop);
        NetUtils::BuyActivityTime();
        CloseSelf();
    }

    // Then the badge that was won there.
    void OnHideEnd() override {
        auto& event = LocalData::GetComp<CompActivity>().curActivity;
        if (state == EventPopState::ActivityEnd && event) NetUtils::GetActivityReward(event->id, true);
    }

    EventPopState state{};
    bool sells = false; // it opened with an offer that held
    PopFrame* frame = nullptr;
};
REGISTER_WINDOW(ActivityEventPop)
