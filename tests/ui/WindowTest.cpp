// The window manager and the windows' life; and every window of the game opened once.
#include "Paths.h"
#include "Samples.h"
#include "Screen.h"
#include "core/Clock.h"
#include "core/Localization.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "engine/gfx/Text.h"
#include "engine/time/Routine.h"
#include "engine/ui/UiInspect.h"
#include "rules/Calculation.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompExhibits.h"
#include "state/guidance/CompMessage.h"
#include "state/mines/Mainland.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/CloudData.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/GuideArrow.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <regex>
#include <set>
#include <sstream>

namespace {
// A window that writes down its life.
template <class Base> class Diary : public Base {
public:
    // One word and a blank for each call, so a test can compare the whole life and its order in
    // one go.
    std::string log;
    std::any opened;
    // Makes the window close itself from within OnShown, while the manager is still busy showing
    // it.
    bool closeAtOnce = false;

    void OnInit() override {
        log += "init ";
        Base::OnInit();
    }
    void LoadExtraData() override {
        log += "load ";
        // A copy of what the manager had set by then, for comparing it with what was asked.
        opened = this->initParam;
    }
    void OnShown() override {
        log += "shown ";
        if (closeAtOnce) this->CloseSelf();
    }
    void UIAnimationEnd() override { log += "settled "; }
    void OnHideEnd() override { log += "hidden "; }
};
using Full = Diary<UIWindow>;
using Pop = Diary<PopWindow>;

// Registers a window of the wanted class under a real id, with the sample's layout, so that its
// life can be watched without the game's own content. The manager gets the pointer; the tests keep
// it to look at and never delete it.
template <class T> T* Add(UIId id, UIType type, bool blur = false) {
    T* window = new T;
    UIManager::I().RegisterUI(id, type, "01_common", "SampleUI", window, blur);
    return window;
}
} // namespace

// Follows one pop through two showings. The diary is compared as a whole each time, so a call too
// many fails as well as one too few.
TEST_F(Screen, WindowsLiveInOrder) {
    UIManager& ui = UIManager::I();
    Pop* pop = Add<Pop>(UIId::TipsPop, UIType::Pop);
    ui.ShowUI(UIId::TipsPop, 1);
    ui.ShowUI(UIId::TipsPop, 2); // the later request counts
    Frames(1);
    EXPECT_EQ(pop->log, "init load shown ");
    EXPECT_EQ(std::any_cast<int>(pop->opened), 2);
    EXPECT_EQ(pop->SortOrder(), 203);
    Frames(30);
    // "settled" comes only after the opening animation, which is why it was absent after the first
    // frame.
    EXPECT_EQ(pop->log, "init load shown settled ");

    ui.HideUI(UIId::TipsPop);
    Frames(2);
    EXPECT_TRUE(ui.CheckUIOpen(UIId::TipsPop)); // still shrinking
    ui.HideUI(UIId::TipsPop);                   // a second close changes nothing
    EXPECT_NE(uiFind("btn_ok").problem, "");    // and nothing in it can be tapped any more
    Frames(20);
    EXPECT_FALSE(ui.CheckUIOpen(UIId::TipsPop));
    EXPECT_EQ(pop->contentPane()->ScaleX(), 1); // the next time it is rehearsed as large as it will be
    ui.ShowUI(UIId::TipsPop);
    Frames(1);
    // There is no second "init": the window is kept when it closes, and only loads and shows
    // again.
    EXPECT_EQ(pop->log, "init load shown settled hidden load shown ");
}

TEST_F(Screen, WhoeverAwaitsAWindowHearsOfItsEnd) {
    UIManager& ui = UIManager::I();
    Add<Pop>(UIId::TipsPop, UIType::Pop);
    Add<Pop>(UIId::LoginPop, UIType::Pop);
    Add<Full>(UIId::BadgesUI, UIType::Normal);
    Add<Full>(UIId::SignInUI, UIType::Normal);
    std::string heard;
    // Writes the name when the window ends, with an exclamation mark if a result came along. The
    // name is captured as a copy, since the callback runs long after this call has returned.
    auto ask = [&](UIId id, std::string name) {
        ui.ShowUI(id, {}, [&heard, name](const std::any& result) { heard += name + (result.has_value() ? "! " : " "); });
    };
    // Lets the window open, gives it a result and closes it. The result has to be set before the
    // hiding, because the askers are told when the window ends.
    auto answer = [&](UIId id) {
        Frames(20);
        ui.GetUI(id)->SetResult(true);
        ui.HideUI(id);
        Frames(30);
    };
    // Every asker hears of the end exactly once, but only one gets the result. Of two who ask in
    // the same frame it is the later; of one who has opened the window and one who asks while it
    // is open, it is the first.
    struct {
        const char* way;
        std::function<void()> happens;
        const char* heard; // ! with the window's result
    } const cases[] = {
        {"it is shown", [&] { ask(UIId::TipsPop, "a"), answer(UIId::TipsPop); }, "a! "},
        {"another asks for it, too", [&] { ask(UIId::TipsPop, "a"), ask(UIId::TipsPop, "b"), answer(UIId::TipsPop); }, "a b! "},
        {"it is open already",
         [&] {
             ask(UIId::TipsPop, "a");
             Frames(20);
             // b is told straight away and without a result, so his name comes first, and a still
             // gets the answer.
             ask(UIId::TipsPop, "b"), answer(UIId::TipsPop);
         },
         "b a! "},
        {"all windows close first",
         [&] {
             ui.ShowUI(UIId::LoginPop);
             Frames(20);
             // a's window has only been asked for when everything closes. He has to hear of it
             // nevertheless, or he would wait for ever.
             ask(UIId::TipsPop, "a"), ui.HideAllUI();
         },
         "a "},
        {"the player goes elsewhere", [&] { ask(UIId::BadgesUI, "a"), ask(UIId::SignInUI, "b"), answer(UIId::SignInUI); },
         "a b! "},
    };
    for (auto& each : cases) {
        heard.clear();
        each.happens();
        Frames(30);
        EXPECT_EQ(heard, each.heard) << each.way;
    }
}

TEST_F(Screen, PopsStackAboveOneAnother) {
    UIManager& ui = UIManager::I();
    Pop* a = Add<Pop>(UIId::TipsPop, UIType::Pop);
    Pop* b = Add<Pop>(UIId::LoginPop, UIType::Pop);
    Pop* c = Add<Pop>(UIId::LogoutPop, UIType::Pop);
    ui.ShowUI(UIId::TipsPop);
    ui.ShowUI(UIId::LoginPop);
    Frames(20);
    EXPECT_EQ(a->SortOrder(), 203);
    // Each pop lies three above the one before it: 203, then 206.
    EXPECT_EQ(b->SortOrder(), 206);
    // b is now the only pop left, still at 206. An order worked out from the number of open pops
    // would give the next one 206 as well, and the two would lie on the same level.
    ui.HideUI(UIId::TipsPop); // the lower one goes first
    Frames(20);
    ui.ShowUI(UIId::LogoutPop);
    Frames(20);
    EXPECT_GT(c->SortOrder(), b->SortOrder());
    EXPECT_EQ(ui.GetTopShownUI(), c);

    // The device's back button closes the topmost pop and no more.
    QEventMgr::I().dispatchEvent(SDKEvent::OnTouchBack);
    Frames(20);
    EXPECT_EQ(ui.GetTopShownUI(), b);
}

