/*
 * Decides which skin cards a chest gives, what its odds and price are, and which chests are still
 * worth giving. A cached list of skins with the player's progress feeds an Opening, which collects
 * per quality who still lacks cards; a prepare method then sets cards and kinds, and share hands
 * them out. Odds and CanHold use the same Opening, so they agree with what opening a chest can
 * yield. The list starts without progress whenever it is rebuilt, so ResetCollectablesWithData has
 * to fill it afterwards. Opening only answers what is won and writes neither bag nor progress.
 */
#include "rules/ChestLogic.h"
#include "core/Reset.h"
#include "core/Util.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "core/tables/SkinRows.h"
#include "rules/ChestRolls.h"
#include "rules/WeightedDraw.h"
#include "state/goods/CompBag.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/GuideMgr.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <numeric>
#include <tuple>
#include <utility>

namespace {

// How far the player is with one skin.
struct ChestSkinInfo {
    const TableSkin* cfg = nullptr;
    int64_t curChips = 0; // all cards put into it
    int64_t maxChips = 0; // those that lead to its last level
    int level = 0;
    int maxLevel = 0;
    // Never negative, and 0 at the last level. With 70 of 100 cards it is 30.
    int64_t lacks() const { return level < maxLevel ? std::max<int64_t>(maxChips - curChips, 0) : 0; }
};

// Cards from nothing to that level, by the quality's TableSkinLevel rows.
int64_t chipsToLevel(int quality, int level) {
    int64_t sum = 0;
    // A row's cost leads from its level to the next, so the row of the level itself isn't counted.
    // With costs 1, 5 and 10 at levels 0, 1 and 2, level 2 takes 6 cards.
    for (auto& row : DataCache::GetTable<TableSkinLevel>())
        if (row.Quality == quality && row.Level < level) sum += row.Cost;
    return sum;
}

// Opening and Gain keep pointers into this vector, so it must not be rebuilt while one of them is
// in use.
std::vector<ChestSkinInfo> skins; // in table order
int skinsVersion = -1;
// No table version is meant to equal -1, so the next call of allSkins builds the list again and
// old progress is dropped.
OnReset reset([] { skinsVersion = -1; });

std::vector<ChestSkinInfo>& allSkins() {
    // The entries point at table rows, so they hold only for the version of the tables they were
    // built from.
    if (skinsVersion == DataCache::Version()) return skins;
    skinsVersion = DataCache::Version();
    PerQuality last{};
    // The highest level among a quality's rows is its last one. Nothing leads on from there, so
    // chipsToLevel leaves that row's cost out of maxChips.
    for (auto& row : DataCache::GetTable<TableSkinLevel>())
        if (row.Quality >= 1 && row.Quality <= Qualities)
            last[size_t(row.Quality)] = std::max(last[size_t(row.Quality)], row.Level);
    skins.clear();
    for (auto& row : DataCache::GetTable<TableSkin>()) {
        // Other qualities would reach past the arrays, which are indexed by quality with place 0
        // left empty.
        if (row.Quality < 1 || row.Quality > Qualities) continue;
        int maxLevel = last[size_t(row.Quality)];
        skins.push_back({&row, 0, chipsToLevel(row.Quality, maxLevel), 0, maxLevel});
    }
    return skins;
}

template <class T> std::vector<T> inRandomOrder(const std::vector<T>& list) {
    std::vector<std::pair<int, T>> keyed;
    for (auto& item : list) keyed.emplace_back(Util::RandomInt(), item);
    // Compares the random keys alone, as the items needn't have an order. The given list stays as
    // it was.
    std::stable_sort(keyed.begin(), keyed.end(), [](auto& a, auto& b) { return a.first < b.first; });
    std::vector<T> out;
    for (auto& [key, item] : keyed) out.push_back(item);
    return out;
}

struct Gain {
    const ChestSkinInfo* skin;
    int amount;
    bool takesMore() const { return amount < skin->lacks(); }
};

// The opening of one chest: how many cards and how many different skins of each quality it holds, and who gets them.
struct Opening {
    std::array<std::vector<const ChestSkinInfo*>, Qualities + 1> candidates;
    PerQuality cards{}, kinds{}, lacking{};
    std::vector<Gain> gains;

    explicit Opening(int area) { // 0: all workers
        for (auto& skin : allSkins()) {
            // Finished skins never become candidates, so each candidate can take at least one
            // card, and lacking is the exact room of its quality.
            if (skin.lacks() <= 0 || (area > 0 && skin.cfg->SkinType != area)) continue;
            auto quality = size_t(skin.cfg->Quality);
            candidates[quality].push_back(&skin);
            lacking[quality] += int(skin.lacks());
        }
    }

