/*
 * Tests the core library through its public calls: JSON records, the event bus, storage, the
 * formatting of amounts and times, dates, random helpers, the cipher and localisation. The bus,
 * the storage and the localisation live as long as the process, so what one test registers or
 * stores is still there for the next. Tests that need files of their own take a directory from
 * folder(). Time zone and locale variables change for the whole process too and are left in a
 * fixed state at the end of the test that sets them.
 */
#include "core/EventMgr.h"
#include "core/Files.h"
#include "core/Json.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/Enums.h"
#include <cmath>
#include <csignal>
#include <filesystem>
#include <gtest/gtest.h>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>

namespace {

struct Part {
    int id = 0;
    double cash = 0;
    FIELDS(Part, id, cash)
};
struct Whole {
    std::vector<Ref<Part>> parts;
    OrderedMap<AreaType, int> levels;
    std::optional<std::string> bind;
    Ref<Part> none;
    std::vector<bool> flags;
    DateTime when;
    AreaType area = AreaType::Elevator;
    std::string text;
    FIELDS(Whole, parts, levels, bind, none, flags, when, area, text)
};

// The process id keeps test processes that run side by side apart. Within one process the path
// stays the same, so a second call deletes what an earlier test left there.
std::string folder() {
    std::string path = testing::TempDir() + "core_" + std::to_string(getpid());
    std::filesystem::remove_all(path);
    std::filesystem::create_directories(path);
    return path;
}

} // namespace

TEST(Json, RecordsSurviveTheirText) {
    Whole w;
    w.parts = {std::make_shared<Part>(Part{3, 1.5e300}), std::make_shared<Part>(Part{4, 0.1})};
    w.levels[AreaType::Warehouse] = 7, w.levels[AreaType::Miner] = 2;
    w.flags = {true, false};
    w.when = DateTime::now();
    w.text = "a \"b\"\n\\ 矿";
    auto text = toJson(w);
    EXPECT_NE(text.find("\"levels\":{\"Warehouse\":7,\"Miner\":2}"), std::string::npos) << text;
    EXPECT_EQ(text.find("none"), std::string::npos);
    EXPECT_EQ(text.find("bind"), std::string::npos);
    Whole read;
    ASSERT_TRUE(fromJson(text, read));
    EXPECT_EQ(toJson(read), text);
    EXPECT_EQ(read.parts[0]->cash, 1.5e300);
    EXPECT_EQ(read.when, w.when);

    std::string error;
    // The target still holds the first record, which shows what a partly fitting text does to it.
    // Lists and maps are replaced: 5 and null drop out of parts, "?" and the unknown name Nobody
    // out of levels. A member of the wrong type keeps what it had, which is 0 for the id of a new
    // Part and the old string for text.
    EXPECT_FALSE(
        fromJson(R"({"text":[],"parts":[{"id":"x","cash":2},5,null,{"id":7}],"levels":{"Miner":"?","Nobody":1,"Elevator":4},
                              "when":"soon"})",
                 read, &error));
    // First in the order of the input: FIELDS lists parts before text, and parts has a fault too.
    EXPECT_EQ(error, "text: text expected"); // the first fault; all that fits is read
    EXPECT_EQ(toJson(read.parts), R"([{"id":0,"cash":2.0},{"id":7,"cash":0.0}])");
    EXPECT_EQ(read.levels.size(), 1u);
    EXPECT_EQ(read.levels.get(AreaType::Elevator), 4);
    EXPECT_EQ(read.text, w.text);
    // Positions in the error path count from 1, so the second part is 2.
    EXPECT_FALSE(fromJson(R"({"parts":[{"id":3},{"id":"x"}]})", read, &error));
    EXPECT_EQ(error, "parts: 2: id: number expected");

    const auto before = toJson(read);
    // Text that is no JSON as a whole changes nothing, not even members ahead of the fault, so
    // "new" must not arrive. 1e999 is beyond the range of a double and counts as such a fault.
    for (auto broken : {R"({"text":"new","parts":[)", R"({"text":"new","parts":[{"cash":1e999}]})", ""}) {
        EXPECT_FALSE(fromJson(broken, read, &error)) << broken;
        EXPECT_TRUE(error.starts_with("no JSON at character ")) << error;
        EXPECT_EQ(toJson(read), before);
    }
}