TEST_F(Screen, APopStaysSharpWhenTheBlurringOneBelowItCloses) {
    UIManager& ui = UIManager::I();
    Add<Pop>(UIId::TipsPop, UIType::Pop, true);
    Pop* above = Add<Pop>(UIId::LoginPop, UIType::Pop);
    ui.ShowUI(UIId::TipsPop);
    Frames(20);
    ui.ShowUI(UIId::LoginPop);
    Frames(20);
    ui.HideUI(UIId::TipsPop);
    while (UiRoot::I().Blurred()) Frames(1);
    // In this stretch the root no longer counts as blurred, yet the blur hasn't faded entirely.
    // The upper pop has to stay on its own layer until it has.
    EXPECT_GT(UiRoot::I().BlurShare(), 0);
    EXPECT_EQ(above->RenderLayer(), Layer::UIPop) << "the blur still fades";
    Frames(20);
    EXPECT_EQ(above->RenderLayer(), Layer::UI) << "later windows lie above it again";
}

// Three requests come in the same frame, and the first window closes itself as it is shown.
// Neither that nor the closing of the full-screen window may make the manager skip one of the
// requests behind it.
TEST_F(Screen, APopThatClosesItselfLosesNoOther) {
    UIManager& ui = UIManager::I();
    Pop* a = Add<Pop>(UIId::TipsPop, UIType::Pop);
    Full* b = Add<Full>(UIId::ShopUI, UIType::Normal);
    Full* current = Add<Full>(UIId::ResearchUI, UIType::Normal);
    Pop* c = Add<Pop>(UIId::LogoutPop, UIType::Pop);
    ui.ShowUI(UIId::ResearchUI);
    Frames(1);
    a->closeAtOnce = true;
    ui.ShowUI(UIId::TipsPop);
    ui.ShowUI(UIId::ShopUI); // closes the full-screen window and the pop before it
    ui.ShowUI(UIId::LogoutPop);
    Frames(30);
    EXPECT_FALSE(current->IsShowing());
    EXPECT_TRUE(b->IsShowing());
    EXPECT_TRUE(c->IsShowing());
    EXPECT_FALSE(a->IsShowing());

    ui.HistoryReturn(); // back to where the shop was opened from
    Frames(30);
    EXPECT_TRUE(current->IsShowing());
    EXPECT_FALSE(b->IsShowing());
}

// What a window was built for the old one stays in it: rows, texts, pictures, and what its fields remember.
TEST_F(Screen, AnotherPlayerOrLanguageFindsNewWindows) {
    UIManager& ui = UIManager::I();
    ui.InitAll();
    // Each is run twice in a round, once with windows open and once after all have been hidden.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"another language", [] { QEventMgr::I().dispatchEvent(GameEvent::LanguageChange); }},
        {"another account", [] { LocalData::GetUser("Another"); }},
        {"a log-in", [] { LocalData::Logout(false), LocalData::GetUser("Another"); }},
    };
    auto isBuilt = [&](UIId id) { return ui.GetUI(id)->contentPane() != nullptr; };
    for (auto& [change, happens] : changes) {
        // Counted before any window opens, for the comparison at the end of the round.
        const int onRoot = UiRoot::I().ChildCount();
        // Leaves a mixed state for the change to meet: BadgesUI has replaced ShopUI, BugPop is
        // open on top, and TipsPop is hidden in the next step but still built.
        for (UIId id : {UIId::ShopUI, UIId::BadgesUI, UIId::TipsPop, UIId::BugPop}) ui.ShowUI(id), Frames(30);
        ui.HideUI(UIId::TipsPop);
        Frames(30);
        // Expires when the old window object dies. The test can thus follow its end without
        // touching a pointer that may be dead.
        std::weak_ptr<void> asks = ui.GetUI(UIId::TipsPop)->lifetime.Watch();
        ui.ShowUI(UIId::LanguagePop, {}, [](const std::any&) {}); // may be one of its own
        Frames(30);
        happens();
        Frames(90);
        EXPECT_FALSE(isBuilt(UIId::TipsPop)) << change;
        EXPECT_FALSE(isBuilt(UIId::ShopUI)) << change;
        EXPECT_TRUE(ui.CheckUIOpen(UIId::BugPop) && isBuilt(UIId::BugPop)) << change << ": it is on the screen";
        // The old TipsPop is no longer the one in use, but its object has to live on as long as
        // LanguagePop is open with a callback, which may belong to it.
        EXPECT_FALSE(asks.expired()) << change << ": it may still be answered";
        for (UIId id : {UIId::BugPop, UIId::LanguagePop}) ui.HideUI(id);
        Frames(90);
        // What was on the screen during the change was spared, and has to go once it is hidden, or
        // it would come back with the old texts.
        EXPECT_FALSE(isBuilt(UIId::BugPop)) << change;
        EXPECT_TRUE(asks.expired()) << change;
        ui.HistoryReturn();
        Frames(30);
        EXPECT_TRUE(ui.CheckUIOpen(UIId::ShopUI)) << change << ": he came from there";
        ui.HideAllUI();
        Frames(90);
        happens();
        Frames(90);
        EXPECT_LE(UiRoot::I().ChildCount(), onRoot) << change << ": they have left something";
    }
}

TEST_F(Screen, APopIsAnotherOneInTheNextMineAndItsFilmIsStillPaid) {
    struct Offer : PopWindow {
        // Points to a string of the test, because the window itself may be gone when the result is
        // looked at.
        std::string* result = nullptr;
        void OnVedioResult(bool success) override { *result = success ? "paid" : "failed"; }
    };
    UIManager& ui = UIManager::I();
    auto* offer = Add<Offer>(UIId::SampleUI, UIType::Pop);
    std::string result;
    offer->result = &result;
    VideoCallBack ends;
    // Keeps the callback instead of playing anything, so that the test decides when the film ends.
    // The hook is static, so it is taken away as soon as the film has begun.
    UIManager::WatchVideo = [&](VideoCallBack callback, const std::string&) { ends = std::move(callback); };
    PlayAWhile();
    // Enough gold to buy the next mine, which the player then enters.
    LocalData::GetComp<CompCash>().Add(CashType::Gold, 1e60);
    NetUtils::UnlockMap(UnlockType::Area, GameCfg::FirstMineId + 1, BuyType::Cash);
    Frames(90);
    ui.ShowUI(UIId::SampleUI);
    Frames(30);
    ASSERT_EQ(ui.GetUI(UIId::SampleUI), offer);
    const std::weak_ptr<void> waits = offer->lifetime.Watch();
    offer->WatchVedio();
    UIManager::WatchVideo = nullptr;
    NetUtils::EnterMap(GameCfg::FirstMineId + 1);
    ui.HideUI(UIId::SampleUI);
    Frames(90);
    // The comparison of the two addresses is sound because the old window still lives: the
    // callback in ends holds it.
    EXPECT_NE(ui.GetUI(UIId::SampleUI), offer);
    // The film ends after the window has been replaced, and its result still has to reach the old
    // one, which asked for it.
    ends(true);
    EXPECT_EQ(result, "paid");
    // Dropping the callback lets go of the old window, which may die only now.
    ends = nullptr;
    Frames(90);
    EXPECT_TRUE(waits.expired());
}

