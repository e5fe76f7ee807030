/*
 * Keeps a list with one row per land of the table, in the table's order: a room for a land the
 * player has, a LockMine for any other. Build makes the rows, Refresh only marks rooms as waiting,
 * and FillLand puts the mines in, at once for rooms in view and one a frame for the rest. A won
 * star is held back through starFliesTo: the mine shows one star less until PlayFlyStar and then
 * PlayEndAni have run.
 */
#include "screens/mainland/MainLandNode.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "rules/SuperBossLogic.h"
#include "screens/mainland/LockMine.h"
#include "screens/mainland/MineComp.h"
#include "screens/mainland/MineIcon.h"
#include "screens/mainland/MinesList.h"
#include "state/goods/CompCash.h"
#include "state/guidance/CompMessage.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/FlyEffect.h"
#include <algorithm>
#include <utility>

REGISTER_COMPONENT(MainLandNode)

static CompMap& map() { return LocalData::GetComp<CompMap>(); }

void MainLandNode::OnBuilt() {
    list = Need<UiList>("list");
    barGem = Need<ChipBar>("bar_gem");
}

void MainLandNode::OnShow() {
    open = true;
    SetVisible(true);
    Build();
    // Build makes new entries with this flag off, so it can be set only afterwards.
    for (Land& land : lands) land.choose = true;
    // The wish to scroll is used up here; a later show keeps the old position unless it is set
    // again.
    if (std::exchange(autoScroll, false)) ScrollToPresent();
    HearReply(this, &MainLandNode::OnBought);
    HearReply(this, &MainLandNode::OnMineEnded);
    // This must precede Refresh, whose FillLand takes the awaited star off its mine.
    AwaitStar();
    QEventMgr::I().addEvent(GameEvent::MainLandFlyStar, this, &MainLandNode::EndMapUpdate);
    Refresh();
    RefreshPrices();
}

void MainLandNode::OnHide() {
    open = starWaits = false;
    starFliesTo = 0;
    QEventMgr::I().removeAllEvent(this);
}

// A room for each land that the player has, and the price of each other.
void MainLandNode::Build() {
    // Clearing the list loses the place, so it is kept here and restored once the new rows are
    // arranged.
    const float before = list->ScrollY();
    lands.clear();
    list->Clear();
    for (auto& row : DataCache::GetTable<TableBlock>()) {
        if (Mainland().GetBlockInfo(row.BlockId)) lands.push_back({list->AddRow(), row.BlockId});
        else static_cast<LockMine*>(list->AddRow("mainland/LockMine"))->SetInfo(row);
    }
    list->Arrange();
    list->ScrollTo(0, before);
}

// The next land, once he has its stars, comes before the mine that he digs in: its star is won already.
void MainLandNode::ScrollToPresent() {
    auto* next = Mainland().BlockForSale();
    auto* mine = map().curBlockArea ? MapLogic::GetMineConfig(map().curBlockArea->mineId) : nullptr;
    if (next) ScrollToLand(next->BlockId);
    else if (mine) ScrollToLand(mine->BlockId);
    else if (!lands.empty()) ScrollToLand(lands.back().blockId);
}

// Each land of the table has its row.
void MainLandNode::ScrollToLand(int blockId, bool animated) {
    auto& rows = DataCache::GetTable<TableBlock>();
    // The index in the table is also the row's index, since Build adds a row for each entry: the
    // third land is row 2.
    list->ScrollToRow(int(std::ranges::find(rows, blockId, &TableBlock::BlockId) - rows.begin()), animated);
}

void MainLandNode::Refresh() {
    if (!open) return;
    // A land just bought shows as a difference in number; the rebuild turns its price into a room.
    if (lands.size() != map().blockList.size()) Build();
    const int stars = Mainland().GetAllStar();
    for (int i = 0; i < list->Count(); i++)
        if (auto* locked = list->RowAs<LockMine>(i)) locked->ShowPrice(stars);
    for (Land& land : lands) land.waits = true;
    FillInView();
}

// Null until FillLand has first put a list into the room, so callers outside it check or fill
// first.
MinesList* MainLandNode::Land::Mines() const { return room->ChildCount() ? static_cast<MinesList*>(room->ChildAt(0)) : nullptr; }

void MainLandNode::FillLand(Land& land) {
    if (!land.Mines()) land.room->AddChild(UiPackage::Create("mainland", "MinesList"));
    land.Mines()->UpdateList(*Mainland().GetBlockInfo(land.blockId), land.choose);
    // The choice of difficulty is passed on once; later refills leave it out.
    land.waits = land.choose = false;
    if (auto* mine = starFliesTo ? land.Mines()->GetMineComp(starFliesTo) : nullptr)
        mine->Icon()->SetStars(Mainland().GetBlockLayerStar(starFliesTo) - 1);
}

void MainLandNode::FillInView() {
    for (Land& land : lands) {
        // The top is measured from the visible edge. A room at 900, 400 high, in a list scrolled
        // to 1000 has its top at -100 and its end at 300, so it is still in view.
        const float top = land.room->Y() - list->ScrollY();
        if (land.waits && top < list->Height() && top + land.room->Height() > 0) FillLand(land);
    }
}

