/*
 * Keeps the player's items as stacks, one for each id, along with the running boosts, and turns
 * rewards into what they bring. AddReward leads items to AddItem, which either stacks them through
 * Add or turns them at once into cash, points or a boost; UseItem later takes them out again
 * through Reduce. Boosts go through UseStrengthItem, which merges them into usingItems and hands
 * that list to Calculation. A stack also knows how many of its chests were bought and for how many
 * gems, and Reduce lowers both together.
 */
#include "state/goods/CompBag.h"
#include "core/EventMgr.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "rules/ChestLogic.h"
#include "rules/MapLogic.h"
#include "rules/OfferLogic.h"
#include "state/events/CompActivity.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include "state/save/StorageDataCheck.h"
#include <algorithm>
#include <cmath>

static void push(PropertyType type, int id, double value, double paid = 0) {
    LocalData::GetUser().Extra->PushMessage(type, id, value, paid);
}

// ---------- save ----------

// Damage neither costs a buyer his gems nor brings him any. Older saves hold fractions of them, which are rounded up: all of
// his chests together still give back no more than he paid.
static void mendBought(ItemInfo& stack) {
    // Needs a stack that is not negative, as std::clamp requires its bounds in order; Parse drops
    // empty and negative stacks first.
    stack.bought = std::clamp(stack.bought, 0, stack.num);
    // The small allowance keeps rounding errors from costing a gem: 29.0004 stays 29, while 28.5
    // becomes 29.
    stack.paid = std::ceil(stack.paid - 0.001);
    // At a price of 50, two bought chests can account for 100 gems at most. An item without a
    // price ends with both fields at 0.
    if (auto row = DataCache::Find<TableItem>(stack.id))
        stack.paid = std::min(stack.paid, double(stack.bought) * ChestLogic::PriceOf(*row));
    if (stack.paid <= 0) stack.paid = stack.bought = 0;
}

void CompBag::Parse(LocalUser& self, const std::string& data) {
    CompBag saved;
    // Read into a bag of its own, so that data that fails to parse leaves a default bag and not a
    // half-filled one.
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    items.clear();
    for (auto& stack : saved.items) {
        if (stack->num <= 0) continue;
        auto same = GetItem(stack->id);
        // Stacks of the same id are joined, because GetItem finds only the first. The sum is made
        // in 64 bits and capped, as two large stacks could overflow an int.
        if (same) same->num = int(std::min<int64_t>(int64_t(same->num) + stack->num, INT32_MAX));
        else items.push_back(stack);
    }
    // Only after the joining, as `bought` is limited by the final number in the stack.
    for (auto& stack : items) mendBought(*stack);
    usingItems = std::move(saved.usingItems);
    std::erase_if(usingItems, [](auto& boost) { return boost->boostTimes <= 0; });
    for (auto& boost : usingItems) {
        if (boost->effectType < BoostEffectType::All || boost->effectType > BoostEffectType::Offline)
            boost->effectType = BoostEffectType::All;
        StorageDataCheck::ParseOldUsingItemData(*boost);
    }
}

void CompBag::SetDefaultData(LocalUser& self) {
    items.clear();
    usingItems.clear();
}

// Boosts without an end need not lie in the bag.
void CompBag::FreshOnLogin(LocalUser& self) {
    // The predicate itself starts the boost, and erase_if calls it once for each stack. A stack
    // whose item has no boost row makes UseStrengthItem answer false and stays in the bag.
    std::erase_if(items, [&](auto& stack) {
        auto row = DataCache::Find<TableItem>(stack->id);
        return row && row->Duration < 0 && UseStrengthItem(stack->id, stack->num, *row);
    });
}

// ---------- what it holds ----------

Ref<ItemInfo> CompBag::GetItem(int id) const {
    for (auto& stack : items)
        if (stack->id == id) return stack;
    return nullptr;
}

int CompBag::GetItemCount(int id) const {
    auto stack = GetItem(id);
    return stack ? stack->num : 0;
}

// A count below 1 is treated as 1, so asking for 0 of an item that is not held gives false.
bool CompBag::HaveItem(int id, int count) const { return GetItemCount(id) >= std::max(count, 1); }

bool CompBag::HaveNoAds() const {
    for (auto& stack : items)
        if (auto row = DataCache::Find<TableItem>(stack->id); row && row->ItemType == int(ItemType::NoAds)) return true;
    return false;
}

bool CompBag::CheckHasBoostItem() const {
    return std::any_of(items.begin(), items.end(), [](auto& stack) {
        auto row = DataCache::Find<TableItem>(stack->id);
        return stack->num > 0 && row && row->ItemType == int(ItemType::OnlineBoost);
    });
}

