// Packs the drawn and the hand-made SVG pictures into one atlas per package, and the icon into icon.png.
// The formats are described in tools/art/README.md.
#include "Svg.h"

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <mutex>
#include <nlohmann/json.hpp>
#include <thread>
#include <zstd.h>

#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

namespace fs = std::filesystem;
using nlohmann::json;

// Pixels per design pixel where grids.json gives no other scale.
constexpr double kScale = 1.5;
constexpr int kPage = 512; // small ones load fast, and only those in use fill the memory
constexpr int kLargest = 4096;
constexpr int kBorder = 2; // around what is visible; where the full picture ends it repeats the edge

// Filled in stages: name and file when the pictures are collected, grid and scale from grids.json,
// the trimmed picture and its place in the full one by Trim, and the place on a page by Layout. A
// null grid means that the picture is no nine-slice.
struct Sprite {
    std::string name, file;
    json grid;
    double scale = kScale;
    int fullWidth = 0, fullHeight = 0;
    Picture picture;       // trimmed, with a border
    int left = 0, top = 0; // its place in the full one, beyond whose edges the border may lie
    int page = 0, x = 0, y = 0;
};

using Package = std::map<std::string, Sprite>;

static void Add(Package& package, const std::string& name, const fs::path& file) {
    Sprite& sprite = package[name];
    sprite.name = name;
    sprite.file = file.string();
}

// Calls visit with the name and path of each SVG below the folder. The name is the path relative
// to the folder, with forward slashes and no extension: folder/a/b.svg becomes "a/b". A folder
// that does not exist counts as empty.
template <class Visit> static void EachSvg(const fs::path& folder, Visit visit) {
    if (!fs::exists(folder)) return;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".svg")
            visit(fs::relative(entry.path(), folder).replace_extension().generic_string(), entry.path());
}

static std::map<std::string, Package> CollectDrawn(const fs::path& art) {
    std::map<std::string, Package> packages;
    for (const auto& folder : fs::directory_iterator(art)) {
        std::ifstream extras(folder.path() / "grids.json");
        // Only a folder with a grids.json is a package. This also passes over plain files beside
        // the folders, such as icon.svg.
        if (!extras) continue;
        Package& package = packages[folder.path().filename().string()];
        EachSvg(folder.path(), [&](const std::string& name, const fs::path& file) { Add(package, name, file); });
        // Read after the pictures are collected, so that an entry without a picture can be told
        // apart and stops the run.
        json listed = json::parse(extras);
        for (const auto& [name, value] : listed.items()) {
            auto found = package.find(name);
            if (found == package.end()) throw std::runtime_error(name + " stands in grids.json but has no picture");
            found->second.grid = value.value("grid", json());
            found->second.scale = value.value("scale", kScale);
        }
    }
    return packages;
}

// A hand-made picture replaces the drawn one of the same path, or joins the package "handmade".
static void AddHandMade(std::map<std::string, Package>& packages, const fs::path& folder, const std::string& prefix) {
    EachSvg(folder, [&](const std::string& path, const fs::path& file) {
        std::string name = prefix + path;
        // Only the file is exchanged; grid and scale from grids.json stay and now apply to the
        // hand-made picture. One that joins "handmade" has no grid and the usual scale.
        for (auto& [title, package] : packages)
            if (package.count(name)) {
                package[name].file = file.string();
                return;
            }
        Add(packages["handmade"], name, file);
    });
}

static std::string TimeOf(const fs::path& file) { return std::to_string(fs::last_write_time(file).time_since_epoch().count()); }

// Changes when a picture is added, removed or edited, and with this program.
static std::string Fingerprint(const Package& package) {
    // The running program's own time is part of the text, so a rebuilt packer packs everything
    // anew. Grid and scale are in it as well, so that a change in grids.json counts even when no
    // picture was touched.
    std::string text = TimeOf("/proc/self/exe");
    for (const auto& [name, sprite] : package)
        text += name + sprite.file + sprite.grid.dump() + std::to_string(sprite.scale) + TimeOf(sprite.file);
    return std::to_string(std::hash<std::string>()(text));
}

