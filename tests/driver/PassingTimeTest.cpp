// Phones and desktops keep a game in memory for days. However a stretch of time passes, the player finds the same mines,
// offers and news afterwards: the game may have been closed, slept, or been open at each midnight.
#include "Daily.h"
#include <regex>
#include <set>

namespace {
constexpr int Hour = 3600, Day = 24 * Hour;

// How the stretch is spent: Closed restarts the game after it, Asleep sends it away once for the
// whole span, and Open sends it away between midnights but lets frames run across each of them.
enum class Way { Closed, Asleep, Open };

// What the rules want different after the same time.
constexpr std::pair<const char*, const char*> Exempt[] = {
    {"LoginCount", "starts are counted"},
    {"/cache$", "workers are on their way"},
    {"missionList/./(missionId|parameter|num)|curBoostInfos/./itemId|curChestInfo|randomExploreLists", "each day draws anew"},
    {"missionState|onLineTime", "a mission may be to be there"},
    {"randomEventCD|hasPopGoods|pop_|messageId|lastSendId", "visitors and offers come to whoever is there"},
    {"isSend", "news of the next free gems, too"},
    {"skillState|lockState", "what has ended by itself is written down when somebody looks"},
    {"curCollageId", "a start finds the next piece at once"},
    {"guideCountDic", "hints are counted as they show"},
};
// Applied to the open game alone. The two cashDic patterns spare each currency except the one
// whose whole key is 1: 10001 fits "cashDic/1.", while a path that ends in cashDic/1 fits neither
// and is still compared.
constexpr std::pair<const char*, const char*> WhileOpen[] = {
    {"CompRecord|cashDic/[^1]|cashDic/1.|storeCash|storeSeconds|idlePerSecond", "whoever is there earns more"},
};
// Applied only if the open game has lived through more than one day. Here cashDic/1 is excused as
// well.
constexpr std::pair<const char*, const char*> PerDay[] = {
    {"LoginDayNum|finishGuideDays|eventDay|finishDays", "whoever is there on each of several days has played on each"},
    {"continuitySignInDays|limitActiviyGoods|curGoldCount|goldChestStates", "and is offered what is due on each"},
    {"cashDic/1$", "and paid for being there"},
};

// A fixture used as a plain object, so that one test can play several lives, each in a game of its
// own. GoogleTest doesn't run SetUp for it, hence the call in the constructor; the empty TestBody
// makes the class concrete.
struct Player : Daily {
    Player() { SetUp(); }
    void TestBody() override {}

    void Earn() { // the day's first mission, without collecting it
        game("frames 300 0.5");
        Calm();
    }
    void Grow() { // everything is open and something is under way everywhere
        game.OpenFirstPlanet();
        for (int map : {1101, 1201}) game("send UnlockMap " + json{{"unlockType", 0}, {"unlockId", map}, {"buyType", 0}}.dump());
        game(R"(send BuyGoods {"type":2,"id":1})"); // a month card with its guest
        game(R"(send OpeExplore {"opeType":1,"id":0})");
        game("run 1");
        // The trip's id is looked up and not written down, since the list is drawn anew.
        int trip = game.Comp("CompExplore")["randomExploreLists"][0]["exploreId"];
        game("send OpeExplore " + json{{"opeType", 2}, {"id", trip}}.dump());
        Calm();
    }
    void GoToTheFair() {
        game("send StartActivity " + json{{"activityId", game.Comp("CompActivity")["curActivity"]["id"]}}.dump());
        game("ready");
        game("run 2");
        Calm();
    }

