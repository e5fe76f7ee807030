#include "engine/gfx/Sprite.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/Log.h"
#include <algorithm>
#include <chrono>
#include <cstring>
#include <epoxy/gl.h>
#include <filesystem>
#include <future>
#include <memory>
#include <nlohmann/json.hpp>
#include <semaphore>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>
#include <zstd.h>

namespace {

char Lower(char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; }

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

struct Pixels {
    int w = 0, h = 0;
    std::vector<uint8_t> rgba, half; // half: the copy for pictures drawn small
};

// Each pixel the mean of four. Made here, on the loading thread: OpenGL's own
// way would stall a frame.
std::vector<uint8_t> HalfSize(int w, int h, const uint8_t* from) {
    int halfW = std::max(1, w / 2), halfH = std::max(1, h / 2);
    std::vector<uint8_t> half(size_t(halfW) * size_t(halfH) * 4);
    uint8_t* to = half.data();
    for (int y = 0; y < halfH; y++) {
        const uint8_t* upper = from + size_t(y * 2) * size_t(w) * 4;
        const uint8_t* lower = h > 1 ? upper + size_t(w) * 4 : upper;
        int right = w > 1 ? 4 : 0;
        for (int x = 0; x < halfW; x++, upper += 8, lower += 8)
            for (int c = 0; c < 4; c++) *to++ = uint8_t((upper[c] + upper[c + right] + lower[c] + lower[c + right] + 2) / 4);
    }
    return half;
}

struct Page {
    std::string file, package;
    unsigned texture = 0; // 0 until it is complete
    std::future<Pixels> loading;
    Pixels pixels; // read, on their way to the texture
    unsigned filling = 0;
    int filledRows = 0; // of the picture, then of its small copy
    int w = 0, h = 0;
    bool asked = false, later = false; // later: others are on their way, or nothing is drawn yet
    bool left = false;                 // of a world that the player has left
    bool OnItsWay() const { return loading.valid() || filling; }
    bool Missing() const { return later || OnItsWay(); }
    size_t size = 0;  // of its pixels
    size_t bytes = 0; // on the graphics card
    int used = 0;     // in which frame it was last drawn or asked for
};

struct Atlases {
    std::unordered_map<std::string, std::unique_ptr<Sprite>, NameHash, SameName> sprites;
    std::unordered_set<std::string, NameHash, SameName> missing;
    std::vector<Page> pages;
    std::vector<int>* notes = nullptr; // pages wanted later
    std::string world = "gold";
    bool indexed = false, wait = true;
    int frame = 0;
} atlases;

constexpr int LargestSide = 8192;
// Above it, the pages leave that nobody has drawn for the longest time. A new mine fits in; a full one just keeps what it
// shows.
constexpr size_t Budget = 56'000'000;
constexpr int InUse = 30;                     // frames; what lies under a blur is drawn now and then only
constexpr size_t MostOnTheirWay = 8'000'000; // pixels that are read but not yet on the graphics card take memory, too
constexpr double UploadShare = 0.5;           // of each frame's time: a window waits for its pictures

// A page as the packer writes it: "TEX2", width, height, size, then packed rows.
Pixels ReadPage(const std::string& file) {
    static std::counting_semaphore<4> few(4);
    few.acquire();
    Pixels pixels;
    auto data = Files::asset(file);
    uint32_t head[3];
    if (data && data->size() >= 16 && data->compare(0, 4, "TEX2") == 0) {
        std::memcpy(head, data->data() + 4, 12);
        if (head[0] > 0 && head[1] > 0 && head[0] <= LargestSide && head[1] <= LargestSide && head[2] <= data->size() - 16) {
            size_t size = size_t(head[0]) * head[1] * 4;
            pixels.rgba.resize(size);
            if (ZSTD_decompress(pixels.rgba.data(), size, data->data() + 16, head[2]) == size)
                pixels.w = int(head[0]), pixels.h = int(head[1]);
            if (pixels.w) pixels.half = HalfSize(pixels.w, pixels.h, pixels.rgba.data());
        }
    }
    few.release();
    return pixels;
}

// An empty texture with its small copy.
unsigned NewTexture(int w, int h) {
    unsigned texture = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, std::max(w, h) > 1 ? 2 : 1, GL_RGBA8, w, h);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, 1); // pictures lie 2 pixels apart
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    return texture;
}

