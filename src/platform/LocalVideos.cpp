/*
 * Offers the game's own advert through the interface for rewarded videos. Loading only reports
 * success a little later on the main thread, and showing hands over to AdMgr::ShowInternalAd,
 * whose result is turned into the usual notices.
 */
#include "engine/audio/AudioMgr.h"
#include "platform/AdMgr.h"
#include "platform/SDKMgr.h"

namespace {

// Plays the in-house advert in the place of a bought one.
class OwnAdvert : public RewardedVideo {
public:
    explicit OwnAdvert(Listener listener) : listener(std::move(listener)) {}
    void Load() override {
        SDKMgr::RunOnMain([this, mine = std::weak_ptr<int>(alive)] {
            // The advert may be destroyed before this runs; alive goes with it, and this must not
            // be touched then.
            if (mine.expired()) return;
            loaded = true;
            listener(VideoNotice::Loaded, "");
        });
    }
    bool Ready() const override { return loaded; }
    void Show() override {
        // One load is good for one showing, even a failed one.
        loaded = false;
        if (!AdMgr::ShowInternalAd) return listener(VideoNotice::ShowFailed, "");
        listener(VideoNotice::Opening, "");
        AudioMgr::I().ResumeBGM(); // it brings no music of its own
        // The listener is copied, so the advert itself may be gone by the end. The reward has to
        // be told before the closing, at which MobileVideo reads it.
        AdMgr::ShowInternalAd([listener = listener](bool watched) {
            if (watched) listener(VideoNotice::RewardEarned, "");
            listener(VideoNotice::Closed, "");
        });
    }
    std::string AdapterClassName() const override { return "InHouse"; }

private:
    Listener listener;
    bool loaded = false;
    std::shared_ptr<int> alive = std::make_shared<int>();
};

class OwnAdverts : public VideoService {
    void Init(std::function<void()> ready) override { SDKMgr::RunOnMain(std::move(ready)); }
    std::unique_ptr<RewardedVideo> Create(const std::string&, RewardedVideo::Listener listener) override {
        return std::make_unique<OwnAdvert>(std::move(listener));
    }
};

} // namespace

std::unique_ptr<VideoService> MakeLocalVideos() { return std::make_unique<OwnAdverts>(); }
