#pragma once
#include "core/DateTime.h"
#include "core/constants/Enums.h"
#include <any>
#include <functional>
#include <string>
#include <vector>

struct TableBlockReward;

enum class TimeInvalid { NoCash = 0, Relogin = 1 };           // kinds of the wrong-time pop
enum class NoticePopPos { Normal = 0, Set = 1, Explore = 2 }; // who asks for the notification permission
enum class NotificationType {
    None = 0,
    SignIn = 1,
    Barrier = 2,
    Explore = 3,
    Activity = 4,
    DailySignIn = 5,
    Offline = 6,
    Invest = 7,
};

// A named value of an analytics event; `isNumber` values go out as whole numbers.
struct EventParam {
    std::string name, value;
    bool isNumber = false;
};

// All that the player's state and the rules ask of the layers above them: windows, the scene, sound and the
// platform. The game sets its own at start; without one nothing is shown and everything is answered harmlessly.
struct Upward {
    virtual ~Upward() = default;
    static Upward& I();
    static void Set(Upward* upward); // null: the harmless one again

    // Windows
    virtual void ShowTip(const std::string& text) {}
    virtual void ShowUI(UIId id, std::any param = {}) {}
    virtual void HideAllUI() {}
    virtual bool CheckUIOpen(UIId id) { return false; }
    virtual UIId GetTopShownUI() { return {}; }
    virtual bool WindowIsComing() { return false; } // it may be another place: nothing else comes by itself now
    virtual UIId PreHideId() { return {}; }         // the window closed last
    bool PlayerIsFree();                            // nothing lies over the mine or the hub: a word may come by itself
    virtual void ShowWrongTimePop(TimeInvalid type, std::function<void()> onButton) {}
    virtual void ShowTaskPop(const TableBlockReward& task) {}    // a met task of a mainland mine
    virtual void ShowTaskPop(const std::vector<int>& taskIds) {} // met tasks of the event mine
    virtual void BackToLogin() {} // tears scene and windows down and opens the loading window, which logs in again
    virtual void FlyCash(UIId target, CashType type) {} // icons fly to that window's counter

    // The mine scene
    virtual int CurrentMine() { return 0; } // 0: no scene
    virtual bool IsSceneShowing() { return false; }
    virtual void ClearScene() {}
    virtual void SettleScene() {} // it hands over all that only it knows: ore on its way, what skills hold
    // `pay` deals with the time since its last frame and may change its stores; its work then goes on from now.
    virtual void SkipSceneTime(const std::function<void()>& pay) { pay(); }
    virtual bool CanShowCollage() { return false; } // the scene has a free place for a hidden exhibit piece
    virtual bool GetGuideState(GameGuideType step) { return true; }

    // Sound
    virtual void PlayMusic(const std::string& path) {}
    virtual void StopMusic() {}
    virtual void PlaySound(const std::string& path, bool loop) {}

    // Platform
    virtual void LogEvent(const std::string& name, const std::vector<EventParam>& params = {}) {}
    virtual void LogAttribution(const std::string& name, const std::vector<EventParam>& params) {} // which adverts pay off
    virtual void Share(const std::string& text) {}
    virtual bool NetAvailable() { return false; }
    virtual bool VideoLoaded() { return false; }
    virtual void SaveCloud(const std::string& save) {} // nothing while signed out
    virtual void LogoutGameCenter() {}
    virtual void PostTotalLevel(int64_t level) {} // leaderboard
    virtual void PostAchievement(const std::string& id, double progress) {}
    virtual void RefreshNotice() {} // schedules the reminders again
    virtual void CancelAllNotice() {}
    virtual void SendNotification(NotificationType type, DateTime time) {}
    virtual bool NoticeEnable() { return true; }
    virtual void CheckPermission(NoticePopPos pos) {}
};
