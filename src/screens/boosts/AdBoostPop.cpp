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
        _popFrame = RegisterComp<PopFrame>();
        _stateCtrl = NeedController("boostState");
        _btnState = NeedController("btnState");
        _timeLeft = GetTextField("txt_time");
        _bar = Need<MultiProgress>("progress");
        _richText = GetTextField("txt_describe");
        GetTextField("bar_title")->SetKey("13_game_AdBoostPop_timeLeft");
        _btnWatch = RegisterComp<ButtonVideo>("btn_video");
        _btnWatch->SetTitle("WatchVideo");
        _btnWatch->WatchPosition = GetUIName();
        _btnWatch->OnWatchSucceedCallBack = [this] { OnVedioSucceed(); };
    }

    void OnShown() override { _bar->SetValue(0); }
    void OnHideEnd() override { _bar->OnHide(); }

    void Refresh() override {
        _maxTime = Calculation::I().AdWatchMaxTime();
        const std::string times = NumberFormatter::MinifyFormat(Calculation::I().RuningCashAdBoost());
        _popFrame->SetTitle("13_game_AdBoostPop_title", {times});
        GetTextField("txt_times")->SetText("x" + times);
        ChangeBoost();
    }

    void ShowGain(double seconds) {
        auto* mine = MapLogic::GetMineConfig(Calculation::I().currentMineId);
        if (!mine) return;
        auto* cash = MapLogic::GetMapType(mine->MineId) == MapType::Mainland ? MapLogic::GetMinerCashCfg(mine->MineId) : nullptr;
        _richText->SetKey("13_game_AdBoostPop_desc", {cash ? cash->Icon : mine->Icon, mine->Name.text(),
                                                      NumberFormatter::ConvertTimeToString(seconds, TimeSuffix::d, TimeSuffix::m),
                                                      NumberFormatter::MinifyFormat(Calculation::I().RuningCashAdBoost())});
    }

    void ChangeBoost() {
        _area = LocalData::GetComp<CompMap>().GetAreaInfo(GameQuick::CurrentMine());
        _isBoosting = _area && _area->adBoostAble;
        _boostEndTime = _isBoosting ? MineAdsLogic::EndTime(*_area) : DateTime::min();
        _stateCtrl->SetPage(_isBoosting ? "runs" : "none");
        _btnWatch->SetTipState(!_isBoosting);
        _btnWatch->UpdateTipStatus();
        ShowTime(_isBoosting ? std::max(0.0, _boostEndTime - DateTime::now()) : 0);
    }

    // The time left, and what one more video would add to it.
    void ShowTime(double left) {
        _shownSecond = std::floor(left);
        _timeLeft->SetText(NumberFormatter::ConvertTimeToString(left, TimeSuffix::d, TimeSuffix::s, 3));
        double add = _area ? MineAdsLogic::NextGain(*_area) : 0;
        const char* whyNot = _area ? OfferLogic::WhyNoUse(MapLogic::GetAreaCashType(_area->mineId)) : nullptr;
        _btnState->SetPage(whyNot || add <= 0 ? "full" : "more");
        const bool closes = _area && MineAdsLogic::LastsToTheEnd(*_area);
        GetTextField("txt_full")->SetKey(whyNot ? whyNot : closes ? "game_adboost_closing" : "game_adboost_full");
        ShowGain(add);
        _bar->TweenValue(add > 0 ? float(left * 100 / _maxTime) : 100, 0.5f); // what takes no more is full
        _bar->extra((left + (whyNot ? 0 : add)) * 100 / _maxTime);
    }

    void UpdatePerSecond(float) override {
        if (!_isBoosting) ShowTime(0); // a fair that closes soon leaves less to gain
    }

    void Update(float dt, float now, int frame) override {
        if (!_isBoosting) return;
        double left = _boostEndTime - DateTime::now();
        if (left <= 0) ChangeBoost();
        else if (std::floor(left) != _shownSecond) ShowTime(left);
    }

    void OnVedioSucceed() {
        NetUtils::AdBoost(_btnWatch->MineId(), AdBoostTargetType::SingleArea);
        _bar->PlayAni();
    }

    PopFrame* _popFrame = nullptr;
    UiController *_stateCtrl = nullptr, *_btnState = nullptr; // a boost runs; it can't be made longer
    UiText *_timeLeft = nullptr, *_richText = nullptr;
    MultiProgress* _bar = nullptr;
    ButtonVideo* _btnWatch = nullptr;

    Ref<AreaInfo> _area;
    bool _isBoosting = false;
    DateTime _boostEndTime;
    double _maxTime = 0; // seconds
    double _shownSecond = 0;
};
REGISTER_WINDOW(AdBoostPop)
