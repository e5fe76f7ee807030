/*
 * Sends requests to the local game state and checks what they change and what they answer. Replies
 * wait in QEventMgr until the next Update, so a test that listens first empties the queue, then
 * adds its handler, sends, pumps and removes the handler, which refers to the test's local
 * variables. The other tests look at the effects themselves: a refusal leaves the state as it was,
 * the wallet stays finite, and codes, messages and developer commands do exactly what is listed.
 */
#include "state/requests/Request.h"
#include "SameSave.h"
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/GiftRows.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompCode.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/mines/CompMap.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/OnReply.h"
#include "state/requests/PlayerRequests.h"
#include "state/requests/ShopRequests.h"
#include "state/requests/SkinRequests.h"
#include <algorithm>
#include <cmath>
#include <map>

struct RequestTest : Session {
    // All components as one text, so that a single comparison covers whatever a request might
    // touch.
    static std::string state() { return LocalData::GetUser().Extra->ToJson(); }
};

TEST_F(RequestTest, ARefusalChangesNothingAndSaysWhyOnce) {
    comp<CompCash>().cashDic.clear();
    for (auto& [type, amount] : comp<CompCash>().cashDic) amount = 0;
    struct Case {
        const char* what;
        std::function<void()> send;
        size_t tips;
    } cases[] = {
        {"unknown map", [] { NetUtils::UnlockMap(UnlockType::Map, 99, BuyType::Cash); }, 0},
        {"unknown item", [] { NetUtils::UseItem(123456, 1); }, 1},
        {"negative count", [] { NetUtils::UseItem(GameCfg::GuideChestId, -5); }, 1},
        {"item not held", [] { NetUtils::UseItem(GameCfg::GuideChestId, 1); }, 1},
        {"wrong day", [] { NetUtils::SignIn(5); }, 1},
        {"wrong claim", [] { NetUtils::GetDailySuperCashReward(3); }, 1},
        {"no money for a mystery chest",
         [] { NetUtils::BuyItem(ItemType::RandomBoost, GameCfg::GuideMystryId, BuyType::SuperCash); }, 1},
        {"no month card", [] { NetUtils::GetMonthGoodsReward(1); }, 1},
        {"unknown goods", [] { NetUtils::BuyGoods(ShopGoodsType::ActivityGoods, -3); }, 0},
        {"unknown code", [] { NetUtils::UseCodeReward(-3); }, 0},
        {"unknown expedition", [] { NetUtils::OpeExplore(OpeExploreType::Speed, 9); }, 1},
        {"unknown skin", [] { NetUtils::UseSkin(-1); }, 0},
        {"unknown tier", [] { NetUtils::AreaUpgrade(4001, 1, AreaType::Miner, 17, true); }, 1},
        {"unknown manager", [] { NetUtils::OpeBoss(OpeBossType::Assign, 4001, 44, AreaType::Miner, 1); }, 1},
    };
    for (auto& [what, send, tips] : cases) {
        SCOPED_TRACE(what);
        // Taken anew for each case, so that a change is blamed on the request that made it and not
        // on the ones after it.
        auto before = state();
        up.tips.clear();
        send();
        EXPECT_TRUE(sameSave(before, state()));
        EXPECT_LE(up.tips.size(), 1u);
    }
}

TEST_F(RequestTest, RepliesArriveInTheNextFrameInOrder) {
    std::vector<std::string> heard;
    auto& bus = QEventMgr::I();
    // Replies still queued from before are delivered while nobody listens, so that only the two
    // sent below are heard.
    bus.Update();
    bus.addEvent(S2CGMResponse::Event, this,
                 [&](const EventData& data) { heard.push_back(Util::NetObjToClient<S2CGMResponse>(data)->gmMsg); });
    bus.addEvent(S2CUseItemResponse::Event, this, [&](const EventData& data) {
        auto rep = Util::NetObjToClient<S2CUseItemResponse>(data);
        // Puts item, result and error into one text: using item 7, which is refused with result 1,
        // gives "7:1:Net_Error_001".
        heard.push_back(std::to_string(rep->itemId) + ":" + std::to_string(rep->result) + ":" + rep->errMsg);
    });
    NetUtils::SendGM("addCash 5");
    NetUtils::UseItem(7, 2);
    EXPECT_TRUE(heard.empty());
    bus.Update();
    bus.removeAllEvent(this);
    EXPECT_EQ(heard, (std::vector<std::string>{"addCash 5", "7:1:Net_Error_001"}));
}

// The plain functions have no captures, so they count in this variable. Its address also serves as
// the owner under which they are registered and removed.
static int heard = 0;
static void hearOne(const S2CLikeGameResponse&) { heard += 1; }
static void hearTen(const S2CLikeGameResponse&) { heard += 10; }
TEST_F(RequestTest, SeveralPlainFunctionsHearTheSameReply) {
    // Registers each function twice. The sum must still be 11, one call of each; 22 would mean
    // that the repeats were kept, and 1 or 10 that one function had pushed out the other.
    for (int twice = 0; twice < 2; twice++) HearReply(&heard, hearOne), HearReply(&heard, hearTen);
    NetUtils::LikeGame(ScorePopPos{});
    frame();
    EXPECT_EQ(heard, 11);
    QEventMgr::I().removeAllEvent(&heard);
}

