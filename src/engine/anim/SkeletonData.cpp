/*
 * Reads a figure from JSON once and hands out the same shared data on later calls. FindSkeleton
 * reduces the name to a key and lets Read do the work: parts come first, since everything after
 * them names parts and stores their index. The setup pose is built next and serves as the template
 * that every animation copies and then changes. Each pose is checked for rings and given its
 * drawing-time order, and the reach is measured last, over all skins and animations. A wrong name
 * or a missing field throws anywhere on this path, and Read turns that into one logged error and a
 * null figure.
 */
#include "engine/anim/SkeletonData.h"
#include "core/Files.h"
#include "core/Log.h"
#include "core/Reset.h"
#include <algorithm>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>

using Json = nlohmann::json;

// Searches from the front, so of two items with the same name the first is found.
template <class T> static int FindNamed(const std::vector<T>& items, std::string_view name) {
    for (size_t i = 0; i < items.size(); i++)
        if (items[i].name == name) return int(i);
    return -1;
}

int SkeletonData::FindPart(std::string_view name) const { return FindNamed(parts, name); }
const SkeletonData::Animation* SkeletonData::FindAnimation(std::string_view name) const {
    int i = FindNamed(animations, name);
    return i < 0 ? nullptr : &animations[size_t(i)];
}
const SkeletonData::Skin* SkeletonData::FindSkin(std::string_view name) const {
    int i = FindNamed(skins, name);
    return i < 0 ? nullptr : &skins[size_t(i)];
}
// A declared slot name wins over a part of the same name; -1 comes back only when neither exists.
int SkeletonData::FindSlot(std::string_view name) const {
    int i = FindNamed(slots, name);
    return i < 0 ? FindPart(name) : slots[size_t(i)].part;
}

// For names within the file: a misspelt one throws and so rejects the whole figure, where FindPart
// would give -1, which no vector can be indexed with.
static size_t Part(const SkeletonData& data, const std::string& name) {
    int part = data.FindPart(name);
    if (part < 0) throw std::runtime_error("no part " + name);
    return size_t(part);
}

// What another part hangs on or reaches for; without a name it is the figure itself, or nothing.
static int OtherPart(const SkeletonData& data, const std::string& name) { return name.empty() ? -1 : int(Part(data, name)); }

// An unknown or empty name is no error here, it means linear.
static Ease ReadEase(const std::string& name) {
    if (name == "io") return Ease::SineInOut;
    if (name == "in") return Ease::QuadIn;
    if (name == "out") return Ease::CubicOut;
    if (name == "hold") return Ease::Hold;
    return Ease::Linear;
}

static void ReadParts(SkeletonData& data, const Json& json) {
    // All names go in before any reference is resolved, so a part may hang on or aim at one that
    // comes later in the list.
    for (auto& p : json) data.parts.push_back({p.at("name")});
    for (size_t i = 0; i < json.size(); i++) {
        auto& p = json[i];
        auto& part = data.parts[i];
        part.parent = OtherPart(data, p.value("parent", ""));
        part.place = {p.value("x", 0.f), p.value("y", 0.f)};
        part.rotation = p.value("rot", 0.f);
        part.scale = p.value("scale", 1.f);
        // The list is target part, x, y, length. The length is kept at 0.1 or more, so it can't be
        // zero or negative.
        if (auto aim = p.find("aim"); aim != p.end()) {
            part.aim = OtherPart(data, aim->at(0));
            part.aimAt = {aim->at(1), aim->at(2)};
            part.length = std::max(0.1f, float(aim->at(3)));
        }
    }
}

