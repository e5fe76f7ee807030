/*
 * Plays numbered pictures one after another on a sprite node. InitFrameData gathers them and rests
 * on the first, Play starts the count, Update moves on, and EndPass loops or stops, calls back and
 * may send the node away. All changes of picture go through Show, which leaves none when the list
 * has nothing at that index.
 */
#include "engine/anim/FrameAnimature.h"

void FrameAnimature::InitFrameData(const std::string& resPath, int num) {
    animationSprites.clear();
    for (int i = 1; i <= num; i++)
        if (auto name = resPath + std::to_string(i); HasSprite(name)) animationSprites.push_back(FindSprite(name));
    isLoop = autoRemove = false;
    IdleToFirst();
}

void FrameAnimature::Play(bool loop, bool fromFirstFrame) {
    isPlaying = true;
    isLoop = loop;
    shown = 0;
    if (fromFirstFrame) Show(0);
}

void FrameAnimature::IdleToFirst() {
    isPlaying = false;
    Show(0);
}

void FrameAnimature::RemoveSelf() {
    IdleToFirst();
    callBack = nullptr;
    if (home) home->Return(this);
    else Remove();
}

void FrameAnimature::Show(size_t index) {
    frameIndex = index;
    sprite = index < animationSprites.size() ? animationSprites[index] : nullptr;
}

// One picture a frame at most: a long frame skips none.
void FrameAnimature::Update(float dt) {
    if (!isPlaying || animationSprites.empty()) return;
    shown += dt;
    if (shown < frameRate) return;
    // What is left over carries on, but at most one picture's time, so after a long frame the next
    // Update shows another at once.
    shown = std::min(shown - frameRate, frameRate);
    if (frameIndex + 1 < animationSprites.size()) Show(frameIndex + 1);
    else EndPass();
}

void FrameAnimature::EndPass() {
    if (isLoop) Show(0);
    else isPlaying = false;
    if (auto call = callBack) call(); // a copy: it may play anew, or set another
    // Asked again after the callback, which may have called Play.
    if (autoRemove && !isLoop && !isPlaying) RemoveSelf();
}
