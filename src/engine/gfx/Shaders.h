/*
 * Holds the source of two programs. The main one maps design px, with y downwards, to the screen
 * and colours textured, solid and distance field quads; the other filters a whole picture. The
 * Setup code completes the main fragment shader as text, adding ONE_PAGE for software drawing and
 * a number for FIELD_SLOPE.
 */
#pragma once

// One shader draws everything; each vertex says how (see Vertex::mode).
inline const char* const MainVertexShader = R"(#version 300 es
layout(location=0) in vec2 position;
layout(location=1) in vec2 uv;
layout(location=2) in vec4 color;
layout(location=3) in vec4 flash;
layout(location=4) in uvec4 how;
layout(location=5) in float shine;
uniform vec2 screen;
out vec2 vUv;
out vec4 vColor;
out vec4 vFlash;
out float vShine;
flat out uvec4 vHow;
void main() {
    vUv = uv; vColor = color; vFlash = flash; vShine = shine; vHow = how;
    gl_Position = vec4(position.x / screen.x * 2.0 - 1.0, 1.0 - position.y / screen.y * 2.0, 0.0, 1.0);
})";

// The numbers compared with vHow.y must match Vertex::Mode. GLSL ES 3.00 allows only constant
// indices into a sampler array, hence the switch, and the slopes are taken outside the branches,
// where they are defined. A field value equal to the edge gives half coverage. Flash is multiplied
// by c.a because colours stay premultiplied throughout.
inline const char* const MainFragmentShader = R"(#version 300 es
precision highp float;
precision highp int;
uniform sampler2D pages[16];
in vec2 vUv;
in vec4 vColor;
in vec4 vFlash;
in float vShine;
flat in uvec4 vHow; // texture slot, mode, field edge, greyness
out vec4 result;

#ifdef ONE_PAGE
vec4 look(vec2 dx, vec2 dy) { return texture(pages[0], vUv, -1.0); }
#else
vec4 look(vec2 dx, vec2 dy) {
    switch (int(vHow.x)) {
    case 0: return textureGrad(pages[0], vUv, dx, dy);
    case 1: return textureGrad(pages[1], vUv, dx, dy);
    case 2: return textureGrad(pages[2], vUv, dx, dy);
    case 3: return textureGrad(pages[3], vUv, dx, dy);
    case 4: return textureGrad(pages[4], vUv, dx, dy);
    case 5: return textureGrad(pages[5], vUv, dx, dy);
    case 6: return textureGrad(pages[6], vUv, dx, dy);
    case 7: return textureGrad(pages[7], vUv, dx, dy);
    case 8: return textureGrad(pages[8], vUv, dx, dy);
    case 9: return textureGrad(pages[9], vUv, dx, dy);
    case 10: return textureGrad(pages[10], vUv, dx, dy);
    case 11: return textureGrad(pages[11], vUv, dx, dy);
    case 12: return textureGrad(pages[12], vUv, dx, dy);
    case 13: return textureGrad(pages[13], vUv, dx, dy);
    case 14: return textureGrad(pages[14], vUv, dx, dy);
    default: return textureGrad(pages[15], vUv, dx, dy);
    }
}
#endif

void main() {
    // Half the true slope: pages stay sharp down to half size, then use their small copy.
    vec2 dx = dFdx(vUv) * 0.5, dy = dFdy(vUv) * 0.5;
    vec4 c = vColor;
    if (vHow.y == 0u) {
        c *= look(dx, dy);
    } else if (vHow.y == 2u) {
        // FIELD_SLOPE: change of the field's value over the whole texture.
        float soft = max(length(dx) + length(dy), 1e-6) * FIELD_SLOPE;
        c *= clamp((look(dx, dy).r - float(vHow.z) / 255.0) / soft + 0.5, 0.0, 1.0);
    }
    vec3 grey = dot(c.rgb, vec3(0.3, 0.59, 0.11)) * vec3(0.9, 0.85, 1.0); // with a breath of the ink's violet
    if (vHow.w > 0u) c.rgb = mix(c.rgb, grey, float(vHow.w) / 255.0);
    c.rgb = mix(c.rgb, vFlash.rgb * c.a, vFlash.a);
    if (abs(vShine) < 1.0) {
        float light = 1.0 - abs(vShine);
        c.rgb += c.a * c.a * 0.55 * light * light * (3.0 - 2.0 * light);
    }
    result = c;
})";

// Softens a picture along one direction; step 0 only copies.
inline const char* const BlurVertexShader = R"(#version 300 es
out vec2 vUv;
void main() {
    vUv = vec2(float((gl_VertexID << 1) & 2), float(gl_VertexID & 2));
    gl_Position = vec4(vUv * 2.0 - 1.0, 0.0, 1.0);
})";

// The weights add up to 0.227027 + 2 * (0.316216 + 0.070270) = 0.999999, so brightness is kept and
// a stride of 0 gives back the picture itself. The offsets fall between texels, where linear
// filtering blends two at once, so five looks cover nine texels.
inline const char* const BlurFragmentShader = R"(#version 300 es
precision highp float;
uniform sampler2D picture;
uniform vec2 stride;
in vec2 vUv;
out vec4 result;
void main() {
    vec4 sum = texture(picture, vUv) * 0.227027;
    sum += (texture(picture, vUv + stride * 1.384615) + texture(picture, vUv - stride * 1.384615)) * 0.316216;
    sum += (texture(picture, vUv + stride * 3.230769) + texture(picture, vUv - stride * 3.230769)) * 0.070270;
    result = vec4(sum.rgb, 1.0);
})";
