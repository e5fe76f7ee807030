#pragma once

struct BoostItemInfo;

struct NotUpPopParam {
    const BoostItemInfo* boostInfo = nullptr; // the kind that the player has run out of
};
