/*
 * Keeps a tree of nodes and walks it in two ways: UpdateTree lets time pass, and DrawTree paints
 * with transform and alpha multiplied on the way down. Children stay sorted because they enter
 * through Add alone. Nodes that Remove or Clear takes out during an update wait in `leaving` until
 * the outermost UpdateTree ends. These lists and counters are shared by all trees and have no
 * lock, so updates belong on one thread.
 */
#include "engine/gfx/Node.h"
#include <algorithm>

// Behind those of equal order, so equals are drawn as they were added.
static auto PlaceFor(const std::vector<std::unique_ptr<Node>>& children, int order) {
    return std::upper_bound(children.begin(), children.end(), order,
                            [](int value, const auto& child) { return value < child->Order(); });
}

Node* Node::Add(std::unique_ptr<Node> child) {
    Node* node = child.get();
    if (!node) return nullptr;
    node->parent = this;
    children.insert(PlaceFor(children, node->order), std::move(child));
    return node;
}

std::unique_ptr<Node> Node::Detach() {
    if (!parent) return nullptr;
    auto& siblings = parent->children;
    auto at = std::find_if(siblings.begin(), siblings.end(), [this](auto& n) { return n.get() == this; });
    std::unique_ptr<Node> self = std::move(*at);
    siblings.erase(at);
    parent = nullptr;
    return self;
}

// Nodes may remove themselves or others in their Update; they live until it is over.
static int updating = 0;
static unsigned turn = 0; // of updates, from the root down
static std::vector<std::unique_ptr<Node>> leaving;

// Outside an update the node dies right here, with the parameter. Otherwise its lifetime ends at
// once, so that nothing bound to it runs on while it waits.
static void Leave(std::unique_ptr<Node> node) {
    if (!node || !updating) return;
    node->lifetime.End();
    leaving.push_back(std::move(node));
}

void Node::Remove() { Leave(Detach()); }

void Node::Clear() {
    while (!children.empty()) Leave(children.back()->Detach());
}

Node* Node::Find(std::string_view name) const {
    for (auto& child : children)
        if (child->name == name) return child.get();
    return nullptr;
}

void Node::Order(int value) {
    if (order == value) return;
    order = value;
    // Detach clears `parent`, hence the copy. The node lands behind siblings of the same order.
    if (Node* above = parent) above->Add(Detach());
}

Affine Node::Local() const { return Affine::Place(position, rotation, scale); }
Affine Node::World() const { return parent ? parent->World() * Local() : Local(); }

bool Node::Shown() const {
    for (const Node* n = this; n; n = n->parent)
        if (!n->visible) return false;
    return true;
}

void Node::UpdateTree(float dt) {
    if (updating++ == 0) turn++;
    // Marked before Update, so that a node that moves itself isn't updated twice in a turn.
    updated = turn;
    Update(dt);
    // Children may come, go and change places meanwhile: then it looks from the first one on for who is left.
    for (size_t i = 0; i < children.size();) {
        Node* child = children[i].get();
        if (child->updated != turn) child->UpdateTree(dt);
        // If the child has left this place, it starts over; those already done are skipped by
        // their mark.
        i = i < children.size() && children[i].get() == child ? i + 1 : 0;
    }
    if (--updating == 0) leaving.clear();
}

void Node::DrawTree(Renderer& renderer, const Affine& above, float parentAlpha) {
    float shown = alpha * parentAlpha;
    if (!visible || shown <= 0) return;
    Affine world = above * Local();
    size_t i = 0;
    // Sorted children let one index serve both loops: negative orders first, then the node itself,
    // then the rest.
    for (; i < children.size() && children[i]->order < 0; i++) children[i]->DrawTree(renderer, world, shown);
    Draw(renderer, world, shown);
    for (; i < children.size(); i++) children[i]->DrawTree(renderer, world, shown);
}

void SpriteNode::Draw(Renderer& renderer, const Affine& world, float alpha) {
    if (!sprite) return;
    Paint faded = paint;
    faded.tint = paint.tint.Faded(alpha);
    float w = size.x > 0 ? size.x : sprite->w, h = size.y > 0 ? size.y : sprite->h;
    // With pivot 0.5 and a width of 100, the left edge lies at -50.
    renderer.DrawSized(sprite, {-pivot.x * w, -pivot.y * h, w, h}, world, faded);
}

void TextNode::Draw(Renderer& renderer, const Affine& world, float alpha) { text.Draw(renderer, world, alpha); }

void DrawNode::Draw(Renderer& renderer, const Affine& world, float alpha) {
    if (draw) draw(renderer, world, alpha);
}
