#pragma once
#include "core/constants/Enums.h"
#include "engine/gfx/Node.h"

// Bolts from where a manager's skill has earned cash to the warehouse; one per station at a time.
// Lightning, not light: LightningEffect draws storms around a point.
class LightingEffectMgr {
public:
    void ShowLight(AreaType area, int tierId, Vec2 start, Vec2 end); // node coordinates
    void Update(float dt);
    void Draw(Renderer& renderer, const Affine& world) const;

private:
    struct LightingEffect {
        AreaType TargetArea;
        int TargetTier;
        Vec2 start, end;
        float left = 0;  // seconds it still shows
        float fresh = 0; // seconds until it takes another way
        std::vector<Vec2> line;
    };
    static void CollectLinPos(std::vector<Vec2>& line, Vec2 start, Vec2 end, float displace);

    std::vector<LightingEffect> bolts;
};
