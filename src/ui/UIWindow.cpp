/*
 * Carries a window through one showing after another. Fill puts it on the root asleep, runs the
 * start-up calls and the first refresh; PicturesReady rehearses it until its pictures are there;
 * Appear makes it seen and releases its tweens. Hiding drops its listeners and ends in OnHide,
 * which leaves it ready to be filled again. The stage decides which of these calls takes effect.
 * FadingPop and PopWindow bring their own animations and must themselves call HideImmediately at
 * the end.
 */
#include "ui/UIWindow.h"
#include "core/Clock.h"
#include "core/TapAnswer.h"
#include "ui/UIManager.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/PopFrame.h"
#include "ui/debug/DebugMgr.h"

#include <algorithm>

// --- parts ---

IUICompBase::~IUICompBase() {
    // The slot is emptied, not erased: EachComp may be walking the list by index just now, and
    // Fill clears the gaps later.
    if (home) std::replace(home->comps.begin(), home->comps.end(), this, static_cast<IUICompBase*>(nullptr));
}

void UIWindowBase::Join(UIWindow* self, IUICompBase* part) {
    if (part->home == this) return;
    // OnInit may register parts of its own, so those land in comps before this one and are called
    // before it.
    part->OnInit(self);
    part->home = this;
    comps.push_back(part);
    if (stage < Stage::Filled) return; // it hears with the others
    part->OnShown();
    part->Refresh();
    part->RefreshPrices();
}

// Parts may come and go on the way.
template <class F> void UIWindowBase::EachComp(F call) {
    // Index and size are read anew each time, since a call may add parts and so move the vector's
    // storage; parts added on the way are reached as well.
    for (size_t i = 0; i < comps.size(); i++)
        if (comps[i]) call(*comps[i]);
}

// --- UIWindowBase ---

UIWindowBase::~UIWindowBase() {
    // A part that dies after this must not write to comps, which will be gone.
    EachComp([](IUICompBase& comp) { comp.home = nullptr; });
}

void UIWindowBase::contentPane(UiComponent* pane) {
    if (pane == content) return;
    if (content) content->Dispose();
    content = pane;
    if (!pane) return;
    pane->name.clear(); // its children belong to the window by name
    AddChild(pane);
    pane->MakeFullScreen();
}

void UIWindowBase::Preload() {
    if (!content) pages = NotePages([this] { contentPane(UiPackage::Create(packageName, uiName)); });
}

// The place where the player is keeps its pictures; a pop's leave again.
static PagesOf pagesOf(const UIWindowBase& window) {
    const UIType type = window.GetUIType();
    return type == UIType::Pop ? PagesOf::Moment : window.asleep ? PagesOf::NextPlace : PagesOf::Place;
}

void UIWindowBase::Draw(Renderer& renderer, const Affine& world, float alpha) {
    PagesFor owner(pagesOf(*this));
    UiComponent::Draw(renderer, world, alpha);
}

void UIWindowBase::Rehearse(Renderer& renderer) { UiRoot::I().DrawChild(renderer, *this); }

bool UIWindowBase::PicturesReady(bool filledEarlier) {
    constexpr double Worthwhile = 0.3; // seconds, for what other tabs and the next moments show
    PagesFor owner(pagesOf(*this));
    if (!UIManager::Rehearse) return true;
    // Asked before the update below: if that update completes the window, the new content has not
    // been rehearsed yet, so this frame still answers no.
    const bool builds = filledEarlier && !IsFilled(); // what it makes now is drawn in the next frame
    if (filledEarlier) UpdateParts(0, float(Clock::time()), 0);
    if (!asleep) return false; // it has closed
    if (builds || !UIManager::Rehearse([this](Renderer& renderer) { Rehearse(renderer); }) || !filledEarlier || !IsFilled())
        return false;
    if (!completeAt) completeAt = Clock::time();
    // Stands on its own line so that both sets are requested; inside the && a miss in the first
    // would skip the second. A window complete at 12.0 s goes ahead after 12.3 s even with pages
    // missing.
    const bool seen = LoadPages(seenPages);
    return (LoadPages(pages) && seen) || Clock::time() - completeAt > Worthwhile;
}

void UIWindowBase::OnInit() {
    SetSortOrder(UIManagerBase::GetSortOrderByType(uiType));
    Preload();
    if (!content) {
        UiProblems::Report(uiName + ": no package file " + UiPackage::ShortName(packageName) + "/" + uiName);
        contentPane(new UiComponent);
    }
}

