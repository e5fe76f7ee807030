// The UI toolkit: package files, controllers, transitions, lists, fingers.
#include "engine/ui/Ui.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/Localization.h"
#include "engine/time/Tween.h"
#include "engine/ui/UiInspect.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <numeric>

namespace {
// Checks the UI toolkit from outside: a test writes a small XML component into a temporary overlay
// folder, has UiPackage build it, hangs it under the UiRoot singleton and then plays fingers,
// wheel, keys and time against it. Nothing moves by itself; Frames drives the clock, the tweens,
// the root and the input in a fixed order, while Tap and Drag are scripts on top of it. The root,
// the package cache and the problem list outlive a test, so SetUp and TearDown reset the cache,
// the overlay and the root's size. Coordinates are those of a root of 750 by 1334, and times come
// from frame counts, 60 frames to a second unless a test passes another length.
class UiTest : public testing::Test {
protected:
    // The process id in the name keeps test processes that run side by side out of each other's
    // files.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("ui-test-" + std::to_string(getpid()));
    Input input;

    void SetUp() override {
        // What an earlier test read goes first: many tests write the same item name "Item" with
        // other contents.
        UiPackage::Forget();
        UiProblems::Clear();
        std::filesystem::create_directories(folder / "ui/test");
        Files::setOverlay(folder.string());
        // The size is set anew for each test because the root is shared, and one of the tests
        // changes it.
        UiRoot::I().Resize(750, 1334);
    }
    void TearDown() override {
        // The overlay is switched off before its folder is deleted, so no later lookup is sent to
        // files that have gone.
        Files::setOverlay("");
        UiPackage::Forget();
        std::filesystem::remove_all(folder);
    }
    // Writes the XML as test/<item>, builds it and puts it on the root, above what was added
    // before. A file that another one names in src or row must therefore be made first, and making
    // it also puts one instance of it on the screen. The result is null if the root element is of
    // another kind than T.
    template <class T = UiComponent> T* Make(const std::string& xml, const std::string& item = "Item") {
        // The stream is a temporary, so it is flushed and closed at the end of this statement,
        // before Create reads the file.
        std::ofstream(folder / "ui/test" / (item + ".xml")) << xml;
        UiComponent* made = UiPackage::Create("test", item);
        EXPECT_NE(made, nullptr);
        if (made) UiRoot::I().AddChild(made);
        return dynamic_cast<T*>(made);
    }
    // Runs whole frames. Input given between two calls waits for the first Update of the next one,
    // and several events given before it arrive in the same frame.
    void Frames(int count, float dt = 1 / 60.f) {
        for (int i = 0; i < count; i++) {
            Clock::frame(dt);
            UpdateTweens(dt);
            UiRoot::I().Update(dt, input);
            // The input closes its frame last, after the root has read it; otherwise the events
            // would be gone before anything saw them.
            input.EndFrame(dt);
        }
    }
    // Takes four frames, about 0.07 s: two with the finger down and two after it has left. Tests
    // that count pauses between taps add these four.
    void Tap(float x, float y) {
        input.Down(0, {x, y});
        Frames(2);
        input.Up(0, {x, y});
        Frames(2);
    }
    // Takes twelve frames: one for the press, ten equal steps and one for the release. The finger
    // still moves at its last step, so a scrolling page is thrown and doesn't just stop.
    void Drag(Vec2 from, Vec2 to) {
        input.Down(0, from);
        Frames(1);
        for (int i = 1; i <= 10; i++) {
            input.Move(0, from + (to - from) * (i / 10.f));
            Frames(1);
        }
        input.Up(0, to);
        Frames(1);
    }
};
} // namespace

// A look is kept as a difference from the element's own values, not as a fixed state, so code may
// move a part on any page. Conditions separated by a space in show must hold together.
TEST_F(UiTest, ControllerPagesShapeTheirChildren) {
    auto* item = Make(R"(<component w="200" h="100">
        <controller name="type" pages="small,big"/><controller name="lock" pages="open,shut"/>
        <text name="a" x="10" y="20" w="100" h="30" text="one"><look when="type=big" y="50" text="two" alpha="0.5"/></text>
        <graph name="b" w="10" h="10" show="type=big lock=open"/></component>)");
    UiText* a = item->Need<UiText>("a");
    UiObject* b = item->Need("b");
    int told = 0;
    UiController* type = item->NeedController("type");
    type->onChange = [&] { told++; };
    EXPECT_FALSE(b->Shown());

    a->SetY(25); // moved by code: the page moves it from there
    type->SetPage(1);
    // SetPage is the silent way for code; only SelectPage tells onChange, and only if the page
    // really changes.
    EXPECT_EQ(told, 0);
    // The look moves y from 20 to 50, which is 30 more; added to the 25 set by code this gives 55.
    EXPECT_FLOAT_EQ(a->Y(), 55);
    EXPECT_EQ(a->GetText(), "two");
    EXPECT_FLOAT_EQ(a->Alpha(), 0.5f);
    EXPECT_TRUE(b->Shown());
    item->NeedController("lock")->SetPage("shut");
    // The type is still big, but with lock=shut one of the two conditions fails.
    EXPECT_FALSE(b->Shown());

    type->SelectPage(0);
    type->SelectPage(0);
    // The second call selects the page that is already there, so it tells nothing.
    EXPECT_EQ(told, 1);
    EXPECT_FLOAT_EQ(a->Y(), 25);
    EXPECT_EQ(a->GetText(), "one");
    EXPECT_TRUE(UiProblems::All().empty());
}

// Looks of different controllers can touch the same property. Their order in the XML decides, not
// the order in which the pages were turned.
TEST_F(UiTest, OfTwoLooksTheLastCounts) {
    auto* item = Make(R"(<component w="200" h="100">
        <controller name="size" pages="big,small"/><controller name="place" pages="low,high"/>
        <graph name="a" y="10" w="10" h="10"><look when="size=big" y="50"/><look when="place=high" y="70"/></graph></component>)");
    UiObject* a = item->Need("a");
    // The first page is in force from the start, so size=big already puts y at 50.
    EXPECT_FLOAT_EQ(a->Y(), 50);
    item->NeedController("place")->SetPage("high");
    EXPECT_FLOAT_EQ(a->Y(), 70);
    item->NeedController("size")->SetPage("small");
    // The look for size has ended, but the later one still holds its 70; only when that ends too
    // does the element's own 10 return.
    EXPECT_FLOAT_EQ(a->Y(), 70);
    item->NeedController("place")->SetPage("low");
    EXPECT_FLOAT_EQ(a->Y(), 10);
}

// A change given where a component is used replaces the part's basic value, and the page's look
// lies over it. Back on "ahead" the text has to be the changed "chest", not the "lock" of the
// component's own file.
TEST_F(UiTest, AChangedPartKeepsItsOwnLookAfterAPage) {
    Make(R"(<component w="90" h="90"><controller name="state" pages="ahead,now"/>
        <text name="goal" w="90" h="30" text="lock"><look when="state=now" text="pickaxe"/></text></component>)",
         "Step");
    auto* last = Make(R"(<component w="90" h="90">
        <component name="step" src="test/Step"><change name="goal" text="chest"/></component></component>)")
                     ->Need<UiComponent>("step");
    // The third round is the one that matters: it returns to the first page after a look has
    // overwritten the text.
    for (std::string page : {"ahead", "now", "ahead"}) {
        last->NeedController("state")->SetPage(page);
        EXPECT_EQ(last->Need<UiText>("goal")->GetText(), page == "now" ? "pickaxe" : "chest");
    }
}

// A button with picks turns the controller to its page when tapped, and shows itself selected as
// long as the controller is on that page, also if another button changed it.
TEST_F(UiTest, TabsPickAPage) {
    auto* item = Make(R"(<component w="300" h="100"><controller name="tab" pages="a,b"/>
        <button name="one" w="100" h="100" picks="tab=a"/><button name="two" x="100" w="100" h="100" picks="tab=b"/></component>)");
    UiController* tab = item->NeedController("tab");
    int seen = -1;
    item->Need<UiButton>("two")->onClick.Add([&] { seen = tab->Page(); });
    EXPECT_TRUE(item->Need<UiButton>("one")->Selected());
    Tap(150, 50);
    EXPECT_EQ(seen, 1); // the page has changed when the click arrives
    EXPECT_FALSE(item->Need<UiButton>("one")->Selected());
    EXPECT_TRUE(item->Need<UiButton>("two")->Selected());
}

