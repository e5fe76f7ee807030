#pragma once
#include "engine/anim/Skeleton.h"
#include "engine/gfx/Node.h"

// The figure of a worker in the mine, or an effect there. Comes from GameEntityFactory.
class WorkerSpine : public SkeletonNode {
public:
    explicit WorkerSpine(std::string_view spineName);
    static void Expect(std::string_view spineName, std::string_view skin); // its pictures begin to load: it is soon in view
    static void Sound(std::string_view name);                              // of a moment in an animation: a stroke, a load

    const std::string spineName;
    Color TrialColor; // of the trail behind it

    bool CheckSpineChanged(std::string_view res) const { return res != spineName; }
    void Play(std::string_view ani); // looping, from its start; nothing when it plays already
    std::string_view AniName() const { return aniName; }
    void SetSkin(std::string_view name);
    const std::string& SkinName() const { return skinName; }
    void SetDirection(int dir); // 1 right, -1 left; turns round within a moment
    void ChangeSlot(std::string_view slot, std::string_view picture);
    void HideSlot(std::string_view slot, bool hidden);
    void FillSlot(std::string_view slot, float share); // 0 empty, 1 the whole picture; it grows in steps

    void SetShiny(bool state) { shiny = state; } // glows softly: tap me
    // Glows in that colour and back.
    void StartSkillShiny(float interval, Color far) { blinkSeconds = interval, blinkColor = far; }
    void StopSkillShiny() { blinkSeconds = 0; }
    void Hide(); // before it goes back: nothing of its last worker stays

protected:
    void Update(float dt) override;

private:
    void ShowSlot(std::string_view slot);
    void Turn(float dt);

    std::string skinName, aniName, slotPicture;
    bool slotHidden = false, shiny = false;
    float slotScale = 1;
    float facing = 0, direction = 0; // -1 left to 1 right; 0: not set yet
    float blinkSeconds = 0, time = 0;
    Color blinkColor;
};
