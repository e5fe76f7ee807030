/*
 * Takes the game from its command line to its end: it reads the options, checks the files, opens
 * settings and window, and then hands each frame to MainLoop. Start must have returned true before
 * Frame or Draw, which use the window's renderer. Pause and Resume share a flag that makes
 * repeated calls harmless, and Quit goes through Pause so that progress is flushed before anything
 * is taken down.
 */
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
#include "engine/gfx/Unseen.h"
#include "engine/ui/UiPackage.h"
#include "platform/NotificationMgr.h"
#include "platform/SDKMgr.h"
#include "platform/Services.h"
#include "scene/GameQuick.h"
#include "state/save/LocalData.h"
#include "state/save/Progress.h"
#include "state/save/SaveNotice.h"
#include "ui/debug/DebugMgr.h"
#include <charconv>
#include <chrono>
#include <filesystem>
#ifdef __GLIBC__
#include <malloc.h>
#endif

static const char* const Texts = "language/Language";

std::string GameOptions::Help() {
    std::string languages;
    QLocalization::Load(Texts);
    for (auto& language : QLocalization::LangList()) languages += (languages.empty() ? "" : ", ") + language.Desc;
    return "Vornak, a mining game. Options:\n"
           "  --data DIR      where your progress is kept\n"
           "  --lang L        " +
           languages +
           "\n"
           "  --size WxH      of the window, 750x1334 by default\n"
           "  --seed N        all chance follows from this number\n"
           "  --now TIME      starts at that time, such as 2026-01-05T12:00:00Z\n"
           "  --overlay DIR   files there replace assets of the same path\n";
}

