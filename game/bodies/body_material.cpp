#include "game/bodies/body_material.h"

#include <algorithm>

// The still picture is moved on whole pixels, also when it is drawn larger. `at` counts columns from
// the left and rows from the soles. The body leans the more the higher a row lies, the hat lags
// behind, and a stretch repeats or drops rows between feet and hips, so that no face is ever bent;
// a body sunk by more than a few rows goes into the ground whole.
//
// Each pixel knows by its opacity which limb it belongs to (art/painter/ramp.h). To find out what is
// seen at a place, each limb is asked, from the front to the back, whether one of its pixels has
// moved there.
static const char* const POSE = R"(
uniform float dusk = 0.0;
const int BODY = 0, ARM = 1, LEFT_LEG = 2, RIGHT_LEG = 3, CLOTH = 4, WING = 5, SOFT = 6, LIMBS = 7;
const float HIP = 0.38, KNEE = 0.19, NECK = 0.62, STEP = 0.07;      // shares of the height; STEP: the highest
const vec2 NOWHERE = vec2(-999.0);

vec2 size, at;
float up;
float large, high;              // the body against a man's; the place as a share of its height
int still;                      // whose place it is while nobody moves
vec2 from, beside;              // where in the picture that lies which is seen here

int limb(vec2 place) {
    float cover = texture(tex, region.xy + vec2(place.x, size.y - place.y) * texel).a;
    int number = int(255.5 - cover * 255.0);
    if (cover == 0.0 || clamp(place, vec2(0.0), size) != place)
        return -1;
    bool hip = (number == LEFT_LEG || number == RIGHT_LEG) && high >= NECK;        // of a beast: it stays with the body
    return number >= LIMBS || hip ? BODY : number;
}

bool moved_here(int asked, float right, float upward) {
    vec2 place = at - floor(vec2(right, upward) + 0.5);
    int owner = limb(place);
    if (owner == asked)
        from = place;
    else if (owner == BODY && asked == still)
        beside = place;         // a sleeve has left, and what it lay on comes to light
    return owner == asked;
}

// One foot rises and swings forward while the other stays on the ground, also when the body bobs
// up; the knee between gives.
bool leg(int asked, float side) {
    float ahead = side * (stride * 2.8 - abs(trail) * 1.6) * sqrt(large), lift = min(max(side * feet, 0.0) * 2.6 * large, art_height * STEP) - abs(feet);
    return moved_here(asked, mix(ahead, sway, min(high / HIP, 1.0)), lift * clamp((HIP - high) / (HIP - KNEE), 0.0, 1.0));
}

bool moved() {
    float reach = clamp((NECK - high) / 0.25, 0.0, 1.0), hang = clamp(1.0 - high / NECK, 0.0, 1.0), aside = at.x - size.x * 0.5;
    return
        // The free hand goes with the other foot; the one with the weapon stays with the body.
        moved_here(ARM, sway + stride * 1.6 * large * reach, max(feet, 0.0) * large * reach) || still == BODY ||
        (high < NECK && (leg(LEFT_LEG, -1.0) || leg(RIGHT_LEG, 1.0))) ||
        // Cloth hangs from above, trails, comes late to every step, and a knee lifts its hem.
        moved_here(CLOTH, mix(sway, (-trail * 1.2 - feet * 0.6 - stride * 0.8) * large, hang), max(sign(aside) * feet, 0.0) * hang) ||
        moved_here(WING, sway, beat * abs(aside) * 0.2) ||
        // What has no bones sways and stretches with the step.
        moved_here(SOFT, sway * 2.0 * high, (feet * feet - stride * stride) * 2.4 * large * high);
}

