/*
 * Checks figures, atlases and window layouts for faults that a player would see: missing pictures,
 * worlds that don't match and loops that jump. The tests read the asset files directly as JSON or
 * XML, and where the engine's own lookup matters they also ask it. Such lookups depend on the
 * world chosen by SetSpriteWorld, which is shared state, so a test sets it before asking. Tests
 * that walk a folder count what they met, as an empty folder would otherwise pass.
 */
#include "Paths.h"
#include "core/Files.h"
#include "engine/Screen.h"
#include "engine/anim/SkeletonData.h"
#include <filesystem>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>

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
        // A skin maps each part to the name of a picture. An empty name is allowed and means that
        // there is nothing to look up.
        for (auto& [skin, looks] : skins.items())
            for (auto& [part, picture] : looks.items())
                EXPECT_TRUE(picture == "" || HasSprite(picture.get<std::string>()))
                    << name << " " << skin << " " << part << ": " << picture;
        seen++;
    }
    EXPECT_GT(seen, 40);
}

// Gold is the pattern. Its paths are renamed by their first folder, so "gold/crate_ore" is looked
// for as "ice/crate_ore". Equal counts together with every gold name found mean that neither side
// has a picture too many.
TEST(Art, AllWorldsOfferTheSamePictures) {
    auto sprites = [](const std::string& world) { return Read(Files::assetDir() + "/atlas/" + world + ".json").at("sprites"); };
    auto gold = sprites("gold");
    for (std::string world : {"ice", "fire", "dawn", "dusk"}) {
        auto others = sprites(world);
        EXPECT_EQ(others.size(), gold.size());
        for (auto& [path, sprite] : gold.items()) {
            std::string name = world + path.substr(path.find('/'));
            // Must stop the test, because others[name] below would add an empty entry for a
            // missing name.
            ASSERT_TRUE(others.contains(name)) << name;
            EXPECT_EQ(others[name]["sw"], sprite["sw"]) << name;
        }
    }
}

TEST(Art, AFairsOreIsItsOwnAsLongAsItsMineIsShown) {
    Screen();
    auto shows = [](const char* name, const char* other) {
        // Two names show the same picture if they lead to the same corner of the same atlas page.
        const Sprite &a = *FindSprite(name), &b = *FindSprite(other);
        return a.page == b.page && a.u0 == b.u0 && a.v0 == b.v0;
    };
    // The prefix replaces only the pictures that exist with it. The ore comes from the fair, while
    // the warehouse falls back to gold. Choosing the world again without a prefix must end the
    // replacement.
    SetSpriteWorld("gold", "fair/3_");
    EXPECT_TRUE(shows("world/crate_ore", "fair/3_crate_ore"));
    EXPECT_TRUE(shows("world/warehouse", "gold/warehouse"));
    SetSpriteWorld("gold");
    EXPECT_TRUE(shows("world/crate_ore", "gold/crate_ore"));
}

// ---------- what moves on and on ----------

