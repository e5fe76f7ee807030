/*
 * Gives the localisation keys of refusals names that code can use. A key goes to
 * NetMessageBase::Refuse, which stores it in `errMsg`, looks up its text and shows that to the
 * player. There are just constants here, so no object is ever needed.
 */
#pragma once

// Why a request was refused: the keys of the texts that tell the player (assets/language/texts/errors.tsv).
struct Refusal {
    // The string has to match a key in the text table letter for letter. If the lookup yields an
    // empty text, SetActionError returns early and the player hears and sees nothing, though the
    // request is refused all the same.
    static constexpr const char* NotEnoughItems = "Net_Error_001";
    static constexpr const char* BoostUnusable = "Net_Error_002";
    static constexpr const char* AlreadyBought = "Net_Error_003";
    static constexpr const char* FairHasBegun = "Net_Error_004";
    static constexpr const char* FairNotOpen = "Net_Error_005";
    static constexpr const char* NotEnoughStars = "Net_Error_006";
    static constexpr const char* NotEnoughGems = "Net_Error_007";
    static constexpr const char* NotEnoughCash = "Net_Error_008";
    // Emeralds, sapphires and rubies each have a key of their own, apart from NotEnoughGems.
    static constexpr const char* NotEnoughEmeralds = "11_mainland_DirectorInfo_nogeam1";
    static constexpr const char* NotEnoughSapphires = "11_mainland_DirectorInfo_nogeam2";
    static constexpr const char* NotEnoughRubies = "11_mainland_DirectorInfo_nogeam3";
    static constexpr const char* NotEnoughPoints = "Net_Error_009";
    // NetMessageBase::IsOpen refuses with this one for any feature that is still closed, so it
    // must suit them all.
    static constexpr const char* NotOpenYet = "Net_Error_010";
    static constexpr const char* NotOwned = "Net_Error_011";
    static constexpr const char* AlreadyCollected = "Net_Error_012";
    static constexpr const char* NothingUnderWay = "Net_Error_013";
    static constexpr const char* FairIsOver = "Net_Error_014";
    static constexpr const char* NotAtFair = "Net_Error_015";
    static constexpr const char* LimitReached = "Net_Error_016";
    static constexpr const char* ExpeditionAway = "Net_Error_017";
    // Keys needn't follow the numbered pattern; this one is looked up in the same way.
    static constexpr const char* CrewRests = "explore_rest";
    static constexpr const char* AlreadyOpen = "Net_Error_018";
    static constexpr const char* HighestLevel = "Net_Error_019";
    static constexpr const char* FairStillRuns = "Net_Error_020";
    static constexpr const char* ManagerLevelTooLow = "Net_Error_021";
    static constexpr const char* AllSuperManagersHired = "Net_Error_022";
    // The numbers jump from 022 to 025. Keys are plain strings and nothing counts through them, so
    // gaps and order don't matter.
    static constexpr const char* NothingToCollect = "Net_Error_025";
    static constexpr const char* FairEndsSoon = "Net_Error_026";
    static constexpr const char* ChestIsEmpty = "Net_Error_027";
    static constexpr const char* NoIncomeYet = "game_shop_no_income";
    static constexpr const char* NothingToBuy = "game_nothing_to_buy";
    static constexpr const char* FairTasksDone = "Net_Error_028";
    static constexpr const char* FairHourEmpty = "game_fair_hour_empty";
    static constexpr const char* FairRocks = "game_fair_rocks";
    static constexpr const char* FairTooDeep = "game_fair_too_deep";
    static constexpr const char* FairEliteOver = "game_fair_elite_over";
    static constexpr const char* LandTasksDone = "11_mainland_MineFinishPop_again";
    static constexpr const char* OfferIsOver = "Net_Error_029";
    static constexpr const char* StarIsDue = "mainland_star_due";
    static constexpr const char* ResearchComplete = "game_research_complete";
    static constexpr const char* EnoughPoints = "game_research_enough";
    static constexpr const char* TooManyPoints = "game_research_fewer";
};
