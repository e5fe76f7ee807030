#include "core/Storage.h"
#include "core/Files.h"
#include "core/Log.h"
#include <csignal>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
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
        ASSERT_EQ(Reopen(good.substr(0, length), copy), Opened::FromCopy);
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
    storage.setString("save", std::string(100'000, 'x'));
    storage.flush();
    bool told = storage.WriteFails();
    setrlimit(RLIMIT_FSIZE, &none);
    EXPECT_TRUE(told);
    EXPECT_EQ(Files::read(file), old);
    storage.flush(); // as the game does by itself every few seconds
    EXPECT_FALSE(storage.WriteFails());
    storage.open(file);
    EXPECT_EQ(storage.getString("save").size(), 100'000u);
}

} // namespace
