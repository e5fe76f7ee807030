#include "core/SafeFile.h"
#include "core/Compression.h"
#include "core/Files.h"
#include "core/Json.h"
#include <algorithm>
#include <bit>
#include <cstdio>
#include <filesystem>
#include <optional>
#include <stdexcept>
#include <zlib.h>

using State = SafeFile::State;
using Copy = SafeFile::Copy;

static const std::string Mark = std::string("\"") + SafeFile::Checksum + "\":\"";

static uint32_t sumOf(const std::string& text, size_t length) {
    return uint32_t(crc32(0, reinterpret_cast<const Bytef*>(text.data()), uInt(length)));
}

static std::string digits(uint32_t sum) {
    char text[9];
    snprintf(text, sizeof text, "%08x", sum);
    return text;
}

static std::string ending(uint32_t sum) { return Mark + digits(sum) + "\"}\n"; }
static std::string nameOf(const std::string& file) { return digits(sumOf(file, file.size())); }

static std::string sealed(const std::string& text) {
    std::string file = text.substr(0, text.rfind('}'));
    if (file.size() > 1) file += ",\n";
    return file + ending(sumOf(file, file.size()));
}

static bool sumIsRight(const std::string& text) { // also of what is packed
    size_t mark = text.rfind(Mark);
    return mark != text.npos && text.compare(mark, text.npos, ending(sumOf(text, mark))) == 0;
}
static bool isSealed(const std::string& text) { return text.starts_with('{') && sumIsRight(text); }
static bool isWhole(const std::string& text) { return text.rfind(Mark) == text.npos ? isJson(text) : isSealed(text); }

// ---------- damage ----------

// The sum of a text with one bit changed differs in a way that tells which bit it is.
static bool turnBitBack(std::string& text) {
    size_t length = text.size() - std::min(text.size(), ending(0).size());
    uint32_t sum = sumOf(text, length);
    auto end = text.substr(length), right = ending(sum);
    int bits = 0;
    for (size_t i = 0; i < end.size(); i++) bits += std::popcount(uint8_t(end[i] ^ right[i]));
    if (bits == 1) return text.replace(length, end.size(), right), true; // it was in the ending itself
    uint32_t difference = sum ^ uint32_t(strtoul(end.substr(std::min(Mark.size(), end.size())).c_str(), nullptr, 16));
    uint32_t change = 1;
    for (size_t bit = 1; bit <= length * 8; bit++) { // from the text's end
        change = change >> 1 ^ (change & 1 ? 0xedb88320 : 0);
        if (change != difference) continue;
        size_t byte = (bit + 7) / 8;
        text[length - byte] = char(text[length - byte] ^ (1 << (byte * 8 - bit)));
        return sumIsRight(text);
    }
    return false;
}

static bool mend(std::string& text) { return isSealed(text) || (turnBitBack(text) && isJson(text)); }

// Where one is cut off or zeroed the other may be whole.
static std::string joined(std::string text, const std::string& other) {
    for (size_t i = 0; i < text.size() && i < other.size(); i++)
        if (!text[i]) text[i] = other[i];
    return text.size() < other.size() ? text + other.substr(text.size()) : text;
}

void SafeFile::putAside(const std::string& path, const std::string& ending) {
    auto text = Files::read(path + ending);
    if (!text || text->empty()) return;
    for (int n = 1;; n++) {
        auto name = path + ".damaged" + (n > 1 ? std::to_string(n) : "");
        auto there = Files::read(name);
        if (there && *there != *text) continue;
        std::error_code error;
        if (!there) std::filesystem::create_hard_link(path + ending, name, error); // takes no room
        if (error) Files::writeAtomic(name, *text);
        return;
    }
}

// ---------- reading ----------

namespace {
struct Latest {             // what was written since the file itself
    std::string base, text; // the name of the file that it continues
    State state = State::Good;

    bool Continues(const std::string& file) const { return base == nameOf(file) || sealed(text) == file; }
    bool Unpack(const std::string& packed) {
        if (isSealed(packed)) return text = packed, state = State::MaybeOld, true; // the file itself has come here
        try {
            auto all = Compression::Decompress(packed); // which has a checksum of its own, and ignores ours behind it
            size_t line = all.find('\n');
            base = all.substr(0, line), text = all.substr(line + 1);
            return true;
        } catch (const std::runtime_error&) { return false; }
    }
};
} // namespace

static std::optional<Copy> readCopy(const std::string& path, const std::string& ending) {
    auto text = Files::read(path + ending);
    if (!text) return {};
    if (isWhole(*text)) return Copy{std::move(*text), State::Good};
    SafeFile::putAside(path, ending);
    if (Latest latest; latest.Unpack(*text)) return Copy{std::move(latest.text), State::FromCopy}; // and they there
    auto mended = *text;
    return mend(mended) ? Copy{std::move(mended), State::FromCopy} : Copy{std::move(*text), State::Damaged};
}

static bool isUsable(const std::optional<Copy>& copy) { return copy && copy->state != State::Damaged; }

