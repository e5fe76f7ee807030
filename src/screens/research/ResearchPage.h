#pragma once
#include "engine/time/Tween.h"
#include "screens/research/ResearchItemCell.h"
#include "ui/UIWindow.h"
#include "ui/WindowParams.h"

class ResearchBranches;

// The tree of one planet with its studies.
class ResearchPageDetail : public UiComponent {
public:
    void InitCells(std::function<void(ResearchItemCell&)> onChoose);
    void OnShow();
    void UpdateResearch();
    void Grow(int researchId);                    // that study has just reached a new level
    void ChooseSelect(ResearchItemCell* cell);    // null: none
    ResearchItemCell* Cell(int researchId) const; // null when it grows on another tree

private:
    std::vector<ResearchItemCell*> researchItems;
    ResearchBranches* branches = nullptr;
};

// One tree at a time, to pan with one finger and to zoom with two.
class ResearchPage : public UiComponent, public IUICompBase {
public:
    std::function<void(int researchId)> onChoose; // 0: a tap beside the studies

    void OnBuilt() override;
    void OnHide() override;
    void Update(float dt, float now, int frame) override;
    void ShowPage(ResearchPageType page);
    void Choose(int researchId); // on the page shown; 0: none
    void UpdateResearch();       // of the tree on the screen
    void Grow(int researchId);
    void ShowAbove(float bottom); // glides until the chosen study stands above that height of the screen
    Vec2 ContentSize() const override;

protected:
    void SizeChanged(float oldWidth, float oldHeight) override;

private:
    static constexpr float MinScale = 0.75f, MaxScale = 1; // the larger shows fewer studies
    ResearchPageDetail* Tree(ResearchPageType page);
    void Zoom(float factor, Vec2 around);
    void ResetToDefault();
    void FadeOver(ResearchPageDetail& before);

    ResearchPageDetail* tree = nullptr; // on the screen
    ResearchItemCell* chosen = nullptr;
    Motion turning;
};
