#pragma once
#include <functional>
#include <memory>
#include <string>

enum class VideoNotice { Loaded, LoadFailed, ShowFailed, Opening, RewardEarned, Closed };

// One rewarded video. It tells its owner what happens to it; `text` says why something failed.
class RewardedVideo {
public:
    using Listener = std::function<void(VideoNotice notice, const std::string& text)>;
    virtual ~RewardedVideo() = default;
    virtual void Load() = 0;
    virtual bool Ready() const = 0;
    virtual void Show() = 0;
    virtual std::string AdapterClassName() const = 0; // whose advert it is
};

// Where the videos come from. All notices arrive on the main thread (SDKMgr::RunOnMain).
class VideoService {
public:
    virtual ~VideoService() = default;
    virtual void Init(std::function<void()> ready) = 0;
    virtual std::unique_ptr<RewardedVideo> Create(const std::string& unitId, RewardedVideo::Listener listener) = 0;
};

// Adverts of our own, which always are at hand.
std::unique_ptr<VideoService> MakeLocalVideos();
