/*
 * Leads the player from the start, or from a log-out, into the mine or onto the map. Update drives
 * a chain of steps: a Start step sets off its work and moves on to its Waiting step, which a
 * callback or a reply then leaves. Anything that goes wrong ends in FailWith, which remembers the
 * step so that Retry can take it up again. The step is shared by all of this, and handlers check
 * it first to pass over answers that come too late. The bar only follows the steps and decides
 * nothing.
 */
#include "app/LoadingMgr.h"
#include "app/LoadingTips.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "core/constants/LocalKey.h"
#include "core/constants/UIId.h"
#include "engine/anim/Skeleton.h"
#include "engine/gfx/Sprite.h"
#include "platform/Analytics.h"
#include "platform/NotificationMgr.h"
#include "platform/SDKMgr.h"
#include "scene/GameQuick.h"
#include "state/OpenParams.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/mines/CompMap.h"
#include "state/news/GameParamTransform.h"
#include "state/news/NetToGame.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/debug/DebugMgr.h"

// The first window, and the one in front of every log-in. It loads what is missing, logs in, enters the mine and hands over.
// What fails is said and can be tried again, also a mine that can't be entered later.
class LoadingUI : public UIWindow {
    // The order counts: steps are compared with < and >, so that all from StartEnterMap on mean a
    // player who is logged in. None comes first and so falls below every such bound.
    enum class LoadingStep {
        None,
        StartLoadSource,
        WaitingLoadResource,
        StartLogin,
        WaitingLogin,
        StartEnterMap,
        WaitingEnterMap,
        AllEnd,
    };
    static constexpr int SPEED_SLOW = 10, SPEED_NORMAL = 30, SPEED_FAST = 50, SPEED_MAX = 400; // of the bar, a second
    static constexpr float PatienceSeconds = 30;                                               // for a step that never answers
    enum { Loading = 1, Account = 2, Failed = 3 };                                             // pages of "state"

    void OnInit() override {
        UIWindow::OnInit();
        bar = Need<UiProgress>("n4");
        pick = Need<UiImage>("pick");
        failure = Need<UiText>("txt_failed");
        state = NeedController("state");
        account = Need<UiInput>("txt_input");
        AddButtonEvent("btn_start", [this] { OnClickLogin(); });
        AddButtonEvent("btn_retry", [this] { Retry(); });
        toMap = AddButtonEvent("btn_map", [this] { GoToMap(); });
        auto figures = std::make_unique<SkeletonNode>("ani/loading/landing");
        figures->skeleton.Play("animation", true);
        Need<UiGraph>("spine")->SetNode(std::move(figures));
    }

    void OnShown() override {
        AddCustomEvent(S2CLoginResponse::Event, this, &LoadingUI::OnNetLoginBack);
        AddCustomEvent(S2CEnterMapResponse::Event, this, &LoadingUI::OnNetEnterMapRep);
        AddCustomEvent(SDKEvent::NoticePopCallBack, this, &LoadingUI::TryEnterGame);
        tips.Start(Need<UiText>("tips"));
        // Opened without data, the window takes it for a first start and loads everything.
        auto* data = Param<LoadingUIOpenData>();
        type = data ? data->openType : LoadingType::Login;
        speed = SPEED_SLOW;
        SetBar(0);
        entries = mostMissing = 0;
        state->SetPage(Loading);
        // For Game the player is logged in and the tables are there, so only the mine is left to
        // enter. BackToLogin calls OnLoaded as if a load had just gone well.
        if (type == LoadingType::Game) {
            speed = SPEED_FAST;
            Go(LoadingStep::StartEnterMap);
        } else if (type == LoadingType::BackToLogin) OnLoaded("");
        else Go(LoadingStep::StartLoadSource);
    }

    bool TouchBack() override { return false; }
    PassageLook WayTo(UIId) const override { return {.seconds = 0.35f}; }

    // ---------- the steps ----------

    void Go(LoadingStep next) {
        step = next;
        // Each step gets its full patience, however long the ones before it took.
        stepTime = 0;
    }

