/*
 * Runs the two daily gifts of the shop, the sign-in and the gems, with one class whose gems flag
 * picks the behaviour. For gems, ShowGems works out the next gift and whether it is free, needs a
 * video or has to wait, and UpdatePerSecond paints again when the wait ends. A tap and a watched
 * video both end in Claim.
 */
#include "screens/shop/DailyFrame.h"
#include "core/constants/UIId.h"
#include "core/tables/GiftRows.h"
#include "rules/ShopLogic.h"
#include "state/goods/CompShop.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/TimerNode.h"
#include <algorithm>

REGISTER_COMPONENT(DailyFrame)
REGISTER_COMPONENT(DailyActivityNode)

static CompShop& shop() { return LocalData::GetComp<CompShop>(); }
// One table row stands for one gift, so the number of rows is the most that can be claimed in a
// day.
static int claims() { return int(DataCache::GetTable<TableDailySuperCash>().size()); }

void DailyFrame::OnBuilt() {
    stateCtr = NeedController("state");
    tipsCtr = NeedController("tips");
    btn = Need<UiButton>("btn");
    video = Need<ButtonVideo>("btn_video");
    timer = Need<TimerNode>("timer");
    btn->onClick.Set([this] { OnTouch(); });
    video->WatchPosition = "DailyFrame";
    video->OnWatchSucceedCallBack = [this] { Claim(); };
}

void DailyFrame::OnInit(UIWindow* window) {
    window->RegisterComp(video);
    window->RegisterComp(timer);
    video->SetTitle("05_shop_ChestFrame_free");
}

void DailyFrame::ShowSignIn() {
    SetTitleKey("05_shop_DailyActivityNode_dailySignIn");
    btn->SetTitleKey("05_shop_DailyActivityNode_signIn");
    stateCtr->SetPage(SignIn);
    tipsCtr->SetPage(shop().HasSigned() ? "none" : "tip");
}

void DailyFrame::ShowGems() {
    SetTitleKey("05_shop_DailyActivityNode_Reward");
    btn->SetTitleKey("05_shop_ChestFrame_free");
    int taken = shop().CashClaimsToday();
    const DateTime claim = ShopLogic::NextCashClaim(), midnight = shop().GetNextGetSuperCashTime();
    // Say two gifts are taken and the next is due at 00:20, while the new day starts at 00:00.
    // Then gift 1 of the new day comes sooner, so its amount is shown and the timer runs to
    // midnight.
    const bool tooLate = taken > 0 && claim > midnight; // the next day's first gift comes before it
    // Held at the last row: with 5 rows and 5 gifts taken, row 5 is shown and not a missing row 6.
    auto* next = DataCache::Find<TableDailySuperCash>(tooLate ? 1 : std::min(taken + 1, claims()));
    if (next) Need<UiText>("txt_num")->SetText("x" + std::to_string(next->CostSuperCash));
    bool wait = taken > 0 && claim > DateTime::now();
    // The first gift of a day is free and never waits; later ones need a video once the wait is
    // over.
    stateCtr->SetPage(wait ? Wait : taken > 0 ? Video : Free);
    if (wait) timer->OnShow(tooLate ? midnight : claim);
    tipsCtr->SetPage(ShopLogic::HasSuperCashReward() ? "tip" : "none");
}

void DailyFrame::UpdatePerSecond(float now) {
    if (!gems) return tipsCtr->SetPage(shop().HasSigned() ? "none" : "tip");
    // The stored page tells that a wait was on show, so the painting is repeated when it ends and
    // not every second.
    if (stateCtr->Page() == Wait && ShopLogic::NextCashClaim() <= DateTime::now()) ShowGems();
    tipsCtr->SetPage(stateCtr->Page() != Wait && ShopLogic::HasSuperCashReward() ? "tip" : "none");
}

void DailyFrame::OnTouch() {
    if (gems) Claim();
    else UIManager::I().ShowUI(UIId::SignInUI);
}

void DailyFrame::Claim() {
    // The number sent counts from 1 and follows the day that GiftTime gives. After the last gift
    // nothing is sent.
    int next = shop().CashClaimsOn(CompShop::GiftTime()) + 1;
    if (next <= claims()) NetUtils::GetDailySuperCashReward(next);
}

void DailyActivityNode::OnInit(UIWindow* window) {
    // Set before the frames are registered, so the flag already holds when the window begins to
    // call them; the sign-in frame keeps the default.
    Need<DailyFrame>("daily_super_cash")->gems = true;
    for (auto* gift : {"daily_sign", "daily_super_cash"}) window->RegisterComp(Need<DailyFrame>(gift));
}
