/*
 * Holds the one mine that can be open and passes frames, drawing and screen size on to it. Entry
 * runs as a routine over several frames and ends in the callback, with true once the mine shows or
 * false if ClearAll() breaks it off. A hidden mine is still updated but neither drawn nor given
 * touches.
 */
#include "scene/GameMgr.h"
#include "scene/WorkerSpine.h"

void GameMgr::EnterMine(const GameSceneParam& param, LoadingCallBack callBack) {
    // A scene of the same mine is kept, and the routine then skips the building and just shows it.
    if (enterCallBack || (scene && scene->MineId() != param.mineId)) ClearAll();
    state = GameStatus::NONE;
    // An empty callback is replaced by one that does nothing, because IsEntering() goes by whether
    // one is set.
    enterCallBack = callBack ? std::move(callBack) : [](bool) {};
    entry = StartRoutine(StartEnterMap(param));
}

void GameMgr::EndEntry(bool done) {
    // Emptied before the call, so the callback already finds the entry over and may start another.
    if (auto callBack = std::exchange(enterCallBack, nullptr)) callBack(done);
}

// In steps of a frame each, so that the loading screen goes on moving.
Routine GameMgr::StartEnterMap(GameSceneParam param) {
    co_await NextFrame();
    if (!scene) {
        resource = LoadSceneryRecord<MapResource>(param.resPath);
        sprites = LoadSceneryRecord<MapResourceDecorateSprite>(param.spritePath);
        {
            PagesFor pages(PagesOf::NextPlace);
            SetSpriteWorld(resource.World, sprites.Own);
            for (auto& skin : param.skinList) WorkerSpine::Expect(skin.spineName, skin.skinName); // also who comes later
        }
        co_await NextFrame();
        InitGameScene(param);
        co_await NextFrame();
    }
    scene->root.visible = true;
    state = GameStatus::SHOWING;
    if (ui) ui->UpdatePosition();
    touch->UpdateTouchAbleState();
    EndEntry(true);
}

void GameMgr::InitGameScene(const GameSceneParam& param) {
    PagesFor pages(PagesOf::NextPlace);
    touch = std::make_unique<GameTouchCtrl>();
    ui = SceneUi::create ? SceneUi::create() : nullptr;
    scene = std::make_unique<GameScene>();
    // SetScreen() can only store the height while there is no scene, so the new camera has to be
    // given it here.
    scene->Camera.SetScreen(screenHeight);
    scene->EnterScene(param);
    events = std::make_unique<GameEventCtrl>(param.mineId);
}

void GameMgr::ClearAll() {
    // Stopped first, or the routine would go on building a mine that is being torn down.
    entry.Stop();
    state = GameStatus::NONE;
    events = nullptr;
    scene = nullptr;
    ui = nullptr; // after the stations have returned their overlays
    touch = nullptr;
    // Comes last, so the callback finds nothing left of the mine. Without a running entry it does
    // nothing.
    EndEntry(false);
}

void GameMgr::FillMine() {
    if (scene && ui) ui->OnShown(true);
}

void GameMgr::ShowMine() {
    if (!scene) return;
    state = GameStatus::SHOWING;
    scene->root.visible = true;
    if (ui) ui->OnShown(false);
    touch->UpdateTouchAbleState();
}

void GameMgr::HideMine() {
    if (!scene || state == GameStatus::NONE) return;
    state = GameStatus::HIDE;
    scene->root.visible = false;
    touch->ResetTouch();
    if (ui) ui->OnHide();
}

void GameMgr::Update(float dt) {
    // Any other state implies a scene, which is why none is checked for below.
    if (state == GameStatus::NONE) return;
    scene->Update(dt);
    if (ui) ui->Update(dt);
    if (state == GameStatus::SHOWING) touch->ProcessTouch(dt);
}

void GameMgr::Draw(Renderer& renderer) {
    if (!scene || state != GameStatus::SHOWING) return;
    SetScreen(renderer.Height());
    scene->Draw(renderer);
}

void GameMgr::Rehearse(Renderer& renderer) {
    if (!scene) return;
    // A hidden mine is made visible for this one drawing and gets its former state back at the
    // end.
    const bool visible = std::exchange(scene->root.visible, true);
    SetScreen(renderer.Height());
    scene->Update(0); // workers take their places only where somebody looks
    scene->Draw(renderer);
    if (ui) ui->Rehearse(renderer);
    scene->root.visible = visible;
}

void GameMgr::SetScreen(float height) {
    if (height == screenHeight) return;
    screenHeight = height;
    if (!scene) return;
    scene->Camera.SetScreen(height);
    scene->MineTier.OnMineTierScrolled();
    if (ui) ui->UpdatePosition();
}
