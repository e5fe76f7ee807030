/*
 * Tracks the exhibit pieces a player can find: one on offer in the current mine, those he owns,
 * and which of these are placed. Update offers a piece by writing curCollageId and sending an
 * event; AddCollage makes a piece owned through GMAddCollage, and ReduceCollage later marks it
 * placed. The rows of TableCollage say where a piece lies, while mine, tier and revive level come
 * from CompMap. lastCollageTime is shared by these steps: Update offers nothing while it lies
 * ahead.
 */
#include "state/growth/CompExhibits.h"
#include "core/EventMgr.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ExhibitRows.h"
#include "rules/Calculation.h"
#include "state/Upward.h"
#include "state/goods/CompBag.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <map>

void CompExhibits::Parse(LocalUser& self, const std::string& data) {
    CompExhibits saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // An old record gives up its id and then its row, so the next save holds the id alone. Records
    // without a row keep the collageId they were read with.
    for (auto& piece : collages)
        if (piece->tableCollage) {
            piece->collageId = piece->tableCollage->CollectionID;
            piece->tableCollage = nullptr;
        }
    // A stored time far ahead would hold NewCheckCollage back until it came, so a time that is
    // turned down becomes now.
    if (!self.CanHaveSeen(lastCollageTime)) lastCollageTime = DateTime::now();
    std::map<int, CollageInfo*> known; // each is there once, and where it was placed
    // The pointers in known stay good while the vector closes its gaps, because only the
    // references move, not the records. Example: piece 7 unplaced and then piece 7 placed leave
    // one record of 7, which is placed.
    std::erase_if(collages, [&](auto& piece) {
        auto [first, isNew] = known.emplace(piece->collageId, piece.get());
        first->second->isUse |= piece->isUse;
        return !isNew;
    });
}

void CompExhibits::SetDefaultData(LocalUser& self) {
    *this = {};
    lastCollageTime = DateTime::now();
}

// ---------- finding pieces ----------

static Ref<AreaInfo> currentMine() { return LocalData::GetComp<CompMap>().GetAreaInfo(); }

// A piece lies from some tier on, counted over revives.
static bool isAvailable(const TableCollage& row, const AreaInfo& area, int tier) {
    // With Reborn 1 and Event 5 a piece is out of reach at revive level 0, lies there from tier 5
    // at level 1, and at any tier from level 2 on.
    return row.Reborn < area.reviveLevel || (row.Reborn == area.reviveLevel && tier >= row.Event);
}

void CompExhibits::OnNewDay(LocalUser& self) {
    const int offered = curCollageId; // the player may be uncovering it
    FreshOnLogin(self);
    // The id is put back, so all that lasts of the login step is the new lastCollageTime.
    curCollageId = offered;
}

// Whoever logs in finds the next piece at once; here both the tier and the revives must be reached.
void CompExhibits::FreshOnLogin(LocalUser& self) {
    auto area = currentMine();
    if (!area) return;
    // Stricter than isAvailable: with Reborn 1 and Event 5, a mine at revive level 2 and tier 3
    // gets nothing here, though NewCheckCollage would offer the piece.
    auto next = DataCache::GetTableData<TableCollage>([&](auto& row) {
        return row.MineId == area->mineId && row.ExhibitionID > 0 && !CheckCollage(row.CollectionID) && area->tier >= row.Event &&
               area->reviveLevel >= row.Reborn;
    });
    // When nothing is left to find, the earlier offer and its time stand.
    if (!next) return;
    curCollageId = next->CollectionID;
    lastCollageTime = DateTime::now();
}

void CompExhibits::Update() { NewCheckCollage(); }

void CompExhibits::NewCheckCollage() {
    auto& up = Upward::I();
    if (lastCollageTime > DateTime::now() || !up.CheckUIOpen(UIId::Game) || !up.CanShowCollage()) return;
    auto area = currentMine();
    if (!area) return;
    auto next = DataCache::GetTableData<TableCollage>([&](auto& row) {
        return row.MineId == area->mineId && row.ExhibitionID > 0 && isAvailable(row, *area, area->tier) &&
               !CheckCollage(row.CollectionID);
    });
    if (!next) return;
    curCollageId = next->CollectionID;
    // Neither the time nor the list of owned pieces changes here. While the conditions at the top
    // hold, a later Update can send the same id again, so listeners must bear repeats.
    QEventMgr::I().dispatchEvent(GameEvent::UIUpdateCollage, curCollageId);
}

// Makes a piece owned without asking whether the player can reach it; AddCollage asks that first.
// Refusing owned ids keeps one record for each piece, which CheckCollage and ReduceCollage count
// on. The new record starts unplaced.
bool CompExhibits::GMAddCollage(int collageId) {
    if (CheckCollage(collageId) || !DataCache::Find<TableCollage>(collageId)) return false;
    LocalData::GetComp<CompBag>().AddReward({.type = RewardType::Collage, .value = collageId}, true);
    collages.push_back(std::make_shared<CollageInfo>());
    collages.back()->collageId = collageId;
    return true;
}

