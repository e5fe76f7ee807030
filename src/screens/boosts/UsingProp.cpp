/*
 * Shows the joint factor of the running boosts with a fitting bottle, and the time until the first
 * of them ends. CalcMultiple reads everything anew from the rules at each call and keeps no
 * result, so it can be called at any time after OnBuilt. A touch opens the list of running times.
 */
#include "screens/boosts/UsingProp.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/UIId.h"
#include "engine/anim/Skeleton.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "rules/MineAdsLogic.h"
#include "state/goods/CompBag.h"
#include "ui/UIManager.h"
#include <algorithm>
#include <cmath>
#include <limits>

REGISTER_COMPONENT(UsingProp)

enum class UsingPropState { NotUse = 0, Used = 1, Ad = 2 };

void UsingProp::OnBuilt() {
    stateCtr = NeedController("stateCtr");
    itemSmall = Need<BoostItemSmall>("icon_buff");
    txtTime = Need<UiText>("txt_time");
    spineNode = Need("bg_spine");
    iconBg = Need("img_prop_bg");
    auto* glow = static_cast<SkeletonNode*>(Need<UiGraph>("bg_spine/glow")->SetNode(std::make_unique<SkeletonNode>("itemboost")));
    glow->skeleton.Play("animation", true);
    onClick.Set([] { UIManager::I().ShowUI(UIId::BuffTimePop, true); });
}

// Boosts add up; the ad boost multiplies their sum. Those that only work while the player is away don't count here, but
// show their time as long as nothing else runs.
void UsingProp::CalcMultiple() {
    auto& mine = Calculation::I().Current();
    const bool ad = mine.areaInfo && mine.areaInfo->adBoostAble;
    // Infinity stands for no end, so std::min needs no special case and a permanent boost simply
    // leaves it untouched.
    constexpr double Never = std::numeric_limits<double>::infinity();
    double left = ad ? MineAdsLogic::CalcAdBoostLeftTime(*mine.areaInfo) : Never;
    auto running = BoostLogic::Running(BoostEffectType::Online);
    if (running.empty() && !ad) running = BoostLogic::Running(BoostEffectType::Offline);
    for (auto* boost : running)
        if (!boost->isPermanent) left = std::min(left, BoostLogic::CalcLeftTime(*boost));
    const std::string icon = IconFor(Calculation::I().StrengthFactor());
    // Rounded to one decimal, and never below 1: 2.34 becomes 23.4, then 23, then 2.3.
    const double all = std::nearbyint(std::max(mine.runingFactor, 1.0) * 10) / 10;

    // Stays false if only permanent boosts run. The state page is then NotUse, while the text
    // below still says that they last for ever.
    bool timed = left < Never;
    stateCtr->SetPage(int(ad ? UsingPropState::Ad : timed ? UsingPropState::Used : UsingPropState::NotUse));
    spineNode->SetVisible(timed);
    iconBg->SetVisible(icon.empty());
    // The strength factor decides whether there is a bottle at all, the joint factor decides which
    // one.
    itemSmall->SetIcon(icon.empty() ? icon : IconFor(all));
    itemSmall->SetTitle(NumberFormatter::ToInvariantCultureString(all) + "x"); // as on the bottles
    txtTime->SetText(timed             ? NumberFormatter::ConvertTimeToString(std::max(left, 0.0))
                     : running.empty() ? QLocalization::Local("12_strengthen_UseProp_tips")
                                       : QLocalization::Local("12_strengthen_StrengthenUI_forever"));
}

std::string UsingProp::IconFor(double multiple) {
    // As the list falls, the first match is the largest that fits: of 10, 5 and 2, a factor of 6
    // gets the icon of 5, and 1.5 gets none. Kinds without a positive duration are passed over.
    for (auto& kind : BoostLogic::GetBoostBaseList()) // the larger first
        if (kind.duration > 0 && kind.multiple <= multiple) return kind.icon;
    return "";
}
