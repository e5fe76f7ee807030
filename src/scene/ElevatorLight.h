#pragma once
#include "core/DateTime.h"
#include "engine/anim/Skeleton.h"
#include "scene/MineUtils.h"

class GameScene;

// A lamp and an ore box beside the shaft at every tier. Only those in view move and are drawn.
class ElevatorLight {
public:
    explicit ElevatorLight(GameScene& scene) : scene(scene) {}

    void SetDepth(int depth);
    void OnArrive(int depth);                                   // the car begins to load there; 0: it is at the top
    static Vec2 LightPosition(int tier), BoxPosition(int tier); // world

private:
    enum class LightState { OFF, ON, ING };
    struct OneLight {
        Skeleton light, box;
        LightState state = LightState::OFF;
        DateTime loaded; // when the car last began to
        int level = -1;  // that the box shows
        bool filled = true;
        double store = -1; // as last seen
        float toss = 2;    // seconds since a miner began to throw his ore
    };
    class LightNode;
    void SetState(OneLight& light, LightState state);
    bool IsLoading(const OneLight& one, int tier) const;
    bool IsLit(const OneLight& one, int tier) const;
    void ShowStore(OneLight& one, int tier);
    void DrawToss(Renderer& renderer, const Affine& world, float seconds, int tier) const;
    bool InView(size_t index) const;

    GameScene& scene;
    const Sprite* ore = nullptr; // a piece
    Node* node = nullptr;
    DateTime atTop;                                // when the car last came there
    std::vector<std::unique_ptr<OneLight>> lights; // from the first tier down
};
