#pragma once
#include "state/goods/ShopGoodsStruct.h"
#include "ui/UIWindow.h"
#include "ui/WindowParams.h"

// A section of the shop's list. It is built when the player comes to it, kept, and shares the window's life;
// it may change its height or hide itself at any time.
class IShopItem : public UiLabel, public IUICompBase {
public:
    virtual void ShowGoodsInfo(const ShopGoodsStruct& goods) {}            // on sale now
    virtual UiObject* PlaceOf(const ShopParam& wanted) { return nullptr; } // those goods; null: the section's top
};
