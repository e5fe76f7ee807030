#pragma once
#include "state/events/CompExplore.h"

struct TableExplore;
struct TableExploreWeight;

// Draws the expeditions on offer and what they bring.
struct ExploreLogic {
    static void RandomExploreList(std::vector<Ref<::RandomExploreList>>& list, int count); // appends up to `count`
    static int RandomExploreId(int rarity);                                                // 0: none
    static int WeightNow(const TableExploreWeight& rarity); // by how many expeditions the player has sent today
    static std::vector<RewardInfo> GetExploreRewards(const TableExplore& cfg);
};
