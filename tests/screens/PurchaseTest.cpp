#include "screens/shop/Purchase.h"
#include "../state/Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Goods.h"
#include "core/tables/GoodsRows.h"
#include "state/goods/CompCash.h"

// What costs money is granted at the tap: a second one within the same second must not pay again.
TEST_F(Session, AnEagerFingerBuysForMoneyOnce) {
    auto& row = DataCache::GetTable<TableGoodsSuperCash>()[0];
    auto gems = [] { return comp<CompCash>().GetCash(CashType::SuperCash); };
    auto buy = [&](double later) {
        Clock::frame(later);
        double before = gems();
        BuyForMoney(ShopGoodsType::SuperCash, row.ID);
        return gems() - before;
    };
    EXPECT_GT(buy(0), 0);
    EXPECT_EQ(buy(0.2), 0);
    EXPECT_EQ(buy(0.7), 0);
    EXPECT_GT(buy(0.2), 0);
}
