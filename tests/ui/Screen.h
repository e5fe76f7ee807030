/*
 * Prepares the language, the screen's size and a loaded player for a test that shows windows, and
 * offers a player who has something to show in them. SetUp clears the list of UI problems last, so
 * that a test finds only its own. PlayAWhile logs in the account that SetUp has loaded and fills
 * the components that the windows read. It can be called again and again: items and managers are
 * only filled up, while cash grows by 1e6 each time.
 */
#pragma once
#include "../Frames.h"
#include "core/Localization.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "core/tables/ItemRows.h"
#include "rules/Calculation.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include <gtest/gtest.h>

// Windows and their manager, played by the game's own frames.
struct Screen : testing::Test {
    void SetUp() override {
        QLocalization::Init("language/Language", "language/languageKV", "window_test_language");
        UiPackage::Forget();
        UiRoot::I().Resize(750, 1334);
        LocalData::GetUser("WindowTest");
        UiProblems::Clear();
    }
};

// A player in the first mine, with a manager, boosts and some of every currency.
inline void PlayAWhile() {
    NetUtils::AccountLogin("WindowTest");
    Calculation::I().EnterMine(GameCfg::FirstMineId);
    for (const TableCashType& row : DataCache::GetTable<TableCashType>())
        LocalData::GetComp<CompCash>().Add(CashType(row.CashType), 1e6);
    for (int item : {10120, 20150, 30001, 60001})
        if (auto& bag = LocalData::GetComp<CompBag>(); bag.GetItemCount(item) < 5) bag.Add(item, 5, false);
    NetUtils::UnlockTier(GameCfg::FirstMineId, 1, BuyType::Cash, true);
    LocalData::GetComp<CompMap>().GetAreaInfo()->reviveLevel = 1;
    if (LocalData::GetComp<CompMap>().GetAreaInfo()->bossDic[AreaType::Miner].bossList.size() < 3)
        NetUtils::BuyManager(GameCfg::FirstMineId, AreaType::Miner, 1);
    auto& hired = LocalData::GetComp<CompMap>().superBossList;
    if (hired.empty()) hired.push_back(std::make_shared<SuperBossInfo>());
    auto& boss = *hired[0]; // grown up, and at work far down
    boss.id = 5001, boss.isSuperBoss = true, boss.level = 50, boss.star = 5;
    boss.areaId = GameCfg::FirstMineId, boss.tierId = 30;
    // Comes after level, stars and post are set, so that it works with the final values.
    Calculation::I().UpdateSuperBoss(boss);
}
