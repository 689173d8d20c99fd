#include "game/actors/monsters/act7/water/water_body.h"

#include "game/bodies/body_material.h"
#include "game/fx/shader_parts.h"

Material::Shared water_body(const Texture& flow) {
    auto material = body_material("water_body", std::string(shader_parts::NOISE) + shader_parts::WATER + R"(
uniform sampler2D flow_map;
void fragment(inout vec4 color) {
    vec2 px = posed();
    // The body rises out of a pool at its feet. The less solid it is, the more its rows waver.
    float loose = 1.0 - solidity, row = size.y - px.y;
    px.x += (0.6 + 5.0 * loose) * sin(row * 0.16 + time * (2.0 + speed * 0.06)) * smoothstep(2.0, 20.0, row);
    float sunk = row < 5.0 ? 0.0 : 0.8 * loose * size.y;
    px = vec2(floor(px.x) + 0.5, size.y - floor(row + sunk) - 0.5);
    vec4 here = art(px);
    vec4 flow = texture(flow_map, px / size);
    float run = floor(flow.r * 255.0 + 0.5) - time * speed, thread = flow.g * 255.0;

    if (flow.b > 0.5) {
        // Along each thread of water runs a bright drop with a dark gap behind it.
        float beat = fract((run + thread * 7.0) / 32.0);
        float tone = water_tone(here.rgb);
        if (tone > 0.5)
            tone += beat > 0.72 ? 1.0 : beat > 0.4 && beat < 0.6 ? -1.0 : 0.0;
        here.rgb = water(clamp(tone, 0.0, 5.0));
    }
    if (loose > 0.01) {
        // While the body forms, foam boils at its feet and it is full of holes.
        float boil = cloud(vec2(px.x / 5.0, up / 5.0 - time * 5.0));
        if (up < (3.0 + 8.0 * boil) * min(1.0, 3.0 * loose))
            here.rgb = water(boil > 0.5 ? 6.0 : 5.0);
        float hole = cloud(vec2(px.x / 6.0, up / 9.0 + time * 2.0)) - 1.5 * solidity - 0.1;
        if (hole > -0.05)
            here.rgb = water(5.0);
        if (hole > 0.0)
            here.a = 0.0;
    }
    color = shown(here);
}
)",
                                  {"speed", "solidity"});
    material->set("speed"_id, 26);
    material->set("solidity"_id, 1);
    material->set("flow_map"_id, flow);
    return material;
}

static const bool early = Material::early([] { return water_body({}); });
