/*
 * Points a tutorial arrow at the button while its guide is due.
 */
#include "ui/common/GuidedButton.h"
#include "ui/common/GuideArrow.h"

void GuidedButton::RefreshPrices() { GuideArrow::Point(arrow, button, GuideMgr::I().Guide(type)); }

void GuidedButton::OnHide() { GuideArrow::Point(arrow, button, false); }
