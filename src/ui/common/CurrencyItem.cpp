/*
 * Shows one currency's icon, name and amount, and lets the amount roll up when more is earned.
 * UpdateIconType chooses what is counted and draws it at once; later changes of the balance come
 * in through RefreshPrices, which jumps for spending and rolls for earnings. cashNum is the true
 * amount and rollingNum the drawn one: Cash makes them equal and ends a roll, while RollFrom parts
 * them and Tick brings them together again. While coinsDue runs, a roll stands still, so that the
 * number can wait for flying coins.
 */
#include "ui/common/CurrencyItem.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "rules/MapLogic.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"
#include "ui/common/PriceButtons.h"
#include <algorithm>
#include <cmath>
#include <utility>

REGISTER_COMPONENT(CurrencyItem)

static constexpr float RollSeconds = 0.4f;

void CurrencyItem::OnBuilt() {
    addBtn = Need<UiButton>("btn_add");
    tipBtn = Need<UiButton>("timer/btn_tip");
    txtCash = Need<UiText>("txt_value");
    txtRate = Need<UiText>("timer/txt_rate");
    txtTimer = Need<UiText>("timer/txt_timer");
    moneyTypeCtrl = NeedController("money_type");
    infinitasCtrl = Need<UiComponent>("timer")->NeedController("infinitas_state");
    animation = NeedTransition("scale");
    timer.TextNode = txtTimer;
    timer.SetEndType(TimerNodeEndType::Hide);
    addBtn->onClick.Set([this] { ShopJump::JumpTo(cashType); });
    tipBtn->onClick.Set([this] { OnClickTip(); });
    Need<UiButton>("btn_tip_bg")->onClick.Set([this] { OnClickTip(); });
    addBtn->SetVisible(false);
    SetVisible(false);
}

void CurrencyItem::UpdateIconType(CurrencyItemCashType type, int detail) {
    if (type == CurrencyItemCashType::SuperCash) detail = int(CashType::SuperCash);
    // An idle counter keeps the cash type it has, -1 from the start, which stands for no balance
    // to look up.
    if (type == CurrencyItemCashType::Idle) detail = cashType;
    if (type == currentType && detail == cashType) return; // its number may be rolling
    moneyTypeCtrl->SetPage(int(type));
    currentType = type;
    cashType = detail;
    ShowName();
    ShowBalance();
}

void CurrencyItem::ShowName() {
    if (currentType == CurrencyItemCashType::Idle) {
        SetIcon(UIConfig::IconIdleCash);
        SetTitleKey("IdleCash");
    }
    if (auto* row = DataCache::Find<TableCashType>(cashType)) {
        SetIcon(row->Icon);
        SetTitleKey(row->Name.key);
        if (TitleField()) TitleField()->SetColor(Color::Hex(row->Color));
    }
}

// Of all planets' cash the shop sells that of the present mine alone.
bool CurrencyItem::IsSold() const {
    bool mined = currentType == CurrencyItemCashType::NormalCash || currentType == CurrencyItemCashType::GameCash;
    return !mined || cashType == int(MapLogic::CurrentCashType());
}

void CurrencyItem::ShowBalance() {
    // Visible first, as Refresh may hide gems again while the shop is closed.
    SetVisible(true);
    Refresh();
    if (cashType != -1) Cash(LocalData::GetComp<CompCash>().GetCash(cashType));
}

// Before the shop opens there is nothing to buy, nor gems.
void CurrencyItem::Refresh() {
    const bool shop = GuideMgr::I().CheckFuncOpen(FuncType::Shop), always = currentType == CurrencyItemCashType::Research;
    // The comparison leans on the order of the enum: gems, normal and game cash may be sold, the
    // kinds after them not.
    const bool sold = currentType <= CurrencyItemCashType::GameCash && shop && IsSold();
    addBtn->SetVisible(always || sold || cashType == -1);
    if (currentType == CurrencyItemCashType::SuperCash) SetVisible(shop);
    if (currentType == CurrencyItemCashType::Idle && rollTime <= 0) Cash(cashNum); // a second has a sign in each language
}

void CurrencyItem::Cash(double value) {
    cashNum = rollingNum = value;
    rollTime = 0;
    txtCash->SetText(AmountText(value));
}