// The Need calls report what is missing and still return something that can be called, so a
// mistake in a package file costs a part and not the program. Find asks without reporting and
// returns null.
TEST_F(UiTest, MissingPartsAreReportedAndHarmless) {
    auto* item = Make(R"(<component w="10" h="10"><text name="a"/></component>)");
    EXPECT_EQ(item->Find<UiButton>("a"), nullptr); // another kind counts as missing
    item->Need<UiButton>("b")->SetTitle("x");
    item->NeedController("c")->SetPage(1);
    bool done = false;
    item->NeedTransition("t")->Play([&] { done = true; });
    Frames(1);
    EXPECT_TRUE(done); // whoever waits for a missing transition isn't left waiting
    // One report each for b, c and t. The failed Find above adds none.
    EXPECT_EQ(UiProblems::All().size(), 3u);
}

// A text that looks like a bare key, lower-case words joined by underscores, is taken for a
// missing translation. Capitals, spaces or a dot make it an ordinary text, and what the player
// typed is left alone even if it has that form.
TEST_F(UiTest, ATextsNameInItsPlaceIsReportedUnlessThePlayerTypedIt) {
    auto* item = Make(R"(<component w="200" h="50"><text name="a" w="90" h="50"/><input name="i" w="90" h="50"/></component>)");
    for (auto text : {"Costs 5", "x_1.png", "a_b c", "needs_a_sentence"}) item->Need<UiText>("a")->SetText(text);
    item->Need<UiInput>("i")->Type("gold_digger");
    item->Need<UiText>("i")->SetText("gold_digger"); // as he left it
    // The count of one covers the input too: asking for it as a UiText works, or that would have
    // been reported as well.
    ASSERT_EQ(UiProblems::All().size(), 1u);
    EXPECT_NE(UiProblems::All()[0].find("needs_a_sentence"), std::string::npos);
}

// Pins turn a change of the parent's size into a change of the child. Here the parent grows by 100
// in width and 50 in height.
TEST_F(UiTest, ChildrenFollowTheEdgesTheyArePinnedTo) {
    auto* item = Make(R"(<component w="100" h="100"><graph name="end" x="80" y="80" w="10" h="10" pin="right bottom"/>
        <graph name="all" x="10" y="10" w="80" h="80" pin="fill"/><graph name="mid" x="45" y="0" w="10" h="10" pin="center"/></component>)");
    item->SetSize(200, 150);
    // Pinned to the right and bottom edges it keeps its size and moves by the whole growth: 80 +
    // 100 and 80 + 50.
    EXPECT_FLOAT_EQ(item->Need("end")->X(), 180);
    EXPECT_FLOAT_EQ(item->Need("end")->Y(), 130);
    // Pinned to fill, it keeps its distance to both sides, so the width takes the growth: 80 +
    // 100.
    EXPECT_FLOAT_EQ(item->Need("all")->Width(), 180);
    // A centred child moves by half the growth: 45 + 50.
    EXPECT_FLOAT_EQ(item->Need("mid")->X(), 95);
    // A short screen gives width instead of cutting the window.
    UiRoot::I().Resize(750, 1125);
    EXPECT_FLOAT_EQ(UiRoot::I().Height(), 1334);
    // The height stays at 1334, so the width is scaled by 1334 / 1125: 750 becomes about 889.
    EXPECT_GT(UiRoot::I().Width(), 880);
}

// A completion handler belongs to one Play. It is called when that run reaches its end, and not if
// the run is replaced, stopped or loses its place on the screen.
TEST_F(UiTest, TransitionsRunLabelsAndEndOnce) {
    auto* item = Make(R"(<component w="100" h="100"><graph name="g" w="10" h="10"/>
        <transition name="t"><key at="0" of="g" alpha="0" dx="100"/><key at="0.5" of="g" alpha="1" dx="0" ease="linear"/>
        <label at="0.25" name="half"/></transition></component>)");
    UiTransition* t = item->NeedTransition("t");
    int half = 0, done = 0;
    t->SetHook("half", [&] { half++; });
    t->Play([&] { done++; });
    // Play applies the keys at time 0 at once, without waiting for a frame, so the first picture
    // doesn't show the old state.
    EXPECT_FLOAT_EQ(item->Need("g")->Alpha(), 0);
    // 20 frames are 0.33 s: past the label at 0.25, but before the end at 0.5.
    Frames(20);
    EXPECT_EQ(half, 1);
    EXPECT_EQ(done, 0);
    t->Play([&] { done += 10; }); // restarted: only the new completion counts
    Frames(40);
    EXPECT_EQ(half, 2);
    // The first run's handler would have made this 11.
    EXPECT_EQ(done, 10);
    t->Play([&] { done++; });
    t->Stop();
    Frames(40);
    EXPECT_EQ(done, 10);
    t->Play([&] { done++; });
    item->RemoveFromParent(); // off the screen: ends silently
    Frames(40);
    EXPECT_EQ(done, 10);
    EXPECT_FALSE(t->Playing());
    // Once taken from its parent the component isn't deleted by the root any more, so the test has
    // to do it.
    delete item;
}

// A frame can step over several labels or over the end of a round. The labels in between must
// still be called, in order, and the time that is left over goes on into the next round.
TEST_F(UiTest, ALoopCallsAllItsLabelsInEachRound) {
    auto* item = Make(R"(<component w="100" h="100"><graph name="g" w="10" h="10"/>
        <transition name="t" loop="true"><label at="0" name="start"/><label at="0.01" name="soon"/><label at="0.5" name="end"/>
        <key at="0" of="g" dx="0"/><key at="0.5" of="g" dx="100" ease="linear"/></transition></component>)");
    UiTransition* t = item->NeedTransition("t");
    std::string log;
    // The label is captured by value because the loop variable is gone when the hook runs.
    for (const char* label : {"start", "soon", "end"}) t->SetHook(label, [&log, label] { log += label + std::string(" "); });
    for (bool back : {false, true})
        for (float frame : {0.04f, 0.3f, 1.2f}) { // short, long, and longer than a round
            // Cleared before Play, so that a label at the very start of the run is counted as
            // well.
            log.clear();
            back ? t->PlayBack() : t->Play();
            // The three frame lengths add up to between 1.12 and 1.2 s. With rounds of 0.5 s that
            // is two whole ones and the beginning of a third.
            for (float time = 0; time < 1.1f; time += frame) Frames(1, frame);
            // Forwards the third round has passed the labels at 0 and 0.01. Backwards it begins
            // with the one at 0.5 and would reach 0.01 only after 0.49 s more.
            const std::string rounds = back ? "end soon start end soon start end " : "start soon end start soon end start soon ";
            EXPECT_EQ(log, rounds) << frame;
            // In the middle of a round the shift must lie short of its end value, also when one
            // frame was longer than the round.
            EXPECT_LT(item->Need("g")->GetProp(UiProp::ShiftX).n[0], 100);
        }
}

// Of two components on the same spot the one added later gets the tap, unless a sort order says
// otherwise. uiFind explains in words why a tap wouldn't reach an object.
TEST_F(UiTest, TapsReachWhatLiesOnTop) {
    int low = 0, high = 0;
    auto* a = Make(R"(<component w="300" h="300"><button name="b" w="100" h="100"/></component>)", "A");
    a->Need<UiButton>("b")->onClick.Add([&] { low++; });
    a->Need<UiButton>("b")->onClick.Add([&] { low++; }, this);
    a->Need<UiButton>("b")->onClick.Add([&] { low++; }, this); // the same key: kept once
    Tap(50, 50);
    // One handler without a key and one under the key make two calls for a single tap.
    EXPECT_EQ(low, 2);

    auto* over = Make(R"(<component w="300" h="300"><graph name="g" w="100" h="100" solid="true"/></component>)", "B");
    over->Need("g")->onClick.Add([&] { high++; });
    EXPECT_EQ(uiFind("A/b").problem, "covered by B/g");
    Frames(30); // another tap, not a double one
    Tap(50, 50);
    EXPECT_EQ(low, 2);
    EXPECT_EQ(high, 1);
    a->SetSortOrder(5);
    Frames(30);
    Tap(50, 50);
    // With the sort order A lies above B again, so its two handlers add two more.
    EXPECT_EQ(low, 4);
    a->SetTouchable(false); // lets taps through
    EXPECT_EQ(uiFind("A/b").problem, "untouchable by A");
    Frames(30);
    Tap(50, 50);
    EXPECT_EQ(high, 2);
}

// The finger is held for ten frames so that the button has time to shrink. The points lie two or
// three units inside the full 600 by 400, so the hit has to be judged by the unshrunk size.
TEST_F(UiTest, AButtonIsTappedUpToItsEdges) { // though it shrinks under the finger
    auto* button = Make<UiButton>(R"(<button w="600" h="400"/>)");
    int clicks = 0;
    button->onClick.Add([&] { clicks++; });
    for (Vec2 at : {Vec2{2, 200}, Vec2{597, 200}, Vec2{300, 2}, Vec2{300, 397}}) {
        input.Down(0, at);
        Frames(10);
        input.Up(0, at);
        Frames(20);
    }
    EXPECT_EQ(clicks, 4);
    input.Down(0, {590, 200}); // and left by sliding off it
    Frames(10);
    input.Move(0, {640, 200});
    // 640 is 40 units beyond the right edge, and that counts as leaving.
    Frames(1);
    input.Up(0, {640, 200});
    Frames(1);
    EXPECT_EQ(clicks, 4);
}

