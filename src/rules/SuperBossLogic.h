#pragma once
#include "rules/Price.h"
#include <optional>
#include <vector>

struct SuperBossInfo;

// The next step of a super manager: a level, or the star that is due first.
struct SuperBossStep : Price {
    bool promotion = false;
};

// Which super manager a hire brings, and what all about them costs.
struct SuperBossLogic {
    static void Init(); // builds its index now instead of at the first question

    // `count` hires were made so far: the first ones follow a script. `ids` are those not to be given.
    // 0 when none is left.
    static int RandomBossId(int count, const std::vector<int>& ids, bool isReroll);
    static int RandomRarity();               // leaves out those of which the player has everybody
    static std::vector<double> RarityOdds(); // of that draw, in percent: common, rare, epic
    static int RandomBossByRarity(int rarity, const std::vector<int>& ids);

    // Shown by the screens and charged by the requests. None: there is nothing to buy.
    static int HiredCount(); // without guests, who come with a month card
    static bool Complete();  // nobody is left to hire
    static std::optional<Price> HirePrice();
    static std::optional<Price> RerollPrice(); // rises with every draw
    static std::optional<SuperBossStep> NextStep(const SuperBossInfo& info);
    static std::optional<Price> LevelPrice(const SuperBossInfo& info);
    static std::optional<Price> PromotionPrice(const SuperBossInfo& info);

    static int CalcBossNextUpgradeLevel(const SuperBossInfo& info); // of the next promotion, 0 at the top
};