void FillRows(int level, int width, int from, int count, const uint8_t* rgba) {
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    const uint8_t* rows = rgba + size_t(from) * size_t(width) * 4;
    glTexSubImage2D(GL_TEXTURE_2D, level, 0, from, width, count, GL_RGBA, GL_UNSIGNED_BYTE, rows);
}

void StartReading(Page& page) {
    page.later = false;
    page.loading = std::async(std::launch::async, ReadPage, page.file);
}

void ReadWhatWaits() {
    size_t sum = 0;
    for (Page& page : atlases.pages)
        if (page.OnItsWay()) sum += page.size;
    for (Page& page : atlases.pages) {
        if (!page.later) continue;
        if (sum > MostOnTheirWay) return;
        sum += page.size;
        StartReading(page);
    }
}

void Ask(Page& page) {
    page.used = atlases.frame;
    page.left = false;
    if (page.asked) return;
    page.asked = page.later = true;
    if (!atlases.wait) ReadWhatWaits();
}

void Want(int page) {
    if (!atlases.notes) return Ask(atlases.pages[size_t(page)]);
    auto& notes = *atlases.notes;
    if (std::find(notes.begin(), notes.end(), page) == notes.end()) notes.push_back(page);
}

void BeginFilling(Page& page) {
    page.pixels = page.loading.get();
    if (!page.pixels.w) return QLog::LogError("Cannot read " + page.file);
    page.filling = NewTexture(page.pixels.w, page.pixels.h);
    page.filledRows = 0;
}

// Hands over the next rows, about a megabyte; a whole page at once would stall a frame.
void FillStrip(Page& page) {
    constexpr int Strip = 1 << 20;
    const Pixels& p = page.pixels;
    int halfW = std::max(1, p.w / 2), halfH = std::max(1, p.h / 2);
    bool small = page.filledRows >= p.h;
    int width = small ? halfW : p.w, from = small ? page.filledRows - p.h : page.filledRows;
    int count = std::min(std::max(1, Strip / (width * 4)), (small ? halfH : p.h) - from);
    glBindTexture(GL_TEXTURE_2D, page.filling);
    FillRows(small, width, from, count, small ? p.half.data() : p.rgba.data());
    page.filledRows += count;
    if (page.filledRows < p.h + halfH) return;
    page.texture = std::exchange(page.filling, 0);
    page.bytes = p.rgba.size() + p.half.size();
    page.used = atlases.frame;
    page.pixels = {};
}

void Finish(Page& page) {
    if (page.later) StartReading(page);
    if (page.loading.valid()) BeginFilling(page);
    while (page.filling) FillStrip(page);
}

void Free(Page& page) {
    glDeleteTextures(1, &page.texture);
    glDeleteTextures(1, &page.filling);
    page.texture = page.filling = 0;
    page.pixels = {};
    page.bytes = 0;
    page.asked = page.later = false;
}

void KeepBudget() {
    size_t sum = 0;
    for (Page& page : atlases.pages) sum += page.OnItsWay() ? page.size : page.bytes; // room is made before they arrive
    while (sum > Budget) {
        Page* oldest = nullptr;
        for (Page& page : atlases.pages)
            if (page.bytes && (!oldest || page.used < oldest->used)) oldest = &page;
        if (!oldest || atlases.frame - oldest->used < InUse) return;
        sum -= oldest->bytes;
        Free(*oldest);
    }
}

