/*
 * Delivers what is bought for money and keeps track of which gift packages have started. BuyGoods
 * picks the method for the type and, on success, adds the one-time bonus. Packages get an entry in
 * limitActiviyGoods from a day of play, a date, an activity or an unlocked tier, and that entry
 * also prevents a second start. A month card stays in buyMonthGoodsList until its Duration has
 * passed; its timer, CheckMonthGoodsTime and EndMonthGoods all lead to DropMonthGoods.
 */
#include "core/EventMgr.h"
#include "core/Util.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "rules/ActivityLogic.h"
#include "rules/ShopLogic.h"
#include "state/Upward.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include "state/save/Timers.h"
#include <cmath>

// Goods with a money price: super-cash packs, month cards and gift packages.

static void giveSuperCash(int amount) {
    LocalData::GetComp<CompCash>().Add(CashType::SuperCash, amount);
    LocalData::GetUser().Extra->PushMessage(PropertyType::GetSuperCash, GameCfg::SuperCashId, amount);
}

bool CompShop::BuyGoods(ShopGoodsType type, int id, NetMessageBase& rep) {
    bool done = type == ShopGoodsType::SuperCash       ? BuySuperCash(id, rep)
                : type == ShopGoodsType::MonthGoods    ? BuyMonthGoods(id, rep)
                : type == ShopGoodsType::ActivityGoods ? BuyActivityGoods(id, rep)
                                                       : false;
    if (done) CheckFirstRecharge();
    return done;
}

void CompShop::CheckFirstRecharge() {
    // The flag is saved, so the bonus comes once, whichever kind of goods is bought first.
    if (recharged) return;
    recharged = true;
    LocalData::GetComp<CompBag>().AddReward(GameCfg::FirstFreeBoost, 1);
}

bool CompShop::BuySuperCash(int id, NetMessageBase& rep) {
    auto row = DataCache::Find<TableGoodsSuperCash>(id);
    if (!row) return rep.TableError<TableGoodsSuperCash>(id);
    // Must be asked before the id is stored below. A pack of 100 gives 200 the first time and 100
    // after that, and each pack id has a first time of its own.
    giveSuperCash(CheckHasBuySuperCash(id) ? row->RewardSuperCash : 2 * row->RewardSuperCash); // the first counts double
    superCashIds.push_back(id);
    return true;
}

bool CompShop::CheckHasBuySuperCash(int id) const { return contains(superCashIds, id); }

// ---------- gift packages ----------

bool CompShop::BuyActivityGoods(int id, NetMessageBase& rep) {
    auto row = DataCache::Find<TableGoodsPackage>(id);
    if (!row) return rep.TableError<TableGoodsPackage>(id);
    // Buying a Forever package again succeeds without giving its contents a second time; others
    // are refused.
    if (CheckHasBuyActivityGoods(id)) {
        if (!row->Forever) rep.Refuse(Refusal::AlreadyBought);
        return row->Forever;
    }
    // Looked up before anything is recorded, so a package without contents isn't marked as bought.
    auto rewards = ShopLogic::GetGoodsRewards(row->ItemPackage);
    if (!rewards || rewards->empty()) return rep.TableError<TableGoodsPackage>(id);

    buyGoodsIds.push_back(id);
    for (auto& goods : limitActiviyGoods)
        if (goods->itemId == id) goods->sell = true;
    for (auto& reward : *rewards) LocalData::GetComp<CompBag>().AddReward(reward, true);
    return true;
}

bool CompShop::CheckHasBuyActivityGoods(int id) const { return contains(buyGoodsIds, id); }

ShopGoodsStruct CompShop::GetShopGoodsStruct() const {
    ShopGoodsStruct goods;
    goods.RequestSuccess = true;
    for (auto& row : DataCache::GetTable<TableGoodsPackage>())
        if (ShopLogic::CheckActivityGoodsActive(&row, this)) goods.AddActivityGoods(row.packageType, row.Id);
    return goods;
}

Ref<GoodsInfo> CompShop::GetStartActivityLimitGoods(int id) const {
    for (auto& goods : limitActiviyGoods)
        if (goods->itemId == id) return goods;
    return nullptr;
}

void CompShop::StartLimitGoods(int id, DateTime startTime) {
    limitActiviyGoods.push_back(std::make_shared<GoodsInfo>(GoodsInfo{id, false, startTime}));
}

