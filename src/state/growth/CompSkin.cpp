/*
 * Keeps the skins a player owns, their levels and cards, and the one worn for each AreaType.
 * Loading sets skins without a table row aside, merges doubles and fills in the starters, in that
 * order, because the later steps read the table row of each owned skin unchecked. AddSkin brings
 * cards in and CheckLevelUp turns them into levels. Calculation is told when another skin is put
 * on or the worn one gains a level.
 */
#include "state/growth/CompSkin.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/SkinRows.h"
#include "rules/Calculation.h"
#include "rules/ChestLogic.h"
#include "state/FireBaseSDK.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include "state/save/StorageDataCheck.h"
#include <algorithm>
#include <map>

// Of two records of one skin the better stays.
static void mend(std::vector<Ref<SkinInfo>>& skins) {
    std::map<int, SkinInfo*> known;
    std::erase_if(skins, [&](auto& skin) {
        // Needs a table row for each skin, so Parse must have set the unknown ones aside before.
        int quality = DataCache::Find<TableSkin>(skin->id)->Quality;
        auto levels = DataCache::GetTableDataList<TableSkinLevel>([&](auto& row) { return row.Quality == quality; });
        // The inner max matters when a quality has no level rows: clamp must not get an upper
        // bound of 0 below its lower bound of 1.
        skin->level = std::clamp(skin->level, 1, std::max(int(levels.size()), 1));
        skin->skinNum = std::max(skin->skinNum, 0);
        auto [first, isNew] = known.emplace(skin->id, skin.get());
        // The better record is copied over the first, which keeps its place. Level 2 followed by
        // level 5 leaves level 5 with that record's own cards; cards are not added up. At equal
        // levels the first stays.
        if (skin->level > first->second->level) *first->second = *skin;
        return !isNew;
    });
}

void CompSkin::Parse(LocalUser& self, const std::string& data) {
    CompSkin saved;
    if (ReadComp(data, saved)) *this = std::move(saved);
    else SetDefaultData(self);
    SetUnknownAside(skinList, unknownSkins, DataCache::Find<TableSkin>, [&](int id) {
        auto reason = "TableSkin_" + std::to_string(id);
        // Both are logged as a reset, but only an id of 0 or less is also reported as damage to
        // the save.
        if (id <= 0) LocalData::OnDamage("CompSkin", data, reason);
        FireBaseSDK::LogDataReset(NetErrorCode::SkinDataReset, reason);
    });
    mend(skinList);
    AddStarters();
    ChestLogic::ResetCollectablesWithData(skinList);
}

void CompSkin::SetDefaultData(LocalUser& self) {
    skinList.clear();
    useSkinDic.clear();
    AddStarters();
}

// Everybody owns them, and nobody goes without.
void CompSkin::AddStarters() {
    for (auto& row : DataCache::GetTable<TableSkin>()) {
        if (row.Active != 1) continue;
        if (!GetSkin(row.Id)) skinList.push_back(std::make_shared<SkinInfo>(SkinInfo{row.Id, 1, 0, false}));
        auto& worn = useSkinDic[AreaType(row.SkinType)];
        // A missing entry starts at 0; unless an owned skin has that id, the starter goes on. It
        // also replaces a worn skin that belongs to another SkinType.
        if (!GetSkin(worn) || DataCache::Find<TableSkin>(worn)->SkinType != row.SkinType) worn = row.Id;
    }
}

Ref<SkinInfo> CompSkin::GetSkin(int id) const {
    for (auto& skin : skinList)
        if (skin->id == id) return skin;
    return nullptr;
}

bool CompSkin::UseSkin(int skinId, NetMessageBase& rep) {
    auto row = DataCache::Find<TableSkin>(skinId);
    if (!row) return rep.TableError<TableSkin>(skinId);
    auto skin = GetSkin(skinId);
    auto area = AreaType(row->SkinType);
    // A skin that isn't owned or is already worn changes nothing, so no guide step ends and no
    // bonus is worked out again.
    if (!skin || GetUseSkin(area) == skinId) return false;
    useSkinDic[area] = skinId;
    GuideMgr::I().FinishGuide(FuncGuideType::UseSkin);
    RecordMgr::I().OnSystemEventFinish(FuncGuideType::UseSkin);
    Calculation::I().ChangeSkin(area, *skin);
    return true;
}

bool CompSkin::TouchSkin(int skinId, NetMessageBase& rep) {
    auto skin = GetSkin(skinId);
    if (!skin || !skin->isNew) return false;
    skin->isNew = false;
    return true;
}

void CompSkin::AddSkin(int id, int num) {
    auto row = DataCache::Find<TableSkin>(id);
    // 0 cards are allowed and still give a skin he doesn't own yet; a negative number would take
    // cards away.
    if (num < 0 || !row) return;
    auto skin = GetSkin(id);
    if (skin) skin->skinNum += num;
    else {
        skin = std::make_shared<SkinInfo>(SkinInfo{id, 1, num, true});
        skinList.push_back(skin);
        LocalData::GetUser().Extra->PushMessage(PropertyType::GetSkin, id, num);
    }
    ChestLogic::UpdateCollectableInfo(*skin, QualityType(row->Quality));
    // Remembered before cards are spent, to tell afterwards whether the worn skin's bonus has
    // changed.
    int level = skin->level;
    CheckLevelUp(*skin, row->Quality);
    GuideMgr::I().OpenFeatures(); // the first cards bring the wardrobe
    auto area = AreaType(row->SkinType);
    if (skin->level != level && GetUseSkin(area) == id) Calculation::I().ChangeSkin(area, *skin); // it is worn
}

// At the highest level cards are still spent, without effect.
void CompSkin::CheckLevelUp(SkinInfo& info, int quality) {
    auto levels = DataCache::GetTableDataList<TableSkinLevel>([&](auto& row) { return row.Quality == quality; });
    for (;;) {
        auto row = std::find_if(levels.begin(), levels.end(), [&](auto row) { return row->Level == info.level; });
        // Each round must spend something, or the loop would not end at the highest level, where
        // level stays put. If levels 1 and 2 cost 10 and 12, then 25 cards at level 1 lead to
        // level 3 with 3 left.
        if (row == levels.end() || (*row)->Cost <= 0 || info.skinNum < (*row)->Cost) return;
        info.skinNum -= (*row)->Cost;
        info.level = std::min(info.level + 1, int(levels.size()));
    }
}
