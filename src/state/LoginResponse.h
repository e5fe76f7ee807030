/*
 * Carries the log-in answer: the player's base info and component data.
 */
#pragma once
#include "state/NetMessageBase.h"
#include "state/UserExtraInfo.h"

struct S2CLoginResponse : NetMessageBase { // NetLoginRep
    UserBaseInfo info;
    UserExtraInfo extra;
    FIELDS_OF(S2CLoginResponse, NetMessageBase, info, extra)
};
