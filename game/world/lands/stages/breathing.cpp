#include "game/world/lands/stages/breathing.h"

Material::Shared breathing_material(Vec2 heart, double px, double seconds) {
    auto material = Material::make({.name = "breathing",
                                    .source = R"(
uniform vec2 heart;
uniform float px;
uniform float seconds = 5.0;
void fragment(inout vec4 color) {
    vec2 way = (floor(world) + 0.5 - heart) / vec2(1.0, 0.75);
    float far = max(length(way), 1.0), swell = sin(6.283 * time / seconds - 0.011 * far) * smoothstep(0.0, 60.0, far);
    color = texture(tex, uv - floor(way / far * swell * px + 0.5) * texel) * tint;
    color.rgb *= 1.0 + 0.06 * floor(swell * 2.0 + 0.5);
}
)",
                                    .large = true});
    material->set("heart"_id, heart);
    material->set("px"_id, px);
    material->set("seconds"_id, seconds);
    return material;
}

static const bool breathing_early = Material::early([] { return breathing_material({}); });
