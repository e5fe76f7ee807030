/*
 * Damages the save file and its ".before" copy in all pairings and checks how much progress the
 * next start brings back. Start plays that restart: it logs out, opens the file again, passes the
 * outcome to SaveNotice and logs in. TotalOf reduces a player to mines and levels, which are then
 * held against those of the undamaged save.
 */
#include "Session.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/Progress.h"
#include "state/save/SaveNotice.h"
#include <filesystem>
#include <fstream>

// What a player finds after damage to his files.
struct RescueTest : Session {
    // The process id keeps tests that run at the same time out of each other's folders. folder
    // must be declared before file, which is built from it.
    std::string folder = testing::TempDir() + "rescue" + std::to_string(getpid()), file = folder + "/settings.json";
    RescueTest() {
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        up.opens = true;
    }
    ~RescueTest() override {
        QStorage::I().open(folder + "/other.json"); // nothing may be written where this one was
        QStorage::I().clear();
        std::filesystem::remove_all(folder);
    }
    void Start() {
        LocalData::Logout(false);
        up.windows.clear();
        SaveNotice::Opened(QStorage::I().open(file));
        NetUtils::AccountLogin("Default");
    }
    // Lets the notice come up, then puts the game back on top as if he had closed it, so that a
    // waiting one can follow.
    void ReadNotice() {
        run(0.5);
        up.top = UIId::Game;
        run(0.5);
    }
};

// A planet with five mines; the files as a player's older version leaves them.
TEST_F(RescueTest, EveryMixOfDamageLeavesWhatAnyCopyHolds) {
    Start();
    for (auto& [type, amount] : comp<CompCash>().cashDic) amount = 1e60;
    for (int mine = 4001; mine <= 4005; mine++) {
        if (mine > 4001) NetUtils::UnlockMap(UnlockType::Area, mine, BuyType::Cash);
        for (int tier = 1; tier <= 30; tier++) NetUtils::UnlockTier(mine, tier, BuyType::WatchAd, true);
    }
    LocalData::ForceSave();
    LocalData::Flush();
    const auto good = *Files::read(file);
    const auto whole = TotalOf(LocalData::GetUser());
    ASSERT_EQ(whole.mines, 5);
    up.top = UIId::Game;

    // The order counts: names[] is indexed by it, and from Cut on a file has damaged content worth
    // keeping.
    enum Damage { None, Missing, Empty, Cut, Zeroed, Flipped };
    auto write = [&](const std::string& path, Damage damage, size_t at) {
        std::filesystem::remove(path);
        auto text = good;
        if (damage == Missing) return;
        if (damage == Empty) text.clear();
        if (damage == Cut) text.resize(at);
        if (damage == Zeroed) std::fill_n(text.begin() + long(at), 2048, 0);
        // Changes a single bit: "a", 97, becomes "e", 101.
        if (damage == Flipped) text[at] = char(text[at] ^ 4);
        std::ofstream(path, std::ios::binary) << text;
    };
    const char* names[] = {"whole", "missing", "empty", "cut", "zeroed", "flipped"};
    size_t half = good.size() / 2;
    for (bool samePlace : {false, true})
        for (int main = None; main <= Flipped; main++)
            for (int copy = None; copy <= Flipped; copy++) {
                SCOPED_TRACE(std::string(names[main]) + " main, " + names[copy] + " copy" + (samePlace ? ", same place" : ""));
                // Moves the storage elsewhere first, so that it can't write into the files laid
                // out next.
                QStorage::I().open(folder + "/other.json");
                std::filesystem::remove_all(folder);
                std::filesystem::create_directories(folder);
                write(file, Damage(main), half);
                // 4096 bytes earlier, zeroed stretches of 2048 don't overlap, and each file holds
                // what the other lost.
                write(file + ".before", Damage(copy), samePlace ? half : half - 4096);
                Start();
                run(1.5);
                auto now = TotalOf(LocalData::GetUser());
                bool hopeless = (main == Missing || main == Empty) && (copy == Missing || copy == Empty);
                // Neither file alone is enough here. Two pairings still give everything: a main
                // file cut at half covers the copy's earlier hole, and two holes in different
                // places fill each other. A single flipped bit must cost nothing.
                bool parts = main != None && main != Flipped && copy != None && copy != Flipped &&
                             !(main == Cut && copy == Zeroed && !samePlace) && !(main == Zeroed && copy == Zeroed && !samePlace);
                EXPECT_GE(now.mines, hopeless ? 1 : parts ? 2 : 5);
                EXPECT_GE(now.levels, hopeless ? 0 : parts ? whole.levels / 3 : whole.levels);
                // With a whole main file there is nothing to tell, and with both files missing it
                // is simply a new game.
                bool told = main != None && !(main == Missing && copy == Missing);
                EXPECT_EQ(up.windows.size(), told ? 1u : 0u);
                ReadNotice();
                for (auto& damaged : {std::pair{main, file}, {copy, file + ".before"}})
                    if (main != None && damaged.first >= Cut) { EXPECT_TRUE(std::filesystem::exists(file + ".damaged")); }
                Start(); // and it stays so
                EXPECT_EQ(TotalOf(LocalData::GetUser()).levels, now.levels);
            }
}

TEST_F(RescueTest, OneNoticeFollowsAnother) {
    Start();
    std::filesystem::remove_all(folder); // nothing can be written any more
    LocalData::OnDamage("CompCash", "", "damaged");
    LocalData::ForceSave();
    QStorage::I().settle();
    up.top = UIId::Game;
    run(2);
    // There are two things to tell, but the second waits until the first is read.
    EXPECT_EQ(up.windows.size(), 1u);
    ReadNotice();
    EXPECT_EQ(up.windows.size(), 2u);
}