// The same press can become a click, a long press or a drag, and only one of them. Leaving the
// button ends the click, and a hold that has been called replaces it.
TEST_F(UiTest, FingersDragHoldAndLeave) {
    auto* item = Make(R"(<component w="700" h="700"><button name="b" w="100" h="100"/>
        <graph name="d" x="200" w="50" h="50" solid="true" drag="true"/><graph name="target" x="400" w="200" h="200" solid="true"/></component>)");
    auto* button = item->Need<UiButton>("b");
    int clicks = 0, held = 0, ended = 0;
    button->onClick.Add([&] { clicks++; });
    Drag({50, 50}, {300, 600}); // left the button: no click
    EXPECT_EQ(clicks, 0);
    // In order: the delay before the first call, the time between calls, the call itself, and what
    // is called once when the finger leaves.
    button->longPress = {0.5f, 0.1f, [&] { held++; }, [&] { ended++; }};
    input.Down(0, {50, 50});
    // 58 frames are 0.97 s: calls from 0.5 s on at every 0.1 s make about five, and four leaves
    // room for rounding.
    Frames(58);
    input.Up(0, {50, 50});
    Frames(2);
    EXPECT_GE(held, 4);
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(clicks, 0); // a long press is no click

    UiObject* dropped = nullptr;
    item->Need("target")->onDrop = [&](UiObject* what) { dropped = what; };
    Drag({220, 20}, {500, 100});
    EXPECT_EQ(dropped, item->Need("d"));
    // The piece follows the finger's way and doesn't jump to its centre: 200 + (500 - 220) = 480.
    EXPECT_NEAR(item->Need("d")->X(), 480, 1);
}

// Dispose has to cut the ties that the root holds to parts deep inside the disposed component, the
// dragged object and the focused field, before another event can reach them.
TEST_F(UiTest, WhatIsDisposedLeavesTheFingerAndTheKeyboardAtOnce) {
    auto* item = Make(R"(<component w="700" h="700"><component name="box" w="700" h="700">
        <graph name="d" w="50" h="50" solid="true" drag="true"/><input name="i" y="100" w="200" h="50"/></component></component>)");
    int moves = 0, ends = 0;
    bool keyboard = false;
    // The root keeps this handler after the test, and it writes to a local variable; that is why
    // it is cleared on the last line.
    UiRoot::I().onFocus = [&](bool on) { keyboard = on; };
    item->Need("box/d")->onDragMove.Add([&] { moves++; });
    item->Need("box/d")->onDragEnd.Add([&] { ends++; });
    Tap(50, 120);
    EXPECT_TRUE(keyboard);
    UiRoot::I().SetFocus(item->Need<UiInput>("box/i"));
    input.Down(0, {20, 20});
    Frames(1);
    // Set again after the press on the other part, so that the field surely has the keyboard when
    // its box goes.
    UiRoot::I().SetFocus(item->Need<UiInput>("box/i"));
    input.Move(0, {60, 20});
    Frames(1);
    EXPECT_EQ(moves, 1);
    item->Need("box")->Dispose(); // as a window that closes
    // No frame has run since Dispose: the keyboard is closed within the call itself.
    EXPECT_FALSE(keyboard);
    input.Move(0, {200, 20});
    Frames(1);
    input.Up(0, {300, 20});
    Frames(1);
    EXPECT_EQ(moves, 1);
    // The drag is dropped without an end. Its handlers belonged to what has gone.
    EXPECT_EQ(ends, 0);
    UiRoot::I().onFocus = nullptr;
}

// Two thumbs lifted in the same frame must not buy twice, nor buy and close at the same time. The
// first round puts both on one button, the second on two.
TEST_F(UiTest, FingersLiftedTogetherClickOnce) {
    auto* item = Make(
        R"(<component w="700" h="700"><button name="buy" w="300" h="100"/><button name="x" y="200" w="300" h="100"/></component>)");
    int clicks = 0;
    for (const char* name : {"buy", "x"}) item->Need<UiButton>(name)->onClick.Add([&] { clicks++; });
    for (float second : {50.f, 250.f}) {
        clicks = 0;
        for (int finger : {0, 1}) input.Down(finger, {100.f + 60 * float(finger), finger ? second : 50});
        Frames(3);
        for (int finger : {0, 1}) input.Up(finger, {100.f + 60 * float(finger), finger ? second : 50});
        Frames(3);
        EXPECT_EQ(clicks, 1);
    }
}

// While one finger scrolls the page, another that merely lies on a button must not click it on
// leaving. Only a real way of the second finger does this; a small roll leaves the tap alone.
TEST_F(UiTest, AFingerThatRestsWhileAnotherDragsTapsNothing) {
    auto* page = Make(
        R"(<component w="700" h="700" scroll="vertical"><button name="b" w="700" h="300"/><graph w="700" h="3000"/></component>)");
    int clicks = 0;
    page->Need("b")->onClick.Add([&] { clicks++; });
    auto clicksAfter = [&](float way) {
        clicks = 0;
        page->ScrollTo(0, 0);
        // y = 280 lies on the button, which ends at 300. The other finger starts at 600, beside
        // it.
        input.Down(1, {100, 280});
        Frames(2);
        input.Down(2, {600, 600});
        for (int i = 1; i <= 10; i++) Frames(1), input.Move(2, {600, 600 - way * float(i) / 10});
        Frames(1);
        input.Up(1, {100, 280});
        Frames(2);
        input.Up(2, {600, 600 - way});
        // A second of rest lets the page stop before the next call puts it back to the top.
        Frames(60);
        return clicks;
    };
    EXPECT_EQ(clicksAfter(200), 0);
    EXPECT_EQ(clicksAfter(20), 1) << "a thumb that lies there rolls a little";
}

// The component reaches from -300 to 1100, while the root is 750 wide. It does have parts at x =
// -50 and x = 800, but those places lie outside the root and neither taps nor the wheel work
// there.
TEST_F(UiTest, BesideThePictureNothingIsHit) { // a wide window shows bars there
    auto* item = Make(R"(<component x="-300" w="1400" h="700"><button name="b" w="1400" h="300"/>
        <component name="page" y="300" w="1400" h="300" scroll="vertical"><graph w="300" h="900"/></component></component>)");
    int clicks = 0;
    item->Need<UiButton>("b")->onClick.Add([&] { clicks++; });
    // At y = 400 the wheel is over the scrolling page, so only the x keeps it from turning.
    for (float x : {-50.f, 800.f}) Tap(x, 100), input.Wheel({x, 400}, -1), Frames(60);
    EXPECT_EQ(clicks, 0);
    EXPECT_EQ(item->Need<UiComponent>("page")->ScrollY(), 0);
    Tap(50, 100);
    EXPECT_EQ(clicks, 1);
}

// A fling beyond the end must not leave a target far outside, or the first notches back would only
// use up the excess.
TEST_F(UiTest, TheFirstNotchAfterAFlickCounts) {
    auto* page = Make(R"(<component w="700" h="700" scroll="vertical"><graph w="700" h="1500"/></component>)");
    page->Fling(0, 20000); // far beyond the end
    Frames(2);
    input.Wheel({100, 100}, 1);
    Frames(200);
    // The end is at 1500 - 700 = 800, and one notch is 120 units, counted from there.
    EXPECT_NEAR(page->ScrollY(), 800 - 120, 2);
}

// Who jumps to a place in a list taps what he sees there, as soon as it looks at rest.
TEST_F(UiTest, AnyWayIsSoonOver) {
    auto* page = Make(R"(<component w="700" h="700" scroll="vertical"><button name="b" y="5000" w="700" h="700"/></component>)");
    int clicks = 0;
    page->Need<UiButton>("b")->onClick.Add([&] { clicks++; });
    // One way is 5000 units and the other 600. Both have to be over within the same 20 frames, a
    // third of a second.
    for (float from : {0.f, 4400.f}) {
        page->ScrollTo(0, from);
        page->ScrollTo(0, 5000, true);
        Frames(20);
        Tap(100, 300);
        // The exchange also sets the count back for the next round.
        EXPECT_EQ(std::exchange(clicks, 0), 1) << from;
    }
    page->ScrollTo(0, 4500);
    page->Fling(0, 2000);
    Frames(2);
    // The button begins at 5000 and already lies under the finger, since 4500 + 600 is 5100. So
    // the click is missing because the page was moving, not because the tap fell beside it.
    Tap(100, 600);
    EXPECT_EQ(clicks, 0) << "in flight it only stops";
}

