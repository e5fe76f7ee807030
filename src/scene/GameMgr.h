#pragma once
#include "core/Singleton.h"
#include "engine/time/Routine.h"
#include "scene/GameEventCtrl.h"
#include "scene/GameScene.h"
#include "scene/GameTouchCtrl.h"
#include "scene/SceneUi.h"

using LoadingCallBack = std::function<void(bool done)>;

enum class GameStatus {
    NONE = 0,    // no mine, or one is being entered
    HIDE = 1,    // behind another screen; it keeps working
    SHOWING = 2,
};

// Enters, shows, hides and leaves the mine. Use it through GameQuick.
class GameMgr : public QSingleton<GameMgr> {
public:
    ~GameMgr() override { ClearAll(); }

    void EnterMine(const GameSceneParam& param, LoadingCallBack callBack);
    void ClearAll();
    void HideMine();
    void BackToGameScene();
    void Update(float dt);

    GameStatus Status() const { return state; }
    bool IsShowing() const { return state == GameStatus::SHOWING; }
    GameScene* Scene() const { return scene.get(); } // null without a mine
    SceneUi* UI() const { return ui.get(); }
    GameTouchCtrl* Touch() const { return touch.get(); }
    const MapResource& Resource() const { return resource; }
    const MapResourceDecorateSprite& Sprites() const { return sprites; }

private:
    void InitGameScene();
    Routine StartEnterMap(GameSceneParam param, LoadingCallBack callBack);

    GameStatus state = GameStatus::NONE;
    MapResource resource;
    MapResourceDecorateSprite sprites;
    std::unique_ptr<SceneUi> ui; // outlives the scene, whose stations return their overlays
    std::unique_ptr<GameScene> scene;
    std::unique_ptr<GameTouchCtrl> touch;
    std::unique_ptr<GameEventCtrl> events;
    RoutineHandle entry;
};
