/*
 * Writes prices and amounts as text and shows them on two kinds of button, in a game currency or
 * in real money. Both remember the currency last shown in curCashType and switch their layout only
 * when it changes; real money sets it to -1, so that the next currency switches the layout back.
 * Both also keep costly up to date: it is set for real money and for prices in SuperCash that come
 * through SetCash.
 */
#include "ui/common/PriceButtons.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/tables/ItemRows.h"
#include "state/goods/CompCash.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"

#include <sstream>

REGISTER_COMPONENT(BtnCost)
REGISTER_COMPONENT(BtnYellow)

std::string Dollars(float price) {
    std::ostringstream text;
    // The stream's default format drops trailing zeros: 4.99 gives "$4.99", and 5 gives "$5".
    text << "$" << price;
    return text.str();
}

std::string PriceText(int cashType, double price) {
    // Prices and holdings share the format for SuperCash but use different ones for other
    // currencies, so a price belongs here and a holding in HeldText.
    return cashType == int(CashType::SuperCash) ? NumberFormatter::MinifySuperCashValue(price)
                                                : NumberFormatter::MinifyFormatCeiling(price);
}

std::string HeldText(int cashType, double amount, double price) {
    return cashType == int(CashType::SuperCash) ? NumberFormatter::MinifySuperCashValue(amount)
                                                : NumberFormatter::MinifyFormatFloor(amount, price);
}

void SetTakesGems(UiButton& button, bool gems) { button.SetSelected(gems); }

// --- BtnCost ---

void BtnCost::OnBuilt() {
    colorCtrl = NeedController("txt_color");
    typeCtrl = NeedController("type");
    bgCtrl = NeedController("bg_visible");
    txtRealCash = Need<UiText>("txt_real_cash");
}

void BtnCost::SetCash(const TableCashType& row, double cost, bool compare) {
    // Holding exactly the cost is enough. SuperCash is never marked as too dear, whatever the
    // player holds.
    bool tooDear =
        compare && row.CashType != int(CashType::SuperCash) && LocalData::GetComp<CompCash>().GetCash(row.CashType) < cost;
    colorCtrl->SetPage(tooDear ? "short" : "enough");
    if (compare && bgCtrl->Shows("shown")) SetGrey(tooDear); // else the button around it does
    Show(row, PriceText(row.CashType, cost));
    // Has to follow Show, which clears the flag.
    costly = row.CashType == int(CashType::SuperCash);
}

void BtnCost::Show(const TableCashType& row, const std::string& amount) {
    SetTitle(amount);
    SetIcon(row.Icon);
    SetTakesGems(*this, row.CashType == int(CashType::SuperCash));
    costly = false;
    // Amount and icon are already new here; layout and touchability depend only on the currency.
    if (row.CashType == curCashType) return;
    typeCtrl->SetPage("currency");
    curCashType = row.CashType;
    SetTouchable(!bgCtrl->Shows("none"));
}

void BtnCost::SetCash(int cashType, double cost, bool compare) {
    if (auto* row = DataCache::Find<TableCashType>(cashType)) SetCash(*row, cost, compare);
}

void BtnCost::SetPrice(int cashType, double price) {
    // Unlike SetCash, this never compares with what the player holds, and it leaves costly false
    // even for SuperCash.
    colorCtrl->SetPage("enough");
    if (auto* row = DataCache::Find<TableCashType>(cashType)) Show(*row, PriceText(cashType, price));
}

void BtnCost::SetAmount(int cashType, double amount) {
    colorCtrl->SetPage("enough");
    if (auto* row = DataCache::Find<TableCashType>(cashType)) Show(*row, HeldText(cashType, amount));
}

void BtnCost::SetOwnCash(int cashType, double own) {
    // An amount of zero or less means what the save holds of this currency.
    SetAmount(cashType, own > 0 ? own : LocalData::GetComp<CompCash>().GetCash(cashType));
}

void BtnCost::SetRealCash(float price) {
    // No currency has been shown last now, so the next Show goes past its early return and leaves
    // the money page.
    curCashType = -1;
    costly = true;
    SetTakesGems(*this, false);
    typeCtrl->SetPage("money");
    txtRealCash->SetText(Dollars(price));
}

void BtnCost::SetToolInfo(const std::string& url, int cost) {
    // Changes only icon, number and flags; the page and the remembered currency stay as they were.
    SetIcon(url);
    SetTitle(std::to_string(cost));
    SetTakesGems(*this, false);
    costly = false;
}

// --- BtnYellow ---

void BtnYellow::OnBuilt() {
    discountCtrl = NeedController("discount");
    typeCtrl = NeedController("type");
    txtCash = Need<UiText>("txt_cash");
    txtOldPrice = Need<UiText>("txt_old_price");
}

void BtnYellow::SetCash(const TableCashType& row, double cost) {
    discountCtrl->SetPage("none");
    txtCash->SetText(PriceText(row.CashType, cost));
    // Set before the early return, since it must be right even when the currency is the same as
    // before.
    costly = row.CashType == int(CashType::SuperCash);
    if (row.CashType == curCashType) return;
    typeCtrl->SetPage("currency");
    SetIcon(row.Icon);
    curCashType = row.CashType;
}

void BtnYellow::SetCash(int cashType, double cost) {
    if (auto* row = DataCache::Find<TableCashType>(cashType)) SetCash(*row, cost);
}

void BtnYellow::SetOwnCash(int cashType, double own) {
    if (own <= 0) own = LocalData::GetComp<CompCash>().GetCash(cashType);
    // Sets up icon and layout, but writes the amount as a price and may set costly. The two lines
    // after it correct both, so they must come last.
    SetCash(cashType, own);
    txtCash->SetText(HeldText(cashType, own));
    costly = false;
}

void BtnYellow::SetRealCash(float price) {
    discountCtrl->SetPage("none");
    costly = true;
    curCashType = -1;
    typeCtrl->SetPage("money");
    SetTitle(Dollars(price));
}

void BtnYellow::SetDiscountInfo(float oldPrice, float realPrice) {
    // The old price stands beside the real one on this page; SetCash and SetRealCash both go back
    // to the page without it.
    discountCtrl->SetPage("discount");
    costly = true;
    curCashType = -1;
    txtOldPrice->SetText(Dollars(oldPrice));
    typeCtrl->SetPage("money");
    SetTitle(Dollars(realPrice));
}
