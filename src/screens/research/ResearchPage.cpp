/*
 * Shows one research tree at a time, lets the player pan and zoom it, and reports the chosen
 * study. ShowPage fetches or builds the tree, fades it in over the last one and resets the view;
 * hiding is the same call with no page. Choose keeps the chosen cell and its highlight together
 * and calls onChoose, while Grow sends the light up from a study that has advanced. A chosen cell
 * belongs to the present tree, so ShowPage forgets it before it changes trees.
 */
#include "screens/research/ResearchPage.h"
#include "core/tables/ResearchRows.h"
#include "engine/anim/Skeleton.h"
#include "scene/InputMgr.h"
#include "screens/research/ResearchBranches.h"
#include "ui/common/UICommonFunc.h"
#include <algorithm>

REGISTER_COMPONENT(ResearchPageDetail)
REGISTER_COMPONENT(ResearchPage)

// ---------- one tree ----------

void ResearchPageDetail::InitCells(std::function<void(ResearchItemCell&)> onChoose) {
    for (int i = 0; i < ChildCount(); i++)
        if (auto* cell = dynamic_cast<ResearchItemCell*>(ChildAt(i))) researchItems.push_back(cell);
    // Each click handler keeps its own copy of onChoose, as the parameter is gone when this
    // returns.
    for (auto* cell : researchItems) cell->onClick.Set([=] { onChoose(*cell); });
    branches = new ResearchBranches;
    branches->SetSize(Width(), Height());
    branches->SetTouchable(false);
    // Placed just before the first cell, so the branches lie beneath the studies. They take no
    // touches.
    if (!researchItems.empty()) AddChildAt(branches, ChildIndex(researchItems[0]));
    else AddChild(branches);
    // Needs the full list of cells, because a branch is drawn only when both of its ends are in
    // it.
    branches->Grow(researchItems);
    auto* keeper = Need<UiGraph>("keeper"); // who looks after the tree
    auto* figure = static_cast<SkeletonNode*>(keeper->SetNode(std::make_unique<SkeletonNode>("miner")));
    figure->skeleton.Skin(keeper->data);
    figure->skeleton.Play("idle", true);
    figure->scale = {1.5f, 1.5f};
}

void ResearchPageDetail::OnShow() {
    ChooseSelect(nullptr);
    UpdateResearch();
}

void ResearchPageDetail::UpdateResearch() {
    for (auto* cell : researchItems) {
        cell->UpdateResearchInfo();
        cell->CheckGuide();
    }
    branches->Update();
}

ResearchItemCell* ResearchPageDetail::Cell(int researchId) const {
    auto found =
        std::find_if(researchItems.begin(), researchItems.end(), [=](auto* cell) { return cell->ResearchId() == researchId; });
    return found == researchItems.end() ? nullptr : *found;
}

void ResearchPageDetail::Grow(int researchId) {
    // An id that isn't in this tree changes nothing.
    auto* grown = Cell(researchId);
    if (!grown) return;
    for (auto* cell : researchItems) { // those that it opens wait for the light
        auto* row = ResearchState(cell->ResearchId()).cfg;
        // Studies opened by this one keep their old look for now; ResearchBranches::Tick updates
        // them when the spark arrives.
        if (!row || row->parentId != researchId) cell->UpdateResearchInfo();
        cell->CheckGuide();
    }
    grown->Grow();
    branches->Light(*grown);
}

void ResearchPageDetail::ChooseSelect(ResearchItemCell* cell) {
    // All cells are reset first, so at most one is selected; a null cell just clears the choice.
    UICommonFunc::ResetResearchCellState(researchItems);
    if (cell) cell->SetSelected(true);
}

// ---------- all trees ----------

void ResearchPage::OnBuilt() {
    zooms = true;
    // A touch on the page itself clears the choice: no study has the id 0, so Choose finds no cell
    // and reports 0.
    onClick.Set([this] { Choose(0); });
}

// A tree is large: each is made when the player first comes to it.
ResearchPageDetail* ResearchPage::Tree(ResearchPageType page) {
    static constexpr const char* Items[] = {"", "DendrogramBrown", "DendrogramGreen", "DendrogramRed", "DendrogramPink"};
    // The name at index 0 only fills the place of None; the others stand at the number of their
    // page.
    if (page == ResearchPageType::None || size_t(page) >= std::size(Items)) return nullptr;
    const std::string place = "page" + std::to_string(int(page));
    // The child's name serves as the key: a tree made earlier is found as "page2", say, and keeps
    // its cells and branches.
    if (auto* made = Find<ResearchPageDetail>(place)) return made;
    auto* made = UIConfig::Create<ResearchPageDetail>("08_research", Items[int(page)]);
    if (!made) return nullptr;
    made->name = place;
    made->InitCells([this](ResearchItemCell& cell) { Choose(cell.ResearchId()); });
    AddChild(made);
    return made;
}

