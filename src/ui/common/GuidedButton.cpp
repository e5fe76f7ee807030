#include "ui/common/GuidedButton.h"
#include "core/constants/Events.h"
#include "ui/common/GuideArrow.h"

void GuidedButton::OnShown() {
    QEventMgr::I().addEvent(GameEvent::FuncGuideEvent, this, &GuidedButton::OnGuideEvent);
    GuideArrow::Point(arrow, button, GuideMgr::I().Guide(type));
}

void GuidedButton::OnHide() { GuideArrow::Point(arrow, button, false); }

void GuidedButton::OnGuideEvent(const EventData& data) {
    auto* guide = std::any_cast<GuideParam>(&data);
    if (guide && guide->guideType == type) GuideArrow::Point(arrow, button, guide->show);
}
