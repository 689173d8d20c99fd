#include "game/actors/monsters/act7/eye/eye_body.h"

#include "game/bodies/body_material.h"

Material::Shared eye_body(const Texture& iris) {
    auto material = body_material("eye_body", R"(
uniform sampler2D iris;
uniform vec2 look;
uniform float lid;
uniform float red;
uniform float swell = 1.0;
const vec2 OPEN = vec2(40.0, 25.0);         // half the size of the white of the eye, px
void fragment(inout vec4 color) {
    vec2 px = posed();
    vec4 here = art(px);
    if (limb(vec2(px.x, size.y - px.y)) == SOFT) {
        vec2 middle = vec2(size.x * 0.5 + 1.0, size.y - 39.0), all = vec2(textureSize(iris, 0));
        vec2 at = (px - middle - floor(look + 0.5)) / swell + all * 0.5;
        vec4 seen = texture(iris, at / all);
        here.rgb = mix(here.rgb, here.rgb * vec3(1.0, 0.42, 0.4), red);
        if (clamp(at, vec2(0.0), all) == at && seen.a > 0.5)
            here.rgb = mix(seen.rgb, seen.rgb * vec3(1.1, 0.5, 0.5), red);
        // The lids close from above and from below, in folds.
        vec2 d = abs(px - middle) / OPEN;
        float fold = (d.y / sqrt(max(1.0 - d.x * d.x, 0.04)) - 1.0 + lid) * OPEN.y;
        if (lid > 0.0 && fold > 0.0)
            here.rgb = fold < 1.5             ? vec3(0.173, 0.086, 0.267)
                       : mod(fold, 6.0) < 1.5 ? vec3(0.298, 0.157, 0.408)
                                              : vec3(0.463, 0.275, 0.569);
    }
    color = shown(here);
}
)");
    material->set("iris"_id, iris);
    return material;
}

static const bool early = Material::early([] { return eye_body({}); });