void ResearchPage::ShowPage(ResearchPageType page) {
    turning.Finish(); // the one before that has gone
    auto* before = tree;
    if (before) before->ChooseSelect(nullptr);
    chosen = nullptr;
    tree = Tree(page);
    // Showing the same tree again needs no fade, but below it is still reset and refreshed.
    if (before && before != tree) FadeOver(*before);
    if (!tree) return;
    tree->SetVisible(true); // with or without a fade: it may have given way to another tree on an earlier visit
    tree->SetSortOrder(1);
    tree->SetTouchable(true);
    tree->OnShow();
    ResetToDefault();
}

// The next tree appears over the one before.
void ResearchPage::FadeOver(ResearchPageDetail& before) {
    // With no next tree there is nothing to fade in, so the old one goes at once. This is the path
    // OnHide takes.
    if (!tree) return before.SetVisible(false);
    before.SetSortOrder(0);
    before.SetTouchable(false);
    // The next tree is captured by value, because the member can point elsewhere by the time the
    // tween runs.
    turning = Tween::Value(0, 1, 0.25f, [next = tree](float alpha) { next->SetAlpha(alpha); });
    turning.Bind(lifetime).Then([&before] { before.SetVisible(false); });
}

void ResearchPage::Choose(int researchId) {
    chosen = tree ? tree->Cell(researchId) : nullptr;
    if (tree) tree->ChooseSelect(chosen);
    // An id that the present tree doesn't have is reported as 0, the same as no choice.
    onChoose(chosen ? researchId : 0);
}

void ResearchPage::OnHide() { ShowPage(ResearchPageType::None); }

void ResearchPage::UpdateResearch() {
    if (tree) tree->UpdateResearch();
}

void ResearchPage::Grow(int researchId) {
    if (tree) tree->Grow(researchId);
}

// ---------- pan and zoom ----------

Vec2 ResearchPage::ContentSize() const {
    return tree ? Vec2{tree->Width() * tree->ScaleX(), tree->Height() * tree->ScaleY()} : Vec2{};
}

// The whole tree in the middle of the screen.
void ResearchPage::ResetToDefault() {
    constexpr float TreeMiddle = 1103; // the land goes on below it
    tree->SetScale(MinScale);
    // Puts the point 1103 units down the tree at half the page's height. At a scale of 0.5 and a
    // height of 800 that means a scroll of 551.5 - 400 = 151.5. The caller must have set a tree.
    ScrollTo((ContentSize().x - Width()) / 2, TreeMiddle * MinScale - Height() / 2);
}

// What was in the middle stays there.
void ResearchPage::SizeChanged(float oldWidth, float oldHeight) {
    // Worked out before the base class handles the new size, so it rests on the old scroll
    // position. A page that shrinks from 1000 to 800 in width scrolls 100 further, and its middle
    // shows the same spot.
    const Vec2 corner{ScrollX() + (oldWidth - Width()) / 2, ScrollY() + (oldHeight - Height()) / 2};
    UiComponent::SizeChanged(oldWidth, oldHeight);
    if (tree) ScrollTo(corner.x, corner.y);
}

void ResearchPage::Zoom(float factor, Vec2 around) {
    if (!tree) return;
    float before = tree->ScaleX(), scale = std::clamp(before * factor, MinScale, MaxScale);
    // At either end of the range a pinch changes nothing more, and the view must not move either.
    if (scale == before) return;
    // Keeps the spot under the fingers in place. With a scroll of 100, a pinch at 50 and the scale
    // going from 1 to 2, the spot at 150 moves to 300, so the new scroll is 250.
    Vec2 held = (Vec2{ScrollX(), ScrollY()} + around) * (scale / before);
    tree->SetScale(scale);
    ScrollTo(held.x - around.x, held.y - around.y);
}

void ResearchPage::Update(float dt, float now, int frame) {
    if (!InputMgr::source || !Touchable() || UiRoot::I().Blurred()) return;
    // Zoom expects a point in the page's own coordinates, so the centre is brought over from the
    // screen.
    for (auto& pinch : InputMgr::source->pinches)
        Zoom(pinch.factor, RootMatrix().Inverse() * UiRoot::I().FromScreen(pinch.centre));
}

void ResearchPage::ShowAbove(float bottom) {
    // A chosen cell implies a tree, so the tree needs no check of its own below.
    if (!chosen) return;
    constexpr float Below = 110; // from a study's middle to the end of its stars, and some air
    // From tree to page coordinates: a middle at 600 ends at 710, which at a scale of 0.5 and a
    // scroll of 50 lies at 305. With bottom at 250 the page scrolls on by 55; a study already
    // above it stays put.
    float end = (chosen->Middle().y + Below) * tree->ScaleY() - ScrollY();
    if (end > bottom) ScrollTo(ScrollX(), ScrollY() + end - bottom, true);
}
