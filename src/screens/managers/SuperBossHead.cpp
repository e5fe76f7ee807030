/*
 * Draws one super manager as a card whose lock_state page says whether he is hired, missing or
 * still to come. UpdateBossInfo sets the first two and ends in ShowHint, which can also run alone
 * when just the player's means have changed. ShowComingSoon sets the third, and that page then
 * decides what a tap does.
 */
#include "screens/managers/SuperBossHead.h"
#include "core/Localization.h"
#include "core/constants/UIId.h"
#include "core/tables/ManagerRows.h"
#include "rules/SuperBossLogic.h"
#include "screens/managers/BossHead.h"
#include "state/mines/SuperManagers.h"
#include "ui/UIManager.h"

REGISTER_COMPONENT(SuperBossHead)

std::string QualityKey(int quality) {
    return quality == 4 ? "10_supervisor_type4" : "11_mainland_GetBossPop_type" + std::to_string(quality);
}

void SuperBossHead::OnBuilt() {
    superBossHead = Need<BossHeadBase>("icon_partrain");
    txtName = Need<UiText>("txt_name");
    stateType = NeedController("type_color");
    stateIsLock = NeedController("lock_state");
    stateUpgrade = NeedController("upgrade");
    // Asks for the page at each call, so the answer follows a card that is filled anew.
    refuses = [this] { return stateIsLock->Page() == Coming; };
    onClick.Add([this] { OnEjectUI(); });
}

void SuperBossHead::UpdateBossInfo(int id) {
    // The id is kept even if the table has no such row; the look then stays as it was.
    bossID = id;
    auto* row = DataCache::Find<TableSuperBoss>(id);
    if (!row) return;
    auto owned = SuperManagers().GetSuperBoss(id);
    superBossHead->SetBossInfo(BossHeadBaseBossType::Super, nullptr, id);
    superBossHead->Need("level")->SetVisible(owned != nullptr);
    txtName->SetText(row->Name.text());
    // Qualities count from 1 and pages from 0: quality 3 shows page 2.
    stateType->SetPage(row->Quality - 1);
    Need<UiText>("txt_type")->SetKey(QualityKey(row->Quality));
    stateIsLock->SetPage(owned ? Hired : Missing);
    // One still missing gets "some" too, so "none" marks just a hired one whose areaId is 0 or
    // less.
    NeedController("post")->SetPage(owned && owned->areaId <= 0 ? "none" : "some");
    ShowHint();
}

void SuperBossHead::ShowHint() {
    auto owned = SuperManagers().GetSuperBoss(bossID);
    auto step = owned ? SuperBossLogic::NextStep(*owned) : std::nullopt;
    // Not hired, nothing left to buy and too dear all look the same here: no hint.
    stateUpgrade->SetPage(!step || !step->Affordable() ? None : step->promotion ? Promotion : LevelUp);
}

void SuperBossHead::ShowComingSoon() {
    // No id from an earlier use may remain, or a search by BossId could stop at this card.
    bossID = 0;
    stateType->SetPage(0);
    stateIsLock->SetPage(Coming);
    stateUpgrade->SetPage(None);
    NeedController("post")->SetPage("some");
    Need<UiText>("txt_next")->SetKey("11_mainland_DirectorMainUI_soonToLaunch");
}

void SuperBossHead::OnEjectUI() {
    if (stateIsLock->Page() == Coming) UIManager::I().ShowTip(QLocalization::Local("11_mainland_DirectorMainUI_newBoss"));
    else UIManager::I().ShowUI(UIId::SuperBossInfoPop, bossID);
}
