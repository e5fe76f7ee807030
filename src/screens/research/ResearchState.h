#pragma once
#include <vector>

struct TableResearch;

enum class ResearchPageType;
ResearchPageType TreeOf(int flasks); // the tree that this currency pays for; None for others
bool PlanetIsOpen(int flasks);       // else nobody can earn what they cost

enum class ResearchStateType { Locking = 0, Can = 1, Unlocked = 2, MaxLevel = 3 };

// Where the player stands with one study.
struct ResearchState {
    const TableResearch* cfg = nullptr; // null: there is no such study
    ResearchStateType type = ResearchStateType::Locking;
    int level = 0;
    int price = 0; // of the next step, in research points; 0: none

    explicit ResearchState(int researchId);
    bool Affordable() const;
};

std::vector<const TableResearch*> StudiesToPay(); // that the player has flasks for, also those of planets still closed
