#include "app/GameApp.h"
#include "app/LoadingMgr.h"
#include "app/MainLoop.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/Localization.h"
#include "core/Log.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/LocalKey.h"
#include "engine/audio/AudioMgr.h"
#include "engine/gfx/Sprite.h"
#include "engine/gfx/Text.h"
#include "engine/time/Routine.h"
#include "engine/time/Tween.h"
#include "platform/SDKMgr.h"
#include "platform/Services.h"
#include "scene/GameQuick.h"
#include "state/save/LocalData.h"
#include "state/save/SaveNotice.h"
#include "ui/debug/DebugMgr.h"
#include <chrono>
#include <cstdlib>
#include <filesystem>
#ifdef __GLIBC__
#include <malloc.h>
#endif

const char* GameOptions::Help() {
    return "Vornak, a mining game. Options:\n"
           "  --data DIR      where your progress is kept\n"
           "  --lang L        en, zh, es or zh-Hant\n"
           "  --size WxH      of the window, 750x1334 by default\n"
           "  --seed N        all chance follows from this number\n"
           "  --now TIME      starts at that time, such as 2026-01-05T12:00:00Z, and the clock moves only as told\n"
           "  --overlay DIR   files there replace assets of the same path\n";
}

std::string GameOptions::Parse(int argc, char** argv) {
    for (int i = 1; i < argc; i += 2) {
        std::string name = argv[i];
        if (name == "--help" || name == "-h") {
            help = true;
            return "";
        }
        if (i + 1 >= argc) return name + " is unknown or needs a value; --help lists all options";
        std::string value = argv[i + 1];
        DateTime time;
        if (name == "--data") data = value;
        else if (name == "--overlay") overlay = value;
        else if (name == "--seed") seed = strtoull(value.c_str(), nullptr, 10);
        else if (name == "--now" && DateTime::parse(value, time)) now = time;
        else if (name == "--size" && sscanf(value.c_str(), "%dx%d", &width, &height) == 2 && width > 0 && height > 0) {
        } else if (name == "--lang" && (value == "en" || value == "zh" || value == "es" || value == "zh-Hant")) language = value;
        else return "unknown option " + name + " " + value + "; --help lists them";
    }
    return "";
}

static int languageId(const std::string& language) {
    return language == "zh"        ? QLanguageType::Chinese
           : language == "es"      ? QLanguageType::Spanish
           : language == "zh-Hant" ? QLanguageType::ChineseTraditional
                                   : QLanguageType::English;
}

// Without them there would be an empty window, or none at all.
static bool assetsAreThere() {
    for (auto file : {"data", "ui/styles.xml", "language/Language", "atlas/common.json", "fonts/Dosis-ExtraBold.otf"})
        if (!std::filesystem::exists(Files::assetPath(file))) {
            QLog::LogError("the game's files are incomplete: no " + Files::assetPath(file));
            return false;
        }
    return true;
}

// What pictures take while they are read goes back to the system at once, and leaves no holes.
static void returnLargeBlocks() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 256 << 10);
#endif
}

bool GameApp::Start(const GameOptions& o) {
    auto begin = std::chrono::steady_clock::now();
    returnLargeBlocks();
    if (o.now) Clock::set(*o.now);
    if (o.seed) Util::Seed(*o.seed);
    if (!o.data.empty()) Files::setDataDir(o.data);
    Files::setOverlay(o.overlay);
    if (!assetsAreThere()) return false;
    auto opened = QStorage::I().open(Files::dataDir() + "/settings.json");
    WaitForAtlases(o.offscreen);
    LoadingMgr::I().waitForTables = o.offscreen;
    for (auto package : {"back_loading", "loading", "screen_art"}) LoadAtlas(package); // read while the window opens
    if (!window.Open({"Vornak", Files::assetPath("icon.png"), o.width, o.height, o.offscreen, !SlowFrames()})) return false;
    window.onPause = [this] { Pause(); };
    window.onResume = [this] { Resume(); };
    QLocalization::Init("language/Language", "language/languageKV", LocalKey::LANGUAGE);
    if (!o.language.empty()) QLocalization::SetLanguage(languageId(o.language)); // also over the one stored
    SaveNotice::Opened(opened);
    if (opened == QStorage::Opened::InUse) MainLoop::I().Refuse(window, "save_in_use");
    else if (opened == QStorage::Opened::Unreadable) MainLoop::I().Refuse(window, "save_unreadable");
    else MainLoop::I().Start(window);
    startMilliseconds = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
    return true;
}

bool GameApp::SlowFrames() { return DebugMgr::CheckDebug(DebugType::SetResolution); }

void GameApp::Frame(double seconds) {
    Clock::frame(seconds);
    MainLoop::I().Update(float(seconds));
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
    if (paused) return;
    paused = true;
    AudioMgr::I().PauseAll();
    SDKMgr::I().OnPause();
    GameQuick::Settle();
    LocalData::Flush();
}

void GameApp::Resume() {
    if (!paused) return;
    paused = false;
    AudioMgr::I().ResumeAll();
    SDKMgr::I().OnResume();
}

void GameApp::Quit() {
    Pause();
    GameQuick::ClearAll(); // while all that it leans on still stands
    Services::Stop();
    window.Close();
}
