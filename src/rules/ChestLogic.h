#pragma once
#include "core/constants/Enums.h"
#include "rules/ChestRolls.h"
#include "state/requests/Records.h"

struct SkinInfo;
struct TableItem;

// Chests with cards of the workers' skins. Cards go only to skins that can still grow, so the chests know how far
// each skin is: the skin component tells them.
struct ChestLogic {
    struct Stack {
        const TableItem* row;
        int num;
    };
    static std::vector<Stack> Held(); // by the player, in the order in which he opens them
    static void Init();               // builds its lists now instead of at the first question

    static int RandomDailyChest(int loginDay);              // the chest in the day's shop, 0: none
    static std::vector<RewardSkinInfo> OpenBox(int itemId); // only id and num are filled; empty: nothing left to win

    static ChestOdds Odds(const TableItem& item); // of a chest, a crate or a ticket for one

    static bool CanHold(const TableItem& chest); // a card that is still of use
    static int CardsLeft();                      // that are still of use
    static int PriceOf(const TableItem& chest);  // in the shop; 0: it is no chest
    // What the next chest of that kind in the bag pays for the cards beyond those won, once none of its outfits lacks any: the
    // gems that he paid for them, else a quarter of their price.
    static int GemsInstead(const TableItem& chest, const std::vector<RewardSkinInfo>& won = {});
    static bool IsFirstOne(int itemId); // with which the player learns of chests; it holds a settled card

    static void ResetCollectablesWithData(const std::vector<Ref<SkinInfo>>& skinList);
    static void UpdateCollectableInfo(const SkinInfo& info, QualityType type = {});
};