static std::optional<Copy> readFile(const std::string& path, const std::optional<Copy>& copy) {
    auto file = readCopy(path, "");
    if (isUsable(file)) return file;
    // A power cut may have come between the two renames of a write: then the newest copy is whole in ".new".
    if (auto next = Files::read(path + ".new"); next && isSealed(*next))
        return Copy{std::move(*next), file ? State::FromCopy : State::Good};
    if (file && copy && !isUsable(copy))
        for (auto text : {joined(file->text, copy->text), joined(copy->text, file->text)})
            if (mend(text)) return Copy{std::move(text), State::FromCopy};
    return file;
}

// The newest first; `state` is that of the file when none can be read.
static std::vector<Latest> readLatest(const std::string& path, State& state) {
    std::vector<Latest> all;
    for (auto ending : {".latest", ".latest.before"}) {
        auto packed = Files::read(path + ending);
        if (!packed) continue;
        Latest latest{.state = state};
        bool whole = latest.Unpack(*packed);
        if (!whole) {
            SafeFile::putAside(path, ending);
            latest.state = state = State::FromCopy;
        }
        if (whole || (turnBitBack(*packed) && latest.Unpack(*packed))) all.push_back(std::move(latest));
    }
    if (all.empty() && state != State::Good) state = State::MaybeOld;
    return all;
}

// What the game writes fits together, wherever it was killed.
static bool fit(const std::string& file, const std::optional<Copy>& copy, const Latest& newest, const Latest& other) {
    if (isUsable(copy) && copy->text != file && newest.base != nameOf(copy->text)) return false;
    return sealed(newest.text) == file || other.base == newest.base || other.Continues(file);
}

SafeFile SafeFile::read(const std::string& path) {
    SafeFile found;
    Files::read(path, &found.problem);
    if (!found.problem.empty()) return found;
    auto add = [&](const std::string& text, State state) { found.copies.push_back({text, state}); };
    auto state = State::Good;
    auto latest = readLatest(path, state);
    auto copy = readCopy(path, ".before");
    auto file = readFile(path, copy);
    bool isFirst = !file && !copy && !latest.empty() && latest[0].Continues(""); // killed before there was a file
    if (isFirst) return add(latest[0].text, latest[0].state), found;
    if (isUsable(file)) {
        if (!latest.empty() && latest[0].Continues(file->text)) {
            add(latest[0].text, std::max(file->state, latest[0].state));
            if (fit(file->text, copy, latest[0], latest.back())) return found;
        } else {
            // When only the one before the latest is left and continues an older file, the latest held the same as the file.
            if (!latest.empty()) state = latest[0].state == State::FromCopy ? State::FromCopy : State::MaybeOld;
            add(file->text, std::max(file->state, state));
        }
    }
    // Somebody put another file there, as from a backup, or it is lost.
    for (auto& newer : latest) {
        bool known = (isUsable(copy) && newer.Continues(copy->text)) || (isUsable(file) && newer.Continues(file->text));
        add(newer.text, known ? std::max(State::FromCopy, newer.state) : State::MaybeOld);
    }
    if (isUsable(copy) && !(isUsable(file) && file->text == copy->text)) add(copy->text, State::MaybeOld);
    bool stranger = isUsable(file) && !isSealed(file->text) && (!latest.empty() || (isUsable(copy) && isSealed(copy->text)));
    if (stranger) std::ranges::rotate(found.copies, found.copies.begin() + 1); // behind those that the game wrote
    for (auto& damaged : {file, copy})
        if (damaged && !isUsable(damaged)) add(damaged->text, State::Damaged);
    if (found.copies.empty() && state != State::Good) add("", State::Damaged);
    return found;
}

// ---------- writing ----------

void SafeFile::finishWrites(const std::string& path) {
    auto finish = [](const std::string& file) { rename((file + ".new").c_str(), file.c_str()); };
    if (auto next = Files::read(path + ".new"); next && isSealed(*next) && !std::filesystem::exists(path)) finish(path);
    auto latest = path + ".latest";
    if (!Latest().Unpack(Files::read(latest + ".new").value_or(""))) return;
    rename(latest.c_str(), (latest + ".before").c_str());
    finish(latest);
}

bool SafeFile::write(const std::string& path, const std::string& text) {
    // A damaged file must not push the good copy out.
    auto old = Files::read(path);
    bool damaged = old && !isWhole(*old);
    if (damaged) putAside(path);
    return Files::writeAtomic(path, sealed(text), damaged ? "" : path + ".before");
}

// It names the file that it continues: one that was put there since, as from a backup, is noticed.
bool SafeFile::writeLatest(const std::string& path, const std::string& text) {
    auto base = Files::read(path).value_or("");
    auto packed = Compression::Compress(nameOf(base) + "\n" + text);
    return Files::writeAtomic(path + ".latest", packed + ending(sumOf(packed, packed.size())), path + ".latest.before");
}

void SafeFile::renewCopy(const std::string& path) {
    if (auto text = Files::read(path); text && isWhole(*text)) Files::writeAtomic(path + ".before", *text);
}
