#pragma once
#include "core/Record.h"

// What a server for accounts, adverts and remote settings would answer. The game has none so far.

struct BaseResponse {
    int errCode = 0;
    std::string errMsg, accId;
    FIELDS(BaseResponse, errCode, errMsg, accId)
};

struct LoginResponse : BaseResponse {
    std::string adPlatform, accPlane, userData, linkFile;
    OrderedMap<std::string, int> linkWeight;
    FIELDS_OF(LoginResponse, BaseResponse, adPlatform, accPlane, userData, linkFile, linkWeight)
};

struct ExtraData {
    bool openLink = false, playVideo = false;
    int adPlatform = 0;
    FIELDS(ExtraData, openLink, playVideo, adPlatform)
};

struct VedioState {
    static constexpr const char *Request = "0", *Success = "1", *LoadFailed = "2", *Failed = "3";
};

struct RemoteKey {
    static constexpr const char *Prefix = "vornak_", *ShowSkillEffect = "showSkillEffect";
};
