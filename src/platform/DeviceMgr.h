#pragma once
#include <memory>
#include <string>

enum class PhoneTag {
    APK_VERSION = 0,
    GAME_VERSION = 1,
    GPU = 2,
    CPU = 3,
    CPU_ABI = 4,
    OS = 5,
    SDK = 6,
    MODEL = 7,
    MOBILEID = 8,
    RESOLUTION = 9,
    RAM = 10,
    ROM = 11,
    NET = 12,
    UID = 13,
    COUNTRY = 14,
};
enum class NetReach { None = 0, Carrier = 1, LocalNetwork = 2 };

// What the device itself does for the game. What arrives here has been checked.
class DeviceService {
public:
    virtual ~DeviceService() = default;
    virtual void OpenUrl(const std::string& url) = 0;
    virtual void SendEmail(const std::string& to, const std::string& title, const std::string& body, const std::string& file) = 0;
    virtual void Share(const std::string& text) {} // lets the player pass it on, where it can
    // A device without such apps opens the link itself.
    virtual void OpenApplication(const std::string& package, const std::string& url) { OpenUrl(url); }
    virtual void Vibrate() {} // briefly, where it can
    virtual NetReach Reach() = 0;
    virtual std::string Info(PhoneTag tag) = 0; // empty: unknown
};

// Links, mail and facts about the device.
struct DeviceMgr {
    static void Set(std::unique_ptr<DeviceService> service);
    static void OpenURL(const std::string& url); // http, https and mailto only
    static void MakeScore(const std::string& url) { OpenURL(url); }
    static void SendEmail(const std::string& to, const std::string& title, const std::string& body, const std::string& file);
    static void Share(const std::string& text);
    static void OpenApplication(const std::string& pkgName, const std::string& url); // the link in that app
    static void Vibrate();
    static void ShowTip(const std::string& text);
    static NetReach Reach();
    static std::string GetDeviceInfo(PhoneTag tag);
};

std::unique_ptr<DeviceService> MakeLocalDevice();
