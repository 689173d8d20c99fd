#include "game/actors/monsters/act7/fire/fire_body.h"

#include "game/bodies/body_material.h"
#include "game/fx/shader_parts.h"

Material::Shared fire_body() {
    static const auto* material =
        new Material::Shared(body_material("fire_body", std::string(shader_parts::NOISE) + shader_parts::FIRE + R"(
void fragment(inout vec4 color) {
    vec2 px = posed();
    vec4 here = art(px);
    // Moves in 12 steps a second, like the painted fires, and in up to 16 when enraged.
    float beat = floor(time * mix(12.0, 16.0, rage)) / 12.0;
    float lick = cloud(vec2(px.x / 6.0, px.y / 12.0 + beat * 3.0)) * 0.65 +
                 cloud(vec2(px.x / 2.6, px.y / 5.0 + beat * 5.2)) * 0.35;
    if (here.a < 0.5) {
        float reach = floor((lick - 0.3) * mix(38.0, 62.0, rage) * heat);
        float sway = floor(2.0 * sin(px.y * 0.2 + beat * 4.0) + 0.5);
        float tone = -1.0;
        if (reach > 0.0)
            tone = art(px + vec2(sway * 0.5, 1.0 + reach * 0.35)).a > 0.5 ? 4.0
                 : art(px + vec2(sway, 1.0 + reach * 0.65)).a > 0.5       ? 3.0
                 : art(px + vec2(sway, 1.0 + reach)).a > 0.5              ? 2.0
                                                                          : -1.0;
        if (tone > 0.0)
            here = vec4(fire(min(tone + rage * step(0.62, lick), 5.0)), 1.0);
    } else if (here.r - here.b > 0.34) {
        // Burning pixels flicker between brighter and darker tones. As `heat` falls, they go out.
        float old = here.g > 0.85 ? 5.0 : here.g > 0.6 ? 4.0 : here.g > 0.35 ? 3.0 : here.r > 0.6 ? 2.0 : 1.0;
        here.rgb = fire(clamp(old + floor((lick - 0.42) * (4.0 + 3.0 * rage)) -
                              floor(5.0 * (1.0 - heat) + 0.5), 0.0, 5.0));
    }
    color = shown(here);
}
)",
                                           {"heat", "rage"}));
    return *material;
}

static const bool early = Material::early([] { return fire_body(); });
