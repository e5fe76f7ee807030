#pragma once
#include "core/constants/Enums.h"
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"

// The arrow with which every tutorial step points at its target. Falls in, then
// bounces until it is removed. However many wait, the player sees one: in the topmost
// window, and of several there the one that came last.
class GuideArrow : public UiComponent {
public:
    ~GuideArrow() override;
    static GuideArrow* Create(UiComponent* target, float x, float y); // as its child
    static void RemoveArrow(GuideArrow*& arrow);                      // null is fine
    // Keeps `arrow` above the middle of the target exactly while it is due.
    static void Point(GuideArrow*& arrow, UiComponent* target, bool due);

    void Say(FuncGuideType guide); // one line beside it: what there is to gain

    void OnBuilt() override;
    bool Tick(float dt) override;
    void OnShow();
    void FlipY(bool up) { SetScale(1, up ? -1 : 1); } // points up, from below
    void PointRight() { SetRotation(-90); }           // from the left
    void PointLeft() { SetRotation(90); }             // from the right
    void PlayAnimate() { _fallSequence.Restart(); }
    void PlayUpDown();

private:
    static const GuideArrow* Leading();
    bool MakeLine();
    void ShowLine(float dt);
    void HideLine();
    Vec2 FindRoom() const;
    bool CoversButtons(Vec2 at) const; // the line there
    bool IsBelowBar() const;

    UiGraph* node = nullptr;
    UiLabel* line = nullptr; // while lineAlive
    std::weak_ptr<void> lineAlive;
    std::string lineKey;
    float lineTime = 0;        // so long it could be read
    Vec2 linePlace;            // from the arrow's corner,
    float lineRests = 0;       // so long the nearest one
    std::vector<Rect> buttons; // on the screen
    SpriteNode* arrowSpr = nullptr;
    Motion _upDownSequence, _fallSequence;
    static inline std::vector<GuideArrow*> pointing; // the oldest first
};
