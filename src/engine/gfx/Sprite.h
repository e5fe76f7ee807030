#pragma once
#include "engine/gfx/Pages.h"
#include "engine/gfx/Types.h"
#include <string>
#include <string_view>

// One picture in an atlas. Handles live as long as the program; a null handle
// draws nothing, and so does one whose page is still loading.
//
//     const Sprite* button = FindSprite("common/btn_green");
//     renderer.DrawSized(button, {20, 20, 200, 80}, Affine());
struct Sprite {
    std::string name;
    int page = -1;                                  // its texture, see Pages.h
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

void LoadPicture(const Sprite* sprite); // begins to load what NotePages() has only noted
void KeepLoaded(std::string_view name); // loads it for good: it answers a finger, wherever the player is
// From now on "world/..." means the pictures of that folder, e.g. "ice"; handles
// that were asked for under such a name change with it. Those of the world before leave the memory.
// A place may have some of its own: with "fair/3_", "world/ore" is "fair/3_ore" if there is one.
void SetSpriteWorld(std::string_view folder, std::string_view own = {});

void LoadAtlas(std::string_view package); // begins to load its pictures ahead of their first use

// Registers pixels made by the program (premultiplied RGBA, w*h*4 bytes) under
// a name. Again under the same name replaces the pixels, the handle stays.
const Sprite* MakeSprite(std::string_view name, int w, int h, const uint8_t* rgba, float scale = 1);
