/*
 * Remembers what a figure was last told, so that callers may repeat their wishes every frame and
 * only a change reaches the skeleton. Update turns the figure and lets it glow towards what the
 * setters have stored. A slot's picture, size and hiding are kept apart and meet in ShowSlot. Hide
 * readies the figure for its next worker.
 */
#include "scene/WorkerSpine.h"
#include "core/constants/Sounds.h"
#include "engine/audio/AudioMgr.h"
#include "engine/gfx/Pages.h"
#include "scene/GameQuick.h"
#include <cmath>

static constexpr float DigPause = 0.24f, LoadPause = 0.5f; // seconds; a crowd is heard, not each of its strokes

// The artist marks the moments in the animations; who is out of view has no figure and is silent.
void WorkerSpine::Sound(std::string_view name) {
    if (name == "hit") AudioMgr::I().PlaySound(Sounds::Dig, false, DigPause);
    else if (name == "drop" || name == "throw") AudioMgr::I().PlaySound(Sounds::Load, false, LoadPause);
}

WorkerSpine::WorkerSpine(std::string_view spineName) : SkeletonNode(spineName), spineName(spineName) {
    skeleton.onEvent = [](std::string_view name) {
        if (GameQuick::IsHeard()) Sound(name);
    };
}

void WorkerSpine::Expect(std::string_view spineName, std::string_view skin) {
    if (!spineName.empty()) LoadPages(NotePages([&] { Skeleton(spineName).Skin(skin); }));
}

void WorkerSpine::Play(std::string_view ani) {
    if (ani == aniName) return;
    aniName = ani;
    skeleton.Play(ani, true);
}

void WorkerSpine::SetSkin(std::string_view name) {
    if (name == skinName) return;
    skinName = name;
    skeleton.Skin(name);
}

void WorkerSpine::ChangeSlot(std::string_view slot, std::string_view picture) {
    if (picture == slotPicture) return;
    slotPicture = picture;
    // A picture that changes while the slot is hidden is only noted; HideSlot shows it later.
    if (!slotHidden) ShowSlot(slot);
}

void WorkerSpine::HideSlot(std::string_view slot, bool hidden) {
    if (hidden == slotHidden) return;
    slotHidden = hidden;
    if (hidden) skeleton.Slot(slot, nullptr);
    else ShowSlot(slot);
}

void WorkerSpine::FillSlot(std::string_view slot, float share) {
    constexpr float Steps = 6, Smallest = 0.5f;
    // The share is rounded up to sixths and then laid between 0.5 and 1: 0.4 becomes 3/6 and gives
    // 0.75.
    float now = Smallest + (1 - Smallest) * std::ceil(std::min(share, 1.f) * Steps) / Steps;
    if (share > 0 && now != slotScale) {
        slotScale = now;
        if (!slotHidden) ShowSlot(slot);
    }
    // Comes after the size is set, so that a slot that shows again has the right one at once.
    HideSlot(slot, share <= 0);
}

void WorkerSpine::SetDirection(int dir) {
    // 0 means that the figure is fresh: it takes its first direction at once instead of turning
    // into it.
    const bool first = direction == 0;
    direction = float(dir);
    if (!first) return;
    facing = direction;
    skeleton.mirrored = dir < 0;
}

// A figure that turns is narrower for a moment, never as thin as paper.
void WorkerSpine::Turn(float dt) {
    if (facing == direction) return;
    constexpr float Seconds = 0.14f, Narrowest = 0.5f;
    // From -1 to 1 is a way of 2, so a full turn takes Seconds. At 0, halfway, the figure is
    // narrowest and changes sides.
    float step = 2 * dt / Seconds;
    facing = facing < direction ? std::min(facing + step, direction) : std::max(facing - step, direction);
    skeleton.mirrored = facing < 0;
    scale.x = scale.y * (Narrowest + (1 - Narrowest) * std::fabs(facing));
}

void WorkerSpine::ShowSlot(std::string_view slot) {
    if (slotPicture.empty()) skeleton.ResetSlot(slot);
    else skeleton.Slot(slot, FindSprite(slotPicture), slotScale);
}

void WorkerSpine::Hide() {
    blinkSeconds = 0;
    shiny = false;
    // Back to 0, so that the next SetDirection acts at once; the name is cleared so that Play
    // starts even the same animation anew.
    facing = direction = 0;
    aniName.clear();
    skeleton.timeScale = 1;
    skeleton.tint = {};
    skeleton.flash.a = 0;
    skeleton.mirrored = false;
    skeleton.Reset();
    position = {};
    scale = {1, 1};
    alpha = 1;
}

// There and back; a strong glow would hide the drawing.
void WorkerSpine::Update(float dt) {
    SkeletonNode::Update(dt);
    Turn(dt);
    auto& flash = skeleton.flash;
    if (!shiny && blinkSeconds <= 0) {
        flash.a = 0;
        return;
    }
    float seconds = blinkSeconds > 0 ? blinkSeconds : 1;
    time = std::fmod(time + dt, seconds);
    flash = blinkSeconds > 0 ? blinkColor : Color{255, 226, 120, 0};
    // The cosine takes the alpha from 0 to 120 at half time and back; the soft glow reaches 60 and
    // takes 1 second. Blinking goes first when both are on.
    flash.a = uint8_t((blinkSeconds > 0 ? 120 : 60) * (1 - std::cos(time / seconds * 6.2832f)) / 2);
}
