/*
 * Lends nodes to the scene and keeps them for the next use once they come back, so a new one is
 * made only when the fitting stack is empty. Figures and effects share one map of stacks keyed by
 * spine name, while bubbles and bars have a stack each. While lent, a node belongs to the parent
 * it was added to; on its return it is hidden, detached and owned by the stack again.
 */
#include "scene/GameEntityFactory.h"
#include "core/Reset.h"
#include <map>

using Stack = std::vector<std::unique_ptr<Node>>;
// What is free. Never destroyed, as figures still come back when the program ends.
static auto& workers = *new std::map<std::string, Stack, std::less<>>;
static auto& bubbles = *new Stack;
static auto& bars = *new Stack;
static OnReset reset([] { workers.clear(), bubbles.clear(), bars.clear(); });

template <class T, class Make> static T* take(Stack& pool, Node* parent, Make make) {
    std::unique_ptr<Node> node;
    if (pool.empty()) node = make();
    else node = std::move(pool.back()), pool.pop_back();
    // The cast needs no check because each stack is filled with one type of node only.
    return static_cast<T*>(parent->Add(std::move(node)));
}

// A node that came back already has no parent, so nothing happens.
static void put(Stack& pool, Node* node) {
    auto own = node->Detach();
    if (!own) return;
    // The next borrower must not inherit the draw order of the last one.
    own->Order(0);
    pool.push_back(std::move(own));
}

WorkerSpine* GameEntityFactory::GetWorker(std::string_view spine, Node* parent) {
    auto pool = workers.find(spine);
    if (pool == workers.end()) pool = workers.emplace(spine, Stack()).first;
    auto worker = take<WorkerSpine>(pool->second, parent, [&] { return std::make_unique<WorkerSpine>(spine); });
    worker->visible = true;
    return worker;
}

void GameEntityFactory::RecoverWorker(WorkerSpine* worker) {
    if (!worker) return;
    worker->Hide();
    // Makes the stack anew if a reset has emptied the map while this figure was out.
    put(workers[worker->spineName], worker);
}

WorkerSpine* GameEntityFactory::GetEffect(std::string_view spine, Node* parent) {
    auto effect = GetWorker(spine, parent);
    effect->Play("animation");
    return effect;
}

GameWorkerBubble* GameEntityFactory::GetWorkerBubble(Node* parent) {
    return take<GameWorkerBubble>(bubbles, parent, [] { return std::make_unique<GameWorkerBubble>(); });
}

void GameEntityFactory::RecoverWorkerBubble(GameWorkerBubble* bubble) {
    if (!bubble) return;
    bubble->Hide();
    put(bubbles, bubble);
}

GameWorkerProgress* GameEntityFactory::GetWorkerBar(Node* parent) {
    return take<GameWorkerProgress>(bars, parent, [] { return std::make_unique<GameWorkerProgress>(); });
}

void GameEntityFactory::RecoverWorkerBar(GameWorkerProgress* bar) {
    if (!bar) return;
    bar->Hide();
    put(bars, bar);
}
