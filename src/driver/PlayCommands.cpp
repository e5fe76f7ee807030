// Time, fingers, pictures and settings.
#include "core/Clock.h"
#include "core/Storage.h"
#include "core/constants/UIId.h"
#include "driver/Commands.h"
#include "driver/Measure.h"
#include "engine/audio/AudioMgr.h"
#include "engine/gfx/Pages.h"
#include "engine/ui/UiInspect.h"
#include "platform/GPGameCenter.h"
#include "ui/UIManager.h"
#include <SDL.h>
#include <algorithm>
#include <cmath>

// When frames are drawn, DrawnFrame does the whole step. Otherwise the clock and the game are
// moved on here by the same step, the clock first, so that code which asks for the time during the
// frame finds it already advanced.
void StepFrames(GameApp& game, int count, double step) {
    for (int i = 0; i < count; i++) {
        if (FramesAreDrawn()) {
            DrawnFrame(game, step);
            game.window.renderer->Pixel(0, 0); // waits for the picture
            continue;
        }
        Clock::advance(step);
        game.Frame(step);
        GPGameCenter::I().Settle(); // or it would depend on the disk in which frame it answers
    }
    QStorage::I().settle(); // the disk has had its time, too
}

// Counts frames at 60 a second and rounds up: 0.05 gives 3, 0.051 gives 4 (from 3.06), 0 gives 0.
// The small subtraction keeps a product that lands a hair above a whole number from costing one
// more frame. The upper limit also keeps the result, at most 60 million, within an int.
static int framesOf(double seconds) {
    if (seconds < 0 || seconds > 1e6) throw CommandError("between 0 and 1000000 seconds, please");
    return int(std::ceil(seconds * 60 - 1e-6));
}

static Command run("run", [](GameApp& game, Words& words, json&) { StepFrames(game, framesOf(words.Number("SECONDS"))); });

static Command frames("frames", [](GameApp& game, Words& words, json&) {
    // A count of zero or less plays no frame, but the storage is still settled.
    int count = int(words.Number("N"));
    StepFrames(game, count, words.Number("DT", 1.0 / 60));
});

// Plays on until the player is where he wanted to be.
static Command ready("ready", [](GameApp& game, Words&, json& reply) {
    int count = 0;
    // One frame is played before anything is asked, so even a game that is ready at once answers
    // with 1/60 of a second.
    do {
        StepFrames(game, 1);
        if (++count > 60 * 60) throw CommandError("still loading after a minute");
        // An empty problem means that the button was found, so here and in the next check it is
        // the bad case: the window with that button is up, and waiting longer would not help.
        if (uiFind("Refusal/btn_quit").problem.empty()) throw CommandError("the game refuses to start, see the line ui Refusal");
        if (uiFind("LoadingUI/btn_retry").problem.empty())
            throw CommandError("the loading has failed, see the line ui LoadingUI");
    } while (UIManager::I().CheckUIOpen(UIId::Loading) || UIManager::I().PlaceIsWanted());
    reply["seconds"] = count / 60.0;
});

static Command away("away", [](GameApp& game, Words& words, json&) {
    double seconds = words.Number("SECONDS");
    // Fingers are let go before the pause. The clock then jumps between Pause and Resume with no
    // frame played, so the game meets the whole absence at once when it resumes. Moving the jump
    // outside the pair would turn it into a plain change of clock, as the command clock does.
    game.window.input.CancelAll(); // as the window does
    game.Pause();
    Clock::advance(seconds);
    game.Resume();
    StepFrames(game, 1);
});

static Command behind("behind", [](GameApp& game, Words& words, json&) {
    // Worked out before the focus is taken, so that a refused number leaves the window as it was.
    // Unlike away, the game isn't paused here and its frames go on for the whole time.
    int count = framesOf(words.Number("SECONDS"));
    game.window.input.CancelAll();
    game.window.onFocus(false);
    StepFrames(game, count);
    game.window.onFocus(true);
    StepFrames(game, 1);
});

static Command jump("clock", [](GameApp& game, Words& words, json& reply) {
    // The clock jumps without a pause, while the one frame that follows has its usual short step.
    // What counts by the clock sees the jump; what adds up frame steps does not.
    Clock::advance(words.Number("SECONDS"));
    StepFrames(game, 1);
    reply["now"] = DateTime::now().toText();
});

// Takes two words off the line, X first, so callers must read their words in the order in which
// they are written.
static Vec2 point(Words& words) {
    float x = float(words.Number("X"));
    return {x, float(words.Number("Y"))};
}

