#pragma once
#include "core/Record.h"
#include "core/Singleton.h"
#include "core/constants/Enums.h"
#include <vector>

class LocalUserExtra;
struct AreaInfo;
struct AreaTierInfo;
struct TableSystemCondition;
struct TableSystemGuide;

// Payload of GameEvent::FuncGuideEvent.
struct GuideParam {
    FuncGuideType guideType{};
    bool show = false; // false: done, hide it
};

// The mine's button at which a guide's way begins; the first five stand in the bar below, in this order.
enum class GuideStart { Shop, Boosts, AdBoost, Map, Overview, Side, None };

// Knows which features are open and which guide is due. Features open with the progress in a mine or with a map, the wardrobe
// also with the first chest; a guide ends when the player does what it points at.
class GuideMgr : public QSingleton<GuideMgr> {
public:
    void Clear();
    void InitWithData(LocalUserExtra& data); // after login

    // The one question for buttons, tabs, signs, goals and hints; requests ask it as they are carried out, see Request.h.
    bool CheckFuncOpen(FuncType type);           // by CheckFuncState: who asks first opens it
    FuncOpenState CheckFuncState(FuncType type); // opens the feature for good when its condition is met
    void SetFuncOpen(FuncType type);
    void OpenFeatures(); // and announces them; whenever a mine was opened or came further, or the first chest has come
    void OnTierUpdate(const AreaInfo& info, int mineId, int tier, int level); // a tier was opened or levelled up
    void OnMapUnlock(int mapId);

    bool Guide(FuncGuideType type); // it should show now
    // The one guide that the mine, or the screen of the planets, points at: a new mine or planet that can be paid, a mine
    // that waits for its first tier, then in the table's order. One that the player leaves alone lets the others have their turn.
    FuncGuideType Next(bool onMap = false);
    void ArriveOnMap();             // where he has the whole time once more to find what it points at
    int MineOf(FuncGuideType type); // where it leads; 0: to none
    bool LeadsToLand(int mineId);   // to this mine of the mainland
    void FinishGuide(FuncGuideType type);
    void RefusePost(AreaType type); // the player leaves the super managers without one who wait for such a post
    bool CheckGuideFinish(FuncGuideType type) const;
    const TableSystemGuide* GetGuideCfg(FuncGuideType type) const;

    static Ref<AreaTierInfo> PostForSuperBoss();   // the best of this mine for one who waits; null: none
    static GuideStart StartOf(FuncGuideType type); // None: screens show it themselves

    int FinishGuideDays = 0; // days since the basic tutorial was finished, 0 before

private:
    void InitGuideData(LocalUserExtra& data);
    void FinishBaseGuide();
    FuncGuideType FirstDue(bool onMap);
    bool GuideCondition(FuncGuideType type, const TableSystemGuide& row);

    std::vector<FuncType> openFuncs;
    std::vector<FuncGuideType> finishTypes;
    std::vector<FuncGuideType> ignored; // have been pointed at in vain, the last one at the end
    FuncGuideType pointedAt{};
    double pointedSince = 0, onMapSince = 0; // frame time
    bool followed = false;                   // to the map
};
