#pragma once
#include <optional>
#include <string>

struct AreaInfo;
struct AreaTierInfo;
struct SuperBossInfo;

// What is lost while the player is away, once a super manager has gone to a post in another mine.
struct PostLoss {
    std::string place; // his planet; the mine that he leaves, where he stays on it
    int percent = 0;   // of its idle income

    // None: he brings more there, or less than a tenth of the planet's income hangs on him.
    static std::optional<PostLoss> ByMove(const SuperBossInfo& boss, const AreaInfo& to, const AreaTierInfo& post);
};
