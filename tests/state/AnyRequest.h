/*
 * Throws requests of random kind and with random arguments at the player's save and sorts them by
 * their reply. Listeners on the reply events put the code of each answer into one shared field;
 * ask() resets it, sends the request, pumps the event queue and reads it back. A refusal is then
 * checked against the save as it was before. Tests either call ask() with a request of their own
 * or let askAnything() draw one from the table at the end.
 */
#pragma once
#include "SameSave.h"
#include "Session.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/tables/Tables.h"
#include "state/events/CompActivity.h"
#include "state/events/CompRandomEvents.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/requests/NetUtils.h"
#include "state/requests/Request.h"
#include <cmath>
#include <functional>
#include <limits>
#include <random>

namespace N = NetUtils;

// Sends requests of every kind and holds each to the one rule: a refusal changes nothing.
struct AnyRequest : Session {
    // A fixed seed, so a failing play can be repeated; one draw more or less shifts all that
    // follow.
    std::mt19937 dice{1};
    // done counts whatever was not refused, also a request that got no reply.
    int refused = 0, done = 0;
    std::string asked;   // what was asked for last
    // 1 checks every request, 50 about one in fifty. It must not be 0, since it is the divisor in
    // any().
    int checkOneIn = 1;  // long plays compare the save less often
    double huge = 1e300; // the largest amount asked for

    AnyRequest() { listen(); }
    void listen() {
        // Replies still waiting from earlier are handed out before the listeners exist, so they
        // are not taken for answers to the first request.
        QEventMgr::I().Update();
        for (auto& request : Request::All())
            if (request.reply && request.name != "AccountLogin")
                QEventMgr::I().addEvent(request.reply, this, [this](const EventData& data) {
                    // Replies have different types. Going through JSON into the common base reads
                    // the result code from each of them without knowing the type.
                    auto& reply = std::any_cast<const AnyRecord&>(data);
                    NetMessageBase base;
                    if (fromJson(toJson(reply.record.get(), *reply.type), base)) result = base.result;
                });
    }
    // The listeners capture this and must not outlive it.
    ~AnyRequest() override { QEventMgr::I().removeAllEvent(this); }

    // The whole save as text, so a change anywhere in it can be noticed.
    static std::string state() { return LocalData::GetUser().Extra->ToJson(); }

    // True when it was carried out.
    template <class Request> bool ask(const std::string& what, Request request) {
        asked = what;
        bool check = any(checkOneIn) == 0;
        if (check) comp<CompActivity>().RefreshActivity(); // what time alone brings is no one's doing
        // Taken after the refresh above, or the changes it makes would be blamed on the request.
        auto before = check ? state() : "";
        // Stays -1 when no reply arrives, which keeps an old answer from being read as the new
        // one.
        result = -1;
        up.tips.clear();
        request();
        // Taken before Update, so what other listeners do on the news is not counted as the
        // request's work. Whether it was refused is known only after Update, hence the check
        // further down.
        auto after = check ? state() : "";
        QEventMgr::I().Update();
        if (result > 0) { EXPECT_TRUE(sameSave(before, after)) << what << " was refused"; }
        if (result > 0 && up.tips.size() > 1) ADD_FAILURE() << what << " told twice why not";
        (result > 0 ? refused : done)++;
        return result == 0;
    }

    void expectSoundWallet() {
        // Infinity would pass a plain comparison with zero, so finiteness is asked for too. A
        // failure leaves only this method; the calling test goes on.
        for (auto& [type, amount] : comp<CompCash>().cashDic)
            ASSERT_TRUE(std::isfinite(amount) && amount >= 0) << "currency " << type << ": " << amount;
    }

    // Gives 0 to count - 1; count must be above zero.
    int any(int count) { return int(dice() % unsigned(count)); }
    // A value listed twice is twice as likely.
    template <class T> T pick(std::initializer_list<T> list) { return list.begin()[any(int(list.size()))]; }
    // An id from the tables, or one that can't be.
    template <class T> int anyId(int T::*column) {
        auto& rows = DataCache::GetTable<T>();
        // Seven times in eight a real id. An empty table falls through to a plain number, because
        // any(0) would divide by zero.
        return any(8) && !rows.empty() ? rows[any(int(rows.size()))].*column : anyNumber();
    }
    int anyNumber() {
        // The two limits are there for arithmetic that overflows, such as adding one to the
        // largest or negating the smallest.
        return pick({0, 1, 2, 3, 5, 30, -1, -7, 5001, std::numeric_limits<int>::max(), std::numeric_limits<int>::min()});
    }
    double anyAmount() { return pick({0.0, 1.0, 12.5, -5.0, huge, double(NAN), double(INFINITY), -double(INFINITY)}); }

    // One request of any kind, with arguments that may fit or not.
    void askAnything() {
        auto& kind = kinds[any(int(kinds.size()))];
        ask(kind.name, kind.send);
    }

private:
    // The current mine is listed twice and so gets half the picks. All four entries are worked out
    // before one is chosen, so the draws are spent either way.
    int mine() { return pick({comp<CompMap>().curAreaId, comp<CompMap>().curAreaId, 4001 + any(5), anyId(&TableMine::MineId)}); }
    int tier() { return any(4) ? 1 + any(12) : anyNumber(); }
    int boss() { return any(3) ? 1 + any(5) : anyId(&TableSuperBoss::Id); }
    int small() { return any(8); }
    int count() { return any(3) ? small() : anyNumber(); }
    AreaType area() { return AreaType(pick({1, 1, 2, 3, -1, 9})); }
    BuyType buy() { return BuyType(any(4)); }

