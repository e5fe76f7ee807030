// How long the game lasts: players who live with it for weeks.
//
//     build/release/life                        the tables of bench/README.md; all players at once on several cores
//     build/release/life regular 30 [SEED]      the diary of one of them, named as in the table: "no films"
//     build/release/life ... --tables DIR       with other numbers than those in assets/data
//     build/release/life regular 30 1 DIR       leaves the game in that data folder and tells how to play on

#include "Paths.h"
#include "Player.h"
#include "core/Files.h"
#include "core/Storage.h"
#include "core/constants/LocalKey.h"
#include "state/guidance/CompGuide.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cstring>
#include <sys/wait.h>
#include <unistd.h>

// Simulates players with fixed habits and prints how far and how fast they get. Without a player's
// name, main hands over to printTables, which forks a process for each pair of habits and seed;
// the child starts the game, lets rows live the life and leaves two table lines in a temporary
// file that the parent reads back afterwards. With a name, one life runs in the main process and
// its totals are printed, optionally after a save is written. In both paths startGame runs before
// the Player is made.
static const Habits AllHabits[] = {
    {.name = "regular"},
    {.name = "casual", .sessions = 2, .minutes = 10, .films = 2},
    {.name = "no films", .films = 0},
    {.name = "four hours a day", .sessions = 8, .minutes = 30},
    {.name = "two visits a week", .sessions = 1, .days = 2},
    {.name = "never rebuilds", .rebuilds = false},
    {.name = "no boosts", .boosts = false},
    {.name = "no chests", .chests = false},
    {.name = "no research", .studies = false},
};
constexpr int Days = 60, LastDay = 120; // who hasn't seen the last mine by then goes on until that day
constexpr unsigned Seeds = 3;
constexpr int Cores = 4;

double sum(const std::map<std::string, double>& amounts) {
    double all = 0;
    for (auto& [what, amount] : amounts) all += amount;
    return all;
}

static void print(const char* title, const std::map<std::string, double>& amounts) {
    printf("%s:", title);
    for (auto& [what, amount] : amounts) printf(" %s %.0f,", what.c_str(), amount);
    printf("\n");
}

// Two rows of the tables: how long the game lasts, and the minutes of play until each new thing.
static std::string rows(const Habits& habits, unsigned seed) {
    // Takes snapshots at day 30 and day 60 of one continuous life, since live() adds days to those
    // already lived.
    Player player(habits, false);
    player.live(30);
    auto month = player.progress();
    int dull = player.dullVisits;
    player.live(Days - 30);
    auto end = player.progress();
    int allDull = player.dullVisits;
    // Worked out before the loop below, which may play on up to day 120: the daily averages divide
    // by 60 days and would come out too high if later gems were counted.
    double earned = sum(player.earned) / Days, spent = sum(player.spent) / Days, dry = player.dry / player.played;
    while (!player.firstTimes.contains("mine 4035") && player.livedDays() < LastDay) player.live(1);

    // First times are kept in days: 0.02 prints as "29 min", 0.5 as "12.0 h" and 2.25 as "day 3",
    // because days are counted from one. A thing never reached prints "-".
    auto at = [&](const char* what) {
        auto first = player.firstTimes.find(what);
        char text[32] = "-";
        if (first != player.firstTimes.end()) {
            double days = first->second;
            if (days < 1 / 24.0) snprintf(text, sizeof text, "%.0f min", days * 1440);
            else if (days < 0.6) snprintf(text, sizeof text, "%.1f h", days * 24);
            else snprintf(text, sizeof text, "day %.0f", days + 1);
        }
        return std::string(text);
    };
    char text[512];
    // Paired columns show day 30, then day 60, except dull visits: that counter runs on, so the
    // second figure is the difference, the visits of days 31 to 60 alone.
    snprintf(text, sizeof text,
             "| %s %u | %s | %s | %s | %s | %s | %s | %.0f, %.0f | %.0f, %.0f | %.0f, %.0f | %.0f, %.0f | %d, %d | %.0f%% |\n",
             habits.name.c_str(), seed, at("mine 4002").c_str(), at("mine 4003").c_str(), at("map 1002").c_str(),
             at("map 1003").c_str(), at("map 1004").c_str(), at("mine 4035").c_str(), month["research"], end["research"],
             month["revives"], end["revives"], month["mainland mines"], end["mainland mines"], earned, spent, dull,
             allDull - dull, 100 * dry);
    std::string both = text;
    both += "| " + habits.name + " " + std::to_string(seed) + " |";
    // The order must match the second header in printTables, where "map 1201" stands under
    // research and "map 1101" under mainland.
    for (auto what : {"shop", "films", "map", "missions", "expeditions", "outfits", "sign-in", "mine 4002", "revived", "map 1201",
                      "badges", "chance meetings", "map 1101", "fairs", "super manager 1"}) {
        auto minutes = player.firstMinutes.find(what);
        both += minutes == player.firstMinutes.end() ? " - |" : " " + std::to_string(int(minutes->second)) + " |";
    }
    return both + "\n";
}

