/*
 * Writes out the save and then opens a mail with the save file attached, addressed and begun for
 * the player. The mail names the version, which the window also shows beforehand.
 */
#include "core/Files.h"
#include "core/constants/GameCfg.h"
#include "platform/DeviceMgr.h"
#include "platform/SDKMgr.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"

// Opens a mail to the developers with the save attached; the driver plays on from it (`report`).
class BugPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("14_set_SettingNode_BugReport");
        GetTextField("txt_desc")->SetKey("14_set_BugReport_tip");
        GetTextField("txt_sends")->SetKey("game_set_bugSends", {SDKMgr::Version});
        AddButtonEvent("btn_ok", [this] { OnClickReport(); })->SetTitleKey("14_set_SetUI_BugReport");
    }

    void OnClickReport() {
        // Must come before the mail, which takes its attachment from the data folder. If it fails,
        // the player gets a tip, no mail opens, and the window stays for another try.
        if (!LocalData::OutPutData(true)) return UIManager::I().ShowTip(QLocalization::Local("game_set_bugFailed"));
        DeviceMgr::SendEmail(GameCfg::EMAIL, std::string("BUG report ") + SDKMgr::Version,
                             "Hello the developers of Vornak. I meet some Bugs，such as...\n(You can describe your problem "
                             "here，Thank you.）",
                             Files::dataDir() + "/" + GameCfg::CACHE_FILE);
        CloseSelf();
    }
};
REGISTER_WINDOW(BugPop)
