/*
 * Keeps one table from picture names to sprites and hands out pointers into it. The first lookup
 * fills it from the JSON of the atlases; textures are named there only by page number and loaded
 * when a picture is asked for. Lookup is the common way in, for finding, testing, keeping and
 * making. A name under "world/" gets an entry of its own, a copy of the real picture, which
 * SetSpriteWorld overwrites in place so that handles given out before show the new world.
 */
#include "engine/gfx/Sprite.h"
#include "core/Files.h"
#include "core/Log.h"
#include <algorithm>
#include <filesystem>
#include <memory>
#include <nlohmann/json.hpp>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

namespace {

// ASCII letters only; the bytes of other UTF-8 characters pass unchanged.
char Lower(char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; }

// FNV-1a over the lower-cased bytes. It has to fold case just as SameName does, or equal names
// would land in different buckets. Both are transparent, so a string_view can be looked up without
// building a string.
struct NameHash {
    using is_transparent = void;
    size_t operator()(std::string_view s) const {
        size_t h = 14695981039346656037u;
        for (char c : s) h = (h ^ uint8_t(Lower(c))) * 1099511628211u;
        return h;
    }
};
struct SameName {
    using is_transparent = void;
    bool operator()(std::string_view a, std::string_view b) const {
        if (a.size() != b.size()) return false;
        for (size_t i = 0; i < a.size(); i++)
            if (Lower(a[i]) != Lower(b[i])) return false;
        return true;
    }
};

struct Atlases {
    // Sprites are held by pointer because handles must keep their address when the table grows.
    std::unordered_map<std::string, std::unique_ptr<Sprite>, NameHash, SameName> sprites;
    // Names already warned about, so that each is logged once until the world changes.
    std::unordered_set<std::string, NameHash, SameName> missing;
    // `world` is a folder without its slash; `own` is a raw prefix that may end inside a file
    // name.
    std::string world = "gold", own;
    bool indexed = false;
} atlases;

// Sprites read before an error stay in the table; only the rest of that atlas is lost.
void ReadAtlas(const std::string& package) {
    auto text = Files::asset("atlas/" + package + ".json");
    if (!text) return;
    try {
        auto atlas = nlohmann::json::parse(*text);
        // Sprites give a page's place within their atlas; these two lists turn it into the global
        // page number and the size that texture coordinates are divided by.
        std::vector<int> pages;
        std::vector<Vec2> sizes;
        for (auto& page : atlas.at("pages")) {
            sizes.push_back({page.at("w"), page.at("h")});
            pages.push_back(AddPage(page.at("file"), package, page.at("w"), page.at("h")));
        }
        float common = atlas.at("scale");
        for (auto& [name, s] : atlas.at("sprites").items()) {
            auto sprite = std::make_unique<Sprite>();
            size_t page = s.at("page");
            // Turns atlas pixels into design px: at scale 2, a picture 100 pixels wide measures
            // 50.
            float k = 1 / s.value("scale", common);
            float x = s.at("x"), y = s.at("y"), w = s.at("w"), h = s.at("h");
            sprite->name = name;
            sprite->page = pages.at(page);
            // With x 256 and w 128 on a page 1024 wide, u runs from 0.25 to 0.375.
            sprite->u0 = x / sizes.at(page).x, sprite->u1 = (x + w) / sizes.at(page).x;
            sprite->v0 = y / sizes.at(page).y, sprite->v1 = (y + h) / sizes.at(page).y;
            sprite->w = float(s.at("sw")) * k, sprite->h = float(s.at("sh")) * k;
            sprite->trim = {float(s.at("ox")) * k, float(s.at("oy")) * k, w * k, h * k};
            if (auto grid = s.find("grid"); grid != s.end()) {
                sprite->sliced = true;
                sprite->left = grid->at(0), sprite->top = grid->at(1);
                sprite->right = grid->at(2), sprite->bottom = grid->at(3);
            }
            // A name that exists already keeps its first sprite, so the order in which atlases are
            // read decides between duplicates.
            atlases.sprites.try_emplace(name, std::move(sprite));
        }
    } catch (const std::exception& error) { QLog::LogError("Atlas " + package + ": " + error.what()); }
}

// Names and sizes of all pictures, from every atlas there is.
void ReadIndex() {
    // Set before reading, so a missing folder is not searched again at each lookup.
    atlases.indexed = true;
    std::error_code none;
    std::vector<std::string> packages;
    for (auto& entry : std::filesystem::directory_iterator(Files::assetDir() + "/atlas", none))
        if (entry.path().extension() == ".json") packages.push_back(entry.path().stem().string());
    // Directory order differs between systems; sorting makes the same atlas win everywhere.
    std::sort(packages.begin(), packages.end());
    for (auto& package : packages) ReadAtlas(package);
}

constexpr std::string_view World = "world/";

// Makes a "world/..." picture the one of the present place or world.
bool FollowWorld(Sprite& sprite) {
    // Expects a name that begins with "world/". When nothing is found the sprite is left as it
    // was.
    const std::string rest = sprite.name.substr(World.size());
    auto found = atlases.own.empty() ? atlases.sprites.end() : atlases.sprites.find(atlases.own + rest);
    if (found == atlases.sprites.end()) found = atlases.sprites.find(atlases.world + "/" + rest);
    if (found == atlases.sprites.end()) return false;
    // The copy below would overwrite the name too, and the "world/" name is needed to follow the
    // next change.
    std::string name = std::move(sprite.name);
    sprite = *found->second;
    sprite.name = std::move(name);
    return true;
}

Sprite* Lookup(std::string_view name) {
    if (!atlases.indexed) ReadIndex();
    if (name.starts_with("ui://")) name.remove_prefix(5);
    auto found = atlases.sprites.find(name);
    if (found != atlases.sprites.end()) return found->second.get();
    if (!name.starts_with(World)) return nullptr;
    // The first request for a "world/" name stores its copy, which is how SetSpriteWorld later
    // finds it.
    auto made = std::make_unique<Sprite>();
    made->name = name;
    if (!FollowWorld(*made)) return nullptr;
    return atlases.sprites.emplace(name, std::move(made)).first->second.get();
}

} // namespace

