/*
 * Runs an update from a pretended server, a map from url to content, into an empty data folder,
 * and then loads the asset from the bundle that arrived. The counter in `fetch` shows when the
 * updater downloads, repeats or refuses. The steps build on each other: later ones need the files
 * that the first update left on disk.
 */
#include "core/Files.h"
#include "core/Json.h"
#include "engine/res/BundleLoader.h"
#include "engine/res/ResMgr.h"
#include "engine/res/ResUpdate.h"
#include <filesystem>
#include <gtest/gtest.h>

TEST(Bundles, AnUpdateBringsDataOnceAndOnlyWithItsChecksum) {
    std::string folder = testing::TempDir() + "bundles_test";
    std::filesystem::remove_all(folder);
    Files::setDataDir(folder);
    const std::string key = "Assets/Zerk/Bundle/Resources/UI/Icon.png";
    std::map<std::string, std::string> server;
    server["ui.bundle"] = BundleLoader::Pack({{{key, "a picture"}}});
    OrderedMap<std::string, BundleInfo> table{{{key, {"ui.bundle", BundleLoader::Checksum(server["ui.bundle"])}}}};
    server["sourceJsonInfo.json"] = toJson(table);

    // The first answer is spoilt and those after it are good, as `damaged` goes on falling below
    // zero.
    int fetched = 0, damaged = 1;
    auto fetch = [&](const std::string& url) -> std::optional<std::string> {
        fetched++;
        return damaged-- > 0 ? "half a fi" : server[url];
    };
    std::vector<ResFileInfo> files;
    for (auto& [name, content] : server) files.push_back({name, name, ResUpdate::MD5(content)});
    EXPECT_EQ(ResMgr::I().LoadAssetSync("ui/icon"), nullptr);
    EXPECT_TRUE(ResUpdate::Update(files, fetch));
    // Two files and one repeat for the spoilt answer.
    EXPECT_EQ(fetched, 3);
    EXPECT_TRUE(ResUpdate::Update(files, fetch));
    EXPECT_EQ(fetched, 3); // all there already
    ASSERT_TRUE(BundleLoader::I().LoadAbConfig());
    auto icon = ResMgr::I().LoadAssetSync("ui/icon");
    ASSERT_NE(icon, nullptr);
    EXPECT_EQ(*icon, "a picture");

    const std::string tablePath = BundleLoader::Folder() + "sourceJsonInfo.json";
    auto next = files;
    server["a.json"] = "{}"; // a newer table, which comes first
    // The new table arrives whole, but the bundle after it can't match its checksum. The update
    // fails, and the old table must still be in place.
    next.insert(next.begin(), {"sourceJsonInfo.json", "a.json", ResUpdate::MD5("{}")});
    next.push_back({"new.bundle", "nowhere", "0"});
    EXPECT_FALSE(ResUpdate::Update(next, fetch));
    EXPECT_EQ(Files::read(tablePath), server["sourceJsonInfo.json"]) << "it would name a bundle that isn't there";

    fetched = 3, damaged = 100;
    // No answer can match this checksum, so the updater gives up after three attempts: 3 + 3 = 6.
    files[0].md5 = ResUpdate::MD5("newer");
    EXPECT_FALSE(ResUpdate::Update(files, fetch));
    EXPECT_EQ(fetched, 6);
    // Such names are refused before anything is fetched, so the counter stays at 6.
    for (const char* name : {"game.so", "../settings.bundle"}) EXPECT_FALSE(ResUpdate::Update({{name, "ui.bundle"}}, fetch));
    EXPECT_EQ(fetched, 6);

    Files::writeAtomic(BundleLoader::Folder() + "ui.bundle", "{}");
    // Forgets what is in memory, so that the spoilt file on disk is really read.
    BundleLoader::I().UnloadAllAssetBundles();
    EXPECT_EQ(BundleLoader::I().LoadAssetSync("ui/icon"), nullptr);
    EXPECT_EQ(ResUpdate::GetFileSize(1023) + ResUpdate::GetFileSize(1536), "1023B1.50K");
}
