/*
 * Builds the settings window from two tables, one for the on-off switches and one for the rows
 * that open other windows. OnInit wires everything once; OnShown then paints the switches from
 * their real state, and a tap runs the entry's toggle and paints that switch again. No switch
 * state is kept in the window: it is read through isOn each time. The handlers hold references
 * into the tables, so the entries have to stay where they are.
 */
#include "core/Storage.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/LocalKey.h"
#include "core/constants/UIId.h"
#include "platform/BGMControllor.h"
#include "platform/DeviceMgr.h"
#include "platform/NotificationMgr.h"
#include "platform/SDKMgr.h"
#include "screens/settings/GoogleGameNode.h"
#include "screens/settings/SettingSwitchBtn.h"
#include "state/FireBaseSDK.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"
#include "ui/debug/DebugMgr.h"

REGISTER_COMPONENT(SettingSwitchBtn)

void SettingSwitchBtn::SetOn(bool on, bool animated) {
    // Each direction has a transition of its own. Without animation it is started and stopped
    // within the same call, so no knob is seen sliding as the window opens.
    auto* move = NeedTransition(on ? "on" : "off");
    move->Play();
    if (!animated) move->Stop();
}

namespace {
struct SwitchCfg {
    const char *row, *text, *iconOn, *iconOff;
    // Plain function pointers, so an entry can't carry captured state; isOn has to give the new
    // value as soon as toggle returns.
    bool (*isOn)();
    void (*toggle)(); // asked for by the player
};

// A player who has never touched the switch has no stored value and counts as on.
bool pushIsOn() { return QStorage::I().getBool(LocalKey::PUSH, true); }

void toggleMusic() {
    BGMControllor::ChangeMusicState();
    // Read after the change, so the event is logged on switching off and not on switching on.
    if (!BGMControllor::MusicState()) FireBaseSDK::LogEvent("close_music");
}

void toggleSound() {
    BGMControllor::ChangeSoundState();
    if (!BGMControllor::SoundState()) FireBaseSDK::LogEvent("close_sound");
}

void togglePush() {
    // pushIsOn is read again after the write. With nothing stored it gives true, false is saved,
    // and the next line sees false and cancels the notices. Another tap saves true and goes on to
    // refresh them and check the permission.
    QStorage::I().setBool(LocalKey::PUSH, !pushIsOn());
    if (!pushIsOn()) return NotificationMgr::I().CancalAllNotice();
    NotificationMgr::I().RefreshNotice();
    NotificationMgr::I().CheckPermission(NoticePopPos::Set);
}

// Hands over the state from before the change: true is passed while the effects are on.
void toggleEffects() { DebugMgr::SetDebugValue(DebugType::SetResolution, DebugMgr::FancyEffects()); }

// The order here doesn't place the switches; each is found by its row name, which must exist in
// the window's layout. A new switch needs an entry here and such a row there.
const SwitchCfg switches[] = {
    {"label_music", "14_set_SetUI_music", "ui://01_common/icon_setting_nusic", "ui://14_setting/icon_music_mute",
     BGMControllor::MusicState, toggleMusic},
    {"label_sound", "14_set_SetUI_sound", "ui://01_common/icon_setting_sound", "ui://14_setting/icon_sound_mute",
     BGMControllor::SoundState, toggleSound},
    {"label_push", "14_set_SetUI_push", "ui://14_setting/icon_push_open", "ui://14_setting/icon_push_close", pushIsOn,
     togglePush},
    {"label_fps", "14_set_SettingNode_visualEffects", "common/sign_fx", "common/sign_fx", DebugMgr::FancyEffects, toggleEffects},
};

struct RowCfg {
    UIId window;
    const char *text, *tile, *icon;
    // Has to hold the very type that the window asks for: ScorePop reads a ScorePopPos, so a plain
    // int would not be found.
    std::any param;
};

// Built at the first call and kept until the program ends. Nothing is added later, so references
// to the entries stay valid for the row handlers. The order here is the order on the screen.
const std::vector<RowCfg>& rows() {
    static const std::vector<RowCfg> all = {
        {UIId::GiftCodePop, "14_set_GiftCodePop_title", "common/tile_purple", "common/sign_code", {}},
        {UIId::ScorePop, "14_set_ScorePop_tip", "common/tile_yellow", "common/star_small", ScorePopPos::SetUI},
        {UIId::CarToonUI, "14_set_SettingNode_cartoon", "common/tile_red", "common/sign_comic", false},
        {UIId::BadgesPop, "14_set_SetUI_statistics", "common/tile_green", "common/sign_stats", {}},
        {UIId::TipsPop, "14_set_SetUI_antic", "common/tile_blue", "common/sign_help", {}},
        {UIId::BugPop, "14_set_SettingNode_BugReport", "common/tile_red", "common/sign_bug", {}},
    };
    return all;
}
} // namespace

