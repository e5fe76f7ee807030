#pragma once
#include "core/constants/Enums.h"
#include <optional>
#include <vector>

struct SuperBossInfo;

struct GemPrice {
    CashType type{};
    double amount = 0;
    bool Affordable() const;
};

// The next step of a super manager: a level, or the star that is due first.
struct SuperBossStep : GemPrice {
    bool promotion = false;
};

// Which super manager a hire brings, and what all about them costs.
struct SuperBossLogic {
    static void Init(); // builds its index now instead of at the first question

    // `count` hires were made so far: the first ones follow a script. `ids` are those not to be given.
    // 0 when none is left.
    static int RandomBossId(int count, const std::vector<int>& ids, bool isReroll);
    static int RandomRarity(); // leaves out those of which the player has everybody
    static int RandomBossByRarity(int rarity, const std::vector<int>& ids);

    // Shown by the screens and charged by the requests. None: there is nothing to buy.
    static int HiredCount(); // without guests, who come with a month card
    static bool Complete();  // nobody is left to hire
    static std::optional<GemPrice> HirePrice();
    static std::optional<GemPrice> RerollPrice(); // rises with every draw
    static std::optional<SuperBossStep> NextStep(const SuperBossInfo& info);
    static std::optional<GemPrice> LevelPrice(const SuperBossInfo& info);
    static std::optional<GemPrice> PromotionPrice(const SuperBossInfo& info);

    static int CalcBossNextUpgradeLevel(const SuperBossInfo& info); // of the next promotion, 0 at the top
};
