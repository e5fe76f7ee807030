#include "core/Reset.h"
#include <mutex>
#include <vector>

static std::mutex registering; // the tables are read on a thread of their own
static std::vector<void (*)()>& resets() {
    static std::vector<void (*)()> list;
    return list;
}

OnReset::OnReset(void (*run)()) {
    std::scoped_lock lock(registering);
    resets().push_back(run);
}

void resetAll() {
    auto list = resets();
    for (auto run = list.rbegin(); run != list.rend(); ++run) (*run)();
}
