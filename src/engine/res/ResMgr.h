#pragma once
#include "core/Singleton.h"
#include "engine/gfx/NodePool.h"
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

struct IgnoringCase {
    using is_transparent = void;
    bool operator()(std::string_view a, std::string_view b) const;
};

// Files that are read once and kept, and pools of objects made from templates.
// A template is a function that makes one object; the case of its path doesn't matter:
//
//     ResMgr::I().SetTemplate("prefabs/Coin", [] { return std::make_unique<SpriteNode>("common/icon_coin"); });
//     Node* coin = layer.Add(ResMgr::I().LoadGoSync("prefabs/Coin"));
//     ResMgr::I().RecoveryToPool(coin);
class ResMgr : public QSingleton<ResMgr> {
public:
    using Asset = std::shared_ptr<const std::string>;
    using Make = std::function<std::unique_ptr<Node>()>;

    // The file's content; null when there is none, and the next call looks again.
    Asset LoadAssetSync(std::string_view path);
    Asset LoadAssetSyncNotCache(std::string_view path);
    // Reads beside the game; the callback runs in a later frame, or at once for what is kept.
    void LoadAssetAsync(std::string_view path, std::function<void(Asset)> callback);

    void SetTemplate(std::string_view path, Make make);
    std::unique_ptr<Node> LoadGoSync(std::string_view path); // throws when there is no such template
    void LoadGoAsync(std::string_view path, std::function<void(std::unique_ptr<Node>)> callback); // null instead
    void PreloadGo(std::string_view path, int count);
    void RecoveryToPool(Node* node); // destroyed when its pool is gone
    void Release(std::string_view path);
    void UnloadUnusedAssets(); // files that nobody holds any more

private:
    NodePool& Pool(std::string_view path);
    std::map<std::string, Asset, IgnoringCase> assets;
    std::map<std::string, Make, IgnoringCase> templates;
    std::map<std::string, NodePool, IgnoringCase> pools;
};
