#pragma once
#include "core/Singleton.h"
#include "core/constants/GameCfg.h"
#include "engine/time/Routine.h"
#include "scene/GameEventCtrl.h"
#include "scene/GameScene.h"
#include "scene/GameTouchCtrl.h"
#include "scene/SceneUi.h"

using LoadingCallBack = std::function<void(bool done)>;

enum class GameStatus {
    NONE = 0, // no mine, or one is being entered
    HIDE = 1, // behind another screen; it keeps working
    SHOWING = 2,
};

// Enters, shows, hides and leaves the mine. Use it through GameQuick.
class GameMgr : public QSingleton<GameMgr> {
public:
    void EnterMine(const GameSceneParam& param, LoadingCallBack callBack);
    void ClearAll();
    void FillMine(); // its overlays are there, still unseen
    void ShowMine();
    void HideMine();
    void Rehearse(Renderer& renderer); // see Renderer::Rehearse()
    void Update(float dt);
    void Draw(Renderer& renderer);
    void SetScreen(float height); // design px

    bool IsEntering() const { return bool(enterCallBack); }
    bool IsShowing() const { return state == GameStatus::SHOWING; }
    GameScene* Scene() const { return scene.get(); } // null without a mine
    SceneUi* UI() const { return ui.get(); }
    GameTouchCtrl* Touch() const { return touch.get(); }
    const MapResource& Resource() const { return resource; }
    const MapResourceDecorateSprite& Sprites() const { return sprites; }

private:
    Routine StartEnterMap(GameSceneParam param);
    void InitGameScene(const GameSceneParam& param);
    void EndEntry(bool done);

    GameStatus state = GameStatus::NONE;
    float screenHeight = GameCfg::SCREEN_HEIGHT;
    MapResource resource;
    MapResourceDecorateSprite sprites;
    std::unique_ptr<SceneUi> ui; // outlives the scene, whose stations return their overlays
    std::unique_ptr<GameScene> scene;
    std::unique_ptr<GameTouchCtrl> touch;
    std::unique_ptr<GameEventCtrl> events;
    RoutineHandle entry;
    LoadingCallBack enterCallBack; // set while a mine is being entered
};
