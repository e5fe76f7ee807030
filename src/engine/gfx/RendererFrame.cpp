/*
 * Turns the vertex lists gathered during a frame into pixels. BeginFrame empties the lists and
 * settles whether the lower layers are needed; EndFrame uploads every list into one buffer, renews
 * the blurred copy of the lower layers if it is due, then draws lower layers, blur, upper layers
 * and side posts in that order. The blur share is taken over at BeginFrame, so a call to Blur()
 * counts from the next frame on. ScreenFrame() picks the destination, which is how KeepPicture
 * sends a whole frame into a texture. Nearly everything here calls OpenGL and needs its context to
 * be current.
 */
#include "core/Clock.h"
#include "core/Log.h"
#include "engine/gfx/Glyphs.h"
#include "engine/gfx/GraphicsTime.h"
#include "engine/gfx/RendererImpl.h"
#include "engine/gfx/Shaders.h"
#include <algorithm>
#include <cstddef>
#include <png.h>
#include <string>
#include <string_view>

// Sending the vertex lists to the graphics card, once a frame.

static GLuint Compile(GLenum kind, const std::string& source) {
    GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint ok = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &ok);
    if (!ok) {
        char message[2000] = "";
        glGetShaderInfoLog(shader, sizeof message, nullptr, message);
        QLog::LogError(std::string("Shader: ") + message);
    }
    return shader;
}

static GLuint Link(const char* vertex, std::string fragment) {
    const std::string name = "FIELD_SLOPE";
    // The semicolon in the search keeps the shader's own comment about FIELD_SLOPE untouched. The
    // loop ends because each replacement removes the name it has found.
    for (size_t at; (at = fragment.find(name + ";")) != std::string::npos;)
        fragment.replace(at, name.size(), std::to_string(GlyphFieldSlope));
    GLuint program = glCreateProgram();
    GLuint parts[2] = {Compile(GL_VERTEX_SHADER, vertex), Compile(GL_FRAGMENT_SHADER, fragment)};
    for (GLuint part : parts) glAttachShader(program, part);
    glLinkProgram(program);
    // A shader that is still attached is only marked here; OpenGL frees it together with the
    // program.
    for (GLuint part : parts) glDeleteShader(part);
    return program;
}

void Target::Make(int width, int height) {
    // Halving or quartering a tiny view can give 0, which is no valid texture size.
    width = std::max(1, width), height = std::max(1, height);
    // Calling this for every blur costs nothing while the size stays the same. Storage from
    // glTexStorage2D cannot be resized, so another size needs a new texture. A newly made target
    // stays bound as the framebuffer, so callers bind the one they want afterwards.
    if (frame && w == width && h == height) return;
    Free();
    w = width, h = height;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, w, h);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
}

// Clears the fields as well, so a second call does nothing and the next Make() builds afresh.
void Target::Free() {
    if (frame) glDeleteFramebuffers(1, &frame);
    if (texture) glDeleteTextures(1, &texture);
    *this = {};
}

static bool DrawsInSoftware() {
    std::string_view name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return name.find("llvmpipe") != name.npos || name.find("softpipe") != name.npos || name.find("SwiftShader") != name.npos;
}

void Renderer::Impl::Setup() {
    software = DrawsInSoftware();
    std::string fragment = MainFragmentShader;
    // GLSL wants #version first, so the define goes in behind the first line break.
    if (software) fragment.insert(fragment.find('\n') + 1, "#define ONE_PAGE\n");
    program = Link(MainVertexShader, fragment);
    glUseProgram(program);
    screenUniform = glGetUniformLocation(program, "screen");
    GLint slots[16];
    for (int i = 0; i < 16; i++) slots[i] = i;
    // Sampler i reads texture unit i. The setting belongs to the program, so doing it once is
    // enough, but the program has to be in use.
    glUniform1iv(glGetUniformLocation(program, "pages"), 16, slots);
    blurProgram = Link(BlurVertexShader, BlurFragmentShader);
    strideUniform = glGetUniformLocation(blurProgram, "stride");
    glReleaseShaderCompiler(); // there are no more to come

    // The blur passes work out their corners from gl_VertexID. This array without attributes keeps
    // the vertex layout below out of them.
    glGenVertexArrays(1, &emptyArray);
    glGenVertexArrays(1, &vertexArray);
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    glBindVertexArray(vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    // The vertex array remembers this binding, so later it is enough to bind the array. It does
    // not remember GL_ARRAY_BUFFER, which Upload therefore binds again.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    auto place = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
    for (GLuint i = 0; i < 6; i++) glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, u)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), place(offsetof(Vertex, color)));
    glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), place(offsetof(Vertex, flash)));
    glVertexAttribIPointer(4, 4, GL_UNSIGNED_BYTE, sizeof(Vertex), place(offsetof(Vertex, slot)));
    glVertexAttribPointer(5, 1, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, shine)));
}

