/*
 * Carries out what the game asks of the computer it runs on: opening links, sending mail, rumbling
 * and telling of hardware and system. Requests go out through SDL or a started mail tool, and the
 * texts put into mail links pass through one percent encoder first. The object remembers the
 * process ids of the mail tools it started, and asking for the network's reach also collects those
 * that have ended.
 */
#include "core/Files.h"
#include "core/Log.h"
#include "platform/DeviceMgr.h"
#include "platform/SDKMgr.h"
#include "platform/Services.h"
#include <SDL.h>
#include <epoxy/gl.h>
#include <filesystem>
#include <spawn.h>
#include <sys/utsname.h>
#include <sys/wait.h>

extern char** environ;

namespace {

std::string encoded(const std::string& text) { // for a mail link
    std::string out;
    for (unsigned char c : text) {
        // Room for the percent sign, two digits and the closing zero. A space becomes %20 and the
        // two UTF-8 bytes of "ä" become %C3%A4; with a signed char such bytes could be negative
        // and print more digits.
        char code[4];
        if (isalnum(c) || strchr("-_.~@", c)) out += char(c);
        else snprintf(code, sizeof code, "%%%02X", c), out += code;
    }
    return out;
}

std::string firstLine(const std::string& path) {
    auto lines = Files::readLines(path);
    return lines.empty() ? "" : lines[0];
}

// Always the same on one machine, but not the system's own id, which other programs know too.
std::string machineMark() {
    auto id = firstLine("/etc/machine-id");
    return id.empty() ? "" : std::to_string(std::hash<std::string>()("vornak" + id));
}

class LocalDevice : public DeviceService {
    void OpenUrl(const std::string& url) override {
        if (SDL_OpenURL(url.c_str()) != 0) QLog::LogWarning("the link can't be opened");
    }

    // The desktop's mail tool takes an attachment; a mail link, the second best, doesn't. No shell reads the texts.
    void SendEmail(const std::string& to, const std::string& title, const std::string& body, const std::string& file) override {
        std::vector<std::string> words{"xdg-email", "--utf8", "--subject", title, "--body", body};
        if (!file.empty()) words.insert(words.end(), {"--attach", file});
        words.push_back("mailto:" + encoded(to));
        std::vector<char*> arguments;
        // These pointers lead into the strings of words, so words must be complete before this
        // loop and live until the spawn has returned.
        for (auto& word : words) arguments.push_back(word.data());
        arguments.push_back(nullptr);
        pid_t child;
        // Zero says only that the tool was started; how it ends isn't looked at. The link is for
        // the case that it couldn't be started.
        if (posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments.data(), environ) == 0) children.push_back(child);
        else OpenUrl("mailto:" + encoded(to) + "?subject=" + encoded(title) + "&body=" + encoded(body));
    }

    // A desktop has no share sheet: a mail that still lacks its address.
    void Share(const std::string& text) override { OpenUrl("mailto:?body=" + encoded(text)); }

    void Vibrate() override {
        // Runs once, at the first call. The device then stays open; if none was found, motor stays
        // null and later calls do nothing.
        static SDL_Haptic* motor = SDL_InitSubSystem(SDL_INIT_HAPTIC) == 0 && SDL_NumHaptics() > 0 ? SDL_HapticOpen(0) : nullptr;
        if (motor && SDL_HapticRumbleInit(motor) == 0) SDL_HapticRumblePlay(motor, 0.6f, 250);
    }

    // The services are a folder here, so they are within reach as long as it is.
    NetReach Reach() override {
        // waitpid gives 0 while a tool still runs, its id once it has ended and -1 on an error;
        // the last two leave the list. Uncollected, ended tools would stay behind as zombies.
        std::erase_if(children, [](pid_t child) { return waitpid(child, nullptr, WNOHANG) != 0; });
        std::error_code none;
        return std::filesystem::is_directory(Services::Folder(), none) ? NetReach::LocalNetwork : NetReach::None;
    }

    std::string Info(PhoneTag tag) override {
        utsname system{};
        uname(&system);
        SDL_DisplayMode mode{};
        // OpenGL can be asked only with a current context; without one gpu is null and its tag
        // gives an empty text.
        auto* gpu = (const char*)(SDL_GL_GetCurrentContext() ? glGetString(GL_RENDERER) : nullptr);
        switch (tag) {
        case PhoneTag::APK_VERSION: return SDKMgr::Version;
        case PhoneTag::GPU: return gpu ? gpu : "";
        case PhoneTag::CPU: return std::to_string(SDL_GetCPUCount()) + " x " + system.machine;
        case PhoneTag::CPU_ABI: return system.machine;
        case PhoneTag::OS: return std::string(system.sysname) + " " + system.release;
        case PhoneTag::MODEL: return SDL_GetPlatform();
        case PhoneTag::MOBILEID: return firstLine("/sys/class/dmi/id/sys_vendor");
        case PhoneTag::UID: return machineMark();
        case PhoneTag::RESOLUTION:
            return SDL_GetDisplayMode(0, 0, &mode) == 0 ? std::to_string(mode.w) + "x" + std::to_string(mode.h) : "";
        case PhoneTag::ROM: return std::to_string(SDL_GetSystemRAM());
        case PhoneTag::NET: return Reach() == NetReach::None ? "unconnected" : "wifi";
        case PhoneTag::COUNTRY: {
            std::string locale = getenv("LANG") ? getenv("LANG") : ""; // de_AT.UTF-8
            // "de_AT.UTF-8" gives "AT"; "C" and "C.UTF-8" have no underscore in third place and
            // give an empty text.
            return locale.size() >= 5 && locale[2] == '_' ? locale.substr(3, 2) : "";
        }
        default: return "";
        }
    }

    std::vector<pid_t> children;
};

} // namespace

std::unique_ptr<DeviceService> MakeLocalDevice() { return std::make_unique<LocalDevice>(); }
