/*
 * Draws the two plain kinds of UI content: a sprite, and a coloured shape that can carry a node
 * tree. The image looks its sprite up when the url changes and works out box, flip and shine anew
 * at each drawing. The graph owns its node and asks UiRoot for ticks when it gets one or comes
 * onto the root; Tick() then moves the node and Draw() puts it above the shape. Both let package
 * file and looks reach their values through SetProp() and GetProp() and leave the other properties
 * to UiObject.
 */
#include "engine/ui/UiImage.h"
#include "core/Clock.h"
#include "engine/ui/UiRoot.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>

// --- image ---

void UiImage::SetUrl(const std::string& url) {
    if (url == url_) return;
    url_ = url;
    sprite_ = url.empty() ? nullptr : FindSprite(url);
    if (!url.empty() && !sprite_) UiProblems::Report(Path() + ": no picture \"" + url + "\"");
    // The picture's size is taken only while both sides are zero, so a size set before stays, and
    // so does the size of the first picture when another follows.
    if (sprite_ && !width_ && !height_) SetSize(sprite_->w, sprite_->h);
}

void UiImage::SetFlash(float strength) { paint_.flash = Color().Faded(strength); }

void UiImage::SetProp(UiProp prop, const UiValue& value) {
    if (prop == UiProp::Picture) SetUrl(value.text);
    else if (prop == UiProp::Color) SetColor(value.AsColor());
    else if (prop == UiProp::Fill) fill_ = value.n[0];
    else UiObject::SetProp(prop, value);
}

UiValue UiImage::GetProp(UiProp prop) const {
    if (prop == UiProp::Picture) return url_;
    if (prop == UiProp::Color) return paint_.tint;
    if (prop == UiProp::Fill) return fill_;
    return UiObject::GetProp(prop);
}

bool UiImage::Knows(std::string_view attribute) const {
    return IsOneOf(attribute, {"fit", "fillfrom", "flip", "add", "shiny"}) || UiObject::Knows(attribute);
}

void UiImage::Read(const pugi::xml_node& node) {
    UiObject::Read(node);
    if (auto a = node.attribute("fit")) {
        std::string way = a.value();
        // An unknown word falls back to stretching. Without the attribute the earlier value stays,
        // so reading twice changes just what the second node names.
        fit_ = way == "contain" ? Fit::Contain : way == "cover" ? Fit::Cover : way == "tile" ? Fit::Tile : Fit::Stretch;
    }
    if (auto a = node.attribute("fillfrom")) {
        std::string way = a.value();
        cut_ = true;
        from_ = way == "right"    ? Fill::Right
                : way == "top"    ? Fill::Top
                : way == "bottom" ? Fill::Bottom
                : way == "clock"  ? Fill::Clockwise
                                  : Fill::Left;
    }
    if (auto a = node.attribute("flip")) {
        std::string way = a.value();
        // Both axes are set from the one word, so "x" also takes back an earlier "y".
        flipX_ = way.find('x') != way.npos;
        flipY_ = way.find('y') != way.npos;
    }
    if (node.attribute("add")) paint_.additive = node.attribute("add").as_bool();
    if (node.attribute("shiny")) shiny_ = node.attribute("shiny").as_bool();
}

void UiImage::Draw(Renderer& renderer, const Affine& world, float alpha) {
    if (!sprite_) return;
    Paint paint = paint_;
    // Fades a copy; in paint_ itself the fading would add up from frame to frame.
    paint.tint = paint.tint.Faded(alpha);
    Affine m = world;
    // Mirrors within the box: x becomes width_ - x, so at width 100 the point 10 lands on 90.
    if (flipX_) m = m * Affine{-1, 0, 0, 1, width_, 0};
    if (flipY_) m = m * Affine{1, 0, 0, -1, 0, height_};
    if (shiny_) {
        Vec2 corner = world * Vec2{0, 0}, far = world * Vec2{width_, height_};
        float progress = float(std::fmod(Clock::time(), 3.0)) / 0.9f; // a sweep, then a pause
        // Progress runs from 0 to 1 in 0.9 seconds and is past 1 for the other 2.1 of each three.
        if (progress < 1) renderer.Shine({corner.x, corner.y, far.x - corner.x, far.y - corner.y}, progress);
    }
    Rect box{0, 0, width_, height_};
    if ((fit_ == Fit::Contain || fit_ == Fit::Cover) && sprite_->w > 0 && sprite_->h > 0) {
        // A 100 by 50 sprite in a 200 by 200 box has the scales 2 and 4. Contain takes 2 and gives
        // 200 by 100 at y 50; cover takes 4 and gives 400 by 200 from x -100, beyond the box on
        // both sides.
        auto [less, more] = std::minmax({width_ / sprite_->w, height_ / sprite_->h});
        float k = fit_ == Fit::Cover ? more : less;
        box = {(width_ - sprite_->w * k) / 2, (height_ - sprite_->h * k) / 2, sprite_->w * k, sprite_->h * k};
    }
    // A partial fill goes before tiling: a tiled image below 1 is drawn as one filled picture.
    if (fill_ < 1) renderer.DrawFilled(sprite_, box, from_, fill_, m, paint);
    else if (fit_ == Fit::Tile) renderer.DrawTiled(sprite_, box, m, paint);
    else renderer.DrawSized(sprite_, box, m, paint);
    // The shine is a state of the renderer, so it is cleared before anything else is drawn.
    if (shiny_) renderer.ClearShine();
}

