/*
 * Puts the local implementations behind the platform's interfaces and takes them out again by
 * setting null. StartLocal creates the folder before it hands out paths inside it. Analytics goes
 * in first and out last, so it is in place while the others are exchanged.
 */
#include "platform/Services.h"
#include "core/Files.h"
#include "platform/AdMgr.h"
#include "platform/Analytics.h"
#include "platform/DeviceMgr.h"
#include "platform/GPGameCenter.h"
#include "platform/NotificationMgr.h"
#include <filesystem>

std::string Services::Folder() { return Files::dataDir() + "/services"; }

void Services::StartLocal(LocalServiceScreens screens) {
    std::error_code none; // whoever writes there says what fails
    std::filesystem::create_directories(Folder(), none);
    Analytics::Set(MakeLocalAnalytics(Folder() + "/analytics.log"));
    DeviceMgr::Set(MakeLocalDevice());
    GPGameCenter::I().Set(MakeLocalGameService(Folder(), std::move(screens)));
    NotificationMgr::I().Set(MakeLocalNotice());
    AdMgr::I().Set(MakeLocalVideos());
}

void Services::Stop() {
    GPGameCenter::I().Set(nullptr);
    AdMgr::I().Set(nullptr);
    NotificationMgr::I().Set(nullptr);
    DeviceMgr::Set(nullptr);
    Analytics::Set(nullptr);
}
