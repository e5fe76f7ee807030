/*
 * Draws the price button in its different guises. The public setters all pass through Show, which
 * resets the discount, page, icon and colour, so one button can go from any guise to another
 * without leftovers.
 */
#include "screens/shop/BtnShopBuy.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/tables/GoodsRows.h"
#include "ui/UIConfig.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PriceButtons.h"
#include <cmath>

REGISTER_COMPONENT(BtnShopBuy)

enum Page { Money, Currency, Free };

void BtnShopBuy::OnBuilt() {
    discountCtr = NeedController("discount");
    typeCtr = NeedController("type");
    txtOldCash = Need<UiText>("txt_old_price");
    txtDiscount = Need<UiText>("burst/title");
    strike = Need("strike");
}

void BtnShopBuy::Show(int page, const std::string& icon, bool gems) {
    // Hides the discount of an earlier price; a caller that wants one has to switch it on after
    // this.
    discountCtr->SetPage("none");
    typeCtr->SetPage(page);
    SetIcon(icon);
    SetTakesGems(*this, gems);
}

void BtnShopBuy::SetRealCash(float price) {
    Show(Money, "", false);
    SetTitle(Dollars(price));
}

void BtnShopBuy::SetDiscountInfo(float oldPrice, float realPrice, float discount) {
    SetRealCash(realPrice);
    // Has to follow SetRealCash, which hides the discount by way of Show.
    discountCtr->SetPage("discount");
    txtOldCash->SetText(Dollars(oldPrice));
    // Rounded because a fraction times 100 may miss the whole number slightly; 0.3 becomes -30%.
    txtDiscount->SetText("-" + NumberFormatter::MinifyFormat(std::round(discount * 100)) + "%");
    // Measured after the text is set. The line is 8 wider than the price and centred on its field:
    // a price 60 wide in a field of 100 at X 20 gives a width of 68 and an X of 36.
    strike->SetWidth(txtOldCash->TextSize().x + 8);
    strike->SetX(txtOldCash->X() + (txtOldCash->Width() - strike->Width()) / 2);
}

void BtnShopBuy::SetPack(const TableGoodsPackage& pack) {
    // A discount of zero or less shows the plain price, without the old one.
    if (pack.discount > 0) SetDiscountInfo(pack.oldPrice, pack.realPrice, pack.discount);
    else SetRealCash(pack.realPrice);
}

void BtnShopBuy::SetCash(int cashType, double cost) {
    Show(Currency, CashIcon(cashType), cashType == int(CashType::SuperCash));
    SetTitle(PriceText(cashType, cost));
}

void BtnShopBuy::SetToolInfo(const std::string& url, int cost) {
    Show(Currency, url, false);
    SetTitle(std::to_string(cost));
}

void BtnShopBuy::SetStateToFree() {
    Show(Free, "", false);
    SetTitleKey("05_shop_ChestFrame_free");
}
