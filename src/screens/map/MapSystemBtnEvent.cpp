/*
 * Keeps the fair's button in step with the current activity. UpdateActivity sets icon, title, lock
 * and shownFair for the fair that is there, then fills in cash and time. ActivityTimeUpdate runs
 * each second and calls UpdateActivity back when the fair has gone or changed. The two do not call
 * each other endlessly, because UpdateActivity stores the new lock page and id before it asks for
 * the time.
 */
#include "core/Clock.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "core/tables/FairRows.h"
#include "rules/ActivityLogic.h"
#include "rules/MapLogic.h"
#include "screens/map/MapSystemBtn.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/UICommonFunc.h"

// The travelling fair's place on the map: when it opens and ends, and what its mine has earned.

static Ref<ActivityInfo> fair() { return LocalData::GetComp<CompActivity>().curActivity; }

// A fair whose rewards have been taken counts as gone, just like none at all.
static bool visitable(ActivityState state) { return state != ActivityState::None && state != ActivityState::Rewarded; }

static bool mineIsOpen() { return LocalData::GetComp<CompActivity>().OpenUntil() > DateTime::now(); }

void MapSystemBtn::UpdateActivity() {
    barrierCtr->SetPage("time");
    auto event = fair();
    // The schedule can be missing even for a visitable fair; then the button looks as if no fair
    // were there.
    auto* schedule = event && visitable(event->state) ? ActivityLogic::GetActivity(event->id) : nullptr;
    shownFair = schedule ? schedule->id : 0;
    lockCtr->SetPage(schedule ? "open" : "locked");
    Need<UiLoader>("icon")->SetUrl(schedule ? schedule->cfg->PlanetIcon : "ui://15_map/Event_Mine");
    SetTitleKey(schedule ? schedule->cfg->AreaName.key : "UI_ActivitBtn_Tex");
    IdleCashUpdate();
    ActivityTimeUpdate();
}

void MapSystemBtn::ActivityTimeUpdate() {
    auto event = fair();
    auto* schedule = event ? ActivityLogic::GetActivity(event->id) : nullptr;
    if (!schedule || !visitable(event->state)) {
        // An open lock without a fair means the button still shows the old one. UpdateActivity
        // locks it, so the second pass ends at the line below.
        if (lockCtr->Shows("open")) return UpdateActivity(); // it has just left
        return SetTime("03_main_MapSystemBtn_notOpen");
    }
    if (shownFair != schedule->id) return UpdateActivity(); // it has just come, maybe in place of another
    auto& events = LocalData::GetComp<CompActivity>();
    auto show = [&](const char* key, DateTime until) {
        // When the time is up nothing is written, and the former text stays until the state moves
        // on.
        if (const double left = until - Clock::now(); left > 0) SetTime(key, {NumberFormatter::ConvertTimeToString(left)});
    };
    // The first case that holds wins: waiting for the start, digging, rewards still to be fetched,
    // and last the sale. Rewards therefore hide the end of the sale.
    if (event->state == ActivityState::Prepare) show("03_main_MapSystemBtn_timeOpen", schedule->startTime);
    else if (mineIsOpen()) show("03_main_MapSystemBtn_timeOver", events.OpenUntil());
    else if (events.HasRewards()) show("03_main_MapSystemBtn_timeClose", schedule->closeTime);
    else if (const DateTime end = events.SaleEnds(); end > DateTime::now()) show("fair_closes", end);
    else SetTime("fair_closed");
}

void MapSystemBtn::IdleCashUpdate() {
    auto area = LocalData::GetComp<CompMap>().curActivityArea;
    // Cash is shown while the mine is open and holds some; otherwise the line is emptied, so that
    // no old amount stays.
    if (!area || area->storeCash <= 0 || !mineIsOpen()) return idlecashTex->SetText("");
    idlecashTex->SetText("[img]" + CashIcon(MapLogic::GetAreaCashType(area->mineId)) + "[/img] " +
                         NumberFormatter::MinifyFormat(area->storeCash));
}

void MapSystemBtn::OnClickActivity() {
    // The fair may have come or gone since the last second, so the button is brought up to date
    // before the tap is answered.
    UpdateActivity();
    if (auto event = fair(); event && visitable(event->state)) UIManager::I().ShowUI(UIId::ActivityUI);
    else if (!GuideMgr::I().CheckFuncOpen(FuncType::Activity))
        UIManager::I().ShowTip(UICommonFunc::WhenOpens(FuncType::Activity));
    else UIManager::I().ShowTip(QLocalization::Local("03_main_MapSystemBtn_notOpenTip"));
}
