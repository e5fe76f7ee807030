/*
 * Runs the side of the shop that follows the calendar: loading and repairing the save, drawing the
 * day's chest and boost offers, the 30-day sign-in and the daily super-cash claims. OnNewDay
 * empties the offers and OnUserTimeChange draws new ones. Daily limits compare the clock with
 * Util::GetNextDay of the last action's stored time, so they end at midnight and not after 24
 * hours. Rewards go into CompBag.
 */
#include "state/goods/CompShop.h"
#include "core/EventMgr.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/GiftRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "rules/BoostLogic.h"
#include "rules/ChestLogic.h"
#include "rules/ShopLogic.h"
#include "state/FireBaseSDK.h"
#include "state/goods/CompBag.h"
#include "state/guidance/TipMgr.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>

// Parse and SetDefaultData both start with this. When the read fails it runs twice, so the Init
// calls have to bear repetition.
static void buildIndexes() {
    ChestLogic::Init();
    BoostLogic::Init();
    ShopLogic::Init();
}

// ---------- save ----------

// Why the tables don't allow this offer, or an empty text.
static std::string chestFault(int id) {
    auto item = DataCache::Find<TableItem>(id);
    if (!item) return "TableItem_" + std::to_string(id);
    return DataCache::Find<TableShopDaliyChest>(item->Extra) ? "" : "TableShopDaliyChest_" + std::to_string(item->Extra);
}
static std::string boostFault(int id) {
    auto boost = DataCache::Find<TableBoostItem>(id);
    return boost && boost->Weight > 0 ? "" : "TableBoostItem_" + std::to_string(id);
}

// Another is drawn at login. An update may have taken it out of the tables; an id below 1 is damage.
void CompShop::DropUnknownOffers(const std::string& data) {
    auto isGone = [&](const GoodsInfo& offer, const std::string& reason) {
        if (reason.empty()) return false;
        if (offer.itemId <= 0) LocalData::OnDamage("CompShop", data, reason);
        FireBaseSDK::LogDataReset(NetErrorCode::ShopDataReset, reason);
        return true;
    };
    if (curChestInfo && isGone(*curChestInfo, chestFault(curChestInfo->itemId))) curChestInfo = nullptr;
    std::erase_if(curBoostInfos, [&](auto& offer) { return isGone(*offer, boostFault(offer->itemId)); });
}

void CompShop::Parse(LocalUser& self, const std::string& data) {
    buildIndexes();
    CompShop saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // The field is saved with the others, so it is cleared here to let the claim be announced
    // again in this run.
    isSend = false;
    signInDays = std::clamp(signInDays, 0, 30);
    curReceiveCashCount = std::max(curReceiveCashCount, 0);
    // Has to come before the loop below: it judges the saved lastSignTime, while the loop turns an
    // unset one into now, which would keep a broken streak alive.
    CheckInterruptSign();
    if (signInDays >= 7) signInState = true;
    // With now in place of an impossible time, the player counts as signed in today and the cash
    // claims already counted hold until midnight.
    for (auto time : {&lastSignTime, &lastUpdateItemTime, &lastReceiveCashTime})
        if (*time <= DateTime::min() || !self.CanHaveSeen(*time)) *time = DateTime::now();
    if (!self.CanHaveSeen(lastFreeSkinTime)) lastFreeSkinTime = DateTime::now();
    for (auto& card : buyMonthGoodsList)
        for (auto time : {&card->buyTime, &card->getRewardTime})
            if (!self.CanHaveSeen(*time)) *time = DateTime::now();
    DropUnknownOffers(data);
}

void CompShop::SetDefaultData(LocalUser& self) {
    buildIndexes();
    *this = {};
    // A new player can sign in and claim at once.
    lastSignTime = lastUpdateItemTime = lastReceiveCashTime = DateTime::now().addDays(-1);
}

// ---------- from day to day ----------

void CompShop::RandomBoostOffers() {
    constexpr size_t Offers = 3;
    if (curBoostInfos.size() >= Offers) return;
    // The draw may repeat offers already held. With 5 and 7 in the list, a draw of 7, 8, 9 adds 8
    // and stops; with too many repeats fewer than three remain.
    for (int id : BoostLogic::RandomBoostList(Offers)) {
        bool known = std::ranges::any_of(curBoostInfos, [&](auto& offer) { return offer->itemId == id; });
        if (known || curBoostInfos.size() >= Offers) continue;
        curBoostInfos.push_back(std::make_shared<GoodsInfo>());
        curBoostInfos.back()->itemId = id;
    }
}

void CompShop::OnNewDay(LocalUser& self) {
    curChestInfo = nullptr;
    curBoostInfos.clear();
}