// The handler is called from inside the step that ends the fling. When that step is finished it
// must not clear away the new movement that was started in the meantime.
TEST_F(UiTest, WhatAMovementsLastStepStartsGoesOn) {
    auto* page = Make(R"(<component w="700" h="700" scroll="vertical"><graph w="700" h="1500"/></component>)");
    page->onScroll.Add([&] {
        // 800 is the end of the way: 1500 of content less the 700 that are seen.
        if (page->ScrollY() == 800) page->ScrollTo(0, 0, true);
    });
    page->Fling(0, 20000);
    Frames(300);
    EXPECT_LT(page->ScrollY(), 2);
}

// Phones tell of a finger less often than they draw, or more; before it leaves there is often a frame without a step.
TEST_F(UiTest, AFlickThrowsAsFarInWhateverFramesItsStepsCome) {
    auto* page = Make(R"(<component w="700" h="700" scroll="vertical"><graph w="700" h="3000"/></component>)");
    // Returns only the way the page goes after the finger has left; what it was dragged before is
    // taken off.
    auto thrown = [&](const std::vector<float>& steps) {
        page->ScrollTo(0, 0);
        float y = 600;
        input.Down(0, {300, y});
        Frames(1);
        for (float step : steps) input.Move(0, {300, y -= step}), Frames(1);
        const float before = page->ScrollY();
        input.Up(0, {300, y});
        Frames(200);
        return page->ScrollY() - before;
    };
    const float steady = thrown({20, 20, 20, 20, 20, 20});
    // 20 units a frame are 1200 a second, and the page glides a fifth of that: 240.
    EXPECT_NEAR(steady, 20 * 60 / 5, 10);
    EXPECT_NEAR(thrown({20, 20, 20, 20, 20, 20, 0}), steady, 10);
    // Steps of 40 in every other frame are the same 20 on average, so the throw has to be the
    // same.
    EXPECT_NEAR(thrown({0, 40, 0, 40, 0, 40}), steady, 10);
    // This one ends in an empty frame after a double step, which makes the measured speed less
    // sure; a third either way is allowed.
    EXPECT_NEAR(thrown({40, 0, 40, 0, 40, 0}), steady, steady / 3);
    // Five empty frames, 0.08 s, are enough to count as resting, while the single one above isn't.
    EXPECT_EQ(thrown({20, 20, 20, 20, 20, 20, 0, 0, 0, 0, 0}), 0) << "who rests throws nothing";
    std::vector<float> afterRest(60, 0);
    afterRest.insert(afterRest.end(), {20, 20, 20, 20, 20, 20});
    EXPECT_NEAR(thrown(afterRest), steady, 10) << "how long he rested before doesn't matter";

    page->ScrollTo(0, 0); // a slow phone hears of all of it at once
    // Press, three steps and release arrive in one frame, so there is no time between them to
    // measure. It has to be thrown at least as far as the steady flick, beyond the 60 it was
    // dragged.
    input.Down(0, {300, 600});
    for (float y : {580, 560, 540}) input.Move(0, {300, y});
    input.Up(0, {300, 540});
    Frames(200);
    EXPECT_GT(page->ScrollY(), 60 + steady);
}

// The button fills all the places touched, so the finger never leaves it. What decides is only how
// far it got from where it went down.
TEST_F(UiTest, AFingerThatTravelledIsNoTap) {
    auto* button = Make<UiButton>(R"(<button w="700" h="700"/>)");
    int clicks = 0;
    button->onClick.Add([&] { clicks++; });
    auto clicksAfter = [&](std::vector<Vec2> way) {
        clicks = 0;
        input.Down(0, way.front());
        Frames(1);
        for (Vec2 at : way) input.Move(0, at), Frames(1);
        input.Up(0, way.back());
        Frames(2);
        return clicks;
    };
    // The roll is 18 to the side and 15 down, about 23 units, and still counts as a tap; 50 units
    // don't.
    EXPECT_EQ(clicksAfter({{300, 300}, {318, 315}}), 1) << "a thumb rolls";
    EXPECT_EQ(clicksAfter({{300, 300}, {580, 300}}), 0);
    EXPECT_EQ(clicksAfter({{300, 300}, {300, 350}}), 0);
    // The greatest distance on the way counts, not the one at the release, which is zero here.
    EXPECT_EQ(clicksAfter({{300, 300}, {400, 300}, {300, 300}}), 0) << "there and back";
    input.Down(0, {100, 300}); // all in one frame
    input.Move(0, {400, 300});
    input.Up(0, {400, 300});
    Frames(4);
    EXPECT_EQ(clicks, 0);
}

// A hold that has begun pauses while the finger is beside the button and goes on when it returns,
// without waiting for the first delay again.
TEST_F(UiTest, AHoldRestsWhileTheFingerIsBesideTheButton) {
    auto* button = Make<UiButton>(R"(<button w="300" h="100"/>)");
    int held = 0, ended = 0;
    button->longPress = {0.5f, 0.1f, [&] { held++; }, [&] { ended++; }};
    // Puts the finger somewhere for a while and returns how many calls came in that time, setting
    // the count back to zero.
    auto rest = [&](Vec2 at, int frames, float dt = 1 / 60.f) {
        input.Move(0, at);
        Frames(frames, dt);
        return std::exchange(held, 0);
    };
    input.Down(0, {50, 50});
    EXPECT_GE(rest({50, 50}, 60), 4);
    EXPECT_EQ(rest({50, 300}, 60), 0);
    // One second at 0.1 s apart gives about ten calls. With the 0.5 s delay again there would be
    // about half as many.
    EXPECT_GE(rest({200, 50}, 60), 9);
    // 20 frames of 0.05 s are again one second: the rate hangs on time, not on frames.
    EXPECT_GE(rest({200, 50}, 20, 0.05f), 9) << "as often at few frames";
    input.Up(0, {200, 50});
    Frames(1);
    EXPECT_EQ(ended, 1);

    input.Down(0, {20, 50}); // a slow swipe is no hold
    Frames(1);
    // 4 units a frame for 60 frames lead from 20 to 260. The finger stays on the button well
    // beyond 0.5 s, but it moves all the time, so no hold begins.
    for (int i = 1; i <= 60; i++) input.Move(0, {20 + i * 4.f, 50}), Frames(1);
    EXPECT_EQ(held, 0);
    input.Up(0, {260, 50});
    Frames(1);
}

// AllIsNew makes everything on the screen deaf to taps for a moment, not only what lies under the
// last one. Scrolling is exempt, as it can't set off anything by mistake.
TEST_F(UiTest, ANewWindowIsSparedTheTapsMeantForTheOneBelow) {
    auto* item = Make(R"(<component w="700" h="700"><button name="a" w="200" h="200"/><button name="b" x="300" w="200" h="200"/>
        <component name="page" y="300" w="300" h="300" scroll="vertical"><graph w="300" h="900"/></component></component>)");
    int clicks = 0;
    for (const char* name : {"a", "b"}) item->Need<UiButton>(name)->onClick.Add([&] { clicks++; });
    auto taps = [&](float x, float y) {
        clicks = 0;
        Tap(x, y);
        return clicks;
    };
    UiRoot::I().AllIsNew();
    EXPECT_EQ(taps(100, 100), 0);
    EXPECT_EQ(taps(400, 100), 0);
    Drag({100, 500}, {100, 400});
    EXPECT_GT(item->Need<UiComponent>("page")->ScrollY(), 0) << "but a finger may scroll in it at once";
    // The two taps and the drag have taken 20 frames; with these 30 the moment is over.
    Frames(30);
    EXPECT_EQ(taps(100, 100), 1);
}