Renderer::~Renderer() {
    for (Target* target : {&d->own, &d->kept, &d->below, &d->small, &d->smaller}) target->Free();
    glDeleteProgram(d->program);
    glDeleteProgram(d->blurProgram);
    glDeleteVertexArrays(1, &d->vertexArray);
    glDeleteVertexArrays(1, &d->emptyArray);
    glDeleteBuffers(1, &d->vertexBuffer);
    glDeleteBuffers(1, &d->indexBuffer);
}

void Renderer::Resize(int pixelWidth, int pixelHeight, bool offscreen) {
    d->width = std::max(1, pixelWidth);
    d->height = std::max(1, pixelHeight);
    d->offscreen = offscreen;
    // Never wider than 3:4, or the interface would run out of height.
    d->viewWidth = std::min(d->width, std::max(1, d->height * 3 / 4));
    // A window of 1920 x 1080 gets a view 810 wide with bars of 555 on both sides.
    d->viewX = (d->width - d->viewWidth) / 2;
    if (offscreen) d->own.Make(d->width, d->height);
    // The blurred copy was made for the old size; DrawBelowBlurred fits its targets to the new
    // one.
    d->blurReady = false;
}

float Renderer::Height() const { return d->HighUnits(); }
float Renderer::Density() const { return 1 / d->Units(); }
// The left bar comes off before scaling: in a 1920 x 1080 window x = 636 is 81 pixels into the
// view, or 75 design px. On the bars x falls below 0 or beyond 750.
Vec2 Renderer::FromPixels(float x, float y) const { return Vec2{x - float(d->viewX), y} * d->Units(); }
DrawStats Renderer::Stats() const { return d->last; }

void Renderer::Impl::Begin() {
    // Only the count goes back to 0; the vertices stay allocated for the next frame.
    for (DrawList& list : lists) list.count = 0, list.batches.clear();
    clips.clear();
    state = {};
    ClipChanged();
    shining = false;
}

void Renderer::BeginFrame() {
    static constexpr double BlurLife = 0.1;
    d->Begin();
    d->blurred = d->blurWanted;
    // Has to come before needsBelow is worked out: an expired blur needs the lower layers drawn in
    // this very frame, as EndFrame makes the new copy from them.
    if (Clock::time() - d->blurMade >= BlurLife) d->blurReady = false;
    // At a share of 0.5 the sharp layers still show through and are needed each frame; at 1 they
    // are needed only when the copy is due.
    d->needsBelow = d->blurred < 1 || !d->blurReady;
    Use(Layer::UI);
}

bool Renderer::Rehearse(const std::function<void()>& draw) {
    constexpr int GlyphsAtOnce = 12; // some 2 ms; a Chinese window may need two hundred
    const FewGlyphs glyphs(GlyphsAtOnce);
    // needsBelow is raised so that callers who ask NeedsBelow() do not leave out the lower layers.
    d->rehearsing = d->complete = d->needsBelow = true;
    // Shares the lists with real frames, so a rehearsal within a frame would throw away what was
    // already gathered. What it gathers itself is never uploaded; the next Begin() clears it.
    d->Begin();
    Use(Layer::UI);
    draw();
    d->rehearsing = false;
    return d->complete && glyphs.WereEnough();
}
bool Renderer::Rehearsing() const { return d->rehearsing; }

