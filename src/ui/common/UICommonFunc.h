#pragma once
#include "ui/common/TimerNode.h"

#include <algorithm>

struct AreaInfo;

// What a mine's next tier button says.
enum class NextFloorState {
    Possible = 0, // buy the tier, or start, await or remove its barrier
    OnlyCash = 1, // too dear or all open, but cash lies in the mine
    PossibleAndCash = 2,
    Nothing = 3, // neither
};

// Small rules that several screens share.
struct UICommonFunc {
    static constexpr const char* LanguageNewFloorCanAdd = "15_map_MapUI_canUnlock";
    static constexpr const char* LanguageBarrierLasting = "15_map_MapUI_berrierTime"; // format of a running countdown
    static constexpr const char* LanguageBarrierCanRemove = "15_map_MapUI_removeBerrier";
    static constexpr const char* LanguageBarrierCanStart = "15_map_MapUI_unlockedBarrier";

    static void SetBossStaticImg(UiImage* loader, int roleId);
    static void SetBossHeadUrl(UiLabel* button, int roleId);

    // Two research levels fill one star; Star is the ResearchUpgradeStar of the research screens.
    template <class Star> static void SetStarInfo(int researchLevel, const std::vector<Star*>& stars) {
        for (Star* star : stars) star->SetAmount(0);
        size_t full = std::min(size_t(std::max(0, researchLevel)) / 2, stars.size());
        for (size_t i = 0; i < full; i++) {
            stars[i]->SetStateStar(true);
            stars[i]->SetAmount(1);
        }
        if (researchLevel > 0 && researchLevel % 2 && full < stars.size()) stars[full]->SetAmount(0.5f);
    }

    // Lets go of the chosen one among the research screen's studies.
    template <class Cell> static void ResetResearchCellState(const std::vector<Cell*>& cells) {
        auto chosen = std::find_if(cells.begin(), cells.end(), [](const Cell* cell) { return cell->Selected(); });
        if (chosen != cells.end()) (*chosen)->SetSelected(false);
    }

    static int CalcResearchPointCost(int researchType); // points spent on one page
    static NextFloorState UpdateBarrierState(const AreaInfo& area, UiImage* barrierIcon, TimerNodeController& timer);
    static TimerNodeController BarrierTimer(UiText* text);
    static const char* WhyIdle(int mineId);            // one that earns nothing by itself
    static std::string WhenOpens(FuncType feature);    // for a tap on one that isn't open yet
    static void LeadToDig();                           // down to the next tier, where that is due
    static void EnterToDig(int mineId);                // who only goes back sees the mine as he left it
    static std::vector<int> GetAssignBoss(int mineId); // tiers where the gold chest may drop
};
