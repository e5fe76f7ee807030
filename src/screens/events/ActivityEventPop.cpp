#include "core/constants/Cash.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/FairRows.h"
#include "screens/shop/RewardCells.h"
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
        AddButtonEvent("btn_goto_event", [this] { CloseSelf(); });
        GetTextField("hour/title")->SetKey("18_activity_EventPop_BuyHour");
    }

    void OnShown() override {
        static constexpr const char* texts[][3] = {{"buyTitle", "buyDesc2", "yes"},
                                                   {"finishTitle3", "desc3", "backMap"},
                                                   {"finishTitle2", "activitGiftEventdesc2", "yes"}};
        if (auto* param = Param<EventPopState>()) state = *param;
        auto key = [this](int which) { return std::string("18_activity_EventPop_") + texts[int(state)][which]; };
        NeedController("frameCtr")->SetPage(int(state));
        frame->SetTitle(key(0));
        Need<UiLoader>("picture")->SetUrl(Picture());
        GetTextField("txt_descript")->SetKey(key(1));
        GetButton("btn_goto_event")->SetTitleKey(key(2));
        ShowItems();
        Need<BtnCost>("btn_buy")->SetCash(CashType::SuperCash, GameCfg::BuyActivityTimeCost, false);
    }

    // What the fair still owed lies in the bag already.
    void ShowItems() {
        auto items =
            state == EventPopState::ActivityEnd ? LocalData::GetComp<CompActivity>().TakeItems() : std::vector<RewardInfo>{};
        auto* list = GetList("gifts");
        list->Clear();
        for (auto& item : items) static_cast<ShopItemCell*>(list->AddRow())->OnShow(item);
        NeedController("giftCtr")->SetPage(items.empty() ? "none" : items.size() <= 5 ? "row" : "rows");
    }

    std::string Picture() const {
        auto& events = LocalData::GetComp<CompActivity>();
        const bool gone = state == EventPopState::ActivityEnd && !events.historyActivity.empty();
        const int id = gone ? events.historyActivity.back() : events.curActivity ? events.curActivity->id : 0;
        auto* fair = DataCache::Find<TableActivity>(id);
        return fair ? fair->ActPic1 : "";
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
    PopFrame* frame = nullptr;
};
REGISTER_WINDOW(ActivityEventPop)
