/*
 * Declares the requests for login, guidance and profile along with their replies. A reply adds its
 * event name and its own fields to the result and error key of NetMessageBase, and FIELDS_OF lists
 * those fields after the base.
 */
#pragma once
#include "core/constants/Requests.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/CompPersonal.h"
#include <optional>

// The login, guidance and the profile.
namespace NetUtils {
void AccountLogin(const std::string& account);
void SaveSystemGuide(int id);
void PlayCarToon(bool isPlay);
void LikeGame(ScorePopPos popPos);
void PopNotice(const std::string& version);
void LoginFaceBook(const Ref<PersonalInfo>& info);
void SendGM(const std::string& msg); // developer command (DeveloperCommand.cpp)
} // namespace NetUtils

struct UserBaseInfo {
    std::string name;
    int loginDay = 0;
    FIELDS(UserBaseInfo, name, loginDay)
};
struct S2CLoginResponse : NetMessageBase {
    static constexpr const char* Event = "NetLoginRep";
    UserBaseInfo info;
    std::string extra; // all of the player's state as JSON, see LocalUserExtra::ToClient
    FIELDS_OF(S2CLoginResponse, NetMessageBase, info, extra)
};
// Carries nothing of its own; its arrival and `result` are the whole message.
struct S2CLikeGameResponse : NetMessageBase {
    static constexpr const char* Event = "NetLikeGame";
    FIELDS_OF(S2CLikeGameResponse, NetMessageBase)
};
// Goes out under the same event name as S2CGMResponse, so the name alone doesn't tell the two
// apart.
struct S2CPopNotice : NetMessageBase {
    static constexpr const char* Event = "NetGMRep";
    FIELDS_OF(S2CPopNotice, NetMessageBase)
};
// `info` starts out empty, so check that it has a value before reading it.
struct S2CPerconalEvent : NetMessageBase {
    static constexpr const char* Event = "NetLoginFBEventRep";
    std::optional<PersonalInfo> info; // not told
    FIELDS_OF(S2CPerconalEvent, NetMessageBase, info)
};
struct S2CGMResponse : NetMessageBase {
    static constexpr const char* Event = "NetGMRep";
    std::string gmMsg;
    FIELDS_OF(S2CGMResponse, NetMessageBase, gmMsg)
};
