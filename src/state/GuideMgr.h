#pragma once
#include "core/Singleton.h"
#include "core/constants/Enums.h"
#include <vector>

class LocalUserExtra;
struct AreaInfo;
struct TableSystemGuide;

// Payload of GameEvent::FuncGuideEvent.
struct GuideParam {
    FuncGuideType guideType{};
    bool show = false;
};

// Knows which features are open and which guide is due.
class GuideMgr : public QSingleton<GuideMgr> {
public:
    void Clear();
    void InitWithData(LocalUserExtra& data); // after login

    bool CheckFuncOpen(FuncType type);
    void SetFuncOpen(FuncType type);
    void OnTierUpdate(const AreaInfo& info, int mineId, int tier, int level);
    void OnMapUnlock(int mapId);

    bool Guide(FuncGuideType type); // it should show now
    void FinishGuide(FuncGuideType type);
    bool CheckGuideFinish(FuncGuideType type) const;
    const TableSystemGuide* GetGuideCfg(FuncGuideType type) const;

    int FinishGuideDays = 0; // days since the basic tutorial was finished, 0 before

private:
    std::vector<FuncType> openFuncs;
    std::vector<FuncGuideType> finishTypes;
};
