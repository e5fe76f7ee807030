#include "core/Files.h"
#include "core/toolbox/BadWordFilter.h"
#include "core/toolbox/ClientMsgMgr.h"
#include "core/Compression.h"
#include "core/toolbox/FSM.h"
#include "core/toolbox/QClassPool.h"
#include "core/toolbox/QStringUtil.h"
#include <gtest/gtest.h>

TEST(Toolbox, CompressionReadsItsOwnDataAndReportsDamage) {
    std::string text(100'000, 'a');
    text += "矿";
    std::string small = Compression::Compress(text);
    EXPECT_LT(small.size(), 1000u);
    EXPECT_EQ(Compression::Decompress(small), text);
    EXPECT_EQ(Compression::DecompressString(Compression::CompressString(text)), text);
    EXPECT_EQ(Compression::Decompress(Compression::Compress("")), "");
    small[small.size() - 8] ^= 1; // its checksum
    EXPECT_THROW(Compression::Decompress(small), std::runtime_error);
    EXPECT_THROW(Compression::Decompress(Compression::Compress(text).substr(0, 50)), std::runtime_error);
    EXPECT_THROW(Compression::DecompressString("no! Base64"), std::runtime_error);
}

TEST(Toolbox, TextsAreCutBetweenCharacters) {
    bool overflow;
    EXPECT_EQ(QStringUtil::CheckStringByteLimit("a矿山", 3, &overflow), "a矿");
    EXPECT_TRUE(overflow);
    EXPECT_EQ(QStringUtil::CheckStringByteLimit("a矿山", 5, &overflow), "a矿山");
    EXPECT_FALSE(overflow);
    EXPECT_EQ(QStringUtil::ToPlayerInitials("  Ada Maria Élan "), "AÉ");
    EXPECT_EQ(QStringUtil::ToPlayerInitials("Ada"), "A");
    EXPECT_EQ(QStringUtil::ToPlayerInitials(" "), "");
}

TEST(Toolbox, MessagesReachEachOwnerOnce) {
    int sum = 0, me = 0, other = 0;
    ClientMsgMgr::AddListener<int>(5, &me, [&](int n) { sum += n; });
    ClientMsgMgr::AddListener<int>(5, &me, [&](int n) { sum += n; });
    ClientMsgMgr::AddListener<int>(5, &other, [&](int n) { sum += 10 * n, ClientMsgMgr::RemoveListener(5, &other); });
    ClientMsgMgr::Broadcast(5, 1);
    ClientMsgMgr::Broadcast(5, 1);
    ClientMsgMgr::Broadcast(5); // nobody listens without an argument
    EXPECT_EQ(sum, 12);
}

TEST(Toolbox, PooledObjectsComeBack) {
    struct Shot : ClassPoolObj {
        int taken = 0;
        void OnActive() override { taken++; }
        void OnDeactive() override {}
    };
    QClassPool<Shot> pool;
    Shot* shot = pool.GetClassPoolObj();
    EXPECT_EQ(shot->taken, 0);
    pool.RemoveToPool(shot);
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
        bool GetDefaultNext(int& next, std::any&) override { return next = 1, id == 3; }
    };
    std::string log;
    FSM<std::string> machine(log);
    for (int id : {1, 2, 3}) machine.AddState(std::make_unique<Note>(id));
    machine.ChangeState(1);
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
    ASSERT_TRUE(Files::writeAtomic(folder + "/badwords.txt", "ab, 坏蛋、,"));
    Files::setOverlay(folder);
    BadWordFilter filter;
    filter.LoadBadWords();
    Files::setOverlay("");
    EXPECT_EQ(filter.Filter("XaBy 坏蛋!"), "X**y **!");
    EXPECT_EQ(filter.Filter("aab"), "aab");
    EXPECT_TRUE(filter.Check("cab"));
    EXPECT_FALSE(filter.Check("坏"));
}
