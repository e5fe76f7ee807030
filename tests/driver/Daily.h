#pragma once
#include "Driver.h"
#include <map>

// Somebody who runs the first mine by himself, deep enough for daily rewards, missions and chance meetings. He plays
// by taps.
struct Daily : testing::Test {
    Driver game;

    void SetUp() override {
        game("ready");
        game(R"(send PlayCarToon {"isPlay":true})");
        game("gm addCash 10001 1000000");
        ComeBack("restart");
        game.OpenTiers(16);
        for (int station : {1, 2, 3}) {
            game.Raise(station, 20);
            game.Hire(station);
        }
        ComeBack("restart 1800"); // no newcomer any more
    }
    void ComeBack(const std::string& how) {
        game(how);
        game("ready");
        game("run 1");
        Calm();
    }

    // Closes what nobody asked for, until the mine lies open.
    void Calm() {
        for (int quiet = 0, i = 0; quiet < 2 && i < 40; i++, quiet++) {
            for (auto path : {"CommonPop", "IdleCashPop/PopFrame/btn_close", "GiftPop/PopFrame/btn_close", "ScorePop/btn_no",
                              "FunctionUnlockPop"})
                if (game.Try(std::string("click ") + path)["ok"]) quiet = -1;
            game("run 0.7");
        }
    }
    // The rewards that have just been won, one after another.
    void Admire() {
        game("run 0.5");
        while (game.Try("click CommonPop")["ok"]) game("run 0.7");
    }
    void Close(const std::string& window) {
        game("click " + window + "/PopFrame/btn_close");
        game("run 0.5");
    }

    void CollectMissions() {
        json chain = game.Comp("CompMission")["missionList"];
        for (auto& mission : chain)
            if (mission["missionState"] == 1) game("send ReceiveTaskReward " + json{{"missionId", mission["missionId"]}}.dump());
        Admire();
    }
    // What the player has of an item, wherever it is kept.
    double Has(int item) { return item == 90001 ? game.Gems() : game.Held(item); }
};
