#pragma once
#include "core/DateTime.h"
#include "platform/VideoService.h"

enum class VideoLoadState { None = 0, Loading = 1, LoadSuccess = 2, LoadFailed = 3 };

// What a showing has come to: the payload of SDKEvent::VideoClosed.
struct AdResultInfo {
    bool success = false;
    std::string adSource = "defaultAd";
};

// A place for one rewarded video, which it keeps loaded and fresh.
class MobileVideo {
public:
    MobileVideo(VideoService& service, std::string id);
    void Load(bool force);
    bool Play();                       // false: it isn't ready after all
    void GiveUp() { showing = false; } // nobody will tell of its end
    void Update(float dt);
    VideoLoadState State = VideoLoadState::None;

private:
    void OnNotice(VideoNotice notice, const std::string& text);
    void LogSource(const char* event) const;
    void CheckAdapter();
    void CheckFreshness();

    static constexpr float ReloadTime = 30; // seconds until a failed load is tried again
    static constexpr int MaxReloadCount = 5;

    VideoService& service;
    std::string id, adSource = "defaultAd";
    std::shared_ptr<int> current; // changes with each load; older videos are no longer listened to
    std::unique_ptr<RewardedVideo> video;
    bool rewardSuccess = false, needRetry = false, showing = false;
    int retries = 0; // since the last success
    float retryTimer = 0, loadTimer = 0, lifeTimer = 0;
    DateTime successTime = DateTime::now();
};
