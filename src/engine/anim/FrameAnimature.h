#pragma once
#include "engine/gfx/NodePool.h"

// An animation of whole pictures, one after another. Those that come and go often are kept in a NodePool.
//
//     FrameAnimature* puff = layer.Make<FrameAnimature>();
//     puff->InitFrameData("fx/puff_", 6); // fx/puff_1 to fx/puff_6
//     puff->autoRemove = true;
//     puff->Play(false);
class FrameAnimature : public SpriteNode {
public:
    float frameRate = 1 / 24.f;     // seconds a picture stays
    bool autoRemove = false;        // once it has played to its end
    NodePool* home = nullptr;       // where it goes then; without one it is destroyed
    std::function<void()> callBack; // at the end of each pass

    void InitFrameData(const std::string& resPath, int num); // pictures that don't exist are left out
    void Play(bool loop, bool fromFirstFrame = true);
    void Pause() { isPlaying = false; }
    void IdleToFirst();
    void RemoveSelf();
    bool IsPlaying() const { return isPlaying; }

protected:
    void Update(float dt) override;

private:
    void Show(size_t index);
    void EndPass();

    std::vector<const Sprite*> animationSprites;
    size_t frameIndex = 0;
    float shown = 0; // seconds of the present picture
    bool isPlaying = false, isLoop = false;
};
