/*
 * Holds the shared helpers for chance, limits, number texts, calendar days and a small text
 * cipher. All random functions draw from one generator, seeded from the clock on first use, so the
 * same seed and the same order of calls give the same results; an additional draw shifts all that
 * follow. The cipher turns text into UTF-16, pads and encrypts it and writes it as Base64, and
 * Decrypt() goes the same way back.
 */
#include "core/Util.h"
#include "core/Clock.h"
#include "core/NumberFormatter.h"
#include "core/Reset.h"
#include <algorithm>
#include <climits>
#include <cmath>
#include <cstring>
#include <nettle/base64.h>
#include <nettle/cbc.h>
#include <nettle/des.h>
#include <random>
#include <utf8.h>

static std::mt19937_64& generator() {
    static std::mt19937_64 g(uint64_t(Clock::now().ticks));
    return g;
}
static OnReset reset([] { generator().seed(1); });

// The standard distributions differ between libraries; these give the same run everywhere.
static uint64_t below(uint64_t limit) { return uint64_t((__uint128_t(generator()()) * limit) >> 64); }
// The top 53 bits fill a double's precision exactly, so the result is at least 0 and stays below
// 1.
static double unit() { return double(generator()() >> 11) * 0x1p-53; }

void Util::Seed(uint64_t seed) { generator().seed(seed); }
int Util::RandomInt() { return int(below(INT_MAX)); }

int Util::RandomInt(int min, int max, bool includeMax) {
    // Counted in 64 bits, as the distance between two ints may not fit an int. From 1 to 6 there
    // are 5 values, or 6 with includeMax; a reversed range yields min.
    int64_t count = int64_t(max) - min + includeMax;
    return count <= 0 ? min : int(min + int64_t(below(uint64_t(count))));
}

// Rounding comes last, so max itself can appear: 0.996 becomes 1 with two decimals.
float Util::RandomFloat(float min, float max, int count) { return ParseFloat(RandomFloatSimple(min, max), count); }

float Util::RandomFloatSimple(float min, float max) {
    float value = float(min + unit() * (double(max) - min));
    // Narrowing to float can round up to max, which is excluded; then min is taken. A reversed
    // range yields min, too.
    return value < max ? value : min;
}

float Util::ParseFloat(float num, int count) {
    double scale = std::pow(10, count);
    return float(std::nearbyint(num * scale) / scale);
}

std::vector<int> Util::RandomDivide(int m, int n) {
    if (n < 1) return {};
    if (n == 1) return {m};
    std::vector<int> cuts(n), parts;
    // With m = 10 and n = 3, the cuts 7, 2 and 5 are sorted, 7 is dropped, and the parts are 2, 3
    // and 5. Equal cuts make parts of 0.
    for (int& cut : cuts) cut = RandomInt(0, m);
    std::sort(cuts.begin(), cuts.end());
    cuts.pop_back(); // n - 1 cuts make n parts; dropping the highest favours the last part
    int last = 0;
    for (int cut : cuts) parts.push_back(cut - last), last = cut;
    parts.push_back(m - last);
    return parts;
}

int Util::ValueChangeLimit(int source, int change, int maxLimit) {
    return int(ValueChangeLimit(int64_t(source), int64_t(change), int64_t(maxLimit > 0 ? maxLimit : INT_MAX)));
}

int64_t Util::ValueChangeLimit(int64_t source, int64_t change, int64_t maxLimit) {
    const __int128_t sum = __int128_t(source) + change;
    // The sum has 128 bits, so it can't overflow. The limit holds only when nothing is taken away:
    // with limit 100, 120 - 5 gives 115, but 120 + 5 gives 100.
    return int64_t(change < 0 ? std::max<__int128_t>(sum, 0) : std::min<__int128_t>(sum, std::max<int64_t>(maxLimit, 0)));
}

std::string Util::NumberToString(double num) {
    auto in = [=](double unit) { return NumberFormatter::ToInvariantCultureString(std::nearbyint(num * 100 / unit) / 100); };
    // The bounds themselves belong to the smaller unit: 1000 gets no letter, and a million is
    // still counted in "k".
    return num > 1e6 ? in(1e6) + "m" : num > 1e3 ? in(1e3) + "k" : NumberFormatter::ToInvariantCultureString(num);
}

