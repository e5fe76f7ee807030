#pragma once
#include "engine/gfx/Types.h"
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// One picture in an atlas. Handles live as long as the program; a null handle
// draws nothing, and so does one whose page is still loading.
//
//     const Sprite* button = FindSprite("common/btn_green");
//     renderer.DrawSized(button, {20, 20, 200, 80}, Affine());
struct Sprite {
    std::string name;
    int page = -1;                                  // texture, see TextureOf()
    float u0 = 0, v0 = 0, u1 = 1, v1 = 1;           // the packed part within its page
    float w = 0, h = 0;                             // whole picture, design px
    Rect trim;                                      // the packed part within the picture, design px
    bool sliced = false;                            // has a nine-slice grid
    float left = 0, top = 0, right = 0, bottom = 0; // that grid's borders, design px
};

// Finds "common/coin" or "ui://common/coin", ignoring case. The size is known
// at once, the pixels follow when nothing of that atlas was used before.
// Unknown names give null and are logged once.
const Sprite* FindSprite(std::string_view name);
bool HasSprite(std::string_view name); // the same question, without log or loading

// What is built long before it is seen doesn't fill the memory: pictures found by `build` are only noted. Returns their
// pages, for LoadPages().
std::vector<int> NotePages(const std::function<void()>& build);
void LoadPicture(const Sprite* sprite);        // starts to load what was only noted
bool LoadPages(const std::vector<int>& pages); // starts what is missing; true once all are there
// From now on "world/..." means the pictures of that folder, e.g. "ice"; handles
// that were asked for under such a name change with it. Those of the world before leave the memory.
void SetSpriteWorld(std::string_view folder);

// Starts to load atlas/<package>.json ahead of its first use; false: none there.
bool LoadAtlas(std::string_view package);
std::vector<int> DrawnPages(); // what is on the screen, for LoadPages() when it comes back
// Once a frame: uploads some rows of the pages that have been read by now, and frees the oldest where all together are too
// large; with `all` waits for every page that is on its way.
void UpdateAtlases(bool all = false);
bool AtlasesLoading();
// On, as long as no window says otherwise: pages are read when they are drawn, and drawing waits for them. So a single
// picture is complete, and who never looks pays nothing.
void WaitForAtlases(bool on);

// Registers pixels made by the program (premultiplied RGBA, w*h*4 bytes) under
// a name. Again under the same name replaces the pixels, the handle stays.
const Sprite* MakeSprite(std::string_view name, int w, int h, const uint8_t* rgba, float scale = 1);

unsigned TextureOf(int page); // OpenGL name, 0 while it loads
void DropAtlases();           // frees all textures; what is drawn again loads again