// The game knows one player at a time, so each lives in a process of his own.
static void printTables(const std::string& tables) {
    std::vector<FILE*> answers;
    int running = 0;
    for (auto& habits : AllHabits)
        for (unsigned seed = 1; seed <= Seeds; seed++) {
            // Opened before the fork so that parent and child share it. The list keeps the order
            // of the table, whichever child finishes first.
            answers.push_back(tmpfile());
            // The first four children start at once; from the fifth on, one must end before the
            // next begins, so no more than Cores run together.
            if (running++ >= Cores) wait(nullptr);
            // The parent gets the child's id and goes on with the loop; the child gets 0 and
            // plays.
            if (fork() > 0) continue;
            startGame(tables, seed);
            fputs(rows(habits, seed).c_str(), answers.back());
            // Needed because _exit doesn't write out stdio buffers.
            fflush(answers.back());
            _exit(0);
        }
    while (wait(nullptr) > 0) {}

    std::string lasting, openings;
    for (auto answer : answers) {
        char line[1024];
        // The file position is shared with the child, which left it at the end.
        rewind(answer);
        // Reads in the order rows wrote: first the lasting line, then the openings. A child that
        // ended without writing puts "a player died" in both tables.
        for (auto table : {&lasting, &openings}) *table += fgets(line, sizeof line, answer) ? line : "a player died\n";
    }
    printf("| player, seed | mine 2 | mine 3 | planet 2 | planet 3 | planet 4 | mine 20 | research | revives | "
           "mainland | gems a day | dull visits | dry |\n"
           "|---|---|---|---|---|---|---|---|---|---|---|---|---|\n%s\n"
           "| player, seed | shop | films | map | missions | expeditions | outfits | sign-in | mine 2 | revive | research | "
           "badges | meetings | mainland | fairs | super manager |\n"
           "|---|---|---|---|---|---|---|---|---|---|---|---|---|---|---|---|\n%s",
           lasting.c_str(), openings.c_str());
}

int main(int argc, char** argv) {
    std::string tables = SourceDir() + "/assets/data";
    // Recognised only as the last two arguments, then dropped from argc so that the checks by
    // position below don't see them.
    if (argc > 2 && !strcmp(argv[argc - 2], "--tables")) tables = argv[argc - 1], argc -= 2;
    if (argc < 2) return printTables(tables), 0;
    auto habits = std::ranges::find(AllHabits, argv[1], &Habits::name);
    if (habits == std::end(AllHabits)) return puts("nobody lives like that"), 1;
    startGame(tables, argc > 3 ? unsigned(atoi(argv[3])) : 1);
    Player player(*habits, true);
    player.live(argc > 2 ? atoi(argv[2]) : 30);
    if (argc > 4) {
        // Must come before dataDir() is asked for the path of settings.json.
        Files::setDataDir(argv[4]);
        LocalData::GetComp<CompGuide>().PlayCarToon(true);
        for (auto& planet : LocalData::GetComp<CompMap>().mapList) // he knows how a mine works
            for (auto& mine : planet->areaList) NetUtils::SyncGameGuide(mine->mineId, 3);
        // Taken after the guide changes above, so that the save includes them.
        std::string save = LocalData::GetUser().toJson();
        QStorage::I().open(Files::dataDir() + "/settings.json");
        QStorage::I().setString(LocalKey::DATA_KEY + std::string("Default"), save);
        QStorage::I().flush();
        printf("build/release/driver --data %s --now %s\n", argv[4], DateTime::now().toText().c_str());
    }
    print("gems earned", player.earned);
    print("gems spent", player.spent);
    print("did", player.did);
    for (auto& minutes : player.landMinutes) {
        printf("mainland mines took, in minutes:");
        for (double m : minutes) printf(" %.0f", m);
        printf("\n");
    }
}
