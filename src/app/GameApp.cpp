#include "app/GameApp.h"
#include "app/MainLoop.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Files.h"
#include "core/Localization.h"
#include "core/Log.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "engine/audio/AudioMgr.h"
#include "engine/gfx/Text.h"
#include "engine/time/Routine.h"
#include "engine/time/Tween.h"
#include <chrono>
#include <cstdlib>

std::string GameOptions::Parse(int argc, char** argv) {
    for (int i = 1; i < argc; i += 2) {
        std::string name = argv[i];
        if (i + 1 >= argc) return name + " needs a value";
        std::string value = argv[i + 1];
        DateTime time;
        if (name == "--data") data = value;
        else if (name == "--overlay") overlay = value;
        else if (name == "--seed") seed = strtoull(value.c_str(), nullptr, 10);
        else if (name == "--now" && DateTime::parse(value, time)) now = time;
        else if (name == "--size" && sscanf(value.c_str(), "%dx%d", &width, &height) == 2 && width > 0 && height > 0) {
        } else if (name == "--lang" && (value == "en" || value == "zh" || value == "es" || value == "zh-Hant")) language = value;
        else return "unknown option " + name + " " + value;
    }
    return "";
}

// The numbers which the language map uses for the languages of a device.
static int deviceLanguage(const std::string& language) {
    return language == "zh" ? 40 : language == "es" ? 34 : language == "zh-Hant" ? 41 : 10;
}

bool GameApp::Start(const GameOptions& o) {
    auto begin = std::chrono::steady_clock::now();
    if (o.now) Clock::set(*o.now);
    if (o.seed) Util::Seed(*o.seed);
    if (!o.data.empty()) Files::setDataDir(o.data);
    Files::setOverlay(o.overlay);
    if (!o.language.empty()) QLocalization::SetDeviceLanguage(deviceLanguage(o.language));
    QStorage::I().open(Files::dataDir() + "/settings.json");
    if (!window.Open({"Mining Tycoon", o.width, o.height, o.offscreen})) return false;
    window.onPause = [this] { Pause(); };
    window.onResume = [this] { Resume(); };
    MainLoop::I().Start(window);
    startMilliseconds = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
    return true;
}

void GameApp::Frame(double seconds) {
    Clock::frame(seconds);
    MainLoop::I().Update(seconds);
    UpdateTweens(float(seconds));
    UpdateRoutines(float(seconds));
    AudioMgr::I().Update(float(seconds));
    window.input.EndFrame(float(seconds));
    QStorage::I().commit();
}

void GameApp::Draw() {
    UseTraditionalChinese(QLocalization::CurrentLanguageId() == QLanguageType::ChineseTraditional);
    MainLoop::I().Draw(*window.renderer);
}

void GameApp::Pause() {
    if (!pausedAt.isMin()) return;
    pausedAt = DateTime::now();
    AudioMgr::I().PauseAll();
    MainLoop::I().OnPause();
    QStorage::I().flush();
}

void GameApp::Resume() {
    if (pausedAt.isMin()) return;
    double away = std::max(0.0, DateTime::now() - pausedAt);
    pausedAt = {};
    AudioMgr::I().ResumeAll();
    QEventMgr::I().dispatchEvent(SDKEvent::OnAppResume, away);
}

void GameApp::Quit() {
    Pause();
    window.Close();
}
