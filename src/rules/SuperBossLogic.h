#pragma once
#include <vector>

struct SuperBossInfo;

// Which super manager a hire brings.
struct SuperBossLogic {
    static void Init(); // builds its index now instead of at the first question
    static int SuperBossCount(); // that can be collected

    // `count` hires were made so far: the first ones follow a script. `ids` are those not to be given.
    // 0 when none is left.
    static int RandomBossId(int count, const std::vector<int>& ids, bool isReroll);
    static int RandomRarity(); // leaves out those of which the player has everybody
    static int RandomBossByRarity(int rarity, const std::vector<int>& ids);
    static int CalcBossNextUpgradeLevel(const SuperBossInfo& info); // of the next promotion, 0 at the top
};
