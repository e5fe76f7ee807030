#pragma once
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"
#include <map>

class SkeletonNode;
struct TableExhibits;

// One exhibit where it stands: what is there already, the empty places of its pieces, and the pieces placed. Complete,
// it lives, and a tap makes it show off.
class ExhibitsPageDetail : public UiComponent {
public:
    void OnBuilt() override;
    void OnShow(const TableExhibits* exhibit); // null: nothing stands here
    UiImage* Slot(int piece) const;            // by TableCollage::Index; null: it has none such
    // The piece flies home from where it was let go, a place on the root. Then `onHome` runs.
    void Settle(int piece, Vec2 from, float scale, std::function<void()> onHome);
    void PlayClick();

private:
    void Build();
    void ShowPieces();

    const TableExhibits* row = nullptr;
    std::map<int, UiImage*> images; // by piece; 0: what stands there from the beginning
    UiGraph* living = nullptr;
    SkeletonNode* figure = nullptr; // while it is complete
    float bottom = 0;               // where it touches the ground; the package file places that point's middle
};
