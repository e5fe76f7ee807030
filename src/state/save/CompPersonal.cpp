/*
 * Keeps the social profile and pays the reward for the first login with it.
 */
#include "state/save/CompPersonal.h"
#include "core/constants/GameCfg.h"
#include "state/goods/CompBag.h"
#include "state/save/LocalData.h"

void CompPersonal::Parse(LocalUser& self, const std::string& data) {
    // Read into a fresh object, so that damaged data can't leave this one half overwritten.
    CompPersonal saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
}

void CompPersonal::SetDefaultData(LocalUser& self) { *this = {}; }

void CompPersonal::FreshOnLogin(LocalUser& self) { loginFB = false; }
void CompPersonal::OnNewDay(LocalUser& self) { loginFB = false; }

bool CompPersonal::SetPersonalInfo(const Ref<PersonalInfo>& info, NetMessageBase& rep) {
    if (!info) return false;
    personalInfo = info;
    // The count is compared before it rises: at 0 the reward is paid and it becomes 1; at 1
    // nothing is paid.
    if (loginFBCount++ <= 0) LocalData::GetComp<CompBag>().AddReward(GameCfg::SuperCashId, GameCfg::LoginFacebookReward);
    loginFB = true;
    return true;
}
