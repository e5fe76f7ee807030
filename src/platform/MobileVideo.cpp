/*
 * Keeps one rewarded video ready and reports its fate as events and analytics. Load asks the
 * service for a video, whose notices arrive in OnNotice and move State on; Update must be called
 * regularly, as it drives the time limit, the retries and the check for age. A showing begins with
 * Play and ends with one VideoClosed event, unless GiveUp ends it silently.
 */
#include "platform/MobileVideo.h"
#include "core/EventMgr.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "platform/Analytics.h"
#include <utility>

static void tell(const char* event) { QEventMgr::I().dispatchEvent(event); }

MobileVideo::MobileVideo(VideoService& service, std::string id) : service(service), id(std::move(id)) {}

void MobileVideo::Load(bool force) {
    if (!force && video && video->Ready()) {
        State = VideoLoadState::LoadSuccess;
        return;
    }
    if (State == VideoLoadState::Loading || showing) return;
    State = VideoLoadState::Loading;
    loadTimer = 0;
    // Replacing the token ends the old video's hold on this object. It has to happen before the
    // assignment below destroys that video, so that nothing it still says is taken for the new
    // one's.
    current = std::make_shared<int>();
    video = service.Create(id, [this, mine = std::weak_ptr<int>(current)](VideoNotice notice, const std::string& text) {
        if (!mine.expired()) OnNotice(notice, text);
    });
    tell(SDKEvent::VideoLoading);
    Analytics::LogEvent("ad_v_req");
    video->Load();
}

bool MobileVideo::Play() {
    if (!video || !video->Ready() || showing) return false;
    rewardSuccess = false;
    // Set before Show, since a video may report its failure or end from within that call, and
    // OnNotice ignores both unless showing is set.
    showing = true;
    video->Show();
    return true;
}

void MobileVideo::LogSource(const char* event) const { Analytics::LogEvent(event, {{"source", adSource}}); }

void MobileVideo::OnNotice(VideoNotice notice, const std::string& text) {
    switch (notice) {
    case VideoNotice::Loaded:
        successTime = DateTime::now();
        retries = 0;
        State = VideoLoadState::LoadSuccess;
        CheckAdapter();
        tell(SDKEvent::VideoLoadSuccess);
        return LogSource("ad_v_load_suc");
    case VideoNotice::LoadFailed:
        State = VideoLoadState::LoadFailed;
        tell(SDKEvent::VideoLoadFailed);
        Analytics::LogEvent("ad_v_load_fail", {{"reason", text}});
        // Five failures in a row each book another try, the sixth doesn't; a success starts the
        // count again.
        if (retries < MaxReloadCount) retries++, needRetry = true;
        return;
    case VideoNotice::ShowFailed:
        // Only the first end of a showing counts, and none after GiveUp.
        if (!std::exchange(showing, false)) return;
        LogSource("ad_v_show_fail");
        return QEventMgr::I().dispatchEvent(SDKEvent::VideoClosed, AdResultInfo{false, adSource});
    case VideoNotice::Opening: return LogSource("ad_v_show");
    case VideoNotice::RewardEarned: rewardSuccess = true; return;
    case VideoNotice::Closed: // some say it twice
        if (!std::exchange(showing, false)) return;
        QEventMgr::I().dispatchEvent(SDKEvent::VideoClosed, AdResultInfo{rewardSuccess, adSource});
    }
}

void MobileVideo::CheckAdapter() { // the last part of "com.maker.Adapter"
    adSource = video->AdapterClassName();
    // "InHouse" has no dot and stays whole; a name that ends in a dot becomes empty and falls back
    // to the default below.
    if (auto dot = adSource.rfind('.'); dot != adSource.npos) adSource.erase(0, dot + 1);
    if (adSource.empty()) adSource = "defaultAd";
}

void MobileVideo::Update(float dt) {
    // Each timer runs only while the condition before it holds. The video isn't dropped at the
    // limit, so a late Loaded can still turn the state to success.
    if (State == VideoLoadState::Loading && (loadTimer += dt) >= GameCfg::AdLoadTimeLimit) {
        State = VideoLoadState::LoadFailed;
        tell(SDKEvent::VideoLoadFailed);
        Analytics::LogEvent("ad_v_over_time");
    }
    if (State == VideoLoadState::LoadSuccess && (lifeTimer += dt) >= 30) lifeTimer = 0, CheckFreshness();
    if (needRetry && (retryTimer += dt) >= ReloadTime) {
        needRetry = false;
        retryTimer = 0;
        Load(false);
    }
}

// Videos go stale after an hour; after a jump back of the clock their age isn't known.
void MobileVideo::CheckFreshness() {
    double age = DateTime::now() - successTime;
    // From 10 minutes in the future to 50 minutes old is fine. An age of 3100 seconds is logged
    // and replaced, one of -700 is replaced without the log.
    if (age >= -10 * 60 && age <= 50 * 60) return;
    if (age > 0) Analytics::LogEvent("ad_v_load_new");
    State = VideoLoadState::None;
    Load(true);
}
