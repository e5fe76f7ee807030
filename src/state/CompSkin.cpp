/*
 * Keeps the player's skins and the one in use for each area. Parse checks each saved skin against
 * TableSkin and, whatever the outcome, passes the final list to ChestLogic.
 */
#include "state/CompSkin.h"
#include "core/tables/Tables.h"
#include "rules/ChestLogic.h"
#include "state/FireBaseSDK.h"
#include "state/LocalData.h"
#include "state/UserExtraInfo.h"

void CompSkin::Parse(LocalUser& self, const std::string& data) {
    CompSkin saved;
    if (ReadComp(data, saved)) *this = std::move(saved);
    else SetDefaultData(self);
    std::erase(skinList, nullptr);
    // One id without a table row discards the whole list. The id is copied because the reset frees
    // the skin it comes from.
    for (auto& skin : skinList)
        if (int id = skin->id; !DataCache::Find<TableSkin>(id)) {
            // Keeps the raw save before its content is replaced.
            LocalData::KeepUnreadable("CompSkin", data);
            SetDefaultData(self);
            FireBaseSDK::LogDataReset(NetErrorCode::SkinDataReset, "TableSkin_" + std::to_string(id));
            // The reset has rebuilt skinList, so the loop's iterators are no longer valid.
            break;
        }
    ChestLogic::ResetCollectablesWithData(skinList);
}

void CompSkin::SetDefaultData(LocalUser& self) {
    skinList.clear();
    useSkinDic.clear();
    for (auto& row : DataCache::GetTable<TableSkin>()) {
        if (row.Active != 1) continue;
        skinList.push_back(std::make_shared<SkinInfo>(SkinInfo{row.Id, 1, 0, false}));
        // If two active rows share a SkinType, both are owned but the later one is in use.
        useSkinDic[AreaType(row.SkinType)] = row.Id;
    }
}

void CompSkin::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.skinList = skinList;
    extra.useSkinDic = useSkinDic;
}

Ref<SkinInfo> CompSkin::GetSkin(int id) const {
    for (auto& skin : skinList)
        if (skin->id == id) return skin;
    return nullptr;
}

bool CompSkin::UseSkin(int skinId, NetMessageBase& rep) { return false; }
bool CompSkin::TouchSkin(int skinId, NetMessageBase& rep) { return false; }
void CompSkin::AddSkin(int id, int num) {}
void CompSkin::CheckLevelUp(SkinInfo& info, int quality) {}
