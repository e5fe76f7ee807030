/*
 * Plays thirty days of the game by requests and checks that the save stays sound and that chance
 * is repeatable. playMonth() drives it: a morning of daily claims, then three visits with mining
 * and random requests, each followed by time away, and checks at the end of the day. Time passes
 * only as the test moves the clock, so a month takes no real waiting. The test then resets
 * everything to the same start, plays again and compares the two final states.
 */
#include "AnyRequest.h"
#include "Paths.h"
#include "core/Files.h"
#include "core/Reset.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "rules/ActivityLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/events/CompActivity.h"
#include "state/events/CompMission.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/requests/ShopRequests.h"
#include <algorithm>

// A month in the life of a player who comes back three times a day.
struct MonthTest : AnyRequest {
    static constexpr double Step = 10, Hour = 3600;
    const DateTime start = DateTime::now();

    static CompMap& map() { return comp<CompMap>(); }
    // Follows the current mine, so in the event mine or at home it gives the cash that is spent
    // there.
    static double gold() { return comp<CompCash>().GetCash(MapLogic::CurrentCashType()); }

    void playMonth() {
        checkOneIn = 100;
        huge = 100;
        for (int day = 1; day <= 30 && !HasFailure(); day++) {
            SCOPED_TRACE("day " + std::to_string(day));
            morning(day);
            // A visit of 90 steps of 10 seconds is a quarter of an hour, followed by three hours
            // away. The event is played on the second visit.
            for (int visit = 0; visit < 3 && !HasFailure(); visit++) {
                playMine(90);
                if (visit == 1) playEvent();
                for (int i = 0; i < 10; i++) askAnything();
                away(3 * Hour);
            }
            if (day == 10) setClockBack();
            expectSoundWallet();
            expectSameAfterReading();
            // Sleeps past midnight until 9 o'clock, so the next morning() falls on a new date.
            away(Util::GetSecondsToNextDay() + 9 * Hour);
        }
    }

    // Sign-in and daily gems name the number they claim, which is one more than those already
    // taken.
    void morning(int day) {
        ask("SignIn", [] { NetUtils::SignIn(comp<CompShop>().signInDays + 1); });
        ask("GetDailySuperCashReward", [] { NetUtils::GetDailySuperCashReward(comp<CompShop>().CashClaimsToday() + 1); });
        // The lists here are copied before walking over them, because a request may change the
        // original and leave the loop on a stale position.
        for (auto& offer : std::vector(comp<CompShop>().curBoostInfos))
            ask("BuyItem", [&] { NetUtils::BuyItem(ItemType::OnlineBoost, offer->itemId, BuyType::SuperCash); });
        for (auto& item : std::vector(comp<CompBag>().items)) // chests and boosts
            ask("UseItem", [&, id = item->id] { NetUtils::UseItem(id, 1); });
        for (auto& mission : std::vector(comp<CompMission>().missionList))
            ask("ReceiveTaskReward", [&] { NetUtils::ReceiveTaskReward(mission->missionId); });
    }

    // Works in the current mine and buys whatever can be paid, the cheapest things first.
    void playMine(int steps) {
        for (int i = 0; i < steps && !HasFailure(); i++) {
            auto area = map().GetAreaInfo();
            int mine = area->mineId;
            // At least 0.5 per second is assumed, which makes 5 per step, so a mine that earns
            // nothing yet can still pay for its first steps.
            double income = std::max(Calculation::I().GetMineCalculator(mine)->gainPerSecond, 0.5) * Step;
            NetUtils::SendGainCash(mine, income);
            ask("UnlockTier", [&] { NetUtils::UnlockTier(mine, area->tier + 1, BuyType::Cash, false); });
            if (area->barrierInfo)
                for (auto step : {OpeBarrierType::Open, OpeBarrierType::Cd, OpeBarrierType::Clear})
                    ask("OpeBarrier", [&] { NetUtils::OpeBarrier(step, mine, area->tier + 1, false); });
            // Again a copy, as the slots may change while requests are made.
            for (auto& slot : std::vector(area->tierInfos)) {
                auto type = slot->areaType;
                if (slot->bossId == 0) ask("Hire", [&] { NetUtils::BuyManager(mine, type, slot->tier); });
                // In a visit of 90 steps this comes at steps 0, 30 and 60, so every five minutes.
                if (i % 30 == 0)
                    ask("UseSkill", [&] { NetUtils::OpeBoss(OpeBossType::UseSkill, mine, slot->bossId, type, slot->tier); });
                // Tries the big step first and spends only when the price is below a third of the
                // gold: with 300 in hand, less than 100. Price and gold are read anew each time,
                // so 10 levels may follow 50 in the same step.
                for (int levels : {50, 10, 1})
                    if (Calculation::I().UpgradeCost(mine, type, slot->tier, levels) < gold() / 3)
                        ask("AreaUpgrade", [&] { NetUtils::AreaUpgrade(mine, levels, type, slot->tier, true); });
            }
            ask("Revive", [&] { NetUtils::Revive(mine); });
            // Clock and frame move by the same 10 seconds; otherwise timers and dates would drift
            // apart.
            Clock::advance(Step);
            frame(Step);
        }
    }

