/*
 * Passes both skin requests to CompSkin under FuncType::Skin; the reply holds the asked id from
 * the start, so a refusal can name the skin too.
 */
#include "state/requests/SkinRequests.h"
#include "state/growth/CompSkin.h"
#include "state/requests/Request.h"

static CompSkin& skins() { return LocalData::GetComp<CompSkin>(); }

REQUEST(UseSkin, S2CUseSkinResponse::Event, id)
void NetUtils::UseSkin(int id) {
    S2CUseSkinResponse rep{.skinId = id};
    Reply(rep, FuncType::Skin, [&] { return skins().UseSkin(id, rep); });
}

REQUEST(TouchSkin, S2CTouchSkinResponse::Event, id)
void NetUtils::TouchSkin(int id) {
    S2CTouchSkinResponse rep{.skinId = id};
    Reply(rep, FuncType::Skin, [&] { return skins().TouchSkin(id, rep); });
}
