/*
 * Describes the chosen study and starts its next step. SetInfo reads a fresh ResearchState and
 * fills in texts, stars, price and the tutorial's arrow; RefreshPrices repeats it for the same
 * study. A touch on the button looks at the state once more and then unlocks, upgrades or opens
 * the window for missing points.
 */
#include "screens/research/ResearchDesc.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/Calculation.h"
#include "screens/research/ResearchItemCell.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ResearchRequests.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PriceButtons.h"
#include "ui/common/UICommonFunc.h"

REGISTER_COMPONENT(ResearchDesc)

void ResearchDesc::OnInit(UIWindow* window) {
    stateCtr = NeedController("stateCtr");
    txtLevel = Need<UiText>("txt_level");
    txtLock = Need<UiText>("txt_lock");
    txtNext = Need<UiText>("txt_next");
    txtInfo = Need<UiText>("txt_info");
    txtWait = Need<UiText>("txt_wait");
    btnCost = Need<BtnCost>("btn_cost");
    btnCost->onClick.Set([this] { OnTouchBtn(); });
    iconSkill = Need<UiLoader>("desc_cell/icon_skill");
    iconParent = Need<UiLoader>("icon_parent");
    stars = ResearchUpgradeStar::Row(*Need<UiComponent>("desc_cell/list_star"));
}

void ResearchDesc::RefreshPrices() {
    // An id of 0 means that no study has been chosen yet.
    if (researchId) SetInfo(researchId);
}

static std::string percent(const TableResearch& cfg, int level) {
    // The value is a share: 0.25 goes to the formatter as 25.
    return NumberFormatter::MinifyFormat(Calculation::GetReserchValueAtLevel(cfg, level) * 100) + "%";
}

void ResearchDesc::SetInfo(int id) {
    ResearchState state(id);
    // An unknown id leaves before researchId changes, so the study shown so far stays in place.
    if (!state.cfg) return;
    researchId = id;
    stateCtr->SetPage(int(state.type));
    iconSkill->SetUrl(state.cfg->Icon);
    UICommonFunc::SetStarInfo(state.level, stars);

    // A study at level 0 shows what level 1 will give, as it has no value of its own yet.
    const std::string now = "[color=#1F7A35]" + percent(*state.cfg, std::max(1, state.level)) + "[/color]";
    txtInfo->SetText(QLocalization::Format(state.cfg->skillDescribe.text(), {now}));
    if (state.level > 0) txtLevel->SetKey("08_research_ResearchUI_level", {std::to_string(state.level)});
    else txtLevel->SetKey("08_research_ResearchUI_unlocked");
    // Only this state promises a next value: at level 2 it shows that of level 3. In the others
    // the text is cleared, or it would keep that of the study chosen before.
    if (state.type == ResearchStateType::Unlocked)
        txtNext->SetKey("08_research_ResearchUI_nextLevel", {percent(*state.cfg, state.level + 1)});
    else txtNext->SetText("");

    txtLock->SetKey(state.level > 0 ? "08_research_ResearchUI_upgrade" : "08_research_ResearchUI_lock");
    // Without a price the button keeps its old amount; OnTouchBtn then ignores the touch.
    if (state.price > 0) btnCost->SetCash(state.cfg->costType, state.price, true);
    txtWait->SetKey(state.type == ResearchStateType::MaxLevel ? "game_research_complete" : "game_research_first");
    if (auto* parent = DataCache::Find<TableResearch>(state.cfg->parentId)) iconParent->SetUrl(parent->Icon);
    CheckGuide();
}

void ResearchDesc::CheckGuide() {
    auto* guide = GuideMgr::I().GetGuideCfg(FuncGuideType::UnlockResearchItem);
    // The manager is asked for the guide only when its study is the one on show. The arrow is
    // updated in either case, with due false when it has no business here.
    const bool due = guide && guide->Value == researchId && GuideMgr::I().Guide(FuncGuideType::UnlockResearchItem);
    GuideArrow::Point(btnCost, due, {.at = {1, 0}, .off = {-50, 10}}); // clear of the text above
}

void ResearchDesc::OnTouchBtn() {
    // Read anew, since the wallet or the level may have changed since the texts were set.
    ResearchState state(researchId);
    if (state.price <= 0) return;
    // The money is checked first, for both kinds of step; only then does the level decide between
    // an upgrade and a first unlock.
    if (!state.Affordable()) UIManager::I().ShowUI(UIId::LackResearchPop, researchId);
    else if (state.level > 0) NetUtils::UpgradeResearch(researchId);
    else NetUtils::UnlockResearchPoint(researchId);
}