    void playEvent() {
        auto event = comp<CompActivity>().curActivity;
        if (!event) return;
        ask("GetActivityReward", [&] { NetUtils::GetActivityReward(event->id, false); });
        // Remembered before entering the event mine, since the current mine is what entering
        // changes.
        int home = map().curAreaId;
        ask("StartActivity", [&] { NetUtils::StartActivity(event->id); });
        // Plays there only if the request went through; otherwise the 40 steps would be spent in
        // the wrong mine.
        if (ask("EnterMap", [] { NetUtils::EnterMap(ActivityLogic::ActivityMineId); })) playMine(40);
        ask("EnterMap", [&] { NetUtils::EnterMap(home); });
    }

    // The game is closed and started again later.
    void away(double seconds) {
        // Saving and logging out come before the clock moves, so the time counts as absence and
        // not as play. Idle income is collected after the login.
        LocalData::ForceSave();
        LocalData::Logout(false);
        Clock::advance(seconds);
        NetUtils::AccountLogin("Default");
        NetUtils::EnterMap(map().curAreaId);
        ask("CollectCash", [] { NetUtils::CollectCash(CollectType::AllMap, 0, false, 0); });
    }

    // The clock goes two hours back and then forward again, so hardly any time has passed in the
    // end. The mine may gain at most 60 seconds of idle income; counting the way forward would
    // give 7200.
    void setClockBack() {
        double before = map().GetAreaInfo(4001)->storeCash;
        Clock::advance(-2 * Hour);
        run(5);
        Clock::advance(2 * Hour);
        run(5);
        EXPECT_LE(map().GetAreaInfo(4001)->storeCash,
                  before + 60 * Calculation::I().GetMineIdleCashPerSecond(map().GetAreaInfo(4001)))
            << "two hours for nothing";
    }

    // What is written is what was played.
    void expectSameAfterReading() {
        LocalData::ForceSave();
        // A second user reads the save, so the one being played is left as he is for the
        // comparison.
        LocalUser read("Default");
        read.Load(saved());
        for (auto& name : {"CompMap", "CompCash", "CompBag", "CompSkin", "CompResearch", "CompExhibits", "CompMission"})
            EXPECT_TRUE(sameSave(part(state(), name), part(read.Extra->ToJson(), name))) << name;
    }
    static std::string part(const std::string& extra, const std::string& name) {
        auto part = nlohmann::ordered_json::parse(extra)[name];
        // Erasing a field that is not there does nothing, so one list serves all the parts.
        for (auto field : {"HireBossId", "RerollCount", "PreSuperBossId"}) part.erase(field); // not read back
        return part.dump();
    }
};

TEST_F(MonthTest, AMonthLeavesASoundSaveThatTheSameSeedRepeats) {
    playMonth();
    // After a failure the month stopped early, and its end is no measure for a second run.
    if (HasFailure()) return;
    auto end = state();
    EXPECT_GT(map().GetAreaInfo(4001)->reviveLevel, 0) << "he got on";
    EXPECT_GT(comp<CompShop>().continuitySignInDays, 20);

    // Clock and both seeds must be what the first run started from, and they are set before the
    // login, or the two months would part.
    resetAll();
    Files::setAssetDir(BuildDir() + "/assets");
    Clock::set(start);
    Util::Seed(7);
    dice.seed(1);
    NetUtils::AccountLogin("Default");
    listen();
    playMonth();
    EXPECT_TRUE(sameSave(end, state()));
}
