#pragma once

// Whatever lives for the whole process (singletons, cached table indexes) registers here,
// so that a test can start from nothing with resetAll().
struct OnReset {
    explicit OnReset(void (*run)());
};
void resetAll(); // the latest registered first
