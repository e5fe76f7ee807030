#include "core/Storage.h"
#include "core/Files.h"
#include "core/Log.h"
#include <csignal>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <random>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

using Opened = QStorage::Opened;

// Settings of a player on a disk that goes wrong.
struct StorageTest : testing::Test {
    std::string folder = testing::TempDir() + "storage" + std::to_string(getpid()), file = folder + "/settings.json";
    QStorage& storage = QStorage::I();
    StorageTest() {
        QLog::OnLog([](const std::string&, QLogLevel) {});
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        EXPECT_EQ(storage.open(file), Opened::Good);
    }
    ~StorageTest() override {
        storage.open(folder + "/other.json"); // nothing may be written where this one was
        std::filesystem::remove_all(folder);
        QLog::OnLog(nullptr);
    }
    void Fill() {
        storage.setString("save", R"({"mines":[1,2],"name":"Ann"})");
        storage.setInt("music", 1);
        storage.flush();
    }
    // What a new start finds when these are the files.
    Opened Reopen(const std::string& content, const std::string& copy = "") {
        storage.open(folder + "/other.json");
        for (auto ending : {".before", ".damaged", ".damaged2", ".new", ".latest", ".latest.before"})
            std::filesystem::remove(file + ending);
        std::ofstream(file) << content;
        if (!copy.empty()) std::ofstream(file + ".before") << copy;
        return storage.open(file);
    }
};

TEST_F(StorageTest, NoDamageToTheFileCostsAnything) {
    Fill();
    auto good = *Files::read(file), copy = *Files::read(file + ".before");
    auto all = storage.all();
    EXPECT_EQ(good, copy);
    for (size_t bit = 0; bit < good.size() * 8; bit += 7) {
        auto bad = good;
        bad[bit / 8] = char(bad[bit / 8] ^ (1 << bit % 8));
        Reopen(bad, bit % 2 ? copy : ""); // the checksum tells which bit it was
        for (auto& [key, value] : all) ASSERT_EQ(storage.getString(key), value) << bad;
    }
    for (size_t length = 0; length < good.size() - 1; length++) {
        ASSERT_EQ(Reopen(good.substr(0, length), copy), Opened::MaybeOld); // nothing tells what was written since
        ASSERT_EQ(storage.all(), all) << length;
    }
    storage.setInt("music", 0);
    storage.flush();
    EXPECT_EQ(storage.open(file), Opened::Good);
    EXPECT_TRUE(std::filesystem::exists(file + ".damaged"));
}

TEST_F(StorageTest, WithoutAGoodCopyTheOtherValuesStay) {
    Fill();
    auto good = *Files::read(file);
    auto bad = good;
    bad[good.find("music") - 1] = 'x'; // and no checksum fits
    EXPECT_EQ(Reopen(bad, bad), Opened::Damaged);
    EXPECT_EQ(storage.getString("save"), R"({"mines":[1,2],"name":"Ann"})");
    EXPECT_EQ(Reopen(good.substr(0, good.find("Ann"))), Opened::Damaged);
    EXPECT_EQ(storage.getString("save").substr(0, 14), R"({"mines":[1,2])");
}

TEST_F(StorageTest, OlderFilesAreRead) {
    EXPECT_EQ(Reopen("{\"music\":1,\n\"save\":\"{}\"}\n"), Opened::Good);
    EXPECT_EQ(storage.getInt("music"), 1);
    EXPECT_EQ(storage.getString("save"), "{}");
}

// Between the two renames of a write only ".new" has the latest.
TEST_F(StorageTest, APowerCutWhileReplacingCostsNothing) {
    Fill();
    storage.open(folder + "/other.json");
    std::filesystem::rename(file, file + ".new");
    EXPECT_EQ(storage.open(file), Opened::Good);
    EXPECT_EQ(storage.getInt("music"), 1);
}

TEST_F(StorageTest, ASecondGameOnTheSameFolderIsRefused) {
    Fill();
    pid_t child = fork();
    if (child == 0) {
        QStorage second;
        bool refused = second.open(file) == Opened::InUse;
        second.setInt("music", 7);
        second.flush();
        _exit(refused ? 0 : 1);
    }
    int status = 0;
    waitpid(child, &status, 0);
    EXPECT_EQ(status, 0);
    EXPECT_EQ(storage.open(file), Opened::Good); // the own lock is no obstacle
    EXPECT_EQ(storage.getInt("music"), 1);
}