std::string Util::UrlEncode(const std::string& value) {
    constexpr char Digits[] = "0123456789abcdef";
    std::string out;
    for (unsigned char c : value) out += {'%', Digits[c / 16], Digits[c % 16]};
    return out;
}

bool Util::CheckDayDiff(DateTime a, DateTime b) {
    LocalTime x = localTime(a), y = localTime(b);
    // True means the same local day, despite the name; 23:59 and 0:01 differ.
    return x.year == y.year && x.month == y.month && x.day == y.day;
}

DateTime Util::GetNextDay(DateTime time) {
    LocalTime t = localTime(time);
    DateTime midnight = DateTime::local(t.year, t.month, t.day + 1), hourBefore = midnight.addSeconds(-3600);
    return CheckDayDiff(hourBefore, midnight) ? hourBefore : midnight; // where summer time ends at 1 o'clock there are two
}

double Util::GetDiffSeconds(DateTime time) { return std::abs(DateTime::now() - time); }

// ---------- cipher ----------

static std::string toUtf16(const std::string& text) {
    // Invalid bytes are replaced first, because utf8to16 throws on them.
    std::u16string units = utf8::utf8to16(utf8::replace_invalid(text));
    return std::string(reinterpret_cast<const char*>(units.data()), units.size() * sizeof(char16_t));
}

static std::optional<std::string> fromUtf16(const std::string& bytes) {
    std::u16string units(bytes.size() / sizeof(char16_t), 0);
    memcpy(units.data(), bytes.data(), units.size() * sizeof(char16_t));
    try {
        return utf8::utf16to8(units);
    } catch (const utf8::exception&) { return {}; } // another key
}

// Key schedule and chaining state for one text. The key must give 8 bytes, so 4 UTF-16 units;
// otherwise good is false and the context isn't set up. Chaining starts from the key's bytes in
// both directions and moves on with each block, so every text needs a fresh one.
struct Cipher {
    struct CBC_CTX(des_ctx, DES_BLOCK_SIZE) context;
    bool good;
    explicit Cipher(const std::string& key) {
        auto bytes = toUtf16(key);
        good = bytes.size() == DES_BLOCK_SIZE;
        if (!good) return;
        des_set_key(&context.ctx, reinterpret_cast<const uint8_t*>(bytes.data()));
        CBC_SET_IV(&context, reinterpret_cast<const uint8_t*>(bytes.data()));
    }
};

std::optional<std::string> Util::Encrypt(const std::string& text, const std::string& encryptKey) {
    Cipher cipher(encryptKey);
    auto bytes = toUtf16(text);
    if (!cipher.good) return {};
    // Always adds 1 to 8 bytes, each holding their number: 6 bytes get two of value 2, and 8 bytes
    // get eight more, so Decrypt() can tell how many to cut off.
    size_t padding = DES_BLOCK_SIZE - bytes.size() % DES_BLOCK_SIZE;
    bytes.append(padding, char(padding));
    auto data = reinterpret_cast<uint8_t*>(bytes.data());
    CBC_ENCRYPT(&cipher.context, des_encrypt, bytes.size(), data, data);
    std::string out(BASE64_ENCODE_RAW_LENGTH(bytes.size()), 0);
    base64_encode_raw(out.data(), bytes.size(), data);
    return out;
}

std::optional<std::string> Util::Decrypt(const std::string& text, const std::string& encryptKey) {
    Cipher cipher(encryptKey);
    base64_decode_ctx base64;
    base64_decode_init(&base64);
    std::string bytes(BASE64_DECODE_LENGTH(text.size()) + 1, 0);
    size_t length = bytes.size();
    auto data = reinterpret_cast<uint8_t*>(bytes.data());
    // The decoder sets length to the bytes it really produced. CBC needs whole blocks, so other
    // lengths end here, as does an empty result.
    if (!cipher.good || !base64_decode_update(&base64, &length, data, text.size(), text.data()) ||
        !base64_decode_final(&base64) || !length || length % DES_BLOCK_SIZE)
        return {};
    CBC_DECRYPT(&cipher.context, des_decrypt, length, data, data);
    unsigned padding = data[length - 1];
    if (padding < 1 || padding > DES_BLOCK_SIZE) return {};
    return fromUtf16(bytes.substr(0, length - padding));
}