// The whole text must be the number: "12x" stops at the x and is refused, as are an empty text and
// a value too large for T.
template <class T> static bool parseNumber(std::string_view text, T& number) {
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

// Splits at the first x, so "750x1334" gives 750 and 1334 while "750x" fails. Both sides must lie
// between 1 and 8192. A refused text may still have changed width or height.
static bool parseSize(std::string_view text, int& width, int& height) {
    constexpr int Most = 8192;
    auto x = text.find('x');
    return x != text.npos && parseNumber(text.substr(0, x), width) && parseNumber(text.substr(x + 1), height) && width > 0 &&
           height > 0 && width <= Most && height <= Most;
}

static std::string refused(const std::string& name, const std::string& value) {
    return name + " can't be \"" + value + "\"; --help tells more";
}

// Options come as pairs of name and value, hence the steps of two. Help ends the reading at once,
// whatever follows it. An empty value is refused for every option.
std::string GameOptions::Parse(int argc, char** argv) {
    for (int i = 1; i < argc; i += 2) {
        std::string name = argv[i];
        if (name == "--help" || name == "-h") {
            help = true;
            return "";
        }
        if (i + 1 >= argc) return name + " is unknown or needs a value; --help lists all options";
        std::string value = argv[i + 1];
        bool good = !value.empty();
        // With an error code to fill, is_directory reports trouble as false instead of throwing.
        std::error_code error;
        if (name == "--data") data = value;
        else if (name == "--overlay") overlay = value, good = std::filesystem::is_directory(value, error);
        else if (name == "--seed") good = parseNumber(value, seed.emplace());
        else if (name == "--now") good = DateTime::parse(value, now.emplace());
        else if (name == "--size") good = parseSize(value, width, height);
        else if (name == "--lang") language = value;
        else return name + " is unknown; --help lists all options";
        if (!good) return refused(name, value);
    }
    // Checked only after the loop, because --overlay may come after --lang.
    if (language.empty()) return "";
    Files::setOverlay(overlay); // it may bring languages of its own
    QLocalization::Load(Texts);
    const bool known = QLocalization::Find(language) > 0 || QLocalization::LangList().empty(); // then Start tells what is missing
    return known ? "" : refused("--lang", language);
}

// Whoever started the game from a menu sees no terminal.
static bool failed(const GameOptions& options, const std::string& text) {
    if (!options.offscreen) Window::Message("Vornak", text);
    return false;
}

// Without them there would be an empty window, or none at all.
static bool assetsAreThere() {
    // An empty file counts as missing. The layouts are examined only when all the files are there.
    std::error_code error;
    for (auto file : {"data", "ui/styles.xml", "ui/loading/LoadingUI.xml", "ui/loading/Refusal.xml", "language/Language",
                      "atlas/common.json", "fonts/Dosis-ExtraBold.otf"})
        if (auto path = Files::assetPath(file);
            !std::filesystem::exists(path, error) || std::filesystem::file_size(path, error) == 0) {
            QLog::LogError("the game's files are incomplete: no " + path);
            return false;
        }
    const bool whole = UiPackage::IsWhole("", "styles") && UiPackage::IsWhole("loading", "LoadingUI") &&
                       UiPackage::IsWhole("loading", "Refusal");
    if (!whole) QLog::LogError("the game's files are incomplete: the first layouts are damaged");
    return whole;
}

// What pictures take while they are read goes back to the system at once, and leaves no holes.
static void returnLargeBlocks() {
#ifdef __GLIBC__
    // Blocks from 128 KiB (131072 bytes) up get a mapping of their own, which free returns to the
    // system. Setting the value also stops glibc from raising it by itself after large blocks are
    // freed.
    mallopt(M_MMAP_THRESHOLD, 128 << 10);
#endif
}

// Before anything is drawn or rehearsed, which would make the other signs.
static void chooseGlyphs() { UseTraditionalChinese(QLocalization::CurrentLanguageId() == QLanguageType::ChineseTraditional); }

// Returns false if files are missing or the window doesn't open. A save that can't be used still
// returns true, since the window then shows the refusal.
bool GameApp::Start(const GameOptions& o) {
    auto begin = std::chrono::steady_clock::now();
    if (o.unseen) Unseen::Begin();
    else returnLargeBlocks();
    // Clock and chance are set before anything below can use them.
    if (o.now) Clock::set(*o.now);
    if (o.seed) Util::Seed(*o.seed);
    if (!o.data.empty()) Files::setDataDir(o.data);
    // Parse sets the overlay only when a language was given, so it is set here for every start,
    // ahead of the check of the files.
    Files::setOverlay(o.overlay);
    if (!assetsAreThere()) return failed(o, "Some of the game's files are missing. Please install it again.");
    auto opened = QStorage::I().open(Files::dataDir() + "/settings.json", ProgressOf);
    LoadPagesBy(o.offscreen ? PageLoading::Late : PageLoading::Beside);
    LoadingMgr::I().waitForTables = o.offscreen;
    for (auto package : {"back_loading", "loading", "screen_art"}) LoadAtlas(package); // read while the window opens
    bool open = window.Open({"Vornak", Files::assetPath("icon.png"), o.width, o.height, o.offscreen, FancyEffects()});
    window.onPause = [this] { Pause(); };
    window.onResume = [this] { Resume(); };
    window.onFocus = [](bool hasFocus) { SDKMgr::I().OnFocus(hasFocus); };
    QLocalization::Init(Texts, "language/languageKV", LocalKey::LANGUAGE);
    if (!o.language.empty()) QLocalization::SetLanguage(QLocalization::Find(o.language)); // also over the one stored
    chooseGlyphs();
    // Judged only now, although the window was opened earlier, because the message needs the texts
    // and the language.
    if (!open) return failed(o, QLocalization::Local("start_no_picture"));
    SaveNotice::Opened(opened);
    auto locked = Files::dataDirProblem();
    // The first problem found is the one shown, and each of them takes the place of MainLoop's
    // start, so the game doesn't run on such a save.
    if (opened == QStorage::Opened::InUse) MainLoop::I().Refuse(window, "save_in_use", "");
    else if (opened == QStorage::Opened::Unreadable) MainLoop::I().Refuse(window, "save_unreadable", QStorage::I().Problem());
    else if (!locked.empty()) MainLoop::I().Refuse(window, "save_no_place", locked);
    else MainLoop::I().Start(window);
    startMilliseconds = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
    return true;
}

bool GameApp::FancyEffects() { return DebugMgr::FancyEffects(); }

void GameApp::Frame(double seconds) {
    MainLoop::I().Frame(seconds, window.input, {window.renderer->Width(), window.renderer->Height()});
}

void GameApp::Draw() {
    // Chosen again for every picture, so a language changed during play gets its own signs.
    chooseGlyphs();
    MainLoop::I().Draw(*window.renderer);
}

void GameApp::Pause() {
    // A second call does nothing, so Quit after a pause doesn't repeat the work.
    if (paused) return;
    paused = true;
    MainLoop::I().PayFilm();
    AudioMgr::I().PauseAll();
    SDKMgr::I().OnPause();
    // The scene settles first, so that the notices and the save both start from its final state;
    // the flush comes last to include everything before it.
    GameQuick::Settle();
    NotificationMgr::I().RefreshNotice(); // what will be true while he is away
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
