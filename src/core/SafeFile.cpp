#include "core/SafeFile.h"
#include "core/Compression.h"
#include "core/Files.h"
#include "core/Json.h"
#include "core/Log.h"
#include <bit>
#include <filesystem>
#include <stdexcept>
#include <zlib.h>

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

static bool isWhole(const std::string& text) {
    size_t mark = text.rfind(Mark);
    if (mark == text.npos) return isJson(text);
    return text.compare(mark, text.npos, ending(sumOf(text, mark))) == 0;
}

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
        return isWhole(text) && isJson(text);
    }
    return false;
}

// Where one is cut off or zeroed the other may be whole.
static std::string joined(std::string text, const std::string& other) {
    for (size_t i = 0; i < text.size() && i < other.size(); i++)
        if (!text[i]) text[i] = other[i];
    return text.size() < other.size() ? text + other.substr(text.size()) : text;
}

static void putAside(const std::string& path, const std::string& place, const std::string& text) {
    if (text.empty()) return;
    for (int n = 1;; n++) {
        auto name = path + ".damaged" + (n > 1 ? std::to_string(n) : "");
        auto there = Files::read(name);
        if (there && *there != text) continue;
        std::error_code error;
        if (!there) std::filesystem::create_hard_link(place, name, error); // takes no room
        if (error) Files::writeAtomic(name, text);
        return;
    }
}

// What no damage has touched, or can be made whole again; empty when there is nothing like that.
static std::string rescue(const std::string& path, std::vector<std::string>& remains) {
    for (auto place : {path, path + ".before"})
        if (auto text = Files::read(place)) {
            if (!isWhole(*text)) putAside(path, place, *text);
            remains.push_back(std::move(*text));
        }
    auto tries = remains;
    if (tries.size() == 2) tries.push_back(joined(tries[0], tries[1])), tries.push_back(joined(tries[1], tries[0]));
    for (auto& text : tries)
        if (isWhole(text) || turnBitBack(text)) return std::move(text);
    return "";
}

// What was written since `base`, if anything was; without a base the last that was written at all.
static std::string latest(const std::string& path, const std::string& base) {
    for (auto ending : {".latest", ".latest.before"}) try {
            auto packed = Files::read(path + ending);
            if (!packed) continue;
            auto text = Compression::Decompress(*packed); // has a checksum of its own
            size_t line = text.find('\n');
            if (base.empty() || text.substr(0, line) == nameOf(base)) return text.substr(line + 1);
        } catch (const std::runtime_error& error) { QLog::LogWarning(path + ending + ": " + error.what()); }
    return "";
}

SafeFile SafeFile::read(const std::string& path) {
    SafeFile found;
    auto text = Files::read(path, &found.problem);
    if (!found.problem.empty()) return found;
    bool good = text && isWhole(*text);
    if (good) found.text = std::move(*text);
    // A power cut may have come between the two renames of a write: then the newest copy is whole in ".new".
    else if (auto next = Files::read(path + ".new"); next && isWhole(*next)) found.text = std::move(*next), good = !text;
    else found.text = rescue(path, found.remains);
    if (auto newer = latest(path, found.text); !newer.empty()) found.text = std::move(newer);
    if (!found.text.empty()) found.remains.clear();
    if (!found.remains.empty()) found.text = found.remains[0];
    found.fromCopy = !good && !found.text.empty();
    if (!good && (text || found.fromCopy)) QLog::LogWarning(path + (text ? " is damaged" : " is gone"));
    return found;
}

bool SafeFile::write(const std::string& path, const std::string& text) {
    size_t end = text.rfind('}');
    std::string sealed = text.substr(0, end);
    if (end > 1) sealed += ",\n";
    sealed += ending(sumOf(sealed, sealed.size()));
    // A damaged file must not push the good copy out.
    auto old = Files::read(path);
    bool damaged = old && !isWhole(*old);
    if (damaged) putAside(path, path, *old);
    return Files::writeAtomic(path, sealed, damaged ? "" : path + ".before");
}

// It names the file that it continues: one that was put there since, as from a backup, holds.
bool SafeFile::writeLatest(const std::string& path, const std::string& text) {
    auto base = Files::read(path).value_or("");
    return Files::writeAtomic(path + ".latest", Compression::Compress(nameOf(base) + "\n" + text), path + ".latest.before");
}

void SafeFile::renewCopy(const std::string& path) {
    if (auto text = Files::read(path); text && isWhole(*text)) Files::writeAtomic(path + ".before", *text);
}