    void prepareRegular(const TableShopSkinChest& chest);
    void prepareTarget(const TableShopDaliyChest& chest);
    void share();
    void giveAllThatLacks();
    void moveSurplus();

private:
    void spread(int count, size_t from);
};

void Opening::prepareRegular(const TableShopSkinChest& chest) {
    // When the chest holds at least as much as all skins together lack, there is nothing to draw.
    // The cards beyond that are left out here; GemsInstead puts a value on them.
    if (chest.CardCount >= Sum(lacking)) return giveAllThatLacks();
    cards = ChestRolls(chest, lacking).Draw();

    // Different skins in proportion to the cards. The qualities with few cards choose first, but leave one for each other.
    std::vector<size_t> order{1, 2, 3, 4};
    std::erase_if(order, [&](size_t q) { return cards[q] == 0; });
    std::stable_sort(order.begin(), order.end(), [&](size_t a, size_t b) { return cards[a] < cards[b]; });
    int budget = chest.CardKind, others = int(order.size());
    for (size_t q : order) {
        // For 50 cards of 5 kinds, drawn as 40, 9 and 1, the order is 1, 9, 40. The shares,
        // rounded up, are 1, 1 and 4, one too many; the last quality finds a budget of 3 and takes
        // that, so 5 kinds come out if there are enough candidates.
        int share = int(std::ceil(float(cards[q]) / float(chest.CardCount) * float(chest.CardKind)));
        // Subtracting the qualities still waiting keeps one kind for each of them. The lower bound
        // of 1 gives a quality with cards a kind even when the budget is spent.
        kinds[q] = std::min({share, int(candidates[q].size()), std::max(budget - --others, 1)});
        budget -= kinds[q];
    }
}

void Opening::prepareTarget(const TableShopDaliyChest& chest) {
    // The leading 0 fills the unused place, so that each quality stands at its own index. The
    // amounts are those of the chest, whether or not there is room; moveSurplus settles that
    // later.
    cards = {0, chest.CommonParts, chest.RareParts, chest.EpicParts, chest.LegendaryParts};
    kinds = {0, chest.CommonKinds, chest.UniqueKinds, chest.EpicKinds, chest.LegendaryKinds};
}

void Opening::giveAllThatLacks() {
    for (auto& list : candidates)
        for (auto skin : list) gains.push_back({skin, int(skin->lacks())});
}

// Cards that find no room in their quality, and those of one of which no kind shall come, go to the lowest of the others.
void Opening::moveSurplus() {
    // The cards are emptied and dealt again from the promise, so that put can measure the room
    // that remains.
    const PerQuality promised = std::exchange(cards, {});
    int left = Sum(promised);
    auto put = [&](size_t q, int count) {
        int fitting = std::min(count, lacking[q] - cards[q]);
        cards[q] += fitting;
        left -= fitting;
    };
    // First each quality with kinds takes its own promise. With 10 and 5 promised and room for 4
    // and 20, this gives 4 and 5 and leaves 6.
    for (size_t q = 1; q <= Qualities; q++)
        if (kinds[q] > 0) put(q, promised[q]);
    // Then the rest goes to the lowest quality with room, those with kinds first: the 6 above make
    // the second quality 11. A quality that was promised nothing gets nothing, and what finds no
    // room at all is dropped.
    for (bool comes : {true, false})
        for (size_t q = 1; q <= Qualities; q++)
            if (promised[q] > 0 && (kinds[q] > 0) == comes) put(q, left);
}

// By chance, among those of these skins that still lack any.
void Opening::spread(int count, size_t from) {
    // Pointers into gains are good here because nothing is added to it while the cards are spread.
    // Starting at from keeps the qualities apart.
    std::vector<Gain*> open;
    for (size_t i = from; i < gains.size(); i++) open.push_back(&gains[i]);
    for (;; count--) {
        // Full skins leave before each draw, so no card goes to one that can't use it, and the
        // loop ends when the cards or the takers run out.
        std::erase_if(open, [](Gain* gain) { return !gain->takesMore(); });
        if (count <= 0 || open.empty()) return;
        open[size_t(Util::RandomInt(0, int(open.size())))]->amount++;
    }
}

// Each chosen skin gets a card, the rest falls among them by chance. More kinds come only when these lack too few cards.
void Opening::share() {
    moveSurplus();
    for (size_t q = 1; q <= Qualities; q++) {
        if (cards[q] <= 0) continue;
        const size_t from = gains.size();
        int chosen = 0;
        int64_t room = 0;
        for (auto skin : inRandomOrder(candidates[q])) {
            // Stops once there are enough kinds and these have room for all the cards. With 10
            // cards and 2 kinds that lack 3 each, the room is 6, so a third skin joins. As each
            // skin has room for at least one, there are never more chosen than cards.
            if (chosen >= std::min(kinds[q], cards[q]) && room >= cards[q]) break;
            gains.push_back({skin, 1});
            chosen++;
            room += skin->lacks();
        }
        spread(cards[q] - chosen, from);
    }
}

} // namespace