// Packages that wait for a day of play or for a date.
void CompShop::FefreshDefaultGoods() {
    for (auto& row : DataCache::GetTable<TableGoodsPackage>()) {
        if ((row.StartType != PackStart::DayOfPlay && row.StartType != PackStart::Date) || row.endTime <= 0) continue;
        // OnUserTimeChange comes through here again and again; the look for an entry keeps a
        // started package from getting a new start time.
        if (GuideMgr::I().FinishGuideDays < row.showNeedDays || GetStartActivityLimitGoods(row.Id)) continue;
        auto start = DateTime::now();
        // A DayOfPlay package starts now. A Date package takes its written date, and is passed
        // over when that can't be read.
        if (row.StartType == PackStart::Date && !DateTime::parse(row.startTime, start)) continue;
        StartLimitGoods(row.Id, start);
    }
}

void CompShop::RefreshActivityGoods(const ActivityInfo* info) {
    auto activity = info ? ActivityLogic::GetActivity(info->id) : nullptr;
    auto gifts = activity ? ShopLogic::GetActivityGifts(info->id) : nullptr;
    if (!gifts) return;
    // The start is that of the activity, so a player who comes late gets no longer offer.
    for (auto row : *gifts)
        if (!GetStartActivityLimitGoods(row->Id)) StartLimitGoods(row->Id, activity->startTime);
}

void CompShop::CheckActivityGoods(const AreaInfo& area) {
    CheckActivityMine(area);
    const TableGoodsPackage* pop = nullptr;
    for (auto row : ShopLogic::LimitGoods()) {
        // Extra holds the mine and the lowest tier: with {2, 5}, tier 5 or 6 of mine 2 starts the
        // package and tier 4 doesn't. The size test keeps the two reads inside the list.
        if (row->Extra.size() < 2 || area.mineId != row->Extra[0] || area.tier < row->Extra[1]) continue;
        if (GetStartActivityLimitGoods(row->Id)) continue;
        StartLimitGoods(row->Id, DateTime::now());
        // When several start at once, the last one with ShowPop above 0 is shown.
        if (row->ShowPop > 0) pop = row;
    }
    if (!pop) return;
    QEventMgr::I().dispatchEvent(NetEvent::NetOnGiftStart);
    GameMessageLogic::PushGoodsMsg(*pop);
}

void CompShop::CheckActivityMine(const AreaInfo& area) {
    auto activity = LocalData::GetComp<CompActivity>().curActivity;
    auto gifts = activity && area.mineId == ActivityLogic::ActivityMineId ? ShopLogic::GetActivityGifts(activity->id) : nullptr;
    if (!gifts) return;
    // The tier has to match exactly here, whereas CheckActivityGoods also accepts higher ones. The
    // first package that fits ends the search, so at most one message is pushed.
    for (auto row : *gifts)
        if (row->Extra.size() >= 2 && row->Extra[0] == area.mineId && row->Extra[1] == area.tier && CheckGoodsNeedPop(*row))
            return GameMessageLogic::PushGoodsMsg(*row);
}

bool CompShop::CheckGoodsNeedPop(const TableGoodsPackage& cfg) const {
    if (cfg.ShowPop <= 0 || contains(hasPopGoods, cfg.Id)) return false;
    if (GuideMgr::I().FinishGuideDays < cfg.popNeedDays || !ShopLogic::CheckActivityGoodsActive(&cfg, this)) return false;
    // Case 3 waits for a sign-in in the present calendar. A value without a case never pops.
    switch (cfg.ShowPop) {
    case 1: return true;
    case 2: return Upward::I().PreHideId() == UIId::ShopUI; // only on leaving the shop
    case 3: return signInDays > 0;
    default: return false;
    }
}

bool CompShop::PopGoods(int id) {
    if (contains(hasPopGoods, id)) return false;
    // From now on CheckGoodsNeedPop answers false for this id.
    hasPopGoods.push_back(id);
    lastPopTime = DateTime::now();
    return true;
}

bool CompShop::MayPopGoods() const {
    constexpr double Day = 20 * 3600;                      // who comes each evening may be a little earlier
    // A pack shown at 20:00 lets the next one come from 16:00 on the following day. A stored time
    // 30 hours ahead of the clock passes too; without abs it would block until the clock caught
    // up.
    return std::abs(DateTime::now() - lastPopTime) >= Day; // the clock may have been set back
}

// ---------- month cards ----------

static DateTime endOf(const MonthGoodsInfo& info, const TableMonthGoods& row) { return info.buyTime.addSeconds(row.Duration); }

bool CompShop::BuyMonthGoods(int id, NetMessageBase& rep) {
    auto row = DataCache::Find<TableMonthGoods>(id);
    if (!row) return rep.TableError<TableMonthGoods>(id);
    if (GetBuyMonthGoodsInfo(id)) return rep.Refuse(Refusal::AlreadyBought);
    DropMonthGoods(id); // the last one, if it ended this very moment
    auto info = std::make_shared<MonthGoodsInfo>();
    // buyTime is already now by default, and getRewardTime stays unset, so the first daily claim
    // is open at once.
    info->id = id;
    buyMonthGoodsList.push_back(info);
    // Has to follow DropMonthGoods: for a SuperBoss card that call takes back the same manager
    // that is given here.
    LocalData::GetComp<CompBag>().AddReward({RewardType(row->RewardType), row->RewardId, row->RewardNum}, true);
    WaitForMonthGoodsEnd(*info, *row);
    return true;
}

