#pragma once
#include "core/Singleton.h"
#include "ui/UIWindow.h"

#include <deque>
#include <map>

class Passage;
class UITouchTop;
enum class ItemType;
enum class TimeInvalid;
struct BuyConfimInGameParam;
struct TableBlockReward;

using VideoCallBack = std::function<void(bool success)>;

// The registry, the shown windows, what waits to open or close, and the history of full-screen windows.
//
// The player is in one place at a time: the mine, the map, another full-screen window, or the loading. Who asks for another
// place only says where he wants to be, and the last word counts. The place where he is stays whole until the new one is
// filled and has its pictures; then they change within one frame.
class UIManagerBase {
public:
    virtual ~UIManagerBase();

    // Opening and closing happen in UILoop, once a frame, in the order asked for.
    // Of several requests for a window that has not been filled yet the last one counts; later ones change nothing.
    // A reward's message is always kept for its turn. The callback comes once the window has closed, or at the latest when it
    // is clear that it won't open: then without a result.
    void ShowUI(UIId id, std::any data = {}, UICallBack callback = {}) { ShowUIByID(id, std::move(data), std::move(callback)); }
    void ShowUIByID(UIId id, std::any data = {}, UICallBack callback = {});
    void HideUI(UIId id) { HideUIByID(id); }
    void HideUIByID(UIId id);
    void HideAllUIByType(int typeFlag); // 1 Base, 2 Normal, 4 Pop
    void HideAllUIByType(UIType type, bool clearHis);
    void HideAllUI();          // also forgets the history and what waits to open
    void CloseAtOnce(UIId id); // in the middle of a frame, for what can't stand any longer
    // What is on the screen stays there as a picture until the next place opens, whatever happens below it.
    virtual void KeepPicture() {}
    void UIBack() { HistoryReturn(); }
    void HistoryReturn(); // from the full-screen window shown now to the one before

    bool IsRegistered(UIId id) const { return registry.count(id) > 0; }
    UIWindow* GetUI(UIId id) const;      // shown or not; null when it is not registered
    UIWindow* GetShownUI(UIId id) const; // null when it is not shown
    bool CheckUIOpen(UIId id) const { return GetShownUI(id) != nullptr; }
    int GetShownUICount() const { return int(shownUIs.size()); }
    UIWindow* GetTopShownUI() const;
    bool PlaceIsWanted() const; // the player is on his way to another place
    bool WindowIsComing() const { return !readyWins.empty(); }
    bool IsRequested(UIId id) const;                                // it waits to open
    bool WillClose(const UIWindowBase* window) const;               // as soon as it can
    bool FilmIsAwaited() const { return filmRuns.use_count() > 1; } // its end has yet to reach who pays for it
    static int GetSortOrderByType(UIType type);
    int NextPopOrder() const; // above every pop that is open and not closing

    // A button that opens a window.
    void Opens(UiButton* button, UIId id, std::function<std::any()> param = {});

    void RegisterUI(UIId id, UIType type, const std::string& packageName, const std::string& uiName, UIWindow* win, bool blur);
    std::vector<UIId> RegisteredUIs() const;

protected:
    friend class UIWindowBase;
    struct UIReadyWin {
        UIId uiId;
        std::any openParam;
        UICallBack callback;
        bool answersTap;
    };
    struct UIRes {
        UIWindow* window;
        std::weak_ptr<void> alive;
    };
    void KeepMessage(UIId id, const std::any& param); // a reward that cannot be shown now must not be lost
    void CloseQueued();
    void OpenReady();
    enum class Step { Done, NotYet, OthersFirst };
    Step Proceed(UIId id);
    bool AnswerIsAwaited() const; // a window that answers the player's tap is on its way
    static void AlsoTell(UICallBack waiting, UICallBack& atEnd);
    void ReplaceRequest(UIId id, UICallBack& atEnd);
    void ForgetRequests(const std::function<bool(UIId)>& which);
    void EndNeverShown();
    void ForgetWantedPlace();
    void PutOffReward();
    void Fill(UIWindow* ui);
    void PrepareToLeave();
    void Enter(UIId id, UIType type, const std::string& packageName, const std::string& uiName, UIWindow* win, bool blur);
    void Outdate(UIWindow* window);
    void OutdateAll();
    void OutdatePops();
    void Renew(UIWindow* old);
    void FreeOutlived();
    void Open(UIWindow* ui);
    std::vector<UIWindow*> LeftFor(const UIWindow* ui) const;
    virtual void Arrive(const UIWindow* to, const PassageLook& look) {}
    virtual void RefreshUIHistory(UIWindow* ui);
    void RemoveFromReadyWin(UIId id);
    void RemoveUIId(UIId id);
    void QueueClose(UIWindow* window);
    bool IsPlace(UIId id) const;
    bool InHistory(UIId id) const;

