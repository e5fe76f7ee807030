#pragma once
#include "engine/gfx/Node.h"
#include <functional>
#include <memory>
#include <string_view>

struct SkeletonData; // as loaded from ani/<name>.json, shared

// A posed figure: parts that hang on one another, moved by keyed animations.
//
//     Skeleton miner("miner");
//     miner.Skin("face2_outfit1");
//     miner.Play("mining", true);
//     miner.onEvent = [](std::string_view event) { if (event == "hit") Chips(); };
//     miner.Update(dt);
//     miner.Draw(renderer, Affine::Move(300, 500));
class Skeleton {
public:
    float timeScale = 1;
    Color tint = {};
    Color flash = {255, 255, 255, 0};
    bool mirrored = false;            // looks left
    float blendSeconds = 0.1f;        // from one animation to the next
    std::function<void()> onComplete; // at each end, looping or not
    std::function<void(std::string_view name)> onEvent;

    Skeleton();
    explicit Skeleton(std::string_view name);
    Skeleton(Skeleton&&) noexcept;
    Skeleton& operator=(Skeleton&&) noexcept;
    ~Skeleton();

    bool Load(std::string_view name); // false when there is no such figure
    bool Loaded() const;
    bool Skin(std::string_view name);                 // false: unknown, the look stays
    float Duration(std::string_view animation) const; // 0: unknown

    // Playing what already plays starts it again. Unknown names change nothing and return false.
    bool Play(std::string_view animation, bool loop);
    void Queue(std::string_view animation, bool loop); // after the present one, or its present round
    void Reset();                                      // setup pose, no animation
    std::string_view Playing() const;
    float Progress() const;                    // of the present round of its animation, 0..1
    void FastForward(float seconds);           // no events, no completion
    void KeepStepWith(const Skeleton& leader); // is as far in its animation as that one in its own

    // Another picture in a slot; null empties it, ResetSlot gives it back.
    void Slot(std::string_view slot, const Sprite* picture, float scale = 1);
    void ResetSlot(std::string_view slot);
    Affine SlotPlace(std::string_view slot) const; // in figure coordinates
    Rect Bounds(std::string_view slot = {}) const; // of the setup pose in the skin put on last, or of a slot's picture there
    Vec2 Size() const { return {Bounds().w, Bounds().h}; } // of the figure, design px

    void Update(float dt);
    void Draw(Renderer& renderer, const Affine& m, float alpha = 1);

private:
    struct Impl;
    std::unique_ptr<Impl> d;
};

class SkeletonNode : public Node {
public:
    Skeleton skeleton;
    SkeletonNode() = default;
    explicit SkeletonNode(std::string_view name) : skeleton(name) {}

protected:
    void Update(float dt) override { skeleton.Update(dt); }
    void Draw(Renderer& renderer, const Affine& world, float alpha) override { skeleton.Draw(renderer, world, alpha); }
};
