#pragma once
#include "core/EventMgr.h"
#include "core/Localization.h"
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"
#include "state/requests/OnReply.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include "ui/common/Passage.h"

#include <any>

class CurrencyItem;
class PopFrameEffect;
class UIWindow;
class UIWindowBase;

using UICallBack = std::function<void(const std::any& data)>; // a window's result

// A part of a window with logic of its own. Once registered it shares the window's life: nothing is forwarded by
// hand, and a part that dies earlier, as a list's row does, leaves by itself. What it listens to from OnShown on ends
// when the window hides.
class IUICompBase {
public:
    IUICompBase() = default;
    IUICompBase(const IUICompBase&) = delete;
    virtual ~IUICompBase();
    virtual void OnInit(UIWindow* window) {}
    virtual void OnShown() {}
    virtual void Refresh() {}       // as UIWindowBase's
    virtual void RefreshPrices() {} // as UIWindowBase's
    virtual void OnHide() {}
    virtual void Update(float dt, float now, int frame) {}
    virtual void UpdatePerSecond(float now) {}

private:
    friend class UIWindowBase;
    UIWindowBase* home = nullptr;
};

// What every window has: its content from a package, and its life.
class UIWindowBase : public UiComponent {
public:
    // Where its life stands, and what is called there.
    enum class Stage {
        New,
        Hidden,  // OnHide of its components, OnHideEnd, result callback
        Filling, // OnInit the first time; LoadExtraData, OnShown, OnShown of its components
        Filled,  // still unseen: Refresh, from here on whenever the player's state has changed; Update, but without time
        Seen,    // OnSeen; Update each frame, UpdatePerSecond, UIAnimationEnd on the tenth frame
        Hiding,  // event listeners dropped, hide animation; Update goes on
    };

    static constexpr int PopOrderInterval = 3;
    ~UIWindowBase() override;

    UIId GetUIId() const { return uiId; }
    UIType GetUIType() const { return uiType; }
    bool IsPlace() const { return uiType == UIType::Normal || uiType == UIType::Base; } // where the player can be
    const std::string& GetUIName() const { return uiName; }
    UiComponent* contentPane() const { return content; }
    void contentPane(UiComponent* pane);

    // --- to override ---
    virtual void OnInit();
    virtual void OnShown() {}
    virtual void OnSeen() {}
    // Shows what is true now. It comes after OnShown, and before a frame whenever something has happened to the player's
    // state (a request, an absence, another clock, a new day) or he has chosen another language, its components first:
    // nothing needs to be listened to for that. It changes nothing but what is seen, and leaves alone what the player is at:
    // lists, tabs, typed text.
    virtual void Refresh() {}
    // What can be paid for now: after each Refresh, and whenever the wallet has changed, as it often does in a mine.
    virtual void RefreshPrices() {}
    virtual void OnHideEnd() {}
    virtual void LoadExtraData() {}
    virtual void UIAnimationEnd() {}
    virtual bool TouchBack() { return true; } // may the back key close it
    virtual void GoBack();                    // the back key and a screen's own back button: closes a pop, returns from a screen
    virtual void CloseSelf();
    virtual void OnClickRoot() {}
    virtual void Update(float dt, float now, int frame) {}
    virtual void UpdatePerSecond(float now) {}
    virtual void ChangeLayer(Layer layer) { SetRenderLayer(layer); }
    virtual bool GroundIsReady() { return true; }  // what it stands on; asked every frame until it is, then the window is filled
    virtual bool IsFilled() const { return true; } // for what takes several updates
    virtual PassageLook WayTo(UIId next) const { return {}; } // how its last picture, still to be taken, gives way there
    virtual void Rehearse(Renderer& renderer);                // draws all that will be seen with it
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
    virtual bool FillsScreen() const { return IsPlace(); }

    // --- children of the content, see UiComponent ---
    template <class T = UiObject> T* Need(const std::string& path) { return content->Need<T>(path); }
    template <class T = UiObject> T* Find(const std::string& path) const { return content->Find<T>(path); }
    UiController* NeedController(const std::string& name) { return content->NeedController(name); }
    UiController* FindController(const std::string& name) const { return content->FindController(name); }
    UiTransition* NeedTransition(const std::string& name) { return content->NeedTransition(name); }
    UiTransition* FindTransition(const std::string& name) const { return content->FindTransition(name); }
    UiButton* GetButton(const std::string& name) { return Need<UiButton>(name); }
    UiText* GetTextField(const std::string& name) { return Need<UiText>(name); }
    UiList* GetList(const std::string& name) { return Need<UiList>(name); }
    UiButton* AddButtonEvent(const std::string& btnName, std::function<void()> onClick);

    // Listens until the window hides: call it in OnShown.
    template <class T, class C, class... A> void AddCustomEvent(const std::string& evtName, T* self, void (C::*method)(A...)) {
        QEventMgr::I().addEvent(evtName, self, method);
    }
    template <class F> void AddCustomEvent(const std::string& evtName, F function) {
        QEventMgr::I().addEvent(evtName, this, function);
    }
    // Hears, until the window hides, of each request of that kind that succeeded:
    //     OnReply(&UseBuffPop::OnUsed);   with   void OnUsed(const S2CUseItemResponse& reply);
    template <class C, class Rep> void OnReply(void (C::*method)(const Rep&)) { HearReply(static_cast<C*>(this), method); }

