#pragma once
#include "core/OrderedMap.h"
#include "core/Record.h"
#include "core/Singleton.h"
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>

// Where a bundled asset lies.
struct BundleInfo {
    std::string inABName; // the bundle's file
    int64_t CRC = 0;      // of that file
    FIELDS(BundleInfo, inABName, CRC)
};

// Assets that came after the game was installed: texts and pictures in bundles, never code.
// ResMgr asks here first. Without a table, as the game is delivered, there are none.
class BundleLoader : public QSingleton<BundleLoader> {
public:
    using Asset = std::shared_ptr<const std::string>;

    static std::string Folder();                     // of the bundles and their table
    bool LoadAbConfig();                             // reads the table; what was loaded is dropped
    Asset LoadAssetSync(std::string_view assetPath); // with or without its ending, in any case; or null
    void UnloadAllAssetBundles() { assetBundleCache.clear(); }

    // The content of a bundle's file, made from assets by their keys in the table.
    static std::string Pack(const OrderedMap<std::string, std::string>& assets);
    static int64_t Checksum(const std::string& bundle);

private:
    using Bundle = std::map<std::string, Asset>;
    const Bundle& LoadAssetBundleSync(const BundleInfo& info);

    struct Entry {
        std::string key;
        BundleInfo info;
    };
    std::map<std::string, Entry> bundleInfoMap; // by key in lower case without its ending
    std::map<std::string, Bundle> assetBundleCache;
};