void UIWindowBase::GoBack() {
    if (uiType == UIType::Normal) UIManager::I().HistoryReturn();
    else if (TouchBack()) CloseSelf();
}

void UIWindowBase::CloseSelf() { UIManager::I().HideUIByID(uiId); }

UiButton* UIWindowBase::AddButtonEvent(const std::string& btnName, std::function<void()> onClick) {
    UiButton* button = GetButton(btnName);
    button->onClick.Add(std::move(onClick));
    return button;
}

void UIWindowBase::SetStage(Stage next) {
    stage = next;
    // Rests on the order of the enum: only Filling and Filled are asleep; New and Hidden are not
    // showing, Seen and Hiding count as seen.
    asleep = IsShowing() && !IsSeen();
}

void UIWindowBase::Fill() {
    if (IsShowing()) return;
    const bool first = stage == Stage::New;
    SetStage(Stage::Filling);
    // After SetStage, because pagesOf reads asleep: a screen being filled must count as the next
    // place, not as the present one.
    PagesFor owner(pagesOf(*this));
    completeAt = 0;
    SetTouchable(true);
    UiRoot::I().AddChild(this);
    MakeFullScreen();
    heldTweens.Hold([this, first] {
        if (first) OnInit();
        LoadExtraData();
        OnShown();
        std::erase(comps, nullptr);
        EachComp([](IUICompBase& comp) { comp.OnShown(); });
        // OnInit, OnShown or a part may have hidden the window; going on would mark it Filled
        // though it is off the root.
        if (stage != Stage::Filling) return; // it has closed
        SetStage(Stage::Filled);
        // Forgets the last look, so a window shown again is refreshed even if nothing has changed
        // since.
        looked = {-1, -1};
        LookAgain();
    });
}

void UIWindowBase::Appear() {
    if (stage != Stage::Filled) return;
    SetStage(Stage::Seen);
    heldTweens.Release();
    DoShowAnimation();
    OnSeen();
}

void UIWindowBase::Hide() {
    if (asleep) return HideAtOnce();
    if (stage != Stage::Seen) return;
    SetStage(Stage::Hiding);
    SetTouchable(false); // a second tap must not act on a window that is going
    DoHideAnimation();
}

void UIWindowBase::HideAtOnce() {
    if (!IsShowing()) return;
    BeginToLeave();
    HideImmediately();
}

void UIWindowBase::HideImmediately() {
    // The end of an animation and HideAtOnce can both lead here; whichever comes second finds the
    // stage Hidden and stops.
    if (!IsShowing()) return;
    TapAnswer answer(std::exchange(closesByTap, false));
    RemoveFromParent();
    OnHide();
}

void UIWindowBase::DoShowAnimation() {
    if (uiType == UIType::Pop) SetSortOrder(UIManager::I().NextPopOrder());
    if (blur && !showBlur && DebugMgr::FancyEffects()) {
        showBlur = true;
        UiRoot::I().HoldBlur(true);
        UIManager::I().SharpenTop();
    }
    UIManager::I().RefreshUILayer(this);
    if (uiType <= UIType::Pop) UiRoot::I().WindowCame();
    if (!byTap && uiType == UIType::Pop && !FillsScreen()) UiRoot::I().AllIsNew(this);
}

void UIWindowBase::BeginToLeave() {
    QEventMgr::I().removeEvent(this);
    ReleaseBlur();
}

void UIWindowBase::ReleaseBlur() {
    if (!showBlur) return;
    showBlur = false;
    UiRoot::I().HoldBlur(false);
    UIManager::I().SharpenTop();
}

void UIWindowBase::DoHideAnimation() {
    BeginToLeave();
    // True means that the override has taken on the call to HideImmediately; without that call the
    // window would stay in Hiding.
    if (!PlayHideAnimation()) HideImmediately();
}

void UIWindowBase::OnHide() {
    // Asked before SetStage clears asleep: a window that was never seen does not count as the one
    // last hidden.
    if (!asleep) UIManager::PreHideId = uiId;
    SetStage(Stage::Hidden);
    UIManager::I().RemoveUIId(uiId);
    EachComp([](IUICompBase& comp) {
        // Listeners are removed by address, and in a part that is also a button the IUICompBase
        // usually lies at another address than the object itself; the cast to void gives the start
        // of the whole object.
        QEventMgr::I().removeEvent(dynamic_cast<void*>(&comp));
        comp.OnHide();
    });
    OnHideEnd();
    soonPages.clear();
    heldTweens.Drop(); // when it was never seen
    sinceTick = 0;
    delayFrame = 10;
}