const Sprite* FindSprite(std::string_view name) {
    if (name.empty()) return nullptr;
    Sprite* sprite = Lookup(name);
    if (sprite) NeedPage(sprite->page);
    else if (atlases.missing.emplace(name).second) QLog::LogWarning("No such picture: " + std::string(name));
    return sprite;
}

bool HasSprite(std::string_view name) { return Lookup(name) != nullptr; }

void LoadPicture(const Sprite* sprite) {
    if (sprite) NeedPage(sprite->page);
}

void KeepLoaded(std::string_view name) {
    if (Sprite* sprite = Lookup(name)) KeepPage(sprite->page);
}

void SetSpriteWorld(std::string_view folder, std::string_view own) {
    const bool stays = SameName()(atlases.world, folder);
    if (stays && SameName()(atlases.own, own)) return;
    // Must come before the new name is stored, since the pages to leave are those of the old
    // world.
    if (!stays) LeavePages(atlases.world);
    atlases.world = folder, atlases.own = own;
    atlases.missing.clear();
    // Only values are rewritten here, no entry is added, so the loop's iterators stay valid.
    for (auto& [name, sprite] : atlases.sprites)
        if (name.starts_with(World) && FollowWorld(*sprite)) NeedPage(sprite->page);
}

void LoadAtlas(std::string_view package) {
    // Pages are registered while the index is read, so PagesIn depends on it.
    if (!atlases.indexed) ReadIndex();
    LoadPages(PagesIn(package));
}

const Sprite* MakeSprite(std::string_view name, int w, int h, const uint8_t* rgba, float scale) {
    Sprite* sprite = Lookup(name);
    if (!sprite) {
        auto made = std::make_unique<Sprite>();
        sprite = made.get();
        sprite->name = name;
        sprite->page = NewPage();
        atlases.sprites.emplace(name, std::move(made));
    }
    // The new size is taken over only when the pixels were.
    if (!FillPage(sprite->page, w, h, rgba)) return sprite; // an atlas has that name
    sprite->w = float(w) / scale, sprite->h = float(h) / scale;
    sprite->trim = {0, 0, sprite->w, sprite->h};
    return sprite;
}
