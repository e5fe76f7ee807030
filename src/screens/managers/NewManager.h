#pragma once
#include "engine/anim/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"
#include "state/mines/MapRecords.h"

// Introduces a manager who has just been hired. He rises from the hire button, stays long enough to be read, and goes to
// his place; a tap on him sends him there at once. All else in the window stays in reach meanwhile.
class NewManager : public UiComponent {
public:
    void OnBuilt() override;
    void Arrive(const NormalBossInfo& boss, const UiObject& button);
    void GoTo(const UiObject& place) { target = MiddleOf(place); } // where he will be found
    void Dismiss();                                                // without a word
    std::function<void()> onGone;                                  // he has reached his place

private:
    void Introduce(const NormalBossInfo& boss);
    void Leave();
    Vec2 Home() const;
    Vec2 MiddleOf(const UiObject& object) const; // among his siblings

    SkeletonNode* figure = nullptr;
    Vec2 home;   // from the window's middle: its size may change meanwhile
    Vec2 target; // among his siblings
    Motion motion;
    bool leaving = false;
};
