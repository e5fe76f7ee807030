#pragma once
#include <optional>
#include <string>

struct AreaInfo;
struct AreaTierInfo;
struct BossInfo;

// What is lost while the player is away, once a manager has got a post: he may be missed in the mine that he leaves, or a
// super manager who made way for him.
struct PostLoss {
    std::string who;   // is missed
    std::string place; // his mine, or its planet where he leaves that, too
    int percent = 0;   // of its idle income
    int tier = 0;      // that he leaves for another one of the same mine; 0: he leaves the mine

    // None: more is won, or less than a tenth of the planet's income hangs on him.
    static std::optional<PostLoss> ByAppointing(const BossInfo& boss, const AreaInfo& to, const AreaTierInfo& post);
};
