/*
 * Checks the two kinds of loading in ResMgr: nodes made from templates and kept in pools, and file
 * contents shared through reference-counted pointers. Paths find the same entry however their
 * letters are cased. ResMgr::I() is shared, and file callbacks arrive through UpdateRoutines.
 */
#include "engine/res/ResMgr.h"
#include "engine/time/Routine.h"
#include <chrono>
#include <gtest/gtest.h>
#include <thread>

TEST(ResMgr, OnePoolForAllSpellingsOfAPath) {
    ResMgr& res = ResMgr::I();
    EXPECT_THROW(res.LoadGoSync("Prefabs/Coin"), std::runtime_error);
    res.SetTemplate("prefabs/Coin", [] { return std::make_unique<Node>(); });
    Node root;
    Node* first = root.Add(res.LoadGoSync("Prefabs/COIN"));
    Node* second = nullptr;
    // No update runs in this test, so second is set only because the callback comes within the
    // call.
    res.LoadGoAsync("prefabs/coin", [&](auto coin) { second = root.Add(std::move(coin)); });
    res.LoadGoAsync("prefabs/None", [&](auto none) { EXPECT_EQ(none, nullptr); });
    EXPECT_EQ(first->name, "COIN");
    res.RecoveryToPool(first);
    EXPECT_EQ(res.LoadGoSync("prefabs/Coin").get(), first);
    res.Release("prefabs/coin");
    res.RecoveryToPool(second); // its pool is gone, so it is destroyed
    EXPECT_TRUE(root.Children().empty());
}

TEST(ResMgr, KeepsOneCopyOfAFile) {
    ResMgr& res = ResMgr::I();
    EXPECT_EQ(res.LoadAssetSync("data/none"), nullptr);
    // Starts as something other than null, so that the null of a failed load can be told from a
    // callback that hasn't come.
    ResMgr::Asset first, second, missing = std::make_shared<const std::string>();
    res.LoadAssetAsync("language/languageKV", [&](auto asset) { first = asset; });
    res.LoadAssetAsync("language/languageKV", [&](auto asset) { second = asset; });
    res.LoadAssetAsync("data/none", [&](auto asset) { missing = asset; });
    EXPECT_EQ(first, nullptr);
    // Gives the load up to 4000 * 5 ms = 20 s and stops as soon as the three callbacks have come.
    for (int i = 0; i < 4000 && (!first || !second || missing); i++) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        UpdateRoutines(0.016f);
    }
    ASSERT_NE(first, nullptr);
    EXPECT_EQ(first, second);
    EXPECT_EQ(missing, nullptr);
    EXPECT_EQ(res.LoadAssetSync("LANGUAGE/languagekv"), first);
    // Watches the content without keeping it alive.
    std::weak_ptr<const std::string> kept = first;
    res.UnloadUnusedAssets();
    EXPECT_FALSE(kept.expired());
    first = second = nullptr;
    res.UnloadUnusedAssets();
    EXPECT_TRUE(kept.expired());
}
