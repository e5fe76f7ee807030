/*
 * Throws streams of random requests at the game state, seeded by round so that a failure can be
 * repeated, and checks the wallet after each one and that a reload still finds a mine.
 */
#include "AnyRequest.h"
#include "state/goods/CompBag.h"

struct AnyRequestTest : AnyRequest {};

TEST_F(AnyRequestTest, NoOrderOfRequestsHarmsTheSave) {
    for (unsigned round = 0; round < 8; round++) {
        SCOPED_TRACE(round);
        dice.seed(round);
        for (int i = 0; i < 1500; i++) {
            if (i % 100 == 0) { // a poor player, a rich one
                for (auto& [type, amount] : comp<CompCash>().cashDic) amount = any(2) ? std::pow(10.0, any(40)) : 0;
                for (auto& item : DataCache::GetTable<TableItem>()) comp<CompBag>().Add(item.Id, any(3), false);
            }
            askAnything();
            expectSoundWallet();
            if (any(20) == 0) run(any(3));
        }
        reload();
        ASSERT_TRUE(comp<CompMap>().GetAreaInfo());
    }
    // Both outcomes must be frequent, or the rounds prove little.
    EXPECT_GT(refused, 1000);
    EXPECT_GT(done, 1000);
}
