/*
 * Lives through a number of days on a clock that is moved by hand: live() sets it to the start of
 * each session, visit() logs in and collects, and work() alternates chores and purchases until the
 * session's time is used up. Within a session the time goes by in pass(), which digs, advances the
 * clock and lets saves and events catch up in small steps. Two times run side by side: `played`
 * counts seconds of play and bounds the stays, while the clock's distance from `born` gives the
 * days of the diary and of the first times.
 */
#include "Player.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/constants/Cash.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MainlandRows.h"
#include "rules/MapLogic.h"
#include "state/Upward.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include <algorithm>

constexpr double Patience = 120; // he waits that long for his next purchase before he looks elsewhere
constexpr double FilmTime = 30;
constexpr double FirstVisit = 3600;

// Puts itself in place as the receiver when built and takes itself out when destroyed. It keeps a
// reference to the player, who owns it and so outlives it.
struct Player::Ears : Upward {
    Player& player;
    explicit Ears(Player& player) : player(player) { Set(this); }
    ~Ears() override { Set(nullptr); }
    void ShowUI(UIId id, std::any) override {
        // The flag is only ever raised here: a later window of another kind doesn't clear it.
        player.visitor |= id == UIId::RandomEventUI;
        if (id == UIId::GiftPop) player.tell("sees a pack on sale");
    }
    void ShowTaskPop(const TableBlockReward&) override { player.did["mainland tasks"]++; }
    void ShowTaskPop(const std::vector<int>& tasks) override {
        player.did["fair tasks"] += double(tasks.size());
        player.remember("fair task " + std::to_string(tasks.back()));
    }
    UIId GetTopShownUI() override { return UIId::Game; }
    bool CheckUIOpen(UIId id) override { return id == UIId::Game; }
    bool CanShowCollage() override { return true; }
    bool NetAvailable() override { return true; }
    // The same budget that film() draws on, so with the last film taken the answer is already no
    // while that film runs.
    bool VideoLoaded() override { return player.films > 0; }
};

Player::Player(const Habits& habits, bool diary) : habits(habits), diary(diary), ears(std::make_unique<Ears>(*this)) {}
Player::~Player() = default;

void Player::live(int days) {
    // Goes on from `day`, so live(7) twice plays days 0 to 6 and then 7 to 13.
    for (int last = day + days; day < last; day++) {
        // Spreads the playing days over the week: he plays when the whole part of day * days / 7
        // has grown since yesterday. With 5 days he plays on days 0, 2, 3, 5 and 6 and skips 1
        // (5/7 is still 0) and 4 (20/7 is 2, as 15/7 was).
        if (day > 0 && day * habits.days / 7 == (day - 1) * habits.days / 7) continue;
        for (int i = 0; i < habits.sessions; i++) {
            // Sessions spread over 14 hours: four of them start 0:00, 4:40, 9:20 and 14:00 after
            // the hour of his birth. The max keeps a single session from dividing by zero.
            auto at = born.addSeconds(day * 86400.0 + i * 14 * 3600.0 / std::max(habits.sessions - 1, 1));
            // The clock never goes back: when a session has run past the start of the next, that
            // one follows at once.
            if (at > DateTime::now()) Clock::set(at);
            visit(visits ? habits.minutes * 60 : FirstVisit);
        }
        // Set to zero first, or the sum below would contain yesterday's value. What gems() hasn't
        // booked ends up here: with 50 held, 30 spent and 20 earned otherwise, digging gets 60.
        earned["digging"] = 0; // levels and revives
        earned["digging"] = gemsHeld() + sum(spent) - sum(earned);
        if (!diary) continue;
        printf("== after day %d: gems %.0f", day + 1, gemsHeld());
        for (auto& [goal, done] : progress()) printf(", %s %.0f", goal.c_str(), done);
        printf("; dull visits %d; dry %.0f of %.0f min\n== in his purse:", dullVisits, dry / 60, played / 60);
        for (auto& row : DataCache::GetTable<TableCashType>())
            if (double held = comp<CompCash>().GetCash(row.CashType)) printf(" %d %s,", row.CashType, shortly(held).c_str());
        printf("\n");
    }
}

void Player::visit(double seconds) {
    visits++;
    films = habits.films;
    // Taken before the login, so that whatever the login itself brings counts as progress too.
    auto before = progress();
    NetUtils::AccountLogin("bench");
    mineId = map().curAreaId;
    NetUtils::EnterMap(mineId);
    for (auto& land : map().mapList)
        for (auto& mine : land->areaList)
            if (mine->storeCash > 0) NetUtils::CollectCash(CollectType::SingleArea, mine->mineId, false, 0);
    lastChores = -60;
    work(seconds);
    // places() must not be empty here, which takes at least one planet with a mine.
    enter(places()[0]); // the best one goes on without him
    LocalData::Flush();
    // Compares the long goals alone: a visit that bought nothing but levels is a dull one.
    if (progress() == before) {
        dullVisits++;
        tell("dull visit");
    }
}

