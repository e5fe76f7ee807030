/*
 * Pins down the small helpers of the toolbox: packing, text cutting, messages, pooling, states,
 * word filter, number texts and big numbers. The tests are independent of each other and mostly
 * compare results with literal values, so a changed rounding or limit shows up as a changed text
 * or number. Messages, pool and states are tested by order of calls instead, with counters or a
 * log string that the callbacks write to.
 */
#include "core/Compression.h"
#include "core/Files.h"
#include "core/NumberFormatter.h"
#include "core/Util.h"
#include "core/toolbox/BadWordFilter.h"
#include "core/toolbox/BigNumber.h"
#include "core/toolbox/ClientMsgMgr.h"
#include "core/toolbox/Extensions.h"
#include "core/toolbox/FSM.h"
#include "core/toolbox/QClassPool.h"
#include "core/toolbox/QStringUtil.h"
#include <climits>
#include <filesystem>
#include <gtest/gtest.h>

TEST(Toolbox, CompressionReadsItsOwnDataAndReportsDamage) {
    std::string text(100'000, 'a');
    text += "矿";
    std::string small = Compression::Compress(text);
    EXPECT_LT(small.size(), 1000u);
    EXPECT_EQ(Compression::Decompress(small), text);
    EXPECT_EQ(Compression::DecompressString(Compression::CompressString(text)), text);
    EXPECT_EQ(Compression::Decompress(Compression::Compress("")), "");
    // The packed text itself stays intact, so only comparing the checksum can reveal this change.
    small[small.size() - 8] ^= 1; // its checksum
    EXPECT_THROW(Compression::Decompress(small), std::runtime_error);
    EXPECT_THROW(Compression::Decompress(Compression::Compress(text).substr(0, 50)), std::runtime_error);
    EXPECT_THROW(Compression::DecompressString("no! Base64"), std::runtime_error);
}

TEST(Toolbox, TextsAreCutBetweenCharacters) {
    bool overflow;
    // A Chinese character counts as two here, not as its three UTF-8 bytes: 1 + 2 fills the limit
    // of 3, and 1 + 2 + 2 fits exactly into 5.
    EXPECT_EQ(QStringUtil::CheckStringByteLimit("a矿山", 3, &overflow), "a矿");
    EXPECT_TRUE(overflow);
    EXPECT_EQ(QStringUtil::CheckStringByteLimit("a矿山", 5, &overflow), "a矿山");
    EXPECT_FALSE(overflow);
    // Only the first and the last word give a letter, so Maria is passed over; É has to survive as
    // a character of two bytes.
    EXPECT_EQ(QStringUtil::ToPlayerInitials("  Ada Maria Élan "), "AÉ");
    EXPECT_EQ(QStringUtil::ToPlayerInitials("Ada"), "A");
    EXPECT_EQ(QStringUtil::ToPlayerInitials(" "), "");
}

TEST(Toolbox, MessagesReachEachOwnerOnce) {
    int sum = 0, me = 0, other = 0;
    ClientMsgMgr::AddListener<int>(5, &me, [&](int n) { sum += n; });
    ClientMsgMgr::AddListener<int>(5, &me, [&](int n) { sum += n; });
    // Removes itself while the broadcast is running. The first round adds 1 + 10, the second only
    // 1, which makes 12; a second listener of the same owner counting as well would give more.
    ClientMsgMgr::AddListener<int>(5, &other, [&](int n) { sum += 10 * n, ClientMsgMgr::RemoveListener(5, &other); });
    ClientMsgMgr::Broadcast(5, 1);
    ClientMsgMgr::Broadcast(5, 1);
    ClientMsgMgr::Broadcast(5); // nobody listens without an argument
    EXPECT_EQ(sum, 12);
    // This has to take the place of the former listener of the same owner, or nobody would remove
    // the other one. The removal must hold within the running broadcast already.
    ClientMsgMgr::AddListener<int>(5, &me, [&](int) { ClientMsgMgr::RemoveListener(5, &other); });
    ClientMsgMgr::AddListener<int>(5, &other, [&](int) { FAIL() << "it has been removed"; });
    ClientMsgMgr::Broadcast(5, 1);
}

TEST(Toolbox, PooledObjectsComeBack) {
    struct Shot : ClassPoolObj {
        int taken = 0;
        void OnActive() override { taken++; }
        void OnDeactive() override {}
    };
    QClassPool<Shot> pool;
    Shot* shot = pool.GetClassPoolObj();
    // A new object is handed out without OnActive; only one that comes back from the pool gets the
    // call.
    EXPECT_EQ(shot->taken, 0);
    pool.RemoveToPool(shot);
    // Returning it twice must store it once, otherwise the last line would get the same object
    // while it is in use.
    pool.RemoveToPool(shot);
    EXPECT_EQ(pool.GetClassPoolObj(), shot);
    EXPECT_EQ(shot->taken, 1);
    EXPECT_NE(pool.GetClassPoolObj(), shot);
}

TEST(Toolbox, StatesFollowTheirQueueThenTheirDefault) {
    struct Note : FSMState<std::string> {
        using FSMState::FSMState;
        void OnEnter(const std::any&) override { fsm->owner += std::to_string(id); }
        void OnExit() override { fsm->owner += '.'; }
        void OnUpdate(float) override { isOver = true; }
        // The comma sets next in any case, but only state 3 returns true. State 1 therefore has no
        // successor, and the log ends with "1" and no dot.
        bool GetDefaultNext(int& next, std::any&) override { return next = 1, id == 3; }
    };
    std::string log;
    FSM<std::string> machine(log);
    for (int id : {1, 2, 3}) machine.AddState(std::make_unique<Note>(id));
    machine.ChangeState(1);
    // Changing to the current state neither leaves nor enters it, or the log would read "1.1".
    machine.ChangeState(1);
    EXPECT_EQ(log, "1");
    machine.RunStateQueue({{2, {}}, {3, {}}});
    for (int i = 0; i < 4; i++) machine.OnUpdate(0.1f);
    EXPECT_EQ(log, "1.2.3.1");
    EXPECT_THROW(machine.ChangeState(9), std::runtime_error);
}

TEST(Toolbox, ListedWordsBecomeStars) {
    std::string folder = testing::TempDir() + "words";
    Files::setDataDir(folder);
    // Commas of both kinds and spaces separate the words, and the empty pieces at the end must not
    // become words.
    ASSERT_TRUE(Files::writeAtomic(folder + "/badwords.txt", "ab, 坏蛋、,"));
    Files::setOverlay(folder);
    BadWordFilter filter;
    filter.LoadBadWords();
    Files::setOverlay("");
    // Case doesn't matter, and there is one star for a character, not for a byte: 坏蛋 has six bytes
    // and gets two.
    EXPECT_EQ(filter.Filter("XaBy 坏蛋!"), "X**y **!");
    EXPECT_EQ(filter.Filter("aab"), "aab");
    EXPECT_TRUE(filter.Check("cab"));
    EXPECT_FALSE(filter.Check("坏"));
}

TEST(Toolbox, NumbersAsTexts) {
    using N = NumberFormatter;
    // Rounding can move the power: -0.0996 is -9.96E-002, which becomes -1.0E-001. Suffixes of two
    // letters run from "aa" at 5 to "zz" at 680, as 26 * 26 = 676 of them exist. NumberToString
    // changes its unit only above the border, so 1000 and 1000k stay.
    const std::pair<std::string, const char*> cases[] = {
        {N::CurrencyMinifyFormat(1234, "$"), "$ 1.23K"},
        {N::MinifyIncomeFactor(2.25), "2.3"},
        {N::MinifyIncomeFactor(9.96), "10"},
        {N::ToScientificNotation(1234), "1.2E+003"},
        {N::ToScientificNotation(-0.0996), "-1.0E-001"},
        {N::ToScientificNotation(5e120), "5.0E+120"},
        {N::Suffix(30) + N::Suffix(31) + N::Suffix(680) + N::Suffix(681), "azbazzaaa"},
        {N::ConvertTimeToHoursMinuteSeconds(90061), "25:01:01"},
        {N::ConvertTimeToHoursMinuteSeconds(-5), "00:00:00"},
        {Util::NumberToString(1000), "1000"},
        {Util::NumberToString(1125), "1.12k"}, // a half goes to the even digit
        {Util::NumberToString(1e6), "1000k"},
        {Util::NumberToString(2999999), "3m"},
        {Util::UrlEncode("a\n矿"), "%61%0a%e7%9f%bf"},
    };
    for (auto& [is, wanted] : cases) EXPECT_EQ(is, wanted);
}

TEST(Toolbox, ChangesStayWithinTheirLimits) {
    const struct {
        // The result never drops below 0 or passes INT_MAX. A limit of 0 or less means none for
        // int, while the 64-bit overload then gives 0. The limit holds back growth only: 15 - 1
        // stays 14 above a limit of 10, but 15 + 1 falls to 10.
        int source, change, limit, asInt, asLong;
    } cases[] = {{5, -9, 10, 0, 0}, {5, 3, 10, 8, 8},  {5, 9, 10, 10, 10},   {15, 1, 10, 10, 10},
                 {5, 9, 0, 14, 0},  {5, 9, -1, 14, 0}, {15, -1, 10, 14, 14}, {INT_MAX, 9, 0, INT_MAX, 0}};
    for (auto& c : cases) {
        EXPECT_EQ(Util::ValueChangeLimit(c.source, c.change, c.limit), c.asInt);
        EXPECT_EQ(Util::ValueChangeLimit(int64_t(c.source), int64_t(c.change), int64_t(c.limit)), c.asLong);
    }
    for (auto [number, whole] : {std::pair{1e30, INT_MAX}, {-1e30, INT_MIN}, {-2.9, -2}})
        EXPECT_EQ(Extensions::ToIntSafe(number), whole);
    EXPECT_DOUBLE_EQ(Extensions::ConvertToDifferenceInPercent(0.75), 25);
    // The distance from 1 would be 1234.5 percent; it comes out rounded to 1230.
    EXPECT_DOUBLE_EQ(Extensions::ConvertToDifferenceInPercent(13.345), 1230);
    EXPECT_TRUE(Extensions::Contains("Gold Mine", "d mi", true));
    EXPECT_FALSE(Extensions::Contains("Gold Mine", "d mi", false));
}

TEST(Toolbox, BigNumbersCountBeyondADouble) {
    const BigNumber huge("1.5e400");
    // The suffix counts steps of a thousand: 1.5e400 is 15 * 10^399, step 133, and with "aa" at 5
    // that is "ey". Differences below zero and a division by zero give 0. The product with 1e308
    // goes far beyond a double before it is divided again.
    const std::pair<BigNumber, const char*> cases[] = {
        {huge, "15ey"},
        {huge + BigNumber("5E+399"), "20ey"},
        {BigNumber(1) + huge, "15ey"},
        {huge - BigNumber("1.4e400"), "1ey"},
        {BigNumber(1) - huge, "0"},
        {huge - huge, "0"},
        {huge * 1e308 / 1e308 * 100, "1.5ez"},
        {huge / 0, "0"},
        {BigNumber(0) + 0.25, "0.25"},
        {999999, "1M"},
        {BigNumber("12 apples"), "0"},
    };
    for (auto& [number, text] : cases) EXPECT_EQ(number.Tiny(), text);
    // Length is the power of ten, not the number of digits, which would be 4.
    EXPECT_EQ(BigNumber(1000).Length(), 3);
    // 0.5 has a negative power of ten, so zero needs care when powers are compared.
    EXPECT_LT(BigNumber(0), BigNumber(0.5));
    EXPECT_LT(BigNumber(9e300), huge);
    // A summand eleven powers smaller no longer makes a difference, though the digits of a double
    // could still show it.
    EXPECT_EQ(huge + BigNumber("9e389"), huge);
}

TEST(Toolbox, LinesAreReadWithoutTheirEnds) {
    const std::string file = testing::TempDir() + "lines.txt";
    EXPECT_TRUE(Files::readLines(file + ".none").empty());
    // Covers a Windows line end, an empty line that must be kept, and a last line without an end.
    Files::writeAtomic(file, "one\r\n\nthree");
    EXPECT_EQ(Files::readLines(file), (std::vector<std::string>{"one", "", "three"}));
    std::filesystem::remove(file);
}