int CompBag::GetBoostIdByType(int times) const {
    const TableItem* shortest = nullptr;
    for (auto& stack : items) {
        auto row = DataCache::Find<TableItem>(stack->id);
        if (!row || row->ItemType != int(ItemType::OnlineBoost) || row->Extra != times) continue;
        // With 600 and 300 seconds held for the same multiplier, the item of 300 is chosen;
        // between equals, the one later in the bag.
        if (!shortest || shortest->Duration >= row->Duration) shortest = row;
    }
    return shortest ? shortest->Id : 0;
}

// Answers with the number asked for, or 0 if that is not positive or the item is unknown. A stack
// that reaches the cap of INT32_MAX takes in less than the answer says.
int CompBag::Add(int id, int num, bool isPush) {
    auto row = DataCache::Find<TableItem>(id);
    if (num <= 0 || !row) return 0;
    auto stack = GetItem(id);
    if (!stack) items.push_back(stack = std::make_shared<ItemInfo>(ItemInfo{id, 0}));
    stack->num = int(std::min<int64_t>(int64_t(stack->num) + num, INT32_MAX));
    LocalData::Save();

    switch (ItemType(row->ItemType)) {
    case ItemType::OnlineBoost:
    case ItemType::OfflineBoost:
    case ItemType::InstantCash: // it lies among the boosts
        if (isPush) BoostLogic::PushNewBoostItem(id);
        break;
    case ItemType::Chest:
    case ItemType::RandomChest:
        GuideMgr::I().OpenFeatures(); // the first one brings the wardrobe
        QEventMgr::I().dispatchEvent(GameEvent::UIUpdateBox);
        break;
    case ItemType::ExchangeTicket: QEventMgr::I().dispatchEvent(GameEvent::OnToolRefresh); break;
    default: break;
    }
    return num;
}

bool CompBag::Reduce(int id, int num, bool clear) {
    auto stack = GetItem(id);
    if (!stack || num < 0 || stack->num < num) return false;
    // `clear` empties the stack whatever num is, but num must still not exceed what is held.
    stack->num = clear ? 0 : stack->num - num;
    // Bought chests leave first, each with its share rounded down, so the remainder falls to the
    // last: three for 100 gems go at 33, 33 and 34. The gems are deducted before the count, as
    // PaidForNext divides by it.
    for (int i = std::min(num, stack->bought); i > 0; i--) stack->paid -= stack->PaidForNext(), stack->bought--;
    if (stack->num == 0) {
        BoostLogic::RemoveNewItem(id);
        // `stack` is a reference of its own, so the item outlives its removal from the list.
        std::erase(items, stack);
    }
    return true;
}

// ---------- using items ----------

bool CompBag::UseItem(int id, int num, NetMessageBase& rep) {
    auto row = DataCache::Find<TableItem>(id);
    if (num < 1 || !HaveItem(id, num)) return rep.Refuse(Refusal::NotEnoughItems);
    if (!row) return rep.TableError<TableItem>(id);
    // Every refusal up to Reduce comes before anything is taken, so a failed use costs no item.
    if (BoostLogic::IsBoost(*row) && !DataCache::Find<TableBoostItem>(id)) return rep.Refuse(Refusal::BoostUnusable);

    const auto type = ItemType(row->ItemType);
    // Chests branch off before the common Reduce, because OpenChests takes them out one by one and
    // may stop early.
    if (type == ItemType::Chest || type == ItemType::RandomChest)
        return OpenChests(*row, num) || rep.Refuse(Refusal::HighestLevel);

    if (auto* why = type == ItemType::InstantCash ? OfferLogic::WhyNoPayday() : nullptr) return rep.Refuse(why);

    Reduce(id, num);
    switch (type) {
    case ItemType::OnlineBoost:
    case ItemType::OfflineBoost: {
        UseStrengthItem(id, num, *row);
        push(PropertyType::UseItem, id, num);
        auto& missions = LocalData::GetComp<CompMission>();
        // Parameter 1 counts items and parameter 2 counts uses: five boosts used together add 5 to
        // the one and 1 to the other.
        missions.UpdateTask(MissionType::UseStrengthItem, 1, num);
        missions.UpdateTask(MissionType::UseStrengthItem, 2, 1);
        break;
    }
    case ItemType::InstantCash: push(PropertyType::UseItem, id, num, PayInstantCash(*row, num)); break;
    default: break;
    }
    return true;
}

