#include "engine/gfx/Pages.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/Log.h"
#include "engine/gfx/GraphicsTime.h"
#include "engine/gfx/Unseen.h"
#include <algorithm>
#include <chrono>
#include <climits>
#include <condition_variable>
#include <cstring>
#include <epoxy/gl.h>
#include <future>
#include <mutex>
#include <set>
#include <thread>
#include <utility>
#include <zstd.h>

namespace {

struct Pixels {
    int w = 0, h = 0;
    std::vector<uint8_t> rgba, half; // half: the copy for pictures drawn small
};

struct Page {
    std::string file, package; // no file: made by the program
    int w = 0, h = 0;
    enum { Away, Wanted, Coming, Here } state = Away;
    double due = 0; // when it comes late
    std::future<Pixels> reading;
    Pixels pixels;             // read, on their way to the texture
    std::vector<uint8_t> made; // by the program, kept: the graphics card may lose them
    unsigned filling = 0;
    int filledRows = 0; // of the picture, then of its small copy
    unsigned texture = 0;
    double used = 0;                                          // when it was last drawn or asked for
    double seen = -60;                                        // when it was last drawn
    int place = 0;                                            // the last one that needed it
    bool left = false;                                        // see LeavePages()
    size_t Size() const { return size_t(w) * size_t(h) * 5; } // with the small copy
};

// Declared before the pages, whose readers may still be running as the program ends.
std::mutex readersLock;
std::condition_variable readerLeft;
int readers = 0;

std::vector<Page> pages;
std::vector<int>* notes = nullptr; // pages wanted later
std::set<int> missed;
PageLoading loading = PageLoading::AtOnce;
double secondsEach = 0, diskBusy = 0; // until then
double drawn = 0;                     // when anything was drawn at last
int place = 1;                        // counts the places that the player was in
bool leaving = false;                 // the present one
PagesOf whom = PagesOf::Place;

constexpr int LargestSide = 8192;
constexpr size_t Budget = 56'000'000;         // for all pages together, as far as the present place leaves room
constexpr double InUse = 0.5;                 // seconds; what lies under a blur is drawn now and then only
constexpr double ComesBack = 20;              // seconds, for what the present place shows now and then: a passing lift
constexpr int Readers = 4;                    // at once
constexpr size_t MostOnTheirWay = 12'000'000; // pixels that are read but not yet on the graphics card take memory, too
constexpr double UploadShare = 0.5;           // of each frame's time: a window waits for its pictures

// Each pixel the mean of four. Made here, on the loading thread: OpenGL's own way would stall a frame.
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

// Waits for a place among the few who read at once. Not std::counting_semaphore: that of g++ 12 loses wake-ups on a busy
// machine, and the page would never come.
struct ReadersTurn {
    ReadersTurn() {
        std::unique_lock guard(readersLock);
        readerLeft.wait(guard, [] { return readers < Readers; });
        readers++;
    }
    ~ReadersTurn() {
        std::lock_guard guard(readersLock);
        readers--;
        readerLeft.notify_all();
    }
};

// A page as the packer writes it: "TEX2", width, height, size, then packed rows.
Pixels ReadPage(const std::string& file, double delay) {
    ReadersTurn turn;
    std::this_thread::sleep_for(std::chrono::duration<double>(delay));
    Pixels pixels;
    auto data = Files::asset(file);
    uint32_t head[3];
    if (data && data->size() >= 16 && data->compare(0, 4, "TEX2") == 0) {
        std::memcpy(head, data->data() + 4, 12);
        if (head[0] > 0 && head[1] > 0 && head[0] <= LargestSide && head[1] <= LargestSide && head[2] <= data->size() - 16) {
            size_t size = size_t(head[0]) * head[1] * 4;
            const char* packed = data->data() + 16;
            if (ZSTD_getFrameContentSize(packed, head[2]) != size) return pixels; // no room is made for a damaged one
            pixels.rgba.resize(size);
            if (ZSTD_decompress(pixels.rgba.data(), size, packed, head[2]) == size)
                pixels.w = int(head[0]), pixels.h = int(head[1]);
            if (pixels.w) pixels.half = HalfSize(pixels.w, pixels.h, pixels.rgba.data());
        }
    }
    return pixels;
}

// An empty texture with its small copy.
unsigned NewTexture(int w, int h) {
    GraphicsTime time;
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

// ---------- the way of a page ----------

void StartReading(Page& page) {
    if (page.reading.valid() || page.filling || page.texture) return;
    if (page.state == Page::Wanted) page.state = Page::Coming;
    double delay = loading == PageLoading::Beside ? secondsEach : 0;
    page.reading = std::async(std::launch::async, ReadPage, page.file, delay);
}

// Those in that state, as many as the memory has room for.
void ReadAhead(decltype(Page::state) state) {
    size_t sum = 0;
    for (Page& page : pages)
        if (page.reading.valid() || page.filling) sum += page.Size();
    for (Page& page : pages) {
        if (page.state != state || page.reading.valid() || page.filling || page.texture || page.file.empty()) continue;
        if (sum && sum + page.Size() > MostOnTheirWay) return;
        sum += page.Size();
        StartReading(page);
    }
}

void BeginFilling(Page& page) {
    page.pixels = page.reading.get();
    if (!page.pixels.w) {
        page.state = Page::Here; // nobody waits for it
        return QLog::LogError("Cannot read " + page.file);
    }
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
    page.state = Page::Here;
    page.pixels = {};
}

void Finish(Page& page) {
    StartReading(page);
    if (page.reading.valid()) BeginFilling(page);
    while (page.filling) FillStrip(page);
}

void Free(Page& page) {
    if (page.reading.valid()) page.reading.wait();
    page.reading = {};
    {
        GraphicsTime time;
        glDeleteTextures(1, &page.texture);
        glDeleteTextures(1, &page.filling);
    }
    page.texture = page.filling = 0;
    page.pixels = {};
    page.state = page.file.empty() ? Page::Here : Page::Away;
}

void FillMade(Page& page) {
    const int w = page.w, h = page.h;
    page.texture = NewTexture(w, h);
    FillRows(0, w, 0, h, page.made.data());
    if (std::max(w, h) > 1) FillRows(1, std::max(1, w / 2), 0, std::max(1, h / 2), HalfSize(w, h, page.made.data()).data());
}

bool MayLeave(const Page& page) {
    if (page.state != Page::Here || page.reading.valid() || page.file.empty() || page.place > place) return false;
    if (page.place == place && !leaving) return false;
    return Clock::time() - page.used > InUse && (page.place < place || Clock::time() - page.seen > ComesBack);
}

void KeepBudget() {
    if (Clock::time() - drawn > InUse) return; // nobody looks: what is in use can't be told
    size_t sum = 0;
    for (Page& page : pages)
        if (page.state >= Page::Coming) sum += page.Size(); // room is made before they arrive
    while (sum > Budget) {
        Page* oldest = nullptr;
        for (Page& page : pages)
            if (MayLeave(page) && (!oldest || page.used < oldest->used)) oldest = &page;
        if (!oldest) return;
        sum -= oldest->Size();
        Free(*oldest);
    }
}

void Ask(Page& page) {
    page.used = Clock::time();
    page.left = false;
    if (whom != PagesOf::Moment) page.place = std::max(page.place, place + (whom == PagesOf::NextPlace));
    if (page.state != Page::Away) return;
    page.state = Page::Wanted;
    if (loading == PageLoading::Beside) ReadAhead(Page::Wanted);
    page.due = diskBusy = std::max(diskBusy, Clock::time()) + secondsEach / Readers;
}

} // namespace

void LoadPagesBy(PageLoading how, double slower) {
    constexpr double Quick = 1. / 60; // about what a phone takes for a page
    loading = how;
    diskBusy = 0;
    secondsEach = how == PageLoading::Late ? std::max(slower, Quick) : slower;
    if (how != PageLoading::Beside) return;
    for (Page& page : pages) // what has come late was to be read when it is drawn
        if (page.state == Page::Here && !page.texture && !page.file.empty()) Finish(page);
    ReadAhead(Page::Wanted);
}

int AddPage(const std::string& file, const std::string& package, int w, int h) {
    Page page;
    page.file = file, page.package = package, page.w = w, page.h = h;
    pages.push_back(std::move(page));
    return int(pages.size()) - 1;
}

std::vector<int> PagesIn(std::string_view package) {
    std::vector<int> list;
    for (size_t i = 0; i < pages.size(); i++)
        if (!pages[i].file.empty() && pages[i].package == package) list.push_back(int(i));
    return list;
}

void NeedPage(int page) {
    if (!notes) { // whoever shows it tells whether it belongs to the place
        PagesFor moment(whom == PagesOf::Place ? PagesOf::Moment : whom);
        return Ask(pages[size_t(page)]);
    }
    if (std::find(notes->begin(), notes->end(), page) == notes->end()) notes->push_back(page);
}

void KeepPage(int page) {
    Ask(pages[size_t(page)]);
    pages[size_t(page)].place = INT_MAX;
}

static bool IsHere(int page) {
    Ask(pages[size_t(page)]);
    return loading == PageLoading::AtOnce || pages[size_t(page)].state == Page::Here;
}

bool PageIsHere(int page) {
    pages[size_t(page)].seen = Clock::time(); // as good as
    return IsHere(page);
}

unsigned TextureOf(int index) {
    if (index < 0 || size_t(index) >= pages.size()) return 0;
    Page& page = pages[size_t(index)];
    Ask(page);
    drawn = page.seen = Clock::time();
    if (Unseen::Now() && page.state == Page::Here) return 1; // as if it were
    if (!page.texture && !page.made.empty()) FillMade(page);
    if (page.texture) return page.texture;
    if (loading == PageLoading::AtOnce || (loading == PageLoading::Late && page.state == Page::Here)) {
        if (!page.reading.valid()) ReadAhead(page.state); // the others will be drawn, too
        Finish(page);
    }
    if (!page.texture && !page.file.empty()) missed.insert(index);
    return page.texture;
}

std::vector<int> NotePages(const std::function<void()>& build) {
    std::vector<int> noted;
    struct Restore { // also when a damaged file ends the building
        std::vector<int>* before;
        ~Restore() { notes = before; }
    } restore{std::exchange(notes, &noted)};
    build();
    return noted;
}

bool LoadPages(const std::vector<int>& wanted) {
    bool all = true;
    for (int page : wanted)
        if (!pages[size_t(page)].left) all = IsHere(page) && all;
    return all;
}

void LeavePages(std::string_view package) {
    for (int index : PagesIn(package))
        if (Page& page = pages[size_t(index)]; page.state == Page::Here) Free(page), page.left = true;
}

PagesFor::PagesFor(PagesOf now) : before(std::exchange(whom, now)) {}
PagesFor::~PagesFor() { whom = before; }

void LeavingPlace(bool now) { leaving = now; }
void EnterNextPlace() { place++, leaving = false; }

std::vector<int> PlacePages() {
    std::vector<int> list;
    for (size_t i = 0; i < pages.size(); i++)
        if (pages[i].place >= place && !pages[i].file.empty()) list.push_back(int(i));
    return list;
}

void UpdatePages() {
    KeepBudget();
    if (loading == PageLoading::Late)
        for (Page& page : pages)
            if (page.state == Page::Wanted && Clock::time() >= page.due) page.state = Page::Here; // read once it is drawn
    if (loading != PageLoading::Beside) return;
    ReadAhead(Page::Wanted);
    std::chrono::duration<double> room(std::max(1 / 60., Clock::frameTime()) * UploadShare);
    auto end = std::chrono::steady_clock::now() + room;
    for (Page& page : pages) {
        if (page.reading.valid()) {
            if (page.reading.wait_for(std::chrono::seconds(0)) != std::future_status::ready) continue;
            BeginFilling(page);
        }
        while (page.filling) {
            FillStrip(page);
            if (std::chrono::steady_clock::now() > end) return;
        }
    }
}

void FinishPages() {
    for (Page& page : pages) {
        if (page.state == Page::Away || page.file.empty()) continue;
        if (loading == PageLoading::Late) page.state = Page::Here;
        else Finish(page);
    }
}

size_t PageBytes() {
    size_t sum = 0;
    for (Page& page : pages)
        if (page.texture) sum += page.Size();
    return sum;
}

int PagesOnTheirWay() {
    return int(std::ranges::count_if(pages, [](auto& page) { return page.state == Page::Wanted || page.state == Page::Coming; }));
}

void DropPages() {
    for (Page& page : pages) Free(page);
}

void RenewPages() {
    std::vector<int> needed = PlacePages();
    for (size_t i = 0; i < pages.size(); i++)
        if (Clock::time() - pages[i].seen < InUse && !pages[i].file.empty()) needed.push_back(int(i)); // a pop's, too
    DropPages();
    const PagesFor moment(PagesOf::Moment); // they belong to whom they did
    LoadPages(needed);
    FinishPages();
}

std::vector<std::string> MissedPages() {
    std::vector<std::string> names;
    for (int page : std::exchange(missed, {})) names.push_back(pages[size_t(page)].file);
    return names;
}

int NewPage() {
    int index = AddPage("", "", 0, 0);
    pages.back().state = Page::Here;
    return index;
}

bool FillPage(int index, int w, int h, const uint8_t* rgba) {
    Page& page = pages[size_t(index)];
    if (!page.file.empty()) return false;
    Free(page);
    page.w = w, page.h = h;
    page.made.assign(rgba, rgba + size_t(w) * size_t(h) * 4);
    return true;
}