// The second of two quick taps was meant for what lay there before. If another object has come
// under the finger it isn't heard; if the same object only changed its words or its look, it is.
TEST_F(UiTest, WhatHasJustComeUnderAFingerHearsNoTapsForAMoment) {
    auto* item = Make(R"(<component w="700" h="700"><button name="below" w="700" h="700"/>
        <button name="above" w="200" h="200"><text name="title" w="200" h="50" text="Buy 5"/>
            <button name="inner" y="80" w="200" h="120" visible="false"/></button>
        <button name="beside" x="200" w="200" h="200"/></component>)");
    auto *above = item->Need<UiButton>("above"), *inner = item->Need<UiButton>("above/inner");
    int first = 0, others = 0;
    for (UiButton* other : {item->Need<UiButton>("below"), item->Need<UiButton>("beside"), inner})
        other->onClick.Add([&] { others++; });
    struct {
        const char* what;
        std::function<void()> change; // by the first tap
        int first, others;            // clicks of two quick taps
    } cases[] = {
        {"other words", [&] { above->SetTitle("Sell 5"); }, 2, 0},
        {"it refuses now", [&] { above->SetGrey(1); }, 2, 0},
        {"a button in it", [&] { inner->SetVisible(true); }, 1, 0},
        {"it has gone", [&] { above->SetVisible(false); }, 1, 0},
    };
    for (auto& each : cases) {
        above->SetVisible(true), inner->SetVisible(false);
        // Set replaces the handler of the round before, where Add would keep both.
        above->onClick.Set([&] { first++, each.change(); });
        Frames(30);
        first = others = 0;
        // The second tap is a little beside the first, yet near enough to count as the same place.
        // Its y of 90 lies on the inner button too, which begins at 80.
        Tap(100, 100), Tap(110, 90);
        EXPECT_EQ(first, each.first) << each.what;
        EXPECT_EQ(others, each.others) << each.what;
        for (int i = 0; i < 4; i++) Tap(100, 100); // taps that aren't heard prolong nothing
        Tap(100, 100);
        // If the same button stays, all seven taps are heard: 2 + 4 + 1. Otherwise only the first
        // and the last, which begins 24 frames, 0.4 s, after the first.
        EXPECT_EQ(first + others, each.first == 2 ? 7 : 2) << each.what;
    }
    // Without a handler the upper button still takes its taps, but counts none of them.
    above->SetVisible(true), above->onClick.Clear();
    Frames(30);
    others = 0;
    Tap(100, 20), Tap(220, 20);
    EXPECT_EQ(others, 1) << "anywhere else a tap is heard at once";
    // x = 202 is two units inside the edge at 200. While the button is shrunk another object lies
    // under the finger there, and the button's return must not count as something new.
    for (int i = 0; i < 5; i++) Tap(202, 20), Frames(8);
    EXPECT_EQ(others, 6) << "a button's edge shrinks under the finger, and is heard again";
    UiRoot::I().fingersRest = true;
    Tap(220, 20);
    UiRoot::I().fingersRest = false;
    Tap(220, 20);
    EXPECT_EQ(others, 7) << "and so is one at what has lain there all the time, though no tap reached it";
}

// Both crosses lie on the same spot, so closing the upper one bares the lower. A second tap 12
// frames after the first must not close that as well, while a third after 36 frames must.
TEST_F(UiTest, TheCrossesOfTwoWindowsCanBeTappedBriskly) {
    auto* item = Make(
        R"(<component w="700" h="700"><button name="lower" w="100" h="100"/><button name="upper" w="100" h="100"/></component>)");
    int closed = 0;
    for (const char* name : {"lower", "upper"})
        item->Need<UiButton>(name)->onClick.Add([&closed, cross = item->Need(name)] { closed++, cross->SetVisible(false); });
    Tap(50, 50), Frames(8);
    Tap(50, 50), Frames(20);
    EXPECT_EQ(closed, 1) << "a double tap";
    Tap(50, 50);
    EXPECT_EQ(closed, 2);
}

// What matters is who brought the button under the finger. After the player's own drag it may be
// tapped in the next frame; if it appeared by itself beneath a finger that rested there, the next
// tap isn't heard.
TEST_F(UiTest, WhatADragOfTheMineBringsCanBeTappedAtOnce) {
    auto* button = Make(R"(<component w="700" h="700"><button name="b" w="100" h="100" text="Lv 3"/></component>)")->Need("b");
    int clicks = 0;
    button->onClick.Add([&] { clicks++; });
    Drag({600, 600}, {600, 300}); // on nothing of the toolkit's: the scene follows the finger by itself
    // At 550 the button of 100 by 100 has its middle at (600, 600), where the drag began.
    button->SetPosition(550, 550);
    Frames(1);
    Tap(600, 600);
    EXPECT_EQ(clicks, 1);

    Frames(70);
    button->SetVisible(false);
    input.Down(0, {600, 600});
    Frames(2);
    button->SetVisible(true);
    input.Up(0, {600, 600});
    Frames(10);
    Tap(600, 600);
    EXPECT_EQ(clicks, 1) << "it came by itself, under a finger that rested";
}

// A costly button wants a pause at its place since the last tap there, so that nobody who taps
// fast buys by accident. A tap that isn't heard starts the pause again, so tapping on doesn't
// help.
TEST_F(UiTest, WhatIsCostlyWaitsForAPauseOfTheFinger) {
    auto* item = Make(R"(<component w="700" h="700">
        <button name="buy" w="200" h="200" visible="false"><component w="200" h="50" costly="true"/></button>
        <button name="other" x="300" w="200" h="200" costly="true"/></component>)");
    int bought = 0;
    for (const char* name : {"buy", "other"}) item->Need<UiButton>(name)->onClick.Add([&] { bought++; });
    auto tapOn = [&](int times, int pause) {
        while (times--) Tap(100, 100), Frames(pause);
    };
    // These taps hit nothing, for the button is still hidden, but they count as the finger being
    // busy at this place.
    tapOn(3, 20);
    item->Need("buy")->SetVisible(true);
    // 20 frames are 0.33 s between taps, too short ten times in a row; the 36 frames below, 0.6 s,
    // are enough.
    tapOn(10, 20);
    EXPECT_EQ(bought, 0) << "its price is what makes it costly";
    Tap(400, 100);
    EXPECT_EQ(bought, 1) << "another place has had its pause";
    Frames(20);
    tapOn(3, 36);
    EXPECT_EQ(bought, 4);
    // Three frames of 0.3 s are 0.9 s: the pause is measured in time, not in frames.
    for (int i = 0; i < 3; i++) Tap(100, 100), Frames(3, 0.3f);
    EXPECT_EQ(bought, 7) << "also where frames are slow";

    UiRoot::I().AllIsNew(Make(R"(<component w="1" h="1"/>)", "Window")); // it has come by itself; its shade lies beside it
    Frames(20);
    for (int i = 0; i < 8; i++) Tap(i % 2 ? 400 : 100, 100), Frames(12); // two thumbs
    // Another point on the same button, and it is refused like the rest.
    Tap(150, 190);
    EXPECT_EQ(bought, 7);
    Frames(36);
    Tap(400, 100), Tap(100, 100);
    // After the pause each of the two buttons has had its rest, and both count although the taps
    // follow each other directly.
    EXPECT_EQ(bought, 9);
}

// Even where nobody has tapped yet, a costly button must have been on the screen for a while after
// a window came. An ordinary one is heard sooner.
TEST_F(UiTest, WhatIsCostlyWantsToHaveBeenSeenWhereverItLies) {
    auto* item = Make(R"(<component w="700" h="700"><button name="buy" w="200" h="200" costly="true"/>
        <button name="free" x="300" w="200" h="200"/></component>)");
    int bought = 0, others = 0;
    item->Need<UiButton>("buy")->onClick.Add([&] { bought++; });
    item->Need<UiButton>("free")->onClick.Add([&] { others++; });
    UiRoot::I().WindowCame();
    Frames(12);
    // The first tap begins 12 frames after the window came and the second after 16, about 0.27 s.
    Tap(400, 100), Tap(100, 100);
    EXPECT_EQ(others, 1);
    EXPECT_EQ(bought, 0);
    Frames(18);
    // This is only 18 frames after the refused tap, less than the usual pause, but 38 after the
    // window came, and that is what counts here.
    Tap(100, 100);
    EXPECT_EQ(bought, 1) << "who was too early needs no pause: he came for this";
    Frames(18);
    Tap(100, 100);
    EXPECT_EQ(bought, 1) << "but for a second one";
}

// Someone tapping in a steady rhythm when a window pops up doesn't mean the window. Taps at that
// place are unheard for about a second, whatever the rhythm, and then one gets through although
// there was no pause.
TEST_F(UiTest, AWindowThatCameByItselfHearsQuickTapsAfterASecond) {
    auto* item = Make(R"(<component w="700" h="700"><button name="mine" w="700" h="700"/>
        <button name="window" w="700" h="700" visible="false"/></component>)");
    int closed = 0;
    item->Need<UiButton>("window")->onClick.Add([&] { closed++; });
    // Sets up one round: a rest, a tap on what lies below, and then at once the window over it.
    // The count is cleared last, as the round before has left its own.
    auto comes = [&] {
        Frames(40);
        Tap(100, 100);
        item->Need("window")->SetVisible(true);
        UiRoot::I().WindowCame(), UiRoot::I().AllIsNew(item->Need("window"));
        closed = 0;
    };
    for (int pause : {6, 12, 20}) {
        comes();
        int frames = 0;
        // Each turn takes the pause and the four frames of a tap; the limit of 200 ends the loop
        // if no tap is ever heard.
        for (; !closed && frames < 200; frames += pause + 4) Frames(pause), Tap(100, 100);
        // The bounds are 0.9 and 1.5 s. At a pause of 20 a turn is 24 frames, so only the third
        // tap, at 72, fits between them.
        EXPECT_GE(frames, 55) << pause;
        EXPECT_LE(frames, 90) << pause;
        item->Need("window")->SetVisible(false);
    }
    comes();
    Frames(20);
    Tap(500, 500);
    EXPECT_EQ(closed, 1) << "elsewhere at once: he has seen it";
}

