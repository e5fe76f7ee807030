#pragma once
#include "platform/GameService.h"

// Chooses what stands behind the platform's interfaces: AnalyticsService, DeviceService, GameService, INotice and
// VideoService. Here everything is kept in one folder; a phone starts its own services instead.
struct Services {
    static void StartLocal(LocalServiceScreens screens = {});
    static void Stop();          // on quitting: returns when all is written
    static std::string Folder(); // below the data folder
};