static bool isDown(const GameApp& game, int finger) {
    return std::ranges::any_of(game.window.input.touches, [=](const Touch& touch) { return touch.finger == finger; });
}

// Lets a tap, press, drag or click happen while the command finger holds finger 0 down: the second
// touch then becomes finger 1.
int FreeFinger(const GameApp& game) { return isDown(game, 0) ? 1 : 0; }

// At least one frame lies between down and up, even for 0 seconds, so that the game sees the
// touch. A tap of 0.05 seconds is held for 3 frames. The two frames after lifting are played
// before the command answers, so its effect can be asked for next.
static void press(GameApp& game, Vec2 at, double seconds) {
    const int finger = FreeFinger(game), count = std::max(1, framesOf(seconds)); // refused before it is down
    game.window.input.Down(finger, at);
    StepFrames(game, count);
    game.window.input.Up(finger, at);
    StepFrames(game, 2);
}

static Command tap("tap", [](GameApp& game, Words& words, json&) { press(game, point(words), 0.05); });
static Command hold("press", [](GameApp& game, Words& words, json&) {
    Vec2 at = point(words);
    press(game, at, words.Number("SECONDS"));
});

static Command drag("drag", [](GameApp& game, Words& words, json&) {
    Vec2 from = point(words), to = point(words);
    // At least two moves, so that the finger passes through a point between the ends even in a
    // drag of 0 seconds.
    int steps = std::max(2, framesOf(words.Number("SECONDS")));
    auto& input = game.window.input;
    const int finger = FreeFinger(game);
    input.Down(finger, from);
    StepFrames(game, 1);
    for (int i = 1; i <= steps; i++) {
        // Runs from 1/steps to exactly 1, so the last move ends where the finger is lifted. From x
        // 100 to 400 in 0.5 seconds there are 30 steps of 10 each.
        float t = float(i) / float(steps);
        input.Move(finger, {from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t});
        StepFrames(game, 1);
    }
    input.Up(finger, to);
    StepFrames(game, 2);
});

// A finger that does several things in one go: finger 100 100 0.7, finger 400 100 1, lift.
static Vec2 fingerAt;
static Command finger("finger", [](GameApp& game, Words& words, json&) {
    auto& input = game.window.input;
    // Both are read before fingerAt changes, so a refused line leaves the finger and its noted
    // place alone.
    const Vec2 at = point(words);
    const int count = std::max(1, framesOf(words.Number("SECONDS")));
    fingerAt = at;
    // A finger already down goes to the new place in one move; it doesn't glide there as in drag.
    if (isDown(game, 0)) input.Move(0, at);
    else input.Down(0, at);
    StepFrames(game, count);
});
static Command lift("lift", [](GameApp& game, Words&, json&) {
    game.window.input.Up(0, fingerAt);
    StepFrames(game, 2);
});

static Command pinch("pinch", [](GameApp& game, Words& words, json&) {
    Vec2 at = point(words);
    // The words give the distance between the two fingers, halved here to the distance from the
    // middle. From 200 to 400 around x 500, the fingers go from 400 and 600 to 300 and 700.
    float from = float(words.Number("FROM")) / 2, to = float(words.Number("TO")) / 2;
    int steps = std::max(2, framesOf(words.Number("SECONDS")));
    const int later = framesOf(words.Number("LATER", 0)); // hands seldom put down or lift both at once
    auto& input = game.window.input;
    input.Down(0, {at.x - from, at.y});
    StepFrames(game, later);
    input.Down(1, {at.x + from, at.y});
    // Starts at 0, so one frame is played with both fingers at the first distance before they
    // part; that makes steps + 1 frames.
    for (int i = 0; i <= steps; i++) {
        float half = from + (to - from) * float(i) / float(steps);
        input.Move(0, {at.x - half, at.y});
        input.Move(1, {at.x + half, at.y});
        StepFrames(game, 1);
    }
    input.Up(0, {at.x - to, at.y});
    // After the first finger has gone, the second keeps its pace for LATER seconds. In the example
    // above, over 1 second, that is 100/60 or about 1.67 a frame. With LATER at 0 the loop is
    // passed over and the finger lifts at its last place.
    float last = to;
    for (int i = 0; i < later; i++) {
        input.Move(1, {at.x + (last += (to - from) / float(steps)), at.y});
        StepFrames(game, 1);
    }
    input.Up(1, {at.x + last, at.y});
    StepFrames(game, 2);
});

