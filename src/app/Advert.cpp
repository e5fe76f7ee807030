/*
 * Shows an advert and tells the callback whether it was watched. A window registered for
 * InternalAd takes precedence and its result decides; otherwise a full-screen scene with an
 * animation counts down, and only then offers the button that closes it and reports true. Without
 * that scene's layout the answer is false at once.
 */
#include "app/Advert.h"
#include "engine/anim/Skeleton.h"
#include "engine/time/Tween.h"
#include "ui/UIManager.h"
#include <cmath>

static constexpr float Seconds = 15;

// The game's own window for it, where there is one.
static bool showWindow(VideoCallBack& callBack) {
    if (!UIManager::I().IsRegistered(UIId::InternalAd)) return false;
    UIManager::I().ShowUI(UIId::InternalAd, {}, [callBack](const std::any& result) {
        // The pointer form gives null for a missing or different result, which then counts as not
        // watched.
        auto watched = std::any_cast<bool>(&result);
        if (callBack) callBack(watched && *watched);
    });
    return true;
}

void ShowAdvert(VideoCallBack callBack) {
    if (showWindow(callBack)) return;
    auto scene = UiPackage::Create("loading", "Advert");
    if (!scene) return callBack ? callBack(false) : void();
    auto crew = std::make_unique<SkeletonNode>("ani/loading/landing");
    crew->skeleton.Play("animation", true);
    scene->Need<UiGraph>("spine")->SetNode(std::move(crew));
    scene->SetSortOrder(UIManager::GetSortOrderByType(UIType::Top));
    scene->SetRenderLayer(Layer::Top);
    UiRoot::I().AddChild(scene);
    scene->MakeFullScreen();

    auto time = scene->Need<UiText>("txt_time");
    auto close = scene->Need<UiButton>("btn_close");
    close->SetVisible(false);
    close->onClick.Set([scene, callBack] {
        scene->Dispose();
        if (callBack) callBack(true);
    });
    // Rounded up, so 14.2 seconds left show as 15.
    Tween::Value(
        Seconds, 0, Seconds, [time](float left) { time->SetText(std::to_string(int(std::ceil(left)))); }, Ease::Linear)
        .Then([time, close] {
            time->SetVisible(false);
            close->SetVisible(true);
        })
        .Bind(scene->lifetime);
}
