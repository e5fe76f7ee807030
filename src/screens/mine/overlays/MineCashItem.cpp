/*
 * Turns amounts, prices and times into an icon with a short text. The setters pick the icon and a
 * value type, then meet in SetText, which keeps the raw number for Value() and formats the title.
 * A caller who changes just the number goes straight to SetText and leaves the icon alone.
 */
#include "screens/mine/overlays/MineCashItem.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "scene/MineUtils.h"
#include "ui/UIConfig.h"
#include "ui/common/ItemIcons.h"

REGISTER_COMPONENT(MineCashItem)
REGISTER_ITEM("game", "WorkerCash", MineCashItem)

void MineCashItem::OnBuilt() {
    colorCtrl = NeedController("color");
    refreshAni = NeedTransition("refresh");
}

void MineCashItem::SetPosition(Vec2 world) {
    Vec2 p = MineUtils::ToNode(world.x, world.y);
    // The overload with two numbers comes from UiLabel, let in by the using line in the class, so
    // this does not call itself.
    SetPosition(p.x, p.y);
}

void MineCashItem::SetCashIcon(CashType type) {
    if (std::string icon = CashIcon(type); icon != Icon()) SetIcon(icon);
}

void MineCashItem::SetCash(CashType type, double num, bool checkZero) {
    SetCashIcon(type);
    SetText(num, MineCashItemValueType::Normal, checkZero);
}

void MineCashItem::SetPrice(CashType type, double num) {
    SetCashIcon(type);
    SetText(num, MineCashItemValueType::Price);
}

void MineCashItem::SetMoney(double num) {
    SetCashIcon(CashType::SuperCash);
    SetText(num, MineCashItemValueType::SuperCash);
}

void MineCashItem::SetTimeLeft(int64_t seconds) {
    SetIcon(UIConfig::IconTime);
    SetText(double(seconds), MineCashItemValueType::Time);
}

void MineCashItem::SetText(double num, MineCashItemValueType type, bool checkZero) {
    value = num;
    // With checkZero a 0 hides the label and its old title stays unseen, though Value() already
    // gives 0; without it visibility is left alone.
    if (checkZero) SetVisible(num > 0);
    if (!checkZero || num > 0) SetTitle(GetValueStringFromType(type, num));
}

std::string MineCashItem::GetValueStringFromType(MineCashItemValueType type, double value) {
    switch (type) {
    case MineCashItemValueType::Normal: return NumberFormatter::MinifyFormat(value);
    case MineCashItemValueType::Price: return NumberFormatter::MinifyFormatCeiling(value);
    case MineCashItemValueType::SuperCash: return NumberFormatter::MinifySuperCashValue(value);
    case MineCashItemValueType::Time: return NumberFormatter::ConvertTimeToString(value);
    case MineCashItemValueType::TimeReduce: return "-" + NumberFormatter::ConvertTimeToString(value);
    case MineCashItemValueType::None: break;
    }
    return {};
}
