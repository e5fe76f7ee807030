#include "state/Upward.h"
#include "core/Reset.h"
#include "core/constants/UIId.h"

static Upward harmless;
static Upward* current = &harmless;
static OnReset reset([] { current = &harmless; });

Upward& Upward::I() { return *current; }
void Upward::Set(Upward* upward) { current = upward ? upward : &harmless; }

bool Upward::PlayerIsFree() {
    if (WindowIsComing()) return false;
    const UIId top = GetTopShownUI();
    return top == UIId::Game || top == UIId::Main || top == UIId::None || top == UIId::CarToonUI; // it opens a new game
}