void MainLandNode::Update(float, float, int) {
    if (!open) return;
    if (starWaits && !UIManager::I().CheckUIOpen(UIId::LandPop)) PlayFlyStar(starFliesTo);
    FillInView();
    // Filling a single room per frame spreads the work of building the mines.
    if (auto next = std::ranges::find(lands, true, &Land::waits); next != lands.end()) FillLand(*next);
}

MineComp* MainLandNode::FindMine(int mineId) {
    for (Land& land : lands) {
        // A waiting land may have no mines yet or stale ones, so it is filled before the search
        // looks into it.
        if (land.waits) FillLand(land);
        if (auto* mine = land.Mines()->GetMineComp(mineId)) return mine;
    }
    return nullptr;
}

// Green gems hire super managers: the bar leads to the next one.
void MainLandNode::RefreshPrices() {
    if (!open) return;
    auto& cash = LocalData::GetComp<CompCash>();
    auto held = [&](CashType type) { return NumberFormatter::MinifyFormatFloor(cash.GetCash(type)); };
    Need<ChipBar>("blue_currency")->Title(held(CashType::BlueDiamond));
    Need<ChipBar>("red_currency")->Title(held(CashType::RedDiamond));

    auto next = SuperBossLogic::HirePrice();
    // With nobody left to hire the price is 0, and the title shows the plain amount instead of the
    // way to a price.
    const double price = next ? next->amount : 0, green = cash.GetCash(CashType::GreenDiamond);
    NeedController("greenFull")->SetPage(price > 0 ? "hiring" : "full");
    barGem->SetValue(NumberFormatter::Percent(green, price));
    barGem->Title(price > 0 ? NumberFormatter::MinifyWay(green, price) : held(CashType::GreenDiamond));
    for (Land& land : lands)
        if (auto* mines = land.Mines()) mines->RefreshPrices();
}

void MainLandNode::OnBought(const S2CUnlockMapResponse& reply) {
    if (reply.unlockType == UnlockType::Block) { // its mines lie below what he has tapped
        // The refresh comes first, as it replaces the price row by the room to which the list then
        // scrolls.
        Refresh();
        ScrollToLand(reply.unlockId);
    }
    if (reply.unlockType == UnlockType::BlockArea) UIManager::I().ShowTip(QLocalization::Local("11_mainland_MainLandUI_buyTip"));
}

// --- a new star flies to its mine ---

void MainLandNode::OnMineEnded(const S2CEndMapResponse&) { AwaitStar(); }

// It shines at its mine only once it has flown there, after the news of it.
void MainLandNode::AwaitStar() {
    auto* news = LocalData::GetComp<CompMessage>().NextMessageInfo();
    if (news && news->proType == PropertyType::GetStar) starFliesTo = news->propId;
}

// Who has ended the mine from its pop closes that first: it hides where the star goes.
void MainLandNode::EndMapUpdate(const EventData& data) {
    auto* mineId = std::any_cast<int>(&data);
    if (!mineId) return;
    if (!UIManager::I().CheckUIOpen(UIId::LandPop)) return PlayFlyStar(*mineId);
    starFliesTo = *mineId;
    starWaits = true;
    // Refills the mines in view, so that the star stays hidden while the pop is open; Update
    // starts the flight once it has closed.
    Refresh();
}

void MainLandNode::PlayFlyStar(int mineId) {
    starWaits = false;
    auto* mine = FindMine(mineId);
    if (!mine) return;
    starFliesTo = mineId;
    // FindMine may have filled the land before starFliesTo was set, so the star is taken off here
    // as well.
    mine->Icon()->SetStars(Mainland().GetBlockLayerStar(mineId) - 1);
    FlyEffect::Play(FlyEffetParam()
                        .Icon("ui://11_mainland/icon_star_promote")
                        .To(mine->Icon()->GetStar())
                        .Count(1)
                        .Distance(100)
                        .CallBack([this, mineId, alive = lifetime.Watch()] {
                            // The node may be gone when the flight ends; the watch tells so before
                            // any member is touched.
                            if (!alive.expired()) PlayEndAni(mineId);
                        }));
}

void MainLandNode::PlayEndAni(int mineId) {
    // Zero must come before the refresh, or FillLand would take the star off again.
    starFliesTo = 0;
    Refresh();
    if (auto* next = Mainland().BlockForSale()) ScrollToLand(next->BlockId, true);
    if (const int free = SuperManagers().CountWithoutPost())
        UIManager::I().ShowTip(QLocalization::Local("managers_free", {std::to_string(free)}));
    // Looked up anew, because the refresh may have rebuilt the rows and their mines.
    auto* mine = FindMine(mineId);
    if (!mine) return;
    auto* star = mine->Icon()->GetStar();
    auto grow = [star](float scale) { star->SetScale(scale); };
    Tween::Sequence().Append(1, 1.5f, 0.3f, grow).Append(1.5f, 1, 0.1f, grow).Bind(star->lifetime);
}