void Renderer::KeepPicture(const std::function<void()>& drawFrame) {
    {
        GraphicsTime time;
        d->kept.Make(d->width, d->height);
    }
    const float width = float(d->width);
    // Texture rows count from the bottom, so the part starts at 1 and runs by -1. At 1920 x 1080
    // it begins at 555 / 1920 = 0.289 and is 810 / 1920 = 0.422 wide.
    d->keptPart = {float(d->viewX) / width, 1, float(d->viewWidth) / width, -1};
    // While this is set ScreenFrame() gives the kept target, so drawFrame has to run through
    // EndFrame before it returns.
    d->keeping = true;
    drawFrame();
    d->keeping = false;
}

void Renderer::DrawKept(const Affine& m, float alpha) {
    if (!d->kept.texture) return;
    d->Quad(d->camera * m, {0, 0, Width(), Height()}, d->keptPart, d->kept.texture, {.tint = Color{}.Faded(alpha)});
}

// The lists hold only the texture's name until EndFrame, so drop the picture after the frame that
// shows it.
void Renderer::DropKept() { d->kept.Free(); }

void Renderer::Blur(float share, int below) {
    // Compares with the previous call, so it must precede the assignments. A blur that was off has
    // an outdated copy, whatever `below` says.
    if (d->blurWanted == 0 || d->blurredBelow != below) d->blurReady = false;
    d->blurredBelow = below;
    d->blurWanted = std::clamp(share, 0.f, 1.f);
}
bool Renderer::Blurred() const { return d->blurWanted > 0; }
bool Renderer::NeedsBelow() const { return d->needsBelow; }

void Renderer::Impl::Upload() {
    size_t count = 0;
    for (DrawList& list : lists) count += list.count;
    glBindVertexArray(vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    // Leaves a quarter to spare and never shrinks: 10000 vertices ask for room for 12500.
    bufferSize = std::max(bufferSize, std::max(count + count / 4, size_t(4096)) * sizeof(Vertex));
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(bufferSize), nullptr, GL_STREAM_DRAW); // fresh memory, no waiting
    // The lists lie one after another in layer order. DrawLists finds them again by adding up the
    // same counts, so counts and order must not change in between.
    size_t at = 0;
    for (DrawList& list : lists) {
        size_t bytes = list.count * sizeof(Vertex);
        if (bytes) glBufferSubData(GL_ARRAY_BUFFER, GLintptr(at), GLsizeiptr(bytes), list.vertices.data());
        at += bytes;
    }
    // The indices depend only on the number of quads and are rebuilt only when that outgrows them.
    // The second quad gets 4, 5, 6, 4, 6, 7.
    if (int quads = int(count / 4); quads > indexedQuads) {
        indexedQuads = std::max(quads + quads / 2, 4096);
        std::vector<uint32_t> indices(size_t(indexedQuads) * 6);
        static constexpr uint32_t corners[6] = {0, 1, 2, 0, 2, 3};
        for (size_t i = 0; i < indices.size(); i++) indices[i] = uint32_t(i / 6 * 4) + corners[i % 6];
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 4), indices.data(), GL_STATIC_DRAW);
    }
    stats.vertices = int(count);
}

void Renderer::Impl::DrawQuads(int firstVertex, int vertices) {
    // Each quad has 4 vertices and 6 indices of 4 bytes: first vertex 8 starts at byte 48, and 12
    // vertices make 18 indices. Both arguments must be multiples of 4.
    auto first = reinterpret_cast<void*>(size_t(firstVertex) / 4 * 6 * 4);
    glDrawElements(GL_TRIANGLES, vertices / 4 * 6, GL_UNSIGNED_INT, first);
}

