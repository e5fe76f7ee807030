#pragma once
#include "app/GameApp.h"
#include <nlohmann/json.hpp>
#include <sstream>
#include <stdexcept>

using nlohmann::json;

// What is wrong with a line, said to whoever sent it.
struct CommandError : std::runtime_error {
    using runtime_error::runtime_error;
};

// The words of one driver line after its command.
class Words {
public:
    explicit Words(const std::string& text) : in(text) {}
    std::string Text(const char* what); // the next word; CommandError when missing
    std::string Text(const char* what, const std::string& missing);
    double Number(const char* what);
    double Number(const char* what, double missing);
    std::string Rest(); // all that is left

private:
    std::istringstream in;
};

// One line of the driver. Each file in this folder adds the commands of its subject:
//     static Command away("away", [](GameApp& game, Words& words, json& reply) { ... });
// What the function puts into `reply` is sent with "ok": true; a CommandError with "ok": false.
struct Command {
    using Run = void (*)(GameApp& game, Words& words, json& reply);
    Command(const char* name, Run run);
    static Run Find(const std::string& name);
};

int FreeFinger(const GameApp& game); // while `finger` rests on the screen, another one taps and drags

// Frames of 1/60 s (or `step`) with game and wall time.
void StepFrames(GameApp& game, int count, double step = 1.0 / 60);
