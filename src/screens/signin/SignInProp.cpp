/*
 * Fills one calendar cell from its table row and switches its looks: claimed or not, day or time
 * left, shining or still. SetInfo comes before SetState, because the label takes the day number
 * that SetInfo stores.
 */
#include "screens/signin/SignInProp.h"
#include "core/tables/GiftRows.h"
#include "core/tables/ItemRows.h"
#include "ui/UIConfig.h"
#include "ui/common/ItemIcons.h"

REGISTER_COMPONENT(SignInProp)

void SignInProp::OnBuilt() {
    type = NeedController("type");
    time = NeedController("time");
}

void SignInProp::SetInfo(const TableDailyReward& reward) {
    day = reward.Day;
    auto* item = DataCache::Find<TableItem>(reward.ItemID);
    Need<CommonItemIcon>("icon_prop")->OnShow(item);
    Need<UiText>("txt_num")->SetText(item ? Amount(*item, int(reward.Number)) : "");
    if (auto* name = Find<UiText>("txt_name")) name->SetText(item ? item->Name.text() : "");
}

void SignInProp::SetState(State state) {
    type->SetPage(state);
    Need<UiText>("txt_day")->SetKey(state == Today ? "game_signin_today" : "16_signin_SignInUI_days", {std::to_string(day)});
}

void SignInProp::SetTime(const std::string& left) {
    time->SetPage(left.empty() ? "day" : "time");
    Need<UiText>("txt_time")->SetText(left);
}

void SignInProp::Shine(bool on) {
    auto* light = NeedTransition("t0");
    // Asked first, so that a repeated call does not start a running transition over.
    if (on == light->Playing()) return;
    if (on) light->Play();
    else light->Stop();
}
