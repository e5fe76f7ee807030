#pragma once
#include "engine/gfx/Node.h"
#include "engine/anim/Skeleton.h"

// The figure of a worker, in the mine and in windows. Comes from GameEntityFactory.
class WorkerSpine : public SkeletonNode {
public:
    explicit WorkerSpine(std::string_view spineName);

    const std::string spineName;
    Color TrialColor; // of the trail behind it

    bool CheckSpineChanged(std::string_view res) const { return res != spineName; }
    void Play(std::string_view ani); // looping, from its start; nothing when it plays already
    std::string_view AniName() const { return aniName; }
    void SetSkin(std::string_view name);
    void SetDirection(int dir) { skeleton.mirrored = dir < 0; } // 1 right, -1 left
    void ChangeSlot(std::string_view slot, std::string_view picture);
    void HideSlot(std::string_view slot, bool hidden);

    void SetShiny(bool state) { shiny = state; } // glows softly: tap me
    void StartSkillShiny(float interval, Color far) { blinkSeconds = interval, blinkColor = far; } // glows in that colour and back
    void StopSkillShiny() { blinkSeconds = 0; }
    void Hide(); // before it goes back: nothing of its last worker stays

protected:
    void Update(float dt) override;

private:
    void ShowSlot(std::string_view slot);

    std::string skinName, aniName, slotPicture;
    bool slotHidden = false, shiny = false;
    float blinkSeconds = 0, time = 0;
    Color blinkColor;
};
