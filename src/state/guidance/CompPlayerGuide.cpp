/*
 * Keeps the list of objectives and ticks them off. SetPlayerList fills it from the table, and
 * UpdatePlayerGuide is told what kind of progress there was and finishes the entries that fit. The
 * getters read the same list in its stored order.
 */
#include "state/guidance/CompPlayerGuide.h"
#include "core/EventMgr.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/tables/GuideRows.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include <algorithm>

void CompPlayerGuide::Parse(LocalUser& self, const std::string& data) {
    CompPlayerGuide saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // One that an update took out could never be reached, and the list would never end.
    std::erase_if(guideList, [](auto& info) { return !DataCache::Find<TablePlayerGuide>(info->id); });
}

// Leaves the list empty, so updates do nothing until SetPlayerList has run.
void CompPlayerGuide::SetDefaultData(LocalUser& self) { *this = {}; }

void CompPlayerGuide::SetPlayerList() {
    // A list with entries keeps its progress, and rows new to the table don't join it.
    if (!guideList.empty()) return;
    for (auto& row : DataCache::GetTable<TablePlayerGuide>())
        guideList.push_back(std::make_shared<PlayerGuideInfo>(PlayerGuideInfo{row.Id, false, PlayerGuideType(row.Type)}));
}

static void finish(PlayerGuideInfo& info) {
    info.finishState = true;
    LocalData::Save();
    // Listeners run inside the loop over guideList, so they must not add or remove entries.
    QEventMgr::I().dispatchEvent(GameEvent::UpdatePlayerGuide);
}

void CompPlayerGuide::UpdatePlayerGuide(PlayerGuideType type) {
    auto& map = LocalData::GetComp<CompMap>();
    auto reached = [&](int value) {
        switch (type) {
        case PlayerGuideType::UpgradeTier: {
            auto first = map.GetAreaTierInfo(AreaType::Miner, 1);
            return first && first->level >= value;
        }
        case PlayerGuideType::OpenTier: {
            auto area = map.GetAreaInfo();
            return area && area->tier >= value;
        }
        case PlayerGuideType::UnlockFunction:
            // The opening of event mines is reported under PlayerGuideType::Activity instead.
            return FuncType(value) != FuncType::Activity && GuideMgr::I().CheckFuncOpen(FuncType(value));
        default: return true;
        }
    };
    // These three compare a target with the current state, so one call can finish several: at
    // level 30, targets 10 and 25 but not 50. For the other types the call itself is the progress
    // and finishes one entry.
    bool onlyOne =
        type != PlayerGuideType::UpgradeTier && type != PlayerGuideType::OpenTier && type != PlayerGuideType::UnlockFunction;
    for (auto& info : guideList) {
        if (info->finishState || info->type != type) continue;
        auto row = DataCache::Find<TablePlayerGuide>(info->id);
        if (!onlyOne && (!row || !reached(row->Value))) continue;
        finish(*info);
        if (onlyOne) return;
    }
}

int CompPlayerGuide::GetCurGuideID() const {
    for (auto& info : guideList)
        if (!info->finishState) return info->id;
    return 0;
}

bool CompPlayerGuide::CheckFinishAll() const {
    // all_of is true for an empty list, which must not pass as finished.
    return !guideList.empty() && std::all_of(guideList.begin(), guideList.end(), [](auto& info) { return info->finishState; });
}