    void Update(float dt, float, int) override {
        if (!IsSeen()) return;
        tips.Update(dt);
        // While an account is typed in or a failure is shown, neither the bar nor stepTime moves.
        // Otherwise a slow typist would run out of patience time, since the step is already
        // WaitingLogin.
        if (state->Page() != Loading) return;
        if (step > LoadingStep::WaitingLogin && !LocalData::HasUser()) return; // logged out: the window opens anew
        MoveBar(dt);
        stepTime += dt;
        switch (step) {
        case LoadingStep::StartLoadSource:
            speed = SPEED_SLOW;
            Analytics::SetKeyValue("LoadSource", "Step_004");
            // Has to come before the call: when everything is loaded, StartMainLoad answers at
            // once and OnLoaded goes on to StartLogin, which a later Go would overwrite. The
            // log-in and the mine below keep the same order.
            Go(LoadingStep::WaitingLoadResource);
            LoadingMgr::I().StartMainLoad([this](const std::string& problem) { OnLoaded(problem); });
            break;
        case LoadingStep::StartLogin:
            speed = SPEED_NORMAL;
            Go(LoadingStep::WaitingLogin);
            Analytics::SetKeyValue("LoginAction", "Step_009");
            DoLogin();
            break;
        case LoadingStep::StartEnterMap:
            speed = SPEED_FAST;
            Go(LoadingStep::WaitingEnterMap);
            Analytics::SetKeyValue("EnterMapAction", "Step_010");
            // For Game the mine is built straight away from the player's data; otherwise it is
            // asked for first, and the reply starts the building.
            if (type == LoadingType::Game) StartLoadGame();
            else NetUtils::EnterMap(CurrentMine());
            break;
        case LoadingStep::AllEnd:
            speed = SPEED_MAX;
            // The window stays until the loader's routine has ended, which also builds the
            // remaining windows in the background. Until then this is asked anew each frame.
            if (LoadingMgr::I().AllBuilt()) OnAllEnd();
            break;
        case LoadingStep::None: break;
        default:
            // Only the Waiting steps get here.
            if (stepTime > PatienceSeconds) Fail("02_loading_failed_time");
        }
    }

    void OnLoaded(const std::string& problem) {
        if (!problem.empty()) return FailWith(problem);
        Analytics::SetKeyValue("InitNotice", "Step_008");
        NotificationMgr::I().Start();
        Go(LoadingStep::StartLogin);
    }

    void DoLogin() {
        // Normally the one fixed account logs in at once. With the debug switch the page for the
        // name comes up, and the request goes out from OnClickLogin while the step stays
        // WaitingLogin.
        if (!DebugMgr::CheckDebug(DebugType::InputAccount)) return NetUtils::AccountLogin(LoadingMgr::Player);
        account->SetText(QStorage::I().getString(LocalKey::ACCOUNT));
        state->SetPage(Account);
    }

    void OnClickLogin() {
        auto name = account->GetText();
        if (name.empty()) return UIManager::I().ShowTip(QLocalization::Local("请输入账号"));
        QStorage::I().setString(LocalKey::ACCOUNT, name);
        state->SetPage(Loading);
        NetUtils::AccountLogin(name);
    }

    void OnNetLoginBack(const EventData& data) {
        // A reply that comes after the time ran out finds the step at None and changes nothing.
        if (step != LoadingStep::WaitingLogin) return;
        auto reply = Util::NetObjToClient<S2CLoginResponse>(data);
        if (!reply || reply->result != 0) return Fail("02_loading_failed_login");
        speed = SPEED_FAST;
        NetToGame::I().AddEvents();
        // An id of 0 or less means that there is no mine to enter. AllEnd then leads to the map.
        Go(GameCfg::AutoEnterGame && CurrentMine() > 0 ? LoadingStep::StartEnterMap : LoadingStep::AllEnd);
    }

    // The player may be sent into another mine while one is still being built.
    void OnNetEnterMapRep(const EventData& data) {
        // After a failure or the handover the step is None and replies are passed over. AllEnd
        // still lets them through, so a player sent elsewhere at the last moment gets the new mine
        // built.
        if (step < LoadingStep::StartEnterMap) return;
        auto reply = Util::NetObjToClient<S2CEnterMapResponse>(data);
        // A bad reply is a failure only while no entry has begun since the window opened.
        if (reply && reply->result == 0) StartLoadGame();
        else if (step == LoadingStep::WaitingEnterMap && entries == 0) Fail("02_loading_failed_mine");
    }

    static int CurrentMine() { return LocalData::GetComp<CompMap>().curAreaId; }

    void StartLoadGame() {
        // Starts the patience anew, so that the building doesn't pay for the time the reply took.
        Go(LoadingStep::WaitingEnterMap);
        int mineId = CurrentMine();
        auto param = GameParamTransform::I().PrepareForGameScene(mineId);
        if (!param) return Fail("02_loading_failed_mine");
        // Each entry takes its own number along. If a second begins while the first is being
        // built, entries is 2 and the first one's callback, holding 1, is dropped.
        GameQuick::EnterMine(*param, [this, mineId, entry = ++entries](bool done) {
            if (step != LoadingStep::WaitingEnterMap || entry != entries) return; // another one has taken its place
            if (done) GameQuick::HideMine(), Go(LoadingStep::AllEnd);             // it is shown with its window
            else if (mineId != CurrentMine()) Go(LoadingStep::StartEnterMap);
            else Fail("02_loading_failed_mine");
        });
    }

    // ---------- failure ----------

    void Fail(const char* key) { FailWith(QLocalization::Local(key)); }

    void FailWith(const std::string& text) {
        // Must be noted before Go sets the step to None, or Retry wouldn't know where to begin.
        failedStep = step;
        Go(LoadingStep::None);
        failure->SetText(text);
        toMap->SetVisible(failedStep == LoadingStep::WaitingEnterMap); // logged in
        state->SetPage(Failed);
    }

