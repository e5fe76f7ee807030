#include "Paths.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/Reset.h"
#include "core/tables/DataCache.h"
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

// Every test starts in a fresh process state, at a fixed time, with the game's own assets.
class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        resetAll();
        // Only after a test that changed it: pictures of the test before may still be on their way.
        if (Files::assetDir() != BuildDir() + "/assets") Files::setAssetDir(BuildDir() + "/assets");
        Clock::set(DateTime::local(2026, 1, 5, 12));
    }
};

int main(int argc, char** argv) {
    // Files of its own: the tests of another checkout may run at the same time.
    std::string folder = (std::filesystem::temp_directory_path() / "vornak-test-XXXXXX").string();
    if (!mkdtemp(folder.data())) return 1;
    setenv("TMPDIR", folder.c_str(), true);
    setenv("TEST_TMPDIR", (folder + "/").c_str(), true);
    setenv("TZ", "UTC", true);   // days begin at the same moment wherever the tests run
    setenv("LC_ALL", "C", true); // and the game speaks English
    testing::InitGoogleTest(&argc, argv);
    DataCache::Init(SourceDir() + "/assets/data"); // once; resetAll() puts back what a test replaced
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    int failed = RUN_ALL_TESTS();
    resetAll(); // in order, which the end of the process doesn't keep
    std::error_code none;
    std::filesystem::remove_all(folder, none);
    return failed;
}
