#pragma once
#include "core/constants/Enums.h"
#include "engine/ui/Ui.h"

struct TableGoodsPackage;

// The shop's price button: real money with the price before a discount, a currency, or free; purple where gems pay.
// What a tap does is the owner's.
class BtnShopBuy : public UiButton {
public:
    void SetRealCash(float price);
    void SetDiscountInfo(float oldPrice, float realPrice, float discount); // 0.3 says -30%
    void SetPack(const TableGoodsPackage& pack);                           // whichever of the two
    void SetCash(int cashType, double cost);
    void SetCash(CashType cashType, double cost) { SetCash(int(cashType), cost); }
    void SetToolInfo(const std::string& url, int cost); // something that the player owns pays
    void SetStateToFree();
    void OnBuilt() override;

private:
    void Show(int page, const std::string& icon, bool gems);

    UiController *discountCtr = nullptr, *typeCtr = nullptr;
    UiText *txtOldCash = nullptr, *txtDiscount = nullptr;
    UiObject* strike = nullptr;
};