TEST(Json, MembersAsRawText) {
    std::vector<std::pair<std::string, std::string>> m;
    // The first value has a bracket, a comma and an escaped quote inside a string, so looking for
    // the next bracket would end it too early.
    ASSERT_TRUE(jsonMembers(R"( {"a": {"x":"},\""}, "b":[1,2]} )", m));
    ASSERT_EQ(m.size(), 2u);
    EXPECT_EQ(m[0].second, R"({"x":"},\""})");
    for (auto broken : {"", "[]", "{\"a\":1", "{\"a\"}", "null"}) EXPECT_FALSE(jsonMembers(broken, m)) << broken;
}

TEST(Json, WhatIsTooDeepHasAnEnd) {
    std::string deep;
    for (int i = 0; i < 300; i++) deep += R"({"a":[)";
    EXPECT_TRUE(isJson(jsonRemains(deep)));
}

TEST(EventMgr, DeliversOncePerFrameInOrder) {
    struct Listener {
        std::string heard;
        void plain() { heard += "p"; }
        void data(const EventData& d) { heard += d.has_value() ? std::any_cast<std::string>(d) : "-"; }
    } a, b;
    auto& bus = QEventMgr::I();
    bus.dispatchEvent("x"); // nobody listens to anything: lost
    bus.addEvent("x", &a, &Listener::data);
    bus.addEvent("x", &a, &Listener::plain);
    bus.addEvent("x", &a, &Listener::plain);
    bus.Update();
    EXPECT_EQ(a.heard, "");
    bus.dispatchEvent("x", std::string("1"));
    bus.dispatchEvent("x");
    EXPECT_EQ(a.heard, "");
    bus.Update();
    // plain is heard once per event although it was added twice, and before data although it was
    // added later.
    EXPECT_EQ(a.heard, "p1p-");

    // An error in one listener leaves the others served; one raised meanwhile comes a frame later;
    // one that removes itself is not called again.
    a.heard = "";
    // The event is raised twice but this runs once, so "x" is queued once and the second frame
    // brings a single "p-".
    bus.addEvent("y", &a, [&] { bus.dispatchEvent("x"), bus.removeEvent("y", &a); });
    bus.addEvent("y", &bus, [] { throw std::runtime_error("expected by this test"); });
    bus.addEvent("y", &b, &Listener::plain);
    bus.dispatchEvent("y");
    bus.dispatchEvent("y");
    bus.Update();
    EXPECT_EQ(a.heard, "");
    EXPECT_EQ(b.heard, "pp");
    bus.Update();
    EXPECT_EQ(a.heard, "p-");
    EXPECT_THROW(bus.addEvent("", &a, &Listener::plain), std::invalid_argument);
}

TEST(Storage, KeepsTypesAndReadsThemBack) {
    std::string file = folder() + "/settings.json";
    auto& s = QStorage::I();
    s.open(file);
    s.setBool("push", true), s.setInt("n", -5), s.setFloat("f", 0.25f), s.setString("t", "line\n\"q\"");
    s.flush();
    s.open(file);
    EXPECT_TRUE(s.getBool("push"));
    // A bool is kept as text, under its key with Bool appended.
    EXPECT_EQ(s.getString("pushBool"), "True");
    EXPECT_EQ(s.getInt("n"), -5);
    EXPECT_EQ(s.getFloat("f"), 0.25f);
    EXPECT_EQ(s.getString("t"), "line\n\"q\"");
    EXPECT_EQ(s.getInt("missing", 7), 7);
}

TEST(Storage, ANullLeavesWhatWasThere) {
    auto& s = QStorage::I();
    s.setObject("list", std::vector{1, 2});
    // Nothing is stored under "missing", so this hands on an empty result, which must not replace
    // the list.
    s.setObject("list", s.getObject<std::vector<int>>("missing"));
    ASSERT_TRUE(s.getObject<std::vector<int>>("list"));
    EXPECT_EQ(*s.getObject<std::vector<int>>("list"), (std::vector{1, 2}));
}