bool CompBag::OpenChests(const TableItem& row, int num) {
    auto& skins = LocalData::GetComp<CompSkin>();
    std::vector<RewardSkinInfo> won;
    int opened = 0;
    int gems = 0;
    for (; opened < num; opened++) {
        const bool first = ChestLogic::IsFirstOne(row.Id);
        auto cards = ChestLogic::OpenBox(row.Id);
        // Settled before Reduce, while the chest and the gems paid for it are still in the stack.
        const int instead = first ? 0 : ChestLogic::GemsInstead(row, cards);
        // A chest that yields neither cards nor gems ends the loop before it is taken, so it and
        // the rest stay in the bag.
        if (cards.empty() && !instead) break;
        if (GuideMgr::I().Guide(FuncGuideType::OpenChest)) GuideMgr::I().FinishGuide(FuncGuideType::OpenChest);
        gems += instead;
        Reduce(row.Id, 1);
        for (auto& card : cards) {
            // The level and number are read before and after AddSkin, so that the window can show
            // the change. A skin not held before leaves the earlier values as ChestLogic set them.
            if (auto skin = skins.GetSkin(card.id)) card.preLv = skin->level, card.preNum = skin->skinNum;
            skins.AddSkin(card.id, card.num);
            if (auto skin = skins.GetSkin(card.id)) card.curLv = skin->level, card.curNum = skin->skinNum;
            card.levelUp = card.curLv != card.preLv;
            won.push_back(card);
        }
    }
    // Opening fewer than asked is still a success: if 4 of 10 could be opened, the mission counts
    // 4 and the other 6 remain.
    if (!opened) return false;
    // Paid as one sum after the loop, so the player gets one message and not one for each chest.
    if (gems > 0) AddItem(GameCfg::SuperCashId, gems, true, true, false);
    LocalData::GetComp<CompMission>().UpdateTask(MissionType::UseChestItem, row.Color, opened);
    QEventMgr::I().dispatchEvent(GameEvent::UIUpdateBox);
    QEventMgr::I().dispatchEvent(GameEvent::UIGetSkinList, won);
    return true;
}

// Answers with the sum.
double CompBag::PayInstantCash(const TableItem& row, int num) {
    auto cashType = MapLogic::CurrentCashType();
    // Duration is widened to double before multiplying, so a large stack cannot overflow an int.
    double amount = Calculation::I().CalcInstantCash(double(row.Duration) * num, 0);
    LocalData::GetComp<CompCash>().Add(cashType, amount);
    LocalData::GetComp<CompMission>().UpdateIdleMission(int(cashType), amount);
    return amount;
}

// ---------- running boosts ----------

bool CompBag::UseStrengthItem(int id, int num, const TableItem& cfg) {
    // Without a boost row nothing has changed yet, and the false tells FreshOnLogin and AddItem to
    // keep the item.
    auto row = DataCache::Find<TableBoostItem>(id);
    if (!row) return false;
    bool permanent = cfg.Duration < 0;
    auto boost = GetUsingBoost(cfg, BoostEffectType(row->BoostEffect), cfg.Duration == -1);
    if (!boost) {
        boost = std::make_shared<UsingBoostInfo>();
        boost->effectType = BoostEffectType(row->BoostEffect);
        boost->canAdd = row->CanAdd == 0;
        boost->invalidDate = boost->startTime = DateTime::now();
        boost->parseToNew = 1;
        boost->isPermanent = permanent;
        // A permanent boost starts at 0 because its strength is added below, also the first time;
        // a timed one has its multiplier from the start and gains only time.
        boost->boostTimes = permanent ? 0 : cfg.Extra;
        usingItems.push_back(boost);
    }
    // Two permanent items with an Extra of 2 give a multiplier of 4, and a third makes it 6. Two
    // timed ones of 600 seconds give 1200 seconds at an unchanged multiplier.
    if (boost->isPermanent) boost->boostTimes += std::max(num, 0) * cfg.Extra;
    else boost->timeLast += double(std::max(num, 0)) * cfg.Duration;

    GuideMgr::I().FinishGuide(FuncGuideType::UseBoost);
    RecordMgr::I().OnSystemEventFinish(FuncGuideType::UseBoost);
    Calculation::I().UpdateUsingItems(usingItems);
    RecordMgr::I().OnFinishSingleEvent(RecordType::UseTool);
    return true;
}

// Timed boosts of the same strength add their times up, permanent ones their strengths.
Ref<UsingBoostInfo> CompBag::GetUsingBoost(const TableItem& cfg, BoostEffectType effect, bool forever) const {
    for (auto& boost : usingItems) {
        if (boost->effectType != effect) continue;
        if (boost->boostTimes == cfg.Extra && boost->isPermanent == forever) return boost;
        // A permanent item joins a permanent boost of the same effect whatever its strength. A
        // timed one that finds no equal gets null, and UseStrengthItem starts a new boost. The
        // result is shared with usingItems, so changing it changes the running boost.
        if (cfg.Duration < 0 && boost->isPermanent) return boost;
    }
    return nullptr;
}

void CompBag::UpdateStrengthItemState(DateTime endTime) {
    if (usingItems.empty()) return;
    // Less than a second left counts as over; permanent boosts stay.
    bool ended = std::erase_if(usingItems,
                               [&](auto& boost) { return !boost->isPermanent && BoostLogic::CalcLeftTime(*boost, endTime) < 1; });
    Calculation::I().UpdateUsingItems(usingItems);
    // The mine is recalculated and the game saved only when a boost has ended, as this is not
    // needed for mere passing of time.
    if (!ended) return;
    Calculation::I().UpdateCurrentMine(-1);
    LocalData::Save();
}