// With an alpha of 0 an object is passed over in the search for what lies under the finger, so the
// one below is clicked. Made visible, it takes the tap itself.
TEST_F(UiTest, WhatCannotBeSeenTakesNoTaps) {
    auto* item = Make(R"(<component w="700" h="700"><button name="below" w="200" h="200"/>
        <button name="above" w="200" h="200" alpha="0"/></component>)");
    int hits = 0;
    item->Need<UiButton>("below")->onClick.Add([&] { hits++; });
    Tap(100, 100);
    EXPECT_EQ(hits, 1);
    item->Need("above")->SetAlpha(1);
    Frames(30);
    Tap(100, 100);
    EXPECT_EQ(hits, 1);
}

// Rows are placed by the list's width, so a list that is stretched by its pin has to place them
// anew.
TEST_F(UiTest, AListFollowsItsNewWidth) {
    Make(R"(<component w="100" h="50"/>)", "Row");
    auto* item = Make(
        R"(<component w="300" h="300"><list name="list" w="300" h="300" row="test/Row" align="center" pin="fill"/></component>)");
    auto* list = item->Need<UiList>("list");
    list->SetRows(std::vector<int>(3), [](int, UiComponent&) {});
    // Rows of 100 in a width of 300 leave 200, half of it on the left. At 500 it is 200.
    EXPECT_FLOAT_EQ(list->Row(0)->X(), 100);
    item->SetSize(500, 300);
    // Asked for its effect: measuring brings the arrangement up to date without a frame in
    // between.
    list->ContentSize();
    EXPECT_FLOAT_EQ(list->Row(0)->X(), 200);
}

// With SetRows the list makes components only for the rows in view and fills them as they come
// into it; the others exist only as numbers.
TEST_F(UiTest, LongListsBuildOnlyWhatIsSeen) {
    Make(R"(<component w="300" h="50"><text name="t" w="300" h="50"/></component>)", "Row");
    auto* item = Make(R"(<component w="300" h="400"><list name="list" w="300" h="400" row="test/Row" gap="0,10"/></component>)");
    auto* list = item->Need<UiList>("list");
    int built = 0;
    auto fill = [&](int i, UiComponent& row) {
        built++;
        row.Need<UiText>("t")->SetText("row " + std::to_string(i));
    };
    std::vector<int> numbers(1000);
    std::iota(numbers.begin(), numbers.end(), 0);
    list->SetRows(numbers, fill);
    // A row and its gap take 60, so at most eight can touch the 400 that are seen; one more is
    // allowed.
    EXPECT_LE(list->ChildCount(), 9);
    EXPECT_EQ(built, list->ChildCount());
    list->ScrollToRow(500);
    EXPECT_LE(list->ChildCount(), 9);
    ASSERT_NE(list->Row(500), nullptr);
    EXPECT_EQ(list->Row(500)->Need<UiText>("t")->GetText(), "row 500");
    // A row out of view has no component. Who asks for one must expect null.
    EXPECT_EQ(list->Row(3), nullptr);
    float before = list->ScrollY();
    Drag({100, 300}, {100, 100});
    EXPECT_GT(list->ScrollY(), before + 150);
    before = list->ScrollY();
    // The drag has just thrown the list. Setting the rows again must not stop that glide.
    list->SetRows(numbers, fill);
    Frames(60);
    EXPECT_GT(list->ScrollY(), before + 40) << "filled again, it glides on";
    numbers.resize(3);
    list->SetRows(numbers, fill); // shorter than the place it stood at
    // Three rows need 3 * 50 + 2 * 10 = 170, less than the height of 400, so there is nothing left
    // to scroll.
    EXPECT_FLOAT_EQ(list->ScrollY(), 0);
    EXPECT_EQ(list->ChildCount(), 3);

    list->Clear();
    list->AddRow();
    list->AddRow();
    list->Arrange();
    // Rows added by hand are placed by Arrange at once: 50 and the gap of 10.
    EXPECT_FLOAT_EQ(list->Row(1)->Y(), 60);
    list->Clear();
    EXPECT_EQ(list->Count(), 0);
}

// A page that the window turns to on the way may make the list higher or take it elsewhere.
TEST_F(UiTest, AListAsksForNoRowsWhileItsWindowIsAboutToGiveItOthers) {
    Make(R"(<component w="300" h="50"/>)", "Row");
    auto* item = Make(R"(<component w="300" h="100"><list name="list" w="300" h="100" row="test/Row" pin="fill"/></component>)");
    auto* list = item->Need<UiList>("list");
    bool old = false;
    // The handler may run freely until old is set. From then on a call would mean that the list
    // filled rows from data about to be replaced.
    list->SetRows(std::vector<int>(20), [&](int, UiComponent&) { EXPECT_FALSE(old); });
    list->ScrollTo(0, 500);
    Frames(1);
    old = true;
    // The list grows with the window, which would bring new rows into view. It has to wait for the
    // frame instead of asking here.
    item->SetSize(300, 600);
    list->ScrollTo(0, 0);
    int filled = 0;
    list->SetRows(std::vector<int>(30), [&](int, UiComponent&) { filled++; });
    Frames(1);
    // 600 / 50 = 12 rows fit, and one more is made.
    EXPECT_EQ(filled, 13);
    item->SetSize(300, 700);
    Frames(1);
    // At 700 it is 14 and one more. The count rises by two only, so the thirteen that were there
    // aren't filled again.
    EXPECT_EQ(filled, 15);
}

// HeightWithin finds a height for the list, no larger than asked, at which the cut through a row
// shows that there is more below. The rows here are 100 high and start at 0, 110, 220, 330 and
// 440.
TEST_F(UiTest, AListEndsInsideARowWhereItGoesOn) {
    Make(R"(<component w="300" h="100"/>)", "Row");
    Make(R"(<component w="300" h="400"/>)", "High");
    Make(R"(<component w="300" h="540"><list y="20" w="300" row="test/Row" gap="0,10" grow="true"/></component>)", "Section");
    auto* item = Make(R"(<component w="300" h="300"><list name="list" w="300" h="300" row="test/Row" gap="0,10"/></component>)");
    auto* list = item->Need<UiList>("list");
    auto within = [&](float most) { return list->HeightWithin(most); };
    // The answers must be the same for rows that are counted and for rows made from data.
    for (bool few : {true, false}) {
        if (few) list->SetCount(5);
        else list->SetRows(std::vector<int>(5), [](int, UiComponent&) {});
        EXPECT_FLOAT_EQ(within(900), 540) << "all of them";
        EXPECT_FLOAT_EQ(within(540), 540);
        // At 530 only the last 10 of the row from 440 to 540 would be hidden, which looks like an
        // end. 490 cuts it in the middle.
        EXPECT_FLOAT_EQ(within(530), 490) << "the last one is cut visibly";
        // 435 lies in the gap after the row that ends at 430, so the height goes back to the
        // middle of that row, 330 + 50.
        EXPECT_FLOAT_EQ(within(435), 380) << "too little of the last would be seen";
        // Here 45 of that row's 100 are seen, so the height may stay as it was asked.
        EXPECT_FLOAT_EQ(within(375), 375);
        list->ScrollTo(0, 0);
        list->ScrollToRow(3);
        // The row ends at 430, and 170 + 300 = 470 shows 30 of the next one after the gap.
        EXPECT_FLOAT_EQ(list->ScrollY(), 170) << "the next one looks out below it";
        list->ScrollToRow(4);
        // There is no next one after the last: 540 - 300 is the end of the way.
        EXPECT_FLOAT_EQ(list->ScrollY(), 240);
    }
    list->Clear();
    list->AddRow("test/High");
    list->AddRow("test/High");
    EXPECT_FLOAT_EQ(within(500), 500);
    // Only 10 of the second row, which begins at 410, would be seen, so the cut goes back into the
    // first.
    EXPECT_FLOAT_EQ(within(420), 300);
    list->Clear();
    auto* rows = static_cast<UiList*>(list->AddRow("test/Section")->ChildAt(0));
    rows->SetCount(5);
    // The inner list begins at 20, and its third row reaches from 240 to 340. The cut goes to the
    // middle of that row, not of the section that holds it.
    EXPECT_FLOAT_EQ(within(340), 290) << "of a section one of its own rows";
}

