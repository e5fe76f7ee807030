#pragma once
#include "core/Singleton.h"
#include "engine/time/Routine.h"
#include <functional>
#include <string>

// The loads that everything after the loading window needs: platform, tables, windows. Each is done once;
// after a failure the next call goes on with the one that failed. Windows that open often are built beforehand,
// while the log-in and the mine are already under way.
class LoadingMgr : public QSingleton<LoadingMgr> {
public:
    using CallBack = std::function<void(const std::string& problem)>; // empty: all is there
    static constexpr const char* Player = "Default";                  // the account
    void StartMainLoad(CallBack callBack);
    bool waitForTables = true; // in one frame: without a screen the frames are quicker than the disk
    bool AllBuilt() const { return !routine.Running(); }

private:
    Routine LoadResources();
    enum Step { Platform, Tables, Windows, Done };
    Step next = Platform;
    CallBack loadingCallBack;
    RoutineHandle routine;
};