// ---------- rewards ----------

void CompBag::AddBought(const RewardInfo& info, int gems) {
    // The reward comes first, as the payment is noted on the stack that it creates or enlarges.
    // Two chests for 100 gems then add 2 to `bought` and 100 to `paid`; items without a chest
    // price return before that.
    AddReward(info, true);
    auto row = DataCache::Find<TableItem>(info.value);
    auto stack = GetItem(info.value);
    if (!row || !stack || !ChestLogic::PriceOf(*row)) return;
    stack->bought += info.num;
    stack->paid += gems;
}

void CompBag::AddItem(int id, int num, bool autoUse, bool showPop, bool signExtra) {
    auto row = DataCache::Find<TableItem>(id);
    if (!row) return;
    auto& cash = LocalData::GetComp<CompCash>();
    double paid = 0;
    switch (ItemType(row->ItemType)) { // without a default: the compiler tells of a new kind
    case ItemType::OnlineBoost:
    case ItemType::OfflineBoost:
        Add(id, num, true);
        // A permanent boost takes effect at once and leaves the bag again. If it has no boost row,
        // it stays there.
        if (row->Duration < 0 && UseStrengthItem(id, num, *row)) Reduce(id, num);
        break;
    case ItemType::Chest:
    case ItemType::RandomChest:
    case ItemType::ExchangeTicket:
    case ItemType::NoAds: Add(id, num, true); break;
    case ItemType::ResearchPoint:
        if (auto goods = DataCache::Find<TableShopResearchPoint>(row->Extra))
            cash.Add(goods->ResearchType, double(num) * goods->Point);
        break;
    case ItemType::InstantCash:
        // `paid` stays 0 when the item is put into the bag, so the message tells of no cash.
        if (autoUse && !OfferLogic::WhyNoPayday()) paid = PayInstantCash(*row, num);
        else Add(id, num, true); // it waits for better days, or another planet
        break;
    case ItemType::SuperCash: cash.Add(CashType::SuperCash, num); break;
    case ItemType::RandomBoost: // opened where it is sold
    case ItemType::None: break;
    }
    if (showPop) Tell({.value = id, .num = num, .signExtra = signExtra}, paid);
}

void CompBag::Tell(const RewardInfo& item, double paid) {
    auto row = DataCache::Find<TableItem>(item.value);
    switch (row ? ItemType(row->ItemType) : ItemType::None) {
    case ItemType::OnlineBoost:
    case ItemType::OfflineBoost:
        // Permanent boosts are reported as used, since AddItem starts them at once.
        return push(row->Duration < 0 ? PropertyType::UseItem : PropertyType::GetItem, row->Id, item.num);
    case ItemType::Chest:
    case ItemType::RandomChest:
    case ItemType::ExchangeTicket: return push(PropertyType::GetItem, row->Id, item.num);
    case ItemType::ResearchPoint:
        if (auto goods = DataCache::Find<TableShopResearchPoint>(row->Extra))
            push(PropertyType::GetResearchPoint, goods->ResearchType, double(item.num) * goods->Point);
        return;
    case ItemType::InstantCash: return push(PropertyType::GetInstantCash, row->Id, item.num, paid);
    case ItemType::SuperCash:
        return push(item.signExtra ? PropertyType::GetExtraSuperCash : PropertyType::GetSuperCash, row->Id, item.num);
    case ItemType::NoAds: return push(PropertyType::GetNoAds, row->Id, item.num);
    case ItemType::RandomBoost:
    case ItemType::None: return;
    }
}

void CompBag::AddReward(const RewardInfo& info, bool showPop) {
    switch (info.type) {
    case RewardType::Item: AddItem(info.value, info.num, info.autoUse, showPop, info.signExtra); break;
    // One is added whatever info.num says, and showPop has no effect here or for skins.
    case RewardType::SuperBoss: SuperManagers().AddSuperBoss(info.value, 1); break;
    case RewardType::Skin: LocalData::GetComp<CompSkin>().AddSkin(info.value, info.num); break;
    case RewardType::Badge:
        LocalData::GetComp<CompActivity>().AddBadgeId(info.value, info.num);
        // The mission counts the reward as one step, however many badges it holds.
        LocalData::GetComp<CompMission>().UpdateTask(MissionType::GetBadge, -1, 1);
        if (showPop) push(PropertyType::GetBadge, info.value, info.num);
        break;
    case RewardType::Collage: // the exhibit hall adds the piece itself
        if (showPop) push(PropertyType::GetCollage, info.value, info.num);
        break;
    default: break;
    }
}
