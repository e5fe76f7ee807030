#pragma once
#include "core/constants/Enums.h"
#include "engine/ui/Ui.h"

struct TableCashType;

std::string Dollars(float price); // $4.99

// What falls short never looks like enough: a price is rounded up, what the player has down. With the price beside it
// what is enough never looks short, either.
std::string PriceText(int cashType, double price);
std::string HeldText(int cashType, double amount, double price = 0);

void SetTakesGems(UiButton& button, bool gems); // in purple

// A price: an amount of a currency with its icon, or real money. Where gems pay, it is purple.
class BtnCost : public UiButton {
public:
    // What a tap pays at once; gems make it costly. compare: grey when the wallet holds less.
    void SetCash(const TableCashType& row, double cost, bool compare);
    void SetCash(int cashType, double cost, bool compare);
    void SetCash(CashType cashType, double cost, bool compare) { SetCash(int(cashType), cost, compare); }
    void SetPrice(int cashType, double price);   // what a tap asks about before it is paid
    void SetAmount(int cashType, double amount); // what one has, had or gets
    void SetOwnCash(int cashType, double own);   // 0: what the wallet holds
    void SetRealCash(float price);
    void SetBgVisible(bool visible) { bgCtrl->SetPage(visible ? "shown" : "none"); }
    void SetToolInfo(const std::string& url, int cost);
    void OnBuilt() override;

private:
    void Show(const TableCashType& row, const std::string& amount);

    UiController *colorCtrl = nullptr, *typeCtrl = nullptr, *bgCtrl = nullptr;
    UiText* txtRealCash = nullptr;
    int curCashType = -1;
};

class BtnYellow : public UiButton {
public:
    void SetCash(const TableCashType& row, double cost);
    void SetCash(int cashType, double cost);
    void SetCash(CashType cashType, double cost) { SetCash(int(cashType), cost); }
    void SetOwnCash(int cashType, double own);
    void SetRealCash(float price);
    void SetDiscountInfo(float oldPrice, float realPrice);
    void OnBuilt() override;

private:
    UiController *discountCtrl = nullptr, *typeCtrl = nullptr;
    UiText *txtCash = nullptr, *txtOldPrice = nullptr;
    int curCashType = -1;
};
