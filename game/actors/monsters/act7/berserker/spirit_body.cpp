#include "game/actors/monsters/act7/berserker/spirit_body.h"

#include "game/bodies/body_material.h"
#include "game/fx/shader_parts.h"

Material::Shared spirit_body() {
    static const auto* material =
        new Material::Shared(body_material("berserker_spirit", std::string(shader_parts::NOISE) + R"(
const vec3 DARK = vec3(0.12, 0.35, 0.45), SPIRIT = vec3(0.5, 0.95, 1.0), WHITE = vec3(0.88, 1.0, 1.0);
void fragment(inout vec4 color) {
    vec2 px = posed();
    vec4 here = art(px);
    if (strength > 0.0) {
        float lick = cloud(vec2(px.x / 6.0, px.y / 10.0 + time * 3.2)) * 0.65 +
                     cloud(vec2(px.x / 2.7, px.y / 5.0 + time * 5.5)) * 0.35;
        if (here.a < 0.5) {
            // Flames: this pixel burns if the body is at most `reach` px below it, or directly beside it.
            float reach = floor((lick - 0.22) * 30.0 * strength);
            float sway = floor(1.5 * sin(px.y * 0.25 + time * 4.0) + 0.5);
            if (reach > 0.0 && art(px + vec2(sway, 1.0 + reach * 0.5)).a > 0.5)
                here = vec4(reach > 9.0 ? WHITE : SPIRIT, 1.0);
            else if (reach > 0.0 && art(px + vec2(sway, 1.0 + reach)).a > 0.5)
                here = vec4(reach > 9.0 ? SPIRIT : DARK, 0.85);
            else if (art(px + vec2(1.0, 0.0)).a + art(px - vec2(1.0, 0.0)).a > 0.5)
                here = vec4(SPIRIT, 0.8 * strength);
        } else {
            // Dark pixels, which are the joints, glow most. The glow climbs the body in waves.
            float wave = sin(px.y * 0.1 + 0.6 * sin(px.x * 0.15) + time * 6.0),
                  bright = dot(here.rgb, vec3(0.3, 0.6, 0.1));
            if (bright < 0.24 && here.b < 0.3)
                here.rgb = mix(here.rgb, wave > 0.5 ? WHITE : wave > -0.3 ? SPIRIT : DARK, min(1.0, 1.3 * strength));
            else if (wave > 0.93)
                here.rgb = mix(here.rgb, SPIRIT, 0.45 * strength);
        }
    }
    color = shown(here);
}
)",
                                           {"strength"}));
    return *material;
}

static const bool early = Material::early([] { return spirit_body(); });