bool CompExhibits::AddCollage(int collageId, NetMessageBase& rep) {
    auto row = DataCache::Find<TableCollage>(collageId);
    if (!row) return rep.TableError<TableCollage>(collageId);
    // Reach is judged in the mine of the piece itself, and the id need not be the one on offer.
    if (!IsInReach(*row)) return rep.Refuse(Refusal::NotOpenYet);
    if (!GMAddCollage(collageId)) return false;
    // Two pieces that lie there already are not found in one breath.
    auto area = currentMine();
    // Neighbours are told by their ids: after piece 12, row 13 is looked at. If it already lies in
    // the current mine, the next offer waits SendCollageInterval seconds; otherwise the time stays
    // as it was.
    auto next = DataCache::Find<TableCollage>(collageId + 1);
    if (area && next && next->ExhibitionID > 0 && next->MineId == area->mineId && isAvailable(*next, *area, area->tier))
        lastCollageTime = DateTime::now().addSeconds(GameCfg::SendCollageInterval);
    return true;
}

// ---------- the hall ----------

bool CompExhibits::ReduceCollage(int collageId, NetMessageBase& rep) {
    for (auto& piece : collages) {
        if (piece->collageId != collageId || piece->isUse) continue;
        // Set before Calculation is called, so that whatever it reads from here already counts the
        // piece as placed. A second call for the same id finds no unplaced record and returns
        // false.
        piece->isUse = true;
        GuideMgr::I().FinishGuide(FuncGuideType::ClickExhibits);
        Calculation::I().GetCollage();
        return true;
    }
    return false;
}

// Placed or not makes no difference: a piece on its exhibit still counts as owned and isn't
// offered again.
bool CompExhibits::CheckCollage(int collageId) const {
    for (auto& piece : collages)
        if (piece->collageId == collageId) return true;
    return false;
}

bool CompExhibits::IsInReach(const TableCollage& piece) const {
    // A mine without area info gives null, and its pieces are then out of reach.
    auto mine = LocalData::GetComp<CompMap>().GetAreaInfo(piece.MineId);
    return mine && isAvailable(piece, *mine, mine->tier);
}

bool CompExhibits::AnyWaits() const {
    return std::ranges::any_of(collages, [](auto& piece) {
        return !piece->isUse && DataCache::Find<TableCollage>(piece->collageId); // one that has gone fits nowhere
    });
}

// Looks ahead by giving isAvailable the tier expected within the given seconds instead of the
// present one. A row with Event 8 counts at tier 6 if TierWithin answers 8. Without a current mine
// only the pieces already waiting matter.
bool CompExhibits::CanPlaceWithin(double seconds) const {
    auto area = currentMine();
    const int tier = area ? LocalData::GetComp<CompMap>().TierWithin(*area, seconds) : 0;
    auto isNear = [&](const TableCollage& row) {
        return area && row.MineId == area->mineId && row.ExhibitionID > 0 && isAvailable(row, *area, tier) &&
               !CheckCollage(row.CollectionID);
    };
    return AnyWaits() || std::ranges::any_of(DataCache::GetTable<TableCollage>(), isNear);
}

// Keeps the order of collages and leaves out pieces whose row the table lacks, since their exhibit
// can't be told.
template <class Match> static std::vector<int> piecesOf(const CompExhibits& hall, int exhibitId, Match match) {
    std::vector<int> ids;
    for (auto& piece : hall.collages) {
        auto row = match(*piece) ? DataCache::Find<TableCollage>(piece->collageId) : nullptr;
        if (row && row->ExhibitionID == exhibitId) ids.push_back(piece->collageId);
    }
    return ids;
}

std::vector<int> CompExhibits::GetNotUseCollage(int exhibitId) const {
    return piecesOf(*this, exhibitId, [](auto& piece) { return !piece.isUse; });
}
std::vector<int> CompExhibits::GetAllCollage(int exhibitId) const {
    return piecesOf(*this, exhibitId, [](auto& piece) { return piece.isUse; });
}
std::vector<int> CompExhibits::GetCollageList(int exhibitId) const {
    return piecesOf(*this, exhibitId, [](auto&) { return true; });
}

std::vector<int> CompExhibits::GetNotUseCollageByType(int exhibitId) const {
    std::vector<int> ids;
    auto exhibit = DataCache::Find<TableExhibits>(exhibitId);
    if (!exhibit) return ids;
    // The given exhibit is on its own page, so its pieces are in the list too. An unknown exhibit
    // gives an empty list.
    for (auto& row : DataCache::GetTable<TableExhibits>()) {
        if (row.PageType != exhibit->PageType) continue;
        auto pieces = GetNotUseCollage(row.ExhibitionID);
        ids.insert(ids.end(), pieces.begin(), pieces.end());
    }
    return ids;
}
