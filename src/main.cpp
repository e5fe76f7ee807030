#include "app/GameApp.h"
#include "core/Clock.h"
#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <thread>

// A terminal that is closed ends the game as gently as whoever asks it to end, unless it was told to play on, as by nohup.
static void endWithTerminal() {
    if (signal(SIGHUP, [](int) { raise(SIGTERM); }) == SIG_IGN) signal(SIGHUP, SIG_IGN);
}

int main(int argc, char** argv) {
    GameOptions options;
    if (auto wrong = options.Parse(argc, argv); !wrong.empty()) {
        fprintf(stderr, "%s\n", wrong.c_str());
        return 2;
    }
    if (options.help) {
        fputs(GameOptions::Help().c_str(), stdout);
        return 0;
    }
    endWithTerminal();
    GameApp game;
    if (!game.Start(options)) return 1;
    bool slow = !game.FancyEffects();
    auto last = std::chrono::steady_clock::now();
    while (game.window.Poll()) {
        auto now = std::chrono::steady_clock::now();
        double seconds = std::chrono::duration<double>(now - last).count();
        last = now;
        Clock::advance(seconds); // the one that --now has set
        if (game.window.Paused()) continue;
        game.Frame(std::min(seconds, 0.25)); // longer gaps count as time away, by the wall clock
        game.Draw();
        game.window.Present();
        if (slow) std::this_thread::sleep_until(now + std::chrono::microseconds(33333));
    }
    game.Quit();
    std::_Exit(0); // all is saved; taken apart in any order, what still stands would trip over what is gone
}