// Cuts away transparent edges, but for the border; an empty picture keeps one pixel.
static void Trim(Sprite& sprite, const Picture& full) {
    // The bounds start inside out, so the first visible pixel sets all four. If right is still -1
    // afterwards, nothing was visible.
    int left = full.width, top = full.height, right = -1, bottom = -1;
    for (int y = 0; y < full.height; y++)
        for (int x = 0; x < full.width; x++)
            if (full.At(x, y) >> 24) {
                left = std::min(left, x);
                right = std::max(right, x);
                top = std::min(top, y);
                bottom = std::max(bottom, y);
            }
    if (right < 0 || !sprite.grid.is_null()) {
        // Nine-slice pictures stay whole, so that their insets hold.
        bool empty = right < 0;
        left = top = 0;
        right = empty ? 0 : full.width - 1;
        bottom = empty ? 0 : full.height - 1;
    }
    sprite.fullWidth = full.width;
    sprite.fullHeight = full.height;
    // May be negative: a picture visible up to its left edge gets left = -2. Describe relies on
    // this to find where the full picture begins within the trimmed one.
    sprite.left = left - kBorder;
    sprite.top = top - kBorder;
    sprite.picture.width = right - left + 1 + 2 * kBorder;
    sprite.picture.height = bottom - top + 1 + 2 * kBorder;
    sprite.picture.pixels.reserve(size_t(sprite.picture.width) * sprite.picture.height);
    // Inside the full picture the border takes the real neighbours, and beyond it clamping repeats
    // the outermost pixel. One visible pixel thus becomes a picture of 5 x 5.
    for (int y = top - kBorder; y <= bottom + kBorder; y++)
        for (int x = left - kBorder; x <= right + kBorder; x++)
            sprite.picture.pixels.push_back(full.At(std::clamp(x, 0, full.width - 1), std::clamp(y, 0, full.height - 1)));
}

// Draws and trims the pictures on three threads. They share only the counter and the failure text,
// since each index is handed out once and each thread writes to the sprite it took.
static void RenderAll(std::vector<Sprite*>& sprites) {
    std::atomic<size_t> next = 0;
    std::mutex guard;
    std::string failure;
    auto work = [&] {
        for (size_t i; (i = next++) < sprites.size();) {
            try {
                Trim(*sprites[i], RenderSvg(sprites[i]->file, sprites[i]->scale));
            } catch (const std::exception& e) {
                // An exception that left a thread would end the program, so its text is kept and
                // thrown again after the join. The other pictures are still drawn, and of several
                // failures the last one is reported.
                std::lock_guard lock(guard);
                failure = e.what();
            }
        }
    };
    std::vector<std::thread> threads;
    for (int i = 0; i < 3; i++) threads.emplace_back(work);
    for (std::thread& thread : threads) thread.join();
    if (!failure.empty()) throw std::runtime_error(failure);
}

// Those often seen together lie together: all parts of an outfit (worker/miner/head_king), all pictures of a kind.
static std::string Company(const Sprite& sprite) {
    std::string name = sprite.name;
    // A name ending in "_l" falls in with the one without it.
    if (name.ends_with("_l")) name.resize(name.size() - 2);
    // Without a slash, rfind gives npos and adding 1 wraps to 0, so the whole name is searched.
    size_t folder = name.rfind('/') + 1, last = name.rfind('_');
    // An underscore in a folder's name does not count; such a picture goes with its folder.
    if (last == std::string::npos || last < folder) return name.substr(0, folder);
    // "worker/miner/head_king" gives "worker/miner/_king", the same as for
    // "worker/miner/body_king", while "ui/button_red" gives "ui/button".
    return name.starts_with("worker/") ? name.substr(0, folder) + name.substr(last) : name.substr(0, last);
}

struct PageSize {
    int width, height;
};

// Up to the next multiple of 4: 301 becomes 304, and 304 stays.
static int RoundUp(int pixels) { return (pixels + 3) / 4 * 4; }

using Group = std::vector<Sprite*>;

// Finds a place for each of them on one page that they share; returns its height, or 0 without room for all.
static int Arrange(const Group& sprites) {
    // Static memory for the packer, set up afresh by stbrp_init_target at each call. Because it is
    // shared, two calls must not run at the same time.
    static stbrp_node nodes[kPage];
    stbrp_context context;
    stbrp_init_target(&context, kPage, kPage, nodes, kPage);
    std::vector<stbrp_rect> places;
    for (const Sprite* sprite : sprites) places.push_back({0, sprite->picture.width, sprite->picture.height, 0, 0, 0});
    // Returns before any sprite is touched, so a failed trial leaves the places of an earlier
    // arrangement as they were.
    if (!stbrp_pack_rects(&context, places.data(), int(places.size()))) return 0;
    int height = 0;
    // The packer gives the rectangles back in the order they came in, so index i still belongs to
    // sprites[i].
    for (size_t i = 0; i < places.size(); i++) {
        sprites[i]->x = places[i].x;
        sprites[i]->y = places[i].y;
        height = std::max(height, places[i].y + places[i].h);
    }
    return RoundUp(height);
}

