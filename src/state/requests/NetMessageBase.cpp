/*
 * Turns a refusal into something the player notices: the code and key go into the reply, then the
 * localised text is shown with a sound.
 */
#include "state/requests/NetMessageBase.h"
#include "core/Localization.h"
#include "core/constants/Features.h"
#include "core/constants/Requests.h"
#include "core/constants/Sounds.h"
#include "state/FireBaseSDK.h"
#include "state/guidance/GuideMgr.h"

void NetMessageBase::SetActionError(int code, const std::string& msg, const std::string& extra) {
    result = code;
    errMsg = msg;
    auto text = msg.empty() ? "" : QLocalization::Local(msg);
    // Without a text there is neither sound nor tip; `result` and `errMsg` are set by then, so the
    // reply still counts as refused.
    if (text.empty()) return;
    Upward::I().PlaySound(Sounds::Refused, false);
    Upward::I().ShowTip(extra.empty() ? text : text + " " + extra);
}

bool NetMessageBase::IsOpen(FuncType feature) {
    // Refuse comes last because it plays the sound and shows the tip; its false becomes the
    // answer.
    return feature == FuncType::None || GuideMgr::I().CheckFuncOpen(feature) || Refuse(Refusal::NotOpenYet);
}

bool NetMessageBase::InvalidValue(NetErrorCode code, int id) {
    std::string text;
    if (code != NetErrorCode::None) text = nameOf(code) + "_" + std::to_string(id);
    FireBaseSDK::LogErrorCode(text);
    SetActionError(2, "InvalidValue", text);
    return false;
}

void NetMessageBase::LogTableError(const char* table, int id, const std::string& extra) {
    FireBaseSDK::LogTableError(table, id, extra);
}
