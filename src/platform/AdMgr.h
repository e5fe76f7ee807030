#pragma once
#include "core/EventMgr.h"
#include "platform/MobileVideo.h"

using VideoCallBack = std::function<void(bool success)>;

// Every reward for watching a video goes through here. When no video can be shown, the in-house advert takes its place.
class AdMgr : public QSingleton<AdMgr> {
public:
    void Set(std::unique_ptr<VideoService> service);
    void InitAd(const std::string& ids); // units, divided by ';'; the first call counts
    void Update(float dt);               // every frame while there is a network

    VideoLoadState GetVideoState() const;
    void PreloadVideo();
    void ShowRewardVideo(VideoCallBack callBack, const std::string& pos);

    // Shows the in-house advert and tells whether it was watched to its end. Set by the game.
    static inline std::function<void(VideoCallBack)> ShowInternalAd;

private:
    MobileVideo* Choose(const std::string& pos);
    void OnTapDuringVideo(VideoCallBack callBack);
    void OnClosed(const EventData& data);
    static void FallBack(VideoCallBack callBack);

    std::unique_ptr<VideoService> service;
    std::vector<std::unique_ptr<MobileVideo>> videos;
    VideoCallBack callback; // of the video that is playing
    bool init = false, ready = false;
    DateTime startTime = DateTime::now(); // of the latest showing
};