void ReadAtlas(const std::string& package) {
    auto text = Files::asset("atlas/" + package + ".json");
    if (!text) return;
    try {
        auto atlas = nlohmann::json::parse(*text);
        int firstPage = int(atlases.pages.size());
        std::vector<Vec2> sizes;
        for (auto& page : atlas.at("pages")) {
            sizes.push_back({page.at("w"), page.at("h")});
            atlases.pages.emplace_back();
            atlases.pages.back().file = page.at("file");
            atlases.pages.back().package = package;
            atlases.pages.back().size = size_t(sizes.back().x * sizes.back().y) * 5; // with the small copy
        }
        float common = atlas.at("scale");
        for (auto& [name, s] : atlas.at("sprites").items()) {
            auto sprite = std::make_unique<Sprite>();
            size_t page = s.at("page");
            float k = 1 / s.value("scale", common);
            float x = s.at("x"), y = s.at("y"), w = s.at("w"), h = s.at("h");
            sprite->name = name;
            sprite->page = firstPage + int(page);
            sprite->u0 = x / sizes.at(page).x, sprite->u1 = (x + w) / sizes.at(page).x;
            sprite->v0 = y / sizes.at(page).y, sprite->v1 = (y + h) / sizes.at(page).y;
            sprite->w = float(s.at("sw")) * k, sprite->h = float(s.at("sh")) * k;
            sprite->trim = {float(s.at("ox")) * k, float(s.at("oy")) * k, w * k, h * k};
            if (auto grid = s.find("grid"); grid != s.end()) {
                sprite->sliced = true;
                sprite->left = grid->at(0), sprite->top = grid->at(1);
                sprite->right = grid->at(2), sprite->bottom = grid->at(3);
            }
            atlases.sprites.try_emplace(name, std::move(sprite));
        }
    } catch (const std::exception& error) { QLog::LogError("Atlas " + package + ": " + error.what()); }
}

// Names and sizes of all pictures, from every atlas there is.
void ReadIndex() {
    atlases.indexed = true;
    std::error_code none;
    std::vector<std::string> packages;
    for (auto& entry : std::filesystem::directory_iterator(Files::assetDir() + "/atlas", none))
        if (entry.path().extension() == ".json") packages.push_back(entry.path().stem().string());
    std::sort(packages.begin(), packages.end());
    for (auto& package : packages) ReadAtlas(package);
}

constexpr std::string_view World = "world/";

// Makes a "world/..." picture the one of the present world.
bool FollowWorld(Sprite& sprite) {
    auto found = atlases.sprites.find(atlases.world + sprite.name.substr(World.size() - 1));
    if (found == atlases.sprites.end()) return false;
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
    auto made = std::make_unique<Sprite>();
    made->name = name;
    if (!FollowWorld(*made)) return nullptr;
    return atlases.sprites.emplace(name, std::move(made)).first->second.get();
}

} // namespace

const Sprite* FindSprite(std::string_view name) {
    if (name.empty()) return nullptr;
    Sprite* sprite = Lookup(name);
    if (sprite) Want(sprite->page);
    else if (atlases.missing.emplace(name).second) QLog::LogWarning("No such picture: " + std::string(name));
    return sprite;
}

bool HasSprite(std::string_view name) { return Lookup(name) != nullptr; }

std::vector<int> NotePages(const std::function<void()>& build) {
    std::vector<int> notes;
    struct Restore { // also when a damaged file ends the building
        std::vector<int>* before;
        ~Restore() { atlases.notes = before; }
    } restore{std::exchange(atlases.notes, &notes)};
    build();
    return notes;
}

void LoadPicture(const Sprite* sprite) {
    if (sprite) Want(sprite->page);
}

bool LoadPages(const std::vector<int>& pages) {
    for (int page : pages)
        if (!atlases.pages[size_t(page)].left) Want(page);
    return atlases.wait ||
           std::none_of(pages.begin(), pages.end(), [](int page) { return atlases.pages[size_t(page)].Missing(); });
}