// --- graph ---

UiGraph::~UiGraph() = default;

Node* UiGraph::SetNode(std::unique_ptr<Node> node) {
    // A node held before is deleted here. The graph owns the new one, and the pointer returned is
    // good until it is replaced, taken or deleted with the graph.
    node_ = std::move(node);
    if (node_) UiRoot::I().StartTicking(this);
    return node_.get();
}

std::unique_ptr<Node> UiGraph::TakeNode() { return std::move(node_); }

void UiGraph::OnRootChanged(bool onRoot) {
    // Tick() gives up when the graph is off the root, so ticking has to be asked for again on the
    // way back.
    if (onRoot && node_) UiRoot::I().StartTicking(this);
}

bool UiGraph::Tick(float dt) {
    if (!node_ || !OnRoot()) return false;
    // While hidden the node stands still but ticking goes on, so it resumes by itself when shown.
    if (ActiveInHierarchy()) node_->UpdateTree(dt);
    return true;
}

// Nobody knows how far the parts of a node will swing.
Rect UiGraph::Reach(bool all) const {
    const float far = 1000;
    // The wide box keeps a clipping parent from leaving out the graph when its own box is out of
    // view but its node may not be. With clip set nothing of the node can stand out, so the plain
    // reach will do.
    return all && node_ && !clip ? Rect{-far, -far, width_ + 2 * far, height_ + 2 * far} : UiObject::Reach(all);
}

void UiGraph::SetProp(UiProp prop, const UiValue& value) {
    if (prop == UiProp::Color) SetColor(value.AsColor());
    else UiObject::SetProp(prop, value);
}

UiValue UiGraph::GetProp(UiProp prop) const { return prop == UiProp::Color ? UiValue(top_) : UiObject::GetProp(prop); }

bool UiGraph::Knows(std::string_view attribute) const {
    return IsOneOf(attribute, {"bottomcolor", "radius", "ellipse", "clip", "originx", "originy"}) || UiObject::Knows(attribute);
}

void UiGraph::Read(const pugi::xml_node& node) {
    UiObject::Read(node);
    if (auto a = node.attribute("bottomcolor")) bottom_ = Color::Hex(a.value());
    if (auto a = node.attribute("radius")) radius_ = a.as_float();
    if (auto a = node.attribute("ellipse")) ellipse_ = a.as_bool();
    if (auto a = node.attribute("clip")) clip = a.as_bool();
    if (node.attribute("originx") || node.attribute("originy")) {
        centred = false;
        // One of the two is enough to leave the centre; the one not given counts as 0.
        origin = {node.attribute("originx").as_float(), node.attribute("originy").as_float()};
    }
}

void UiGraph::Draw(Renderer& renderer, const Affine& world, float alpha) {
    if (top_.a || bottom_.a) {
        Color top = top_.Faded(alpha), bottom = bottom_.Faded(alpha);
        // An ellipse goes before rounded corners and has one colour, the top one; the other shapes
        // get both.
        if (ellipse_) renderer.FillEllipse({width_ / 2, height_ / 2}, width_ / 2, height_ / 2, top, world);
        else if (radius_ > 0) renderer.FillRounded({0, 0, width_, height_}, radius_, top, bottom, world);
        else renderer.FillRect({0, 0, width_, height_}, top, bottom, world);
    }
    if (!node_) return;
    // The clip holds for the node alone and is the plain box, also where the shape is round.
    if (clip) renderer.PushClip({0, 0, width_, height_}, world);
    Vec2 at = centred ? Vec2{width_ / 2, height_ / 2} : origin;
    node_->DrawTree(renderer, world * Affine::Move(at.x, at.y), alpha);
    if (clip) renderer.PopClip();
}
