/*
 * Turns the device's network state and the app's pause and focus calls into events, and brings
 * work from other threads onto the main one. Update first runs what RunOnMain has queued, then
 * handles either the back key or the network clock. OnPause and OnResume form a pair through
 * pausedAt, whose minimum means that no pause is on; OnFocus reads it too, so that one return
 * isn't told twice. Init must read the settings before InitSDK passes on an id from them.
 */
#include "platform/SDKMgr.h"
#include "core/EventMgr.h"
#include "core/Files.h"
#include "core/Log.h"
#include "core/constants/Events.h"
#include "platform/AdMgr.h"
#include "platform/Analytics.h"
#include "platform/DeviceMgr.h"
#include <algorithm>
#include <mutex>
#include <utility>

static std::mutex actionsLock;
static std::vector<std::function<void()>> actions;
static OnReset reset([] {
    std::lock_guard guard(actionsLock);
    actions.clear();
});

void SDKMgr::RunOnMain(std::function<void()> action) {
    std::lock_guard guard(actionsLock);
    actions.push_back(std::move(action));
}

static void runActions() {
    std::vector<std::function<void()>> now;
    {
        std::lock_guard guard(actionsLock);
        if (actions.empty()) return;
        // The queue is taken over whole and the lock let go before anything runs, because an
        // action may itself call RunOnMain, which locks the same mutex. What it adds waits for the
        // next frame.
        now.swap(actions);
    }
    for (auto& action : now) action();
}

bool SDKMgr::IsDebug() {
#ifdef DEVELOPER_BUILD
    return true;
#else
    return false;
#endif
}

void SDKMgr::Init() {
    auto text = Files::asset("data/SettingsData.json");
    std::string error;
    if (!text || !fromJson(*text, settings, &error)) QLog::LogError("data/SettingsData.json: " + (text ? error : "missing"));
}

void SDKMgr::InitSDK() { AdMgr::I().InitAd(settings.AndroidVideoId); }

void SDKMgr::ReportActivation() { Analytics::LogAttribution("activate_app"); }

void SDKMgr::Update(float dt, bool backKey) {
    runActions();
    // A frame with the back key ends here: neither the network clock nor the adverts get its dt.
    if (backKey) return QEventMgr::I().dispatchEvent(SDKEvent::OnTouchBack);
    timer += dt;
    if (timer > 2) {
        timer = 0;
        int now = int(DeviceMgr::Reach());
        if (now != netState) {
            netState = now;
            if (now != 0) AdMgr::I().PreloadVideo();
            QEventMgr::I().dispatchEvent(SDKEvent::OnNetChanged, now != 0);
        }
    }
    if (netState != 0) AdMgr::I().Update(dt);
}

void SDKMgr::OnPause() {
    if (!pausedAt.isMin()) return;
    pausedAt = DateTime::now();
    // A focus lost before the pause no longer counts, since OnAppResume will tell of this return.
    behind = false;
    QEventMgr::I().dispatchEvent(SDKEvent::OnAppPause);
}

void SDKMgr::OnResume() {
    if (pausedAt.isMin()) return;
    double away = std::max(0.0, DateTime::now() - pausedAt); // the clock may have been set back meanwhile
    pausedAt = {};
    ReportActivation();
    QEventMgr::I().dispatchEvent(SDKEvent::OnAppResume, away);
}

void SDKMgr::OnFocus(bool hasFocus) {
    if (!hasFocus) behind = pausedAt.isMin();
    else if (std::exchange(behind, false)) QEventMgr::I().dispatchEvent(SDKEvent::OnFocusBack);
}
