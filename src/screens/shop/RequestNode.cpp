#include "core/constants/GameCfg.h"
#include "screens/shop/IShopItem.h"
#include "state/Upward.h"
#include "state/goods/CompShop.h"
#include "state/requests/NetUtils.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"

// Asks for the goods on sale. Then it shows what the first purchase brings on top, and after that it is gone.
class RequestNode : public IShopItem {
    enum Page { Idle, Loading, Failed, Bought, Gift };

public:
    void OnShown() override {
        SetVisible(!LocalData::GetComp<CompShop>().recharged);
        NeedController("loading")->SetPage(Loading);
        Need<BoostItemSmall>("gift/boost_frame")->ItemId(GameCfg::FirstFreeBoost);
        NetUtils::RequestGoods();
    }

    void ShowGoodsInfo(const ShopGoodsStruct&) override {
        bool bought = LocalData::GetComp<CompShop>().recharged;
        SetVisible(!bought);
        NeedController("loading")->SetPage(bought ? Bought : Upward::I().NetAvailable() ? Gift : Failed);
    }
};
REGISTER_COMPONENT(RequestNode)
