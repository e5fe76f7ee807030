/*
 * Shows how long the ad boost of the current mine still runs and what another video would add.
 * ChangeBoost reads the mine's state and passes the time left to ShowTime, which sets the button's
 * state, the texts and the bar. While a boost runs, Update redraws when the second changes and
 * calls ChangeBoost at the end; while none runs, UpdatePerSecond redraws instead. The steps depend
 * on each other through maxTime and the page of btnStateCtrl, so their order counts.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Requests.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MineAdsLogic.h"
#include "rules/OfferLogic.h"
#include "scene/GameQuick.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/PopFrame.h"
#include "ui/common/Progress.h"
#include <algorithm>
#include <cmath>

// Multiplies the income of the current mine for some hours per video watched, up to a limit.
class AdBoostPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        popFrame = RegisterComp<PopFrame>();
        boostStateCtrl = NeedController("boostState");
        btnStateCtrl = NeedController("btnState");
        txtTimeLeft = GetTextField("txt_time");
        bar = Need<MultiProgress>("progress");
        txtGain = GetTextField("txt_describe");
        GetTextField("bar_title")->SetKey("13_game_AdBoostPop_timeLeft");
        btnWatch = RegisterComp<ButtonVideo>("btn_video");
        btnWatch->SetTitle("WatchVideo");
        btnWatch->WatchPosition = GetUIName();
        btnWatch->OnWatchSucceedCallBack = [this] { OnVedioSucceed(); };
    }

    void OnShown() override { bar->SetValue(0); }
    void OnHideEnd() override { bar->OnHide(); }

    void Refresh() override {
        // Needed before ChangeBoost, because ShowTime divides by it to place the bar.
        maxTime = Calculation::I().AdWatchMaxTime();
        const std::string times = NumberFormatter::MinifyFormat(Calculation::I().RuningCashAdBoost());
        popFrame->SetTitle("13_game_AdBoostPop_title", {times});
        GetTextField("txt_times")->SetText("x" + times);
        ChangeBoost();
    }

    void ShowGain(double seconds) {
        auto* mine = MapLogic::GetMineConfig(Calculation::I().currentMineId);
        if (!mine) return;
        // Only a Mainland mine is shown with the icon of its cash; other mines, or one without a
        // cash config, use their own icon.
        auto* cash = MapLogic::GetMapType(mine->MineId) == MapType::Mainland ? MapLogic::GetMinerCashCfg(mine->MineId) : nullptr;
        auto gain = QLocalization::Local("13_game_AdBoostPop_desc",
                                         {cash ? cash->Icon : mine->Icon, mine->Name.text(),
                                          NumberFormatter::ConvertTimeToString(seconds, TimeSuffix::d, TimeSuffix::m),
                                          NumberFormatter::MinifyFormat(Calculation::I().RuningCashAdBoost())});
        // Reads the page that ShowTime has set just before, so this may not be called ahead of
        // that.
        if (btnStateCtrl->Shows("little")) gain += "\n" + QLocalization::Local("03_main_CollectPanel_soon");
        txtGain->SetText(gain);
    }

    void ChangeBoost() {
        area = LocalData::GetComp<CompMap>().GetAreaInfo(GameQuick::CurrentMine());
        // The flag in the save decides whether a boost runs, not the clock. A mine that isn't
        // found counts as not boosting.
        isBoosting = area && area->adBoostAble;
        boostEndTime = isBoosting ? MineAdsLogic::EndTime(*area) : DateTime::min();
        boostStateCtrl->SetPage(isBoosting ? "runs" : "none");
        ShowTime(isBoosting ? std::max(0.0, boostEndTime - DateTime::now()) : 0);
        // Must follow ShowTime, which chooses the page asked for here. The tip shows only when no
        // boost runs and a video is worth watching.
        btnWatch->SetTipState(!isBoosting && btnStateCtrl->Shows("more"));
        btnWatch->UpdateTipStatus();
    }

    // The time left, and what one more video would add to it.
    void ShowTime(double left) {
        // Update compares with this to leave the texts and the bar alone until another whole
        // second is reached.
        shownSecond = std::floor(left);
        txtTimeLeft->SetText(NumberFormatter::ConvertTimeToString(left, TimeSuffix::d, TimeSuffix::s, 3));
        double add = area ? MineAdsLogic::NextGain(*area) : 0;
        const char* whyNot = area ? OfferLogic::WhyNoUse(MapLogic::GetAreaCashType(area->mineId)) : nullptr;
        // A reason against use or nothing to gain comes first and gives "full"; only then does the
        // worth of the boost choose between "more" and "little".
        btnStateCtrl->SetPage(whyNot || add <= 0 ? "full" : OfferLogic::IsWorthBoosting(*area) ? "more" : "little");
        const bool closes = area && MineAdsLogic::LastsToTheEnd(*area);
        GetTextField("txt_full")->SetKey(whyNot ? whyNot : closes ? "game_adboost_closing" : "game_adboost_full");
        ShowGain(add);
        // With 3 hours left, a maximum of 12 and 4 to gain, the bar goes to 25 and its extra part
        // to about 58. When something forbids the use, the gain isn't added to the extra part.
        bar->TweenValue(add > 0 ? float(left * 100 / maxTime) : 100, 0.5f); // what takes no more is full
        bar->extra((left + (whyNot ? 0 : add)) * 100 / maxTime);
    }

    void UpdatePerSecond(float) override {
        if (!isBoosting) ShowTime(0); // a fair that closes soon leaves less to gain
    }

    void Update(float dt, float now, int frame) override {
        if (!isBoosting) return;
        double left = boostEndTime - DateTime::now();
        // The state is read again instead of just showing zero. If the save still has the boost
        // on, isBoosting stays true and the next frame asks again.
        if (left <= 0) ChangeBoost();
        else if (std::floor(left) != shownSecond) ShowTime(left);
    }

    void OnVedioSucceed() {
        // The mine comes from the button, not from area, which ChangeBoost may have replaced
        // since.
        NetUtils::AdBoost(btnWatch->MineId(), AdBoostTargetType::SingleArea);
        bar->PlayAni();
    }

    PopFrame* popFrame = nullptr;
    UiController *boostStateCtrl = nullptr, *btnStateCtrl = nullptr; // a boost runs; it can't be made longer
    UiText *txtTimeLeft = nullptr, *txtGain = nullptr;
    MultiProgress* bar = nullptr;
    ButtonVideo* btnWatch = nullptr;

    Ref<AreaInfo> area;
    bool isBoosting = false;
    DateTime boostEndTime;
    double maxTime = 0; // seconds
    double shownSecond = 0;
};
REGISTER_WINDOW(AdBoostPop)
