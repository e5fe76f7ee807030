#include "state/Upward.h"
#include "core/Reset.h"

static Upward harmless;
static Upward* current = &harmless;
static OnReset reset([] { current = &harmless; });

Upward& Upward::I() { return *current; }
void Upward::Set(Upward* upward) { current = upward ? upward : &harmless; }
