/*
 * Keeps the texts of all languages in memory and looks them up in the current one. Init reads a
 * table split by tabs, then a map from language ids to device numbers, and last chooses a language
 * and stores it. A language's column in the table is also its id, its index into a row of texts
 * and the number saved. The order in Init matters: choosing needs the storage key and the map, and
 * SetLanguage ignores ids the table hasn't listed.
 */
#include "core/Localization.h"
#include "core/Files.h"
#include "core/Json.h"
#include "core/LocalText.h"
#include "core/Log.h"
#include "core/Storage.h"
#include <algorithm>
#include <charconv>
#include <cstdlib>
#include <unordered_map>

static std::string storageKey;
// A current of 0 means no language yet; a device language of -1 means none was given, so the
// environment is asked.
static int current, deviceLanguage = -1;
static std::vector<QLanguageInfo> languages;
static std::unordered_map<std::string, std::vector<std::string>> texts;
static std::vector<std::pair<int, std::vector<int>>> deviceLanguages;
static OnReset reset([] {
    storageKey.clear(), current = 0, deviceLanguage = -1;
    languages.clear(), texts.clear(), deviceLanguages.clear();
});

static std::vector<std::string> split(const std::string& text, char by) {
    // Empty parts are kept, so columns keep their numbers. There is at least one part, so the
    // first can be used unchecked.
    std::vector<std::string> parts;
    size_t start = 0, end;
    while ((end = text.find(by, start)) != std::string::npos) parts.push_back(text.substr(start, end - start)), start = end + 1;
    parts.push_back(text.substr(start));
    return parts;
}

static std::string trim(const std::string& text) {
    size_t start = text.find_first_not_of(" \t\r\n");
    return start == std::string::npos ? "" : text.substr(start, text.find_last_not_of(" \t\r\n") - start + 1);
}

void QLocalization::Load(const std::string& path) {
    languages.clear(), texts.clear();
    auto file = Files::asset(path);
    if (!file) return QLog::LogError("missing texts: " + path);
    auto lines = split(*file, '\n');
    if (lines.size() < 3) return;
    for (auto& line : lines)
        while (!line.empty() && line.back() == '\r') line.pop_back();
    auto header = split(lines[0], '\t'), names = split(lines[1], '\t');
    // Ids start at 1 because column 0 holds the keys. The first empty heading ends the list.
    for (size_t i = 1; i < header.size() && !header[i].empty(); i++)
        languages.push_back({int(i), header[i], i < names.size() ? names[i] : ""});
    for (size_t l = 2; l < lines.size(); l++) {
        auto cells = split(lines[l], '\t');
        if (trim(cells[0]).empty()) continue;
        for (size_t i = 1; i < cells.size(); i++)
            for (size_t at; (at = cells[i].find("<br/>")) != std::string::npos;) cells[i].replace(at, 5, "\n");
        // Copied before the row is moved away. If a key comes twice, emplace keeps the first row.
        std::string key = trim(cells[0]);
        texts.emplace(std::move(key), std::move(cells));
    }
}

static void loadDeviceLanguages(const std::string& path) {
    deviceLanguages.clear();
    std::vector<std::pair<std::string, std::string>> members;
    auto file = Files::asset(path);
    if (!file || !jsonMembers(*file, members)) return;
    for (auto& [name, value] : members) {
        int id = 0;
        std::vector<int> numbers;
        // The whole name must be a number: for 2x the end stops before the x and the member is
        // left out.
        auto end = std::from_chars(name.data(), name.data() + name.size(), id).ptr;
        if (end != name.data() + name.size() || !fromJson(value, numbers)) {
            QLog::LogWarning("language map: " + name + " is left out");
            continue;
        }
        if (std::none_of(deviceLanguages.begin(), deviceLanguages.end(), [&](auto& l) { return l.first == id; }))
            deviceLanguages.emplace_back(id, numbers);
    }
}

static std::string firstSet(std::initializer_list<const char*> names) {
    for (auto name : names)
        if (const char* value = getenv(name); value && *value) return value;
    return "";
}

