// Pops with a title, a text and one button: the generic one and those about a
// device clock that was changed.
#include "state/events/CompActivity.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/WindowParams.h"
#include "ui/common/PopFrame.h"
#include "ui/common/TimerNode.h"

class SimplePop : public PopWindow {
protected:
    void OnInit() override {
        PopWindow::OnInit();
        popFrame = RegisterComp<PopFrame>();
        txtDesc = Need<UiText>("content");
        btnOk = AddButtonEvent("btn_ok", [this] { CloseSelf(); });
    }

    void OnShown() override {
        auto* data = Param<SimplePopData>();
        if (!data) return;
        popFrame->SetTitle(data->title);
        if (QLocalization::Has(data->describe)) txtDesc->SetKey(data->describe);
        else txtDesc->SetText(data->describe);
        btnOk->SetTitleKey(buttonKey);
    }

    PopFrame* popFrame = nullptr;
    UiText* txtDesc = nullptr;
    UiButton* btnOk = nullptr;
    const char* buttonKey = "OK";
};
REGISTER_WINDOW(SimplePop)

// Idle income is suspended: counts down to its end, then closes.
class WrongTimePop1 : public SimplePop {
    void OnInit() override {
        SimplePop::OnInit();
        timeCtrl.TextNode = txtDesc;
        timeCtrl.TimeSuffixCount = 3;
    }

    void OnShown() override {
        auto* data = Param<SimplePopData>();
        if (!data) return;
        popFrame->SetTitle(data->title);
        timeCtrl.FormatString = data->describe;
        timeCtrl.EndTime(LocalData::GetComp<CompMap>().punishEndTime);
        btnOk->SetTitleKey("OK");
        if (timeCtrl.IsOver()) CloseSelf();
    }

    void UpdatePerSecond(float now) override {
        if (timeCtrl.IsOver()) return;
        timeCtrl.Update();
        if (timeCtrl.IsOver()) CloseSelf();
    }

    TimerNodeController timeCtrl;
};
REGISTER_WINDOW(WrongTimePop1)

// The clock jumped so far that the game stopped; its opener signs in again when it closes.
class WrongTimePop2 : public SimplePop {
    void OnInit() override {
        SimplePop::OnInit();
        buttonKey = "Relogin";
    }
};
REGISTER_WINDOW(WrongTimePop2)

// The clock was changed during an event: a warning, or the end of the event.
class ActivityCheatPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        popFrame = RegisterComp<PopFrame>();
        colorCtr = NeedController("color");
        txtDesc = Need<UiText>("txt_desc");
        okBtn = AddButtonEvent("btn_ok", [this] { OnClickClose(); });
    }

    void OnShown() override {
        if (auto* type = Param<ActivityCheatType>()) {
            bool warning = *type == ActivityCheatType::Once;
            colorCtr->SetPage(warning ? 0 : 1);
            popFrame->SetTitle(warning ? "17_pop_WrongTimePop_title" : "17_pop_ActivityCheatPop_title");
            txtDesc->SetKey(warning ? "17_pop_ActivityCheatPop_desc1" : "17_pop_ActivityCheatPop_desc2");
        }
        okBtn->SetTitleKey("17_pop_ActivityCheatPop_ok");
    }

    void OnClickClose() {
        auto event = LocalData::GetComp<CompActivity>().curActivity;
        if (colorCtr->Page() == 1 && event) NetUtils::GetActivityReward(event->id, true);
        CloseSelf();
    }

    PopFrame* popFrame = nullptr;
    UiController* colorCtr = nullptr;
    UiText* txtDesc = nullptr;
    UiButton* okBtn = nullptr;
};
REGISTER_WINDOW(ActivityCheatPop)