// To one of the last pages, or to a new one; false when the group is too large for a page.
static bool Join(std::vector<Group>& pages, const Group& group) {
    // Looking at no more than the last two pages keeps the trials few and the neighbours in name
    // close together. The test for fewer than 2 keeps the unsigned subtraction from wrapping.
    for (size_t i = pages.size() < 2 ? 0 : pages.size() - 2; i < pages.size(); i++) {
        // Tried on a copy, since the page must keep its old list when the group does not fit. The
        // whole page is packed anew, so sprites already on it may move.
        Group all = pages[i];
        all.insert(all.end(), group.begin(), group.end());
        if (!Arrange(all)) continue;
        pages[i] = all;
        return true;
    }
    if (!Arrange(group)) return false;
    pages.push_back(group);
    return true;
}

// A figure whose parts lie on one page is drawn in one go.
static std::vector<PageSize> Layout(const std::vector<Sprite*>& sprites) {
    // The index of a size is the page number, so a sprite takes sizes.size() just before its page
    // is added.
    std::vector<PageSize> sizes;
    std::map<std::string, Group> companies;
    for (Sprite* sprite : sprites) {
        int width = sprite->picture.width, height = sprite->picture.height;
        if (std::max(width, height) > kLargest) throw std::runtime_error(sprite->name + " is larger than a page");
        // Too long for a shared page, or more than 30% of its area, which is 78643 pixels: 280 x
        // 280 still shares, 281 x 281 does not. Such a sprite keeps x and y at 0.
        if (width > kPage || height > kPage || width * height > kPage * kPage * 3 / 10) { // a page of its own
            sprite->page = int(sizes.size());
            sizes.push_back({RoundUp(width), RoundUp(height)});
        } else companies[Company(*sprite)].push_back(sprite);
    }
    std::vector<Group> shared;
    // A company too large for one page is split up and its sprites join one by one. Each of them
    // fits on an empty page, as larger ones were sorted out above, so the result needs no look.
    for (const auto& [name, company] : companies)
        if (!Join(shared, company))
            for (Sprite* sprite : company) Join(shared, {sprite});
    // Shared pages are numbered after the single ones: with two of those, the first shared page is
    // 2.
    for (const Group& page : shared) {
        for (Sprite* sprite : page) sprite->page = int(sizes.size());
        // Packs the finished list once more for its places and height. The page is cut off below
        // its lowest sprite, so it may be less than kPage high.
        sizes.push_back({kPage, Arrange(page)});
    }
    return sizes;
}

static void Paint(Picture& page, const Sprite& sprite) {
    const Picture& from = sprite.picture;
    for (int y = 0; y < from.height; y++)
        for (int x = 0; x < from.width; x++) page.pixels[size_t(sprite.y + y) * page.width + sprite.x + x] = from.At(x, y);
}

// Writes "TEX2", then width, height and packed size as three 32-bit numbers in the machine's byte
// order, then the zstd data.
static void WriteTexture(const fs::path& file, const Picture& page) {
    size_t size = page.pixels.size() * 4;
    std::vector<char> packed(ZSTD_compressBound(size));
    size_t packedSize = ZSTD_compress(packed.data(), packed.size(), page.pixels.data(), size, 9);
    if (ZSTD_isError(packedSize)) throw std::runtime_error("cannot compress " + file.string());
    std::ofstream out(file, std::ios::binary);
    uint32_t header[3] = {uint32_t(page.width), uint32_t(page.height), uint32_t(packedSize)};
    out.write("TEX2", 4);
    out.write(reinterpret_cast<const char*>(header), sizeof header);
    out.write(packed.data(), std::streamsize(packedSize));
    // Flushed before the test, because a full disk may show only when the buffer is written out.
    if (!out.flush()) throw std::runtime_error("cannot write " + file.string());
}

