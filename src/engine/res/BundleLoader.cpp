/*
 * Serves assets from bundle files in the data folder. LoadAbConfig reads the table that says which
 * bundle holds which key; LoadAssetSync looks a path up there and has the whole bundle read,
 * checked and unpacked on first use. Pack and Checksum produce what that reading expects.
 */
#include "engine/res/BundleLoader.h"
#include "core/Compression.h"
#include "core/Files.h"
#include "core/Json.h"
#include "core/Log.h"
#include <stdexcept>
#include <zlib.h>

static const std::string Root = "Assets/Zerk/Bundle/Resources/"; // before every key of the table

static std::string Comparable(std::string key) {
    // Without a dot rfind gives npos, and min keeps the whole key. "Icon/A.PNG" becomes "icon/a".
    key.resize(std::min(key.rfind('.'), key.size()));
    for (char& c : key) c = char(tolower(uint8_t(c)));
    return key;
}

std::string BundleLoader::Folder() { return Files::dataDir() + "/bundles/"; }

bool BundleLoader::LoadAbConfig() {
    OrderedMap<std::string, BundleInfo> table;
    auto text = Files::read(Folder() + "sourceJsonInfo.json");
    // Returns before anything is cleared, so a missing or broken table leaves the former one in
    // use.
    if (!text || !fromJson(*text, table)) return false;
    bundleInfoMap.clear();
    // The bundle's own keys keep their spelling, so Entry stores the original for the second
    // lookup. Of two keys that compare equal, the first stays.
    for (auto& [key, info] : table) bundleInfoMap.emplace(Comparable(key), Entry{key, info});
    // A new table may list the same bundle name with other content.
    UnloadAllAssetBundles();
    return true;
}

BundleLoader::Asset BundleLoader::LoadAssetSync(std::string_view assetPath) {
    if (bundleInfoMap.empty()) return nullptr;
    auto found = bundleInfoMap.find(Comparable(Root + std::string(assetPath)));
    if (found == bundleInfoMap.end()) return nullptr;
    const Bundle& bundle = LoadAssetBundleSync(found->second.info);
    auto asset = bundle.find(found->second.key);
    return asset == bundle.end() ? nullptr : asset->second;
}

// A damaged bundle counts as empty, so the assets that came with the game serve instead.
const BundleLoader::Bundle& BundleLoader::LoadAssetBundleSync(const BundleInfo& info) {
    if (auto found = assetBundleCache.find(info.inABName); found != assetBundleCache.end()) return found->second;
    // Entered before the file is read: a damaged bundle stays cached as empty, and is not read and
    // logged again until the cache is cleared.
    Bundle& bundle = assetBundleCache[info.inABName];
    auto text = Files::read(Folder() + Files::safeName(info.inABName));
    OrderedMap<std::string, std::string> packed;
    if (!text || Checksum(*text) != info.CRC || !fromJson(*text, packed)) {
        QLog::LogError("bundle " + info.inABName + " is missing or damaged");
        return bundle;
    }
    for (auto& [key, content] : packed) {
        try {
            bundle[key] = std::make_shared<const std::string>(Compression::DecompressString(content));
        } catch (const std::runtime_error& error) {
            // One asset that can't be unpacked is left out; the rest of its bundle stays usable.
            QLog::LogError("bundle " + info.inABName + ", " + key + ": " + error.what());
        }
    }
    return bundle;
}

std::string BundleLoader::Pack(const OrderedMap<std::string, std::string>& assets) {
    auto packed = assets;
    for (auto& [key, content] : packed) content = Compression::CompressString(content);
    return toJson(packed);
}

int64_t BundleLoader::Checksum(const std::string& bundle) {
    return int64_t(crc32(0, reinterpret_cast<const Bytef*>(bundle.data()), uInt(bundle.size())));
}
