#pragma once
#include "core/constants/Enums.h"
#include "state/save/IUserComp.h"

struct NetMessageBase;

struct SkinInfo {
    int id = 0;
    int level = 0;
    int skinNum = 0; // cards towards the next level
    bool isNew = false;
    FIELDS(SkinInfo, id, level, skinNum, isNew)
};

// The workers' skins: those owned and the one each kind of worker wears.
struct CompSkin : IUserComp {
    std::vector<Ref<SkinInfo>> skinList;
    OrderedMap<AreaType, int> useSkinDic;
    std::vector<Ref<SkinInfo>> unknownSkins; // to the tables at the moment; they come back when these know them
    FIELDS(CompSkin, skinList, useSkinDic, unknownSkins)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;

    bool UseSkin(int skinId, NetMessageBase& rep);
    bool TouchSkin(int skinId, NetMessageBase& rep); // no longer new
    void AddSkin(int id, int num);
    Ref<SkinInfo> GetSkin(int id) const;
    int GetUseSkin(AreaType type) const { return useSkinDic.get(type, 0); }
    Ref<SkinInfo> GetUseSkinInfo(AreaType type) const { return GetSkin(GetUseSkin(type)); }
    void CheckLevelUp(SkinInfo& info, int quality);

private:
    void AddStarters();
};
