#include "Driver.h"

TEST(SendTest, ARefusedRequestNamesTheValueThatDoesNotFit) {
    Driver game;
    game("ready");
    auto refusal = [&](json change) {
        json request = {{"areaId", 4001}, {"areaType", 1}, {"tier", 1}, {"opeType", 0}, {"bossId", 0}};
        request.update({{"fullSell", false}, {"holdingNum", 0}});
        request.update(change);
        return game.Try("send OpeBoss " + request.dump()).value("error", "");
    };
    EXPECT_EQ(refusal({{"opeType", "Hire"}}), "opeType can't be \"Hire\": number expected");
    EXPECT_NE(refusal({{"areaType", "Mine"}}).find("areaType can't be \"Mine\": number expected, or None, or Miner"),
              std::string::npos);
    EXPECT_TRUE(refusal({{"unknown", 1}}).starts_with("OpeBoss takes: "));
}
