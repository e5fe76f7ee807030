#include "scene/WorkerSpine.h"
#include <cmath>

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

void WorkerSpine::StopSkillShiny() {
    if (blinkSeconds <= 0) return;
    blinkSeconds = 0;
    skeleton.tint = {};
}

void WorkerSpine::Hide() {
    StopSkillShiny();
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

void WorkerSpine::Update(float dt) {
    SkeletonNode::Update(dt);
    if (!shiny && blinkSeconds <= 0 && !skeleton.flash.a) return;
    time += dt;
    // There and back in a second; the glow is a soft white.
    skeleton.flash.a = shiny ? uint8_t(60 * (1 - std::cos(time * 6.2832f)) / 2) : 0;
    if (blinkSeconds > 0) {
        float way = std::fabs(std::fmod(time / blinkSeconds, 1.f) * 2 - 1);
        skeleton.tint = Color::Mix(blinkColor, {}, way);
    }
}
