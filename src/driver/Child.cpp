// The game's side of the driver: plays without a person, line by line.
#include "driver/Child.h"
#include "core/Clock.h"
#include "driver/Commands.h"
#include "engine/ui/UiObject.h"
#include <cstdio>
#include <iostream>

static json answer(GameApp& game, const std::string& line) {
    json reply = json::object();
    Words words(line);
    try {
        std::string name = words.Text("the command");
        auto run = Command::Find(name);
        if (!run) throw CommandError("unknown command " + name);
        run(game, words, reply);
        reply["ok"] = true;
    } catch (const CommandError& e) { reply = {{"ok", false}, {"error", e.what()}}; } // all else ends the game, as a player's
    if (!UiProblems::All().empty()) reply["problems"] = UiProblems::All();
    UiProblems::Clear(); // each is told once, with the line that brought it
    return reply;
}

int RunChild(const GameOptions& options, int replies) {
    FILE* out = fdopen(replies, "w");
    auto send = [&](const json& reply) { // the parent needs the clock to start the game again
        fprintf(out, "%.6f %s\n", Clock::now().unix(), reply.dump(-1, ' ', false, json::error_handler_t::replace).c_str());
        fflush(out);
    };
    GameApp game;
    if (!game.Start(options)) {
        send({{"ok", false}, {"error", "the game did not start"}});
        return 1;
    }
    NoteLinks();
    send({{"ok", true}});
    std::string line;
    while (std::getline(std::cin, line)) {
        if (line == "quit") break;
        send(answer(game, line));
    }
    game.Quit();
    send({{"ok", true}});
    return 0;
}