    // --- called by the window manager ---
    void Preload();                         // builds the content, without its pictures
    void Fill();                            // onto the root, but still unseen
    bool PicturesReady(bool filledEarlier); // all that will be seen; else it is on its way
    void Appear();                          // with its show animation
    void Show() { Fill(), Appear(); }
    void RememberPages() { seenPages = PlacePages(); } // for the next time, before another place needs its own
    void BaseUpdate(float dt, float now, int frame);
    void Hide();       // with its hide animation; nothing while one is running
    void HideAtOnce(); // without one
    bool IsShowing() const { return stage >= Stage::Filling; }
    bool IsSeen() const { return stage >= Stage::Seen; }
    bool IsHiding() const { return stage == Stage::Hiding; }

protected:
    friend class UIManagerBase;
    friend class UIManager;
    virtual void OnHide();
    virtual void DoShowAnimation();
    virtual void DoHideAnimation();
    virtual bool PlayHideAnimation() { return false; }
    void HideImmediately();                                 // off the root: the end of every hide
    void BeginToLeave();                                    // from here on no event reaches it
    void ReleaseBlur();                                     // what lies below gets sharp again
    void TickIn(float seconds) { sinceTick = 1 - seconds; } // the next UpdatePerSecond
    void LookAgain(); // now, if something has happened: for a reply's handler that goes on from what is shown then
    void Expect(const std::function<void()>& build); // a pop will soon show what it makes: until then its pictures load

    UIId uiId{};
    UIId preUiId{}; // of a Normal window: the one it was opened from
    UIType uiType = UIType::Normal;
    std::string uiName, packageName;
    bool blur = false, showBlur = false;
    bool outdated = false;           // built for another player, language or mine
    bool buildAhead = false;         // before it opens: that frame is full enough
    bool byTap = false;              // the player asked for it
    bool closesByTap = false;        // what its end sets off answers that tap, too
    std::vector<IUICompBase*> comps; // null: gone

    void Join(UIWindow* self, IUICompBase* part);

private:
    void SetStage(Stage next);
    void UpdateParts(float dt, float now, int frame);
    friend class IUICompBase;
    template <class F> void EachComp(F call);
    Stage stage = Stage::New; // written by SetStage alone
    UiComponent* content = nullptr;
    std::vector<int> pages;     // with the content's pictures
    std::vector<int> seenPages; // with all that a screen showed the last time, a mine too
    std::vector<int> soonPages; // with what a pop shows next
    HeldTweens heldTweens;      // what begins to move once it is seen
    double completeAt = 0;      // since then all is there that is seen first
    StateChanges looked;        // when it last looked at the player's state
    float sinceTick = 0;
    int delayFrame = 10;
};

// Adds the open parameter, the result and the currency counters.
class UIWindow : public UIWindowBase {
public:
    // The child `name` (by default the one named after its class) as a part that
    // shares the window's life. Call it in OnInit.
    template <class T> T* RegisterComp(const std::string& name = "") {
        return RegisterComp(Need<T>(name.empty() ? UIConfig::ClassName(typeid(T)) : name));
    }
    // The same for a part of a part, in its OnInit(window), or for a new row, at any time.
    template <class T> T* RegisterComp(T* part) {
        Join(this, part);
        return part;
    }

    // The open parameter as a T, or null when the window was opened without or with another one.
    template <class T> const T* Param() const { return std::any_cast<T>(&initParam); }
    bool HasParam() const { return initParam.has_value(); }
    void SetResult(std::any data) { callBackData = std::move(data); } // for this opener's callback
    bool HasResult() const { return callBackData.has_value(); }

    void AddCashItem(std::initializer_list<CurrencyItem*> items);
    CurrencyItem* GetCashItem(int type) const;

    void WatchVedio(); // a rewarded video for this window
    virtual void OnVedioResult(bool success) {}

protected:
    friend class UIManagerBase;
    friend class UIManager;
    void OnHide() override;

    std::any initParam, callBackData;
    UICallBack callBack;
    std::vector<CurrencyItem*> cashItems;
};

// A pop that covers what lies below by itself, without a shade: it fades in and out as a whole.
class FadingPop : public UIWindow {
protected:
    void OnHide() override;
    void DoShowAnimation() override;
    bool PlayHideAnimation() override;

private:
    void Fade(float from, float to);
    Motion fading;
};

// A window over a darkened screen that springs open and closes on a tap beside it.
class PopWindow : public UIWindow {
public:
    ~PopWindow() override;
    void OnInit() override;
    void ChangeLayer(Layer layer) override;
    void RemoveShadeOnClickEvent();
    void ShadeOnClickEvent();

protected:
    void OnHide() override;
    void DoShowAnimation() override;
    bool PlayHideAnimation() override;
    // Also while it stays open, for what is to be seen alone meanwhile.
    void Grow();
    void Shrink();

private:
    void PlayPopEffect();
    void SetShade(float alpha);

    UiComponent* shade = nullptr;
    UiObject* shadeBg = nullptr;
    PopFrameEffect* popEffect = nullptr;
    Motion scaleTween, fadeTween;
    bool gone = false; // it has shrunk, or begins to
};
