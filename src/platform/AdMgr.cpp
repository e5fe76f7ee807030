#include "platform/AdMgr.h"
#include "core/Localization.h"
#include "core/TapAnswer.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "engine/audio/AudioMgr.h"
#include "platform/Analytics.h"
#include "platform/SDKMgr.h"
#include "state/goods/CompBag.h"
#include "state/save/ClockCheck.h"
#include "state/save/LocalData.h"
#include <utility>

static OnReset reset([] { AdMgr::ShowInternalAd = nullptr; });

void AdMgr::Set(std::unique_ptr<VideoService> s) {
    videos.clear(); // they belong to the service before
    init = ready = false;
    service = std::move(s);
}

void AdMgr::InitAd(const std::string& ids) {
    if (init || !service) return;
    init = true;
    QEventMgr::I().addEvent(SDKEvent::VideoClosed, this, &AdMgr::OnClosed);
    if (ids.empty()) return;
    for (size_t start = 0; start <= ids.size();) {
        size_t end = std::min(ids.find(';', start), ids.size());
        videos.push_back(std::make_unique<MobileVideo>(*service, ids.substr(start, end - start)));
        start = end + 1;
    }
    service->Init([this] {
        ready = true;
        PreloadVideo();
    });
}

void AdMgr::Update(float dt) {
    if (!ready) return;
    for (auto& video : videos) video->Update(dt);
}

void AdMgr::PreloadVideo() {
    if (!ready) return;
    for (auto& video : videos) video->Load(false);
}

VideoLoadState AdMgr::GetVideoState() const {
    if (LocalData::HasUser() && LocalData::GetComp<CompBag>().HaveNoAds()) return VideoLoadState::LoadSuccess;
    bool loading = false;
    for (auto& video : videos) {
        if (video->State == VideoLoadState::LoadSuccess) return VideoLoadState::LoadSuccess;
        loading = loading || video->State == VideoLoadState::Loading;
    }
    return loading ? VideoLoadState::Loading : VideoLoadState::LoadFailed;
}

// The gold chest has a unit of its own; all other places share the second one.
MobileVideo* AdMgr::Choose(const std::string& pos) {
    size_t preferred = pos == "GoldRewardPop" ? 0 : 1;
    if (preferred < videos.size() && videos[preferred]->State == VideoLoadState::LoadSuccess) return videos[preferred].get();
    for (auto& video : videos)
        if (video->State == VideoLoadState::LoadSuccess) return video.get();
    return nullptr;
}

void AdMgr::FallBack(VideoCallBack callBack) {
    if (ShowInternalAd) ShowInternalAd(std::move(callBack));
    else callBack(false);
}

// A film may end after its player has been sent back to the log-in: then there is nobody to pay.
static VideoCallBack whileLoggedIn(VideoCallBack callBack) {
    return [callBack = std::move(callBack)](bool success) {
        if (callBack && LocalData::HasUser()) callBack(success);
    };
}

void AdMgr::ShowRewardVideo(VideoCallBack callBack, const std::string& place) {
    callBack = whileLoggedIn(std::move(callBack));
    if (callback) return OnTapDuringVideo(std::move(callBack));
    startTime = DateTime::now();
    std::string pos = place.empty() ? "none" : place;
    if (place.empty() && SDKMgr::IsDebug())
        Upward::I().ShowTip(QLocalization::Local("需要传入看视频位置参数！！！")); // the place is missing
    auto log = [&](const char* result) { Analytics::LogEvent("video_show_result", {{"pos", pos}, {"result", result}}); };

    auto state = GetVideoState();
    const char* why = nullptr;
    if (state != VideoLoadState::Loading && state != VideoLoadState::LoadSuccess) why = "failed";
    else if (SDKMgr::IsDebug() && !GameCfg::OpenDebugAd) why = "debug";
    MobileVideo* video = why ? nullptr : Choose(pos);
    if (!video) {
        log(why ? why : "loading");
        return FallBack(std::move(callBack));
    }
    log("success");
    AudioMgr::I().PauseBGM(0.5f);
    callback = callBack;
    if (video->Play()) return;
    callback = nullptr; // it has gone since it was loaded
    AudioMgr::I().ResumeBGM();
    video->Load(true);
    FallBack(std::move(callBack));
}

// Who still taps after so long has the game before him, and the service forgot to tell of the end: what he saw pays for this.
void AdMgr::OnTapDuringVideo(VideoCallBack callBack) {
    constexpr double Longest = 60; // seconds
    if (std::abs(DateTime::now() - startTime) < Longest) return callBack(false);
    for (auto& video : videos) video->GiveUp();
    callback = std::move(callBack);
    OnClosed({});
}

void AdMgr::OnClosed(const EventData& data) {
    TapAnswer answer; // to the tap that began the film
    auto info = std::any_cast<AdResultInfo>(&data);
    AdResultInfo result = info ? *info : AdResultInfo{};
    constexpr double WatchedAnyway = 28; // some videos don't report the reward
    const char* event = "ad_v_watch_suc";
    if (!result.success) {
        result.success = DateTime::now() - startTime >= WatchedAnyway;
        event = result.success ? "ad_v_watch_suc_2" : "ad_v_watch_fail";
    } else Analytics::LogAttribution(event, {{"result", "success"}});
    Analytics::LogEvent(event, {{"source", result.adSource}});
    startTime = DateTime::now();
    PreloadVideo();
    ClockCheck::TimeCheck(); // on a phone he may have been away over it: that is paid first, without what the film brings
    if (auto once = std::exchange(callback, nullptr)) once(result.success);
    AudioMgr::I().ResumeBGM();
}