std::string CurrencyItem::AmountText(double value) const {
    if (currentType == CurrencyItemCashType::Idle) return QGlobalString::PerSecond(NumberFormatter::MinifyFormat(value));
    return HeldText(cashType, value, price);
}

void CurrencyItem::BesidePrice(double newPrice) {
    // A roll under way needs no redraw: its next step formats with the new price, and Cash would
    // cut it short.
    if (std::exchange(price, newPrice) != newPrice && rollTime <= 0) Cash(cashNum);
}

// The counter says its new amount at once; only what is drawn rolls there.
bool CurrencyItem::Tick(float dt) {
    bool more = UiLabel::Tick(dt);
    // Only a roll uses up coinsDue, so AwaitCoins may come before the balance changes.
    if (rollTime <= 0) return more;
    if ((coinsDue -= dt) > 0) return true;
    // Taking dt's share of the time left keeps the speed even: from 100 to 200 with 0.4 s left,
    // steps of 0.1 s give 125, 150, 175 and 200.
    rollingNum += (cashNum - rollingNum) * std::min(1.f, dt / rollTime);
    rollTime -= dt;
    bool rate = currentType == CurrencyItemCashType::Idle; // coins roll whole
    if (rollTime > 0) txtCash->ShowInstead(AmountText(rate ? rollingNum : std::floor(rollingNum)));
    else Cash(cashNum);
    return more || rollTime > 0;
}

void CurrencyItem::Rate(double value) {
    tipBtn->SetVisible(value > 0);
    txtRate->SetVisible(value > 0);
    // ShowsTime doesn't touch the title itself, so there it takes effect with the next Rate.
    if (TitleField()) TitleField()->SetAlpha(value > 0 && showsTime ? 0 : 1); // the boost's time takes its place
    if (value > 0) txtRate->SetText("x" + NumberFormatter::MinifyFormat(value));
}

void CurrencyItem::EndTime(DateTime end) {
    timer.EndTime(end);
    infinitasCtrl->SetPage(timer.IsInfinitas() ? "endless" : "finite");
}

void CurrencyItem::ShowsTime(bool shown) {
    showsTime = shown;
    txtTimer->SetAlpha(shown ? 1 : 0);
}

// A limit in case no coin arrives; a default flight takes at most 0.4 + 0.25 + 0.8 = 1.45 s.
void CurrencyItem::AwaitCoins() { coinsDue = 1.5f; }

void CurrencyItem::CountUp(double gained) {
    // Holding 500 with 200 gained, it starts at 300; a gain above what is held starts at 0.
    RollFrom(std::max(0.0, cashNum - gained));
    AwaitCoins();
}

void CurrencyItem::RollFrom(double before) {
    rollingNum = before;
    rollTime = RollSeconds;
    const bool rate = currentType == CurrencyItemCashType::Idle;
    txtCash->ShowInstead(AmountText(rate ? before : std::floor(before))); // it may stand there until coins arrive
    UiRoot::I().StartTicking(this);
}

void CurrencyItem::ShowAs(const CurrencyItem& other) {
    UpdateIconType(other.currentType, other.cashType);
    ShowBalance();
    SetSize(other.Width(), other.Height());
}

void CurrencyItem::OnFlyCoinEnd() {
    // The first coin to arrive lets the roll begin; later ones just restart the animation.
    coinsDue = 0;
    animation->Stop();
    animation->Play();
}

void CurrencyItem::RefreshPrices() {
    const double held = cashType == -1 ? cashNum : LocalData::GetComp<CompCash>().GetCash(cashType);
    if (held == cashNum) return;
    const bool isSpent = held < cashNum; // that goes at once, or the number would never keep up with a held button
    // Kept before Cash overwrites it, so that a further gain goes on from the number now drawn: at
    // 150 on the way to 200, a new balance of 260 rolls from 150.
    const double before = rollingNum;
    Cash(held);
    if (isSpent) coinsDue = 0;
    else if (ActiveInHierarchy()) RollFrom(before);
}

void CurrencyItem::OnClickTip() {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
    if (LocalData::GetComp<CompBag>().usingItems.empty() && !(area && area->adBoostAble)) return;
    if (name == "cash_idle") UIManager::I().ShowUI(UIId::BuffTimePop);
    if (name == "cash_current") UIManager::I().ShowUI(UIId::BuffTimePop, true);
}
