#pragma once
#include <optional>
#include <string>
#include <vector>

// Where the game keeps what it writes, and where its assets lie.
class Files {
public:
    static void setDataDir(const std::string& dir);   // created when missing
    static std::string dataDir();                     // by default the platform's place for app data
    static void setAssetDir(const std::string& dir);
    static std::string assetDir();                    // by default "assets" beside the program
    static void setOverlay(const std::string& dir);   // files there replace assets of the same relative path

    static std::optional<std::string> read(const std::string& path);
    // The old or the new content is there after a crash, never half of it.
    static bool writeAtomic(const std::string& path, const std::string& content);
    static std::optional<std::string> asset(const std::string& path); // e.g. "data/TableMine.json"
    static std::string assetPath(const std::string& path);            // with the overlay applied
    static std::string safeName(const std::string& text);             // usable as a file name
};
