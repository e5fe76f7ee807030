/*
 * Uploads a game, deletes it from the device, starts afresh and takes the old one back through the
 * window that compares the two.
 */
#include "Driver.h"

TEST(CloudTest, AGameLostOnThisDeviceComesBackFromTheCloud) {
    Driver game;
    game("ready");
    game("gm addCash 10001 777");
    game.OpenTiers(1);
    game("run 130"); // the upload comes two minutes after a change
    game("restart");
    game("kill"); // before anything is written again
    // Every copy of the save has to go, or the game could recover from one of them without the
    // cloud.
    for (auto ending : {"", ".before", ".latest", ".latest.before"})
        std::filesystem::remove(game.data + "/settings.json" + ending);
    game("kill");
    game("ready");
    EXPECT_LT(game.Gold(), 777);
    game("gm addCash 1 1");
    game("run 130");
    EXPECT_EQ(game.Text("CloudSyncPop/txt_cloud_progress"), "Mines: 1, levels: 3\nEarned in all:");
    EXPECT_EQ(game.Text("CloudSyncPop/txt_local_progress"), "Mines: 1, levels: 2\nEarned in all:");
    game("click CloudSyncPop/btn_load");
    game("run 1");
    game("ready");
    EXPECT_GE(game.Gold(), 777);
}
