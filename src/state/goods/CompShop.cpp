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

static void buildIndexes() {
    ChestLogic::Init();
    BoostLogic::Init();
    ShopLogic::Init();
}

// ---------- save ----------

// What the tables no longer know, or an empty text.
static std::string fault(const CompShop& shop) {
    if (shop.curChestInfo) {
        auto item = DataCache::Find<TableItem>(shop.curChestInfo->itemId);
        if (!item) return "TableItem_" + std::to_string(shop.curChestInfo->itemId);
        if (!DataCache::Find<TableShopDaliyChest>(item->Extra)) return "TableShopDaliyChest_" + std::to_string(item->Extra);
    }
    for (auto& offer : shop.curBoostInfos) {
        auto boost = DataCache::Find<TableBoostItem>(offer->itemId);
        if (!boost || boost->Weight <= 0) return "TableBoostItem_" + std::to_string(offer->itemId);
    }
    return "";
}

void CompShop::Parse(LocalUser& self, const std::string& data) {
    buildIndexes();
    CompShop saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    isSend = false;
    CheckInterruptSign();
    if (signInDays >= 7) signInState = true;
    for (auto time : {&lastSignTime, &lastUpdateItemTime, &lastReceiveCashTime})
        if (*time <= DateTime::min() || *time >= DateTime::max()) *time = DateTime::now();

    auto reason = fault(*this);
    if (reason.empty()) return;
    LocalData::OnDamage("CompShop", data, reason);
    curChestInfo = nullptr; // today's offers are drawn anew at login
    curBoostInfos.clear();
    FireBaseSDK::LogDataReset(NetErrorCode::ShopDataReset, reason);
}

void CompShop::SetDefaultData(LocalUser& self) {
    buildIndexes();
    *this = {};
    // A new player can sign in and claim at once.
    lastSignTime = lastUpdateItemTime = lastReceiveCashTime = DateTime::now().addDays(-1);
}

// ---------- from day to day ----------

void CompShop::RandomBoostOffers() {
    curBoostInfos.clear();
    for (int id : BoostLogic::RandomBoostList(3)) {
        curBoostInfos.push_back(std::make_shared<GoodsInfo>());
        curBoostInfos.back()->itemId = id;
    }
}

void CompShop::OnNewDay(LocalUser& self) {
    curChestInfo = nullptr;
    curBoostInfos.clear();
}

void CompShop::OnUserTimeChange(double time) {
    if (curBoostInfos.empty()) RandomBoostOffers();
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
    if (DateTime::now() >= Util::GetNextDay(GetNextSignTime())) continuitySignInDays = 0;
    if (signInDays >= 30 && !HasSigned()) signInDays = 0;
}

void CompShop::SetSignInOpen() {
    if (signInOpenTime.isMin()) signInOpenTime = DateTime::now();
}

bool CompShop::SignIn(int day, NetMessageBase& rep) {
    if (lastSignTime > DateTime::now()) return rep.Refuse("17_pop_WrongTimePop_title");
    if (HasSigned()) return rep.Refuse(Refusal::AlreadyCollected);
    if (day != signInDays + 1) return rep.InvalidValue(NetErrorCode::DailyRewardDayError, day), false;
    auto row = DataCache::Find<TableDailyReward>(day);
    if (!row) return rep.TableError<TableDailyReward>(day), false;

    auto& bag = LocalData::GetComp<CompBag>();
    bag.AddReward({RewardType::Item, row->ItemID, int(row->Number)}, true);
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
int CompShop::CashClaimsToday() const { return DateTime::now() < GetNextGetSuperCashTime() ? curReceiveCashCount : 0; }

DateTime CompShop::GetNextSkinWatchTime() const { return Util::GetNextDay(lastFreeSkinTime); }

bool CompShop::GetDailyCashReward(int count, NetMessageBase& rep) {
    if (lastReceiveCashTime > DateTime::now()) return rep.Refuse("17_pop_WrongTimePop_title");
    if (count != CashClaimsToday() + 1) return rep.InvalidValue(NetErrorCode::DailyCashRewardCountError, count), false;
    auto row = DataCache::Find<TableDailySuperCash>(count);
    if (!row) return rep.TableError<TableDailySuperCash>(count), false;

    LocalData::GetComp<CompBag>().AddReward({RewardType::Item, row->ItemId, row->CostSuperCash}, true);
    curReceiveCashCount = count;
    lastReceiveCashTime = DateTime::now();
    isSend = false;
    return true;
}
