#include "game/actors/monsters/act7/shadow/shadow_body.h"

#include "game/bodies/actor.h"
#include "game/bodies/body_material.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/shadow_fx.h"
#include "game/fx/shader_parts.h"
#include "game/ground/lighting.h"

Material::Shared shadow_body() {
    static const auto* material =
        new Material::Shared(body_material("shadow_body", std::string(shader_parts::NOISE) + R"(
const vec3 INK = vec3(0.047, 0.039, 0.11), DUSK = vec3(0.118, 0.094, 0.227), VIOLET = vec3(0.4, 0.204, 0.58);
void fragment(inout vec4 color) {
    vec2 px = posed();
    float row = size.y - px.y, low = 1.0 - smoothstep(0.0, 0.45 * art_height, row);
    // The lower a row is, the more it wavers.
    px.x = floor(px.x + (0.5 + 1.8 * low) * (sin(row * 0.29 + time * 2.9) + 0.7 * sin(row * 0.13 - time * 1.7))) + 0.5;
    vec4 here = art(px);
    float smoke = cloud(vec2(px.x / 5.0, px.y / 8.0 + time * 1.6)),
          slow = cloud(vec2(px.x / 13.0, px.y / 17.0 + time * 0.5));
    if (here.a > 0.5) {
        // Drifting patches of the body are darker, as if something moved inside.
        if (slow > 0.62 && here.r < 0.4)
            here.rgb = mix(here.rgb, INK, 0.65);
        if (smoke < low * 0.62 - 0.08)
            here.a = 0.0;
        else if (smoke < low * 0.62)
            here.rgb = DUSK;
    } else {
        // Wisps of smoke rise from upper edges, such as shoulders, horns and claws.
        float reach = floor(smoke * 11.0 - 2.0);
        if (reach > 0.0 && art(px + vec2(floor(2.0 * sin(px.y * 0.3 + time * 2.0)), reach)).a > 0.5)
            here = vec4(reach > 5.0 ? DUSK : INK, 1.0);
    }
    // Light burns holes into the body. The edge of a hole is white, then gold, then violet.
    float left = 0.62 * cloud(px / 9.0) + 0.38 * cloud(px / 3.0) - burn * 1.3 + 0.16;
    if (burn > 0.0 && here.a > 0.0) {
        if (left < 0.0)
            here.a = 0.0;
        else if (left < 0.05)
            here.rgb = vec3(1.0, 0.98, 0.86);
        else if (left < 0.11)
            here.rgb = vec3(0.93, 0.72, 0.34);
        else if (left < 0.18)
            here.rgb = VIOLET;
    }
    color = shown(here);
}
)",
                                           {"burn"}));
    return *material;
}

static const bool early = Material::early([] { return shadow_body(); });

Sprite* dress_in_shadow(Actor* body) {
    static constexpr Vec2 EYES{0, -67};  // px, from the feet
    body->body->material = shadow_body();
    auto eyes = body->bob->add_child(new Sprite("assets/placeholder/monsters/act7/shadow_eyes.png"));
    eyes->set_position(EYES);
    eyes->z = Lighting::OVERLAY_Z + 1;  // above the darkness, so that they stay visible
    auto glow = eyes->add_child(new SoftGlow);
    glow->color = ShadowFx::VIOLET_HI;
    glow->radius = 15;
    glow->strength = 0.7;
    return eyes;
}
