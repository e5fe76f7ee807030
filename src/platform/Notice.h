#pragma once
#include "core/DateTime.h"
#include "core/tables/NotificationRows.h"
#include <functional>
#include <memory>
#include <string>

struct NoticeMsg {
    DateTime time;
    const TableNotification* cfg = nullptr;
    std::string title, text;     // in the player's language
    std::function<bool()> holds; // for a device that can ask once the time has come; none: always
};

struct NoticePopParam {
    std::string title, desc, cancel, set, pos;
};

// The device's reminders.
class INotice {
public:
    virtual ~INotice() = default;
    virtual void Init() = 0; // makes the channels that the table names
    virtual void Notice(const NoticeMsg& msg) = 0;
    virtual void CancalAllNotice() = 0; // scheduled and shown ones
    virtual bool IsNoticeEnable() = 0;
    // Shows the device's question. Each call is answered exactly once, however the question ends.
    virtual void AskPermission(const NoticePopParam& param, std::function<void(bool set)> answered) = 0;
    virtual std::string LaunchChannel() { return ""; } // of the reminder that the player started the game with
    virtual std::string Emoji(const std::string& name) { return ""; }
};

// Reminders that come up in the running game. Those still to come stand in the stored settings, as a list.
std::unique_ptr<INotice> MakeLocalNotice();
