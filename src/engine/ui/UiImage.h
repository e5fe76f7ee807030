#pragma once
#include "engine/gfx/Node.h"
#include "engine/gfx/Sprite.h"
#include "engine/ui/UiComponent.h"

// A picture, stretched to the object's size (nine-sliced where the atlas has a
// grid). A loader keeps the picture's shape instead and changes often. With fit="cover" it
// keeps its shape, too, but leaves nothing empty: for what fills the screen.
//
//     <image pic="common/btn_green" x="0" y="0" w="200" h="80"/>
//     <loader name="icon" x="10" y="10" w="64" h="64"/>
class UiImage : public UiObject {
public:
    void SetUrl(const std::string& url); // "common/coin" or "ui://01_common/coin"; empty draws nothing
    const std::string& Url() const { return url_; }
    void SetColor(Color tint) { paint_.tint = tint; }
    void SetFlash(float strength); // 0..1: towards white
    void SetFill(float share) { fill_ = share; }
    bool IsCut() const { return cut_; } // has a side from which it fills
    const Sprite* Picture() const { return sprite_; }
    bool HasPicture() const { return sprite_; }

    // A band of light that runs over the picture again and again.
    void SetShiny(bool on) { shiny_ = on; }

    const char* Kind() const override { return "image"; }
    void SetProp(UiProp prop, const UiValue& value) override;
    UiValue GetProp(UiProp prop) const override;
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;

protected:
    enum class Fit { Stretch, Contain, Cover, Tile };
    Fit fit_ = Fit::Stretch;

private:
    std::string url_;
    const Sprite* sprite_ = nullptr;
    Paint paint_;
    float fill_ = 1;
    Fill from_ = Fill::Left;
    bool flipX_ = false, flipY_ = false, shiny_ = false, cut_ = false;
};

class UiLoader : public UiImage {
public:
    UiLoader() { fit_ = Fit::Contain; }
    const char* Kind() const override { return "loader"; }
};

// A plain shape, or the holder of something from the scene: a skeleton, a sprite,
// a whole tree of nodes. Its node's origin lies at (originX, originY) of the graph.
class UiGraph : public UiObject {
public:
    ~UiGraph() override;
    Node* SetNode(std::unique_ptr<Node> node); // owned by the graph from now on; returns it
    std::unique_ptr<Node> TakeNode();
    Node* GetNode() const { return node_.get(); }
    Vec2 origin;         // where the node's (0,0) lies; by default the middle of the graph
    bool centred = true; // origin follows the middle
    bool clip = false;   // the node is cut at the graph's edges
    void SetColor(Color color) { top_ = bottom_ = color; }

    const char* Kind() const override { return "graph"; }
    void SetProp(UiProp prop, const UiValue& value) override;
    UiValue GetProp(UiProp prop) const override;
    void Read(const pugi::xml_node& node) override;
    bool Knows(std::string_view attribute) const override;
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
    bool Tick(float dt) override;
    void OnRootChanged(bool onRoot) override;

protected:
    Rect Reach(bool all) const override;

private:
    std::unique_ptr<Node> node_;
    Color top_{0, 0, 0, 0}, bottom_{0, 0, 0, 0};
    float radius_ = 0;
    bool ellipse_ = false;
};

// Gathers siblings (group="its name") so that they can be hidden together.
class UiGroup : public UiObject {
public:
    const char* Kind() const override { return "group"; }
};
