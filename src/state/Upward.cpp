#include "state/Upward.h"
#include "core/Reset.h"
#include "core/TapAnswer.h"
#include "core/constants/UIId.h"
#include "state/guidance/CompGuide.h"
#include "state/save/LocalData.h"

static Upward harmless;
static Upward* current = &harmless;
static OnReset reset([] { current = &harmless; });

Upward& Upward::I() { return *current; }
void Upward::Set(Upward* upward) { current = upward ? upward : &harmless; }

bool Upward::PlayerIsFree() {
    if (WindowIsComing() || TapAnswer::underway) return false; // as what a film has earned
    const UIId top = GetTopShownUI();
    if (top == UIId::CarToonUI) return !LocalData::GetComp<CompGuide>().playCarToon; // it opens a new game; later he asks for it
    return top == UIId::Game || top == UIId::Main || top == UIId::None;
}