    // Begins again with the step that failed.
    void Retry() {
        state->SetPage(Loading);
        // What failed was a Waiting step, so the matching Start step is taken, which does the work
        // again. The loader itself goes on from where it stopped.
        if (failedStep == LoadingStep::WaitingLoadResource) Go(LoadingStep::StartLoadSource);
        else if (failedStep == LoadingStep::WaitingLogin) Go(LoadingStep::StartLogin);
        else Go(LoadingStep::StartEnterMap);
    }

    void GoToMap() {
        CloseSelf();
        UIManager::I().ShowUI(UIId::Main);
    }

    // ---------- the end ----------

    void OnAllEnd() {
        // The current mine may have changed since the scene was built. Then it is entered once
        // more, and this check comes round again until both agree.
        if (CurrentMine() > 0 && GameQuick::CurrentMine() != CurrentMine()) return Go(LoadingStep::StartEnterMap);
        // Keeps Update from coming here again next frame, and tells MoveBar that its last part has
        // begun.
        Go(LoadingStep::None);
        if (CurrentMine() <= 0) GoToMap();
        else if (type == LoadingType::Game) TryEnterGame();
        else CheckNoticePermission();
    }

    // Each new version asks once whether it may remind the player.
    void CheckNoticePermission() {
        Analytics::LogEvent("loading_finish");
        bool open = NotificationMgr::I().NoticeEnable();
        std::vector<EventParam> result{{"result", open ? "open" : "close"}};
        Analytics::LogEvent("notice_result", result);
        // The result is logged at every start, but the question is put only if this version still
        // needs it.
        if (LocalData::GetComp<CompGuide>().NeedNotice(SDKMgr::Version)) {
            NetUtils::PopNotice(SDKMgr::Version);
            Analytics::LogEvent("first_notice_result", result);
            // The return matters: the answer calls TryEnterGame through the event, and going on
            // here would enter at once, before the player has answered.
            if (!open) return NotificationMgr::I().CheckPermission(NoticePopPos::Normal); // answers with NoticePopCallBack
        }
        TryEnterGame();
    }

    void TryEnterGame() {
        CloseSelf();
        LocalData::GetComp<CompPlayerGuide>().SetPlayerList();
        LocalData::GetComp<CompPlayerGuide>().SetHideGuidePop(); // the story won't come again, if his first start ends before it
        // Whoever has the story behind him goes to the mine; the others see it first.
        if (LocalData::GetComp<CompGuide>().playCarToon) return UIManager::I().ShowUI(UIId::Game);
        UIManager::I().ShowUI(UIId::CarToonUI, true);
    }

    // ---------- looks ----------

    // The next place opens by itself once its pictures are there; the last part of the bar counts them. However quick that
    // was, the player sees it full.
    void MoveBar(float dt) {
        // A failure sets None as well, but then its page is up and Update doesn't get here.
        const bool last = step == LoadingStep::None;
        const int missing = last ? PagesOnTheirWay() : 0;
        if (last && !missing) return SetBar(100);
        mostMissing = std::max(mostMissing, missing);
        // The last fifth belongs to the pages. If 8 were missing at most and 2 still are, the
        // limit is 100 - 20 * 2 / 8 = 95; with all 8 it is 80. mostMissing can't be zero here,
        // since missing is at least 1. Before the last part the bar waits at 95.
        const float most = last ? 100 - 20 * float(missing) / float(mostMissing) : 95;
        // Never goes back, even when the limit falls below the present value. At speed 30 a frame
        // of a sixtieth of a second adds half a percent.
        SetBar(std::max(barValue, std::min(barValue + float(speed) * dt, most)));
    }

    void SetBar(float value) {
        // The text is made only when the whole percent changes: from 41.2 to 41.9 it stays. Zero
        // is always written, or a fresh bar, already at 0, would get no text.
        if (int(value) != int(barValue) || value == 0) bar->SetTitle(std::to_string(int(value)) + "%");
        barValue = value;
        bar->SetValue(value);
        // With the bar at 100, 600 wide and half full, the pick stands at 100 + 300 - 20 = 380.
        pick->SetX(bar->X() + bar->Width() * value / 100 - 20);
    }

    UiProgress* bar = nullptr;
    UiImage* pick = nullptr;
    UiText* failure = nullptr;
    LoadingTips tips;
    UiInput* account = nullptr;
    UiButton* toMap = nullptr;
    UiController* state = nullptr;
    LoadingType type{};
    // failedStep means something only while the failure page is shown.
    LoadingStep step{}, failedStep{};
    int entries = 0; // into mines since the window opened
    int speed = SPEED_SLOW;
    int mostMissing = 0; // pages with pictures
    // Percent, and seconds in the present step.
    float barValue = 0, stepTime = 0;
};
REGISTER_WINDOW(LoadingUI)
