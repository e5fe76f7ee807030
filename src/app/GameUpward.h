/*
 * Lets state and rules reach the upper layers through the Upward interface alone, without
 * including their headers; the managers behind the calls appear only in the source file. The main
 * loop hands one object to Upward::Set at the very start, before the rest is set up. It has no
 * fields, so what a call does depends on the managers and not on earlier calls to this object.
 */
#pragma once
#include "state/Upward.h"

// What the player's state and the rules ask for, done by windows, scene, sound and platform.
struct GameUpward : Upward {
    void ShowTip(const std::string& text) override;
    void ShowUI(UIId id, std::any param) override;
    void HideAllUI() override;
    bool CheckUIOpen(UIId id) override;
    UIId GetTopShownUI() override;
    bool WindowIsComing() override;
    UIId PreHideId() override;
    // onButton may be empty; the button then does nothing beyond what the window does itself.
    void ShowWrongTimePop(TimeInvalid type, std::function<void()> onButton) override;
    void ShowTaskPop(const TableBlockReward& task) override;
    void ShowTaskPop(const std::vector<int>& taskIds) override;
    // A window that calls this is closed by it as well.
    void BackToLogin() override;
    void FlyCash(UIId target, CashType type) override;

    int CurrentMine() override;
    bool IsSceneShowing() override;
    // Also closes the mine's window, and shows it again unless another place is wanted.
    void ClearScene() override;
    void SettleScene() override;
    void SkipSceneTime(const std::function<void()>& pay) override;
    bool CanShowCollage() override;
    bool GetGuideState(GameGuideType step) override;

    void PlayMusic(const std::string& path) override;
    void StopMusic() override;
    void PlaySound(const std::string& path, bool loop) override;

    void LogEvent(const std::string& name, const std::vector<EventParam>& params) override;
    void LogAttribution(const std::string& name, const std::vector<EventParam>& params) override;
    void Share(const std::string& text) override;
    bool NetAvailable() override;
    bool VideoLoaded() override;
    void SaveCloud(const std::string& save) override;
    void LogoutGameCenter() override;
    void PostTotalLevel(int64_t level) override;
    void PostAchievement(const std::string& id, double progress) override;
    void RefreshNotice() override;
    void CancelAllNotice() override;
    void SendNotification(NotificationType type, DateTime time) override;
    bool NoticeEnable() override;
    void CheckPermission(NoticePopPos pos) override;
};
