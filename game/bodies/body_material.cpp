#include "game/bodies/body_material.h"

#include <algorithm>

// The code with which all body shaders begin. It moves the pixels of a still image by whole pixels, also when the image
// is drawn larger. `at` is a position in the image: columns from the left and rows from the soles. The higher a row,
// the farther it leans; the hat lags behind. A stretch repeats or drops rows between feet and hips, so that faces keep
// their shape. If the stretch is below -4, the body isn't squeezed, but sinks into the ground as a whole.
//
// The opacity of each pixel tells to which limb it belongs (see art/painter/ramp.h). To find out what is visible at a
// position, the shader asks each limb, from front to back, whether one of its pixels has moved there.
static const char* const POSE = R"(
uniform float dusk = 0.0;
const int BODY = 0, ARM = 1, LEFT_LEG = 2, RIGHT_LEG = 3, CLOTH = 4, WING = 5, SOFT = 6, LIMBS = 7;
const float HIP = 0.38, KNEE = 0.19, NECK = 0.62,       // heights, as shares of the body's height
            STEP = 0.07;                                // how far a foot may rise, as a share of the body's height
const vec2 NOWHERE = vec2(-999.0);

vec2 size, at;
float up;
float large, high;              // height of the body relative to a man's; height of `at` as a share of the body's
int still;                      // the limb at `at` if no limb has moved
vec2 from,                      // the pixel of the image that is visible at `at`
     beside;                    // the pixel that is visible instead if the limb there has moved away

int limb(vec2 place) {
    float cover = texture(tex, region.xy + vec2(place.x, size.y - place.y) * texel).a;
    int number = int(255.5 - cover * 255.0);
    if (cover == 0.0 || clamp(place, vec2(0.0), size) != place)
        return -1;
    // Only a beast has leg pixels this high up. They are its hips, which stay with the body.
    bool hip = (number == LEFT_LEG || number == RIGHT_LEG) && high >= NECK;
    return number >= LIMBS || hip ? BODY : number;
}

// Returns true if a pixel of limb `asked` covers `at` when the limb has moved this far.
bool moved_here(int asked, float right, float upward) {
    vec2 place = at - floor(vec2(right, upward) + 0.5);
    int owner = limb(place);
    if (owner == asked)
        from = place;
    else if (owner == BODY && asked == still)
        beside = place;         // the limb has uncovered the body behind it
    return owner == asked;
}

// Moves a leg. One foot rises and swings forward, while the other stays on the ground, even when the body bobs up.
// From the knee to the hip, the leg follows the foot less and less.
bool leg(int asked, float side) {
    float ahead = side * (stride * 2.8 - abs(trail) * 1.6) * sqrt(large),
          lift = min(max(side * feet, 0.0) * 2.6 * large, art_height * STEP) - abs(feet);
    return moved_here(asked, mix(ahead, sway, min(high / HIP, 1.0)),
                      lift * clamp((HIP - high) / (HIP - KNEE), 0.0, 1.0));
}

bool moved() {
    float reach = clamp((NECK - high) / 0.25, 0.0, 1.0), hang = clamp(1.0 - high / NECK, 0.0, 1.0),
          aside = at.x - size.x * 0.5;
    return
        // The free arm swings with the leg of the other side. The arm with the weapon stays with the body.
        moved_here(ARM, sway + stride * 1.6 * large * reach, max(feet, 0.0) * large * reach) || still == BODY ||
        (high < NECK && (leg(LEFT_LEG, -1.0) || leg(RIGHT_LEG, 1.0))) ||
        // Cloth is fixed at the top. Its lower end trails behind and lags behind each step, and a knee lifts its hem.
        moved_here(CLOTH, mix(sway, (-trail * 1.2 - feet * 0.6 - stride * 0.8) * large, hang),
                   max(sign(aside) * feet, 0.0) * hang) ||
        moved_here(WING, sway, beat * abs(aside) * 0.2) ||
        // Boneless bodies sway and stretch with each step.
        moved_here(SOFT, sway * 2.0 * high, (feet * feet - stride * stride) * 2.4 * large * high);
}

vec2 posed() {
    // In an enlarged image, `uv` may lie exactly between two pixels. Adding 0.01 makes the rounding reliable.
    vec2 px = floor((uv - region.xy) / texel + 0.01) + 0.5;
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
// Returns a pixel of the image, brighter in dark levels, because the darkness that is drawn over the level later would
// make bodies hard to see. Dark colours are brightened most, and the upper edges of head, shoulders and arms get a line
// of light.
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
    // The waterline is wavy and higher at the sides, because the body is round.
    float aside = (uv.x - region.x) / region.z * 2.0 - 1.0,
          curve = wade >= 1.0 ? floor(size.x * 0.09 * aside * aside + 1.0 - 0.5 * cos(0.375 * size.x * aside)) : 0.0;
    float above = up - floor(max(wade, 0.0)) - curve;       // rows above the water or the ground
    if (above < 1.0 && wade >= 1.0)
        color.rgb = vec3(0.64, 0.83, 0.77);                 // the waterline
    // A flash replaces the colours but keeps light and shade. Otherwise a body that is hit all the time, or one with
    // white fur, would be a flat shape without a face.
    float bright = dot(color.rgb, vec3(0.3, 0.55, 0.15));
    vec3 flashed = vec3(flash_r, flash_g, flash_b);
    vec3 lit = flashed * (0.2 + 0.35 * smoothstep(0.0, 0.14, bright) + 0.28 * smoothstep(0.1, 0.5, bright) +
                          0.17 * smoothstep(0.5, 0.9, bright)) +
               (1.0 - flashed) * 0.5 * smoothstep(0.45, 1.0, bright);
    // Water and ground hide what is below them. While the body bobs up, the foot on which it stands is `below` rows
    // lower than the body's soles.
    float below = wade > 0.0 || stretch < -4.0 ? 0.0 : floor(abs(feet) + 0.5);
    return vec4(mix(color.rgb, lit, flash), above < -below ? 0.0 : color.a) * tint;
}
)";

// The inputs of the body shaders. `BodyAnimator` sets most of them. The `inputs` of body_material() replace the last
// ones of this list.
static const std::vector<Id>& moves() {
    static const std::vector<Id> MOVES = {"art_height", "feet_rows", "hat_row", "lean",  "sway",    "feet",
                                          "hat",        "stretch",   "wade",    "flash", "flash_r", "flash_g",
                                          "flash_b",    "stride",    "trail",   "beat"};
    return MOVES;
}

static double dusk = 0;
static std::vector<std::weak_ptr<Material>> made;

void set_body_ambient(Color land) {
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

void copy_pose(const CanvasItem& body, CanvasItem& copy) {
    for (Id input : moves())
        copy.set_input(input, body.input(input));
}
