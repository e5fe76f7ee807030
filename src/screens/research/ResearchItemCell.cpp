/*
 * Shows a single study in the tree with its icon, its stars and a look that follows its state.
 * UpdateResearchInfo reads the state anew at each call, and the cell keeps no copy of it.
 */
#include "screens/research/ResearchItemCell.h"
#include "core/constants/Features.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ResearchRows.h"
#include "state/guidance/GuideMgr.h"
#include "ui/UIConfig.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/UICommonFunc.h"

REGISTER_COMPONENT(ResearchUpgradeStar)
REGISTER_COMPONENT(ResearchItemCell)

void ResearchUpgradeStar::OnBuilt() {
    stateType = NeedController("type");
    stateStar = NeedController("star");
    image = Need<UiImage>("star");
}

void ResearchUpgradeStar::SetAmount(float num) {
    stateStar->SetPage("fill");
    // Takes back the look that SetStateType gave the star while it was empty.
    stateType->SetPage(0);
    image->SetFill(num);
}

std::vector<ResearchUpgradeStar*> ResearchUpgradeStar::Row(UiComponent& list) {
    std::vector<ResearchUpgradeStar*> stars;
    // The list may hold other children; only stars are taken, in the list's order.
    for (int i = 0; i < list.ChildCount(); i++)
        if (auto* star = dynamic_cast<ResearchUpgradeStar*>(list.ChildAt(i))) stars.push_back(star);
    return stars;
}

void ResearchItemCell::OnBuilt() {
    stateType = NeedController("type");
    iconMainland = Need<UiLoader>("icon_mainland");
    stars = ResearchUpgradeStar::Row(*Need<UiComponent>("list_star"));
}

void ResearchItemCell::UpdateResearchInfo() {
    ResearchState state(ResearchId());
    if (!state.cfg) return;
    iconMainland->SetUrl(state.cfg->Icon);
    UICommonFunc::SetStarInfo(state.level, stars);
    // Comes after SetStarInfo, so that an unstarted study's stars have this look in the end: 1 if
    // it can be started now, 2 if not.
    if (state.level == 0)
        for (auto* star : stars) star->SetStateType(state.type == ResearchStateType::Can ? 1 : 2);
    bool more = state.type == ResearchStateType::Unlocked && state.Affordable();
    // Page 3 is kept for a started study whose next level is affordable. Other states use their
    // own number up to 2, and higher ones share page 2.
    stateType->SetPage(more ? 3 : std::min(int(state.type), 2));
}

void ResearchItemCell::CheckGuide() {
    auto* guide = GuideMgr::I().GetGuideCfg(FuncGuideType::UnlockResearchItem);
    // The tutorial's table names one study, so the arrow is due at that cell alone.
    bool due = guide && guide->Value == ResearchId() && GuideMgr::I().Guide(FuncGuideType::UnlockResearchItem);
    GuideArrow::Point(this, due, {.at = {0.5f, 1}, .off = {0, 30}, .way = ArrowPlace::Up}); // above it hang the next studies
}