// A row of a list that listens while its window is shown and counts what it hears.
struct Row : UiComponent, IUICompBase {
    // Static, so the counts outlive the rows that are disposed. The test has to set them to zero
    // before it begins.
    static inline int shown, heard;
    void OnShown() override {
        shown++;
        // Registered under the row itself, and nothing here takes it back. The test below checks
        // that neither a row that is disposed nor one whose window is hidden hears any more.
        QEventMgr::I().addEvent("ring", this, [] { heard++; });
    }
};

TEST_F(Screen, PartsShareTheWindowsLifeAndMayDieEarlier) {
    auto* window = Add<Diary<UIWindow>>(UIId::TipsPop, UIType::Normal);
    UIManager::I().ShowUI(UIId::TipsPop);
    Frames(2);
    Row::shown = Row::heard = 0;
    Row *first = new Row, *second = new Row;
    for (Row* row : {first, second}) {
        window->contentPane()->AddChild(row);
        window->RegisterComp(row); // the window is shown already
    }
    // Registering a part with a window that is already shown has to call its OnShown at once, as
    // no later showing would.
    EXPECT_EQ(Row::shown, 2);
    first->Dispose(); // freed at the frame's end
    Frames(1);
    QEventMgr::I().dispatchEvent("ring");
    Frames(1);
    // Only the second row is left to hear it. A call to the first would reach freed memory or make
    // this 2.
    EXPECT_EQ(Row::heard, 1);
    UIManager::I().HideUI(UIId::TipsPop);
    Frames(2);
    QEventMgr::I().dispatchEvent("ring");
    Frames(1);
    // The second ring finds the window hidden, so the count stays where it was.
    EXPECT_EQ(Row::heard, 1);
}

TEST_F(Screen, ButtonsOpenWindowsWithTheirParameter) {
    UiButton* button = new UiButton;
    Pop* pop = Add<Pop>(UIId::TipsPop, UIType::Pop);
    // The parameter comes from a function, so it can be made at the tap rather than when the
    // button is set up.
    UIManager::I().Opens(button, UIId::TipsPop, [] { return std::any(7); });
    button->Clicked();
    Frames(1);
    EXPECT_EQ(std::any_cast<int>(pop->opened), 7);
    // The button was never given to a parent, so the test has to free it.
    delete button;
}

TEST_F(Screen, AnArrowStaysAtItsTargetAndGoesWithIt) {
    auto* list = new UiList;
    UiRoot::I().AddChild(list);
    UiComponent* row = list->AddRow("common/SampleUI");
    auto arrow = [&] { return row->Find<GuideArrow>("GuideArrow"); };
    // Tells whether a new arrow was made, so a second call for the same row says no.
    EXPECT_TRUE(GuideArrow::Point(row, true));
    EXPECT_FALSE(GuideArrow::Point(row, true)) << "it is there already";
    row->SetWidth(row->Width() / 2); // as the window settles
    Frames(1);
    // The arrow sits at the middle of the row's width and follows it within a frame: a row that
    // shrinks from 200 to 100 has its arrow at 50.
    EXPECT_EQ(arrow()->X(), row->Width() / 2);
    list->Clear();
    // The list hands out the same row object again. An arrow still hanging on it would point at
    // something it was never meant for.
    ASSERT_EQ(list->AddRow("common/SampleUI"), row) << "which shows something else now";
    EXPECT_FALSE(arrow());
    list->Dispose();
}

// On a card that is a button itself, and in a layer that isn't one, as the mine's.
TEST_F(Screen, ATapOnAnArrowMeansWhatItPointsAt) {
    for (UiComponent* holder : {static_cast<UiComponent*>(new UiButton), new UiComponent}) {
        auto* wear = new UiButton;
        UiRoot::I().AddChild(holder);
        holder->SetSize(200, 300);
        holder->AddChild(wear);
        // The button covers 50 to 150 across and 240 to 290 down, within the holder's 200 by 300.
        wear->SetPosition(50, 240);
        wear->SetSize(100, 50);
        GuideArrow* arrow = GuideArrow::Create(holder, {.off = {0, 220}});
        Frames(40); // it has come
        // The first three heights lie above the button, where only the arrow is, and 245 is on the
        // button itself. All four have to answer with the button, whether or not the holder is
        // one.
        for (float y : {130.f, 200.f, 230.f, 245.f}) EXPECT_EQ(WhatAnswers(UiRoot::I().HitTest({100, y})), wear) << y;
        wear->SetVisible(false);
        // With its target hidden, the arrow passes the tap on to the holder. For the plain
        // component the cast gives null, so there nothing at all may answer.
        EXPECT_EQ(WhatAnswers(UiRoot::I().HitTest({100, 200})), dynamic_cast<UiButton*>(holder));
        arrow->Dispose();
        holder->Dispose();
    }
}

TEST_F(Screen, WhatIsLeftOfAnArrowBuysNothingThatHasScrolledAway) {
    auto *list = new UiComponent, *content = new UiComponent;
    auto *next = new UiButton, *buy = new UiButton; // the next row lies below the arrow
    UiRoot::I().AddChild(list);
    list->SetSize(200, 300);
    list->SetScrolling(false, true);
    list->AddChild(content);
    content->SetSize(200, 900);
    // In the content, buy takes the heights 0 to 100 and next takes 100 to 200. The list shows 300
    // of 900.
    for (auto [row, y] : {std::pair(next, 100.f), std::pair(buy, 0.f)}) {
        content->AddChild(row);
        row->SetPosition(0, y);
        row->SetSize(200, 100);
    }
    GuideArrow::Create(buy, {.at = {0.5f, 1}, .off = {0, 20}, .way = ArrowPlace::Up});
    Frames(40);
    // This point lies on the next row, but the arrow below buy covers it, so the tap means buy.
    EXPECT_EQ(WhatAnswers(UiRoot::I().HitTest({100, 180})), buy);
    list->ScrollTo(0, 110);
    // After scrolling by 110, buy lies from -110 to -10, out of sight. Height 70 is the same spot
    // of the content as before, 70 + 110 = 180, but now the row that is seen there has to answer.
    EXPECT_EQ(WhatAnswers(UiRoot::I().HitTest({100, 70})), next);
    list->Dispose();
}

TEST_F(Screen, TheOldPlaceStaysWholeUntilTheLastOneWantedIsReady) {
    Pop* mine = Add<Pop>(UIId::Game, UIType::Normal);
    Pop* map = Add<Pop>(UIId::Main, UIType::Normal);
    Pop* shop = Add<Pop>(UIId::ShopUI, UIType::Normal);
    UIManager::I().ShowUI(UIId::Game);
    Frames(1);
    bool ready = false;
    // Stands in for the check whether a window's pictures are there. While it says no, a wanted
    // window waits unseen.
    UIManager::Rehearse = [&](auto&) { return ready; };
    for (UIId wish : {UIId::Main, UIId::ShopUI}) {
        UIManager::I().ShowUI(wish);
        Frames(30);
        // The old place must not vanish while the new one is waiting, or the screen would be
        // empty.
        EXPECT_TRUE(mine->IsSeen());
    }
    // The second wish has replaced the first before it was ready, so the map is never shown.
    EXPECT_FALSE(map->IsShowing());
    EXPECT_TRUE(shop->IsShowing());
    EXPECT_FALSE(shop->IsSeen());
    ready = true;
    Frames(1);
    EXPECT_TRUE(shop->IsSeen());
    EXPECT_FALSE(mine->IsShowing());
    // The hook is static and refers to a local variable, so it must not outlive this test.
    UIManager::Rehearse = nullptr;
}

