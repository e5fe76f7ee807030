#include "ui/common/TimerNode.h"
#include "core/Clock.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"

#include <cmath>

REGISTER_COMPONENT(TimerNode)
REGISTER_COMPONENT(TimeNodeBlue)

void TimerNodeController::EndTime(DateTime end) {
    _isOver = _isMaxTime = false;
    _endTime = end;
    _written = -1;
    Visible(true);
    Update();
}

void TimerNodeController::Update() {
    if (_isOver || _isMaxTime) return;
    if (_endTime == DateTime::max()) {
        _isMaxTime = true;
        if (TextNode) TextNode->SetText(InfinitasString);
        return;
    }
    _leftTime = _endTime - Clock::now();
    if (_leftTime > 0) {
        int64_t whole = int64_t(std::floor(_leftTime));
        if (whole != _written) SetTime(_leftTime);
        _written = whole;
        return;
    }
    _isOver = true;
    _leftTime = 0;
    RefreshWithEnd();
}

void TimerNodeController::SetEndType(TimerNodeEndType type, const std::string& key) {
    _endType = type;
    _endString = key;
    RefreshWithEnd();
}

void TimerNodeController::RefreshWithEnd() {
    if (!TextNode || !_isOver) return;
    switch (_endType) {
    case TimerNodeEndType::DoNothing: SetTime(0); break;
    case TimerNodeEndType::Hide: TextNode->SetVisible(false); break;
    case TimerNodeEndType::SetString: TextNode->SetVisible(true); TextNode->SetKey(_endString);
    }
}

void TimerNodeController::ShowSimple(double seconds) {
    _isOver = true;
    _isMaxTime = false;
    Visible(true);
    SetTime(seconds);
}

void TimerNodeController::SetTime(double seconds) {
    if (!TextNode) return;
    std::string time = NumberFormatter::ConvertTimeToString(seconds, TimeSuffix::d, TimeSuffix::s, TimeSuffixCount);
    TextNode->SetText(FormatString.empty() ? time : QLocalization::Local(FormatString, {time}));
}

void TimerNodeController::ResetTimer() {
    _isOver = true;
    _endTime = DateTime::min();
    Visible(false);
}

void TimerNodeController::Clear() {
    _isOver = true;
    TextNode = nullptr;
}

void TimerNodeController::Visible(bool visible) {
    if (TextNode) TextNode->SetVisible(visible);
}

void TimerNode::OnBuilt() {
    _timerCtrl.TextNode = Need<UiText>("title");
    _timerCtrl.SetEndType(TimerNodeEndType::SetString, "TimeOver");
}

void TimerNode::OnShow() { OnShow(LocalData::GetUser().NextNewDay()); }