// The default skin is built first and the others start as copies of it, so they list only what
// differs and still hold a look for each part. With body and hat in the default and only hat in
// another skin, that one keeps the default body.
static void ReadSkins(SkeletonData& data, const Json& json) {
    auto dress = [&](SkeletonData::Skin& skin, const Json& looks) {
        for (auto& [part, picture] : looks.items()) {
            std::string name = picture;
            auto& look = skin.looks[Part(data, part)];
            // An empty picture name takes away what the default skin put there. Otherwise both
            // sides share one sprite, unless there is a second one whose name ends in _l.
            look.right = look.left = name.empty() ? nullptr : FindSprite(name);
            if (look.right && HasSprite(name + "_l")) look.left = FindSprite(name + "_l");
        }
    };
    SkeletonData::Skin base = {"default", std::vector<SkeletonData::Look>(data.parts.size())};
    if (auto first = json.find("default"); first != json.end()) dress(base, *first);
    data.skins.push_back(base);
    for (auto& [name, looks] : json.items()) {
        if (name == "default") continue;
        SkeletonData::Skin skin = {name, base.looks};
        dress(skin, looks);
        data.skins.push_back(std::move(skin));
    }
}

// The resting matrix is worked out once per joint. Only parent and place can differ between
// animations; rotation and scale come from the part itself.
static void Hang(const SkeletonData::Part& part, SkeletonData::Joint& joint, int parent, Vec2 place) {
    joint.parent = parent;
    joint.place = place;
    joint.rest = Affine::Place(place, part.rotation, {part.scale, part.scale});
}

static SkeletonData::Animation Rest(const SkeletonData& data) {
    SkeletonData::Animation rest;
    for (auto& part : data.parts) Hang(part, rest.joints.emplace_back(), part.parent, part.place);
    return rest;
}

static SkeletonData::Animation ReadAnimation(const SkeletonData& data, const std::string& name, const Json& json) {
    // Starting from the setup pose, parts that the animation doesn't mention stay as they are at
    // rest. The order copied along with it is stale until SetOrder has run on the result.
    SkeletonData::Animation animation = data.rest;
    animation.name = name;
    animation.duration = std::max(0.01f, float(json.at("duration")));
    auto joint = [&](const std::string& part) -> auto& { return animation.joints[Part(data, part)]; };
    if (auto hide = json.find("hide"); hide != json.end())
        for (auto& part : *hide) joint(part).hidden = true;
    // Each entry is a new parent and the place on it; an empty parent name hangs the part on the
    // figure itself.
    if (auto hold = json.find("hold"); hold != json.end())
        for (auto& [part, h] : hold->items())
            Hang(data.parts[Part(data, part)], joint(part), OtherPart(data, h.at(0)), {h.at(1), h.at(2)});
    // A key lists time, rotation, x, y, the two scales, alpha and ease. Keys stay in the order of
    // the file; only the events are sorted below.
    if (auto keys = json.find("keys"); keys != json.end())
        for (auto& [part, list] : keys->items())
            for (auto& k : list)
                joint(part).keys.push_back({k.at(0), k.at(1), k.at(2), k.at(3), k.at(4), k.at(5), k.at(6), ReadEase(k.at(7))});
    if (auto events = json.find("events"); events != json.end())
        for (auto& event : *events) animation.events.push_back({event.at("time"), event.at("name")});
    std::sort(animation.events.begin(), animation.events.end(), [](auto& a, auto& b) { return a.time < b.time; });
    return animation;
}

// Parts that hang on each other in a ring could never be placed.
static void CheckRings(const SkeletonData& data, const SkeletonData::Animation& animation) {
    for (size_t i = 0; i < data.parts.size(); i++) {
        // Without a ring a walk to the root visits each part at most once. With 3 parts it is over
        // after 3 visits, and one that gets to a fifth throws.
        size_t steps = 0;
        for (int part = int(i); part >= 0; part = animation.joints[size_t(part)].parent)
            if (steps++ > data.parts.size()) throw std::runtime_error("parts in a ring at " + data.parts[i].name);
    }
}