void CompShop::OnUserTimeChange(double time) {
    RandomBoostOffers();
    if (!curChestInfo)
        if (int id = ChestLogic::RandomDailyChest(LocalData::GetUser().Info.LoginDayNum); id > 0) {
            curChestInfo = std::make_shared<GoodsInfo>();
            curChestInfo->itemId = id;
        }
    CheckMonthGoodsTime();
    CheckInterruptSign();
    FefreshDefaultGoods();
}

// Announces the next daily claim once, when its wait is over.
void CompShop::Update() {
    // Zero stands both for an announcement already made and for a day without a claim. With a
    // table of 5 rows, 1 to 4 claims lead to an announcement; after the fifth nothing is left to
    // claim.
    int taken = isSend ? 0 : CashClaimsToday();
    if (taken <= 0 || taken >= int(DataCache::GetTable<TableDailySuperCash>().size())) return;
    if (DateTime::now() < ShopLogic::NextCashClaim()) return;
    QEventMgr::I().dispatchEvent(GameEvent::ShopDailyRewardOpen);
    isSend = true;
}

// ---------- sign-in ----------

bool CompShop::HasSigned() const { return DateTime::now() < GetNextSignTime(); }

DateTime CompShop::GetNextSignTime() const { return Util::GetNextDay(lastSignTime); }

// A day without a sign-in ends the streak. After the last day the calendar begins anew.
void CompShop::CheckInterruptSign() {
    // After a sign-in on Monday the next one opens at midnight to Tuesday, and from midnight to
    // Wednesday the streak is 0. A gap leaves signInDays as it is.
    if (DateTime::now() >= Util::GetNextDay(GetNextSignTime())) continuitySignInDays = 0;
    if (signInDays >= 30 && !HasSigned()) signInDays = 0;
}

void CompShop::SetSignInOpen() {
    if (signInOpenTime.isMin()) signInOpenTime = DateTime::now();
}

bool CompShop::SignIn(int day, NetMessageBase& rep) {
    // HasSigned is also true for a sign time in the future, so this test comes first to tell a
    // wrong clock from a reward already collected.
    if (lastSignTime > DateTime::now()) return rep.Refuse("17_pop_WrongTimePop_title");
    if (HasSigned()) return rep.Refuse(Refusal::AlreadyCollected);
    // With 4 days signed, only day 5 is accepted. After day 30, CheckInterruptSign must have set
    // the count back before day 1 fits.
    if (day != signInDays + 1) return rep.InvalidValue(NetErrorCode::DailyRewardDayError, day);
    auto row = DataCache::Find<TableDailyReward>(day);
    if (!row) return rep.TableError<TableDailyReward>(day);

    auto& bag = LocalData::GetComp<CompBag>();
    bag.AddReward({RewardType::Item, row->ItemID, int(row->Number)}, true);
    // Read before the count goes up: the first day of a streak brings no extra, the second does.
    if (continuitySignInDays > 0)
        bag.AddReward({RewardType::Item, GameCfg::SuperCashId, GameCfg::ContinuitySignReward, false, true}, true);
    continuitySignInDays++;
    signInDays++;
    if (signInDays >= 7) signInState = true;
    lastSignTime = DateTime::now();

    TipMgr::I().OnSignIn();
    Upward::I().RefreshNotice();
    return true;
}

// ---------- daily super cash ----------

DateTime CompShop::GetNextGetSuperCashTime() const { return Util::GetNextDay(lastReceiveCashTime); }

// A clock that goes forth and back brings no claim again.
int CompShop::CashClaimsToday() const { return CashClaimsOn(DateTime::now()); }
int CompShop::CashClaimsOn(DateTime day) const { return day < GetNextGetSuperCashTime() ? curReceiveCashCount : 0; }

DateTime CompShop::GetNextSkinWatchTime() const { return Util::GetNextDay(lastFreeSkinTime); }

DateTime CompShop::GiftTime() {
    auto now = DateTime::now();
    // A film begun at 23:59 and paid at 00:01 gives 23:59; one begun and paid on the same day
    // gives now.
    return filmBegan && Util::GetNextDay(*filmBegan) <= now ? *filmBegan : now;
}

bool CompShop::GetDailyCashReward(int count, NetMessageBase& rep) {
    if (lastReceiveCashTime > DateTime::now()) return rep.Refuse("17_pop_WrongTimePop_title");
    const auto time = GiftTime();
    // Claims are numbered within their day: after two, only 3 is accepted, and on a new day only
    // 1.
    if (count != CashClaimsOn(time) + 1) return rep.InvalidValue(NetErrorCode::DailyCashRewardCountError, count);
    auto row = DataCache::Find<TableDailySuperCash>(count);
    if (!row) return rep.TableError<TableDailySuperCash>(count);

    LocalData::GetComp<CompBag>().AddReward({RewardType::Item, row->ItemId, row->CostSuperCash}, true);
    curReceiveCashCount = count;
    // Storing the film's time and not the present one leaves the new day's count at 0.
    lastReceiveCashTime = time;
    isSend = false;
    return true;
}
