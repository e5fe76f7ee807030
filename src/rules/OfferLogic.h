#pragma once
#include "core/Record.h"
#include "core/constants/Enums.h"

struct AreaInfo;

// When something may be offered for gems or a film.
struct OfferLogic {
    static constexpr double FilmSeconds = 30;               // that a film takes
    static constexpr double LeastSeconds = 2 * FilmSeconds; // of what the mine earns that it has to bring in

    // What costs so much in that mine: at least what it earns in a minute, and something to spend it on.
    static bool IsWorthIt(int mineId, double cash);
    // Cash for the purse: the same by the best mine that earns it.
    static bool IsWorthCollecting(CashType type, double cash);
    // More income from that mine for some hours. In an old one that he digs anew it may be nothing beside what the best earns.
    static bool IsWorthBoosting(const AreaInfo& area);
    // The shop has a payday that brings so much in the present mine, for no more than these gems.
    static bool PaydayBrings(double cash, double gems);
    // Something is left to buy with this cash that is worth saving for.
    static bool HasUse(CashType cash) { return !WhyNoUse(cash); }
    static const char* WhyNoUse(CashType cash);
    // Why hours of income, paid at once in the present mine, are of no good; null: they are.
    static const char* WhyNoPayday();
};
