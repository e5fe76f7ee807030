#include "core/Clock.h"
#include "core/Files.h"
#include "core/Reset.h"
#include "core/tables/DataCache.h"
#include <gtest/gtest.h>

// Every test starts in a fresh process state, at a fixed time, with the game's own assets.
class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        resetAll();
        // Only after a test that changed it: pictures of the test before may still be on their way.
        if (Files::assetDir() != BUILD_DIR "/assets") Files::setAssetDir(BUILD_DIR "/assets");
        Clock::set(DateTime::local(2026, 1, 5, 12));
    }
};

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    DataCache::Init(SOURCE_DIR "/assets/data"); // once; resetAll() puts back what a test replaced
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}