    // Answers with the news that came meanwhile.
    std::vector<std::string> Pass(int span, Way way) {
        std::vector<std::string> news;
        if (way == Way::Closed) game("restart " + std::to_string(span)), game("ready");
        else if (way == Way::Asleep) game("away " + std::to_string(span));
        else { // naps, but over midnight the game is open
            const int before = 100, night = 200, step = 20;
            // If the clock stands at 08:00 (28800), the first nap lasts 86400 - 100 - 28800 =
            // 57500 seconds and ends 100 before midnight. Ten frames of 20 seconds then lead to
            // 100 after it, which is the clock for the next round, so later naps last 86200. A
            // span that ends before midnight is one nap, and the inner loop doesn't run.
            for (int left = span, clock = SecondsOfDay(); left > 0; clock = night - before) {
                int nap = std::min(left, Day - before - clock);
                game("away " + std::to_string(nap));
                left -= nap;
                for (int second = 0; second < night && left > 0; second += step, left -= step) {
                    game("frames 1 " + std::to_string(step));
                    // Read at once, which also closes it, so that each midnight's message is noted
                    // by itself.
                    if (TopPop() == "CommonPop") Read(news);
                }
            }
        }
        game("run 1");
        return news;
    }
    int SecondsOfDay() {
        // The time is cut from fixed places in the text: 08:30:15 gives 28800 + 1800 + 15 = 30615.
        std::string now = game("clock 0")["now"];
        return std::stoi(now.substr(11, 2)) * Hour + std::stoi(now.substr(14, 2)) * 60 + std::stoi(now.substr(17, 2));
    }

    // The windows that have opened by themselves, read one after another as a player does.
    void Read(std::vector<std::string>& news) {
        // Ends after four rounds in a row without a window. Finding one sets quiet to -1, which
        // the loop's step makes 0, so the count starts afresh. The limit of 60 rounds stops it if
        // a window can't be closed.
        for (int quiet = 0, i = 0; quiet < 4 && i < 60; i++, quiet++) {
            if (auto pop = TopPop(); !pop.empty()) {
                // CommonPop carries many kinds of news, so its words are noted too. IdleCashPop
                // and RandomEventUI are closed but not noted.
                if (pop == "CommonPop") news.push_back(pop + ": " + Texts(pop));
                else if (pop != "IdleCashPop" && pop != "RandomEventUI") news.push_back(pop);
                quiet = -1;
                // The buttons that decline come first, so that a question is answered with no
                // where it can be. The empty one at the end clicks the window itself.
                for (auto button : {"/btn_no", "/btn_refuse", "/btn_left", "/btn_ok", "/btn_shade", "/PopFrame/btn_close", ""})
                    if (game.Try("click " + pop + button)["ok"]) break;
            }
            game("run 1");
        }
    }
    std::string TopPop() {
        std::string top;
        json all = game("ui")["ui"];
        // The last match wins, so this relies on "ui" listing the window in front last.
        for (auto& part : all) {
            std::string path = part["path"], window = path.substr(0, path.find('/'));
            if (window.ends_with("Pop") || window == "RandomEventUI") top = window;
        }
        return top;
    }
    std::string Texts(const std::string& window) {
        std::string texts;
        json all = game("ui " + window)["ui"];
        // Texts without a letter, such as "3/5", are left out; bare figures may differ between two
        // lives.
        for (auto& part : all)
            if (std::string text = part.value("text", ""); std::ranges::any_of(text, isalpha)) texts += text + "; ";
        return texts;
    }
    // The buttons at the mine's side, and the red dots. No start remembers what is new in the bag.
    std::vector<std::string> Marks() {
        std::vector<std::string> marks;
        json all = game("ui GameUI")["ui"];
        for (auto& part : all) {
            std::string path = part["path"];
            if (std::regex_search(path, std::regex("BtnEvent\\[\\d\\]$|/btn_(shop|map|set_skill)/dot$"))) marks.push_back(path);
        }
        return marks;
    }
};

struct Found {
    json state;
    std::vector<std::string> news, marks;
};

// One stretch of time: grown asks for Player::Grow first, and span is in seconds. GoogleTest finds
// PrintTo by itself and so names a failed case instead of dumping its bytes.
struct Case {
    const char* name;
    bool grown;
    const char* place; // a window, or the fair's mine
    int span;
    friend void PrintTo(const Case& life, std::ostream* out) { *out << life.name; }
};

// Plays one life from a new game to the comparison. The order matters: the state is saved right
// after the time has passed, before windows are read and screens visited, as those steps may
// change it. News is gathered to the end, through nine rounds of 600 seconds.
Found live(const Case& life, Way way) {
    Player player;
    auto& game = player.game;
    const std::string place = life.place;
    auto go = [&](const std::string& window) { game("open " + window), game("run 2"); };
    player.Earn();
    if (life.grown) player.Grow();
    if (place == "fair") player.GoToTheFair();
    else go(place);
    Found found{.news = player.Pass(life.span, way)};
    found.state = game.Save().flatten();
    player.Read(found.news);
    // Visits the place again, then the mine, so that the marks are read on the same screen
    // whichever way the time went.
    if (place != "fair") go(place), go("GameUI"); // who starts the game finds himself in the mine
    found.marks = player.Marks();
    for (int round = 0; round < 9; round++) { // offers come one by one, in quiet moments
        player.Read(found.news);
        game("frames 60 10");
    }
    return found;
}

template <size_t N> bool matches(const std::pair<const char*, const char*> (&rules)[N], const std::string& path) {
    return std::ranges::any_of(rules, [&](auto& rule) { return std::regex_search(path, std::regex(rule.first)); });
}

bool alike(const json& a, const json& b) {
    // The margin is a thousandth of the first number: 1000 and 1000.9 are alike, 1000 and 1002 are
    // not. Zero is only like zero.
    if (a.is_number() && b.is_number()) // a start takes seconds, in which the mines earn
        return std::abs(double(a) - double(b)) <= 1e-3 * std::abs(double(a));
    return a == b || std::regex_search(a.dump() + b.dump(), std::regex("^\"\\d{4}-\\d\\d-\\d\\dT")); // times
}

// The first figure that differs; "" if none does.
std::string difference(const json& a, const json& b, Way way, bool severalDays) {
    // Paths of both states are gathered, so a figure that one life lacks is compared as null and
    // not overlooked. The set is sorted, which keeps the reported path the same from run to run.
    std::set<std::string> paths;
    for (auto* state : {&a, &b})
        for (auto& [path, value] : state->items()) paths.insert(path);
    for (auto& path : paths) {
        if (matches(Exempt, path) || (way == Way::Open && matches(WhileOpen, path)) || (severalDays && matches(PerDay, path)))
            continue;
        const json one = a.value(path, json()), other = b.value(path, json());
        if (!alike(one, other)) return path + ": " + one.dump() + " or " + other.dump();
    }
    return "";
}

std::string difference(const std::vector<std::string>& a, const std::vector<std::string>& b) {
    // Stops at the end of the shorter list, so a missing entry shows as "nothing": A, B against A
    // gives "B or nothing".
    auto [one, other] = std::ranges::mismatch(a, b);
    if (one == a.end() && other == b.end()) return "";
    return (one == a.end() ? "nothing" : *one) + " or " + (other == b.end() ? "nothing" : *other);
}
} // namespace

