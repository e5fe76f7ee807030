/*
 * Carries out the player's own requests. Those with a reply go through Reply, which runs the
 * operation, sends the answer and saves; the two without one change the guide and save by
 * themselves.
 */
#include "state/requests/PlayerRequests.h"
#include "state/guidance/CompGuide.h"
#include "state/requests/Request.h"

static CompGuide& guide() { return LocalData::GetComp<CompGuide>(); }

REQUEST(AccountLogin, S2CLoginResponse::Event, account)
void NetUtils::AccountLogin(const std::string& account) {
    auto& user = LocalData::GetUser(account);
    user.Login();
    // Built after Login, so that the reply holds the state that Login leaves behind.
    S2CLoginResponse rep{.info = user.ParseToUserInfo(), .extra = user.Extra->ToClient()};
    Reply(rep, FuncType::None, [&] { return true; });
}

// The nullptr says that no event answers this request, so nothing is sent and the save is called
// here.
REQUEST(SaveSystemGuide, nullptr, id)
void NetUtils::SaveSystemGuide(int id) {
    guide().FinishGuide(id);
    LocalData::Save();
}

REQUEST(PlayCarToon, nullptr, isPlay)
void NetUtils::PlayCarToon(bool isPlay) {
    guide().PlayCarToon(isPlay);
    LocalData::Save();
}

REQUEST(LikeGame, S2CLikeGameResponse::Event, popPos)
void NetUtils::LikeGame(ScorePopPos popPos) {
    S2CLikeGameResponse rep;
    Reply(rep, FuncType::None, [&] { return guide().LikeGame(popPos); });
}

REQUEST(PopNotice, S2CPopNotice::Event, version)
void NetUtils::PopNotice(const std::string& version) {
    S2CPopNotice rep;
    Reply(rep, FuncType::None, [&] { return guide().NoticeTip(version); });
}

REQUEST(LoginFaceBook, S2CPerconalEvent::Event, info)
void NetUtils::LoginFaceBook(const Ref<PersonalInfo>& info) {
    S2CPerconalEvent rep;
    // The lambda holds `rep` by reference: SetPersonalInfo works on the very reply that Reply then
    // sends.
    Reply(rep, FuncType::None, [&] { return LocalData::GetComp<CompPersonal>().SetPersonalInfo(info, rep); });
}
