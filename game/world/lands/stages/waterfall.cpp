#include "game/world/lands/stages/waterfall.h"

#include "game/fx/shader_parts.h"

static Material::Shared fall_material() {
    static const auto* material = new Material::Shared(Material::make({
        .name = "waterfall",
        .source = std::string(shader_parts::NOISE) + shader_parts::WATER + R"(
void fragment(inout vec4 color) {
    vec2 px = floor((uv - region.xy) / texel) + 0.5, size = floor(region.zw / texel + 0.5);
    float foot = size.y - px.y, at = time + phase;
    // Each thread of water falls at its own speed. Lighter and darker drops in it fall a little faster.
    float thread = floor((px.x + floor(1.5 * sin(px.y * 0.06 + at * 2.0))) / 2.0),
          pace = 0.7 + 0.6 * grain(vec2(thread, phase * 10.0));
    float from = mod(px.y - at * 150.0 * pace, body_px - 18.0);
    vec4 here = texture(tex, region.xy + vec2(px.x, floor(from) + 0.5) * texel);
    float tone = water_tone(here.rgb);
    float drop = cloud(vec2(thread * 1.7, (px.y - at * 190.0 * pace) / 26.0));
    tone += drop > 0.7 ? 1.0 : drop < 0.25 ? -1.0 : 0.0;
    // The upper edge is bright, and foam boils at the foot.
    if (px.y < 4.0)
        tone = px.y < 2.0 ? 5.0 : 4.0;
    float boil = cloud(vec2(px.x / 4.0, px.y / 4.0 + at * 5.0)) * 15.0 + 3.0 * sin(px.x * 0.4 + at * 3.0);
    if (foot < boil)
        tone = foot < boil * 0.6 ? 6.0 : 5.0;
    // The sides are ragged, and the lower corners are rounded.
    float side = min(px.x, size.x - px.x);
    float edge = side - 2.5 * cloud(vec2(px.x > size.x * 0.5 ? 9.0 : 2.0, (px.y - at * 120.0) / 11.0));
    bool open = edge < 0.5 || foot < 5.0 - side * 0.6 + 2.0 * sin(px.x * 0.9 + at * 6.0);
    color = vec4(water(clamp(tone, 2.0, 6.0)), open ? 0.0 : 1.0) * tint;
}
)",
        .per_item = {"body_px", "phase"},
    }));
    return *material;
}

static const bool fall_early = Material::early([] { return fall_material(); });

Waterfall::Waterfall(const Texture& picture, double body, double phase) : Sprite(picture) {
    centered = false;
    region = Rect({}, {picture.width(), std::min(body + 12, double(picture.height()))});
    material = fall_material();
    set_input("body_px"_id, body);
    set_input("phase"_id, phase);
}
