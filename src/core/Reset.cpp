#include "core/Reset.h"
#include <vector>

static std::vector<void (*)()>& resets() {
    static std::vector<void (*)()> list;
    return list;
}

OnReset::OnReset(void (*run)()) { resets().push_back(run); }

void resetAll() {
    auto list = resets();
    for (auto run = list.rbegin(); run != list.rend(); ++run) (*run)();
}
