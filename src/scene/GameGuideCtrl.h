#pragma once
#include "core/constants/Enums.h"
#include "state/GameSceneParam.h"

// The tutorial inside the mine. Every mine entry begins it anew from the save.
struct GameGuideCtrl {
    static bool GetGuideState(GameGuideType type) { return true; }            // done, or no tutorial any more
    static bool CheckNewFloorAble(int newFloorTierId) { return true; }
    static bool CheckUpgradeButtonAble(AreaType area) { return true; }

    static void InitGameGuide(int guideClick, double currentCash, const std::vector<GameSceneEntityParam>& entities) {}
    static void CheckWorkerClickGuide() {}                                    // the mine is entered
    static void OnDepthChange(int depth) {}
    static void OnEntityOutPut(AreaType area) {}                              // a store has grown, or cash was paid
    static void OnClickWorker(AreaType area) {}
    static void OnSetManager(const GameSceneManagerParam& data) {}
    static void OnTierInfoChange(const GameSceneEntityParam& info) {}
    static void OnCurrentCashChange(double cashNum) {}
    static void OnClickUpgradeBtn() {}
    static void CheckAddSuperManagerGuide() {}
    static void ProcessExtraClickGuide(float dt) {}                           // every frame
    static void ClearGuideArrow() {}
};
