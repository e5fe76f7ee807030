/*
 * Works out what the shop asks and offers: research prices, which packs are on sale, and which
 * free gifts are waiting. Lists drawn from the tables are held in FromTables, and the pack lists
 * point to table rows instead of copying them. CheckActivityGoodsActive joins the rules for a
 * pack: not bought yet, enough days played, its time, its turn and its use. The daily cash gift
 * rests on CashClaimsToday, which is both the count of claims and the id of the row with the next
 * wait. These methods charge and hand out nothing themselves.
 */
#include "rules/ShopLogic.h"
#include "core/NumberFormatter.h"
#include "core/Util.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/tables/GiftRows.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/ShopRows.h"
#include "rules/ActivityLogic.h"
#include "rules/ChestLogic.h"
#include "state/Upward.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompResearch.h"
#include "state/guidance/GuideMgr.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cmath>

static const FromTables<ShopLogic::Packages> popGoods([] {
    return DataCache::GetTableDataList<TableGoodsPackage>([](auto& row) { return row.ShowPop > 0; });
});
static const FromTables<ShopLogic::Packages> startGoods([] {
    return DataCache::GetTableDataList<TableGoodsPackage>([](auto& row) { return row.StartType == PackStart::Tier; });
});
// Packs by the id of their fair, which stands in StartValue.
static const FromTables<OrderedMap<int, ShopLogic::Packages>> eventGoods([] {
    OrderedMap<int, ShopLogic::Packages> index;
    for (auto& row : DataCache::GetTable<TableGoodsPackage>())
        if (row.StartType == PackStart::Fair) index[row.StartValue].push_back(&row);
    return index;
});

// Each slot has a reward type and a pair of id and number: an item slot with 12 and 3 gives three
// of item 12. Slots with fewer than two numbers or an id below 1 are empty. Ids that their table
// doesn't know and types other than items and super managers are dropped, so callers can look up
// what they get.
static std::vector<RewardInfo> rewardsOf(const TableGoodsRewardItems& row) {
    const std::pair<int, const std::vector<int>*> slots[] = {{row.RewardType1, &row.ItemData1}, {row.RewardType2, &row.ItemData2},
                                                             {row.RewardType3, &row.ItemData3}, {row.RewardType4, &row.ItemData4},
                                                             {row.RewardType5, &row.ItemData5}, {row.RewardType6, &row.ItemData6},
                                                             {row.RewardType7, &row.ItemData7}};
    std::vector<RewardInfo> rewards;
    for (auto& [number, item] : slots) {
        if (item->size() < 2 || (*item)[0] < 1) continue;
        auto type = RewardType(number);
        int id = (*item)[0];
        if ((type == RewardType::Item && DataCache::Find<TableItem>(id)) ||
            (type == RewardType::SuperBoss && DataCache::Find<TableSuperBoss>(id)))
            rewards.push_back({.type = type, .value = id, .num = (*item)[1]});
    }
    return rewards;
}
static const FromTables<OrderedMap<int, std::vector<RewardInfo>>> goodsRewards([] {
    OrderedMap<int, std::vector<RewardInfo>> index;
    for (auto& row : DataCache::GetTable<TableGoodsRewardItems>()) index[row.Id] = rewardsOf(row);
    return index;
});

// Entry i is the price of purchase i + 1. The first row's Ratio is the starting price, those of
// later rows multiply it.
static const FromTables<std::vector<double>> researchCost([] {
    std::vector<double> prices;
    auto& rows = DataCache::GetTable<TableShopResearchPointCalc>();
    if (rows.empty()) return prices;
    double price = 0; // grows unrounded
    size_t at = 0;
    for (int i = 0; i < GameCfg::BuyResearchMaxCount; i++) {
        // A row takes over from the purchase that its Interval names, and at most one row is
        // passed per purchase. With a start of 100, then 1.5 from purchase 2 and 2 from purchase
        // 4, the prices are 100, 150, 225 and 450.
        if (at + 1 < rows.size() && rows[at + 1].Interval <= i + 1) at++;
        price = i == 0 ? rows[0].Ratio : price * rows[at].Ratio;
        // Only the listed price is rounded. A start of 5 growing by 1.5 gives 5, 7, 11 and 16;
        // growing from the rounded 7 would give 10 as the third.
        prices.push_back(std::floor(NumberFormatter::RoundDown(price, 3)));
    }
    return prices;
});

void ShopLogic::Init() { *researchCost, *goodsRewards; }
const ShopLogic::Packages& ShopLogic::NeedPopGoods() { return *popGoods; }
const ShopLogic::Packages& ShopLogic::LimitGoods() { return *startGoods; }
const ShopLogic::Packages* ShopLogic::GetActivityGifts(int id) { return eventGoods->find(id); }
const std::vector<RewardInfo>* ShopLogic::GetGoodsRewards(int id) { return goodsRewards->find(id); }
const std::vector<double>& ShopLogic::ResearchCost() { return *researchCost; }

