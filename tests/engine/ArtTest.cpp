#include "core/Files.h"
#include "engine/Screen.h"
#include "engine/anim/Skeleton.h"
#include "engine/anim/SkeletonData.h"
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

// The drawn assets as the game sees them.

static nlohmann::json Read(const std::filesystem::path& file) { return nlohmann::json::parse(std::ifstream(file)); }

TEST(Art, EverySkeletonLoadsAndHasItsPictures) {
    Screen();
    SetSpriteWorld("gold");
    int seen = 0;
    for (auto& entry : std::filesystem::directory_iterator(Files::assetDir() + "/ani")) {
        std::string name = entry.path().stem().string();
        EXPECT_NE(FindSkeleton(name), nullptr) << name;
        auto skins = Read(entry.path()).at("skins");
        for (auto& [skin, looks] : skins.items())
            for (auto& [part, picture] : looks.items())
                EXPECT_TRUE(picture == "" || HasSprite(picture.get<std::string>()))
                    << name << " " << skin << " " << part << ": " << picture;
        seen++;
    }
    EXPECT_GT(seen, 40);
}

TEST(Art, AllWorldsOfferTheSamePictures) {
    auto sprites = [](const std::string& world) { return Read(Files::assetDir() + "/atlas/" + world + ".json").at("sprites"); };
    auto gold = sprites("gold");
    for (std::string world : {"ice", "fire", "dawn", "dusk"}) {
        auto others = sprites(world);
        EXPECT_EQ(others.size(), gold.size());
        for (auto& [path, sprite] : gold.items()) {
            std::string name = world + path.substr(path.find('/'));
            ASSERT_TRUE(others.contains(name)) << name;
            EXPECT_EQ(others[name]["sw"], sprite["sw"]) << name;
        }
    }
}