void CompShop::WaitForMonthGoodsEnd(const MonthGoodsInfo& info, const TableMonthGoods& row) {
    // The callback keeps the id and no reference to info, and looks the card up again when it
    // runs.
    int id = info.id;
    Timers::At(this, id, endOf(info, row), [this, id] { OnMonthGoodsDeadLine(id); });
}

void CompShop::OnMonthGoodsDeadLine(int id) {
    // Checked again because the card may still be running, for instance after the clock was set
    // back. It then stays, but the save and the event happen all the same.
    if (!GetBuyMonthGoodsInfo(id)) DropMonthGoods(id);
    LocalData::Save();
    QEventMgr::I().dispatchEvent(GameEvent::UIUpdateMonthGoods, id);
}

Ref<MonthGoodsInfo> CompShop::GetBuyMonthGoodsInfo(int id) const {
    auto row = DataCache::Find<TableMonthGoods>(id);
    // The end itself no longer counts: bought at 12:00 with a Duration of 3600, the card is gone
    // at 13:00 sharp. Without a table row it counts as not running.
    for (auto& info : buyMonthGoodsList)
        if (info->id == id && row && endOf(*info, *row) > DateTime::now()) return info;
    return nullptr;
}

DateTime CompShop::NextMonthGoodsEnd() const {
    auto next = DateTime::max();
    // Ended cards that are still in the list count as well, so the result may lie in the past.
    for (auto& info : buyMonthGoodsList)
        if (auto row = DataCache::Find<TableMonthGoods>(info->id)) next = std::min(next, endOf(*info, *row));
    return next;
}

void CompShop::EndMonthGoods(DateTime time) {
    // Walks a copy, because OnMonthGoodsDeadLine can erase from the list.
    for (auto& info : std::vector(buyMonthGoodsList)) {
        auto row = DataCache::Find<TableMonthGoods>(info->id);
        if (!row || endOf(*info, *row) > time) continue;
        // Removed so that it doesn't fire later for a deadline handled here.
        Timers::Remove(this, info->id);
        OnMonthGoodsDeadLine(info->id);
    }
}

// One that the tables don't know at the moment waits until they do.
void CompShop::CheckMonthGoodsTime() {
    // A copy again, as DropMonthGoods erases from the list. The first branch can use row
    // unchecked, since GetBuyMonthGoodsInfo returns null without one.
    for (auto& info : std::vector(buyMonthGoodsList)) {
        auto row = DataCache::Find<TableMonthGoods>(info->id);
        if (GetBuyMonthGoodsInfo(info->id)) WaitForMonthGoodsEnd(*info, *row);
        else if (row) DropMonthGoods(info->id);
    }
}

// A super manager is only lent.
void CompShop::DropMonthGoods(int id) {
    // When there was no card to erase, no manager is taken back, so BuyMonthGoods can call this
    // without looking first.
    if (!std::erase_if(buyMonthGoodsList, [&](auto& info) { return info->id == id; })) return;
    auto row = DataCache::Find<TableMonthGoods>(id);
    if (row && row->RewardType == int(RewardType::SuperBoss)) SuperManagers().RemoveSuperBoss(row->RewardId);
}

bool CompShop::GetMonthDailyReward(int id, NetMessageBase& rep) {
    auto info = GetBuyMonthGoodsInfo(id);
    if (!info) return rep.Refuse(Refusal::NotOwned);
    if (GetNextMonthRewardTime(info.get()) > DateTime::now()) return rep.Refuse(Refusal::AlreadyCollected);
    // info is shared with the list, so this changes the saved card.
    info->getRewardTime = DateTime::now();
    // The row surely exists, or GetBuyMonthGoodsInfo would have returned null above.
    giveSuperCash(DataCache::Find<TableMonthGoods>(id)->DailySuperCash);
    return true;
}

DateTime CompShop::GetNextMonthRewardTime(const MonthGoodsInfo* info) const {
    if (!info) return DateTime::max();
    auto now = DateTime::now();
    // A claim time ahead of the clock blocks until the day after it, so setting the clock back
    // opens no second claim.
    if (info->getRewardTime > now || Util::CheckIsToday(info->getRewardTime)) return Util::GetNextDay(info->getRewardTime);
    // At 09:00 the next midnight less one day is today's midnight. That has passed, so
    // GetMonthDailyReward lets the claim through.
    return std::min(now, Util::GetNextDay(now).addDays(-1)); // since midnight
}
