/*
 * Answers what boost items exist, draws random ones and tells how long a boost lasts. It also
 * keeps two marks for the player's attention: the ids of new items, and whether he has looked
 * through his items while no bottle worked. Both live in memory here and are emptied by a reset or
 * by Init. Changes to them ask for a save, and some also send HaveNewBoostItem.
 */
#include "rules/BoostLogic.h"
#include "core/EventMgr.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "rules/WeightedDraw.h"
#include "state/goods/CompBag.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <utility>

static std::vector<int> newItems;
static bool looked = false; // through all that he holds, while no bottle worked
static OnReset reset([] { newItems.clear(), looked = false; });

static const FromTables<std::vector<BoostItemInfo>> baseList([] {
    std::vector<BoostItemInfo> list;
    for (auto& row : DataCache::GetTable<TableItem>()) {
        if (ItemType(row.ItemType) != ItemType::OnlineBoost) continue;
        // A multiplier is listed by its first row, and besides that by every row with a Duration
        // of -1. Rows of 2 for one hour, 2 for two hours and 2 with -1 leave the first and the
        // third.
        bool known = std::any_of(list.begin(), list.end(), [&](auto& info) { return info.multiple == row.Extra; });
        if (!known || row.Duration == -1) list.push_back({row.Extra, row.Icon, false, row.Duration});
    }
    std::stable_sort(list.begin(), list.end(), [](auto& a, auto& b) { return a.multiple > b.multiple; });
    return list;
});

void BoostLogic::Init() {
    looked = false;
    // The list is emptied before the save, and with nothing new there is no save at all.
    if (!std::exchange(newItems, {}).empty()) LocalData::Save();
}

bool BoostLogic::IsBoost(const TableItem& item) {
    return item.ItemType == int(ItemType::OnlineBoost) || item.ItemType == int(ItemType::OfflineBoost);
}

const std::vector<BoostItemInfo>& BoostLogic::GetBoostBaseList() { return *baseList; }

const BoostItemInfo* BoostLogic::GetBoostItemInfo(int multiple, bool offline, bool forever) {
    for (auto& info : *baseList)
        if (info.multiple == multiple && info.isOffline == offline && (info.duration <= 0) == forever) return &info;
    return nullptr;
}

int BoostLogic::RandomMysteryChest(int chestId) {
    // A chest id of 0 or less fits no row, so the draw finds nothing and the answer is 0.
    auto rows = DataCache::GetTableDataList<TableMystery>([&](auto& row) { return row.MysteryID == chestId && chestId > 0; });
    int at = drawWeighted(rows, [](auto* row) { return row->Weight; });
    return at < 0 ? 0 : rows[size_t(at)]->ItemID;
}

std::vector<int> BoostLogic::RandomBoostList(int count) {
    auto rows = DataCache::GetTableDataList<TableBoostItem>([](auto& row) { return row.Weight > 0 && row.Price > 0; });
    std::vector<const TableBoostItem*> chosen;
    for (int i = 0; i < count; i++) {
        int at = drawWeighted(rows, [](auto* row) { return int(row->Weight); });
        if (at < 0) break;
        chosen.push_back(rows[size_t(at)]);
        // A drawn row leaves the pool, so it can't come twice. If count is larger than the pool,
        // the list is just shorter.
        rows.erase(rows.begin() + at);
    }
    std::stable_sort(chosen.begin(), chosen.end(), [](auto* a, auto* b) { return a->Price < b->Price; });
    std::vector<int> ids;
    for (auto row : chosen) ids.push_back(row->itemId);
    return ids;
}

// One that starts in the future runs by what is played, until the clock gets there: see LocalUserTime.cpp.
DateTime BoostLogic::EndTime(DateTime start, double seconds, DateTime at) { return std::min(start, at).addSeconds(seconds); }

// With a timeLast of 600, a boost that started 100 seconds ago has 500 left, and one that starts
// in 100 seconds still has its full 600. Once it is over the result is negative.
double BoostLogic::CalcLeftTime(const UsingBoostInfo& info, DateTime at) {
    return EndTime(info.startTime, info.timeLast, at) - at;
}

bool BoostLogic::Works(const UsingBoostInfo& boost, BoostEffectType when) {
    return boost.effectType == BoostEffectType::All || boost.effectType == when;
}

std::vector<const UsingBoostInfo*> BoostLogic::Running(BoostEffectType when) {
    std::vector<const UsingBoostInfo*> list;
    for (auto& boost : LocalData::GetComp<CompBag>().usingItems)
        if (Works(*boost, when)) list.push_back(boost.get());
    return list;
}

// True if at least one online boost has an end. Permanent ones don't count, and with no boost at
// all all_of is true, so the answer is false.
static bool bottleWorks() {
    return !std::ranges::all_of(BoostLogic::Running(BoostEffectType::Online), &UsingBoostInfo::isPermanent);
}

bool BoostLogic::AllCall() { return !looked && !bottleWorks(); }
void BoostLogic::Looked() {
    // Looking while a bottle works clears the mark instead of setting it, so AllCall can call
    // again once that bottle has ended.
    const bool rests = !bottleWorks();
    if (std::exchange(looked, rests) != rests) LocalData::Save(); // the dot goes
}

static void tellChange() { QEventMgr::I().dispatchEvent(GameEvent::HaveNewBoostItem); }

bool BoostLogic::CheckItemIsNew(int id) { return contains(newItems, id); }
void BoostLogic::PushNewBoostItem(int id) {
    // An item that is already marked causes neither a save nor an event.
    if (CheckItemIsNew(id)) return;
    newItems.push_back(id);
    LocalData::Save(); // what is new isn't saved itself, but shown
    tellChange();
}
void BoostLogic::RemoveNewItem(int id) {
    if (std::erase(newItems, id)) LocalData::Save();
}
// Sends the event only when the last mark goes; RemoveNewItem by itself sends none.
void BoostLogic::WatchedNewItem(int id) {
    const bool any = !newItems.empty();
    RemoveNewItem(id);
    if (any && newItems.empty()) tellChange();
}
void BoostLogic::ClearNewItems() {
    if (newItems.empty()) return;
    // Init empties the list and saves, but it also clears the looked mark.
    Init();
    tellChange();
}
