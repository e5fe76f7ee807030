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
        static constexpr const char* titles[] = {"18_activity_EventPop_buyTitle", "18_activity_EventPop_finishTitle3",
                                                 "18_activity_EventPop_finishTitle2"};
        if (auto* param = Param<EventPopState>()) state = *param;
        NeedController("frameCtr")->SetPage(int(state));
        frame->SetTitle(titles[int(state)]);
        Need<UiLoader>("picture")->SetUrl(Picture());
        GetButton("btn_goto_event")
            ->SetTitleKey(state == EventPopState::MineEnd ? "18_activity_EventPop_backMap" : "18_activity_EventPop_yes");
        items.clear();
        if (state == EventPopState::ActivityEnd) items = LocalData::GetComp<CompActivity>().TakeItems(); // the bag has them
        Need<BtnCost>("btn_buy")->SetCash(CashType::SuperCash, GameCfg::BuyActivityTimeCost, false);
        sells = SellsTime();
    }

    void Refresh() override {
        if (state == EventPopState::BuyActivityTime) items = LocalData::GetComp<CompActivity>().ItemsToWin();
        auto* list = GetList("gifts");
        list->SetCount(int(items.size()));
        for (size_t i = 0; i < items.size(); i++) list->RowAs<ShopItemCell>(int(i))->OnShow(items[i]);
        NeedController("giftCtr")->SetPage(items.empty() ? "none" : items.size() <= 5 ? "row" : "rows");
        GetTextField("txt_descript")->SetKey(Story());
        Need("txt_managers")
            ->SetVisible(state == EventPopState::ActivityEnd && LocalData::GetComp<CompActivity>().ManagersAreBack());
    }

    // An offer that is over makes room for the farewell. The time for the elite task may end before.
    void UpdatePerSecond(float) override {
        if (!sells) return;
        if (SellsTime()) Refresh();
        else CloseSelf();
    }
    bool SellsTime() const {
        return state == EventPopState::BuyActivityTime && !LocalData::GetComp<CompActivity>().WhyNoMoreTime();
    }

    // Who has collected everything is owed nothing.
    std::string Story() const {
        if (state == EventPopState::BuyActivityTime) return "18_activity_EventPop_buyDesc2";
        if (state == EventPopState::ActivityEnd)
            return items.empty() ? "game_fair_goodbye" : "18_activity_EventPop_activitGiftEventdesc2";
        return LocalData::GetComp<CompActivity>().HasRewards() ? "18_activity_EventPop_desc3" : "game_fair_closed";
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
    std::vector<RewardInfo> items; // that one more hour may bring, or that the fair still owed
    bool sells = false;            // it opened with an offer that held
    PopFrame* frame = nullptr;
};
REGISTER_WINDOW(ActivityEventPop)