// A process that dies in the middle of writing leaves the old or the new content, never half.
TEST(Storage, SurvivesAKillWhileWriting) {
    std::string file = folder() + "/settings.json";
    ASSERT_TRUE(Files::writeAtomic(file, std::string(200'000, '-')));
    for (int round = 0; round < 100; round++) {
        pid_t child = fork();
        if (child == 0) {
            // The child stays in this loop until it is killed, so it can't run on into the test
            // runner. Each content is one letter repeated, which makes a mixture of two contents
            // visible.
            for (char c = 'a';; c = c == 'z' ? 'a' : char(c + 1)) Files::writeAtomic(file, std::string(200'000, c));
        }
        // Waits 1000 microseconds in the first round and 4663 in the last, so that the kill hits
        // different points of a write.
        usleep(1000 + useconds_t(round) * 37);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        auto text = Files::read(file);
        ASSERT_TRUE(text);
        ASSERT_EQ(text->size(), 200'000u);
        ASSERT_EQ(text->find_first_not_of((*text)[0]), std::string::npos);
    }
}

TEST(NumberFormatter, Amounts) {
    // From 1e15 on the suffix is two letters that count steps of a thousand, starting at aa. 1e201
    // is step (201 - 15) / 3 = 62 = 2 * 26 + 10, which gives ck; 1e306 is step 97 = 3 * 26 + 19,
    // which gives dt. Negative amounts are not shortened.
    struct {
        double num;
        const char* text;
    } cases[] = {
        {0, "0"},          {999.4, "999"},      {999.6, "1K"},        {1e201, "1ck"},
        {1234, "1.23K"},   {123456789, "123M"}, {1e15, "1aa"},        {12345678901234567., "12.3aa"},
        {1e306, "1dt"},    {1.7e308, "170dt"},  {-1234.5, "-1234.5"}, {-1e6, "-1000000"},
        {0.12345, "0.12"},
    };
    for (auto& c : cases) EXPECT_EQ(NumberFormatter::MinifyFormat(c.num), c.text);
    EXPECT_EQ(NumberFormatter::MinifyFormatCeiling(11000), "11K") << "a price that needs no rounding";
    // Cut to three digits this would read 20.0K, less than the price, so the last digit goes up.
    EXPECT_EQ(NumberFormatter::MinifyFormatCeiling(20010), "20.1K") << "never less than it costs";
    EXPECT_EQ(NumberFormatter::MinifySuperCashValue(999.9), "999");
    EXPECT_EQ(NumberFormatter::MinifySuperCashValue(1500), "1 500");
    EXPECT_EQ(NumberFormatter::MinifySuperCashValue(1e6), "1000 000");
    EXPECT_EQ(NumberFormatter::MinifySuperCashValue(2e6), "2M");
    // The second argument counts significant digits: 129.9 keeps two and gives 120. A value a hair
    // below a step counts as that step, and one near the largest double must not overflow on the
    // way.
    EXPECT_DOUBLE_EQ(NumberFormatter::RoundDown(0.999999999995, 3), 1);
    EXPECT_DOUBLE_EQ(NumberFormatter::RoundDown(129.9, 2), 120);
    EXPECT_DOUBLE_EQ(NumberFormatter::RoundDown(1.7e308, 2), 1.7e308);
}

// Amounts beside each other: "3.49K/3.5K" can't be paid, "3.5K/3.5K" can.
TEST(NumberFormatter, WhatFallsShortNeverLooksFull) {
    using N = NumberFormatter;
    // Short of the goal, the amount is cut down and the goal rounded up: 1.0459e6 of 1.046e6 reads
    // 1.04M/1.05M. Once the goal is reached both are rounded alike, so 1.046e6 of itself reads
    // 1.05M twice. The percentage is cut down as well and stops at 100.
    struct {
        double has, goal;
        const char* text;
        int percent;
    } cases[] = {
        {3499, 3500, "3.49K/3.5K", 99},         {3500, 3500, "3.5K/3.5K", 100},
        {1e15 - 1, 1e15, "999T/1aa", 99},       {1.0459e6, 1.046e6, "1.04M/1.05M", 99},
        {1.046e6, 1.046e6, "1.05M/1.05M", 100}, {2e6, 1.046e6, "2M/1.05M", 100},
        {99.996, 100, "99.99/100", 99},         {0, 10, "0/10", 0},
        {9.9999996, 10, "9.99/10", 99},         {9.9999996, 9.9999996, "10/10", 100},
    };
    for (auto& c : cases) {
        EXPECT_EQ(N::MinifyWay(c.has, c.goal), c.text);
        EXPECT_EQ(int(N::Percent(c.has, c.goal)), c.percent) << c.text;
    }
    for (int power = -2; power < 300; power++)
        for (int digits = 100; digits < 1000; digits += 37) {
            const double price = digits * std::pow(10, power);
            if (power < 0 && price >= 100) continue;
            EXPECT_EQ(N::MinifyFormatCeiling(price), N::MinifyFormat(price)) << "three digits are written as they are";
            EXPECT_EQ(N::MinifyFormatFloor(price), N::MinifyFormat(price));
            // Without a second argument a gap of 5e-8 passes for rounding noise, while one of 1e-6
            // must show. With the goal given as second argument even a gap of 1e-14 must show.
            EXPECT_EQ(N::MinifyFormatFloor(price * (1 - 5e-8)), N::MinifyFormat(price)) << "as far off as floats are";
            EXPECT_NE(N::MinifyFormatFloor(price * (1 - 1e-6)), N::MinifyFormatCeiling(price)) << price;
            EXPECT_NE(N::MinifyFormatFloor(price * (1 - 1e-14), price), N::MinifyFormatCeiling(price)) << price;
            EXPECT_NE(N::MinifyFormatFloor(price), N::MinifyFormatCeiling(price * (1 + 1e-6))) << price;
            EXPECT_NE(N::MinifyFormatFloor(price, price * (1 + 1e-14)), N::MinifyFormat(price)) << price;
        }
    EXPECT_EQ(N::MinifySuperCashValue(1999999), "1.99M");
}

TEST(NumberFormatter, Durations) {
    // The units limit how many parts appear, and parts that are zero don't use up the limit: 86405
    // seconds are a day and five seconds, which fit into two. 3725 seconds lose their last 5.
    struct {
        double seconds;
        int units;
        const char* text;
    } cases[] = {
        {0, 2, "0Second"},        {3725, 2, "1Hour 2Minute"}, {3725, 3, "1Hour 2Minute 5Second"},
        {90000, 2, "1Day 1Hour"}, {86405, 2, "1Day 5Second"}, {-3, 2, "0Second"},
    };
    for (auto& c : cases) // without texts loaded a word is its key
        EXPECT_EQ(NumberFormatter::ConvertTimeToString(c.seconds, TimeSuffix::d, TimeSuffix::s, c.units), c.text);
}

TEST(DateTime, TextAndDays) {
    DateTime t;
    ASSERT_TRUE(DateTime::parse("2026-01-05T12:00:00.25+02:00", t));
    EXPECT_EQ(t.unix(), 1767607200.25);
    DateTime again;
    for (auto here : {"<-0330>3:30", "<+0545>-5:45", "UTC"}) { // the last one is where all tests run
        // In TZ the offset counts westwards, so its sign is the reverse of the name in brackets.
        // tzset() makes the C library take up the new value.
        setenv("TZ", here, true), tzset();
        EXPECT_TRUE(DateTime::parse(t.toText(), again));
        EXPECT_EQ(again, t) << here;
    }
    for (auto zone : {"", "+24:00", "-600000:00"}) { // none is further away than a day
        ASSERT_TRUE(DateTime::parse(std::string("2026-01-05T12:00:00") + zone, t));
        EXPECT_EQ(t, DateTime::local(2026, 1, 5, 12)) << zone;
    }
    EXPECT_EQ(DateTime::min().toText(), "0001-01-01T00:00:00");
    ASSERT_TRUE(DateTime::parse("0001-01-01T00:00:00", t));
    EXPECT_TRUE(t.isMin());
    EXPECT_FALSE(DateTime::parse("yesterday", t));
    EXPECT_EQ(DateTime::max().addSeconds(10), DateTime::max());
    EXPECT_EQ(DateTime::now().addSeconds(-1e30), DateTime::min());
    EXPECT_FALSE(Util::CheckDayDiff(DateTime::local(2026, 1, 5, 23, 59), DateTime::local(2026, 1, 6, 0, 1)));
    EXPECT_EQ(Util::GetNextDay(DateTime::local(2026, 1, 31, 5)), DateTime::local(2026, 2, 1));
}

TEST(Util, ChanceStaysInItsBounds) {
    Util::Seed(5);
    for (int i = 0; i < 1000; i++) {
        int n = Util::RandomInt(1, 3, true);
        ASSERT_TRUE(n >= 1 && n <= 3);
        ASSERT_EQ(Util::RandomInt(3, 3), 3);
        auto parts = Util::RandomDivide(10, 3);
        ASSERT_EQ(parts[0] + parts[1] + parts[2], 10);
        ASSERT_TRUE(parts[0] >= 0 && parts[1] >= 0 && parts[2] >= 0);
    }
    // 0.125 is a true tie and goes to the even digit, 0.12 and not 0.13. The float 0.135 lies a
    // little above its tie and goes up.
    EXPECT_EQ(Util::ParseFloat(0.125f, 2), 0.12f);
    EXPECT_EQ(Util::ParseFloat(0.135f, 2), 0.14f);
}

TEST(Util, CipherReadsItsOwnText) {
    std::string text = "save {\"矿\":1} 😀";
    // The text has characters of three and four bytes, which must come back whole. A refused key
    // or unreadable text gives an empty result.
    auto secret = Util::Encrypt(text, "abcd");
    ASSERT_TRUE(secret);
    EXPECT_EQ(Util::Decrypt(*secret, "abcd"), text);
    EXPECT_FALSE(Util::Encrypt(text, "short key that isn't 4"));
    EXPECT_FALSE(Util::Decrypt("not base64!", "abcd"));
}

TEST(Localization, FindsTexts) {
    std::string dir = folder();
    Files::setAssetDir(dir);
    // The rows cover what the reader has to cope with: a second header row without a key, a <br/>
    // that becomes a line break, a carriage return before the line end, a blank line and a row
    // with too few languages.
    Files::writeAtomic(dir + "/Language", "key\ten\tzh\n\tEnglish\t中文\nHi\tHello<br/>{0}\t你好\r\n\nOne\tone\n");
    // Maps a language id to the device languages it serves: 40 stands under 2, so Init picks
    // language 2. The key "x" is no id and must do no harm.
    Files::writeAtomic(dir + "/kv", R"({"2":[6,40],"x":[1],"1":[10]})");
    QLocalization::SetDeviceLanguage(40);
    QLocalization::Init("Language", "kv", "lang");
    EXPECT_EQ(QLocalization::CurrentLanguageId(), 2);
    EXPECT_EQ(QLocalization::Local("Hi"), "你好");
    EXPECT_EQ(QLocalization::Local("One"), "one"); // a shorter row: the first language
    EXPECT_EQ(QLocalization::Local("Nothing"), "Nothing");
    QLocalization::SetLanguage(1);
    QLocalization::SetLanguage(9);
    EXPECT_EQ(QLocalization::Local("Hi", {"you"}), "Hello\nyou");
    EXPECT_EQ(QLocalization::Format("{0} {1} {", {"a"}), "a {1} {");
    for (int chosen : {2, 1}) {
        // SetLanguage stores the id under the name given to Init, which reads it back.
        QLocalization::SetLanguage(chosen);
        QLocalization::Init("Language", "kv", "lang");
        EXPECT_EQ(QLocalization::CurrentLanguageId(), chosen) << "the player's choice stays";
    }
    QStorage::I().setInt("lang", 9); // an update took it out
    QLocalization::Init("Language", "kv", "lang");
    EXPECT_EQ(QLocalization::Local("One"), "one");
}

TEST(Localization, BeginsInTheDesktopsLanguage) {
    std::string dir = folder();
    Files::setAssetDir(dir);
    Files::writeAtomic(dir + "/Language", "key\ten\tzh\tes\tzh-Hant\n\t\t\t\t\nOne\t1\t2\t3\t4\n");
    Files::writeAtomic(dir + "/kv", R"({"1":[10],"2":[6,40],"3":[34],"4":[41]})");
    struct Case {
        const char *language, *locale;
        int expected;
    };
    // The entries of LANGUAGE are tried in order before the locale: in "de:zh_HK" there is no de,
    // so zh_HK decides. If none fits, the locale does, as with "de" and es_ES. The locale C
    // switches LANGUAGE off and gives the first language. For Chinese the region matters: MO and
    // HK lead to zh-Hant, CN to zh.
    for (auto& [language, locale, expected] :
         {Case{"", "es_MX.UTF-8", 3}, Case{"", "zh_MO.UTF-8", 4}, Case{"", "zh_CN.UTF-8", 2}, Case{"es", "en_US.UTF-8", 3},
          Case{"en_GB:es", "zh_TW.UTF-8", 1}, Case{"de:zh_HK", "de_DE.UTF-8", 4}, Case{"de", "es_ES.UTF-8", 3},
          Case{"es", "C", 1}}) {
        setenv("LANGUAGE", language, true);
        setenv("LC_ALL", locale, true);
        QStorage::I().setInt("lang_reset_key", 0);
        QLocalization::Init("Language", "kv", "lang");
        EXPECT_EQ(QLocalization::CurrentLanguageId(), expected) << language << ", " << locale;
    }
    unsetenv("LANGUAGE");
    setenv("LC_ALL", "C", true);
}
