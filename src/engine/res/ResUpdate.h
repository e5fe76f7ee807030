#pragma once
#include "core/Record.h"
#include <functional>
#include <optional>
#include <string>
#include <vector>

// A file that a server offers for the bundles' folder.
struct ResFileInfo {
    std::string name, url, md5;
    float size = 0; // bytes
    FIELDS(ResFileInfo, name, url, md5, size)
};

// Brings newer assets into the folder BundleLoader reads. Only bundles and their table are
// taken, each only with the right checksum and after three tries at most.
class ResUpdate {
public:
    using Fetch = std::function<std::optional<std::string>(const std::string& url)>;
    using Progress = std::function<void(int done, int all)>;

    // False when a file could not be had; the other bundles are in place, and the next update asks only for the rest.
    static bool Update(const std::vector<ResFileInfo>& files, const Fetch& fetch, const Progress& progress = {});
    static std::string MD5(const std::string& content);
    static std::string GetFileSize(double size); // "1.50K"
};