TEST_F(Screen, APlaceThatLeadsElsewhereAsItIsFilledOpensTheNextTime) {
    struct Crossroads : UIWindow {
        UIId next = UIId::ShopUI;
        void OnShown() override {
            // The exchange clears next before the other window is asked for, so only the first
            // showing leads elsewhere.
            if (next != UIId::None) UIManager::I().ShowUI(std::exchange(next, UIId::None));
        }
    };
    UIManager& ui = UIManager::I();
    Add<Crossroads>(UIId::Main, UIType::Normal);
    Add<Full>(UIId::ShopUI, UIType::Normal);
    // The first visit ends in the shop, the second in the place itself. Being on top isn't enough:
    // the window also has to hang on the root, or nothing of it would be drawn.
    for (UIId there : {UIId::ShopUI, UIId::Main}) {
        ui.ShowUI(UIId::Main);
        Frames(3);
        EXPECT_EQ(ui.GetTopShownUI(), ui.GetUI(there));
        EXPECT_TRUE(ui.GetUI(there)->OnRoot());
    }
}

TEST_F(Screen, TheSampleWindowAnswersItsOpener) {
    UIManager& ui = UIManager::I();
    ui.InitAll();
    std::vector<bool> answers;
    auto ask = [&](const char* button) {
        // Writes down whether a result came, not which one. The parameter 5 should appear as text
        // in the window.
        ui.ShowUI(UIId::SampleUI, 5, [&](const std::any& result) { answers.push_back(result.has_value()); });
        Frames(30);
        EXPECT_EQ(uiFind("SampleUI/txt_desc").object->ShownText(), "5");
        Tap(button);
        Frames(30);
    };
    ask("SampleUI/btn_ok");
    ask("SampleUI/PopFrame/btn_close"); // says nothing: the last yes was for who asked then
    EXPECT_EQ(answers, (std::vector{true, false}));
}

TEST_F(Screen, TipsUseItemsOfTheirOwnAndTakeNoTaps) {
    UIManager& ui = UIManager::I();
    ui.ShowTip("too early"); // no tip window yet
    ui.InitAll();
    for (const char* tip : {"one", "two", "three"}) ui.ShowTip(tip);
    auto* window = ui.GetUI(UIId::CommonTip);
    // The same text as one of the three, so it adds no fourth item.
    ui.ShowTip("two"); // again: an impatient player reads it once
    EXPECT_EQ(window->contentPane()->ChildCount(), 3);
    // The tip window never counts as open, and a tap in the middle of the screen's width goes
    // through it.
    EXPECT_FALSE(ui.CheckUIOpen(UIId::CommonTip));
    EXPECT_EQ(UiRoot::I().HitTest({375, 333}), nullptr);
    Frames(40);
    EXPECT_EQ(window->contentPane()->ChildCount(), 1) << "the new one sends the others away";
    Frames(110);
    // By now 150 frames have passed, enough for a short tip. The longer one below is still there
    // after 230 and gone after 290.
    EXPECT_EQ(window->contentPane()->ChildCount(), 0);
    ui.ShowTip("Opens with tier 4 of Honey Hollow.");
    Frames(230);
    EXPECT_EQ(window->contentPane()->ChildCount(), 1) << "a longer one wants more time";
    Frames(60);
    EXPECT_EQ(window->contentPane()->ChildCount(), 0);

    ui.ShowUI(UIId::SampleUI, 5);
    Frames(30);
    bool enough = false;
    // Replaces the button's own action: it gives a tip as long as there isn't enough, and is
    // silent afterwards.
    uiFind("SampleUI/btn_ok").object->onClick.Set([&] {
        if (!enough) ui.ShowTip("Not enough cash to hire");
    });
    // The number is how many tips should be left after the tap. Two refusals leave one and not
    // two, and the tap that succeeds takes the old refusal away.
    for (int tips : {1, 1, 0}) { // refused, refused again, hired
        enough = tips == 0;
        Tap("SampleUI/btn_ok");
        Frames(40);
        EXPECT_EQ(window->contentPane()->ChildCount(), tips) << "what a button said is over once it answers otherwise";
    }
}

TEST_F(Screen, WhatATapWasToldStaysBehindInItsWindow) {
    UIManager& ui = UIManager::I();
    ui.InitAll();
    auto* tips = ui.GetUI(UIId::CommonTip);
    auto tell = [&] { ui.ShowTip("Opens with tier 4 of Honey Hollow."); };
    auto goOn = [&] { ui.ShowUI(UIId::SimplePop, SimplePopData{"save_title", "save_lost"}); };
    ui.ShowUI(UIId::SampleUI, 5);
    Frames(30);
    uiFind("SampleUI/PopFrame/btn_close").object->onClick.Set(goOn);
    // Taps and says whether a tip is still there 40 frames later, well before it would end by
    // itself.
    auto isLeftAfter = [&](const char* button) {
        Tap(button);
        Frames(40);
        return tips->contentPane()->ChildCount() > 0;
    };
    uiFind("SampleUI/btn_ok").object->onClick.Set(tell);
    EXPECT_TRUE(isLeftAfter("SampleUI/btn_ok"));
    // This tap opens another window, so the tip that belongs to the tap before has to go.
    EXPECT_FALSE(isLeftAfter("SampleUI/PopFrame/btn_close"));
    ui.HideUI(UIId::SimplePop);
    Frames(30);

    // Here one tap does both, the tip first and the window after it. The tip belongs to the new
    // window then and has to stay until that is closed.
    uiFind("SampleUI/btn_ok").object->onClick.Set([&] { tell(), goOn(); });
    EXPECT_TRUE(isLeftAfter("SampleUI/btn_ok")) << "it came with the new window";
    EXPECT_FALSE(isLeftAfter("SimplePop/PopFrame/btn_close")) << "and goes with it";

    tell(); // news
    // A tip that no tap has caused is not swept away by the next one.
    EXPECT_TRUE(isLeftAfter("SampleUI/PopFrame/btn_close"));
    ui.HideAllUI();
    // Long enough for the last tip to run out, so it doesn't hang over into the next test.
    Frames(300);
}

TEST_F(Screen, NoRewardIsLostWhenTwoCome) {
    UIManager& ui = UIManager::I();
    ui.InitAll();
    auto& queue = LocalData::GetComp<CompMessage>();
    // Empties the queue, since rewards left by an earlier test would mix with the three below.
    while (queue.PopMessageDataOnly()) {}
    DataMsgInfo first, second, third;
    // The numbers only serve to tell the three apart in the queue.
    first.propId = 1, second.propId = 2, third.propId = 3;
    ui.ShowUI(UIId::CommonPop, first);
    // The later request is the one shown, so the first reward has to go to the queue. The third
    // meets a card that is open and goes there as well. That leaves 1 and 3, in this order.
    ui.ShowUI(UIId::CommonPop, second); // in the same frame
    Frames(1);
    ui.ShowUI(UIId::CommonPop, third); // while it is shown
    Frames(1);
    ASSERT_TRUE(queue.NextMessageInfo());
    EXPECT_EQ(queue.PopMessageDataOnly()->propId, 1);
    ASSERT_TRUE(queue.NextMessageInfo());
    EXPECT_EQ(queue.PopMessageDataOnly()->propId, 3);
}