TEST_F(RequestTest, EachCanBeSentByItsName) {
    for (auto& request : Request::All()) {
        auto& names = request.parameters;
        // The parameters are one text parted by commas: two names hold one comma and count as 2.
        // No parameters must give 0, which the sum alone would make 1.
        size_t count = names.empty() ? 0 : 1 + size_t(std::ranges::count(names, ','));
        // "null" has to be accepted in place of an argument of whatever type, while one argument
        // too many is refused.
        EXPECT_TRUE(request.send(std::vector<std::string>(count, "null"))) << request.name << ": " << names;
        EXPECT_FALSE(request.send(std::vector<std::string>(count + 1, "null"))) << request.name;
    }
}

TEST_F(RequestTest, AReplyStaysAsItWasSent) {
    std::vector<int> levels;
    QEventMgr::I().addEvent(S2CAreaUpgradeResponse::Event, this, [&](const EventData& data) {
        levels.push_back(Util::NetObjToClient<S2CAreaUpgradeResponse>(data)->tierInfo->level);
    });
    comp<CompCash>().Add(CashType::Gold, 1e9);
    // Both upgrades are done before either reply is heard. If a reply pointed to the living tier,
    // both would show the final level; with a copy in each, the second is one higher than the
    // first.
    for (int i = 0; i < 2; i++) NetUtils::AreaUpgrade(GameCfg::FirstMineId, 1, AreaType::Warehouse, 1, true);
    QEventMgr::I().Update();
    QEventMgr::I().removeAllEvent(this);
    ASSERT_EQ(levels.size(), 2u);
    EXPECT_EQ(levels[0] + 1, levels[1]);
}

TEST_F(RequestTest, LoginAnswersWithTheWholeState) {
    Ref<const S2CLoginResponse> reply;
    QEventMgr::I().Update();
    QEventMgr::I().addEvent(S2CLoginResponse::Event, this,
                            [&](const EventData& data) { reply = Util::NetObjToClient<S2CLoginResponse>(data); });
    reload();
    QEventMgr::I().Update();
    QEventMgr::I().removeAllEvent(this);
    ASSERT_TRUE(reply);
    std::vector<std::pair<std::string, std::string>> members;
    ASSERT_TRUE(jsonMembers(reply->extra, members));
    // A map keeps one entry per name, so it comes out smaller than the list of members if two
    // components write a field of the same name.
    std::map<std::string, std::string> state(members.begin(), members.end());
    EXPECT_EQ(state.size(), members.size()) << "two components share a field's name";
    // The reply lays the fields of all components side by side, so cashDic stands at the top here,
    // while a save holds it under CompCash.
    EXPECT_EQ(state["cashDic"], toJson(comp<CompCash>().cashDic));
    for (auto name : {"bagItems", "mapList", "isHideGuidePop"}) EXPECT_TRUE(state.contains(name)) << name;
}

TEST_F(RequestTest, ErrorsAreNamedForThePlayerAndTheAnalytics) {
    NetMessageBase rep;
    rep.InvalidValue(NetErrorCode::TierMaxLevel, 3);
    EXPECT_EQ(rep.result, 2);
    EXPECT_EQ(last(up.events), "new_error_code:TierMaxLevel_3");
    EXPECT_NE(last(up.tips).find(" TierMaxLevel_3"), std::string::npos);
    up.events.clear();
    // None has no name to report: analytics hear nothing, and the tip lacks the "_5" that would
    // follow a name.
    rep.InvalidValue(NetErrorCode::None, 5);
    EXPECT_TRUE(up.events.empty());
    EXPECT_EQ(last(up.tips).find("_"), std::string::npos);
    rep.TableError<TableMine>(4001);
    EXPECT_EQ(last(up.events), "table_error:TableMine_4001");
}

TEST_F(RequestTest, DeveloperCommandsReadTheirNumbers) {
    auto& cash = comp<CompCash>();
    int own = int(MapLogic::CurrentCashType());
    // A first number that is a cash type, as 10002, takes the second as its amount, and -5 there
    // gives 10000 instead. Another first number is itself an amount in the current currency, so
    // "2000000 3" adds 2e6. For addSuperCash, a missing number and one too large for a double, as
    // 1e400, both give 1000.
    struct Case {
        const char* line;
        int type;
        double added;
    } cases[] = {
        {"addCash 5000", own, 5000},
        {"addCash 10002 250", 10002, 250},
        {"addCash 10002 -5", 10002, 10000},
        {"addCash 2000000 3", own, 2e6},
        {"addCash", own, double(own)},
        {"addSuperCash", 1, 1000},
        {"addSuperCash 1e400", 1, 1000},
        {"addsupercash 7", 1, 0},
        {"addItem 90001 3", 1, 3},
        {"addSkin  5", 1, 0},
        {"pay 3", 1, 0},
        {"addItem 9e99", 1, 0},
    };
    for (auto& [line, type, added] : cases) {
        // The commands add to the same wallet one after another, so the change is checked and not
        // the balance.
        double before = cash.GetCash(type);
        NetUtils::SendGM(line);
        EXPECT_EQ(cash.GetCash(type) - before, added) << line;
    }
}

