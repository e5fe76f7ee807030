#pragma once
#include "engine/gfx/Sprite.h"
#include "engine/gfx/Types.h"
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>

// Drawn in this order. The scene has a camera of its own; blurring, while it is
// on, takes in the layers below UIPop.
enum class Layer { Scene, UI, UIPop, Top, Count };

// How a picture is coloured.
struct Paint {
    Color tint = {};                  // multiplies; its alpha fades
    Color flash = {255, 255, 255, 0}; // mixed in by its alpha (a hit, a fade to white)
    float grey = 0;                   // 1: without colour, as on disabled buttons
    bool additive = false;            // light: adds to what lies below
};

// Which part of a picture a partial fill shows, beginning there.
enum class Fill { Left, Right, Top, Bottom, Clockwise, CounterClockwise };

// One of several pictures that are drawn together, placed by its middle.
struct Placed {
    const Sprite* picture;
    Affine place;
    float alpha;
};

struct DrawStats {
    int drawCalls = 0;
    int vertices = 0;
};

// Collects everything drawn in a frame into a few large batches. One instance,
// made by the window; draw only between BeginFrame and EndFrame.
//
//     renderer.BeginFrame();
//     renderer.Use(Layer::UI);
//     renderer.Draw(FindSprite("common/coin"), Affine::Move(40, 60));
//     renderer.EndFrame();
class Renderer {
public:
    Renderer();
    ~Renderer();

    // --- frame ---
    // Pixel size of the picture; offscreen pictures go to a buffer of our own.
    void Resize(int pixelWidth, int pixelHeight, bool offscreen);
    void BeginFrame();
    void EndFrame();
    bool SavePng(const std::string& file);   // the picture last drawn
    Color Pixel(float x, float y);           // of the picture last drawn, in design px
    DrawStats Stats() const;                 // of the frame last drawn
    float Width() const { return 750; }      // design px
    float Height() const;                    // design px, follows the screen's shape
    float Density() const;                   // screen pixels per design px
    Vec2 FromPixels(float x, float y) const; // window pixels to design px

    // --- before a picture is shown, and after ---
    // Whether all pictures and glyphs that `draw` needs are there; missing pictures begin to load, and a few of the glyphs
    // are made each time. Nothing is shown. Call it between two frames.
    bool Rehearse(const std::function<void()>& draw);
    bool Rehearsing() const; // also what is still invisible should be drawn
    // Keeps the picture of a whole frame, to be shown on while everything changes.
    void KeepPicture(const std::function<void()>& drawFrame);
    void DrawKept(const Affine& m, float alpha); // as large as the screen
    void DropKept();

    // --- state of the following draws ---
    void Use(Layer layer);
    void SceneCamera(const Affine& sceneToScreen);
    void Background(Color color); // of the empty screen

    // Whether anything drawn there would show: lets callers skip what is far away.
    bool Visible(const Rect& rect, const Affine& m) const;
    // Rectangles in the coordinates of `m`; nested ones intersect. A turned
    // rectangle clips to its bounds.
    void PushClip(const Rect& rect, const Affine& m);
    void PopClip();
    // A band of light across the given rectangle (in design px of the screen) on the pictures
    // drawn until ClearShine; progress runs from 0 to 1.
    void Shine(const Rect& rect, float progress);
    void ClearShine();

    // Takes the colour from all that was drawn to this layer since Drawn() gave `from`.
    size_t Drawn() const;
    void Grey(size_t from, float amount = 1);

    // --- pictures ---
    void Draw(const Sprite* sprite, const Affine& m, const Paint& paint = {});
    // Quicker than one by one. All are drawn or none: the caller knows whether they lie on the screen.
    void Draw(std::span<const Placed> pictures, const Affine& m, const Paint& paint = {});
    // Stretched to the rectangle, nine-sliced when the sprite has a grid.
    void DrawSized(const Sprite* sprite, const Rect& to, const Affine& m, const Paint& paint = {});
    void DrawTiled(const Sprite* sprite, const Rect& to, const Affine& m, const Paint& paint = {});
    // The share `amount` (0..1) of the picture.
    void DrawFilled(const Sprite* sprite, const Rect& to, Fill from, float amount, const Affine& m, const Paint& paint = {});

    // --- shapes, with smooth edges ---
    void FillRect(const Rect& rect, Color color, const Affine& m);
    void FillRect(const Rect& rect, Color top, Color bottom, const Affine& m);
    void FillRounded(const Rect& rect, float radius, Color top, Color bottom, const Affine& m);
    void FillEllipse(Vec2 centre, float rx, float ry, Color color, const Affine& m);
    void FillConvex(const Vec2* points, int count, Color top, Color bottom, const Affine& m);
    void Line(const Vec2* points, int count, float width, Color color, const Affine& m, bool closed = false,
              bool additive = false);

    // --- blurred background ---
    // What lies below UIPop is shown blurred, by a share from 0 to 1. Fully blurred
    // it is drawn anew only now and then; draws to those layers in between are
    // dropped, and NeedsBelow lets the caller save the work of making them.
    // What lies there has changed at once when `below` differs from the last time.
    void Blur(float share, int below = 0);
    bool Blurred() const;
    bool NeedsBelow() const;

    // One glyph or other piece of a distance field, used by Text: corners are in
    // design px, edge says where in the field the shape ends.
    void DrawField(unsigned texture, const Rect& to, const Rect& uv, Color top, Color bottom, float edge, const Affine& m);

    struct Impl;

private:
    std::unique_ptr<Impl> d;
};
