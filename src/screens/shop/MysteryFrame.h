#pragma once
#include "state/requests/ShopRequests.h"
#include "ui/UIWindow.h"

class BtnShopBuy;
struct TableItem;
struct TableShopBoostChest;

enum class MysteryBoostType { None = 0, Free = 1, Normal = 2, Super = 3, SuperFree = 4 }; // TableItem::Color of the crates

// A crate with a bottle nobody has seen yet, for gems or for the ticket that the player holds. The first one is free.
class MysteryFrame : public UiLabel, public IUICompBase {
public:
    void Sell(MysteryBoostType type); // call it once
    void OnBuilt() override;
    void OnShown() override;
    void Refresh() override;

private:
    void OnClickBuy();
    void OnBuy(const S2CBuyResponse& reply);
    bool IsGuideTarget() const;

    MysteryBoostType realType{};
    const TableItem* itemCfg = nullptr; // on sale now
    const TableShopBoostChest* boostCfg = nullptr;
    const TableItem* ticket = nullptr; // that pays, when the player holds one
    BtnShopBuy* buyBtn = nullptr;
    int asked = 0; // bought here without asking first
};