void UIWindowBase::LookAgain() {
    if (IsHiding() || UIManager::I().WillClose(this)) return;
    const StateChanges now = LocalData::Changes();
    if (now == looked) return;
    if (now.state != looked.state) {
        EachComp([](IUICompBase& comp) { comp.Refresh(); });
        Refresh();
    }
    if (UIManager::I().WillClose(this)) return; // it had nothing left to show
    EachComp([](IUICompBase& comp) { comp.RefreshPrices(); });
    RefreshPrices();
    // Read again, not taken from now, so changes made by the refresh itself do not set off another
    // one in the next frame.
    looked = LocalData::Changes();
}

void UIWindowBase::Expect(const std::function<void()>& build) { soonPages = NotePages(build); }

void UIWindowBase::UpdateParts(float dt, float now, int frame) {
    if (LocalData::HasUser()) LookAgain();
    EachComp([&](IUICompBase& comp) { comp.Update(dt, now, frame); });
    Update(dt, now, frame);
}

void UIWindowBase::BaseUpdate(float dt, float now, int frame) {
    if (!IsSeen()) return;
    if (uiType == UIType::Pop) { // what its other pages show stays as long as it does
        PagesFor moment(PagesOf::Moment);
        LoadPages(pages);
        LoadPages(soonPages);
    }
    UpdateParts(dt, now, frame);
    sinceTick += dt;
    // TickIn(0.25) sets sinceTick to 0.75, so the tick comes a quarter of a second later. The
    // remainder is dropped: a frame of 3 s gives one tick, not three.
    if (sinceTick >= 1) {
        sinceTick = 0;
        EachComp([&](IUICompBase& comp) { comp.UpdatePerSecond(now); });
        UpdatePerSecond(now);
    }
    if (delayFrame > 0 && --delayFrame == 0) UIAnimationEnd();
}

// --- UIWindow ---

void UIWindow::OnHide() {
    UIWindowBase::OnHide();
    cashItems.clear();
    const std::any answer = std::exchange(callBackData, {}); // the next who asks gets one of his own
    // Both fields are emptied before the call, so a callback that opens this window again can set
    // new ones without losing them here.
    if (auto tell = std::exchange(callBack, nullptr)) tell(answer);
}

void UIWindow::AddCashItem(std::initializer_list<CurrencyItem*> items) {
    for (CurrencyItem* item : items)
        if (std::find(cashItems.begin(), cashItems.end(), item) == cashItems.end()) cashItems.push_back(item);
}

CurrencyItem* UIWindow::GetCashItem(int type) const {
    for (CurrencyItem* item : cashItems)
        if (item->ItemCashType() == type) return item;
    return nullptr;
}

void UIWindow::WatchVedio() {
    auto result = [this, alive = lifetime.Watch()](bool success) {
        if (!alive.expired()) OnVedioResult(success);
    };
    UIManager::I().ShowVideo(result, uiName);
}

// --- FadingPop ---

void FadingPop::Fade(float from, float to) {
    fading = Tween::Value(from, to, 0.2f, [pane = contentPane()](float alpha) { pane->SetAlpha(alpha); });
}

void FadingPop::DoShowAnimation() {
    UIWindow::DoShowAnimation();
    constexpr float Faint = 0.1f; // what can't be seen takes no taps
    Fade(std::max(UIManager::I().PictureAlpha(), Faint), 1);
}

bool FadingPop::PlayHideAnimation() {
    Fade(contentPane()->Alpha(), 0);
    fading.Then([this] { HideImmediately(); });
    return true;
}

void FadingPop::OnHide() {
    // Killed first, so that a fade cut short cannot call HideImmediately later. The alpha goes
    // back to 1 below because the fade left it at 0 and the next showing is rehearsed before Fade
    // runs.
    fading.Kill();
    UIWindow::OnHide();
    contentPane()->SetAlpha(1);
}

// --- PopWindow ---

PopWindow::~PopWindow() {
    if (!UiRoot::Current()) return; // the game ends
    // Shade and effect hang on the root, not on this window, so they do not go with it.
    if (shade) shade->Dispose();
    if (popEffect) popEffect->Dispose();
}