TEST_F(Screen, WhoLeavesDoesNotMeetTheVisitorThatWasOnItsWayButIsWarned) {
    UIManager& ui = UIManager::I();
    Add<Pop>(UIId::Game, UIType::Normal);
    Pop* map = Add<Pop>(UIId::Main, UIType::Normal);
    Pop* visitor = Add<Pop>(UIId::RandomEventUI, UIType::Pop);
    Pop* warning = Add<Pop>(UIId::CheatPop, UIType::Pop);
    Pop* lastWarning = Add<Pop>(UIId::WrongTimePopRelogin, UIType::Pop);
    ui.ShowUI(UIId::Game);
    Frames(1);
    bool ready = false;
    // Nothing is ready, so the three pops below are all still waiting when the player goes to the
    // map.
    UIManager::Rehearse = [&](auto&) { return ready; };
    ui.ShowUI(UIId::WrongTimePopRelogin);
    ui.ShowUI(UIId::CheatPop);
    ui.ShowUI(UIId::RandomEventUI);
    Frames(3); // their pictures are still on their way
    ui.ShowUI(UIId::Main);
    ready = true;
    // Looks after each single frame, because a visitor that flashed up and vanished would go
    // unnoticed at the end.
    for (int frame = 0; frame < 5; frame++) {
        Frames(1);
        EXPECT_FALSE(visitor->IsShowing());
    }
    EXPECT_TRUE(map->IsSeen());
    // Both warnings were waiting like the visitor but have to come through, and neither may push
    // out the other.
    EXPECT_TRUE(warning->IsSeen());
    EXPECT_TRUE(lastWarning->IsSeen());
    UIManager::Rehearse = nullptr;
}

TEST_F(Screen, ARewardThatWouldBeCutShortOrCoveredIsToldWhereThePlayerGoes) {
    UIManager& ui = UIManager::I();
    Add<Pop>(UIId::ShopUI, UIType::Normal);
    Add<Pop>(UIId::SetUI, UIType::Pop);
    Pop* map = Add<Pop>(UIId::Main, UIType::Normal);
    ui.InitAll();
    auto& queue = LocalData::GetComp<CompMessage>();
    while (queue.PopMessageDataOnly()) {}
    bool ready = false;
    UIManager::Rehearse = [&](auto&) { return ready; };
    queue.Add({.propId = 1});
    // One that takes the whole place and one that lies on top: in both cases the reward that was
    // waiting has to return to the queue. The same message goes round, taken out here and put back
    // by the manager.
    for (UIId next : {UIId::ShopUI, UIId::SetUI}) {
        ready = false;
        ui.ShowUI(UIId::CommonPop, *queue.PopMessageDataOnly());
        Frames(3); // its pictures are still on their way
        ui.ShowUI(next);
        ready = true;
        Frames(3);
        EXPECT_TRUE(ui.GetUI(next)->IsSeen());
        EXPECT_FALSE(ui.CheckUIOpen(UIId::CommonPop));
        // An ASSERT, because what is popped next is used without a check.
        ASSERT_TRUE(queue.NextMessageInfo());
    }
    // The third time the card is fully shown before the player is taken elsewhere. It is still
    // told again, with its number unchanged.
    ui.ShowUI(UIId::CommonPop, *queue.PopMessageDataOnly());
    Frames(3);
    ASSERT_TRUE(ui.GetUI(UIId::CommonPop)->IsSeen());
    ui.ShowUI(UIId::Main); // not by a tap: the card lies over all
    Frames(3);
    EXPECT_TRUE(map->IsSeen());
    ASSERT_TRUE(queue.NextMessageInfo());
    EXPECT_EQ(queue.PopMessageDataOnly()->propId, 1);
    UIManager::Rehearse = nullptr;
}

TEST_F(Screen, WhatFliesOverAPlaceStaysBehindWithIt) {
    UIManager& ui = UIManager::I();
    Add<Pop>(UIId::ShopUI, UIType::Normal);
    Add<Pop>(UIId::SetUI, UIType::Pop);
    int arrived = 0;
    // The callback runs once for each of the three pieces.
    FlyEffect::Play(FlyEffetParam().Count(3).CallBack([&] { arrived++; }));
    ui.ShowUI(UIId::SetUI);
    Frames(3);
    EXPECT_FALSE(uiTree("flyComp").empty());
    ui.ShowUI(UIId::ShopUI);
    Frames(3);
    // The pieces are gone from the screen with the place they flew over, but all three callbacks
    // still have to come.
    EXPECT_TRUE(uiTree("flyComp").empty());
    Frames(120);
    EXPECT_EQ(arrived, 3) << "somebody may wait for that";
}

TEST_F(Screen, AStarFliesToItsMineAlsoWhenOtherNewsFollowIt) {
    UIManager::I().InitAll();
    auto& queue = LocalData::GetComp<CompMessage>();
    while (queue.PopMessageDataOnly()) {}
    int mine = 0;
    // The event carries the number of the mine that the star belongs to.
    QEventMgr::I().addEvent(GameEvent::MainLandFlyStar, this, [&](const EventData& data) { mine = std::any_cast<int>(data); });
    UIManager::I().ShowUI(UIId::CommonPop, DataMsgInfo{.proType = PropertyType::GetStar, .propId = 6001});
    // A second reward waits behind the star. The card goes on to it by itself, and the star's
    // flight must not be lost over that.
    queue.Add({.proType = PropertyType::UnlockResearch});
    Frames(7 * 60);
    EXPECT_FALSE(queue.NextMessageInfo());
    EXPECT_EQ(mine, 6001);
    // The listener refers to a local variable, so it has to go before the test returns.
    QEventMgr::I().removeAllEvent(this);
}

TEST_F(Screen, WhoHasFinishedALandFindsTheNext) {
    UIManager::I().InitAll();
    NetUtils::AccountLogin("LandTest");
    GuideMgr::I().SetFuncOpen(FuncType::Mainland);
    Mainland land;
    // Finishes the first two lands by hand: each is unlocked and all its mines are entered as won.
    for (int id : {1, 2}) {
        land._UnlockBlock(id);
        auto& won = land.GetBlockInfo(id)->areaList;
        won.clear();
        for (auto& mine : DataCache::GetTable<TableMine>()) {
            if (mine.BlockId != id) continue;
            // Checked before each mine is added, while at least this one is still unfinished, so
            // no further land may be on offer yet.
            EXPECT_FALSE(land.BlockForSale());
            won.push_back(std::make_shared<BlockAreaInfo>(BlockAreaInfo{mine.MineId, id, LockState::Success, false}));
        }
    }
    UIManager::I().ShowUI(UIId::SuperSystemUI, SupperSystemUIType::Land);
    Frames(60);
    // With both lands complete, the first locked row is the third land, and its button has to
    // unlock it.
    Tap("SupperSystemUI/n2/list/LockMine[0]/btn_unlock");
    EXPECT_TRUE(land.GetBlockInfo(3));
    UIManager::I().HideAllUI();
    Frames(30);
}

