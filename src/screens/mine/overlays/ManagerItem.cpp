/*
 * Shows the manager's place at a station, vacant or with his skill button, remaining time and
 * piggy-bank amount. SetData binds place and manager and redraws them; Update then runs each frame
 * for the time, the shine and the hiring arrow. The state page changes through SetData alone, so a
 * manager who moves from one state to the next needs another SetData. A tap on the skill sends a
 * request and changes nothing here by itself.
 */
#include "screens/mine/overlays/ManagerItem.h"
#include "core/NumberFormatter.h"
#include "core/constants/Effects.h"
#include "core/constants/Features.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "scene/GameQuick.h"
#include "state/guidance/GuideMgr.h"
#include "state/news/GameManagerInfo.h"
#include "state/requests/ManagerRequests.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"
#include <cmath>

REGISTER_COMPONENT(ManagerSkillNode)
REGISTER_COMPONENT(ManagerItem)

static std::string SkillIcon(int skillId) {
    auto* row = DataCache::Find<TableSkill>(skillId);
    return row ? row->SkillIcon : "";
}

void ManagerSkillNode::OnBuilt() {
    cashItem = Need<MineCashItem>("cashitem");
    skillIcon = Need<UiLoader>("skill");
}

void ManagerSkillNode::ShowSkill(int skillId, double holdNum) {
    skillIcon->SetUrl(SkillIcon(skillId));
    cashItem->SetCash(GameQuick::Scene()->CashType(), holdNum);
}

void ManagerItem::OnBuilt() {
    stateCtrl = NeedController("skillstate");
    skillEffect = NeedTransition("skill_effect");
    btnManager = Need<UiButton>("btn_manager");
    btnSkill = Need<UiButton>("btn_skill");
    txtTime = Need<UiText>("txt_skilltime");
    bankSkillNode = Need<ManagerSkillNode>("skillNode");
    UIManager::I().Opens(btnManager, UIId::SupervisorUI, [this] { return std::any(SupervisorUIParam{area, tierId}); });
    btnSkill->onClick.Set([this] { OnTouchSkill(); });
    shiny.Target(btnManager);
}

void ManagerItem::SetData(AreaType newArea, int newTierId, GameManagerInfo* info) {
    area = newArea;
    tierId = newTierId;
    boss = info;
    ShowState();
    PointAtHire();
}

// The very first manager is pointed out as soon as he can be paid.
void ManagerItem::PointAtHire() {
    const bool isFirst = !boss && area == AreaType::Miner && tierId == 1 && GuideMgr::I().Guide(FuncGuideType::HireNormalBoss);
    // Runs every frame; isFirst comes first so that the price is worked out for this one place
    // alone.
    const bool due = isFirst && BossLogic::HirePrice(GameQuick::CurrentMine(), area, 0)->Affordable();
    GuideArrow::Point(btnManager, due, {.off = {}}); // down to his empty place
}

void ManagerItem::ShowState() {
    shiny.SetState(area != AreaType::None && !boss);
    bool banks = boss && boss->skillType == SkillEffectType::SSPigBank && boss->CheckState(GameManagerState::USING);
    bankSkillNode->SetVisible(banks);
    if (banks) bankSkillNode->ShowSkill(boss->skillId, boss->holdingNum);
    btnManager->NeedController("vacant")->SetPage(boss ? "no" : "yes");
    // A vacant place ends here: what follows reads boss, and the time and skill icon keep their
    // last content.
    if (!boss) return stateCtrl->SetPage("none");
    if (boss->CheckState(GameManagerState::READY)) stateCtrl->SetPage("ready");
    if (boss->CheckState(GameManagerState::USING)) stateCtrl->SetPage("using");
    if (boss->CheckState(GameManagerState::COOLDOWN)) stateCtrl->SetPage("cooldown");
    // Remembered across managers, so the same skill does not set its icon again.
    if (boss->skillId != curSkillId) btnSkill->SetIcon(SkillIcon(curSkillId = boss->skillId));
    // Forces ShowTime to write, even if the seconds equal those last shown before another text
    // took their place.
    shownSeconds = -1;
    if (boss->CheckState(GameManagerState::READY)) txtTime->SetKey("13_game_skill_ready");
    ShowTime();
}

void ManagerItem::ShowTime() {
    if (!boss || !boss->CheckHasState({GameManagerState::USING, GameManagerState::COOLDOWN})) return;
    // The 0.01 keeps a hair over a full second from rounding up: 5.005 left gives 5, not 6, while
    // 5.2 still gives 6.
    auto seconds = int64_t(std::ceil(std::max(0.0, boss->GetStateLeftTime() - 0.01))); // as in the managers' window
    if (seconds == shownSeconds) return;
    shownSeconds = seconds;
    txtTime->SetText(NumberFormatter::ConvertTimeToString(double(seconds)));
}

void ManagerItem::Update() {
    shiny.Update();
    ShowTime();
    PointAtHire();
}

void ManagerItem::AddHoldingCash() {
    // Number alone; picture and visibility stay as ShowState set them.
    if (boss) bankSkillNode->UpdateNumberOnly(boss->holdingNum);
}

void ManagerItem::OnTouchSkill() {
    if (boss && boss->CheckState(GameManagerState::READY))
        NetUtils::OpeBoss(OpeBossType::UseSkill, GameQuick::CurrentMine(), boss->id, area, tierId);
}