// Without a graphics card every pixel runs every branch of the shader: looking into one of sixteen pages would cost
// sixteen looks.
void Renderer::Impl::DrawPageByPage(const Batch& batch, const Vertex* vertices, int firstVertex) {
    // Cuts the batch into runs of quads with one texture, keeping their order. Solid quads read no
    // texture and join whichever run they meet: slots 0, solid, 0, 1 become draws of 12 and 4
    // vertices.
    for (int from = 0, to = 0; from < batch.vertices; from = to) {
        int slot = -1;
        for (; to < batch.vertices; to += 4) {
            if (vertices[to].mode == Vertex::Solid) continue;
            if (slot >= 0 && vertices[to].slot != slot) break;
            slot = vertices[to].slot;
        }
        if (slot >= 0) glBindTexture(GL_TEXTURE_2D, batch.textures[slot]);
        DrawQuads(firstVertex + from, to - from);
    }
}

void Renderer::Impl::DrawLists(Layer from, Layer to, int x, int w, int h, float pixelScale) {
    glViewport(x, 0, w, h);
    glUseProgram(program);
    glUniform2f(screenUniform, 750, HighUnits());
    glBindVertexArray(vertexArray);
    glEnable(GL_BLEND);
    // Colours are premultiplied: the new one is added whole, and the old one is dimmed by the new
    // alpha. With alpha 0 nothing is dimmed.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    int base = 0;
    for (int i = 0; i < int(from); i++) base += int(lists[i].count);
    for (int i = int(from); i <= int(to); i++) {
        for (const Batch& batch : lists[i].batches) {
            const Batch::State& s = batch.state;
            if (s.clipped) {
                glEnable(GL_SCISSOR_TEST);
                // Clips are kept in full-size pixels of the view. At scale 0.5 a left edge of 101
                // becomes 51.
                auto scaled = [&](int v) { return int(std::lround(float(v) * pixelScale)); };
                glScissor(x + scaled(s.clip[0]), scaled(s.clip[1]), scaled(s.clip[2]), scaled(s.clip[3]));
            } else {
                glDisable(GL_SCISSOR_TEST);
            }
            stats.drawCalls++;
            if (software) {
                DrawPageByPage(batch, &lists[i].vertices[size_t(batch.firstVertex)], base + batch.firstVertex);
                continue;
            }
            for (int t = 0; t < batch.textureCount; t++) {
                glActiveTexture(GL_TEXTURE0 + GLenum(t));
                glBindTexture(GL_TEXTURE_2D, batch.textures[t]);
            }
            DrawQuads(base + batch.firstVertex, batch.vertices);
        }
        base += int(lists[i].count);
    }
    // Later passes bind their picture to the active unit, and a scissor left on would also cut
    // glClear.
    glActiveTexture(GL_TEXTURE0);
    glDisable(GL_SCISSOR_TEST);
}

