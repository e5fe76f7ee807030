/*
 * Shows the current expedition with its remaining time, or the invitation to send one. Refresh
 * looks up the table row and fills what stays the same during a trip; UpdateTime runs after it and
 * once a second to follow the clock. Both end in CheckGuide, which reads the page UpdateTime has
 * set. The buttons send requests and change nothing here themselves.
 */
#include "screens/expedition/ExploreUIComp.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/ExpeditionRows.h"
#include "screens/expedition/ExploreGift.h"
#include "state/events/CompExplore.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/EventRequests.h"
#include "state/requests/Refusal.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/GuideArrow.h"
#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(ExploreUIComp)

void ExploreUIComp::OnBuilt() {
    exploreState = NeedController("State");
    exploreRade = NeedController("color");
    finishCtr = NeedController("finishCtr");
    giftList = Need<UiList>("list_gift");
    timeBar = Need<UiProgress>("bar_time");
    exploreTimeTex = Need<UiLabel>("txt_explore_time");
    titleTex = Need<UiText>("txt_title");
    inviteTex = Need<UiText>("txt_invite");
    picture = Need<UiImage>("picture");

    selectExploreBtn = Need<UiButton>("btn_select_explore");
    selectExploreBtn->SetTitleKey("06_explore_ExploreUI_selectExplore");
    selectExploreBtn->onClick.Set([this] { ShowExplorerList(); });
    finishStateBtn = Need<UiButton>("btn_finish");
    finishStateBtn->SetTitleKey("06_explore_ExploreComp_finishBtn");
    finishStateBtn->onClick.Set([this] {
        if (row) NetUtils::OpeExplore(OpeExploreType::Finish, row->Id);
    });
    auto* darkBtn = Need<UiButton>("btn_dark");
    darkBtn->SetTitleKey("06_explore_ExploreComp_finishBtn");
    darkBtn->onClick.Set([] { UIManager::I().ShowTip(QLocalization::Local("06_explore_ExploreUI_notFinish")); });
}

// Must run before the first refresh with an expedition under way, as UpdateTime writes to btnAd.
void ExploreUIComp::OnInit(UIWindow* window) {
    btnAd = window->RegisterComp(Need<ButtonVideo>("btn_ad"));
    btnAd->WatchPosition = "ExploreUIComp";
    btnAd->OnWatchSucceedCallBack = [this] {
        // The row is read when the film ends, not when it starts, and may be null by then.
        if (row) NetUtils::OpeExplore(OpeExploreType::Speed, row->Id);
    };
}

void ExploreUIComp::Refresh() {
    auto& explore = LocalData::GetComp<CompExplore>();
    // Stays null without an expedition and also for an id the table lacks; both show the
    // invitation.
    row = explore.curExploreInfo ? DataCache::Find<TableExplore>(explore.curExploreInfo->id) : nullptr;
    exploreState->SetPage(row ? "shown" : "none");
    if (row) {
        exploreRade->SetPage(row->Varity - 1);
        titleTex->SetKey(row->Name.key);
        picture->SetUrl("explore/place_" + std::to_string(row->Id));
        ExploreGift::ShowAll(giftList, row->Id);
    } else {
        const bool rests = explore.GetExploreState() == ExploreState::TimeLimit;
        inviteTex->SetKey(rests ? Refusal::CrewRests : "explore_where");
        selectExploreBtn->SetGrey(rests);
        selectExploreBtn->Need<UiImage>("face")->SetShiny(!rests);
    }
    UpdateTime();
}

void ExploreUIComp::UpdateTime() {
    auto& explore = LocalData::GetComp<CompExplore>();
    auto& current = explore.curExploreInfo;
    // The save can lose its expedition between two refreshes while row still points to the old
    // one, so both are checked.
    if (!row || !current) return CheckGuide();
    const double left = explore.SecondsLeft();
    constexpr double LeastGain = 120; // less isn't worth a film
    // Order matters: a finished trip is collected whatever speed-ups remain. With 90 seconds left
    // it shows "running" even if speedTime is below SpeedTimes.
    finishCtr->SetPage(left <= 0 ? "collect" : left >= LeastGain && current->speedTime < row->SpeedTimes ? "video" : "running");
    // The film can't skip more than is left, and the result is rounded up to whole minutes. With a
    // SpeedUp of 1800 and 1000 seconds left, 1000 / 60 rounds up to 17, which gives 1020.
    const double skipped = std::ceil(std::min(double(row->SpeedUp), left) / 60) * 60; // the last minute, too
    btnAd->SetTitle("explore_skip", {NumberFormatter::ConvertTimeToString(skipped, TimeSuffix::d, TimeSuffix::m)});
    // The bar shows time gone by: a Duration of 3600 with 900 left gives 2700 of 3600, three
    // quarters.
    timeBar->SetValue(NumberFormatter::Percent(row->Duration - left, row->Duration));
    exploreTimeTex->SetTitle(left <= 0 ? QLocalization::Local("06_explore_ExploreUI_timeFinish")
                                       : NumberFormatter::ConvertTimeToString(left));
    CheckGuide();
}

void ExploreUIComp::CheckGuide() {
    auto& guides = GuideMgr::I();
    GuideArrow::Point(selectExploreBtn, !row && guides.Guide(FuncGuideType::StartExplore));
    GuideArrow::Point(finishStateBtn->Need<UiComponent>("pointed"),
                      row && finishCtr->Shows("collect") && guides.Guide(FuncGuideType::FinishExplore));
}

void ExploreUIComp::ShowExplorerList() {
    // The limit is tested again at the tap, so a button that is grey since the last refresh
    // answers with the reason.
    if (LocalData::GetComp<CompExplore>().StartedToday() < GameCfg::ExploreMaxCount) UIManager::I().ShowUI(UIId::ExploreList);
    else UIManager::I().ShowTip(QLocalization::Local(Refusal::CrewRests));
}