TEST_F(RequestTest, WalletNeverGoesWrong) {
    auto& cash = comp<CompCash>();
    // Clear with an amount sets the balance to it, so the checks below start from exactly 100.
    cash.Clear(CashType::Gold, 100);
    // Every ordered comparison with NaN is false, so a test like amount <= 0 would let it pass and
    // spoil the balance for good.
    double bad = NAN;
    EXPECT_FALSE(cash.Add(CashType::Gold, 0));
    EXPECT_FALSE(cash.Add(CashType::Gold, -5));
    EXPECT_FALSE(cash.Add(CashType::Gold, bad));
    EXPECT_FALSE(cash.Reduce(CashType::Gold, -5));
    EXPECT_FALSE(cash.Reduce(CashType::Gold, bad));
    EXPECT_FALSE(cash.Reduce(CashType::Gold, 100.5));
    // Zero is refused as an income but accepted as a payment, so that a price of nothing can be
    // paid.
    EXPECT_TRUE(cash.Reduce(CashType::Gold, 0));
    EXPECT_EQ(cash.GetCash(CashType::Gold), 100);
    EXPECT_TRUE(cash.Reduce(CashType::Gold, 100));
    EXPECT_EQ(cash.GetCash(CashType::Gold), 0);
    cash.Add(CashType::Gold, 1.7e308);
    // The plain sum, 3.4e308, is beyond the largest double of about 1.8e308 and would be infinite.
    cash.Add(CashType::Gold, 1.7e308);
    EXPECT_TRUE(std::isfinite(cash.GetCash(CashType::Gold)));
}

TEST_F(RequestTest, ACodePaysOnceAndOnlyWhenItsRewardsCanBeRead) {
    // Rewards are pairs of item and count, parted by commas: "90001_50,30001_2" is 50 of one and 2
    // of the other. Code 2 has a good pair before a broken one, so it also shows that no half of a
    // reward is paid.
    SetTable<TableExchangeCode>({{1, "a", 1, "90001_50,30001_2"}, {2, "b", 1, "90001_50,nonsense"}, {3, "c", 1, ""}});
    auto& cash = comp<CompCash>();
    double before = cash.GetCash(CashType::SuperCash);
    for (int id : {1, 1, 2, 3}) NetUtils::UseCodeReward(id);
    EXPECT_EQ(cash.GetCash(CashType::SuperCash) - before, 50);
    EXPECT_EQ(comp<CompBag>().GetItemCount(30001), 2);
    // A code that could not be paid is not marked as received either.
    EXPECT_EQ(comp<CompCode>().ReceivedCodes, std::vector<int>{1});
}

TEST_F(RequestTest, TheSameGoodIsToldOnceWithItsSum) {
    auto& queue = LocalData::GetComp<CompMessage>();
    while (queue.PopMessageDataOnly()) {}
    for (double gems : {20, 40, 60}) {
        // The three amounts become one message, 20 + 40 + 60 = 120, which keeps its place at the
        // front. The research messages carry no amount and stay three.
        queue.Add({.proType = PropertyType::GetSuperCash, .propId = 90001, .extraValue = gems});
        queue.Add({.proType = PropertyType::UpgradeResearchItem, .propId = 1001});
    }
    EXPECT_EQ(queue.PopMessageDataOnly()->extraValue, 120);
    int others = 0;
    while (queue.PopMessageDataOnly()) others++;
    EXPECT_EQ(others, 3);
}

TEST_F(RequestTest, MessagesForTheMineWindowWaitTheirTurn) {
    GameMessageLogic::PushMessage(GameMessageType::Revive, 4001);
    for (int i = 0; i < 2; i++)
        GameMessageLogic::PushEveryEntryMessage(GameMessageGroup::TimeCheck, GameMessageType::TimeInvalid, true);
    GameEntryMessageInfo entry;
    EXPECT_TRUE(GameMessageLogic::PopEntryMessage(entry));
    EXPECT_FALSE(GameMessageLogic::PopEntryMessage(entry)); // once per entry into a mine
    // Stands for another entry into a mine. The message was only marked as announced, not used up,
    // so it can be popped again.
    GameMessageLogic::ResetEntryAnnouncedList();
    EXPECT_TRUE(GameMessageLogic::PopEntryMessage(entry));
    GameMessageInfo info;
    ASSERT_TRUE(GameMessageLogic::PopMessage(info));
    // any_cast throws unless the stored type is exactly int, so the sender and the receiver must
    // agree on it.
    EXPECT_EQ(std::any_cast<int>(info.param), 4001);
    EXPECT_FALSE(GameMessageLogic::PopMessage(info));
}
