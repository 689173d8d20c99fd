#include "game/actors/monsters/act7/brood/brood_body.h"

#include "game/bodies/body_material.h"
#include "game/fx/shader_parts.h"

Material::Shared brood_body() {
    return body_material("brood_body", std::string(shader_parts::NOISE) + R"(
uniform float breath = 1.0;
uniform float fed;
uniform float rise = 1.0;
uniform float collapse;
void fragment(inout vec4 color) {
    vec2 px = posed();
    float middle = size.x * 0.5, row = size.y - px.y;
    // The brood mother comes up through the floor. Her belly swells when she breathes.
    row += floor((1.0 - rise) * art_height);
    float belly = smoothstep(0.0, 0.3, row / art_height) * (1.0 - smoothstep(0.35, 0.75, row / art_height));
    // The frequency is constant: if it depended on `breath` or `fed`, a change would make the belly jump.
    float heave = sin(time * 2.2) * 0.5 + 0.5;
    px.x = middle + (px.x - middle) / (1.0 + belly * 0.035 * breath * heave);
    row -= floor(belly * breath * heave * 1.6);
    // When she dies, she melts like wax: she gets low and wide, and some columns sink before others.
    float sunk = smoothstep(0.0, 1.0, collapse * 1.3 - 0.3 * cloud(vec2(px.x / 13.0, 3.0)));
    px.x = middle + (px.x - middle) / (1.0 + 0.5 * collapse);
    row = row / (1.0 - 0.93 * sunk) +
          sunk * (4.0 * cloud(vec2(px.x / 3.0, 8.0)) + 14.0 * max(collapse - 0.9, 0.0) * art_height / 10.0);
    px = vec2(floor(px.x) + 0.5, size.y - floor(row) - 0.5);
    vec4 here = art(px);
    if (here.a == 0.0 && collapse == 0.0) {
        // Threads of slime hang from her arms and skirts.
        float hang = floor((grain(vec2(px.x, 1.0)) - 0.72) * 30.0 * (0.6 + 0.4 * sin(time * 1.1 + px.x * 2.3)));
        if (hang > 0.0 && art(px - vec2(0.0, hang)).a > 0.5 && art(px - vec2(0.0, 1.0 + hang)).a > 0.5)
            here = vec4(0.34, 0.42, 0.12, 1.0);
    }
    // The brood inside her is painted red and glows with each heartbeat. The more she has eaten, the greener it gets,
    // and the more green veins show on her skin.
    float beat = pow(0.5 + 0.5 * sin(time * 3.5 - row * 0.05), 6.0);
    float glow = here.r - max(here.g, here.b);
    if (glow > 0.2) {
        float light = here.r * (0.75 + 0.25 * floor(beat * 3.0 + 0.5)) + 0.08 * fed;
        here.rgb = light * mix(vec3(1.0, 0.2, 0.2), vec3(0.74, 0.95, 0.25), fed / 5.0);
    } else if (fed > 0.0 && here.b < 0.88 * here.r) {
        vec2 skin = vec2(px.x + 0.6 * px.y, px.y - 0.6 * px.x) / 10.0;
        skin += 1.4 * vec2(cloud(skin * 1.7 + 5.0), cloud(skin * 1.7 + 19.0));
        float vein = abs(cloud(skin) - 0.5);
        if (vein < 0.008 + 0.007 * fed && row < 0.66 * art_height)
            here.rgb = mix(here.rgb, vec3(0.47, 0.7, 0.19), 0.4 + 0.4 * beat);
    }
    here.rgb = mix(here.rgb, vec3(0.26, 0.02, 0.04), floor(sunk * 4.0) / 5.0);
    color = shown(here);
}
)");
}

static const bool early = Material::early([] { return brood_body(); });
