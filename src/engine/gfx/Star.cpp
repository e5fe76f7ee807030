/*
 * Builds a star from two child pictures and lets Update drive its alpha, scale and the light's
 * rotation from one clock and random settings.
 */
#include "engine/gfx/Star.h"
#include "core/Util.h"

Star::Star(std::string_view light, std::string_view halo) {
    max = Util::RandomFloatSimple(0.15f, 0.25f);
    min = Util::RandomFloatSimple(0.2f, 0.3f);
    offsetTime = Util::RandomFloatSimple(0, 5);
    rotateRate = Util::RandomFloatSimple(-0.05f, 0.08f);
    rotation = Util::RandomFloatSimple(0, 360);
    const Color color = Util::RandomInt(0, 2) ? Color() : Color{251, 211, 142};
    Make<SpriteNode>(halo)->paint.tint = color;
    star_light = Make<SpriteNode>(light);
    star_light->paint.tint = color;
    Star::Update(0);
}

void Star::Update(float dt) {
    time += dt;
    alpha = curve(offsetTime + time * speedRate) * max + min;
    scale = {alpha, alpha};
    // Times 60 turns a rate per sixtieth into one per second: 0.05 gives 3 degrees.
    star_light->rotation = std::fmod(star_light->rotation + rotateCurve(time + offsetTime) * rotateRate * dt * 60, 360.f);
}
