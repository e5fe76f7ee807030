#include "app/LoadingMgr.h"
#include "app/GameSounds.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "core/constants/LocalKey.h"
#include "core/tables/DataCache.h"
#include "platform/Analytics.h"
#include "platform/SDKMgr.h"
#include "rules/ActivityLogic.h"
#include "rules/TierLevelConfig.h"
#include "scene/GameQuick.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/debug/DebugMgr.h"
#include <chrono>
#include <future>
#include <set>

void LoadingMgr::StartMainLoad(CallBack callBack) {
    if (next == Done) return callBack("");
    loadingCallBack = std::move(callBack);
    routine.Stop();
    routine = StartRoutine(LoadResources());
}

// On a thread of its own, so that the loading window moves on. Nobody else asks the tables before they are there.
static std::string missingFiles() {
    auto missing = DataCache::Init();
    std::set<std::string> seen;
    auto look = [&](const std::string& package, const std::string& item) {
        auto name = UiPackage::ShortName(package) + "/" + item;
        if (seen.insert(name).second && !UiPackage::IsWhole(package, item)) missing.push_back(name);
    };
    for (auto& row : UIConfig::Windows()) look(row.packageName, row.uiName);
    for (auto& row : UIConfig::AllUIComps()) look(row.pkgName, row.resName);
    for (auto& package : UiPackage::Packages()) // and what these are made of
        for (auto& item : UiPackage::Items(package)) look(package, item);
    if (missing.empty()) { // else a frame makes them
        ActivityLogic::GetActivityList();
        if (auto table = TierLevelConfig::SetUpConfig(); !table.empty()) missing.push_back(table);
    }
    std::string names;
    constexpr size_t Told = 5; // there is no room for half a game
    for (size_t i = 0; i < missing.size() && i <= Told; i++) names += (i ? ", " : "") + (i < Told ? missing[i] : "...");
    return names;
}

// As many as leave the loading window moving.
static bool BuildWindows() {
    constexpr auto Limit = std::chrono::milliseconds(4);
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
        const bool atOnce = waitForTables;
        auto tables = std::async(atOnce ? std::launch::deferred : std::launch::async, missingFiles);
        co_await Until([&] { return atOnce || tables.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
        if (auto missing = tables.get(); missing.empty()) {
            next = Windows;
            bool hasSave = QStorage::I().hasKey(std::string(LocalKey::DATA_KEY) + Player);
            if (hasSave && !DebugMgr::CheckDebug(DebugType::InputAccount)) LocalData::GetUser(Player); // a frame's work
        } else problem = QLocalization::Local("02_loading_failed_data", {missing});
    }
    if (next == Windows) {
        GameSounds::Preload();
        Analytics::SetKeyValue("InitOthers", "Step_007");
        co_await NextFrame();
        UIManager::I().InitOtherAssets();
        next = Done;
    }
    if (auto callBack = std::exchange(loadingCallBack, nullptr)) callBack(problem);
    while (next == Done && (GameQuick::IsEntering() || BuildWindows())) co_await NextFrame(); // a mine fills its frames
}
