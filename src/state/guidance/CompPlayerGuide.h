#pragma once
#include "state/save/IUserComp.h"

enum class PlayerGuideType {
    None = 0,
    GetGold = 1,
    UpgradeTier = 2,
    OpenTier = 3,
    UnlockFunction = 4,
    GetItem = 5,
    AssignBoss = 6,
    Activity = 7,
};

struct PlayerGuideInfo {
    int id = 0;
    bool finishState = false;
    PlayerGuideType type{};
    FIELDS(PlayerGuideInfo, id, finishState, type)
};

// The beginner's objectives.
struct CompPlayerGuide : IUserComp {
    std::vector<Ref<PlayerGuideInfo>> guideList;
    bool finishAll = false;
    bool isShowGuidePop = false; // the pop was shown, or shall not show any more
    FIELDS(CompPlayerGuide, guideList, finishAll, isShowGuidePop)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void FreshOnLogin(LocalUser&) override { UpdatePlayerGuide(PlayerGuideType::UnlockFunction); } // an update may open some

    void SetPlayerList();
    void UpdatePlayerGuide(PlayerGuideType type);
    int GetCurGuideID() const; // the first that is left, 0 without one
    bool CheckFinishAll() const;
    void SetFinishAll(bool state) { finishAll = state, isShowGuidePop = true; }
    void SetHideGuidePop() { isShowGuidePop = true; }
};