// Goes depth first, so a part is added after its parent and the part it aims at. It reads the
// joints' final parents and hidden marks, so it must follow any change to them.
static void SetOrder(const SkeletonData& data, SkeletonData::Animation& animation) {
    std::vector<bool> found(data.parts.size());
    animation.order.clear();
    auto add = [&](auto& add, int part) -> void {
        if (part < 0 || found[size_t(part)]) return;
        // Marked before going further: CheckRings follows parents only, and two parts that aim at
        // each other would otherwise recurse without end.
        found[size_t(part)] = true;
        add(add, animation.joints[size_t(part)].parent);
        add(add, data.parts[size_t(part)].aim);
        animation.order.push_back(size_t(part));
    };
    // Hidden parts are no starting points, but come in when a visible one needs them: a visible
    // hand on a hidden arm gives arm, then hand.
    for (size_t i = 0; i < data.parts.size(); i++)
        if (!animation.joints[i].hidden) add(add, int(i));
}

// The longest way along the pivots to each part, and its picture beyond.
static float Reach(const SkeletonData& data) {
    // An upper bound for the distance of each part from its parent, whatever the directions: a
    // place 30 away and a key that moves it by 10 give 40.
    std::vector<float> own;
    for (size_t i = 0; i < data.parts.size(); i++) {
        float moved = 0;
        for (auto& animation : data.animations) {
            const auto& joint = animation.joints[i];
            for (auto& key : joint.keys) moved = std::max(moved, Vec2{key.x, key.y}.Length());
            if (!(joint.place == data.parts[i].place)) moved = std::max(moved, joint.place.Length());
        }
        own.push_back(data.parts[i].place.Length() + moved);
    }
    float reach = 0;
    for (size_t i = 0; i < data.parts.size(); i++) {
        float way = 0, picture = 0;
        for (int part = int(i); part >= 0; part = data.parts[size_t(part)].parent) way += own[size_t(part)];
        // Half the diagonal is the furthest a picture gets from its middle: 50 for one of 60 by
        // 80.
        for (auto& skin : data.skins)
            if (auto look = skin.looks[i].right) picture = std::max(picture, Vec2{look->w, look->h}.Length() / 2);
        reach = std::max(reach, way + picture);
    }
    return reach * 1.2f; // parts may also be drawn somewhat larger
}

static std::unique_ptr<SkeletonData> Read(const std::string& name) {
    auto text = Files::asset("ani/" + name + ".json");
    if (!text) {
        QLog::LogWarning("No such figure: " + name);
        return nullptr;
    }
    try {
        auto json = Json::parse(*text);
        auto data = std::make_unique<SkeletonData>();
        ReadParts(*data, json.at("parts"));
        data->rest = Rest(*data);
        // Reach walks up these same parents until it meets -1 and would loop forever in a ring, so
        // this has to come first.
        CheckRings(*data, data->rest);
        SetOrder(*data, data->rest);
        NotePages([&] { ReadSkins(*data, json.value("skins", Json::object())); }); // few of them are ever worn
        // Kept in a variable because items() only refers to its object, and a temporary would be
        // gone before the loop runs.
        Json slots = json.value("slots", Json::object());
        for (auto& [slot, part] : slots.items()) data->slots.push_back({slot, int(Part(*data, part))});
        for (auto& [animation, keys] : json.at("animations").items()) {
            data->animations.push_back(ReadAnimation(*data, animation, keys));
            CheckRings(*data, data->animations.back());
            SetOrder(*data, data->animations.back());
        }
        data->reach = Reach(*data);
        return data;
    } catch (const std::exception& error) {
        QLog::LogError("Figure " + name + ": " + error.what());
        return nullptr;
    }
}

const SkeletonData* FindSkeleton(std::string_view name) {
    // Failures are kept as null too, so a missing figure is looked for and logged once. The data
    // sits behind unique_ptr, so pointers handed out stay good while the map grows, until the
    // reset clears it.
    static std::map<std::string, std::unique_ptr<SkeletonData>> figures;
    static OnReset reset([] { figures.clear(); });
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, which takes the whole name.
    std::string key(name.substr(name.rfind('/') + 1));
    for (char& c : key) c = char(std::tolower(uint8_t(c)));
    auto found = figures.find(key);
    if (found == figures.end()) found = figures.emplace(key, Read(key)).first;
    return found->second.get();
}
