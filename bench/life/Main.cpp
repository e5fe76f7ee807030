// How long the game lasts: players who live with it for weeks.
//
//     build/release/life                        the table of bench/README.md
//     build/release/life regular 30 [SEED]      the diary of one of them; also casual, "no films"
//     build/release/life ... --tables DIR       with other numbers than those in assets/data
//     build/release/life regular 30 1 DIR       leaves the game in that data folder: `driver --data DIR` plays on

#include "Player.h"
#include "core/Files.h"
#include "core/Storage.h"
#include "core/constants/LocalKey.h"
#include "state/guidance/CompGuide.h"
#include "state/mines/CompMap.h"
#include "state/requests/NetUtils.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cstring>

static const Habits AllHabits[] = {{"regular", 4, 15, 5}, {"casual", 2, 10, 2}, {"no films", 4, 15, 0}};
constexpr int Days = 60;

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

static std::string row(const Habits& habits, unsigned seed) {
    Player player(habits, false);
    player.live(30);
    auto month = player.progress();
    int dull = player.dullVisits;
    player.live(Days - 30);
    auto end = player.progress();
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
    snprintf(text, sizeof text,
             "| %s %u | %s | %s | %s | %s | %s | %s | %.0f, %.0f | %.0f, %.0f | %.0f, %.0f | %.0f, %.0f | %d, %d | %.0f%% |",
             habits.name.c_str(), seed, at("mine 4002").c_str(), at("mine 4003").c_str(), at("map 1002").c_str(),
             at("map 1003").c_str(), at("map 1004").c_str(), at("mine 4035").c_str(), month["research"], end["research"],
             month["revives"], end["revives"], month["mainland mines"], end["mainland mines"], sum(player.earned) / Days,
             sum(player.spent) / Days, dull, player.dullVisits, 100 * player.dry / player.played);
    return text;
}

// Minutes of play until each new thing; the first pieces of an exhibit lie in the mine.
static std::string openings(const Habits& habits, unsigned seed) {
    Player player(habits, false);
    player.live(5);
    std::string text = "| " + habits.name + " " + std::to_string(seed) + " |";
    for (auto what : {"shop", "films", "map", "missions", "expeditions", "outfits", "sign-in", "mine 4002", "revived", "map 1201",
                      "badges", "chance meetings", "map 1101", "fairs", "super manager 1"}) {
        auto minutes = player.firstMinutes.find(what);
        text += minutes == player.firstMinutes.end() ? " - |" : " " + std::to_string(int(minutes->second)) + " |";
    }
    return text;
}

int main(int argc, char** argv) {
    std::string tables = SOURCE_DIR "/assets/data";
    if (argc > 2 && !strcmp(argv[argc - 2], "--tables")) tables = argv[argc - 1], argc -= 2;
    if (argc < 2) {
        printf("| player, seed | mine 2 | mine 3 | planet 2 | planet 3 | planet 4 | mine 20 | research | revives | "
               "mainland | gems a day | dull visits | dry |\n"
               "|---|---|---|---|---|---|---|---|---|---|---|---|---|\n");
        for (auto& habits : AllHabits)
            for (unsigned seed : {1, 2, 3}) {
                startGame(tables, seed);
                puts(row(habits, seed).c_str());
            }
        printf(
            "\n| player, seed | shop | films | map | missions | expeditions | outfits | sign-in | mine 2 | revive | research | "
            "badges | meetings | mainland | fairs | super manager |\n"
            "|---|---|---|---|---|---|---|---|---|---|---|---|---|---|---|---|\n");
        for (auto& habits : AllHabits)
            for (unsigned seed : {1, 2, 3}) {
                startGame(tables, seed);
                puts(openings(habits, seed).c_str());
            }
        return 0;
    }
    auto habits = std::ranges::find(AllHabits, argv[1], &Habits::name);
    if (habits == std::end(AllHabits)) return puts("nobody lives like that"), 1;
    startGame(tables, argc > 3 ? unsigned(atoi(argv[3])) : 1);
    Player player(*habits, true);
    player.live(argc > 2 ? atoi(argv[2]) : 30);
    if (argc > 4) {
        Files::setDataDir(argv[4]);
        LocalData::GetComp<CompGuide>().PlayCarToon(true);
        for (auto& planet : LocalData::GetComp<CompMap>().mapList) // he knows how a mine works
            for (auto& mine : planet->areaList) NetUtils::SyncGameGuide(mine->mineId, 3);
        std::string save = LocalData::GetUser().toJson();
        QStorage::I().open(Files::dataDir() + "/settings.json");
        QStorage::I().setString(LocalKey::DATA_KEY + std::string("Default"), save);
        QStorage::I().flush();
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
