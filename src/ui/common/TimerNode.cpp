/*
 * Turns an end time into a text that counts down, and into an end text or a hidden field once it
 * has passed. EndTime starts a run and Update carries it on until the end is reached; an end at
 * DateTime::max() gets a fixed text and no countdown. The two components wrap one controller each
 * and differ in how often they update it.
 */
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
    isOver = isMaxTime = false;
    endTime = end;
    // No whole second equals -1, so the first Update writes even if the old run showed the same
    // number.
    written = -1;
    Visible(true);
    Update();
}

void TimerNodeController::Update() {
    if (isOver || isMaxTime) return;
    if (endTime == DateTime::max()) {
        isMaxTime = true;
        if (TextNode) TextNode->SetText(InfinitasString);
        return;
    }
    leftTime = endTime - Clock::now();
    if (leftTime > 0) {
        // 59.9 and 59.2 seconds both give 59, so the text is set once for the two.
        int64_t whole = int64_t(std::floor(leftTime));
        if (whole != written) SetTime(leftTime);
        written = whole;
        return;
    }
    // Must be set before RefreshWithEnd, which does nothing while the timer runs.
    isOver = true;
    leftTime = 0;
    RefreshWithEnd();
}

void TimerNodeController::SetEndType(TimerNodeEndType type, const std::string& key) {
    endType = type;
    endString = key;
    RefreshWithEnd();
}

void TimerNodeController::RefreshWithEnd() {
    if (!TextNode || !isOver) return;
    switch (endType) {
    case TimerNodeEndType::DoNothing: SetTime(0); break;
    case TimerNodeEndType::Hide: TextNode->SetVisible(false); break;
    case TimerNodeEndType::SetString: TextNode->SetVisible(true); TextNode->SetKey(endString);
    }
}

void TimerNodeController::ShowSimple(double seconds) {
    // Counts as over so that Update leaves the fixed duration alone.
    isOver = true;
    isMaxTime = false;
    Visible(true);
    SetTime(seconds);
}

void TimerNodeController::SetTime(double seconds) {
    if (!TextNode) return;
    const int units = isNarrow && QGlobalString::Minute().size() > 1 ? 1 : TimeSuffixCount;
    std::string time = NumberFormatter::ConvertTimeToString(seconds, TimeSuffix::d, TimeSuffix::s, units);
    TextNode->SetText(FormatString.empty() ? time : QLocalization::Local(FormatString, {time}));
}

void TimerNodeController::ResetTimer() {
    isOver = true;
    endTime = DateTime::min();
    Visible(false);
}

void TimerNodeController::Clear() {
    isOver = true;
    TextNode = nullptr;
}

void TimerNodeController::Visible(bool visible) {
    if (TextNode) TextNode->SetVisible(visible);
}

void TimerNode::OnBuilt() {
    timer.TextNode = Need<UiText>("title");
    timer.SetEndType(TimerNodeEndType::SetString, "TimeOver");
}

void TimerNode::OnShow() { OnShow(LocalData::GetUser().NextNewDay()); }