void PopWindow::OnInit() {
    UIWindow::OnInit();
    if (shade) return;
    shade = UiPackage::Create("01_common", "ShadeMenu");
    if (!shade) shade = new UiComponent;
    shadeBg = shade->Need("n0");
    SetShade(0);
    shade->SetVisible(false);
    UiRoot::I().AddChild(shade);
    shade->MakeFullScreen();
    shade->costly = contentPane()->costly;
    ShadeOnClickEvent();
}

void PopWindow::ShadeOnClickEvent() {
    if (shade) shade->onClick.Set([this] { CloseSelf(); });
}

void PopWindow::RemoveShadeOnClickEvent() {
    if (!shade) return;
    shade->onClick.Clear();
    shade->SetSolid(true); // still catches what would hit the windows below
}

void PopWindow::SetShade(float alpha) { shadeBg->SetAlpha(alpha); }

// Smaller than that it is see-through: nothing pops in or out at full strength.
static void ShowAtScale(UiComponent* pane, float scale, float smallest) {
    pane->SetScale(scale);
    // With smallest at 0.5, scale 0.5 gives alpha 0, 0.7 gives 0.6, and from about 0.83 on it is
    // 1.
    pane->SetAlpha(std::clamp((scale - smallest) * 3, 0.f, 1.f));
}

void PopWindow::DoShowAnimation() {
    UIWindow::DoShowAnimation();
    UiComponent* pane = contentPane();
    // The base call above has to come first, as it gives a pop its order. With an interval of 3
    // and the window at 30, the shade lies at 28 and the effect at 29.
    shade->SetSortOrder(SortOrder() - PopOrderInterval + 1);
    shade->SetVisible(true);
    shade->SetTouchable(true);
    UIManager::I().RefreshUILayer(shade);
    pane->SetPivot(0.5f, 0.5f);
    fadeTween = Tween::Value(0, 0.6f, 0.2f, [this](float a) { SetShade(a); });
    Grow();
}

void PopWindow::Grow() {
    gone = false;
    UiComponent* pane = contentPane();
    ShowAtScale(pane, 0.5f, 0.5f);
    scaleTween = Tween::Sequence();
    scaleTween.Append(0.5f, 1.06f, 0.2f, [pane](float s) { ShowAtScale(pane, s, 0.5f); })
        .Call([this] { PlayPopEffect(); })
        .Append(1.06f, 1, 0.09f, [pane](float s) { pane->SetScale(s); });
}

void PopWindow::Shrink() {
    gone = true;
    UiComponent* pane = contentPane();
    // Starts from the present scale, so closing during Grow does not jump. From 1 downwards the
    // pane stays solid until about 0.58, then fades out by 0.25.
    scaleTween = Tween::Value(
        pane->ScaleX(), 0.25f, 0.15f, [pane](float s) { ShowAtScale(pane, s, 0.25f); }, Ease::QuadIn);
}

bool PopWindow::PlayHideAnimation() {
    shade->SetTouchable(false);
    fadeTween = Tween::Value(shadeBg->Alpha(), 0, 0.15f, [this](float a) { SetShade(a); });
    Shrink();
    scaleTween.Then([this] { HideImmediately(); });
    return true;
}

void PopWindow::OnHide() {
    fadeTween.Kill();
    scaleTween.Kill();
    gone = false;
    UIWindow::OnHide();
    contentPane()->SetAlpha(1);
    contentPane()->SetScale(1); // its next rehearsal makes the glyphs as large as they will be seen
    shade->SetVisible(false);
    if (popEffect) popEffect->Hide();
}

void PopWindow::PlayPopEffect() {
    PopFrame* frame = nullptr;
    // Parts that are gone are null, and the cast passes null on; the first PopFrame found is used.
    for (IUICompBase* comp : comps)
        if (!frame) frame = dynamic_cast<PopFrame*>(comp);
    if (!frame) return;
    if (!popEffect) {
        popEffect = UIConfig::Create<PopFrameEffect>();
        if (!popEffect) return;
        UiRoot::I().AddChild(popEffect);
    }
    popEffect->SetParentFrame(frame);
    popEffect->SetSortOrder(SortOrder() - PopOrderInterval + 2);
    popEffect->Play();
}

void PopWindow::ChangeLayer(Layer layer) {
    if (gone) return; // it stays sharp to the end
    UIWindow::ChangeLayer(layer);
    if (shade) shade->SetRenderLayer(layer);
    if (popEffect) popEffect->SetRenderLayer(layer);
}
