#include "scene/WorkerSpine.h"
#include "core/constants/Sounds.h"
#include "engine/audio/AudioMgr.h"
#include <cmath>

static constexpr float DigPause = 0.24f, LoadPause = 0.5f; // seconds; a crowd is heard, not each of its strokes

// The artist marks the moments in the animations; who is out of view has no figure and is silent.
static void OnMoment(std::string_view name) {
    if (name == "hit") AudioMgr::I().PlaySound(Sounds::Dig, false, DigPause);
    else if (name == "drop" || name == "throw") AudioMgr::I().PlaySound(Sounds::Load, false, LoadPause);
}

WorkerSpine::WorkerSpine(std::string_view spineName) : SkeletonNode(spineName), spineName(spineName) {
    skeleton.onEvent = OnMoment;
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
    if (!slotHidden) ShowSlot(slot);
}

void WorkerSpine::HideSlot(std::string_view slot, bool hidden) {
    if (hidden == slotHidden) return;
    slotHidden = hidden;
    if (hidden) skeleton.Slot(slot, nullptr);
    else ShowSlot(slot);
}

void WorkerSpine::ShowSlot(std::string_view slot) {
    if (slotPicture.empty()) skeleton.ResetSlot(slot);
    else skeleton.Slot(slot, FindSprite(slotPicture));
}

void WorkerSpine::Hide() {
    blinkSeconds = 0;
    shiny = false;
    aniName.clear();
    skeleton.timeScale = 1;
    skeleton.tint = {};
    skeleton.flash.a = 0;
    skeleton.mirrored = false;
    skeleton.Reset();
    position = {};
    scale = {1, 1};
}

// There and back; a strong glow would hide the drawing.
void WorkerSpine::Update(float dt) {
    SkeletonNode::Update(dt);
    auto& flash = skeleton.flash;
    if (!shiny && blinkSeconds <= 0) {
        flash.a = 0;
        return;
    }
    time += dt;
    float seconds = blinkSeconds > 0 ? blinkSeconds : 1;
    flash = blinkSeconds > 0 ? blinkColor : Color{255, 226, 120, 0};
    flash.a = uint8_t((blinkSeconds > 0 ? 120 : 60) * (1 - std::cos(time / seconds * 6.2832f)) / 2);
}