void ChestLogic::Init() { allSkins(); }

// Only of those that still hold something.
int ChestLogic::RandomDailyChest(int loginDay) {
    // The week repeats: day 8 counts as 1, and 7 and 14 both as 7.
    int day = loginDay % 7 == 0 ? 7 : loginDay % 7;
    auto schedule = DataCache::GetTableDataList<TableDailyChestSchedule>([&](auto& row) { return row.Day == day; });
    auto chestsOf = [](int rarity) {
        return DataCache::GetTableDataList<TableShopDaliyChest>([&](auto& row) {
            auto item = DataCache::Find<TableItem>(row.TargetChestId);
            return row.ChestColor == rarity && item && CanHold(*item);
        });
    };
    // A rarity whose chests could give nothing more weighs 0, so the chance passes to the others.
    // If none is left, the answer is 0 instead of a chest.
    int at = drawWeighted(schedule, [&](auto* row) { return chestsOf(row->Rarity).empty() ? 0 : row->Weight; });
    if (at < 0) return 0;
    auto chests = chestsOf(schedule[size_t(at)]->Rarity);
    return chests[size_t(Util::RandomInt(0, int(chests.size())))]->TargetChestId;
}

static const TableShopSkinChest* regularChest(const TableItem& item) {
    return ItemType(item.ItemType) == ItemType::Chest ? DataCache::Find<TableShopSkinChest>(item.Extra) : nullptr;
}
static const TableShopDaliyChest* targetChest(const TableItem& item) {
    return ItemType(item.ItemType) == ItemType::RandomChest ? DataCache::Find<TableShopDaliyChest>(item.Extra) : nullptr;
}

bool ChestLogic::CanHold(const TableItem& chest) {
    auto target = targetChest(chest);
    Opening opening(target ? target->AreaType : 0);
    if (!target) return regularChest(chest) && Sum(opening.lacking) > 0;
    opening.prepareTarget(*target);
    // A promised quality must have room itself. Room in another one doesn't count, since
    // moveSurplus gives nothing to a quality without a promise.
    for (size_t q = 1; q <= Qualities; q++)
        if (opening.cards[q] > 0 && opening.lacking[q] > 0) return true;
    return false;
}

int ChestLogic::CardsLeft() { return Sum(Opening(0).lacking); }

int ChestLogic::PriceOf(const TableItem& chest) {
    if (auto regular = regularChest(chest)) return regular->Price;
    auto target = targetChest(chest);
    return target ? target->SuperCashCost : 0;
}

int ChestLogic::GemsInstead(const TableItem& chest, const std::vector<RewardSkinInfo>& won) {
    int promised = 0;
    if (auto regular = regularChest(chest)) promised = regular->CardCount;
    if (auto target = targetChest(chest))
        promised = target->CommonParts + target->RareParts + target->EpicParts + target->LegendaryParts;
    int missing = promised;
    for (auto& card : won) missing -= card.num;
    // Also covers a chest that promises nothing, so the division below never meets 0.
    if (missing <= 0) return 0;
    auto held = LocalData::GetComp<CompBag>().GetItem(chest.Id);
    // A bought chest is worth what was paid for it, any other a quarter of its price. At a price
    // of 400 a free one is worth 100, and 10 missing cards of 50 then give 20. Rounding up favours
    // the player.
    const double worth = held && held->bought > 0 ? held->PaidForNext() : PriceOf(chest) / 4.0;
    return int(std::ceil(worth * missing / promised));
}

