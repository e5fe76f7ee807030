#pragma once
#include "core/constants/Events.h"
#include "state/requests/NetMessageBase.h"

struct UserBaseInfo {
    std::string name;
    int loginDay = 0;
    FIELDS(UserBaseInfo, name, loginDay)
};

struct S2CLoginResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetLoginRep;
    UserBaseInfo info;
    std::string extra; // all of the player's state as JSON, see LocalUserExtra::ToClient
    FIELDS_OF(S2CLoginResponse, NetMessageBase, info, extra)
};