TEST(Art, NoPartOfAFigureJumpsWhileItIsSeen) {
    // Lengths and angles below this count as standing still.
    constexpr float Near = 3, Spoke = 36; // wheels may go on from another spoke
    constexpr float Frame = 0.02f, BesideTheSky = 570;
    // In a key, index 0 is the time, 1 the angle, 2 and 3 the position, and 7 may be "hold". A
    // zero at 4, 5 or 6 makes the part invisible, as does a place too far to either side.
    auto seen = [](const nlohmann::json& key) {
        return key[4] != 0 && key[5] != 0 && key[6] != 0 && std::fabs(float(key[2])) < BesideTheSky;
    };
    int compared = 0;
    for (auto& entry : std::filesystem::directory_iterator(Files::assetDir() + "/ani")) {
        const std::string figure = entry.path().stem().string();
        const bool playsOnce = figure == "dropgold" || figure == "expression" || figure == "item_use";
        const auto animations = Read(entry.path()).at("animations");
        for (auto& [name, animation] : animations.items())
            for (auto& [part, keys] : animation.at("keys").items())
                for (size_t i = 0; i < keys.size(); i++) {
                    const bool last = i + 1 == keys.size();
                    const auto &key = keys[i], &next = keys[last ? 0 : i + 1];
                    // The time until the next key. After the last one comes the first of the next
                    // round, so the duration is added: with a duration of 1, a last key at 0.99
                    // and a first at 0, 0 - 0.99 + 1 leaves 0.01.
                    const float rest = float(next[0]) - float(key[0]) + (last ? float(animation.at("duration")) : 0);
                    // Only a sudden change can be a jump: after a "hold" key, or between keys at
                    // most a frame apart. Slower changes are movement, a figure that plays once
                    // needn't join its end to its beginning, and what is unseen at either key may
                    // go anywhere.
                    if ((key[7] != "hold" && rest > Frame) || (last && playsOnce) || !seen(key) || !seen(next)) continue;
                    const Vec2 way = Vec2{next[2], next[3]} - Vec2{key[2], key[3]};
                    EXPECT_LT(way.Length(), Near) << figure << " " << name << " " << part << " at " << key[0];
                    // The remainder is the distance to the nearest multiple of 36: a turn by 71
                    // counts as -1 and passes, one by 41 counts as 5 and fails.
                    EXPECT_LT(std::fabs(std::remainder(float(next[1]) - float(key[1]), Spoke)), Near)
                        << figure << " " << name << " " << part << " at " << key[0];
                    compared++;
                }
    }
    EXPECT_GT(compared, 40);
}

TEST(Art, TransitionsThatLoopEndAsTheyBegin) {
    struct Way {
        pugi::xml_node first, last;
    };
    int loops = 0;
    for (auto& entry : std::filesystem::recursive_directory_iterator(SourceDir() + "/assets/ui")) {
        pugi::xml_document file;
        if (entry.path().extension() != ".xml" || !file.load_file(entry.path().c_str())) continue;
        for (auto& loop : file.select_nodes("//transition[@loop='true']")) {
            loops++;
            std::map<std::string, std::map<std::string, Way>> children; // and their properties
            for (auto& key : loop.node().children("key"))
                for (auto& property : key.attributes()) {
                    const std::string name = property.name();
                    if (name == "at" || name == "of" || name == "ease") continue;
                    // A key without "of" gives an empty name, so such keys form a group of their
                    // own.
                    Way& way = children[key.attribute("of").value()][name];
                    // Keys come in document order: the first that has the property stays, and
                    // `last` moves on with each one.
                    if (!way.first) way.first = key;
                    way.last = key;
                }
            for (auto& [child, ways] : children)
                for (auto& [name, way] : ways) {
                    auto ends = [&ways](const std::string& of) {
                        const Way& one = ways[of];
                        return std::pair(one.first.attribute(of.c_str()).as_float(1), one.last.attribute(of.c_str()).as_float(1));
                    };
                    // A child that is transparent at both ends may jump back unnoticed. The count
                    // comes before ends(), which would otherwise add an "alpha" to the map being
                    // walked.
                    if (name != "alpha" && ways.count("alpha") && ends("alpha") == std::pair(0.f, 0.f)) continue; // unseen
                    const auto [begin, end] = ends(name);
                    const std::string where = entry.path().stem().string() + ": " + name + " of " + child;
                    // Whole turns look the same at both ends: 0 to 360 passes, 0 to 90 doesn't.
                    if (name == "rotation" && begin != end) {
                        EXPECT_EQ(std::remainder(end - begin, 360), 0) << where;
                        EXPECT_STREQ(way.last.attribute("ease").value(), "linear") << where << ", or it stops at each turn";
                    } else {
                        EXPECT_EQ(begin, end) << where;
                    }
                }
        }
    }
    EXPECT_GT(loops, 20);
}
