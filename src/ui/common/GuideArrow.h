#pragma once
#include "core/constants/Enums.h"
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"

class GuideLine;

// Where an arrow stands at its target, and what it says.
struct ArrowPlace {
    enum Way { Down, Up, Left, Right };

    Vec2 at{0.5f, 0}; // a point of the target, from 0,0, its upper left corner, to 1,1: the arrow follows as that moves
    Vec2 off{0, -30}; // from there to the arrow's tip
    Way way = Down;   // where it points
    float scale = 1;
    FuncGuideType says{}; // one line beside it: what there is to gain
};

// The arrow with which every tutorial step points at its target. Falls in, then bounces until it isn't due any more or its
// target has left the screen. However many wait, the player sees one: in the topmost window, and of several there the one
// that came last. A tap on it is one on what it points at.
class GuideArrow : public UiComponent {
public:
    ~GuideArrow() override;
    // Keeps an arrow at the target exactly while it is due. True: it has just come.
    static bool Point(UiComponent* target, bool due, const ArrowPlace& place = {});
    static GuideArrow* Create(UiComponent* target, const ArrowPlace& place); // one more there, until it is disposed of

    void OnBuilt() override;
    bool Tick(float dt) override;
    void OnRootChanged(bool onRoot) override;
    UiObject* HitTest(Vec2 p) override;

private:
    static const GuideArrow* Leading();
    void Stand(const ArrowPlace& there);
    void FollowTarget();
    void HideLine();

    ArrowPlace place;
    GuideLine* line = nullptr;
    SpriteNode* arrowSpr = nullptr;
    Motion upDownSequence, fallSequence;
    static inline std::vector<GuideArrow*> pointing; // the oldest first
};
