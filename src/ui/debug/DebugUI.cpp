// Windows of the developer tools.
#include "core/Util.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/debug/DebugMgr.h"

// A developer switch as a check box.
class DebugBoxButton : public UiButton {
public:
    void OnBuilt() override {
        // The index is read at the click, not when the handler is set, so a row can get another
        // number later. While it is still -1 the key is empty and SetDebugValue stores nothing.
        onClick.Set([this] { DebugMgr::SetDebugValue(DebugType(index), Selected()); });
    }
    int Index() const { return index; }
    // The number is cast straight to DebugType, so title, state and click all depend on the enum's
    // values matching the row numbers.
    void Index(int newIndex) {
        index = newIndex;
        SetTitle(DebugMgr::GetKeyByType(DebugType(newIndex)));
        SetSelected(DebugMgr::CheckDebug(DebugType(newIndex)));
    }

private:
    int index = -1;
};
REGISTER_COMPONENT(DebugBoxButton)

// Sends developer commands.
class GMNode : public UiComponent {
public:
    void OnBuilt() override {
        txtInput = Need<UiInput>("txt_input");
        Need<UiButton>("btn_send")->onClick.Set([this] {
            if (txtInput->GetText().empty()) UIManager::I().ShowTip("请输入GM指令"); // enter a command
            else NetUtils::SendGM(txtInput->GetText());
        });
    }
    void Reset() { txtInput->SetText(""); }

private:
    UiInput* txtInput = nullptr;
};
REGISTER_COMPONENT(GMNode)

class DebugUI : public UIWindow {
    void OnInit() override {
        UIWindow::OnInit();
        // Kept as a member because the button for going back to the login reads its selected state
        // at the click.
        clearBtn = GetButton("btn_clear_data");
        AddButtonEvent("btn_ok", [this] { CloseSelf(); });
        AddButtonEvent("btn_back_login", [this] { LocalData::ReLogin(clearBtn->Selected()); });
        AddButtonEvent("btn_log", [] { LocalData::OutPutData(false); });
        options = Need<UiList>("debugOptions/list");
        // One row for each DebugType from 0 to 3. A new switch needs a higher count here and a key
        // in GetKeyByType, or its row has an empty title and stores nothing.
        options->SetCount(4);
    }

    void OnShown() override {
        AddCustomEvent(S2CGMResponse::Event, this, &DebugUI::OnNetGMBack);
        for (int i = 0; i < options->Count(); i++)
            if (auto* box = options->RowAs<DebugBoxButton>(i)) box->Index(i); // the settings change one of them, too
        // Brings the overlay in line with the stored switch, which may have been on since an
        // earlier run when no overlay exists yet.
        DebugMgr::CheckOverlay(DebugMgr::CheckDebug(DebugType::OpenProfile));
    }

    void OnNetGMBack(const EventData& data) {
        auto reply = Util::NetObjToClient<S2CGMResponse>(data);
        if (!reply) return;
        // A result of 0 is success and gets the fixed text; other values show the reply's own
        // error message.
        UIManager::I().ShowTip("[ " + reply->gmMsg + " ] " + (reply->result != 0 ? reply->errMsg : "操作成功")); // done
    }

    UiButton* clearBtn = nullptr;
    UiList* options = nullptr;
};
REGISTER_WINDOW(DebugUI)

// Stands in for a rewarded video.
class TestVideoUI : public UIWindow {
    void OnInit() override {
        UIWindow::OnInit();
        // Each handler captures its own copy of success, so the two buttons keep different results
        // after the loop has ended.
        for (bool success : {true, false})
            AddButtonEvent(success ? "btn_success" : "btn_failed", [this, success] {
                // The result is set before closing, so it is already there when the closing runs.
                SetResult(success);
                CloseSelf();
            });
    }
};
REGISTER_WINDOW(TestVideoUI)