// The list of handlers being run belongs to the button that is disposed by one of them, so the
// call has to survive the end of its owner. The second tap must find nothing there.
TEST_F(UiTest, AnObjectMayEndInItsOwnHandler) {
    auto* item = Make(R"(<button w="100" h="100"/>)");
    int clicks = 0;
    item->onClick.Add([&, item] {
        clicks++;
        item->Dispose();
    });
    Tap(50, 50);
    Tap(50, 50);
    EXPECT_EQ(clicks, 1);
}

// Builds every item of every package the toolkit knows, with the real styles and language files,
// so a mistake in any of them fails here and not on the screen where it is used.
TEST_F(UiTest, StyledItemsOfTheGameBuildWithoutProblems) {
    QLocalization::Init("language/Language", "language/languageKV", "ui_test_language");
    for (const std::string& package : UiPackage::Packages())
        for (const std::string& name : UiPackage::Items(package)) {
            UiComponent* item = UiPackage::Create(package, name);
            EXPECT_NE(item, nullptr) << package << "/" << name;
            delete item;
        }
    // A failure for each problem, so that one run shows them all.
    for (const std::string& problem : UiProblems::All()) ADD_FAILURE() << problem;
}

// With dragsThrough a button keeps its taps but leaves a drag to the scrolling page behind it.
TEST_F(UiTest, DragsThroughAButtonMoveWhatLiesBehind) {
    auto* item = Make(R"(<component w="700" h="700">
        <component name="page" w="400" h="400" scroll="both"><graph name="land" w="2000" h="1500"/></component>
        <button name="b" x="100" y="100" w="200" h="200" dragsThrough="true"/>
        <button name="plain" x="300" y="300" w="90" h="90"/></component>)");
    auto* page = item->Need<UiComponent>("page");
    int clicks = 0;
    item->Need<UiButton>("b")->onClick.Add([&] { clicks++; });
    Drag({250, 250}, {200, 130});
    // The finger went 50 to the left and 120 up, and the page follows it nearly all the way on
    // both axes.
    EXPECT_NEAR(page->ScrollX(), 50, 10);
    EXPECT_NEAR(page->ScrollY(), 120, 20);
    EXPECT_EQ(clicks, 0);
    // Kept as the place where the finger left, to tell the glide from the drag.
    Vec2 let{page->ScrollX(), page->ScrollY()};
    Frames(60);
    EXPECT_GT(page->ScrollX(), let.x + 20); // both ways it glides on
    EXPECT_GT(page->ScrollY(), let.y + 40);
    Tap(200, 200);
    EXPECT_EQ(clicks, 1);
    float before = page->ScrollY();
    Drag({380, 380}, {310, 310}); // a plain button keeps the finger
    EXPECT_EQ(page->ScrollY(), before);
}

// Notches add up towards a target that the page glides to. TakesWheel says whether something in
// the toolkit is using the wheel.
TEST_F(UiTest, TheWheelScrollsWhatLiesUnderIt) {
    auto* item = Make(R"(<component w="300" h="300" scroll="vertical"><graph name="g" w="300" h="1000"/></component>)");
    input.Wheel({100, 100}, -2);
    Frames(1);
    EXPECT_TRUE(UiRoot::I().TakesWheel());
    input.Wheel({100, 100}, -1);
    Frames(90);
    // Three notches of 120, though the last came while the page was still moving.
    EXPECT_NEAR(item->ScrollY(), 360, 1);
    EXPECT_FALSE(UiRoot::I().TakesWheel());
    for (int i = 0; i < 20; i++) input.Wheel({100, 100}, -1), Frames(1);
    Frames(90);
    // The twenty notches would lead far beyond the end; the page stops at 1000 - 300.
    EXPECT_NEAR(item->ScrollY(), 700, 1);
    input.Wheel({600, 600}, -1);
    Frames(1);
    EXPECT_FALSE(UiRoot::I().TakesWheel());
}

// Content is measured as it lies in the component: anchor and scale are reckoned in, and what is
// hidden doesn't count.
TEST_F(UiTest, ContentIsMeasuredWhereItIsSeen) {
    auto* item = Make(R"(<component w="100" h="100" scroll="both">
        <graph w="100" h="100" x="200" y="50" anchor="1,0.5"/>
        <component name="bag" x="100" y="100" scale="2"><graph x="50" y="100" w="50" h="50"/></component>
        <graph w="9000" h="9" visible="false"/></component>)");
    // The bag's child ends at 100 by 150 in the bag's own units; doubled and moved by 100 that is
    // 300 by 400. The first graph ends at 200, as its anchor puts its right edge on x.
    EXPECT_FLOAT_EQ(item->ContentSize().x, 300);
    EXPECT_FLOAT_EQ(item->ContentSize().y, 400);
    item->ScrollToShow(*item->Need("bag"), false);
    // The bag ends where the content ends, so the view goes to the far corner: 300 - 100 and 400 -
    // 100.
    EXPECT_FLOAT_EQ(item->ScrollX(), 200);
    EXPECT_FLOAT_EQ(item->ScrollY(), 300);
}

// Rows added by hand are placed again when one of them changes its height or is hidden. A hidden
// row takes its gap along.
TEST_F(UiTest, RowsMakeRoomForOneAnother) {
    Make(R"(<component w="300" h="50"/>)", "Row");
    auto* item = Make(R"(<component w="300" h="400"><list name="list" w="300" h="100" row="test/Row" gap="0,10"/></component>)");
    auto* list = item->Need<UiList>("list");
    for (int i = 0; i < 4; i++) list->AddRow();
    // 4 * 50 + 3 * 10.
    EXPECT_FLOAT_EQ(list->ContentSize().y, 230);
    list->Row(0)->SetHeight(80);
    EXPECT_FLOAT_EQ(list->ContentSize().y, 260);
    EXPECT_FLOAT_EQ(list->Row(1)->Y(), 90);
    // The end of the way now: 260 - 100. Hiding two rows will leave the list standing beyond its
    // end.
    list->ScrollTo(0, 160);
    list->Row(1)->SetVisible(false);
    list->Row(2)->SetVisible(false);
    // 80 + 10 + 50: two rows and one gap are left.
    EXPECT_FLOAT_EQ(list->ContentSize().y, 140);
    EXPECT_FLOAT_EQ(list->Row(3)->Y(), 90);
    Frames(60);
    EXPECT_FLOAT_EQ(list->ScrollY(), 40); // back to the new end
    UiComponent* first = list->Row(0);
    list->Clear();
    EXPECT_EQ(list->AddRow(), first); // cleared rows serve again
}

// Cleared rows serve again, so after a rebuild another component may lie where the finger went
// down. The click has to go by the place and report the index that is there now.
TEST_F(UiTest, AListMadeAnewUnderAFingerIsClickedWhereItRests) {
    Make(R"(<button w="300" h="50"/>)", "Row");
    auto* list = Make(R"(<component w="300" h="400"><list name="list" w="300" h="400" row="test/Row"/></component>)")
                     ->Need<UiList>("list");
    int clicked = -1;
    list->onClickRow = [&](int index, UiComponent&) { clicked = index; };
    auto make = [&](int rows) {
        list->Clear();
        while (rows--) list->AddRow();
        list->Arrange();
    };
    make(3);
    // One row fewer than before leaves a spare one, so the rebuild under the finger doesn't simply
    // repeat the same state.
    make(2);
    // y = 75 lies on the second row, from 50 to 100.
    input.Down(0, {100, 75});
    Frames(2);
    make(3);
    input.Up(0, {100, 75});
    Frames(1);
    EXPECT_EQ(clicked, 1);
}

// Reads the styles, builds from them and drops it all three times over; a second reading must not
// lean on anything of the one before.
TEST_F(UiTest, ForgottenFilesLeaveNothingBehind) {
    for (int i = 0; i < 3; i++) {
        UiPackage::Forget();
        delete Make<UiButton>(R"(<button style="green"/>)");
    }
}

