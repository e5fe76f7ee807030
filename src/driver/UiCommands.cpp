// What is on the screen, and taps on it by name.
#include "core/constants/UIId.h"
#include "driver/Commands.h"
#include "engine/ui/UiInspect.h"
#include "ui/Samples.h" // of the tests
#include "ui/UIManager.h"

static Command ui("ui", [](GameApp&, Words& words, json& reply) {
    std::string path = words.Text("PATH", "");
    json list = json::array();
    for (const UiInfo& info : uiTree(path))
        list.push_back({{"path", info.path},
                        {"class", info.kind},
                        {"text", info.text},
                        {"picture", info.picture},
                        {"x", info.x},
                        {"y", info.y},
                        {"w", info.w},
                        {"h", info.h},
                        {"letters", info.letters},
                        {"touchable", info.touchable},
                        {"pages", info.pages}});
    if (list.empty() && !path.empty()) throw CommandError(path + ": nothing visible of that name");
    reply["ui"] = list;
});

static Command click("click", [](GameApp& game, Words& words, json& reply) {
    std::string path = words.Text("PATH");
    UiTarget target;
    while ((target = uiFind(path)).tooSoon) StepFrames(game, 1); // who reads first is as late
    if (!target.problem.empty()) throw CommandError(path + ": " + target.problem);
    const int finger = FreeFinger(game);
    game.window.input.Down(finger, target.middle);
    StepFrames(game, 3);
    game.window.input.Up(finger, target.middle);
    StepFrames(game, 2);
    reply["x"] = target.middle.x;
    reply["y"] = target.middle.y;
});

static UIId windowNamed(const std::string& name) {
    for (auto id = enumNames(UIId{}); id->name; id++)
        if (name == id->name) return UIId(id->value);
    for (auto& row : UIConfig::Windows())
        if (name == row.uiName) return row.id;
    throw CommandError("no window " + name);
}

// What a window is opened with: the number given, else the sample that the test of all windows uses, if it has one.
static std::any parameter(UIId id, Words& words) {
    std::string word = words.Rest();
    if (word.empty()) {
        bool played = LocalData::HasUser() && LocalData::GetComp<CompMap>().GetAreaInfo();
        return played ? SampleParams()[id] : std::any();
    }
    char* end;
    long number = strtol(word.c_str(), &end, 10);
    if (*end) throw CommandError("no number: " + word);
    return int(number);
}

// open UpgradePop: by class or UIId, without the buttons that lead there.
static Command open("open", [](GameApp& game, Words& words, json& reply) {
    std::string name = words.Text("WINDOW");
    UIId id = windowNamed(name);
    if (!UIManager::I().IsRegistered(id)) throw CommandError(name + " is there once the game has loaded");
    UIManager::I().ShowUI(id, parameter(id, words));
    StepFrames(game, 30);
    if (!UIManager::I().CheckUIOpen(id)) throw CommandError(name + " did not stay open");
});

// preview common/BtnCost type=1: that package item alone, read anew from its file.
static Command preview("preview", [](GameApp& game, Words& words, json& reply) {
    std::string what = words.Rest();
    if (!uiPreview(what)) throw CommandError("no package item " + what);
    StepFrames(game, 2);
});
