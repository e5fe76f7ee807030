#include "engine/gfx/NodePool.h"

std::unique_ptr<Node> NodePool::Get() {
    if (idle.empty()) return make();
    std::unique_ptr<Node> node = std::move(idle.front());
    idle.erase(idle.begin());
    node->visible = true;
    return node;
}

void NodePool::Return(Node* node) {
    // A node that already came back has no parent, so nothing happens.
    if (std::unique_ptr<Node> own = node ? node->Detach() : nullptr) {
        own->lifetime.End();
        idle.push_back(std::move(own));
    }
}

void NodePool::Preload(int count) {
    while (Idle() < count) idle.push_back(make());
}
