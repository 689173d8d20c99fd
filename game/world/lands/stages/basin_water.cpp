#include "game/world/lands/stages/basin_water.h"

#include "game/fx/shader_parts.h"

static Material::Shared water_material() {
    return Material::make({.name = "basin_water",
                           .source = std::string(shader_parts::NOISE) + shader_parts::WATER + R"(
uniform vec2 size_px;
uniform float flood;
void fragment(inout vec4 color) {
    vec2 px = floor(uv * size_px) + 0.5;
    // Two swells cross. Where both are high and nearly equal, light gathers on the bed.
    float one = cloud(px / vec2(38.0, 19.0) + time * vec2(0.22, 0.13)),
          two = cloud(px / vec2(27.0, 15.0) - time * vec2(0.17, -0.21) + 7.0);
    float swell = one + two - 1.0;
    vec4 bed = texture(tex, (px + floor(vec2(5.0 * swell, 2.0 * swell) * (1.0 + flood) + 0.5)) / size_px);
    float tone = water_tone(bed.rgb);
    if (abs(one - two) < 0.05 * one - 0.012)
        tone += 1.0;
    if (flood > 0.0) {
        // The water gets deep in patches, first where the swell `one` is low.
        float deep = clamp(flood * 1.7 - 0.7 * one, 0.0, 1.0);
        float wave = 2.0 + 0.9 * swell;
        // Waves come in rows. Each crest lasts for a while; it is light on its back and dark in front.
        float line = px.y / 17.0 + 2.0 * cloud(px / vec2(70.0, 66.0) + time * 0.1) - time * 0.7, row = floor(line),
              way = line - row;
        float crest = cloud(vec2(px.x / 23.0 + time * (grain(vec2(row, 1.0)) - 0.5) * 1.6,
                                 row * 5.0 + time * 0.35)) - 0.5;
        if (crest > 0.0)
            wave = way < 0.4 * crest - 0.02 ? 6.0 : way < 0.5 * crest ? 5.0 : way < 0.04 + 0.9 * crest ? 4.0
                   : way < 0.1 + 1.4 * crest ? 3.0 : way > 1.0 - 0.6 * crest ? 1.0 : wave;
        tone = floor(mix(tone, wave, deep) + 0.5);
    }
    color = vec4(water(clamp(tone, 1.0, 6.0)), bed.a);
}
)",
                           .large = true});
}

static const bool early = Material::early([] { return water_material(); });

BasinWater::BasinWater(const Texture& bed) : Sprite(bed) {
    centered = false;
    material = water_material();
    material->set("size_px"_id, bed.size());
}

void BasinWater::set_flood(double level) { material->set("flood"_id, level); }
