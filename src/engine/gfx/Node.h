#pragma once
#include "engine/gfx/Renderer.h"
#include "engine/gfx/Text.h"
#include "engine/time/Lifetime.h"
#include <functional>
#include <memory>
#include <string>
#include <vector>

// A thing in the scene: a transform with children. A parent owns its children.
//
//     Node root;
//     SpriteNode* car = root.Make<SpriteNode>("elevator/car");
//     car->position = {375, 500};
//     car->Order(2);
//     root.DrawTree(renderer);
class Node {
public:
    std::string name;
    Vec2 position;
    Vec2 scale = {1, 1}; // negative mirrors
    float rotation = 0;
    float alpha = 1; // also fades the children
    bool visible = true;
    Lifetime lifetime; // tweens and routines bound to it end with the node
    std::string pool;  // the template it was made from, see ResMgr; empty: none

    Node() = default;
    virtual ~Node() = default;
    Node(const Node&) = delete;
    Node& operator=(const Node&) = delete;

    template <class T, class... Args> T* Make(Args&&... args) {
        return static_cast<T*>(Add(std::make_unique<T>(std::forward<Args>(args)...)));
    }
    Node* Add(std::unique_ptr<Node> child);
    std::unique_ptr<Node> Detach(); // out of its parent; null for a root
    void Remove();                  // detaches and destroys this node
    void Clear();                   // destroys the children

    Node* Parent() const { return parent; }
    const std::vector<std::unique_ptr<Node>>& Children() const { return children; }
    Node* Find(std::string_view name) const; // a child, or null
    int Order() const { return order; }
    void Order(int value); // among siblings; higher is drawn later, below 0 before the parent
    Affine Local() const;
    Affine World() const;
    bool Shown() const; // visible together with all above it

    void UpdateTree(float dt);
    void DrawTree(Renderer& renderer, const Affine& parent = {}, float parentAlpha = 1);

protected:
    virtual void Update(float dt) {}
    virtual void Draw(Renderer& renderer, const Affine& world, float alpha) {}

private:
    Node* parent = nullptr;
    std::vector<std::unique_ptr<Node>> children; // sorted by order
    int order = 0;
    unsigned updated = 0; // in which turn
};

// A picture, placed by its pivot (0.5, 0.5 is its middle).
class SpriteNode : public Node {
public:
    const Sprite* sprite = nullptr;
    Vec2 pivot = {0.5f, 0.5f};
    Vec2 size; // 0: the picture's own
    Paint paint;

    SpriteNode() = default;
    explicit SpriteNode(std::string_view picture) : sprite(FindSprite(picture)) {}

protected:
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
};

class TextNode : public Node {
public:
    Text text;

protected:
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
};

// Draws whatever its function draws.
class DrawNode : public Node {
public:
    std::function<void(Renderer&, const Affine& world, float alpha)> draw;

protected:
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
};
