// The mainland: its tasks, their pay, and the star of a finished mine.
#include "Driver.h"

static json cash(Driver& game) {
    return game.Save()["Extra"]["CompCash"]["cashDic"];
}
static json map(Driver& game) {
    return game.Save()["Extra"]["CompMap"];
}
static std::string text(Driver& game, const std::string& path) {
    return game("ui " + path)["ui"][0]["text"];
}
static void openTier(Driver& game, int tier, int levels) {
    const std::string id = std::to_string(tier);
    game(R"(send UnlockTier {"mineId":11001,"buyType":0,"autoUnlock":true,"tierId":)" + id + "}");
    if (levels)
        game(R"(send AreaUpgrade {"areaId":11001,"upValue":)" + std::to_string(levels) + R"(,"tier":)" + id +
             R"(,"isConsume":false,"areaType":1})");
}

// In the first mine there, with chips to spend.
static void enterMainland(Driver& game) {
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game("gm addCash 10001 1e20");
    game(R"(send UnlockMap {"unlockType":0,"unlockId":1101,"buyType":0})");
    game(R"(send EnterMap {"areaId":11001})");
    game("run 4");
    game("gm addCash 20001 1e12");
}

TEST(MainlandTest, TasksPayOnceAndAFinishedMineGivesItsStar) {
    Driver game;
    enterMainland(game);
    openTier(game, 1, 9); // level 10: the first task
    game("run 0.5");
    EXPECT_EQ(text(game, "CommonTip/OpenMineComp/txt_mine_layer"), "Tier 1 at level 10");
    EXPECT_EQ(cash(game)["30001"], 2);
    game(R"(send AreaUpgrade {"areaId":11001,"upValue":1,"tier":1,"isConsume":false,"areaType":1})");
    EXPECT_EQ(cash(game)["30001"], 2);

    game("run 3");
    game("click GameUI/mid/task/btn");
    game("run 1");
    game("click OpenMinePop/btn_end_mine"); // nine tasks are missing
    game("run 0.5");
    EXPECT_FALSE(map(game)["curBlockArea"].is_null());
    game("click OpenMinePop/PopFrame/btn_close");
    game("run 1");

    for (int tier = 2; tier <= 6; tier++)
        openTier(game, tier, 9);
    game("run 2");
    EXPECT_EQ(cash(game)["30001"], 41);
    game("click MineFinishPop/btn_end");
    game.Try("click MineFinishPop/btn_end");
    game("run 1");
    EXPECT_TRUE(map(game)["curBlockArea"].is_null());
    EXPECT_EQ(map(game)["curAreaId"], 4001);
    EXPECT_EQ(map(game)["blockList"][0]["areaList"][0]["state"], 4);
    EXPECT_EQ(cash(game)["30001"], 41);
}
