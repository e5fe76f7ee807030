/*
 * Builds the page as one outer list of five rows: the guest's card, a heading with the grid of the
 * hired, and a heading with the grid of the missing. Refresh fills both grids from the save and
 * the tables, with ShowHired doing the first. A hire runs through two steps: OnHired blocks
 * redrawing and opens the pop that reveals him, and OnTaken lifts the block, redraws and brings
 * his new card into view. RefreshPrices touches just the hints on cards that already stand.
 */
#include "screens/managers/SuperBossComp.h"
#include "core/constants/Events.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ManagerRows.h"
#include "screens/managers/BuyDirector.h"
#include "screens/managers/SuperBossHead.h"
#include "state/Upward.h"
#include "state/mines/CompMap.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/ManagerRequests.h"
#include "state/save/LocalData.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"

REGISTER_COMPONENT(SuperBossComp)

// The month card with which the guest comes, and goes.
static const TableMonthGoods* guestCard() {
    // Null when no row carries this reward; InviteGuest then opens the shop with 0, and Refresh
    // leaves the guest's card visible.
    return DataCache::GetTableData<TableMonthGoods>([](auto& row) { return row.RewardType == int(RewardType::SuperBoss); });
}

static void InviteGuest() {
    if (!Upward::I().NetAvailable()) return UIManager::I().ShowTip(QLocalization::Local("NetError"));
    auto* card = guestCard();
    ShopJump::ShowShop(ShopUIBtnType::SuperCash, card ? card->Id : 0);
}

void SuperBossComp::OnBuilt() {
    list = Need<UiList>("list");
    vip = list->AddRow("mainland/VipBossComp");
    for (const char* button : {"btn_vip", "btn_hire"}) vip->Need<UiButton>(button)->onClick.Add(InviteGuest);
    vip->Need<UiImage>("btn_vip/face")->SetShiny(true);

    titleNode = list->AddRow("mainland/BossHeading");
    titleNode->Need<UiText>("title")->SetKey("mainland_hired");
    titleNode->Need("btn_tips")->SetVisible(false);
    listUnlock = static_cast<UiList*>(list->AddRow("mainland/BossGrid"));

    auto* missing = list->AddRow("mainland/BossHeading");
    missing->Need<UiText>("title")->SetKey("11_mainland_DirectorMainUI_notHire");
    missing->Need("count")->SetVisible(false);
    UIManager::I().Opens(missing->Need<UiButton>("btn_tips"), UIId::GemsPop);
    listLock = static_cast<UiList*>(list->AddRow("mainland/BossGrid"));
}

// The block is lifted at every showing, so a draw whose event never arrived can't keep a reopened
// page from redrawing.
void SuperBossComp::OnShown() {
    HearReply(this, &SuperBossComp::OnHired);
    QEventMgr::I().addEvent(GameEvent::UIBuySuperBoss, this, &SuperBossComp::OnTaken);
    drawing = false;
    list->ScrollTo(0, 0);
}

static bool shown(const TableSuperBoss& row) { return row.IsShow == 1; }

// Guests (VIP other than 0) are left out here, though ShowHired counts them in its total as long
// as they are shown.
static std::vector<const TableSuperBoss*> missingBosses() {
    auto& map = LocalData::GetComp<CompMap>();
    return DataCache::GetTableDataList<TableSuperBoss>(
        [&](auto& row) { return shown(row) && row.VIP == 0 && !SuperManagers(map).CheckHasSuperBoss(row.Id); });
}

void SuperBossComp::Refresh() {
    if (drawing) return; // nobody is told before he steps out of his capsule
    auto* card = guestCard();
    vip->SetVisible(!card || !SuperManagers().CheckHasSuperBoss(card->RewardId));
    auto missing = missingBosses();
    ShowHired(!missing.empty());
    // One row more than there are missing ones: with 3 missing, rows 0 to 2 are theirs and row 3
    // says that more are coming. With none missing, row 0 says it.
    listLock->SetCount(int(missing.size()) + 1);
    for (size_t i = 0; i < missing.size(); i++) listLock->RowAs<SuperBossHead>(int(i))->UpdateBossInfo(missing[i]->Id);
    listLock->RowAs<SuperBossHead>(int(missing.size()))->ShowComingSoon();
    // The inner grid goes first, as its rows have just changed and the outer list has to place it
    // as it is now.
    listLock->Arrange();
    list->Arrange();
}

// Behind them stands the card that hires the next one, while there is one.
void SuperBossComp::ShowHired(bool more) {
    auto& hired = LocalData::GetComp<CompMap>().superBossList;
    const int count = int(hired.size());
    const size_t all = DataCache::GetTableDataList<TableSuperBoss>(shown).size();
    titleNode->Need<UiText>("count/txt")->SetKey("11_mainland_GetBossPop_hireNum", {std::to_string(count), std::to_string(all)});
    const bool offered = listUnlock->RowAs<BuyDirector>(listUnlock->Count() - 1);
    // Both tests are needed. With 2 hired and the card there are 3 rows; a third hire with more to
    // come needs 4, so the count tells. If he was the last, 3 rows are still right in number, but
    // the card must go, and only the first test sees that.
    if (offered != more || listUnlock->Count() != count + more) { // he who is hired last takes the card's place
        listUnlock->Clear();
        listUnlock->SetCount(count);
        // Needs the window from OnInit, so the page has to be registered before its first Refresh.
        if (more) home->RegisterComp(static_cast<BuyDirector*>(listUnlock->AddRow("mainland/BuyDirector")));
    }
    for (int i = 0; i < count; i++) listUnlock->RowAs<SuperBossHead>(i)->UpdateBossInfo(hired[size_t(i)]->id);
    listUnlock->Arrange();
}

// The card that hires is no SuperBossHead, so the cast passes over it.
void SuperBossComp::RefreshPrices() {
    for (int i = 0; i < listUnlock->Count(); i++)
        if (auto* card = listUnlock->RowAs<SuperBossHead>(i)) card->ShowHint();
}

void SuperBossComp::OnHired(const S2CUnlockSuperBossResponse& reply) {
    drawing = true;
    UIManager::I().ShowUI(UIId::RefreshBossPop, reply.superbossId);
}

// The player has taken the super manager he drew. One drawn away is not his any more.
void SuperBossComp::OnTaken(const EventData& data) {
    // The pointer form gives null for an event that carries something else, where the plain form
    // would throw.
    auto* id = std::any_cast<int>(&data);
    if (!id || !SuperManagers().CheckHasSuperBoss(*id)) return;
    drawing = false;
    // The block has to be lifted before this, or Refresh would return at once. The search below
    // has to come after it, since the new card gets its id here.
    Refresh();
    for (int i = 0; i < listUnlock->Count(); i++) {
        auto* card = listUnlock->RowAs<SuperBossHead>(i);
        if (!card || card->BossId() != *id) continue;
        list->ScrollToShow(*card);
        card->Arrive();
    }
}
