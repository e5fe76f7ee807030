/*
 * Declares the social profile and the component that saves it with its login state.
 */
#pragma once
#include "state/save/IUserComp.h"

struct NetMessageBase;

struct PersonalInfo {
    std::string fbName;
    int fbId = 0;
    std::string fbIcon;
    FIELDS(PersonalInfo, fbName, fbId, fbIcon)
};

// The profile of the player's social network.
struct CompPersonal : IUserComp {
    // Starts as an empty profile rather than null.
    Ref<PersonalInfo> personalInfo = std::make_shared<PersonalInfo>();
    // A new day clears it too.
    bool loginFB = false; // since the last login
    // Neither a login nor a new day resets it, which keeps the reward from being paid again.
    int loginFBCount = 0;
    FIELDS(CompPersonal, personalInfo, loginFB, loginFBCount)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void FreshOnLogin(LocalUser& self) override;
    void OnNewDay(LocalUser& self) override;

    bool SetPersonalInfo(const Ref<PersonalInfo>& info, NetMessageBase& rep);
};
