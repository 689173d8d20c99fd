#include "game/fx/on_ground/fx_blaze.h"

#include "game/fx/chance.h"
#include "game/fx/shader_parts.h"

static Material::Shared blaze_material() {
    static const auto* material =
        new Material::Shared(Material::make({.name = "blaze",
                                             .source = std::string(shader_parts::NOISE) + shader_parts::FIRE + R"(
void fragment(inout vec4 color) {
    vec2 px = floor(place) + 0.5;
    float up = -px.y, share = up / high;
    float x = px.x - wind * share * share * wide * 0.5 + 3.0 * share * sin(up * 0.09 - time * 5.0 + seed);
    // The fire is round at the bottom. Towards the top, it gets narrower and more ragged.
    float side = abs(x) / (wide * 0.5);
    float tongue = cloud(vec2(x / 5.2 + 1.5 * sin(up * 0.05 + seed), up / 19.0 - time * 2.3 + seed * 7.0));
    float lick = cloud(vec2(x / 2.3 + seed, up / 9.0 - time * 4.2));
    float tone = 5.6 * heat - 3.4 * side * side - 5.0 * share + (0.7 * tongue + 0.3 * lick - 0.5) * (3.0 + 7.0 * share)
                 - 22.0 * max(0.07 * side + 0.05 - share, 0.0) - 14.0 * max(share - 0.7, 0.0);
    color = vec4(fire(clamp(floor(tone), 0.0, 5.0)), tone < 1.0 ? 0.0 : 1.0);
    // Sparks rise at random times. At most one is in each column, which is 9 px wide.
    float column = floor(px.x / 9.0), pace = 0.5 + grain(vec2(column, seed * 9.0));
    float flight = time * pace * 0.7 + grain(vec2(column, 2.0)), way = fract(flight);
    vec2 spark = vec2((column + 0.5) * 9.0 + 5.0 * sin(way * 7.0 + column), -way * high * 0.98);
    if (color.a == 0.0 && floor(spark) == floor(px) && grain(vec2(column, floor(flight))) < 0.6 * heat)
        color = vec4(fire(way < 0.5 ? 4.0 : way < 0.8 ? 3.0 : 2.0), 1.0);
}
)",
                                             .per_item = {"wide", "high", "heat", "wind", "seed"}}));
    return *material;
}

static const bool early = Material::early([] { return blaze_material(); });

FxBlaze::FxBlaze() : _seed(chance::from(0, 6)) { material = blaze_material(); }

void FxBlaze::_show() {
    set_input("wide"_id, size.x);
    set_input("high"_id, size.y);
    set_input("heat"_id, heat);
    set_input("wind"_id, wind);
    set_input("seed"_id, _seed);
}