// The player's switches, the account, and the way to everything that is needed rarely.
class SettingUI : public PopWindow {
    static constexpr float MostRows = 330; // in height, on the shortest screen; further ones scroll

    void OnInit() override {
        PopWindow::OnInit();
        auto* frame = RegisterComp<PopFrame>();
        frame->SetTitle("14_set_SetUI_title");
        RegisterComp<GoogleGameNode>("google_play");
        for (const SwitchCfg& cfg : switches) {
            auto* row = Need<UiLabel>(cfg.row);
            row->SetTitleKey(cfg.text);
            // cfg refers to the static table and may safely be kept by the handler. Painting after
            // the toggle reads the state anew, so the switch shows what really holds, even if the
            // toggle changed nothing.
            row->Need<UiButton>("switch")->onClick.Set([this, &cfg] {
                cfg.toggle();
                ShowSwitch(cfg, true);
            });
        }
        AddButtonEvent("polity", [] { DeviceMgr::OpenURL(GameCfg::POLITY_URL); });
        AddButtonEvent("facebook", [] { DeviceMgr::OpenURL(GameCfg::FB_URL); });
        AddButtonEvent("twitter", [] { DeviceMgr::OpenURL(GameCfg::TWITTER_URL); });
        AddButtonEvent("instagram", [] { DeviceMgr::OpenURL(GameCfg::INS_URL); });
        UIManager::I().Opens(GetButton("language"), UIId::LanguagePop);
        GetTextField("txt_version")->SetText(std::string("v") + SDKMgr::Version);
        auto* more = GetList("more_set");
        for (const RowCfg& cfg : rows()) {
            auto* row = static_cast<UiButton*>(more->AddRow());
            row->SetTitleKey(cfg.text);
            row->Need<UiImage>("sign")->SetUrl(cfg.icon);
            row->Need<UiImage>("tile")->SetUrl(cfg.tile);
            UIManager::I().Opens(row, cfg.window, [&cfg] { return cfg.param; });
        }
        // The rows are laid out before the frame takes its size from the list.
        more->Arrange();
        frame->FitToList(more, MostRows);
    }

    void OnShown() override {
        // The states may have changed since the last showing, so all are painted again, without
        // sliding.
        for (const SwitchCfg& cfg : switches) ShowSwitch(cfg, false);
    }

    void Refresh() override {
        // Names the current language on the button that opens LanguagePop; if no id matches, the
        // title stays as it is.
        for (const QLanguageInfo& language : QLocalization::LangList())
            if (language.Id == QLocalization::CurrentLanguageId()) GetButton("language")->SetTitle(language.LanguageName);
    }

    void ShowSwitch(const SwitchCfg& cfg, bool animated) {
        auto* row = Need<UiLabel>(cfg.row);
        row->SetIcon(cfg.isOn() ? cfg.iconOn : cfg.iconOff);
        row->Need<SettingSwitchBtn>("switch")->SetOn(cfg.isOn(), animated);
    }
};
REGISTER_WINDOW(SettingUI)