// One pixel of the border is drawn, too, where the full picture has it: only so are the edges smooth when it lies askew.
static json Describe(const Sprite& s) {
    // With pixels 10 to 19 visible in a picture 100 wide, left is 8 and the trimmed width 14. That
    // gives first = 9 and end = 21, so 12 pixels are drawn, one more on either side. A picture
    // kept whole has left = -2, which gives 0 and its full width: nothing beyond its edge is
    // drawn.
    auto first = [](int place) { return std::max(place + kBorder - 1, 0); };
    auto end = [](int place, int size, int full) { return std::min(place + size - kBorder + 1, full); };
    const int left = first(s.left), width = end(s.left, s.picture.width, s.fullWidth) - left;
    const int top = first(s.top), height = end(s.top, s.picture.height, s.fullHeight) - top;
    // The place on the page moves along with the cut: x grows by 1 in the first case above and by
    // 2 in the second.
    json entry = {
        {"page", s.page}, {"x", s.x + left - s.left}, {"y", s.y + top - s.top}, {"w", width}, {"h", height}, {"ox", left},
        {"oy", top},      {"sw", s.fullWidth},        {"sh", s.fullHeight}};
    if (!s.grid.is_null()) entry["grid"] = s.grid;
    // Left out when it equals the scale given for the whole atlas.
    if (s.scale != kScale) entry["scale"] = s.scale;
    return entry;
}

static std::string PageFile(const std::string& title, size_t number) {
    return "atlas/" + title + "_" + std::to_string(number) + ".tex";
}

// The order matters: Layout needs the sizes that trimming gives, and Paint and Describe need the
// places that Layout gives.
static void Pack(const fs::path& out, const std::string& title, Package& package) {
    std::vector<Sprite*> all;
    for (auto& [name, sprite] : package) all.push_back(&sprite);
    RenderAll(all);

    std::vector<PageSize> sizes = Layout(all);
    json atlas = {{"scale", kScale}, {"pages", json::array()}, {"sprites", json::object()}};
    for (size_t i = 0; i < sizes.size(); i++) {
        Picture page{sizes[i].width, sizes[i].height, {}};
        // New pixels are zero, so what no sprite covers stays transparent.
        page.pixels.resize(size_t(page.width) * page.height);
        for (const Sprite* sprite : all)
            if (sprite->page == int(i)) Paint(page, *sprite);
        std::string file = PageFile(title, i);
        WriteTexture(out / file, page);
        atlas["pages"].push_back({{"file", file}, {"w", page.width}, {"h", page.height}});
    }
    // Page numbers have no gaps, so the first file that is not there ends the search. After a
    // change from five pages to three, _3 and _4 go and _5 stops the loop.
    for (size_t i = sizes.size(); fs::remove(out / PageFile(title, i)); i++) {} // of an earlier layout
    for (const Sprite* sprite : all) atlas["sprites"][sprite->name] = Describe(*sprite);
    std::ofstream(out / "atlas" / (title + ".json")) << atlas.dump();
    std::cout << title << ": " << all.size() << " pictures, " << sizes.size() << " pages\n";
}

static void PackAll(const fs::path& out, const fs::path& art, const fs::path& assets) {
    auto packages = CollectDrawn(art);
    AddHandMade(packages, assets / "ui", "");
    AddHandMade(packages, assets / "game", "game/");
    std::map<std::string, std::string> owner; // sprite -> package, to keep paths unique
    fs::create_directories(out / "atlas");
    for (auto& [title, package] : packages) {
        // Names are claimed before the stamp is looked at, so a clash with a package that is up to
        // date is found too.
        for (const auto& [name, sprite] : package)
            if (!owner.emplace(name, title).second)
                throw std::runtime_error(name + " is drawn in " + owner[name] + " and in " + title);
        fs::path stamp = out / "atlas" / (title + ".stamp");
        std::string before, now = Fingerprint(package);
        // Without a stamp the text stays empty, which equals no fingerprint, and the package is
        // packed.
        std::ifstream(stamp) >> before;
        if (before == now) continue;
        Pack(out, title, package);
        // Written last, so that a run that throws while packing leaves the old stamp and the next
        // one tries again.
        std::ofstream(stamp) << now;
    }
    for (const auto& entry : fs::directory_iterator(out / "atlas")) // packages that are gone
        if (entry.path().extension() == ".json" && !packages.count(entry.path().stem().string())) fs::remove(entry.path());
}

int main(int argc, char** argv) {
    if (argc != 4) {
        std::cerr << "pack OUT DRAWN_PICTURES ASSETS\n";
        return 2;
    }
    try {
        PackAll(argv[1], argv[2], argv[3]);
        // Drawn on each run, at one pixel per design pixel and without a stamp.
        WritePng((fs::path(argv[1]) / "icon.png").string(), RenderSvg((fs::path(argv[2]) / "icon.svg").string(), 1));
    } catch (const std::exception& e) {
        std::cerr << "pack: " << e.what() << "\n";
        return 1;
    }
    return 0;
}
