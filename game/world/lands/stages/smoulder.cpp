#include "game/world/lands/stages/smoulder.h"

#include "game/fx/shader_parts.h"

Material::Shared smoulder_material() {
    static const auto* material =
        new Material::Shared(Material::make({.name = "smoulder",
                                             .source = std::string(shader_parts::NOISE) + shader_parts::FIRE + R"(
void fragment(inout vec4 color) {
    // Only fire is changed. It is very red and has little blue, least where it is yellow.
    if (color.r < 0.3 || color.b > (color.g < 0.5 * color.r ? 0.4 : 0.26) * color.r)
        return;
    float g = color.g,
          tone = g < 0.165   ? 1.0 + (g - 0.07) / 0.095
                 : g < 0.416 ? 2.0 + (g - 0.165) / 0.251
                             : 3.0 + (g - 0.416) / 0.282;
    vec2 px = floor(world);
    float wind = cloud(vec2(px.x + 1.3 * px.y, px.y - 0.1 * px.x) / vec2(46.0, 15.0) + time * vec2(-0.9, 0.25));
    float spot = cloud(px / vec2(5.0, 3.0) + time * vec2(0.3, 0.7));
    color.rgb = fire(clamp(floor(tone + 2.6 * wind + 1.5 * spot - 1.6), 0.0, 5.0));
}
)",
                                             .large = true}));
    return *material;
}

static const bool smoulder_early = Material::early([] { return smoulder_material(); });
