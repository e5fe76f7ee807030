#pragma once
#include "core/constants/Enums.h"
#include "state/news/GameSceneParam.h"

// The tutorial inside the mine: it leads a new player from the first tier to the first cash, shows stations and buttons
// when their time has come, and points at what an idle player could do. Every mine entry begins it anew from the save.
// GameEvent::GameGuideChange follows each finished step.
struct GameGuideCtrl {
    static bool GetGuideState(GameGuideType type); // done
    static bool MineIsNew();                       // its own arrows lead through it, and come before any that leads away
    static bool CheckNewFloorAble(int newFloorTierId);
    static bool CheckUpgradeButtonAble(AreaType area);
    static bool ShowsStation(AreaType area); // a new player gets them one after another
    static bool ShowsManager(AreaType area); // or his empty place

    static void InitGameGuide(int guideClick, double currentCash, const std::vector<GameSceneEntityParam>& entities);
    static void CheckWorkerClickGuide(); // the mine is entered
    static void OnDepthChange(int depth);
    static void OnEntityOutPut(AreaType area); // a store has grown, or cash was paid
    static void OnClickWorker(AreaType area);
    static void OnSetManager(bool isSuper);
    static void OnTierInfoChange(const GameSceneEntityParam& info);
    static void OnCurrentCashChange();
    static void OnClickUpgradeBtn(); // the level-up pop has opened
    static void CheckAddSuperManagerGuide();
    static void ProcessExtraClickGuide(float dt); // every frame
    static void ClearGuideArrow();
};
