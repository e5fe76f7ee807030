#pragma once
#include "engine/gfx/Node.h"
#include <functional>
#include <memory>
#include <vector>

// Keeps nodes that come and go often. What was returned first is handed out
// first; a node returned twice is kept once.
//
//     NodePool coins([] { return std::make_unique<SpriteNode>("common/coin"); });
//     Node* coin = layer.Add(coins.Get());
//     coins.Return(coin);
class NodePool {
public:
    explicit NodePool(std::function<std::unique_ptr<Node>()> make) : make(std::move(make)) {}

    std::unique_ptr<Node> Get();
    void Return(Node* node); // takes it out of its parent
    void Preload(int count);
    int Idle() const { return int(idle.size()); }
    void Clear() { idle.clear(); }

private:
    std::function<std::unique_ptr<Node>()> make;
    std::vector<std::unique_ptr<Node>> idle;
};
