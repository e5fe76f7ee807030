#pragma once
#include "engine/gfx/Node.h"

// A star that swells, fades and turns its rays, each one in a way of its own.
//
//     sky->Make<Star>("fx/star_light", "fx/star_halo")->position = {200, 80};
class Star : public Node {
public:
    Star(std::string_view light, std::string_view halo);

    using Curve = std::function<float(double seconds)>;
    Curve curve = [](double t) { return float(0.5 + 0.5 * std::sin(t * 3)); }; // its brightness, 0 to 1
    Curve rotateCurve = [](double) { return 1.f; };
    float speedRate = 1;
    float rotateRate; // degrees in a sixtieth of a second
    float min, max;   // its size and alpha: at least `min`, at its brightest `max` more
    float offsetTime;

protected:
    void Update(float dt) override;

private:
    SpriteNode* star_light;
    double time = 0; // seconds that it has shone, maybe for days
};
