#pragma once
#include "engine/anim/Skeleton.h"
#include "scene/MineUtils.h"

class GameScene;

// A lamp and an ore box beside the shaft at every tier. Only those in view move and are drawn.
class ElevatorLight {
public:
    explicit ElevatorLight(GameScene& scene) : scene(scene) {}

    void SetDepth(int depth);
    void OnArrive(int depth); // the car loads there: light on; 0: it is at the top, all off
    void PlayBoxAni(int depth);
    void Process(bool up, float y);    // lights go out as the car passes; world y
    static Vec2 BoxPosition(int tier); // world

private:
    enum class LightState { OFF, ON, ING };
    struct OneLight {
        Skeleton light, box;
        LightState state = LightState::OFF;
        int level = -1; // that the box shows
        bool filled = true;
        double store = -1; // as last seen
        float toss = 2;    // seconds since a miner began to throw his ore
    };
    class LightNode;
    void SetState(OneLight& light, LightState state);
    void ShowStore(OneLight& one, int tier);
    void DrawToss(Renderer& renderer, const Affine& world, float seconds, int tier) const;
    bool InView(size_t index) const;

    GameScene& scene;
    const Sprite* ore = nullptr; // a piece
    Node* node = nullptr;
    std::vector<std::unique_ptr<OneLight>> lights; // from the first tier down
};
