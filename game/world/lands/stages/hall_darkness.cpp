#include "game/world/lands/stages/hall_darkness.h"

#include "engine/canvas/view.h"

static Material::Shared darkness_material() {
    return Material::make({.name = "hall_darkness", .source = R"(
uniform vec4 light_0;       // x, y, radius, strength; radius 0: no light
uniform vec4 light_1;
uniform vec4 light_2;
uniform vec4 light_3;
uniform vec4 light_4;
uniform vec4 light_5;
uniform vec4 light_6;
uniform vec4 light_7;
uniform vec4 hero;          // x, y, radius
uniform vec4 dark;
uniform vec4 rings;
uniform float squash = 0.75;
uniform float tide;
uniform float clock;
float lit_by(vec4 light, vec2 p) {
    vec2 d = (p - light.xy) / vec2(1.0, squash);
    float far = dot(d, d);
    return far >= light.z * light.z ? 0.0 : (1.0 - smoothstep(0.62 * light.z, light.z, sqrt(far))) * light.w;
}
void fragment(inout vec4 color) {
    vec2 p = floor(place / 2.0) * 2.0;
    float lit = max(max(lit_by(light_0, p), lit_by(light_1, p)), max(lit_by(light_2, p), lit_by(light_3, p)));
    if (light_4.z > 0.0)
        lit = max(lit, max(max(lit_by(light_4, p), lit_by(light_5, p)), max(lit_by(light_6, p), lit_by(light_7, p))));
    float far = length((p - hero.xy) / vec2(1.0, squash));
    lit = max(lit, (1.0 - smoothstep(0.4 * hero.z, hero.z, far)) * 0.45);
    lit = floor(lit * 4.0 + 0.5) / 4.0;
    float wave = 0.5 + 0.5 * sin(0.06 * far - 5.0 * clock);
    color = vec4(mix(dark.rgb, rings.rgb, tide * floor(3.0 * wave) / 3.0), mix(dark.a, 0.985, tide) * (1.0 - lit));
}
)"});
}

static const bool darkness_early = Material::early([] { return darkness_material(); });

void HallDarkness::_enter() {
    material = darkness_material();
    material->set("dark"_id, DARK);
    material->set("rings"_id, TIDE);
    material->set("squash"_id, SQUASH);
    _show();
}

void HallDarkness::_frame(double delta) {
    _clock += delta;
    _show();
}

void HallDarkness::_show() {
    // Passes only the lights on screen to the shader. The shader skips the last four if at most four are on screen.
    Rect seen = view() ? view()->world_rect() : Rect({}, size);
    int shown = 0;
    for (int i = 0; i < std::min(int(lights.size()), MOST); i++) {
        const Light& light = lights[size_t(i)];
        double r = light.radius * (1 + 0.025 * std::sin(7 * _clock + 1.7 * i) + 0.015 * std::sin(13 * _clock + i));
        if (light.radius >= 1 && seen.overlaps(Rect(light.at - Vec2(r, r), Vec2(2 * r, 2 * r))))
            material->set("light_" + std::to_string(shown++), Color(light.at.x, light.at.y, r, light.glow));
    }
    for (; shown < MOST; shown++)
        material->set("light_" + std::to_string(shown), CLEAR);
    material->set("hero"_id, Color(hero.x, hero.y, HERO_R * (1 - 0.6 * tide), 0));
    material->set("tide"_id, tide);
    material->set("clock"_id, _clock);
}