const TableShopResearchPoint* ShopLogic::ResearchOffer(int researchType, int points) {
    return DataCache::GetTableData<TableShopResearchPoint>(
        [=](auto& row) { return row.ResearchType == researchType && row.Point == points; });
}

// Adds up the next buyNum prices after those already bought: with 2 bought and 3 wanted, entries
// 2, 3 and 4. Past the end of the list the last price repeats, and an empty list costs 0.
double ShopLogic::GetBuyResearchCost(int id, int buyNum) {
    int bought = LocalData::GetComp<CompResearch>().GetResearchBuyNum(id);
    auto& prices = *researchCost;
    double sum = 0;
    for (int i = std::max(bought, 0); i - bought < buyNum && !prices.empty(); i++)
        sum += prices[std::min(size_t(i), prices.size() - 1)];
    return sum;
}

// The points are a gift only if the guide names this very row and Guide agrees as well.
bool ShopLogic::IsGift(const TableShopResearchPoint& points) {
    auto* guide = GuideMgr::I().GetGuideCfg(FuncGuideType::ShopBuyResearch);
    return guide && guide->Value == points.Id && GuideMgr::I().Guide(FuncGuideType::ShopBuyResearch);
}

int ShopLogic::FreeChestId() {
    int id = 0;
    // If several rows have this colour, the last one counts; without any the id stays 0.
    for (auto& row : DataCache::GetTable<TableShopSkinChest>())
        if (row.Color == 1) id = row.ChestId;
    return id;
}

// ---------- on sale ----------

static bool startsInPlay(const TableGoodsPackage& cfg) {
    // The start of these two kinds is read from the save, not from the tables.
    return cfg.StartType == PackStart::DayOfPlay || cfg.StartType == PackStart::Tier;
}

// When the sale of a package begins; false when nothing has started it. Holidays and fairs have dates of their own: those
// in the save would move with a calendar that was wrong once.
static bool saleStart(const TableGoodsPackage& cfg, const CompShop& shop, DateTime& start) {
    if (cfg.StartType == PackStart::Date) return DateTime::parse(cfg.startTime, start);
    if (cfg.StartType == PackStart::Fair) {
        auto fair = ActivityLogic::GetActivity(cfg.StartValue);
        if (fair) start = fair->startTime;
        return fair;
    }
    // Kinds of start that aren't handled here end up with null, and so count as not begun.
    auto started = startsInPlay(cfg) ? shop.GetStartActivityLimitGoods(cfg.Id) : nullptr;
    if (started) start = started->startTime;
    return started != nullptr;
}

static bool isItsTime(const TableGoodsPackage& cfg, const CompShop& shop) {
    auto& fair = LocalData::GetComp<CompActivity>().curActivity;
    // Only the fair that is on now sells its packs, even if the dates of another one would fit.
    if (cfg.StartType == PackStart::Fair && (!fair || fair->id != cfg.StartValue)) return false;
    DateTime start, now = DateTime::now();
    bool begun = saleStart(cfg, shop, start) && (start <= now || startsInPlay(cfg)); // also after the clock was set back
    // endTime is a length in seconds from the start, not a date: 86400 keeps a pack on sale for
    // one day.
    return begun && start.addSeconds(cfg.endTime) > now;
}

DateTime ShopLogic::SaleEnd(const TableGoodsPackage& pack) {
    // Now stands in for a start that isn't recorded yet, so such a pack shows its full length.
    auto start = DateTime::now();
    saleStart(pack, LocalData::GetComp<CompShop>(), start);
    return start.addSeconds(pack.endTime);
}

bool ShopLogic::IsOfUse(const TableItem& item, int num) {
    switch (ItemType(item.ItemType)) {
    case ItemType::Chest:
    case ItemType::RandomChest: return ChestLogic::CanHold(item);
    case ItemType::ResearchPoint: {
        auto* points = DataCache::Find<TableShopResearchPoint>(item.Extra);
        // The whole lot must fit: 3 items of 10 points need at least 30 lacking. The product is
        // made in double, so large numbers don't overflow.
        return points && LocalData::GetComp<CompResearch>().PointsLacking(points->ResearchType) >= double(num) * points->Point;
    }
    default: return true;
    }
}

// Nobody pays for a pack of which he can't use a part.
static bool isOfUse(const TableGoodsPackage& pack) {
    auto* rewards = ShopLogic::GetGoodsRewards(pack.ItemPackage);
    // Only items can make a pack useless; a super manager passes, and so does a pack without a
    // reward list.
    return !rewards || std::ranges::all_of(*rewards, [](const RewardInfo& reward) {
        auto* item = reward.type == RewardType::Item ? DataCache::Find<TableItem>(reward.value) : nullptr;
        return !item || ShopLogic::IsOfUse(*item, reward.num);
    });
}

