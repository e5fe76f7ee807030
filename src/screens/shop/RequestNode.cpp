/*
 * Requests the goods when the shop is shown and displays the state of that request: loading,
 * failed, or the gift for a first purchase. The goods' arrival leads to ShowGift, which hides the
 * section for good once recharged is set.
 */
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "screens/shop/IShopItem.h"
#include "state/Upward.h"
#include "state/goods/CompShop.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"

// Asks for the goods on sale. Then it shows what the first purchase brings on top, and after that it is gone.
class RequestNode : public IShopItem {
    enum Page { Idle, Loading, Failed, Bought, Gift };

public:
    void OnShown() override {
        SetVisible(!LocalData::GetComp<CompShop>().recharged);
        // Set before the request, so that an answer, however quick, is not covered by the loading
        // page again.
        NeedController("loading")->SetPage(Loading);
        Need<BoostItemSmall>("gift/boost_frame")->ItemId(GameCfg::FirstFreeBoost);
        NetUtils::RequestGoods();
        QEventMgr::I().addEvent(SDKEvent::OnNetChanged, this, &RequestNode::Refresh);
    }

    void Refresh() override {
        // While the answer is awaited, a refresh or a network change must not end the loading
        // page; ShowGoodsInfo does that.
        if (NeedController("loading")->Page() != Loading) ShowGift();
    }

    void ShowGoodsInfo(const ShopGoodsStruct&) override { ShowGift(); }

private:
    void ShowGift() {
        bool bought = LocalData::GetComp<CompShop>().recharged;
        SetVisible(!bought);
        NeedController("loading")->SetPage(bought ? Bought : Upward::I().NetAvailable() ? Gift : Failed);
    }
};
REGISTER_COMPONENT(RequestNode)
