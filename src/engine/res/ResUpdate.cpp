/*
 * Brings listed files into the bundles' folder and checks each against its MD5. Update puts the
 * table behind the bundles and passes the files one by one to Bring, which skips what is already
 * right and otherwise fetches it. The table is written only if everything before it succeeded, so
 * a new table doesn't replace the old one while a bundle it needs is missing.
 */
#include "engine/res/ResUpdate.h"
#include "core/Files.h"
#include "core/Log.h"
#include "engine/res/BundleLoader.h"
#include <algorithm>
#include <filesystem>
#include <nettle/md5.h>

static constexpr int Tries = 3;
static const std::string Table = "sourceJsonInfo.json";

static bool IsData(const std::string& name) {
    // A name that safeName would change is refused, not altered, because Bring appends it to the
    // folder as it stands.
    return Files::safeName(name) == name && (name == Table || name.ends_with(".bundle"));
}

static bool Bring(const ResFileInfo& file, const ResUpdate::Fetch& fetch) {
    if (!IsData(file.name)) {
        QLog::LogError("update refused: " + file.name + " is no bundle");
        return false;
    }
    std::string path = BundleLoader::Folder() + file.name;
    // The digests are compared as text, so the list must give them in lower-case hex.
    if (auto present = Files::read(path); present && ResUpdate::MD5(*present) == file.md5) return true;
    for (int i = 0; i < Tries; i++) {
        auto content = fetch(file.url);
        // A failed fetch and a wrong digest each use up a try; a failed write ends the attempts.
        if (content && ResUpdate::MD5(*content) == file.md5) return Files::writeAtomic(path, *content);
    }
    QLog::LogError("update failed: " + file.name);
    return false;
}

bool ResUpdate::Update(const std::vector<ResFileInfo>& files, const Fetch& fetch, const Progress& progress) {
    std::error_code error;
    std::filesystem::create_directories(BundleLoader::Folder(), error);
    bool good = true;
    int done = 0;
    auto sorted = files; // the table comes last, and only once all that it names is there
    std::ranges::stable_partition(sorted, [](auto& file) { return file.name != Table; });
    for (auto& file : sorted) {
        // Bring stands before the last `good`, so further bundles are still fetched after a
        // failure, while the table is then skipped.
        good = (good || file.name != Table) && Bring(file, fetch) && good;
        // Counts files dealt with, failed ones too, so it always reaches the total.
        if (progress) progress(++done, int(files.size()));
    }
    return good;
}

std::string ResUpdate::MD5(const std::string& content) {
    md5_ctx context;
    uint8_t digest[MD5_DIGEST_SIZE];
    md5_init(&context);
    md5_update(&context, content.size(), reinterpret_cast<const uint8_t*>(content.data()));
    md5_digest(&context, sizeof digest, digest);
    std::string text;
    for (uint8_t byte : digest) {
        char hex[3];
        // The leading zero is kept, which makes the text 32 characters long.
        snprintf(hex, sizeof hex, "%02x", byte);
        text += hex;
    }
    return text;
}

std::string ResUpdate::GetFileSize(double size) {
    const char* units[] = {"B", "K", "M", "G", "T"};
    int unit = 0;
    while (size >= 1024 && unit < 4) size /= 1024, unit++;
    char text[32];
    // Bytes have no decimals: 512 gives "512B", 1536 gives "1.50K". From T on the number just
    // grows.
    snprintf(text, sizeof text, "%.*f%s", unit ? 2 : 0, size, units[unit]);
    return text;
}