// A long press can make a new object and give it the finger that is still down. From then on the
// moves drag the piece, and the list below neither scrolls nor clicks.
TEST_F(UiTest, AHeldFingerTakesSomethingOutOfAList) {
    Make(R"(<button w="100" h="100"/>)", "Row");
    auto* item = Make(R"(<component w="700" h="700"><list name="list" y="600" w="700" h="100" row="test/Row" way="horizontal"/>
        <graph name="slot" w="300" h="300" solid="true"/></component>)");
    auto* list = item->Need<UiList>("list");
    for (int i = 0; i < 20; i++) list->AddRow();
    UiComponent* row = list->Row(1);
    UiObject *piece = nullptr, *dropped = nullptr;
    item->Need("slot")->onDrop = [&](UiObject* what) { dropped = what; };
    row->longPress = {0.2f, 0, [&] {
                          piece = new UiGraph;
                          piece->SetSize(80, 80);
                          piece->SetPosition(110, 610);
                          item->AddChild(piece);
                          // The finger passes from the row to the piece while it is down, so the
                          // piece must already be in its place on the screen.
                          EXPECT_TRUE(UiRoot::I().HandOver(*row, *piece));
                      }};
    input.Down(0, {150, 650});
    // 30 frames are 0.5 s, well beyond the delay of 0.2 s.
    Frames(30);
    for (int i = 1; i <= 10; i++) input.Move(0, {150, 650 - i * 50.f}), Frames(1);
    // The finger went up by 500, and the piece with it from 610.
    EXPECT_NEAR(piece->Y(), 110, 1);
    input.Up(0, {150, 150});
    Frames(1);
    EXPECT_EQ(dropped, piece);
    EXPECT_FLOAT_EQ(list->ScrollX(), 0);
}

// Raise lifts one object above its siblings' parents for drawing order and hits without moving it
// in the tree. The card reaches from 150 to 250 on the screen, but its box cuts it at 200.
TEST_F(UiTest, ARaisedCardIsHitAboveTheShade) {
    auto* item = Make(R"(<component w="300" h="300"><component name="box" y="100" w="100" h="100" scroll="vertical">
        <button name="card" y="50" w="100" h="100"/></component><graph name="shade" w="300" h="300" solid="true"/></component>)");
    UiObject* card = item->Need("box/card");
    EXPECT_EQ(UiRoot::I().HitTest({50, 180}), item->Need("shade"));
    item->Raise(card);
    EXPECT_EQ(UiRoot::I().HitTest({50, 180}), card);
    EXPECT_EQ(UiRoot::I().HitTest({50, 240}), card); // its list no longer cuts it
    item->Raise(nullptr);
    EXPECT_EQ(UiRoot::I().HitTest({50, 180}), item->Need("shade"));
    // Deleted while it is raised: the component must let go of it by itself, or the next hit test
    // would touch a dead object.
    item->Raise(card);
    delete card;
    EXPECT_EQ(UiRoot::I().HitTest({50, 180}), item->Need("shade"));
}

// Played back, time runs from the end to 0, and the labels and the completion still come.
TEST_F(UiTest, TransitionsPlayBack) {
    auto* item = Make(R"(<component w="100" h="100"><graph name="g" w="10" h="10"/>
        <transition name="t"><key at="0" of="g" dx="100"/><key at="0.5" of="g" dx="0" ease="linear"/><label at="0.4" name="l"/></transition></component>)");
    UiTransition* t = item->NeedTransition("t");
    int label = 0, done = 0;
    t->SetHook("l", [&] { label++; });
    t->PlayBack([&] { done++; });
    Frames(9);
    // The label at 0.4 is passed 0.1 s after the start, and 9 frames are 0.15 s.
    EXPECT_EQ(label, 1);
    // The time stands at 0.5 - 0.15 = 0.35, where 30 of the 100 are left.
    EXPECT_NEAR(item->Need("g")->GetProp(UiProp::ShiftX).n[0], 30, 0.1f);
    Frames(30);
    EXPECT_EQ(done, 1);
    EXPECT_FLOAT_EQ(item->Need("g")->GetProp(UiProp::ShiftX).n[0], 100);
}

// A property has one master. When a later transition takes it over, the earlier one lets go of it,
// and its completion doesn't come if that was all it moved.
TEST_F(UiTest, WhatTwoTransitionsMoveBelongsToTheLaterOne) {
    auto* item = Make(R"(<component w="100" h="100"><graph name="g" w="10" h="10"/>
        <transition name="in"><key at="0" of="g" alpha="0"/><key at="0.5" of="g" alpha="1" ease="linear"/></transition>
        <transition name="out"><key at="0" of="g" alpha="1"/><key at="0.1" of="g" alpha="0" ease="linear"/></transition>
        <transition name="late"><key at="0.2" of="g" alpha="1"/><key at="0.3" of="g" alpha="0"/></transition></component>)");
    int shown = 0;
    item->NeedTransition("in")->Play([&] { shown++; });
    Frames(6);
    item->NeedTransition("out")->Play();
    // After 0.1 of 0.5 s alpha is 0.2. The second one's first key says 1, but it starts from the
    // present value, so there is no jump.
    EXPECT_NEAR(item->Need("g")->Alpha(), 0.2f, 0.01f) << "it goes on from there";
    Frames(60);
    EXPECT_FLOAT_EQ(item->Need("g")->Alpha(), 0);
    EXPECT_EQ(shown, 0);
    item->NeedTransition("in")->Play();
    Frames(60);
    EXPECT_FLOAT_EQ(item->Need("g")->Alpha(), 1);
    item->NeedTransition("in")->Play();
    Frames(15);
    item->NeedTransition("late")->Play();
    Frames(6);
    // The first was stopped at 0.25 s with alpha 0.5, or it would be at 0.7 by now. The later
    // one's first key comes only at 0.2 s, and 0.1 s have passed.
    EXPECT_NEAR(item->Need("g")->Alpha(), 0.5f, 0.01f) << "until it is its turn";
}

// The limit counts characters, not bytes: two Chinese signs, a space, ñ and a make five. Of the
// line end and the tab together one space is left.
TEST_F(UiTest, TypingEndsAtTheLimitOfCharacters) {
    auto* item = Make(R"(<component w="300" h="50"><input name="i" w="100" h="50" limit="5"/></component>)");
    auto* field = item->Need<UiInput>("i");
    Tap(50, 25);
    input.Type("矿工\r\n"); // pasted with its line end
    Frames(1);
    input.Type("\tñandú");
    Frames(1);
    EXPECT_EQ(field->GetText(), "矿工 ña");
    // Erase takes a whole character, also one like ñ that has several bytes in UTF-8.
    input.Press(Typed::Erase);
    input.Press(Typed::Erase);
    Frames(1);
    EXPECT_EQ(field->GetText(), "矿工 ");
    input.Type("a"); // all in one long frame
    input.Press(Typed::Erase);
    input.Type("b");
    std::string entered;
    field->onEnter.Add([&] { entered = field->GetText(); });
    // Keys and text of one frame are worked off in the order they came: the handler sees the b but
    // not yet the c.
    input.Press(Typed::Enter);
    input.Type("c");
    Frames(1);
    EXPECT_EQ(entered, "矿工 b");
    EXPECT_EQ(field->GetText(), "矿工 bc");
    item->SetVisible(false); // nobody types into what is gone
    input.Type("x");
    Frames(1);
    EXPECT_EQ(field->GetText(), "矿工 bc");
}

TEST_F(UiTest, MistakesInPackageFilesAreReportedWithTheirLine) {
    Make(R"(<component w="100" h="100" colour="#fff">
        <controller name="type" pages="a,b"/>
        <text name="t" style="nostyle" widht="10"/>
        <graph name="g" show="type=c"><look when="type=5" y="3"/><look when="type=a" hue="3"/></graph>
        <transition name="in"><key at="0" of="g" alpha="0" ease="slow" from="3"/></transition></component>)",
         "Wrong");
    std::string all;
    for (const std::string& problem : UiProblems::All()) all += problem + "\n";
    EXPECT_EQ(all, R"(ui/test/Wrong.xml:1: <component> has no attribute "colour"
ui/test/Wrong.xml:3: no style "nostyle" in ui/styles.xml
ui/test/Wrong.xml:3: <text> has no attribute "widht"
ui/test/Wrong.xml:4: no page "5" in type
ui/test/Wrong.xml:4: unknown look "hue"
ui/test/Wrong.xml:4: no page "c" in type
ui/test/Wrong.xml:5: no ease "slow"
ui/test/Wrong.xml:5: a key has no attribute "from"
)");
}

// Being covered is enough to lose the keyboard; the field is neither hidden nor disposed.
// Otherwise a second Enter would send again from beneath the window that the first one opened.
TEST_F(UiTest, ACoveredFieldLosesTheKeyboard) {
    auto* item = Make(R"(<component w="300" h="300"><input name="i" w="100" h="50"/>
        <graph name="pop" w="300" h="300" solid="true" visible="false"/></component>)");
    auto* field = item->Need<UiInput>("i");
    int entered = 0;
    field->onEnter.Add([&] {
        entered++;
        item->Need("pop")->SetVisible(true);
    });
    Tap(50, 25);
    input.Press(Typed::Enter);
    Frames(1);
    input.Press(Typed::Enter);
    input.Type("x");
    Frames(1);
    EXPECT_EQ(entered, 1);
    EXPECT_EQ(field->GetText(), "");
    EXPECT_EQ(UiRoot::I().Focus(), nullptr);
}