// Packs follow one another; one that is of no use any more holds up none.
static bool isItsTurn(const TableGoodsPackage& pack, const CompShop& shop) {
    // Only the pack directly before is looked at. It lets this one through when it is bought or of
    // no use; if its row is missing, this pack stays closed.
    if (pack.PreId <= 0 || shop.CheckHasBuyActivityGoods(pack.PreId)) return true;
    auto* before = DataCache::Find<TableGoodsPackage>(pack.PreId);
    return before && !isOfUse(*before);
}

bool ShopLogic::CheckActivityGoodsActive(const TableGoodsPackage* cfg, const CompShop* shop) {
    if (!shop) shop = &LocalData::GetComp<CompShop>();
    // Comes before OpenAllGoods, so a bought pack stays hidden even then. A null cfg gets past
    // this line and is turned down below, unless all goods are open.
    if (cfg && shop->CheckHasBuyActivityGoods(cfg->Id)) return false;
    if (GameCfg::OpenAllGoods) return true;
    if (!cfg || GuideMgr::I().FinishGuideDays < cfg->showNeedDays) return false;
    // Without a positive endTime the pack has no limit in time, and its start isn't checked
    // either.
    if (cfg->endTime > 0 && !isItsTime(*cfg, *shop)) return false;
    return isItsTurn(*cfg, *shop) && isOfUse(*cfg); // last: it takes longest, and there are hundreds of packs
}

// ---------- free gifts ----------

static bool videoReady() { return Upward::I().NetAvailable() && Upward::I().VideoLoaded(); }

// Offered only when the chest from the film could be taken in at once and the wait since the last
// one is over.
bool ShopLogic::HasFreeVideo() {
    auto chest = DataCache::Find<TableItem>(FreeChestId());
    return GuideMgr::I().CheckFuncOpen(FuncType::Skin) && videoReady() && chest && ChestLogic::CanHold(*chest) &&
           DateTime::now() >= LocalData::GetComp<CompShop>().GetNextSkinWatchTime();
}

bool ShopLogic::HasSuperCashReward() {
    if (!GuideMgr::I().CheckFuncOpen(FuncType::SignIn)) return false;
    auto& shop = LocalData::GetComp<CompShop>();
    int taken = shop.CashClaimsToday(), all = int(DataCache::GetTable<TableDailySuperCash>().size());
    // The first claim of the day needs neither a film nor a wait; the later ones need both. A
    // negative count offers nothing.
    if (taken == 0) return true;
    if (taken < 0 || taken >= all || !videoReady()) return false;
    return NextCashClaim() <= DateTime::now();
}

DateTime ShopLogic::NextCashClaim() {
    auto& shop = LocalData::GetComp<CompShop>();
    const int taken = shop.CashClaimsToday(), all = int(DataCache::GetTable<TableDailySuperCash>().size());
    if (taken <= 0) return shop.lastReceiveCashTime;
    // The wait after claim n stands in row n. Once the day's claims are used up, or if the row is
    // missing, the shop's own time for the next claim holds.
    auto row = taken < all ? DataCache::Find<TableDailySuperCash>(taken) : nullptr;
    return row ? shop.lastReceiveCashTime.addSeconds(row->CD) : shop.GetNextGetSuperCashTime();
}

// Tells whether the count can still be reached before the day ends, if each claim is made as soon
// as it is due. With 1 taken and 4 wanted, the second is due at NextCashClaim, and the waits of
// rows 2 and 3 are added. If these are 600 and 1200 seconds, a second claim at 23:00 leads to
// 23:30 and is in time, one at 23:45 is not.
bool ShopLogic::CanClaimToday(int count) {
    const int taken = std::max(LocalData::GetComp<CompShop>().CashClaimsToday(), 0);
    if (taken >= count) return true;
    // A claim that is overdue can't be made earlier than now, so the waits count from now.
    auto time = std::max(NextCashClaim(), DateTime::now());
    for (int i = taken + 1; i < count; i++)
        if (auto row = DataCache::Find<TableDailySuperCash>(i)) time = time.addSeconds(row->CD);
    return time < Util::GetNextDay(DateTime::now());
}

// Gives the first card in the list that is valid and has a reward due, or 0 if none has.
int ShopLogic::WaitingMonthCard() {
    auto& shop = LocalData::GetComp<CompShop>();
    for (auto& card : shop.buyMonthGoodsList)
        if (shop.CheckHasBuyMonthGoods(card->id) && shop.GetNextMonthRewardTime(card.get()) <= DateTime::now()) return card->id;
    return 0;
}

int ShopLogic::CrateTickets() {
    int held = 0;
    // Tickets may lie in several stacks and be of several items, so the numbers are added up by
    // item type.
    for (auto& stack : LocalData::GetComp<CompBag>().items)
        if (auto row = DataCache::Find<TableItem>(stack->id); row && row->ItemType == int(ItemType::ExchangeTicket))
            held += stack->num;
    return held;
}
