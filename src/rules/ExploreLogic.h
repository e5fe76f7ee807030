#pragma once
#include "state/events/CompExplore.h"

struct TableExplore;
struct TableExploreWeight;

// Draws the expeditions on offer and what they bring.
struct ExploreLogic {
    static void RandomExploreList(std::vector<Ref<::RandomExploreList>>& list, int count); // appends up to `count`
    // One that isn't known yet, as long as there is one: so rarities come as often as the player is told. 0: none.
    static int RandomExploreId(int rarity, const std::vector<Ref<::RandomExploreList>>& known);
    static int WeightNow(const TableExploreWeight& rarity); // by how many expeditions the player has sent today
    static std::vector<RewardInfo> GetExploreRewards(const TableExplore& cfg);
};
