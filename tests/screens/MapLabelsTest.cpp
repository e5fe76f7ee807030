/*
 * Checks that the label of the next mine lets the player pay from exactly the price on: the wallet
 * holds 99 percent of it, then all, and SetInfo is called after each change to refresh the label.
 */
#include "../scene/Mine.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "screens/map/MineLabels.h"
#include "ui/UIConfig.h"

TEST_F(Mine, TheNextMineIsForSaleAtExactlyItsPrice) {
    UiRoot::I().Resize(750, 1334);
    auto* label = UIConfig::Create<MineLockInfo>();
    UiRoot::I().AddChild(label);
    auto* next = MapLogic::GetMineConfig(GameCfg::SecondMineId);
    auto& cash = comp<CompCash>();
    for (double held : {next->UnlockCostValue * 0.99, next->UnlockCostValue}) {
        cash.Clear(next->UnlockCostType, 0);
        cash.Add(CashType(next->UnlockCostType), held);
        label->SetInfo(next->MineId);
        EXPECT_EQ(label->CanPay(), held == next->UnlockCostValue);
    }
    label->Dispose();
}