static void Unload(std::string_view package) {
    for (Page& page : atlases.pages)
        if (page.texture && SameName()(page.package, package)) Free(page), page.left = true;
}

void SetSpriteWorld(std::string_view folder) {
    if (SameName()(atlases.world, folder)) return;
    Unload(atlases.world);
    atlases.world = folder;
    atlases.missing.clear();
    for (auto& [name, sprite] : atlases.sprites)
        if (name.starts_with(World) && FollowWorld(*sprite)) Ask(atlases.pages[size_t(sprite->page)]);
}

bool LoadAtlas(std::string_view package) {
    if (!atlases.indexed) ReadIndex();
    bool any = false;
    for (Page& page : atlases.pages)
        if (SameName()(page.package, package)) Ask(page), any = true;
    return any;
}

std::vector<int> DrawnPages() {
    std::vector<int> pages;
    for (size_t i = 0; i < atlases.pages.size(); i++)
        if (atlases.pages[i].bytes && atlases.frame - atlases.pages[i].used < InUse) pages.push_back(int(i));
    return pages;
}

void UpdateAtlases(bool all) {
    atlases.frame++;
    KeepBudget();
    if (!atlases.wait) ReadWhatWaits();
    std::chrono::duration<double> room(std::max(1 / 60., Clock::frameTime()) * UploadShare);
    auto end = std::chrono::steady_clock::now() + room;
    for (Page& page : atlases.pages) {
        if (all && page.Missing()) Finish(page);
        if (!page.OnItsWay()) continue;
        if (page.loading.valid()) {
            if (page.loading.wait_for(std::chrono::seconds(0)) != std::future_status::ready) continue;
            BeginFilling(page);
        }
        while (page.filling) {
            FillStrip(page);
            if (std::chrono::steady_clock::now() > end) return;
        }
    }
}

bool AtlasesLoading() {
    if (atlases.wait) return false; // they come when they are drawn
    for (const Page& page : atlases.pages)
        if (page.Missing()) return true;
    return false;
}

const Sprite* MakeSprite(std::string_view name, int w, int h, const uint8_t* rgba, float scale) {
    Sprite* sprite = Lookup(name);
    if (!sprite) {
        auto made = std::make_unique<Sprite>();
        sprite = made.get();
        sprite->name = name;
        sprite->page = int(atlases.pages.size());
        atlases.pages.emplace_back();
        atlases.pages.back().asked = true;
        atlases.sprites.emplace(name, std::move(made));
    }
    Page& page = atlases.pages[size_t(sprite->page)];
    if (!page.file.empty()) return sprite; // an atlas has that name
    if (page.w != w || page.h != h) {      // a texture's size is for good
        glDeleteTextures(1, &page.texture);
        page.texture = NewTexture(page.w = w, page.h = h);
    }
    glBindTexture(GL_TEXTURE_2D, page.texture);
    FillRows(0, w, 0, h, rgba);
    if (std::max(w, h) > 1) FillRows(1, std::max(1, w / 2), 0, std::max(1, h / 2), HalfSize(w, h, rgba).data());
    sprite->w = float(w) / scale, sprite->h = float(h) / scale;
    sprite->trim = {0, 0, sprite->w, sprite->h};
    return sprite;
}

unsigned TextureOf(int page) {
    if (page < 0 || size_t(page) >= atlases.pages.size()) return 0;
    Page& p = atlases.pages[size_t(page)];
    Ask(p); // again, when textures were dropped meanwhile
    if (atlases.wait && !p.texture) {
        if (p.later) StartReading(p);
        ReadWhatWaits(); // the others will be drawn, too
        Finish(p);
    }
    return p.texture;
}

void WaitForAtlases(bool on) {
    atlases.wait = on;
    if (!on) ReadWhatWaits();
}

void DropAtlases() {
    for (Page& page : atlases.pages) {
        if (page.loading.valid()) page.loading.wait();
        page.loading = {};
        Free(page);
    }
}
