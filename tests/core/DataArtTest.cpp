/*
 * Checks that the records, skins and animations named by the data tables are present in the JSON
 * files under the build folder's assets, and that the museum's arrow positions fit the exhibit
 * layout. asset() loads those files, has() searches a skeleton through it, and the tests judge row
 * by row.
 */
#include "Paths.h"
#include "core/DataTables.h"
#include <fstream>
#include <gtest/gtest.h>
#include <map>

// A mine without its scenery record, or a figure without its skeleton, would silently show nothing.

namespace {
// A missing or broken file is kept as a discarded value, whose is_object() is false, instead of
// throwing. References into the map stay valid while further files are added.
const nlohmann::json& asset(const std::string& path) {
    static std::map<std::string, nlohmann::json> known;
    auto [found, isNew] = known.try_emplace(path);
    if (isNew) {
        std::ifstream file(BuildDir() + "/assets/" + path + ".json");
        found->second = nlohmann::json::parse(file, nullptr, false);
    }
    return found->second;
}

// A name without a slash is used whole, because npos + 1 is 0.
bool has(const std::string& skeleton, const char* part, const std::string& name) {
    const auto& content = asset("ani/" + skeleton.substr(skeleton.rfind('/') + 1)); // skeletons are found by their last name
    return content.is_object() && content.contains(part) && content[part].contains(name);
}
} // namespace

TEST(DataArt, SceneryRecordsExist) {
    const std::pair<const char*, const char*> columns[] = {
        {"TableMap", "Resource"}, {"TableBlock", "Resource"}, {"TableMine", "StoneRes"}};
    for (auto [table, column] : columns)
        for (const auto& row : dataRows(table))
            row.expect(asset(row.text(column)).is_object(), std::string(column) + " names a record");
}

TEST(DataArt, FiguresAndDecorationsExist) {
    for (const auto& role : dataRows("TableRoleSpine"))
        role.expect(has(role.text("Spine"), "skins", role.text("SkinName")), "its skeleton has this skin");
    for (const auto& effect : dataRows("TableMineEffect"))
        effect.expect(has(effect.text("Resource"), "animations", effect.text("Animation")), "its skeleton has this animation");
}

TEST(DataArt, TheMuseumsArrowPointsAtThePiece) {
    for (const auto& piece : dataRows("TableCollage")) {
        const std::string picture = piece.text("Res").substr(piece.text("Res").find('/') + 1); // hall_exhibit_piece
        int x = 0, y = 0, width = 0;
        sscanf(piece.text("Position").c_str(), "%d,%d", &x, &y);
        for (const auto& layer : asset("game/data/exhibits")[picture.substr(0, picture.rfind('_'))]["Layers"])
            if (layer["Piece"] == piece.whole("Index")) width = layer["Box"][2];
        // For a width of 100 x must lie from 26 to 74. The width stays 0, and the row fails, if no
        // layer shows the piece.
        piece.expect(width > 0 && x > width / 4 && x < width * 3 / 4, "Position lies above the middle of its place");
    }
}
