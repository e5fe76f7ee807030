/*
 * Loads file contents and hands out pooled nodes, both found by path without regard to case. An
 * asset is looked for in the cache, then in the bundles, then among the game's files; the
 * asynchronous way does only that last step on another thread and comes back through a routine.
 * Nodes come from a pool that is made from its template on first use, and find their way back by
 * the pool name written into them.
 */
#include "engine/res/ResMgr.h"
#include "core/Files.h"
#include "core/Log.h"
#include "engine/res/BundleLoader.h"
#include "engine/time/Routine.h"
#include <algorithm>
#include <cctype>
#include <chrono>
#include <future>
#include <stdexcept>

bool IgnoringCase::operator()(std::string_view a, std::string_view b) const {
    // The cast to uint8_t matters: tolower is undefined for negative char values, which bytes
    // beyond ASCII can be.
    return std::lexicographical_compare(a.begin(), a.end(), b.begin(), b.end(),
                                        [](char p, char q) { return std::tolower(uint8_t(p)) < std::tolower(uint8_t(q)); });
}

static ResMgr::Asset Read(const std::string& path) {
    auto text = Files::asset(path);
    return text ? std::make_shared<const std::string>(std::move(*text)) : nullptr;
}

ResMgr::Asset ResMgr::LoadAssetSyncNotCache(std::string_view path) {
    if (Asset bundled = BundleLoader::I().LoadAssetSync(path)) return bundled;
    return Read(std::string(path));
}

ResMgr::Asset ResMgr::LoadAssetSync(std::string_view path) {
    if (auto found = assets.find(path); found != assets.end()) return found->second;
    Asset asset = LoadAssetSyncNotCache(path);
    if (asset) assets.emplace(path, asset);
    return asset;
}

// Parameters are taken by value so that they live in the coroutine's frame; references would
// dangle once LoadAssetAsync has returned.
static Routine Await(std::shared_future<ResMgr::Asset> loading, std::string path,
                     std::function<void(std::string, ResMgr::Asset)> done) {
    // A wait of zero seconds only asks whether the result is there, so the frame is not held up.
    co_await Until([&] { return loading.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    done(std::move(path), loading.get());
}

void ResMgr::LoadAssetAsync(std::string_view path, std::function<void(Asset)> callback) {
    if (auto found = assets.find(path); found != assets.end()) return callback(found->second);
    if (Asset bundled = BundleLoader::I().LoadAssetSync(path)) return callback(bundled);
    std::string name(path);
    // Only Read runs on the other thread; the maps are left to the routine. The last holder of
    // such a future waits for the read to finish when it lets go.
    std::shared_future<Asset> loading = std::async(std::launch::async, Read, name);
    StartRoutine(Await(loading, name, [callback = std::move(callback)](std::string path, Asset asset) {
        // Another load of the same file may have come first; one copy is kept.
        if (asset) asset = I().assets.emplace(std::move(path), asset).first->second;
        callback(asset);
    }));
}

// A pool that already exists keeps the template it was made with, until Release drops it.
void ResMgr::SetTemplate(std::string_view path, Make make) { templates.insert_or_assign(std::string(path), std::move(make)); }

NodePool& ResMgr::Pool(std::string_view path) {
    if (auto found = pools.find(path); found != pools.end()) return found->second;
    auto found = templates.find(path);
    if (found == templates.end()) throw std::runtime_error("__not_found_prefab:" + std::string(path));
    std::string name(path);
    // The maker holds copies of the name and the template, as it outlives this call.
    auto make = [name, make = found->second] {
        auto node = make();
        // "prefabs/Coin" gives "Coin"; without a slash npos + 1 is 0, and the whole path is the
        // name.
        node->name = name.substr(name.rfind('/') + 1);
        node->pool = name;
        return node;
    };
    return pools.emplace(name, NodePool(make)).first->second;
}

std::unique_ptr<Node> ResMgr::LoadGoSync(std::string_view path) { return Pool(path).Get(); }

void ResMgr::LoadGoAsync(std::string_view path, std::function<void(std::unique_ptr<Node>)> callback) {
    // Asked beforehand, because Pool would throw where this promises null.
    bool known = templates.contains(path);
    if (!known) QLog::LogError("no template " + std::string(path));
    callback(known ? LoadGoSync(path) : nullptr);
}

void ResMgr::PreloadGo(std::string_view path, int count) { Pool(path).Preload(count); }

void ResMgr::RecoveryToPool(Node* node) {
    if (!node) return;
    auto found = pools.find(node->pool);
    if (found != pools.end()) found->second.Return(node);
    else node->Remove();
}

// The template stays, so the next LoadGoSync makes a fresh pool. Whoever still holds the asset
// keeps its content.
void ResMgr::Release(std::string_view path) {
    // Found first, since erasing by a string_view key needs C++23.
    if (auto found = assets.find(path); found != assets.end()) assets.erase(found);
    if (auto found = pools.find(path); found != pools.end()) pools.erase(found);
}

void ResMgr::UnloadUnusedAssets() {
    // A count of 1 means that only this map still holds the asset.
    std::erase_if(assets, [](auto& entry) { return entry.second.use_count() == 1; });
}