static Command wheel("wheel", [](GameApp& game, Words& words, json&) {
    Vec2 at = point(words);
    const float steps = float(words.Number("STEPS"));
    const int count = std::max(1, framesOf(words.Number("SECONDS", 1))); // in one, what it moved rests
    game.window.input.Wheel(at, steps);
    StepFrames(game, count);
});

static Command back("back", [](GameApp& game, Words&, json&) {
    game.window.input.back = true;
    StepFrames(game, 2);
});

static Command resize("resize", [](GameApp& game, Words& words, json&) {
    int width = int(words.Number("W")), height = int(words.Number("H"));
    if (width < 1 || height < 1 || width > 8192 || height > 8192) throw CommandError("between 1 and 8192 pixels, please");
    game.window.Resize(width, height);
    StepFrames(game, 2);
});

static Command forget("forget", [](GameApp& game, Words&, json&) {
    game.window.See();
    SDL_GL_CreateContext(SDL_GL_GetCurrentWindow());
    // Pushed and then polled at once, so that the window meets the loss through its own event
    // handling, with the new context already current, before the next frame is played.
    SDL_Event lost = {.type = SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&lost);
    game.window.Poll();
    StepFrames(game, 2);
});

static Command text("type", [](GameApp& game, Words& words, json&) {
    game.window.input.Type(words.Rest());
    StepFrames(game, 2);
});

// What was heard since the last time asked; the first time it begins to listen.
static Command sounds("sounds", [](GameApp&, Words&, json& reply) {
    // Begins as null and is an array from then on. So the first reply has null for sounds, while
    // an empty array later means that nothing was heard in between.
    static json heard;
    reply["sounds"] = std::exchange(heard, json::array());
    AudioMgr::I().onSound = [](std::string_view path) { heard.push_back(path); };
    AudioMgr::I().FinishLoading(); // a minute here may be shorter than the file takes
    reply["music"] = AudioMgr::I().PlayingMusic();
});

static Command get("get", [](GameApp&, Words& words, json& reply) {
    auto key = words.Text("KEY");
    // Without this check a missing key could not be told from one that holds an empty value.
    if (!QStorage::I().hasKey(key)) throw CommandError("nothing is stored under " + key);
    reply["value"] = QStorage::I().all()[key];
});
static Command settings("settings", [](GameApp&, Words&, json& reply) { reply["settings"] = QStorage::I().all(); });

static Command shot("shot", [](GameApp& game, Words& words, json& reply) {
    auto file = words.Text("FILE.png");
    game.window.See();
    // Draws the present state without playing a frame, so taking a picture moves neither the clock
    // nor the game.
    game.Draw();
    if (!game.window.renderer->SavePng(file)) throw CommandError("cannot write " + file);
    reply["file"] = file;
});

static Command stats("stats", [](GameApp& game, Words&, json& reply) {
    game.window.See();
    auto m = MeasureFrames(game, 120);
    reply["cpu_ms"] = m.cpuMilliseconds;
    reply["draw_calls"] = m.drawCalls;
    reply["allocs"] = m.allocations;
    reply["allocs_most"] = m.mostAllocations;
    // Megabytes of a million bytes, not of 1024 * 1024.
    reply["pictures_mb"] = double(PageBytes()) / 1e6;
    reply["rss_mb"] = m.residentMegabytes;
    reply["rss_most_mb"] = m.mostResidentMegabytes;
    reply["start_ms"] = game.StartMilliseconds();
});

// Pictures that a frame lacked, because their page was still loading.
static Command holes("holes", [](GameApp&, Words&, json& reply) {
    DrawFrames();
    reply["holes"] = MissedPages();
});

// Of a phone's storage, in seconds for each page of pictures.
static Command storage("storage", [](GameApp&, Words& words, json&) {
    // Whether pages load Beside or Late is settled as this line is obeyed, by what PlaysForReal
    // says at that moment.
    LoadPagesBy(PlaysForReal() ? PageLoading::Beside : PageLoading::Late, words.Number("SECONDS"));
});

static Command real("real", [](GameApp& game, Words&, json&) {
    game.window.See();
    PlayForReal();
});

static Command longest("longest", [](GameApp& game, Words&, json& reply) {
    game.window.See();
    auto frame = TakeLongestFrame();
    // Assigns the reply as a whole instead of adding keys, so anything put into it earlier would
    // be lost.
    reply = {{"ms", frame.milliseconds}, {"cpu_ms", frame.cpuMilliseconds}, {"window", frame.window}, {"waited", frame.waited}};
});
