#pragma once
#include <string>

// What a new star does to a mine. Factors are counted from the mine as it was opened: late mines begin with factors far
// beyond reading.
struct ReviveFacts {
    static double Factor(int mineId, int level); // 1 without stars; 0 when there is no such level
    static std::string Times(double factor);     // "2.7x"
    static void Ask(int mineId);                 // whether to rebuild it; one with all its stars says so
    static int BetterFromTier(int mineId);       // with its present levels, but one star more; 0 for a mine without tiers
};
