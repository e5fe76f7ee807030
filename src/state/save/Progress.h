#pragma once
#include <string>
#include <utility>

class LocalUser;

struct MineTotal { // of the planets
    int mines = 0, levels = 0, revives = 0;
};
MineTotal TotalOf(const LocalUser& save);
double HeldBy(const LocalUser& save); // in one figure

// How far a stored save is, also a damaged one, and when it was written: for QStorage::open.
std::pair<double, double> ProgressOf(const std::string& key, const std::string& text);

// Whether a copy of a save has anything lasting that the other lacks. Of two copies each may be further.
bool IsFurther(const LocalUser& copy, const LocalUser& than);
