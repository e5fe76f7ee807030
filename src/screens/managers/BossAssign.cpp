/*
 * Shows a manager on a card and turns its two buttons into requests or windows. SetInfo stores the
 * manager, station, tier and whether he serves there, and the touch handlers act on these stored
 * values. Appointing first asks PostLoss whether the move costs something elsewhere; if so, the
 * request is sent only after the player agrees.
 */
#include "screens/managers/BossAssign.h"
#include "core/Localization.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/ManagerRows.h"
#include "rules/PostLoss.h"
#include "screens/managers/BossHead.h"
#include "screens/managers/BossSkillComp.h"
#include "state/mines/CompMap.h"
#include "state/requests/ManagerRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"

REGISTER_COMPONENT(BossAssign)
REGISTER_ITEM("supervisor", "BossRow", BossAssign)

void BossAssign::OnBuilt() {
    head = Need<BossHead>("boss_head");
    skillNode = Need<BossSkillComp>("skill_node");
    txtName = Need<UiText>("txt_name");
    txtType = Need<UiText>("txt_type");
    btnUse = Need<UiButton>("btn_use");
    btnSell = Need<UiButton>("btn_sell");
    showCtr = NeedController("showCtr");
    colorCtr = NeedController("colorCtr");
    btnUse->onClick.Set([this] { OnToushUse(); });
    btnSell->onClick.Set([this] { OnTouchSell(); });
}

std::string BossAssign::TypeKey(const BossInfo& boss) {
    // A super manager always gets type 4, whatever his level; a normal one of level 2 gets
    // "10_supervisor_type2".
    return "10_supervisor_type" + std::to_string(boss.isSuperBoss ? 4 : boss.level);
}

std::string BossAssign::NameOf(const BossInfo& boss) {
    // The cast relies on isSuperBoss: every record without that flag must be a NormalBossInfo,
    // which carries its own name. Super managers are named by their table row, and the result is
    // empty without one.
    if (!boss.isSuperBoss) return QLocalization::Local(static_cast<const NormalBossInfo&>(boss).name);
    auto* row = DataCache::Find<TableSuperBoss>(boss.id);
    return row ? row->Name.text() : "";
}

void BossAssign::SetInfo(const Ref<BossInfo>& boss, int tierNum, AreaType areaType, bool isAssign) {
    // Stored before the null test, so that an emptied card doesn't keep the previous manager: both
    // touch handlers return when bossInfo is null.
    bossInfo = boss;
    tier = tierNum;
    area = areaType;
    isAssigned = isAssign;
    btnUse->SetTitleKey(isAssign ? "10_supervisor_cancellationOfAppointment" : "10_supervisor_appointment");
    skillNode->SetBoss(boss, area, tier);
    if (!boss) return;
    // Lasts is read after skillNode has been given the manager. The part is optional, since this
    // class is registered for more than one layout.
    if (auto* lasts = Find<UiLabel>("lasts")) lasts->SetTitle(skillNode->Lasts());
    head->SetBoss(boss, tier);
    txtName->SetText(NameOf(*boss));
    txtType->SetKey(TypeKey(*boss));
    // Depends on head->SetBoss above, so that the answer is about this manager and not the one
    // shown before.
    for (const char* part : {"tag", "txt_type"}) Need(part)->SetVisible(!head->ServesElsewhere());
    colorCtr->SetPage(ColorPage(*boss));
    showCtr->SetPage(isAssign || boss->isSuperBoss ? "serving" : "free");
    // A super manager is never sold; the button tells more about him.
    btnSell->SetIcon(boss->isSuperBoss ? "common/btn_info" : "managers/price_tag");
    btnSell->SetVisible(!isAssign);
}

void BossAssign::OnInit(UIWindow* window) { window->RegisterComp(skillNode); }

void BossAssign::PlayScaleAni() { NeedTransition("scale")->Play(); }

// From the side: above the first row the list ends.
void BossAssign::PointAtUse(bool due) {
    GuideArrow::Point(btnUse, due, {.at = {0, 0.5f}, .off = {-24, 0}, .way = ArrowPlace::Right});
}

void BossAssign::OnToushUse() {
    if (!bossInfo) return;
    auto& map = LocalData::GetComp<CompMap>();
    // Dismissing needs no look at losses, so it is sent at once.
    if (isAssigned) return NetUtils::OpeBoss(OpeBossType::Unassign, map.curAreaId, bossInfo->id, area, tier);
    auto post = map.GetAreaTierInfo(area, tier);
    // Without a record for this post there is nothing to compare, and the appointment goes out
    // without a question.
    auto loss = post ? PostLoss::ByAppointing(*bossInfo, *map.GetAreaInfo(), *post) : std::nullopt;
    if (loss) AskFirst(*loss);
    else NetUtils::OpeBoss(OpeBossType::Assign, map.curAreaId, bossInfo->id, area, tier);
}

// Somebody will be missed at his old post.
void BossAssign::AskFirst(const PostLoss& loss) {
    // A loss with tier 0 uses the wording without a tier, though the tier is passed among the
    // words either way.
    BuyConfimInGameParam question{loss.tier ? "managers_leaves_tier" : "managers_leaves", 0, "manager", "managers_leaves_title"};
    question.words = {loss.who, loss.place, std::to_string(loss.percent), std::to_string(loss.tier)};
    const int mine = LocalData::GetComp<CompMap>().curAreaId;
    // The values are copied now, because the card may show another manager by the time the
    // question is answered. The request then still concerns the one that was asked about.
    UIManager::I().Ask(question, [mine, id = bossInfo->id, area = area, tier = tier] {
        NetUtils::OpeBoss(OpeBossType::Assign, mine, id, area, tier);
    });
}

void BossAssign::OnTouchSell() {
    if (!bossInfo) return;
    if (bossInfo->isSuperBoss) UIManager::I().ShowUI(UIId::SuperBossInfoPop, bossInfo->id);
    else UIManager::I().ShowUI(UIId::SellMagPop, BossAreaInfo{bossInfo, area, tier});
}