// He stays where he can buy, but half of the visit at most in the best place and a quarter in each other: all want to be seen.
void Player::work(double seconds) {
    std::vector<int> todo; // the places of this round
    double end = played + seconds, leave = played + seconds / 2, begun = played;
    bool bought = true; // in this round
    while (played < end) {
        chores();
        double wait = buyNext();
        endLandMine();
        // In a visit of 900 s he stays up to 450 s in the first place and 225 s in each later one.
        // The limit is looked at between purchases, so chores can carry him past it.
        if (wait <= Patience && played < leave) {
            bought = true;
            // Long waits are cut into pieces of 20 s, after which chores and prices are looked at
            // again.
            pass(wait <= 0 ? TapTime : std::min(wait, 20.0));
            continue;
        }
        // The round is over. If no place had a purchase within his patience, the whole round
        // counts as dry; `bought` starts as true so that the first plan isn't taken for such a
        // round.
        if (todo.empty()) {
            if (!bought) {
                pass(20);
                dry += played - begun;
            }
            begun = played;
            bought = false;
            todo = places();
            std::erase(todo, mineId); // he comes from there
        }
        leave = played + seconds / 4;
        // With nowhere else to go he tries the same mine again. This can't spin forever: a round
        // without purchases passes 20 s above.
        if (todo.empty()) continue;
        enter(todo.front());
        todo.erase(todo.begin());
        pass(4);
    }
}

void Player::pass(double seconds) {
    // Added at once, not step by step, so a first time noted during the steps below bears the
    // minute at which the pause ends.
    played += seconds;
    if (map().curBlockArea && map().curBlockArea->mineId == mineId) workedOnLand += seconds;
    // Steps of a second and a shorter last one: 2.5 becomes 1, 1 and 0.5.
    for (; seconds > 0; seconds -= 1) {
        double step = std::min(seconds, 1.0);
        dig(step);
        Clock::advance(step);
        LocalData::Update(step + 0.01);
        QEventMgr::I().Update();
        // Has to come before the next dig(), which needs a mine that still exists.
        if (!area()) mineId = map().curAreaId; // the fair has closed
        // A fifth per second for each station, so five seconds add up to one.
        for (int station = 1; station <= 3; station++) comp<CompMission>().UpdateTask(MissionType::MinerCount, station, step / 5);
    }
}

// Costs nothing when no film is left; otherwise the film is booked before its 30 seconds pass.
bool Player::film(const std::string& what) {
    if (films <= 0) return false;
    films--;
    did["films"]++;
    did["films for " + what]++;
    pass(FilmTime);
    return true;
}

double Player::gemsHeld() { return comp<CompCash>().GetCash(CashType::SuperCash); }

std::map<std::string, double> Player::progress() const {
    // These three are there from the start. Others, such as research, appear with their first
    // entry, and a new key makes two results unequal just as a new number does.
    std::map<std::string, double> goals{{"mines", 0}, {"revives", 0}, {"badges", 0}};
    for (auto& land : map().mapList)
        for (auto& mine : land->areaList) {
            goals["mines"]++;
            goals["revives"] += mine->reviveLevel;
            goals["badges"] += double(mine->badgeNormalList.size());
        }
    for (auto& study : comp<CompResearch>().researchList) goals["research"] += study->level;
    for (auto& boss : map().superBossList) goals["stars of super managers"] += boss->star;
    goals["super managers"] = double(map().superBossList.size());
    for (auto& skin : comp<CompSkin>().skinList) goals["outfit levels"] += skin->level;
    for (auto& block : map().blockList)
        for (auto& mine : block->areaList) goals["mainland mines"] += mine->state == LockState::Success;
    // A const method can't use did[...], which would insert a missing key.
    goals["mainland tasks"] = did.contains("mainland tasks") ? did.at("mainland tasks") : 0;
    goals["fair tasks"] = did.contains("fair tasks") ? did.at("fair tasks") : 0;
    goals["exhibit pieces"] = double(comp<CompExhibits>().collages.size());
    return goals;
}

void Player::remember(const std::string& what) {
    // try_emplace leaves a known entry alone and says so, hence the earliest time stays and is
    // told once.
    if (!firstTimes.try_emplace(what, (DateTime::now() - born) / 86400).second) return;
    firstMinutes[what] = played / 60;
    tell(what);
}

void Player::tell(const std::string& what) {
    // Comes before the check for the diary, so that the first revive is kept without one too. The
    // key drops the tier, as the full text differs from revive to revive.
    if (what.starts_with("revived")) firstMinutes.try_emplace("revived", played / 60);
    if (!diary) return;
    // Counted from his birth, not from midnight: 90061 s print as day 2, 1:01:01.
    int s = int(DateTime::now() - born);
    printf("day %2d %2d:%02d:%02d  %5d  %-30s income %8s/s  cash %8s  gems %5.0f\n", s / 86400 + 1, s / 3600 % 24, s / 60 % 60,
           s % 60, mineId, what.c_str(), shortly(income()).c_str(), shortly(cash()).c_str(), gemsHeld());
}