struct PassingTimeTest : testing::TestWithParam<Case> {};

TEST_P(PassingTimeTest, EndsInTheSameStateWithTheSameNewsWhateverTheGameDid) {
    const Case& life = GetParam();
    // The closed game is the measure for the other two.
    auto first = live(life, Way::Closed);
    for (auto [way, name] : {std::pair{Way::Asleep, "asleep"}, {Way::Open, "open"}}) {
        SCOPED_TRACE(name);
        auto found = live(life, way);
        // True for the cases of 3 and 14 days, and only while open.
        const bool severalDays = way == Way::Open && life.span > Day;
        ASSERT_EQ(difference(first.state, found.state, way, severalDays), "");
        EXPECT_EQ(difference(first.marks, found.marks), "");
        // Over several days the open game may hear more, and in another order, so there only the
        // next check holds: whatever the closed game told must be among it.
        if (!severalDays) { EXPECT_EQ(difference(first.news, found.news), ""); }
        for (auto& news : first.news) EXPECT_TRUE(std::ranges::count(found.news, news)) << news;
    }
}

INSTANTIATE_TEST_SUITE_P(Spent, PassingTimeTest,
                         testing::Values(Case{"AnEveningInTheFirstMine", false, "GameUI", 5 * Hour},
                                         Case{"ANightInTheShop", true, "ShopUI", 20 * Hour},
                                         Case{"ANightAtTheFair", true, "fair", 20 * Hour},
                                         Case{"ThreeDaysOnTheMap", true, "MainUI", 3 * Day},
                                         Case{"TwoWeeksInTheMine", true, "GameUI", 14 * Day}),
                         [](auto& info) { return info.param.name; });
