#include "ui/common/PriceButtons.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/tables/Tables.h"
#include "state/goods/CompCash.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"

#include <sstream>

REGISTER_COMPONENT(BtnCost)
REGISTER_COMPONENT(BtnYellow)

std::string Dollars(float price) {
    std::ostringstream text;
    text << "$" << price;
    return text.str();
}

static std::string Amount(int cashType, double cost) {
    return cashType == int(CashType::SuperCash) ? NumberFormatter::MinifySuperCashValue(cost)
                                                : NumberFormatter::MinifyFormat(cost);
}

// --- BtnCost: "type" page 0 is a currency, 1 real money ---

void BtnCost::OnBuilt() {
    colorCtrl = NeedController("txt_color");
    typeCtrl = NeedController("type");
    bgCtrl = NeedController("bg_visible");
    txtRealCash = Need<UiText>("txt_real_cash");
}

void BtnCost::SetCash(const TableCashType& row, double cost, bool compare) {
    bool tooDear =
        compare && row.CashType != int(CashType::SuperCash) && LocalData::GetComp<CompCash>().GetCash(row.CashType) < cost;
    colorCtrl->SetPage(tooDear ? 1 : 0);
    if (compare && bgCtrl->Page() == 0) SetGrey(tooDear); // else the button around it does
    SetTitle(Amount(row.CashType, cost));
    SetIcon(row.Icon);
    if (row.CashType == curCashType) return;
    typeCtrl->SetPage(0);
    curCashType = row.CashType;
    SetTouchable(bgCtrl->Page() != 1);
}

void BtnCost::SetCash(int cashType, double cost, bool compare) {
    if (auto* row = DataCache::Find<TableCashType>(cashType)) SetCash(*row, cost, compare);
}

void BtnCost::SetOwnCash(int cashType, double own) {
    SetCash(cashType, own > 0 ? own : LocalData::GetComp<CompCash>().GetCash(cashType), false);
}

void BtnCost::SetRealCash(float price) {
    curCashType = -1;
    typeCtrl->SetPage(1);
    txtRealCash->SetText(Dollars(price));
}

void BtnCost::SetToolInfo(const std::string& url, int cost) {
    SetIcon(url);
    SetTitle(std::to_string(cost));
}

// --- BtnYellow: "type" page 0 is real money, 1 a currency ---

void BtnYellow::OnBuilt() {
    discountCtrl = NeedController("discount");
    typeCtrl = NeedController("type");
    txtCash = Need<UiText>("txt_cash");
    txtOldPrice = Need<UiText>("txt_old_price");
}

void BtnYellow::SetCash(const TableCashType& row, double cost) {
    discountCtrl->SetPage(0);
    txtCash->SetText(Amount(row.CashType, cost));
    if (row.CashType == curCashType) return;
    typeCtrl->SetPage(1);
    SetIcon(row.Icon);
    curCashType = row.CashType;
}

void BtnYellow::SetCash(int cashType, double cost) {
    if (auto* row = DataCache::Find<TableCashType>(cashType)) SetCash(*row, cost);
}

void BtnYellow::SetOwnCash(int cashType, double own) {
    SetCash(cashType, own > 0 ? own : LocalData::GetComp<CompCash>().GetCash(cashType));
}

void BtnYellow::SetRealCash(float price) {
    discountCtrl->SetPage(0);
    curCashType = -1;
    typeCtrl->SetPage(0);
    SetTitle(Dollars(price));
}

void BtnYellow::SetDiscountInfo(float oldPrice, float realPrice) {
    discountCtrl->SetPage(1);
    curCashType = -1;
    txtOldPrice->SetText(Dollars(oldPrice));
    typeCtrl->SetPage(0);
    SetTitle(Dollars(realPrice));
}
