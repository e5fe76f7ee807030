/*
 * Declares the two skin requests and their answers, which differ only in the Event name by which a
 * listener tells wearing a skin from having looked at it.
 */
#pragma once
#include "state/requests/NetMessageBase.h"

// What the workers wear.
namespace NetUtils {
void UseSkin(int id);
void TouchSkin(int id); // no longer new
} // namespace NetUtils

struct S2CUseSkinResponse : NetMessageBase {
    static constexpr const char* Event = "NetUseSkinRep";
    int skinId = 0;
    FIELDS_OF(S2CUseSkinResponse, NetMessageBase, skinId)
};
struct S2CTouchSkinResponse : NetMessageBase {
    static constexpr const char* Event = "NetTouchSkinRep";
    int skinId = 0;
    FIELDS_OF(S2CTouchSkinResponse, NetMessageBase, skinId)
};
