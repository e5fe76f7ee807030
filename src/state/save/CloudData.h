#pragma once
#include "state/save/CompRecord.h"
#include "state/save/LocalUser.h"

// The save that the game service holds, for comparing it with the local one.
struct CloudData {
    static void ParseCloudData(const std::string& text);
    static const LocalUser* Copy();          // null when there is none, or any of it is damaged
    static const LocalUserInfo* Info();      // its head, likewise
    static const std::string& CloudString(); // its text, readable or not
    static const CompRecord& Record();       // its lifetime progress
};
