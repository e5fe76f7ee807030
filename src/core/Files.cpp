/*
 * Finds the folders for data and assets, and reads and writes whole files. Folders set by the
 * caller win; otherwise they are worked out from the environment or the program's own place. Asset
 * reads go through assetPath, which looks in the overlay first. Writing goes to a temporary file
 * that is then renamed over the target.
 */
#include "core/Files.h"
#include "core/Log.h"
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sstream>
#include <sys/stat.h>
#include <unistd.h>

namespace fs = std::filesystem;

// Never destroyed: pictures and sounds may still be on their way when the game ends.
static std::string &dataFolder = *new std::string, &assetFolder = *new std::string, &overlay = *new std::string;

void Files::setDataDir(const std::string& dir) {
    std::error_code error;
    fs::create_directories(dir, error);
    if (error) QLog::LogError("data folder " + dir + ": " + error.message());
    dataFolder = dir;
}

std::string Files::dataDir() {
    if (dataFolder.empty()) {
        const char *xdg = getenv("XDG_DATA_HOME"), *home = getenv("HOME");
        // A variable that is set but empty counts as missing; without a home the present folder
        // serves.
        fs::path base = xdg && *xdg ? fs::path(xdg) : fs::path(home && *home ? home : ".") / ".local/share";
        std::error_code none;
        // Moves an older folder only if the new one doesn't exist. Failure is ignored, as there is
        // usually nothing to move.
        if (!fs::exists(base / "vornak", none)) fs::rename(base / "mining-tycoon", base / "vornak", none); // its first name
        setDataDir(base / "vornak");
    }
    return dataFolder;
}

std::string Files::dataDirProblem() {
    std::string dir = dataDir();
    // Creating files in a folder takes the right to write and to enter it.
    return access(dir.c_str(), W_OK | X_OK) == 0 ? "" : dir + ": " + strerror(errno);
}

void Files::setAssetDir(const std::string& dir) { assetFolder = dir; }

std::string Files::assetDir() { // also asked by threads that read side by side
    std::error_code error;
    // A static local is initialised once even when several threads arrive together.
    static auto& ofProgram = *new std::string([&error] {
        fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
        return fs::exists(folder / "assets", error) ? folder / "assets" : folder.parent_path() / "share/vornak"; // installed
    }());
    return assetFolder.empty() ? ofProgram : assetFolder;
}

void Files::setOverlay(const std::string& dir) { overlay = dir; }

std::string Files::assetPath(const std::string& path) {
    std::error_code error;
    if (!overlay.empty() && fs::exists(fs::path(overlay) / path, error)) return fs::path(overlay) / path;
    return fs::path(assetDir()) / path;
}

std::optional<std::string> Files::asset(const std::string& path) { return read(assetPath(path)); }

std::optional<std::string> Files::read(const std::string& path, std::string* problem) {
    std::string text;
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat about;
    // The size is only a hint for reserving memory; the loop reads until the end whatever it says.
    if (file >= 0 && fstat(file, &about) == 0 && about.st_size > 0) text.reserve(size_t(about.st_size)); // some are large
    // -1 skips the loop when opening failed, 1 enters it. An interrupted read sets 1 again to
    // retry.
    ssize_t n = file < 0 ? -1 : 1;
    while (n > 0) {
        char part[1 << 16];
        n = ::read(file, part, sizeof part);
        if (n > 0) text.append(part, size_t(n));
        else if (n < 0 && errno == EINTR) n = 1;
    }
    // Saved before close, which may change errno.
    int error = errno;
    if (file >= 0) close(file);
    // 0 means the end was reached, so an empty file gives an empty text and not "none".
    if (n == 0) return text;
    if (problem) *problem = error == ENOENT ? "" : strerror(error);
    return {};
}

std::vector<std::string> Files::readLines(const std::string& path) {
    std::istringstream text(read(path).value_or(""));
    std::vector<std::string> lines;
    // ends_with counts as 1 or 0, so just one '\r' is cut off.
    for (std::string line; std::getline(text, line);) lines.push_back(line.substr(0, line.size() - line.ends_with('\r')));
    return lines;
}

static bool writeAll(int file, const std::string& content) {
    size_t done = 0;
    while (done < content.size()) {
        // write may take less than it was given; the next round goes on from `done`.
        ssize_t n = ::write(file, content.data() + done, content.size() - done);
        if (n < 0 && errno == EINTR) continue;
        if (n <= 0) return false;
        done += size_t(n);
    }
    // The content must be on disk before the rename, or a crash could leave the name pointing at
    // incomplete data.
    return fsync(file) == 0;
}

bool Files::writeAtomic(const std::string& path, const std::string& content, const std::string& keepOldAs) {
    // It lies in the same folder, since rename can't cross file systems.
    std::string temporary = path + ".new";
    int file = open(temporary.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    bool good = file >= 0 && writeAll(file, content);
    if (file >= 0) good = close(file) == 0 && good;
    // On a first save there is no old file: this rename fails, `kept` stays false and the write
    // goes on.
    bool kept = good && !keepOldAs.empty() && rename(path.c_str(), keepOldAs.c_str()) == 0;
    good = good && rename(temporary.c_str(), path.c_str()) == 0;
    if (good) {
        // Syncing the folder makes the renames themselves last. Failure here doesn't change the
        // result.
        int folder = open(fs::path(path).parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
        if (folder >= 0) fsync(folder), close(folder);
    } else {
        QLog::LogError("cannot write " + path);
        // The old file goes back to its name if the new one couldn't take its place.
        if (kept) rename(keepOldAs.c_str(), path.c_str());
        unlink(temporary.c_str());
    }
    return good;
}

std::string Files::safeName(const std::string& text) {
    std::string name;
    for (unsigned char c : text) {
        // A leading dot is encoded, which rules out hidden files and "..". The percent sign is
        // encoded too: "a/b" becomes "a%2fb", and "a%2fb" becomes "a%252fb".
        if (isalnum(c) || c == '-' || c == '_' || (c == '.' && !name.empty())) name += char(c);
        else {
            char code[4];
            snprintf(code, sizeof code, "%%%02x", c);
            name += code;
        }
    }
    return name.empty() ? "_" : name;
}
