/*
 * Stores the player's personal info and Facebook log-in marks, and passes them to the client.
 */
#include "state/CompPersonal.h"
#include "state/UserExtraInfo.h"

void CompPersonal::Parse(LocalUser& self, const std::string& data) {
    CompPersonal saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
}

void CompPersonal::SetDefaultData(LocalUser& self) { *this = {}; }

// The mark lasts for one login only and is dropped even on the same day; loginFBCount stays as it
// was.
void CompPersonal::FreshOnLogin(LocalUser& self, bool newDay) { loginFB = false; }

void CompPersonal::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.personalInfo = personalInfo;
    extra.loginFB = loginFB;
    extra.loginFBCount = loginFBCount;
}

bool CompPersonal::SetPersonalInfo(const Ref<PersonalInfo>& info, NetMessageBase& rep) { return false; }