    std::deque<UIWindow*> closeWins;
    std::deque<UIReadyWin> readyWins;
    std::vector<UICallBack> neverShown; // of requests that came to nothing
    std::map<UIId, UIRes> registry;
    std::map<UIId, UIWindow*> shownUIs;
    std::vector<UIWindow*> updated; // in this frame
    std::vector<UIId> history;
    UIId currentNormalUi{};
    UIId returnsFrom{};                                        // leaves the history when the player is back
    std::vector<std::unique_ptr<UIWindow>> outlived;           // by those that have taken their places
    std::shared_ptr<void> filmRuns = std::make_shared<char>(); // held by all that wait for the end of one
};

class UIManager : public UIManagerBase, public QSingleton<UIManager> {
public:
    UIManager();
    ~UIManager() override;
    void Init() override;
    void InitLoadingUI();   // at the very start: the loading window alone
    bool InitOtherAssets(); // one step of the rest; call it each frame until it returns false
    void InitAll();         // all of it at once, for tests and the preview

    void UILoop(float dt, float now, int frame); // every frame, before UiRoot::Update

    // What must stay sharp while a blurred background is held.
    void RefreshUILayer(UiObject* comp);
    void SharpenTop(); // windows below the topmost one that blurs are blurred with the scene

    void ShowTip(const std::string& text);
    void EndTip(const std::string& text); // it isn't so any more
    void ShowInvalidParamTip();
    void ShowTaskPop(const TableBlockReward& info);
    void ShowTaskPop(const std::vector<int>& ids);
    void PlayShade();
    void TouchExit(); // the second time within a moment leaves the game
    void ShopBuyConfim(ItemType type, int itemId, double cost, const std::string& url = "");
    void Ask(const BuyConfimInGameParam& question, std::function<void()> yes); // before something is gone
    void ShowWrongTimePop(TimeInvalid type, UICallBack callback);
    void ShowVideo(VideoCallBack callback, const std::string& pos);

    static Vec2 GRootCenterPos();
    static inline UIId PreHideId{}; // the window hidden last
    UITouchTop* ClickLayer = nullptr;

    void KeepPicture() override;
    float PictureAlpha() const; // of the last place's, which still gives way; 0: there is none

    // Set by the app.
    static inline std::function<void(VideoCallBack, const std::string& pos)> WatchVideo; // plays a rewarded video
    static inline std::function<void()> PreloadVideo;
    static inline std::function<bool()> VideoLoading; // none is ready yet, but one is on its way
    static inline std::function<void()> Quit;         // leaves the game
    // Whether all pictures are there that `draw` needs; without one they are.
    static inline std::function<bool(const std::function<void(Renderer&)>& draw)> Rehearse;

private:
    void Arrive(const UIWindow* to, const PassageLook& look) override;
    void OnLanguageChange();
    void OnTouchBack();
    void RegisterAllUI(const std::vector<UIWindowConfig>& rows);
    bool BuildNext(); // one window's content

    std::unique_ptr<Passage> passage;
    int player = LocalData::Changes().player; // for whom all windows were built
    int mine = 0;                             // in which the pops were opened
    bool registered = false;                  // all windows
    float exitTimer = 0;
    bool touchExit = false;
    bool wasBlurred = false;
};