    struct RequestKind {
        const char* name;
        std::function<void()> send;
    };
    // The arguments are drawn when a request is sent, not when this table is built, so the same
    // entry asks for something else each time.
    const std::vector<RequestKind> kinds = {
        {"UseSkin", [this] { N::UseSkin(anyId(&TableSkin::Id)); }},
        {"TouchSkin", [this] { N::TouchSkin(anyId(&TableSkin::Id)); }},
        {"UnlockMap: map", [this] { N::UnlockMap(UnlockType::Map, anyId(&TableMap::MapId), buy()); }},
        {"UnlockMap: mine", [this] { N::UnlockMap(UnlockType::Area, mine(), buy()); }},
        {"UnlockMap: block", [this] { N::UnlockMap(UnlockType::Block, small(), buy()); }},
        {"UnlockMap: block mine", [this] { N::UnlockMap(UnlockType::BlockArea, mine(), buy()); }},
        {"UnlockMap: difficulty", [this] { N::UnlockMap(UnlockType::BlockAreaDifficulty, small(), DifficultyType(any(5))); }},
        {"UnlockTier",
         [this] {
             // Two times in three the tier right below the deepest one, so that long plays really
             // get deeper; without an area any tier is tried.
             auto area = comp<CompMap>().GetAreaInfo();
             N::UnlockTier(mine(), area && any(3) ? area->tier + 1 : tier(), buy(), any(2));
         }},
        {"EnterMap", [this] { N::EnterMap(mine()); }},
        {"EndMap", [this] { N::EndMap(mine()); }},
        {"AdBoost", [this] { N::AdBoost(mine(), AdBoostTargetType(any(4))); }},
        {"OpeBarrier", [this] { N::OpeBarrier(OpeBarrierType(any(5)), mine(), tier(), !any(4)); }},
        {"Revive", [this] { N::Revive(mine()); }},
        {"AreaUpgrade", [this] { N::AreaUpgrade(mine(), count(), area(), tier(), true); }},
        {"CollectCash", [this] { N::CollectCash(CollectType(any(5)), mine(), any(2), anyAmount()); }},
        {"Hire", [this] { N::BuyManager(mine(), area(), 1); }},
        {"OpeBoss", [this] { N::OpeBoss(OpeBossType(any(8)), mine(), boss(), area(), tier(), any(2), anyAmount()); }},
        {"UnlockSuperBoss", [this] { N::UnlockSuperBoss(any(2)); }},
        {"RerollSuperBoss", [] { N::RerollSuperBoss(); }},
        {"UpgradeSuperBoss", [this] { N::UpgradeSuperBoss(boss(), any(2)); }},
        {"BuyItem", [this] { N::BuyItem(ItemType(any(12)), anyId(&TableItem::Id), buy()); }},
        {"UseItem", [this] { N::UseItem(anyId(&TableItem::Id), count()); }},
        {"BuyGoods", [this] { N::BuyGoods(ShopGoodsType(any(5)), small()); }},
        {"GetMonthGoodsReward", [this] { N::GetMonthGoodsReward(small()); }},
        {"SignIn", [this] { N::SignIn(count()); }},
        {"GetDailySuperCashReward", [this] { N::GetDailySuperCashReward(count()); }},
        {"UseCodeReward", [this] { N::UseCodeReward(count()); }},
        {"UpgradeResearch", [this] { N::UpgradeResearch(anyId(&TableResearch::researchId)); }},
        {"UnlockResearchPoint", [this] { N::UnlockResearchPoint(anyId(&TableResearch::researchId)); }},
        {"BuyResearchPoint", [this] { N::BuyResearchPoint(40000 + small(), count()); }},
        {"ResetResearch", [this] { N::ResetResearch(any(2) ? 40000 + small() : anyNumber()); }},
        {"StartActivity", [this] { N::StartActivity(anyId(&TableActivity::ActivityId)); }},
        {"BuyActivityTime", [] { N::BuyActivityTime(); }},
        {"GetActivityReward", [this] { N::GetActivityReward(anyId(&TableActivity::ActivityId), any(2)); }},
        {"GetCollage", [this] { N::GetCollage(anyId(&TableCollage::CollectionID)); }},
        {"ChangeCollageState", [this] { N::ChangeCollageState(anyId(&TableCollage::CollectionID)); }},
        {"ReceiveTaskReward", [this] { N::ReceiveTaskReward(anyId(&TableMission::MissionId)); }},
        {"FinishRandomEvent",
         [this] {
             // Drawn once for both calls: one time in three the event is chosen first, so that
             // finishing it has a chance to succeed.
             int id = small();
             if (!any(3)) LocalData::GetComp<CompRandomEvents>().ChooseEvent(id);
             N::FinishRandomEvent(id);
         }},
        {"OpeExplore", [this] { N::OpeExplore(OpeExploreType(any(7)), anyId(&TableExplore::Id)); }},
        {"LikeGame", [] { N::LikeGame(ScorePopPos::SetUI); }},
    };

    // Code of the latest reply: 0 carried out, above 0 refused, -1 none yet.
    int result = -1;
};
