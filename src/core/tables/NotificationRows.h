/*
 * One plain row for each reminder; FIELDS repeats the members by name, so a field added or renamed
 * must change in both places.
 */
#pragma once
#include "core/tables/DataCache.h"

// The device's reminders.

struct TableNotification {
    int Id = 0;
    int NoticeType = 0; // NotificationType
    std::string ChannelId;
    std::string ChannelName;
    std::string ChanneDesc;
    LocalText Title;
    LocalText Desc;
    std::string SmallIcon;
    std::string LargeIcon;
    std::string Bg;
    FIELDS(TableNotification, Id, NoticeType, ChannelId, ChannelName, ChanneDesc, Title, Desc, SmallIcon, LargeIcon, Bg)
};
