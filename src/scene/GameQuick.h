#pragma once
#include "scene/GameMgr.h"

// The mine scene for everybody outside of it. Without a scene the questions answer 0 or null and the rest does nothing.
struct GameQuick {
    // From the main loop
    static void SetScreen(float height) { Mgr().SetScreen(height); }
    static void Update(float dt) { Mgr().Update(dt); }
    static void Draw(Renderer& renderer) { Mgr().Draw(renderer); }

    // From the rules and the app
    static void Settle(); // before a pause, or before managers or the mine change: all that only the scene knows is saved
    static void SkipTime(const std::function<void()>& pay); // see Upward::SkipSceneTime()

    // Coming and going. The same mine again is only shown.
    static void EnterMine(const GameSceneParam& param, LoadingCallBack callBack) { Mgr().EnterMine(param, std::move(callBack)); }
    static void ClearAll() { Mgr().ClearAll(); }
    static bool IsEntering() { return Mgr().IsEntering(); }
    static void FillMine() { Mgr().FillMine(); } // made ready unseen, then shown
    static void ShowMine() { Mgr().ShowMine(); }
    static void HideMine() { Mgr().HideMine(); }
    static void Rehearse(Renderer& renderer) { Mgr().Rehearse(renderer); }

    static bool IsShowing() { return Mgr().IsShowing(); }
    static bool IsHeard(); // not through the game's own film, which covers it
    static bool Disabled() { return !Scene(); }
    static int CurrentMine() { return Scene() ? Scene()->MineId() : 0; }
    static GameScene* Scene() { return Mgr().Scene(); }
    static SceneUi* UI() { return Mgr().UI(); }
    static const MapResource& Resource() { return Mgr().Resource(); }
    static const MapResourceDecorateSprite& Sprites() { return Mgr().Sprites(); }

    // Stations and their overlays
    static GameEntityCtrlBase* GetEntityCtrl(AreaType area, int tierId);
    static EntityUi* GetEntityUI(AreaType area, int tierId);
    static NewFloorUi* NewFloorUI();
    static void RefreshNewFloorUI();
    static void OnGuideShowEntityButton(); // the tutorial has set a button of elevator and warehouse free
    static void OnGuideShowNewFloor();

    // The player looks around: nothing leads him on for a while. Who leads him asks LeadTo() or the scene.
    static void MoveToTop();
    static void MoveToBottom();
    static void MoveToTier(AreaType area, int tierId);

    static void MoveScene(float distance, float time);
    static ReachedEdge GetCurrentReachedEdge();
    static bool Sees(AreaType area, int tierId);   // or the place where a tier will be
    static bool LeadTo(AreaType area, int tierId); // softly; false while the player's fingers don't rest
    static void ChangeTouchAbleState();
    static void ResetTouch();
    static bool IsTurned() { return Mgr().Touch() && Mgr().Touch()->IsTurned(); } // by the wheel, not by a finger

private:
    static void LookAround();
    static GameMgr& Mgr() { return GameMgr::I(); }
};
