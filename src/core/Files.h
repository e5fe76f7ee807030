#pragma once
#include <optional>
#include <string>
#include <vector>

// Where the game keeps what it writes, and where its assets lie.
class Files {
public:
    static void setDataDir(const std::string& dir); // created when missing
    static std::string dataDir();                   // by default the platform's place for app data
    static std::string dataDirProblem();            // why nothing can be kept there; empty: it can
    static void setAssetDir(const std::string& dir);
    static std::string assetDir();                  // by default "assets" beside the program, or where it was installed to
    static void setOverlay(const std::string& dir); // files there replace assets of the same relative path

    // Without a text, `problem` tells why; it stays empty when there simply is no such file.
    static std::optional<std::string> read(const std::string& path, std::string* problem = nullptr);
    static std::vector<std::string> readLines(const std::string& path); // without their ends; none of a missing file
    // The old or the new content is there after a crash, never half of it. What it replaces may stay under another
    // name; then the new content can be whole in `path` + ".new" alone for a moment.
    static bool writeAtomic(const std::string& path, const std::string& content, const std::string& keepOldAs = "");
    static std::optional<std::string> asset(const std::string& path); // e.g. "data/TableMine.json"
    static std::string assetPath(const std::string& path);            // with the overlay applied
    static std::string safeName(const std::string& text);             // usable as a file name
};