vec2 posed() {
    vec2 px = floor((uv - region.xy) / texel + 0.01) + 0.5;         // enlarged ones are asked right between two pixels
    size = floor(region.zw / texel + 0.5);
    up = size.y - px.y;
    float row = up, middle = max(art_height * HIP - feet_rows, abs(stretch) * 2.0 + 1.0);
    if (stretch < -4.0 || up > feet_rows + middle + stretch)
        row = up - stretch;
    else if (up > feet_rows)
        row = feet_rows + floor((up - feet_rows) * middle / (middle + stretch)) + 0.5;
    if (row >= hat_row)
        row -= hat;
    high = row / max(art_height, 1.0);
    large = art_height / 26.0;
    at = vec2(px.x - floor(lean * clamp(high, 0.0, 1.2) + 0.5), row);
    from = at - vec2(floor(sway + 0.5), 0.0);
    beside = NOWHERE;
    still = limb(from);
    if (!moved() && still >= 0)
        from = beside;
    return vec2(from.x, size.y - from.y);
}
vec4 art(vec2 px) {
    vec4 here = texture(tex, region.xy + px * texel);
    return clamp(px, vec2(0.0), size) != px ? vec4(0.0) : here.a > 0.96 ? vec4(here.rgb, 1.0) : here;
}
// The night is laid over ground and bodies alike. Who fights in it is painted lighter before, most of all
// what is dark on him, and the sky draws a line along head, shoulders and arms.
vec4 by_night(vec2 px) {
    vec4 c = art(px);
    if (dusk > 0.0 && c.a > 0.0) {
        if (art(px - vec2(0.0, 1.0)).a == 0.0)
            c.rgb = mix(c.rgb, art(px + vec2(0.0, 1.0)).rgb * 1.15 + vec3(0.1, 0.12, 0.16), min(1.2 * dusk, 0.8));
        c.rgb *= 1.0 + dusk * (1.0 - max(c.r, max(c.g, c.b)));
    }
    return c;
}
vec4 shown(vec4 color) {
    float aside = (uv.x - region.x) / region.z * 2.0 - 1.0, curve = wade >= 1.0 ? floor(size.x * 0.09 * aside * aside + 1.0 - 0.5 * cos(0.375 * size.x * aside)) : 0.0;
    float above = up - floor(max(wade, 0.0)) - curve;       // he isn't flat: beside him the water stands farther up the picture, and laps at him
    if (above < 1.0 && wade >= 1.0)
        color.rgb = vec3(0.64, 0.83, 0.77);                 // the line of the water round him
    // Water and ground hide what is below them; the foot that carries him stays down as he bobs up.
    // A flash covers the colours, not light and shade: who is hit all the time still has a face, also in white fur.
    float bright = dot(color.rgb, vec3(0.3, 0.55, 0.15));
    vec3 flashed = vec3(flash_r, flash_g, flash_b);
    vec3 lit = flashed * (0.2 + 0.35 * smoothstep(0.0, 0.14, bright) + 0.28 * smoothstep(0.1, 0.5, bright) + 0.17 * smoothstep(0.5, 0.9, bright)) +
               (1.0 - flashed) * 0.5 * smoothstep(0.45, 1.0, bright);
    float below = wade > 0.0 || stretch < -4.0 ? 0.0 : floor(abs(feet) + 0.5);
    return vec4(mix(color.rgb, lit, flash), above < -below ? 0.0 : color.a) * tint;
}
)";

// What a BodyAnimator sets on its sprite. A kind's own inputs take the place of the last ones.
static const std::vector<Id>& moves() {
    static const std::vector<Id> MOVES = {"art_height", "feet_rows", "hat_row", "lean", "sway", "feet", "hat", "stretch", "wade",
                                          "flash", "flash_r", "flash_g", "flash_b", "stride", "trail", "beat"};
    return MOVES;
}

static double dusk = 0;
static std::vector<std::weak_ptr<Material>> made;

void light_bodies(Color land) {
    constexpr double CLEAR_DAY = 0.85;
    double bright = 0.3 * land.r + 0.6 * land.g + 0.1 * land.b;
    dusk = std::clamp(1.8 * (CLEAR_DAY - bright), 0.0, 0.9);
    for (const auto& one : made)
        if (auto material = one.lock())
            material->set("dusk"_id, dusk);
}

Material::Shared body_material(const std::string& name, const std::string& look, const std::vector<Id>& inputs) {
    std::vector<Id> all = moves();
    std::string left_out;
    for (size_t i = all.size() - inputs.size(); i < all.size(); i++) {
        left_out += "uniform float " + all[i].text() + ";\n";
        all[i] = inputs[i + inputs.size() - all.size()];
    }
    Material::Shared material = Material::make({.name = name, .source = left_out + POSE + look, .per_item = all});
    material->set("dusk"_id, dusk);
    std::erase_if(made, [](const auto& one) { return one.expired(); });
    made.push_back(material);
    return material;
}

void move_alike(const CanvasItem& body, CanvasItem& copy) {
    for (Id input : moves())
        copy.set_input(input, body.input(input));
}
