#pragma once
#include "core/DateTime.h"
#include "core/Record.h"

struct UsingBoostInfo;
class ResearchCalculator;

// The running boost items: their multipliers add up. A factor of 0 means that none runs.
struct StrengthCalculator {
    double onlineFactor = 0, offlineFactor = 0;
    DateTime onlineEndTime = DateTime::max(), offlineEndTime = DateTime::max(); // when the first of them ends

    void SetData(const std::vector<Ref<UsingBoostInfo>>& usingItems);
};

// What a rewarded video gives.
struct AdBoostCalculator {
    double adBoostTimes = 2;      // income of a mine while its boost runs
    double adIdleBoostTimes = 2;  // idle cash collected with a video
    double adWatchSingleTime = 0; // seconds of boost one video adds
    double adWatchMaxTime = 0;    // and the most a mine can hold

    void ResetFactors(const ResearchCalculator& research);
};

// What the finished exhibits add to the mines that pay in a currency.
struct ExhibitsCalculator {
    double GetFactorInMap(int cashType) const;
};
