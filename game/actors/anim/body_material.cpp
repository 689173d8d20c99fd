#include "game/actors/anim/body_material.h"

// The still picture is moved row by row, on whole pixels, also when it is drawn larger. The body
// leans the more the higher a row lies, the feet shuffle against it, the hat lags behind, and a
// stretch repeats or drops rows all over the body but the feet; a body sunk by more than a few rows
// goes into the ground whole.
static const char* const POSE = R"(
vec2 size;
float up;
vec2 posed() {
    vec2 px = floor((uv - region.xy) / texel) + 0.5;
    size = floor(region.zw / texel + 0.5);
    up = size.y - px.y;
    float row = up;
    float upper = max(art_height - feet_rows, 6.0);
    if (stretch < -4.0)
        row = up - stretch;
    else if (up > feet_rows)
        row = feet_rows + floor((up - feet_rows) * upper / (upper + stretch)) + 0.5;
    if (row >= hat_row)
        row -= hat;
    float share = clamp(row / max(art_height, 1.0), 0.0, 1.2);
    float shift = floor(lean * share + 0.5) + floor((row <= feet_rows ? feet : sway) + 0.5);
    return vec2(px.x - shift, size.y - row);
}
vec4 art(vec2 px) {
    bool outside = px.x < 0.0 || px.x >= size.x || px.y < 0.0 || px.y >= size.y;
    return outside ? vec4(0.0) : texture(tex, region.xy + px * texel);
}
vec4 shown(vec4 color) {
    float above = up - floor(max(wade, 0.0));
    if (above < 1.0 && wade >= 1.0)
        color.rgb = vec3(0.64, 0.83, 0.77);                 // the line of the water round him
    return vec4(mix(color.rgb, vec3(flash_r, flash_g, flash_b), flash), above < 0.0 ? 0.0 : color.a) * tint;
}
)";

const std::vector<Id>& body_inputs() {
    static const std::vector<Id> INPUTS = {"art_height", "feet_rows", "hat_row", "lean", "sway", "feet", "hat", "stretch", "wade",
                                           "flash", "flash_r", "flash_g", "flash_b"};
    return INPUTS;
}

Material::Shared body_material(const std::string& name, const std::string& look, const std::vector<Id>& inputs) {
    std::vector<Id> all = body_inputs();
    all.insert(all.end(), inputs.begin(), inputs.end());
    return Material::make({.name = name, .source = POSE + look, .per_item = all});
}
