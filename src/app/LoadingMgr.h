#pragma once
#include "core/Singleton.h"
#include "engine/time/Routine.h"
#include <functional>
#include <string>

// The loads that everything after the loading window needs: platform, tables, windows. Each is done once;
// after a failure the next call goes on with the one that failed.
class LoadingMgr : public QSingleton<LoadingMgr> {
public:
    using CallBack = std::function<void(const std::string& problem)>; // empty: all is there
    void StartMainLoad(CallBack callBack);

private:
    Routine LoadResources();
    enum Step { Platform, Tables, Windows, Done };
    Step next = Platform;
    CallBack loadingCallBack;
    RoutineHandle routine;
};
