#pragma once
#include "core/constants/Enums.h"

// What the screens show and the requests charge.
struct Price {
    CashType type{};
    double amount = 0;
    bool Affordable() const;
};
