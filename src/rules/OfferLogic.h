#pragma once
#include "core/Record.h"
#include "core/constants/Enums.h"

// When something may be offered for gems or a film.
struct OfferLogic {
    static constexpr double LeastSeconds = 60; // that it has to save or bring in: a film takes half of them

    // Cash, or what costs so much of it, in that mine: at least what it earns in a minute, and something to spend it on.
    static bool IsWorthIt(int mineId, double cash);
    // Of all that is paid with this cash, something is left to buy.
    static bool HasUse(CashType cash);
};