// The platform's numbers for the languages of a device.
static int languageOfEnvironment() {
    // Tried in order by prefix, so zh_TW must come before zh: zh_CN.UTF-8 gives 40, zh_TW.UTF-8
    // gives 41.
    static const std::pair<const char*, int> numbers[] = {{"zh_TW", 41}, {"zh_HK", 41}, {"zh_MO", 41},
                                                          {"zh", 40},    {"es", 34},    {"en", 10}};
    auto wishes = firstSet({"LC_ALL", "LC_MESSAGES", "LANG"});
    // With LANGUAGE fr:es and LANG en_US the list is fr:es:en_US; fr has no number here, so es
    // gives 34.
    if (wishes != "C") wishes = firstSet({"LANGUAGE"}) + ":" + wishes; // a desktop's own list, the dearest first
    for (auto& wish : split(wishes, ':'))
        for (auto& [locale, number] : numbers)
            if (wish.starts_with(locale)) return number;
    return 10; // English
}

static int startLanguage() {
    const char* resetKey = "lang_reset_key";
    auto& storage = QStorage::I();
    // A mark above 0 means an earlier start has chosen, so the stored id counts; 0 or less falls
    // back to English.
    if (storage.getInt(resetKey) > 0) return std::max(storage.getInt(storageKey), 0) ?: QLanguageType::English;
    storage.setInt(resetKey, 1);
    int device = deviceLanguage >= 0 ? deviceLanguage : languageOfEnvironment();
    for (auto& [id, numbers] : deviceLanguages)
        if (std::count(numbers.begin(), numbers.end(), device)) return id;
    return QLanguageType::English;
}

static bool isThere(int id) { return std::ranges::count(languages, id, &QLanguageInfo::Id) > 0; }

void QLocalization::Init(const std::string& cfgPath, const std::string& kvPath, const std::string& key) {
    storageKey = key;
    Load(cfgPath);
    loadDeviceLanguages(kvPath);
    int id = startLanguage();
    // If English isn't listed either, SetLanguage changes nothing.
    SetLanguage(isThere(id) ? id : QLanguageType::English); // an update may have taken it out
}

// Has an effect only before Init, and only at the first start.
void QLocalization::SetDeviceLanguage(int number) { deviceLanguage = number; }

void QLocalization::SetLanguage(int id) {
    if (!isThere(id)) return;
    current = id;
    QStorage::I().setInt(storageKey, id);
}

int QLocalization::Find(const std::string& name) {
    auto found = std::ranges::find(languages, name, &QLanguageInfo::Desc);
    return found == languages.end() ? 0 : found->Id;
}

int QLocalization::CurrentLanguageId() { return current; }
const std::vector<QLanguageInfo>& QLocalization::LangList() { return languages; }
bool QLocalization::Has(const std::string& key) { return texts.contains(key); }

std::string QLocalization::Local(const std::string& key) {
    auto found = texts.find(key);
    if (found == texts.end() || found->second.size() <= 1) return key;
    auto& cells = found->second;
    // A row too short for the current language gives column 1, English; an empty cell is returned
    // as it is.
    return cells[size_t(current) < cells.size() ? size_t(current) : 1];
}

std::string QLocalization::Local(const std::string& key, const std::vector<std::string>& args) {
    return Format(Local(key), args);
}

std::string QLocalization::Format(const std::string& text, const std::vector<std::string>& args) {
    std::string out;
    for (size_t i = 0; i < text.size(); i++) {
        size_t index = 0, end = i + 1;
        // At most three digits are read, so index can't overflow.
        while (text[i] == '{' && end < text.size() && isdigit(text[end]) && end < i + 4)
            index = index * 10 + size_t(text[end++] - '0');
        // text[end] may be the zero behind the last character, which std::string allows. Moving i
        // to the closing brace makes the loop go on behind it; placeholders within an argument
        // aren't filled.
        if (text[i] == '{' && end > i + 1 && text[end] == '}' && index < args.size()) out += args[index], i = end;
        else out += text[i];
    }
    return out;
}

// Looked up at each call, so the text follows a change of language.
std::string LocalText::text() const { return QLocalization::Local(key); }
