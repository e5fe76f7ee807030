#pragma once
#include "core/DateTime.h"
#include "core/Json.h"
#include "core/Singleton.h"
#include <functional>

// Ids that the platform's services gave to this game: assets/data/SettingsData.json.
struct SDKSettings {
    std::string AndroidGameId, AndroidAdmobId, AndroidBannerId, AndroidVideoId; // VideoId: units, divided by ';'
    std::string IOSGameId, IOSAdmobId, IOSBannerId, IOSVideoId;
    std::string SignInAchievement, TotalLevelRank; // of the game service
    FIELDS(SDKSettings, AndroidGameId, AndroidAdmobId, AndroidBannerId, AndroidVideoId, IOSGameId, IOSAdmobId, IOSBannerId,
           IOSVideoId, SignInAchievement, TotalLevelRank)
};

// Turns what the device does into events: back key, network, going away and coming back.
class SDKMgr : public QSingleton<SDKMgr> {
public:
    static constexpr const char* Version = "1.0";

    void Init() override;
    void InitSDK();                      // rewarded videos, once
    void ReportActivation();             // the player is here: at start and after each absence
    void Update(float dt, bool backKey); // every frame, before the events are delivered
    void OnPause();
    void OnResume(); // tells the seconds since OnPause
    // On a desktop a link only takes the focus. Each return is told once: by OnAppResume after a pause, else by OnFocusBack.
    void OnFocus(bool hasFocus);
    bool NetAvailable() const { return netState != 0; }
    const SDKSettings& Settings() const { return settings; }
    static bool IsDebug(); // a developer's build

    // Runs something in the next frame. A service that answers on a thread of its own comes back to the game this way.
    static void RunOnMain(std::function<void()> action);

private:
    SDKSettings settings;
    int netState = 0;
    float timer = 0;
    DateTime pausedAt;
    bool behind = false; // another window has the focus, and the game goes on
};
