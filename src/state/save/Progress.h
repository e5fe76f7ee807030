#pragma once
#include <string>
#include <vector>

class LocalUser;

struct MineTotal { // of the planets
    int mines = 0, levels = 0, revives = 0;
};
MineTotal TotalOf(const LocalUser& save);

// Of texts of damaged saves the one that still holds most.
std::string MostOf(const std::vector<std::string>& saves);

// Whether a copy of a save has anything lasting that the other lacks. Of two copies each may be further.
bool IsFurther(const LocalUser& copy, const LocalUser& than);
