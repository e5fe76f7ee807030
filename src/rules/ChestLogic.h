#pragma once
#include "core/constants/Enums.h"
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

    static bool CanHold(const TableItem& chest); // a card that is still of use
    static int CardsIn(const TableItem& chest);  // that it promises; 0: it is no chest
    static bool AreNeeded(int cards);            // so many more than the bag's chests hold; else they aren't sold
    // What a chest pays for the cards beyond those won, once none of its outfits lacks any: a quarter of their price, as it
    // may have been a present. A chest of the day comes only from the shop and pays all of it.
    static int GemsInstead(const TableItem& chest, const std::vector<RewardSkinInfo>& won = {});
    static bool IsFirstOne(int itemId); // with which the player learns of chests; it holds a settled card

    static void ResetCollectablesWithData(const std::vector<Ref<SkinInfo>>& skinList);
    static void UpdateCollectableInfo(const SkinInfo& info, QualityType type = {});
};
