#pragma once
#include "engine/gfx/Sprite.h"
#include "engine/time/Ease.h"
#include <string>
#include <string_view>
#include <vector>

// A figure as read from ani/<name>.json: parts in drawing order, their looks
// and their animations. Parts are known by their place in `parts`.
struct SkeletonData {
    struct Part {
        std::string name;
        int parent = -1; // -1: the figure itself
        Vec2 place;      // pivot, from the parent's pivot
        float rotation = 0, scale = 1;
        int aim = -1;     // a limb turns and stretches towards this part
        Vec2 aimAt;       // the point on it
        float length = 1; // of the limb's picture
    };
    struct Key {
        float time, rotation, x, y, scaleX, scaleY, alpha;
        Ease ease; // towards the next key
    };
    // How a part hangs and moves while an animation plays; it may hang elsewhere than at rest.
    struct Joint {
        int parent;
        Vec2 place;
        Affine rest; // unmoved
        bool hidden = false;
        std::vector<Key> keys; // often none
    };
    struct Event {
        float time;
        std::string name;
    };
    struct Animation {
        std::string name;
        float duration = 1;
        std::vector<Joint> joints; // per part
        std::vector<size_t> order; // of the parts that matter: first what others hang on or reach for
        std::vector<Event> events; // in order of time
    };
    struct Look {
        const Sprite* right = nullptr;
        const Sprite* left = nullptr; // drawn for mirrored figures, lit from the other side
    };
    struct Skin {
        std::string name;
        std::vector<Look> looks; // per part, complete
    };
    struct Slot {
        std::string name;
        int part;
    };
    std::vector<Part> parts;
    std::vector<Animation> animations;
    Animation rest;          // the setup pose
    std::vector<Skin> skins; // the first is the default
    std::vector<Slot> slots;
    float reach = 0; // no part ever shows further from the feet than this

    int FindPart(std::string_view name) const; // -1: none
    const Animation* FindAnimation(std::string_view name) const;
    const Skin* FindSkin(std::string_view name) const;
    int FindSlot(std::string_view name) const; // the part; a part's own name serves too
};

// "ani/box/box", "Box" and "box" are the same figure. Read once, kept; null and
// one line in the log when there is none.
const SkeletonData* FindSkeleton(std::string_view name);