// A guest's time may end while the player looks at him.
TEST_F(Screen, TheManagersShowAnotherTabOnceTheirOnlySuperManagerHasLeft) {
    UIManager::I().InitAll();
    NetUtils::AccountLogin("GuestTest");
    Calculation::I().EnterMine(GameCfg::FirstMineId);
    LocalData::GetComp<CompCash>().Add(CashType::Gold, 1e30);
    NetUtils::UnlockTier(GameCfg::FirstMineId, 1, BuyType::Cash, true);
    // Ordinary managers, so that the other tab has rows to show once the guest is gone.
    for (int i = 0; i < 12; i++) NetUtils::BuyManager(GameCfg::FirstMineId, AreaType::Miner, 1);
    const int guest = 5101;
    SuperManagers().AddSuperBoss(guest, 1);
    UIManager::I().ShowUI(UIId::SupervisorUI, SupervisorUIParam{AreaType::Miner, 1});
    Frames(90);
    Tap("BossUI/list_btn/SuperBossType");
    Frames(2);
    // Makes sure that the tab with the guest is really the one in view. Otherwise the check after
    // he has left would prove nothing.
    ASSERT_EQ(uiTree("BossUI/list/BossRow/txt_name").size(), 1u);

    SuperManagers().RemoveSuperBoss(guest);
    LocalData::Save();
    Frames(2);
    EXPECT_TRUE(uiTree("BossUI/list_btn/SuperBossType").empty());
    // The window must not stay on a tab that no longer exists with an empty list.
    EXPECT_FALSE(uiTree("BossUI/list/BossRow[0]").empty());
    UIManager::I().HideAllUI();
    Frames(30);
}

TEST_F(Screen, WhoIsAskedAboutTheCloudIsInvitedToTheGreaterGame) {
    UIManager::I().InitAll();
    PlayAWhile();
    auto& user = LocalData::GetUser();
    auto& mine = *LocalData::GetComp<CompMap>().GetAreaInfo();
    int& level = mine.tierInfos[0]->level;
    constexpr int Far = 1000000; // as many levels outweigh a rebuilt mine
    level += Far;
    mine.reviveLevel = 0;
    // The copy is taken with the raised level and no rebuilding. Each case then changes the
    // player's own game against it.
    const std::string cloud = user.toJson();
    user.Info.PartsLost = true;
    struct Case {
        const char* boundTo;
        int more, revives;
        bool load;
    };
    // In each case the player's game differs from the copy by more levels and revives rebuildings.
    // Five levels ahead invites him to keep it, ten behind to load. In the fifth case he is a
    // million levels behind but has rebuilt once, and keeping is still the invitation: rebuilding
    // counts before levels.
    for (auto& [boundTo, more, revives, load] : {Case{"a", 5, 0, false}, Case{"a", -10, 0, true}, Case{"", -Far, 0, true},
                                                 Case{"b", -Far, 0, true}, Case{"b", -Far, 1, false}, Case{"", 5, 0, false}}) {
        user.Info.BindID = boundTo;
        mine.reviveLevel = revives;
        level += more;
        LocalData::BindGameCenter({"a", "Ann", {}, cloud});
        UIManager::I().ShowUI(UIId::CloudSyncPop);
        Frames(30);
        auto* pop = UIManager::I().GetUI(UIId::CloudSyncPop);
        // Exactly one of the two buttons is marked, the one that leads to the greater game.
        EXPECT_EQ(pop->GetButton("btn_load")->Selected(), load) << boundTo << more;
        EXPECT_EQ(pop->GetButton("btn_cancle")->Selected(), !load);
        UIManager::I().HideUI(UIId::CloudSyncPop);
        Frames(30);
        // Takes back this case's difference, so the next one starts from the level in the copy.
        level -= more;
    }
    LocalData::LogOutGameCenter();
}

TEST_F(Screen, TheGreaterGameIsLostOnlyAfterOneMoreQuestion) {
    UIManager& ui = UIManager::I();
    ui.InitAll();
    PlayAWhile();
    auto& user = LocalData::GetUser();
    int& level = LocalData::GetComp<CompMap>().GetAreaInfo()->tierInfos[0]->level;
    const int before = level;
    const std::string cloud = user.toJson();
    user.Info.BindID = "a";
    user.Info.PartsLost = true; // so he is asked
    // Binds the account with the given copy in the cloud and shows the question about it. Called
    // while the question is open, it plays a copy that has changed in the meantime.
    auto meet = [&](const std::string& copy) {
        LocalData::BindGameCenter({"a", "Ann", {}, copy});
        ui.ShowUI(UIId::CloudSyncPop);
        Frames(60);
    };
    // The first question is still open, the second has gone, and neither the level, the copy nor
    // the account's state has moved.
    auto nothingHasChanged = [&](int here, const std::string& copy) {
        Frames(60);
        EXPECT_TRUE(ui.CheckUIOpen(UIId::CloudSyncPop));
        EXPECT_FALSE(ui.CheckUIOpen(UIId::BuyConfimPopInGame));
        EXPECT_EQ(level, here);
        EXPECT_EQ(CloudData::CloudString(), copy);
        EXPECT_EQ(user.AccountState, UserAccountState::SignGameCenter_Bind_Time_Diff);
    };
    // Five levels ahead, loading would lose the greater game; five behind, keeping would. The
    // button named here is the one that loses and has to lead to a second question.
    for (auto [more, loses] : {std::pair{5, "CloudSyncPop/btn_load"}, {-5, "CloudSyncPop/btn_cancle"}}) {
        SCOPED_TRACE(loses);
        level = before + more;
        meet(cloud);
        Tap(loses);
        Frames(60);
        Tap("BuyConfimPopInGame/btn_cancel");
        nothingHasChanged(before + more, cloud);

        Tap(loses);
        Frames(60);
        const std::string another = user.toJson(); // from another device, while he thinks
        meet(another);
        // The yes was meant for the copy he had been asked about. Since another one has come, it
        // must not be carried out on that.
        Tap("BuyConfimPopInGame/btn_buy");
        nothingHasChanged(before + more, another);
    }
    level = before + 5;
    meet(cloud);
    // He is five levels ahead and keeps his game, so nothing is lost and no second question may
    // appear.
    Tap("CloudSyncPop/btn_cancle"); // the green one
    Frames(60);
    EXPECT_FALSE(ui.CheckUIOpen(UIId::CloudSyncPop));
    EXPECT_FALSE(ui.CheckUIOpen(UIId::BuyConfimPopInGame));
    EXPECT_EQ(user.AccountState, UserAccountState::SignGameCenter_Bind_Same);
    LocalData::LogOutGameCenter();
}