static void Clear(Color c) {
    glClearColor(float(c.r) / 255, float(c.g) / 255, float(c.b) / 255, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

// dx and dy are steps in pixels of `from`. The caller has the blur program and the empty array
// bound and blending off.
void Renderer::Impl::Filter(const Target& from, const Target& to, float dx, float dy) {
    FinishLast();
    glBindFramebuffer(GL_FRAMEBUFFER, to.frame);
    glViewport(0, 0, to.w, to.h);
    glBindTexture(GL_TEXTURE_2D, from.texture);
    glUniform2f(strideUniform, dx / float(from.w), dy / float(from.h));
    // One triangle with corners (-1, -1), (3, -1) and (-1, 3) covers the whole viewport.
    glDrawArrays(GL_TRIANGLES, 0, 3);
    stats.drawCalls++;
}

// A picture that is still being drawn without a graphics card holds up to 30 MB and all its textures, also those that
// were freed meanwhile. So none is begun before the last one is done.
void Renderer::Impl::FinishLast() const {
    if (software) glFinish();
}

// The layers below at half size, then softened at a quarter.
void Renderer::Impl::DrawBelowBlurred() {
    below.Make(viewWidth / 2, height / 2);
    small.Make(viewWidth / 4, height / 4);
    smaller.Make(viewWidth / 4, height / 4);
    glBindFramebuffer(GL_FRAMEBUFFER, below.frame);
    Clear(background);
    DrawLists(Layer::Scene, Layer::UI, 0, below.w, below.h, 0.5f);
    glDisable(GL_BLEND);
    glUseProgram(blurProgram);
    glBindVertexArray(emptyArray);
    Filter(below, small, 0.5f, 0.5f);
    // Goes across into `smaller` and back down into `small`, since a texture cannot be read while
    // it is drawn to. The result must end in `small`, which EndFrame shows.
    for (int i = 0; i < 2; i++) {
        Filter(small, smaller, 1, 0);
        Filter(smaller, small, 0, 1);
    }
    FinishLast();
    blurReady = true;
    blurMade = Clock::time();
}

// On a screen wider than the game two posts stand at its sides.
void Renderer::Impl::DrawFrame() const {
    static constexpr struct {
        int from, to; // thousandths of the height, outwards
        Color color;
    } Stripes[] = {{0, 3, {43, 24, 70}}, {3, 5, {124, 110, 214}}, {5, 12, {74, 56, 166}}, {12, 15, {43, 24, 70}}};
    if (viewX == 0) return;
    glEnable(GL_SCISSOR_TEST);
    for (auto& stripe : Stripes) {
        // Width is the difference of two rounded edges, so neighbouring stripes meet without gaps:
        // at height 1080 the third runs from 5 to 12 and is 7 wide.
        const int from = stripe.from * height / 1000, width = stripe.to * height / 1000 - from;
        for (int x : {viewX - from - width, viewX + viewWidth + from}) {
            glScissor(x, 0, width, height);
            Clear(stripe.color);
        }
    }
    glDisable(GL_SCISSOR_TEST);
}

void Renderer::EndFrame() {
    GraphicsTime time;
    d->stats = {};
    d->FinishLast();
    d->Upload();
    // Comes after Upload, whose vertices it draws, and before the screen is bound, as it binds
    // framebuffers of its own.
    if (d->blurred > 0 && !d->blurReady) d->DrawBelowBlurred();
    glBindFramebuffer(GL_FRAMEBUFFER, d->ScreenFrame());
    Clear(d->background);
    if (d->blurred < 1) d->DrawLists(Layer::Scene, Layer::UI, d->viewX, d->viewWidth, d->height, 1);
    if (d->blurred > 0) {
        glViewport(d->viewX, 0, d->viewWidth, d->height);
        glEnable(GL_BLEND);
        // The blur shader writes alpha 1, so the share comes from the constant: blur * share +
        // sharp * (1 - share).
        glBlendFunc(GL_CONSTANT_ALPHA, GL_ONE_MINUS_CONSTANT_ALPHA);
        glBlendColor(0, 0, 0, d->blurred);
        glUseProgram(d->blurProgram);
        glBindVertexArray(d->emptyArray);
        glBindTexture(GL_TEXTURE_2D, d->small.texture);
        glUniform2f(d->strideUniform, 0, 0);
        glDrawArrays(GL_TRIANGLES, 0, 3);
        d->stats.drawCalls++;
    }
    d->DrawLists(Layer::UIPop, Layer::Top, d->viewX, d->viewWidth, d->height, 1);
    d->DrawFrame();
    d->last = d->stats;
}

Color Renderer::Pixel(float x, float y) {
    glBindFramebuffer(GL_FRAMEBUFFER, d->ScreenFrame());
    uint8_t p[4] = {};
    float k = Density();
    // Rows count from the bottom: at 750 x 1334 the point (10, 20) is read at (10, 1313).
    glReadPixels(d->viewX + int(x * k), d->height - 1 - int(y * k), 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, p);
    return {p[0], p[1], p[2], p[3]};
}

bool Renderer::SavePng(const std::string& file) {
    glBindFramebuffer(GL_FRAMEBUFFER, d->ScreenFrame());
    std::vector<uint8_t> pixels(size_t(d->width) * size_t(d->height) * 4);
    glReadPixels(0, 0, d->width, d->height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(d->width);
    image.height = png_uint_32(d->height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // The negative stride tells libpng that the rows run from bottom to top, so the file comes out
    // upright.
    bool ok = png_image_write_to_file(&image, file.c_str(), 0, pixels.data(), -d->width * 4, nullptr);
    if (!ok) QLog::LogError("Cannot write " + file + ": " + image.message);
    return ok;
}
