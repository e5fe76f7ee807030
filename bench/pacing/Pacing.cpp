// How fast the game moves: a greedy player without boosts, films or pauses. Lower bounds, therefore.
//
//     build/release/pacing 40      40 hours
//     build/release/pacing 200 5   200 hours, and on up to the fifth mine

#include "../player/Miner.h"
#include "Paths.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/constants/Requests.h"
#include "core/tables/MapRows.h"
#include "state/requests/MineRequests.h"
#include <algorithm>
#include <cstdio>

namespace {
constexpr double MineWorth = 600; // the next mine is worth saving for that many seconds
constexpr double CollectEvery = 600;

// Plays without a break: the base class picks the purchases, pass() lets the time go by, and
// play() keeps the longest stretch between two of them.
class Tireless : public Miner {
public:
    void play(double seconds, int mineCount) {
        // Needed before the first buyNext(), which gets to tryElsewhere() and its limit.
        mines = mineCount;
        while (played < seconds) {
            double wait = buyNext();
            if (wait <= 0) {
                // A stretch is measured when a purchase ends it, so longestAt is its end, and one
                // still open when the time is up isn't counted.
                if (idle > longestWait) longestWait = idle, longestAt = played;
                idle = 0;
            }
            // Looks again after a minute at the latest: if nothing changes, a wait of 150 s
            // becomes 60, 60 and 30. It also makes Never a finite pause.
            double pause = wait <= 0 ? TapTime : std::min(wait, 60.0);
            if (wait > 0) idle += pause;
            pass(pause);
        }
        printf("longest wait between two purchases: %.0f s, at %s\n", longestWait, clockText(longestAt).c_str());
    }

private:
    int mines = 0;
    double played = 0, idle = 0, longestWait = 0, longestAt = 0, collected = 0;

    static std::string clockText(double seconds) {
        char text[32];
        int s = int(seconds);
        snprintf(text, sizeof text, "%3d:%02d:%02d", s / 3600, s / 60 % 60, s % 60);
        return text;
    }

    void tell(const std::string& what) override {
        printf("%s  mine %d  %-22s income %9s/s  cash %9s\n", clockText(played).c_str(), mineId, what.c_str(),
               shortly(income()).c_str(), shortly(cash()).c_str());
    }

    void pass(double seconds) {
        dig(seconds);
        Clock::advance(seconds);
        played += seconds;
        LocalData::Update(seconds);
        if (played - collected > CollectEvery) { // what the managers of the other mines have earned
            collected = played;
            NetUtils::CollectCash(CollectType::AllMap, 0, false, 0);
        }
        QEventMgr::I().Update();
    }

    // On to the next mine once it is cheap.
    bool tryElsewhere() override {
        auto& rows = DataCache::GetTable<TableMine>();
        // The first row is where he starts. A count of 3 allows rows 1 and 2, so he gets to the
        // third mine at most.
        for (size_t i = 1; i < size_t(mines) && i < rows.size(); i++) {
            auto& next = rows[i];
            // Follows the chain: only a mine that has his present one before it comes into
            // question.
            if (next.PreId != mineId || map().CheckAreaOpen(next.MineId)) continue;
            if (next.UnlockCostValue > cash()) {
                // At 100 a second he saves for a price of up to 60000. Above that he goes on
                // buying here.
                if (next.UnlockCostValue <= MineWorth * income()) saving = next.UnlockCostValue;
                return false;
            }
            NetUtils::UnlockMap(UnlockType::Area, next.MineId, BuyType::Cash);
            if (!map().CheckAreaOpen(next.MineId)) return false;
            tell("buys mine " + std::to_string(next.MineId));
            // After tell(), so that the line still shows the mine he leaves, and before
            // EnterMap(), which needs the new one.
            mineId = next.MineId;
            NetUtils::EnterMap(mineId);
            return true;
        }
        return false;
    }
};
} // namespace

int main(int argc, char** argv) {
    startGame(SourceDir() + "/assets/data", 1);
    // Hours become seconds: an argument of 2 plays 7200 s. Without arguments it is 40 hours and
    // three mines.
    Tireless().play((argc > 1 ? atof(argv[1]) : 40) * 3600, argc > 2 ? atoi(argv[2]) : 3);
}