TEST_F(StorageTest, WhatCantBeReadIsLeftAlone) {
    storage.open(folder + "/other.json");
    std::filesystem::remove(file);
    std::filesystem::create_directory(file);
    EXPECT_EQ(storage.open(file), Opened::Unreadable);
    EXPECT_NE(storage.Problem(), "");
    Fill();
    EXPECT_TRUE(std::filesystem::is_directory(file));
}

TEST_F(StorageTest, AFullDiskKeepsTheOldFileUntilThereIsRoom) {
    Fill();
    auto old = *Files::read(file);
    signal(SIGXFSZ, SIG_IGN);
    rlimit limit, none;
    getrlimit(RLIMIT_FSIZE, &none);
    limit = {4096, none.rlim_max};
    setrlimit(RLIMIT_FSIZE, &limit);
    std::string large(100'000, ' '); // also when it is packed
    for (size_t i = 0; i < large.size(); i++) large[i] = char('0' + i * i % 1009 * i / 7 % 75);
    storage.setString("save", large);
    storage.flush();
    bool told = storage.WriteFails();
    setrlimit(RLIMIT_FSIZE, &none);
    EXPECT_TRUE(told);
    EXPECT_EQ(Files::read(file), old);
    storage.flush(); // as the game does by itself every few seconds
    EXPECT_FALSE(storage.WriteFails());
    storage.open(file);
    EXPECT_EQ(storage.getString("save"), large);
}

// ---------- the file, its copy, and what was written since ----------

// A player at level 52. When he was killed, the file was written at 50, its copy too, then 51 and 52 small beside it; after
// a farewell all hold the same.
struct KilledTest : StorageTest {
    const std::vector<std::string> endings = {"", ".before", ".latest", ".latest.before"};
    std::vector<std::string> old = Play(20, false), good = Play(50, false), closed = Play(50, true);

    std::vector<std::string> Play(int level, bool farewell) {
        storage.setString("save", std::string(500, 'x'));
        for (int now : {level - 2, level - 1, level}) storage.setInt("level", now), storage.flush();
        for (int now : {level + 1, level + 2}) storage.setInt("level", now), farewell ? storage.flush() : storage.settle();
        std::vector<std::string> files;
        for (auto& ending : endings) files.push_back(Files::read(file + ending).value_or(""));
        return files;
    }
    static std::pair<double, double> Progress(const std::string& key, const std::string& text) {
        return {key == "level" ? std::stod(text) : 0, 0};
    }
    Opened Start(const std::vector<std::string>& files) { // a missing one is empty
        std::filesystem::remove_all(folder);              // what the start before would write has no place
        storage.open(folder + "/other.json");
        std::filesystem::create_directories(folder);
        for (size_t i = 0; i < files.size(); i++)
            if (!files[i].empty()) std::ofstream(file + endings[i], std::ios::binary) << files[i];
        return storage.open(file, Progress);
    }
};

TEST_F(KilledTest, AFileWithLessNeverWinsOverItsCopies) {
    for (auto foreign : {std::string("{}"), std::string("null"), std::string("{\"language\":1}"), old[0]}) {
        for (bool copyToo : {false, true}) {
            SCOPED_TRACE(foreign + (copyToo ? " twice" : ""));
            EXPECT_NE(Start({foreign, copyToo ? foreign : good[1], good[2], good[3]}), Opened::Good);
            EXPECT_EQ(storage.getInt("level"), 52);
            EXPECT_EQ(Files::read(file + ".damaged"), foreign);
        }
        EXPECT_EQ(Start({foreign, good[1]}), Opened::MaybeOld);
        EXPECT_EQ(storage.getInt("level"), 50);
    }
    Start({"{\"level\":99}", good[1], good[2], good[3]}); // put there by somebody who knows why
    EXPECT_EQ(storage.getInt("level"), 99);
    EXPECT_EQ(Files::read(file + ".damaged"), good[2]);
}

TEST_F(KilledTest, WhatWasWrittenSinceIsMendedOrItsLossIsTold) {
    for (auto& sound : {good, closed}) {
        EXPECT_EQ(Start(sound), Opened::Good);
        EXPECT_EQ(storage.getInt("level"), 52);
    }
    EXPECT_EQ(Start({good[0], old[1], good[2], good[3]}), Opened::Good) << "only the copy is an old one";
    auto spoilt = closed;
    spoilt[2].resize(40);
    EXPECT_EQ(Start(spoilt), Opened::FromCopy) << "the file holds all of it";
    EXPECT_EQ(storage.getInt("level"), 52);
    for (size_t bit = 0; bit < good[2].size() * 8; bit += 5) {
        auto files = good;
        for (size_t i : {2, 3}) files[i][bit / 8 % files[i].size()] ^= char(1 << bit % 8);
        ASSERT_LE(Start(files), Opened::FromCopy) << bit; // some bits don't matter
        ASSERT_EQ(storage.getInt("level"), 52) << bit;
    }
    auto files = good;
    files[2].resize(40);
    EXPECT_EQ(Start(files), Opened::FromCopy);
    EXPECT_EQ(storage.getInt("level"), 51);
    files[3].resize(40);
    EXPECT_EQ(Start(files), Opened::MaybeOld);
    EXPECT_EQ(storage.getInt("level"), 50);
    EXPECT_EQ(Files::read(file + ".damaged"), files[2]);
    EXPECT_EQ(Files::read(file + ".damaged2"), files[3]);
}

// Again and again, also while the game that follows a kill writes for the first time.
TEST_F(KilledTest, AKillAtAnyMomentCostsNothing) {
    Start({});
    storage.open(folder + "/other.json");
    int kept = 0, longest = 0; // microseconds that a game lives
    std::mt19937 dice{3};
    for (int round = 0; round < 200; round++) {
        if (!kept) longest += 8000; // until the first save was seen: a checked build is slower
        int said[2];
        ASSERT_EQ(pipe(said), 0);
        pid_t child = fork();
        if (child == 0) {
            QStorage game;
            int opened = int(game.open(file, Progress)), level = game.getInt("level");
            for (std::ignore = write(said[1], &opened, sizeof opened);; level++) {
                std::ignore = write(said[1], &level, sizeof level); // it is on the disk
                game.setInt("level", level + 1);
                level % 3 ? game.settle() : game.flush();
            }
        }
        close(said[1]);
        usleep(dice() % unsigned(longest));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        int opened = 0, level = kept;
        if (read(said[0], &opened, sizeof opened) > 0) { EXPECT_EQ(Opened(opened), Opened::Good) << round; }
        for (int first = true; read(said[0], &level, sizeof level) > 0; first = false)
            if (first) { EXPECT_GE(level, kept) << round; }
        close(said[0]);
        kept = level;
    }
    EXPECT_GT(kept, 0);
    EXPECT_FALSE(std::filesystem::exists(file + ".damaged"));
}

// Each of the four files whole, missing, cut, in the place of another, from another time or from somebody else.
TEST_F(KilledTest, NoMixOfDamageCostsMoreThanIsTold) {
    auto harmed = [&](const std::vector<std::string>& sound, size_t i, int how) {
        auto& text = sound[i];
        switch (how) {
        case 1: return std::string();
        case 2: return text.substr(0, text.size() / 2);
        case 3: return sound[(i + 2) % 4];
        case 4: return old[i];
        case 5: return std::string("{\"language\":1}");
        default: return text;
        }
    };
    for (int mix = 0; mix < 2 * 6 * 6 * 6 * 6; mix++) {
        int how[] = {mix % 6, mix / 6 % 6, mix / 36 % 6, mix / 216 % 6};
        bool farewell = mix >= 6 * 6 * 6 * 6;
        std::vector<std::string> files;
        for (size_t i = 0; i < 4; i++) files.push_back(harmed(farewell ? closed : good, i, how[i]));
        auto opened = Start(files);
        int level = storage.getInt("level");
        SCOPED_TRACE(std::to_string(how[0]) + std::to_string(how[1]) + std::to_string(how[2]) + std::to_string(how[3]) +
                     (farewell ? " after a farewell" : "") + ": level " + std::to_string(level));
        // What is whole is found; and who isn't told that minutes are missing has lost no more than a moment. Only what
        // is gone without a trace can't be told.
        int holds = how[2] == 0 ? 52 : how[3] == 0 ? 51 : how[0] == 0 || how[1] == 0 ? 50 : 0;
        if (farewell && (how[0] == 0 || how[1] == 0)) holds = 52;
        EXPECT_GE(level, holds);
        auto goneOrOld = [](int how) { return how == 1 || how == 4; };
        bool trace = !goneOrOld(how[2]) && !goneOrOld(how[3]);
        if (trace && opened <= Opened::FromCopy) { EXPECT_GE(level, 51); }
    }
}

} // namespace
