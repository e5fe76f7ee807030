// What is on the screen, and taps on it by name.
#include "driver/Commands.h"
#include "engine/ui/UiInspect.h"
#include "engine/ui/UiObject.h"

static Command ui("ui", [](GameApp&, Words& words, json& reply) {
    std::string path = words.Text("PATH", "");
    json list = json::array();
    for (const UiInfo& info : uiTree(path))
        list.push_back({{"path", info.path}, {"class", info.kind}, {"text", info.text}, {"x", info.x}, {"y", info.y},
                        {"w", info.w}, {"h", info.h}, {"touchable", info.touchable}, {"pages", info.pages}});
    if (list.empty() && !path.empty()) throw CommandError(path + ": nothing visible of that name");
    reply["ui"] = list;
});

static Command click("click", [](GameApp& game, Words& words, json& reply) {
    std::string path = words.Text("PATH");
    UiTarget target = uiFind(path);
    if (!target.problem.empty()) throw CommandError(path + ": " + target.problem);
    game.window.input.Down(0, target.middle);
    StepFrames(game, 3);
    game.window.input.Up(0, target.middle);
    StepFrames(game, 2);
    reply["x"] = target.middle.x;
    reply["y"] = target.middle.y;
});

// preview common/BtnCost type=1: that package item alone, read anew from its file.
static Command preview("preview", [](GameApp& game, Words& words, json& reply) {
    std::string what = words.Rest();
    UiProblems::Clear();
    if (!uiPreview(what)) throw CommandError("no package item " + what);
    StepFrames(game, 2);
    reply["problems"] = UiProblems::All();
});
