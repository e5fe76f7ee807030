/*
 * Holds the parts around a window's content: the frame of a pop, its flash of light and the
 * background of full screens. The frame also resizes the pop: FitToList hands a rule to
 * KeepFitting, which runs it at once, and Update runs it again when the screen's height has
 * changed. The close buttons act on the window given in OnInit and do nothing without one.
 */
#include "ui/common/PopFrame.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "state/guidance/GuideMgr.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"

REGISTER_COMPONENT(PopFrame)
REGISTER_COMPONENT(PopFrameEffect)
REGISTER_COMPONENT(BaseBgNode)

void PopFrame::OnBuilt() {
    closeBtn = Need<UiButton>("btn_close");
    hideAni = NeedTransition("hide");
    closeBtn->onClick.Set([this] {
        if (window) window->CloseSelf();
    });
}

// The pop stays where its middle is: the upper half moves by one half of the difference, the lower half by the other.
// What stands beside the part stays in the middle, too.
void PopFrame::FitTo(UiObject* part, float height) {
    // Taken before the loop, because the part is itself one of the children that the loop moves
    // and resizes. For a part that grows from 300 to 400, more is 100: what lies below goes down
    // by 50, the rest up by 50, and the part and what encloses it also get 100 higher.
    const float top = part->Y(), bottom = top + part->Height(), more = height - part->Height();
    for (int i = 0; i < Parent()->ChildCount(); i++) {
        UiObject* child = Parent()->ChildAt(i);
        const float middle = child->X() + child->Width() / 2;
        const bool beside = middle < part->X() || middle > part->X() + part->Width();
        // Only what lies wholly within the part's height is left in place; a taller neighbour is
        // treated like the rest.
        if (beside && child->Y() > top && child->Y() + child->Height() < bottom) continue;
        const bool below = child != part && child->Y() >= bottom,
                   around = !below && child->Y() <= top && child->Y() + child->Height() >= bottom;
        child->SetY(child->Y() + (below ? more : -more) / 2);
        if (around) child->SetHeight(child->Height() + more);
    }
}

float PopFrame::Room() { return UiRoot::I().Height() - UiRoot::DesignHeight; }

void PopFrame::KeepFitting(std::function<void()> how) {
    fit = std::move(how);
    fittedTo = Room();
    fit();
}

void PopFrame::Update(float, float, int) {
    if (!fit || fittedTo == Room()) return;
    // Noted before the call, so the rule runs once for each change of height and not in each
    // frame.
    fittedTo = Room();
    fit();
}

void PopFrame::FitToList(UiList* list, float mostOnShortest) {
    // Remembered from the first call only, as fitting changes the list's height and a later call
    // would take that for the drawn one.
    if (!drawnHeight) drawnHeight = list->Height();
    if (!mostOnShortest) mostOnShortest = drawnHeight;
    // Room() is read anew at each fitting: with a limit of 500 and a screen 120 higher than the
    // shortest, the list may take 620.
    KeepFitting([=, this] { FitTo(list, list->HeightWithin(mostOnShortest + Room())); });
}

// --- PopFrameEffect ---

void PopFrameEffect::SetParentFrame(PopFrame* frame) {
    if (!frame) return;
    // With the pivot as its anchor, the position set below is that of the effect's middle.
    SetPivot(0.5f, 0.5f, true);
    SetSize(frame->Width(), frame->Height());
    Vec2 middle = frame->LocalToRoot({frame->Width() / 2, frame->Height() / 2});
    SetPosition(middle.x, middle.y);
}

void PopFrameEffect::Play() {
    SetVisible(true);
    UIManager::I().RefreshUILayer(this);
    animation->Play([this] { SetVisible(false); });
}

void PopFrameEffect::Hide() {
    animation->Stop();
    SetVisible(false);
}

// --- BaseBgNode ---

void BaseBgNode::OnBuilt() {
    closeBtn = Need<UiButton>("btn_close");
    closeBtn->onClick.Set([this] { OnClickClose(); });
    for (const char* tip : {"btn_tip_top", "btn_tip_bottom"}) Need<UiButton>(tip)->onClick.Set([this] { OnClickTip(); });
}

void BaseBgNode::OnShown() {
    // Of the screens with this background, only the shop listens for guides.
    if (window && window->GetUIId() == UIId::ShopUI)
        QEventMgr::I().addEvent(GameEvent::FuncGuideEvent, this, &BaseBgNode::OnGuideEvent);
}

void BaseBgNode::OnClickClose() {
    if (window) window->GoBack();
}

void BaseBgNode::OnClickTip() {
    if (window && window->GetUIId() == UIId::Collection) UIManager::I().ShowUI(UIId::CollectionPop);
}

void BaseBgNode::OnGuideEvent(const EventData& data) {
    // The pointer form of any_cast gives null for an event with other data, where the other form
    // would throw.
    auto* guide = std::any_cast<GuideParam>(&data);
    if (!guide || !guide->show || !GuideMgr::I().Guide(guide->guideType)) return; // he may have done it already
    if (guide->guideType == FuncGuideType::UnlockResearchItem || guide->guideType == FuncGuideType::UseBoost)
        GuideArrow::Point(closeBtn, true, {.off = {0, 80}, .way = ArrowPlace::Up}); // it goes on elsewhere
}
