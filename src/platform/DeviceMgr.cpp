/*
 * Requests to the device pass through here to the one service held, after links and mail addresses
 * have been checked. A refused one is logged and goes no further. With no service set, actions do
 * nothing and questions get a neutral answer: no network, or empty text. Tips take another way and
 * need no service.
 */
#include "platform/DeviceMgr.h"
#include "core/Log.h"
#include "core/Reset.h"
#include "state/Upward.h"

static std::unique_ptr<DeviceService> service;
static OnReset reset([] { service = nullptr; });

void DeviceMgr::Set(std::unique_ptr<DeviceService> s) { service = std::move(s); }

// Links come from tables and settings, too: nothing but a link may reach the system.
static bool isLink(const std::string& url) {
    // Unsigned, because bytes of UTF-8 text above 127 could otherwise be negative and count as
    // control characters.
    for (unsigned char c : url)
        if (c <= ' ' || c == 127) return false;
    for (std::string scheme : {"https://", "http://", "mailto:"})
        if (url.starts_with(scheme) && url.size() > scheme.size()) return true;
    return false;
}

void DeviceMgr::OpenURL(const std::string& url) {
    if (!isLink(url)) return QLog::LogWarning("no link: " + url);
    if (service) service->OpenUrl(url);
}

void DeviceMgr::SendEmail(const std::string& to, const std::string& title, const std::string& body, const std::string& file) {
    // The prefix lets the link check also refuse spaces and line breaks in the address.
    if (to.find('@') == to.npos || !isLink("mailto:" + to)) return QLog::LogWarning("no mail address: " + to);
    if (service) service->SendEmail(to, title, body, file);
}

void DeviceMgr::Share(const std::string& text) {
    if (service && !text.empty()) service->Share(text);
}

void DeviceMgr::OpenApplication(const std::string& pkgName, const std::string& url) {
    if (!isLink(url)) return QLog::LogWarning("no link: " + url);
    if (service) service->OpenApplication(pkgName, url);
}

void DeviceMgr::Vibrate() {
    if (service) service->Vibrate();
}

void DeviceMgr::ShowTip(const std::string& text) { Upward::I().ShowTip(text); }

NetReach DeviceMgr::Reach() { return service ? service->Reach() : NetReach::None; }

std::string DeviceMgr::GetDeviceInfo(PhoneTag tag) { return service ? service->Info(tag) : ""; }
