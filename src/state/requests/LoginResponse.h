#pragma once
#include "state/requests/NetMessageBase.h"
#include "state/save/UserExtraInfo.h"

struct S2CLoginResponse : NetMessageBase { // NetLoginRep
    UserBaseInfo info;
    UserExtraInfo extra;
    FIELDS_OF(S2CLoginResponse, NetMessageBase, info, extra)
};