// Of the crate itself, or of the one that a ticket pays for. 0: it is neither.
static int crateOf(const TableItem& item) {
    if (ItemType(item.ItemType) == ItemType::RandomBoost) return item.Extra;
    // A ticket doesn't name its crate; the crate's row names the ticket as its cost, so it is
    // searched from that side.
    auto crate = ItemType(item.ItemType) == ItemType::ExchangeTicket
                     ? DataCache::GetTableData<TableShopBoostChest>([&](auto& row) { return row.CostItemId == item.Id; })
                     : nullptr;
    return crate ? crate->Id : 0;
}

ChestOdds ChestLogic::Odds(const TableItem& item) {
    if (auto regular = regularChest(item)) return ChestRolls(*regular, Opening(0).lacking).Odds();
    QualityShares counts{};
    if (auto target = targetChest(item)) {
        Opening opening(target->AreaType);
        opening.prepareTarget(*target);
        // The same shift as in share, so the counts told are those that opening gives. Nothing is
        // drawn in such a chest, which is why the last value is either 100 or 0.
        opening.moveSurplus();
        std::ranges::copy(opening.cards, counts.begin());
        return {Sum(opening.cards), opening.cards, Percent(counts), opening.cards[Qualities] > 0 ? 100 : 0};
    }
    if (int crate = crateOf(item)) {
        // Rows of the same rarity add up their weights before these become percentages: 60, 30 and
        // 10 stay 60, 30 and 10.
        for (auto& row : DataCache::GetTable<TableMystery>())
            if (row.MysteryID == crate && row.RarityID >= 1 && row.RarityID <= Qualities)
                counts[size_t(row.RarityID)] += row.Weight;
    }
    return {.percent = Percent(counts)};
}

bool ChestLogic::IsFirstOne(int itemId) {
    return itemId == GameCfg::GuideChestId && GuideMgr::I().Guide(FuncGuideType::OpenChest);
}

// The first one leads, as the wardrobe's guide goes on with what it holds; then random ones, then the best.
std::vector<ChestLogic::Stack> ChestLogic::Held() {
    std::vector<Stack> held;
    for (auto& item : LocalData::GetComp<CompBag>().items) {
        auto row = item->num > 0 ? DataCache::Find<TableItem>(item->id) : nullptr;
        if (row && (regularChest(*row) || targetChest(*row))) held.push_back({row, item->num});
    }
    // Sorted downwards by the tuple, so true comes before false and a higher colour before a lower
    // one. Equal chests keep their order in the bag.
    std::ranges::stable_sort(held, std::greater(), [](const Stack& chest) {
        return std::tuple(IsFirstOne(chest.row->Id), targetChest(*chest.row) != nullptr, chest.row->Color);
    });
    return held;
}

std::vector<RewardSkinInfo> ChestLogic::OpenBox(int itemId) {
    // Nothing is drawn for the guide's chest: it gives one card of the skin named in the guide's
    // row.
    if (IsFirstOne(itemId)) return {{.id = GuideMgr::I().GetGuideCfg(FuncGuideType::OpenChest)->Extra, .num = 1}};

    auto item = DataCache::Find<TableItem>(itemId);
    if (!item) return {};
    auto regular = regularChest(*item);
    auto target = targetChest(*item);
    Opening opening(target ? target->AreaType : 0);
    if (regular) opening.prepareRegular(*regular);
    if (target) opening.prepareTarget(*target);
    // After giveAllThatLacks the cards are all 0, so share adds nothing to the gains. An item that
    // is no chest gets here with zeros too and yields an empty list.
    opening.share();

    std::vector<RewardSkinInfo> won;
    // Shuffled, as the gains stand in order of quality.
    for (auto& gain : inRandomOrder(opening.gains))
        if (gain.amount > 0) won.push_back({.id = gain.skin->cfg->Id, .num = gain.amount});
    return won;
}

void ChestLogic::ResetCollectablesWithData(const std::vector<Ref<SkinInfo>>& skinList) {
    // All are set to zero first, so that a skin absent from the new list doesn't keep progress
    // from earlier data.
    for (auto& skin : allSkins()) skin.curChips = 0, skin.level = 0;
    for (auto& skin : skinList) UpdateCollectableInfo(*skin);
}

void ChestLogic::UpdateCollectableInfo(const SkinInfo& info, QualityType) {
    for (auto& skin : allSkins()) {
        if (skin.cfg->Id != info.id) continue;
        skin.level = info.level;
        // Cards already spent on levels plus those in hand. With costs 1 and 5 below level 2 and 3
        // cards in hand it is 9, which lacks compares with maxChips.
        skin.curChips = chipsToLevel(skin.cfg->Quality, info.level) + info.skinNum;
        return;
    }
}
