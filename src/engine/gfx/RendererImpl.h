#pragma once
#include "engine/gfx/Renderer.h"
#include <epoxy/gl.h>
#include <vector>

// Every shape is made of quads, so one index buffer, filled once, serves all.
struct Vertex {
    enum Mode : uint8_t { Picture, Solid, Field };
    float x, y, u, v;
    Color color; // premultiplied; alpha 0 adds light
    Color flash;
    uint8_t slot, mode, edge, grey;
    float shine; // place across the band of light, seen within -1..1
};

struct Batch {
    struct State {
        int clip[4] = {0, 0, 0, 0}; // pixels: left, bottom, width, height
        bool clipped = false;
        bool operator==(const State&) const = default;
    } state;
    int firstVertex = 0, vertices = 0;
    int textureCount = 0;
    unsigned textures[16] = {};
};

struct DrawList {
    std::vector<Vertex> vertices; // the first `count` are drawn, the others are room that is ready
    size_t count = 0;
    std::vector<Batch> batches;
};

struct Target {
    GLuint frame = 0, texture = 0;
    int w = 0, h = 0;
    void Make(int width, int height);
    void Free();
};

struct Renderer::Impl {
    // The picture
    int width = 750, height = 1334; // pixels of the window
    int viewX = 0, viewWidth = 750; // the part used: very wide windows keep bars at the sides
    bool offscreen = false;
    Target own; // offscreen pictures
    Color background = {43, 24, 70};
    Affine sceneCamera;

    // Present state
    DrawList lists[int(Layer::Count)];
    Layer layer = Layer::UI;
    DrawList* list = nullptr; // null: what is drawn now is dropped
    Affine camera;
    Batch::State state;
    std::vector<Rect> clips; // design px of the screen
    Rect view;               // the innermost clip, or the whole screen
    bool shining = false;
    Rect shineRect;
    float shineAt = 0;

    // Blur
    float blurWanted = 0, blurred = 0; // shares
    bool needsBelow = true, blurReady = false;
    double blurMade = 0;  // frame time
    int blurredBelow = 0; // as Blur() was told
    Target below, small, smaller;

    // Rehearsals
    bool rehearsing = false;
    bool complete = true; // all its pictures are there

    // The picture kept by KeepPicture()
    Target kept;
    Rect keptPart; // without the bars at the sides, in shares of the texture; its rows lie from the bottom to the top
    bool keeping = false;

    // OpenGL
    GLuint program = 0, blurProgram = 0, vertexArray = 0, emptyArray = 0, vertexBuffer = 0, indexBuffer = 0;
    GLint screenUniform = -1, strideUniform = -1;
    int indexedQuads = 0;
    bool software = false; // no graphics card
    size_t bufferSize = 0;
    DrawStats stats, last;

    float Units() const { return 750.f / float(viewWidth); } // design px per pixel
    float HighUnits() const { return float(height) * Units(); }

    Rect Screen() const;

    void Begin();
    unsigned TextureFor(const Sprite* sprite, const Paint& paint);
    // Room for `count` vertices (a multiple of 4) that use the texture; null when dropped.
    Vertex* Emit(int count, unsigned texture, int& slot);
    void Quad(const Affine& m, const Rect& to, const Rect& uv, unsigned texture, const Paint& paint);
    bool Seen(Vec2 corner, Vec2 across, Vec2 down) const;
    bool Seen(const Rect& rect, const Affine& m) const;
    float ShineOf(float x, float y) const;
    void ClipChanged();

    void Setup();
    void Upload();
    static void DrawQuads(int firstVertex, int vertices);
    static void DrawPageByPage(const Batch& batch, const Vertex* vertices, int firstVertex);
    void DrawLists(Layer from, Layer to, int viewX, int viewW, int viewH, float pixelScale);
    void FinishLast() const;
    void DrawBelowBlurred();
    void DrawFrame() const;
    void Filter(const Target& from, const Target& to, float dx, float dy);
    GLuint ScreenFrame() const { return keeping ? kept.frame : offscreen ? own.frame : 0; }
};

Color Premultiplied(Color color, bool additive = false);
