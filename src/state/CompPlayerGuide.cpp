/*
 * Keeps the player's guide list and its finished mark between save and client; an unreadable save
 * starts it afresh.
 */
#include "state/CompPlayerGuide.h"
#include "state/UserExtraInfo.h"

void CompPlayerGuide::Parse(LocalUser& self, const std::string& data) {
    CompPlayerGuide saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // Done once at loading, so that the list handed to the client has no null entries from the
    // save.
    std::erase(guideList, nullptr);
}

void CompPlayerGuide::SetDefaultData(LocalUser& self) { *this = {}; }

void CompPlayerGuide::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.guideList = guideList;
    extra.finishAll = finishAll;
    extra.isHideGuidePop = isShowGuidePop;
}

void CompPlayerGuide::SetPlayerList() {}
void CompPlayerGuide::UpdatePlayerGuide(PlayerGuideType type) {}
int CompPlayerGuide::GetCurGuideID() const { return 0; }
bool CompPlayerGuide::CheckFinishAll() const { return false; }