TEST_F(Screen, AnAccountWithoutAGameIsAskedForOnlyOnce) {
    UIManager::I().InitAll();
    auto& user = LocalData::GetUser();
    user.Info.BindID = "a";
    LocalData::BindGameCenter({"b", "Bob", {}, ""});
    UIManager::I().ShowUI(UIId::CloudSyncPop);
    Frames(60);
    Tap("CloudSyncPop/btn_load");
    Frames(30);
    // One tap is enough: the question closes, and the binding moves from the old account to the
    // new one.
    EXPECT_FALSE(UIManager::I().CheckUIOpen(UIId::CloudSyncPop));
    EXPECT_EQ(user.Info.BindID, "b");
    LocalData::LogOutGameCenter();
}

TEST_F(Screen, ARewardLooksTheSameWhateverCameBefore) {
    UIManager& ui = UIManager::I();
    ui.InitAll();
    while (LocalData::GetComp<CompMessage>().PopMessageDataOnly()) {}
    // The same type comes first and last, with one between them that enlarges the icon to 1.3. If
    // the card kept that size, the third round would show it.
    for (auto type : {PropertyType::BuyActivityTime, PropertyType::OpenMainland, PropertyType::BuyActivityTime}) {
        ui.ShowUI(UIId::CommonPop, DataMsgInfo{.proType = type});
        Frames(60);
        UIWindow* card = ui.GetShownUI(UIId::CommonPop);
        ASSERT_TRUE(card);
        EXPECT_EQ(card->Need("shade")->Alpha(), 1);
        EXPECT_EQ(card->Need("activityIcon")->ScaleX(), type == PropertyType::OpenMainland ? 1.3f : 1);
        Frames(4 * 60); // it closes by itself
    }
}

// Also when a first purchase pays double: no gift looks like what costs far more.
TEST_F(Screen, GemsComeInTheHeapThatTheShopSellsForNoMore) {
    UIManager& ui = UIManager::I();
    ui.InitAll();
    while (LocalData::GetComp<CompMessage>().PopMessageDataOnly()) {}
    UiProblems::Clear();
    // Each pair is a number of gems and the picture expected for it: 2400 gems should come as
    // "icons/gems_3_big".
    for (auto [gems, heap] : {std::pair(10, 1), {160, 1}, {1000, 2}, {2400, 3}, {5200, 4}, {14000, 5}, {30000, 6}}) {
        const DataMsgInfo news{.proType = PropertyType::GetSuperCash, .propId = GameCfg::SuperCashId, .extraValue = double(gems)};
        ui.ShowUI(UIId::CommonPop, news);
        Frames(60);
        ASSERT_TRUE(ui.GetShownUI(UIId::CommonPop));
        EXPECT_EQ(ui.GetShownUI(UIId::CommonPop)->Need<UiLoader>("item/icon")->Url(),
                  "icons/gems_" + std::to_string(heap) + "_big")
            << gems;
        Frames(4 * 60); // it closes by itself
    }
    // A picture that can't be found would be reported here, so the names checked above also have
    // to exist.
    EXPECT_EQ(UiProblems::All(), std::vector<std::string>());
}

// Texts without room, and those too small to read on a phone.
static constexpr float SmallestLetters = 18;

static void FindOverflows(UiObject* object, std::string& found) {
    if (!object->Shown()) return;
    auto* text = dynamic_cast<UiText*>(object);
    if (text && !text->GetText().empty()) {
        std::string what = text->Path() + ": \"" + text->GetText() + "\"";
        // A digit first and an underscore in third place is how keys such as "17_pop_buy_confim"
        // begin. On the screen it means that the language table had no text for the key.
        if (isdigit(text->GetText()[0]) && text->GetText().find("_") == 2) found += "\nno text for " + what;
        if (text->Overflows()) found += "\n" + what;
        const bool countdown = what.find("/BtnEvent") != what.npos; // days with hours are long in Chinese
        // Half a unit of tolerance: letters of 17.5 pass, those of 17.4 are reported.
        if (float size = text->LetterSize(); size < SmallestLetters - 0.5f && !countdown)
            found += "\n" + std::to_string(int(size)) + " px: " + what;
    }
    auto* component = dynamic_cast<UiComponent*>(object);
    for (int i = 0; component && i < component->ChildCount(); i++) FindOverflows(component->ChildAt(i), found);
}

// The same text in the rows of a list, here in large letters and there in small ones.
static void FindUnevenLetters(UiObject* object, std::map<std::string, std::pair<float, std::string>>& sizes, std::string& found) {
    if (!object->Shown()) return;
    auto* text = dynamic_cast<UiText*>(object);
    if (text && !text->name.empty() && !text->GetText().empty() && !isdigit(text->GetText()[0])) { // figures may shrink
        // With the row numbers cut out of the path, the same text field of all rows shares one
        // entry.
        const std::string path = text->Path(), place = std::regex_replace(path, std::regex("\\[\\d+\\]"), "");
        const float size = text->LetterSize();
        // The first row to come sets the size and stays the measure for those after it, as
        // try_emplace never overwrites.
        auto& [other, what] = sizes.try_emplace(place, size, text->GetText()).first->second;
        // Up to 15 per cent is tolerated. Against letters of 20, 22 pass, while 24 are more than
        // 23 and are reported.
        if (std::max(size, other) > 1.15f * std::min(size, other))
            found += "\n" + std::to_string(size) + " and " + std::to_string(other) + " px: " + path + ": \"" + text->GetText() +
                     "\" and \"" + what + "\"";
    }
    auto* component = dynamic_cast<UiComponent*>(object);
    for (int i = 0; component && i < component->ChildCount(); i++) FindUnevenLetters(component->ChildAt(i), sizes, found);
}

// Lists that go on, though they end between two rows: nobody looks for more there.
static void FindSilentEnds(UiObject* object, std::string& found) {
    if (!object->Shown()) return;
    auto* list = dynamic_cast<UiList*>(object);
    constexpr float Seen = 15; // of a row, or missing of it
    for (bool sideways : {false, true}) {
        if (!list || !list->CanScroll(sideways)) continue;
        // The far edge of what is visible, measured in the list's content.
        const float end = sideways ? list->ScrollX() + list->Width() : list->ScrollY() + list->Height();
        // If no more than a sliver of 15 lies beyond the edge, there is nothing to look for and
        // the end counts as clear.
        bool cut = (sideways ? list->ContentSize().x : list->ContentSize().y) < end + Seen;
        for (int i = 0; i < list->Count(); i++) {
            auto* row = list->Row(i);
            if (!row || !row->Shown()) continue;
            const float from = sideways ? row->X() : row->Y(), size = sideways ? row->Width() : row->Height();
            // One row has to show at least a little and lack at least a little. With the edge at
            // 600, a row from 580 to 680 qualifies, while one from 590 shows too little of itself.
            cut = cut || (from < end - Seen && from + size > end + Seen);
        }
        if (!cut) found += "\n" + list->Path() + " ends between two rows";
    }
    auto* component = dynamic_cast<UiComponent*>(object);
    for (int i = 0; component && i < component->ChildCount(); i++) FindSilentEnds(component->ChildAt(i), found);
}

