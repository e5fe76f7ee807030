#pragma once
#include "ui/WindowParams.h"

#include <functional>

// How other screens send the player to the shop, once it is open. The shop window sets `jump`.
struct ShopJump {
    static inline std::function<void(int cashType)> jump;
    static void JumpTo(int cashType) { // opens the shop at the goods for that currency
        if (jump && cashType != -1) jump(cashType);
    }
    static void ShowShop(ShopUIBtnType type = ShopUIBtnType::None, int id = 0, int cashType = -1); // opens it at that tab
};
