#include "app/LoadingMgr.h"
#include "app/GameSounds.h"
#include "core/Localization.h"
#include "core/tables/DataCache.h"
#include "platform/Analytics.h"
#include "platform/SDKMgr.h"
#include "ui/UIManager.h"
#include <chrono>

void LoadingMgr::StartMainLoad(CallBack callBack) {
    if (next == Done) return callBack("");
    loadingCallBack = std::move(callBack);
    routine.Stop();
    routine = StartRoutine(LoadResources());
}

static std::string missingTables() {
    std::string names;
    for (auto& name : DataCache::Init()) names += (names.empty() ? "" : ", ") + name;
    return names;
}

// As many as leave the loading window moving.
static bool BuildWindows() {
    constexpr auto Limit = std::chrono::milliseconds(8);
    auto start = std::chrono::steady_clock::now();
    while (UIManager::I().InitOtherAssets())
        if (std::chrono::steady_clock::now() - start > Limit) return true;
    return false;
}

// The marks tell a crash report how far the start has come.
Routine LoadingMgr::LoadResources() {
    std::string problem;
    if (next == Platform) {
        Analytics::SetKeyValue("InitADSDK", "Step_005");
        SDKMgr::I().InitSDK();
        next = Tables;
    }
    if (next == Tables) {
        Analytics::SetKeyValue("InitDataCache", "Step_006");
        co_await NextFrame();
        if (auto missing = missingTables(); missing.empty()) next = Windows;
        else problem = QLocalization::Local("02_loading_failed_data", {missing});
    }
    if (next == Windows) {
        GameSounds::Preload();
        Analytics::SetKeyValue("InitOthers", "Step_007");
        co_await NextFrame();
        UIManager::I().InitOtherAssets();
        next = Done;
    }
    if (auto callBack = std::exchange(loadingCallBack, nullptr)) callBack(problem);
    while (next == Done && BuildWindows()) co_await NextFrame();
}