// Opening a window checks only the pages that it turns to at once.
TEST(Pages, EachThatTheCodeNamesIsInSomePackage) {
    // Reads each file with the given ending below a folder of the sources and hands over its whole
    // text.
    auto each = [](const std::string& folder, const std::string& ending, auto visit) {
        for (auto& entry : std::filesystem::recursive_directory_iterator(SourceDir() + "/" + folder))
            if (entry.path().extension() == ending) {
                std::stringstream text;
                text << std::ifstream(entry.path()).rdbuf();
                visit(text.str());
            }
    };
    auto all = [](const std::string& text, const char* pattern, auto visit) {
        // Needs a name of its own: the iterators keep a pointer to the expression, so a temporary
        // would be gone while they run.
        const std::regex wanted(pattern);
        for (std::sregex_iterator at(text.begin(), text.end(), wanted), end; at != end; ++at) visit((*at)[1].str());
    };
    std::set<std::string> known;
    each("assets/ui", ".xml", [&](const std::string& text) {
        // The inner call splits the attribute at its commas, and each part counts as a known page.
        all(text, "<controller[^>]* pages=\"([^\"]*)\"",
            [&](const std::string& pages) { all(pages, "([^,]+)", [&](const std::string& page) { known.insert(page); }); });
    });
    int named = 0;
    each("src", ".cpp", [&](const std::string& text) {
        all(text, "(?:SetPage|SelectPage|Shows)\\(([^;]*)\\)", [&](const std::string& call) {
            // Finds the names written as literals at the start of the argument or after a ? or a
            // colon. A call with open ? "up" : "down" gives both. Pages given by number or by a
            // variable are not looked at.
            all(call, "(?:^|[?:]\\s*)\"([^\"]*)\"", [&](const std::string& page) {
                named++;
                EXPECT_TRUE(known.count(page)) << call;
            });
        });
    });
    // If the patterns ever stopped matching, the test would pass without having checked anything.
    EXPECT_GT(named, 0);
}

// Opens every window that the game has, in each language on a phone, a long phone and a tablet. Whatever it misses in
// its package, pictures or texts fails here, and so do a text without room and two buttons in each other's way.
class EveryWindow : public Screen, public testing::WithParamInterface<std::pair<float, float>> {};

TEST_P(EveryWindow, FindsWhatItNeeds) {
    LoadFonts();
    UIManager& ui = UIManager::I();
    ui.InitAll();
    // The three shapes come from the list of instances below, as width and height.
    screen = {GetParam().first, GetParam().second};
    for (const QLanguageInfo& language : QLocalization::LangList()) {
        QLocalization::SetLanguage(language.Id);
        QEventMgr::I().dispatchEvent(GameEvent::LanguageChange);
        Frames(1);
        for (UIId id : ui.RegisteredUIs()) {
            std::string name = ui.GetUI(id)->GetUIName(), faults;
            PlayAWhile(); // some windows change the player
            // Cleared after the player has been prepared and read only after the window is hidden
            // again, so problems while it closes count as well.
            UiProblems::Clear();
            ui.ShowUIByID(id, SampleParams()[id]);
            Frames(id == UIId::Loading ? 2 : 90); // it goes on by itself
            if (UIWindow* shown = ui.GetShownUI(id)) {
                FindOverflows(shown, faults);
                FindSilentEnds(shown, faults);
                std::map<std::string, std::pair<float, std::string>> sizes;
                // The map of sizes belongs to this one window, so letters are only compared within
                // it.
                FindUnevenLetters(shown, sizes, faults);
                for (const std::string& crossing : uiCrossings(*shown)) faults += "\n" + crossing;
            } else if (id != UIId::CommonTip && id != UIId::ShadeNode && id != UIConfig::Pop("Board"))
                ADD_FAILURE() << name << " closed at once: does it need a sample in Samples.h?";
            ui.HideAllUI();
            Frames(25);
            EXPECT_EQ(faults, "") << name << " in " << language.LanguageName;
            for (const std::string& problem : UiProblems::All()) ADD_FAILURE() << name << ": " << problem;
        }
    }
}
INSTANTIATE_TEST_SUITE_P(Shapes, EveryWindow, testing::Values(std::pair(750, 1334), std::pair(750, 1668), std::pair(1000, 1334)));

TEST_F(Screen, TheListsOfAGrownGameShowThatTheyGoOn) {
    LoadFonts();
    UIManager::I().InitAll();
    PlayAWhile();
    // Enough of each currency for all the managers, planets and mines that follow, so the lists
    // grow beyond the screen.
    for (auto& cash : DataCache::GetTable<TableCashType>()) LocalData::GetComp<CompCash>().Clear(cash.CashType, 1e90);
    for (int i = 0; i < 30; i++) NetUtils::BuyManager(GameCfg::FirstMineId, AreaType::Miner, 1);
    for (auto* planet : MapLogic::Planets()) {
        NetUtils::UnlockMap(UnlockType::Map, planet->MapId, BuyType::Cash);
        for (auto& mine : DataCache::GetTable<TableMine>())
            if (mine.MapId == planet->MapId) NetUtils::UnlockMap(UnlockType::Area, mine.MineId, BuyType::Cash);
    }
    // If the purchases had failed, the lists would be short and the test would pass for nothing.
    ASSERT_GT(LocalData::GetComp<CompMap>().mapList.size(), 1u);
    for (int piece : {1102, 1103, 1201, 1202, 1203, 1301, 1302, 1303}) LocalData::GetComp<CompExhibits>().GMAddCollage(piece);
    // A list's edge falls on another part of its rows at each height, so a row cut well on one
    // screen may end exactly at the edge on the next.
    for (float height : {1334, 1500, 1583, 1625, 1667, 1750}) { // from 16:9 to 21:9
        screen = {750, height};
        for (UIId id : {UIId::SupervisorUI, UIId::BadgesUI, UIId::BadgesPop, UIId::ExhibitsUI}) {
            std::string faults;
            UIManager::I().ShowUI(id, SampleParams()[id]);
            Frames(90);
            FindSilentEnds(UIManager::I().GetShownUI(id), faults);
            EXPECT_EQ(faults, "") << height;
            UIManager::I().HideAllUI();
            Frames(30);
        }
    }
}

TEST_F(Screen, ACounterThatWaitsForCoinsShowsWholeOnes) {
    NetUtils::AccountLogin("Counter");
    auto& cash = LocalData::GetComp<CompCash>();
    cash.Clear(CashType::GreenChip, 10);
    auto* counter = UIConfig::Create<CurrencyItem>();
    UiRoot::I().AddChild(counter);
    counter->UpdateIconType(CurrencyItemCashType::Research, int(CashType::GreenChip));
    auto* number = counter->Find<UiText>("txt_value");
    // The width of "10", two digits, as the measure for the checks below.
    const float two = number->TextSize().x;
    cash.Add(CashType::GreenChip, 9);
    counter->RefreshPrices();
    Frames(5); // on its way to 19
    // Called while the number is still rolling. It has to settle on a whole one, since a text like
    // "14.5" would be much wider than two digits.
    counter->AwaitCoins();
    cash.Add(CashType::GreenChip, 9);
    counter->RefreshPrices();
    Frames(1);
    EXPECT_LT(number->TextSize().x, two * 1.25f) << "a part of a coin";
    cash.Clear(CashType::GreenChip, 8);
    counter->RefreshPrices();
    // Checked without another frame: the single digit 8 is about half as wide as "10", so the
    // lower number has to be there at once.
    EXPECT_LT(number->TextSize().x, two * 0.75f) << "what is spent doesn't linger";
    counter->Dispose();
}
