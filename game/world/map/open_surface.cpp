#include "game/world/map/open_surface.h"

#include "game/fx/shader_parts.h"
#include "game/ground/map_grid.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace open_surface {
namespace {

constexpr double FAR = 7;  // cells from the ground at which the surface looks deepest

const char* const INPUTS = R"(
uniform sampler2D shore;
uniform vec4 area = 1.0;
float far(vec2 p) { return texture(shore, (p - area.xy) / area.zw).r; }
)";

// Water: dark far from the shore, with slow waves and a pattern of bright lines. Near the shore, small waves run
// towards it and break.
const char* const WATER = R"(
uniform float still = 0.0;                              // 1: calm water, without waves at the shore
uniform float ebb = 0.0;                                // the seabed is dry up to this far() from the shore
uniform float shoals = 0.0;                             // 1: sand shows through the water near the shore
void fragment(inout vec4 color) {
    vec4 c = texture(tex, uv);
    if (c.b > c.r + 0.03 && c.a > 0.5) {
        vec2 p = floor(world);
        float deep = far(p);
        vec4 one = pattern_at(p * vec2(1.0, 1.6) + vec2(5.0, 2.0) * time),
             two = pattern_at(p * vec2(1.0, 1.6) + vec2(97.0, 31.0) - vec2(3.0, 4.0) * time);
        float swell = (one.g + two.g - 1.0) * (1.0 - 0.5 * still), net = min(one.r, two.r + 0.08) + 0.05 * still;
        float tone = 0.3 - 2.4 * deep + 1.5 * swell;
        float run = 7.0 * deep / 1.15 + 0.22 * time + 0.9 * swell, front = fract(run);
        if (deep < 0.42 - still && front < 0.16 * (1.0 - 1.9 * deep) && one.r > 0.2 + 0.9 * deep)
            tone += front < 0.05 ? 2.4 : 1.2;
        else if (net < 0.06 + 0.12 * swell)
            tone += 0.8;
        if (deep < 0.35 * shoals) {
            float sand = floor(4.0 * clamp(1.2 - 5.0 * deep + 0.5 * (one.g - two.g), 0.0, 1.0) + 0.5) * 0.25;
            c.rgb = max(c.rgb, mix(c.rgb, vec3(0.26, 0.49, 0.5), 0.7 * sand));
        }
        tone = floor(tone * 2.0 + 0.5) * 0.5;
        c.rgb *= tone < 0.0 ? mix(vec3(1.0), vec3(0.62, 0.64, 0.74), min(-tone, 2.0) * 0.6)
                            : vec3(1.0) + tone * vec3(0.14, 0.2, 0.16);
        if (tone > 1.9)
            c.rgb += (tone - 1.5) * vec3(0.07, 0.1, 0.1);
        if (deep < 1.3 * ebb) {                         // mud, and puddles in its hollows
            vec4 bed = pattern_at(p * vec2(1.3, 2.2));
            float dry = ebb * (0.7 + 0.6 * bed.g) - deep;
            if (dry > 0.0 && bed.g + 0.12 * bed.r < 0.66)
                c.rgb = dry < 0.02     ? vec3(0.149, 0.122, 0.149)
                        : bed.r < 0.08 ? vec3(0.325, 0.278, 0.231)
                        : bed.g < 0.45 ? vec3(0.263, 0.22, 0.196)
                                       : vec3(0.216, 0.176, 0.18);
        }
    }
    color = c * tint;
}
)";

// Lava: a drifting crust of dark plates. Glowing lava is visible between the plates, and along the shore.
const char* const LAVA = R"(
vec3 heat(float tone) {
    vec3 color = vec3(0.13, 0.06, 0.1);
    color = tone > 0.0 ? vec3(0.21, 0.09, 0.12) : color;
    color = tone > 1.0 ? vec3(0.36, 0.1, 0.11) : color;
    color = tone > 2.0 ? vec3(0.68, 0.18, 0.1) : color;
    color = tone > 3.0 ? vec3(0.95, 0.3, 0.07) : color;
    color = tone > 4.0 ? vec3(1.0, 0.38, 0.07) : color;
    return tone > 5.0 ? vec3(1.0, 0.54, 0.13) : color;
}
void fragment(inout vec4 color) {
    vec4 c = texture(tex, uv);
    if (c.r > c.b + 0.15 && c.a > 0.5) {
        vec2 p = floor(world);
        float deep = far(p);
        vec4 soft = pattern_at(p * vec2(0.5, 0.8) + vec2(1.5, -1.0) * time);
        vec2 drift = p * vec2(1.0, 1.5) + vec2(2.0, 1.0) * time + 5.0 * soft.g;
        vec4 here = pattern_at(drift), above = pattern_at(drift - vec2(1.0, 2.0));
        float glow = soft.g + 0.25 * sin(0.8 * time + 9.0 * soft.g) - 0.5;
        float open = max(0.0, 0.45 - 2.6 * deep), edge = here.b - 0.06 - 0.5 * open - 0.3 * max(glow, -0.1);
        float tone = edge > 0.0 ? (above.b < here.b - 0.02 && edge < 0.12 ? 1.0 : here.r < 0.1 ? 0.0 : 0.6)
                                : min(1.8 - 16.0 * edge + 2.0 * glow, 2.5 + 1.9 * here.g + glow);
        if (edge > 0.0 && edge < 0.04)
            tone = 1.6;
        if (c.g > 0.25)                                 // a bright line of heat is painted along the shore
            tone = max(tone, c.g > 0.5 ? 4.2 : 3.2);
        c.rgb = heat(tone);
    }
    color = c * tint;
}
)";

// The view down a cliff: mist drifts in two layers, with stars far below. The deeper a layer is, the less it
// shifts on the screen when the camera moves. Now and then lightning flashes.
const char* const ABYSS = R"(
uniform vec3 mist_hue = vec3(0.28, 0.19, 0.52);
uniform float haze = 0.0;                               // additional mist
uniform float ember = 0.0;                              // 1: rivers of fire far below, but no stars and no lightning
void fragment(inout vec4 color) {
    vec4 c = texture(tex, uv);
    // fwidth() compares neighbouring pixels, so it is undefined in a branch that some of them don't take.
    vec2 eye = floor(screen_uv / fwidth(screen_uv));
    if (c.b >= c.r && c.b < 0.114 && c.a > 0.5) {       // only the abyss: the rock at its edge is lighter
        vec2 p = floor(world);
        float deep = far(p);
        vec2 low = mix(eye, p, 0.3), mid = mix(eye, p, 0.65);
        vec4 one = pattern_at(mid * vec2(0.8, 1.5) + vec2(3.0, 0.6) * time),
             two = pattern_at(low * vec2(0.5, 1.0) - vec2(2.0, 0.3) * time + 60.0);
        float high = 6.0 * (0.75 * one.g + 0.6 * two.g - 0.42 - 0.35 * deep * (1.0 - 2.0 * haze) + haze);
        float mist = floor(high + 0.2 * (mod(eye.x + eye.y, 2.0) - 0.5)) / 6.0;
        c.rgb = vec3(0.02, 0.018, 0.05) + max(mist, 0.0) * mist_hue;
        if (ember > 0.0) {                              // rivers of fire, far down in the haze
            vec4 river = pattern_at(low * vec2(1.4, 3.0) + vec2(0.0, 0.8) * time);
            float heat = (two.g - 0.46) * 0.34 - river.b;
            if (heat > 0.0)
                c.rgb = mix(c.rgb,
                            heat > 0.05   ? vec3(0.8, 0.36, 0.1)
                            : heat > 0.02 ? vec3(0.5, 0.15, 0.07)
                                          : vec3(0.26, 0.07, 0.07),
                            0.8 - max(mist, 0.0));
        }
        float star = fract(sin(mod(12.9898 * low.x + 78.233 * low.y, 6283.1853)) * 43758.5453);
        if (star > 0.9965 && mist < 0.5 && ember < 0.5)
            c.rgb += vec3(0.5, 0.45, 0.7) * (star > 0.9994 ? 1.6 : 0.6 + 0.4 * sin(1.5 * time + 8000.0 * star));
        if (ember < 0.5 && sin(0.41 * time + 4.0 * sin(0.13 * time)) >= 0.992)
            c.rgb += vec3(0.08, 0.06, 0.15) * (0.3 + max(mist, 0.0));
    }
    color = c * tint;
}
)";

// The ground that the tide has left: it is damp, with puddles that don't reach up to a wall. Puddles are clear at the
// rim and darker where they are deep. They reflect the sky in faint streaks, and their lower edge shines.
const char* const DAMP = R"(
uniform float hall = 0.0;                               // 1: indoors, where puddles are thin and the tiles show through
float depth(vec2 p) {
    float bank = texture(shore, (p - area.xy) / area.zw).g;
    float one = pattern_at(vec2(0.5 * p.x + 0.2 * p.y, 0.95 * p.y - 0.15 * p.x)).g,
          across = pattern_at(vec2(0.33 * p.x - 0.7 * p.y, 0.35 * p.x + 0.65 * p.y) + 90.0).g;
    return 0.7 * (one + across) - 0.84 - 0.8 * bank;    // one pattern alone would give puddles corners
}
void fragment(inout vec4 color) {
    vec2 p = floor(world);
    float ragged = pattern_at(p * vec2(1.1, 1.4) + 40.0).g, chess = mod(p.x + p.y, 2.0);
    vec2 bent = p + vec2(12.0, 8.0) * (ragged - 0.5);   // makes the edges of puddles irregular
    float damp = 0.26 + 0.62 * ragged - far(p), pool = depth(bent);
    // How wet the ground is, in steps. It gets drier towards the edge.
    float soaked = floor(4.0 * clamp(max(2.5 * damp, 0.0) + max(1.0 + 9.0 * pool, 0.0), 0.0, 1.6) + 0.9 * chess) / 4.0;
    vec4 c = vec4(0.03, 0.055, 0.075, 0.22 * soaked);
    if (pool > 0.0) {
        float deep = floor(4.0 * clamp(9.0 * pool, 0.0, 1.0) + 0.5 * chess) / 4.0,
              sky = pattern_at(p * vec2(2.0, 9.0) + vec2(3.0, 0.6) * time).g;
        c = mix(vec4(0.2, 0.39, 0.42, 0.5), vec4(0.09, 0.255, 0.345, 0.8), deep);
        c = mix(c, vec4(0.16, 0.42, 0.5, 0.46), hall);
        if (depth(bent - vec2(0.0, 2.0)) < 0.0)
            c.rgb *= 0.7;
        else if (sky > 0.76 && deep > 0.4)
            c.rgb += vec3(0.09, 0.14, 0.14);
        if (depth(bent + vec2(0.0, 1.0)) < 0.0 && ragged > 0.42 - hall)
            c = vec4(0.46, 0.62, 0.62, 0.9);
    }
    color = c * tint;
}
)";

// The rock around halls and cellars, darker the farther it is from the ground.
const char* const ROCK = R"(
void fragment(inout vec4 color) {
    color = texture(tex, uv) * tint;
    color.rgb *= 0.9 - 0.55 * far(floor(world));
}
)";

enum Kind { SEA, FIRE, DEPTH, WET, RIFT, BURIED };

Material::Shared make(Kind kind) {
    static const char* const NAMES[] = {"water", "lava", "abyss", "damp", "abyss", "rock"};
    static const char* const CODE[] = {WATER, LAVA, ABYSS, DAMP, ABYSS, ROCK};
    Material::Shared made = Material::make({NAMES[kind], std::string(shader_parts::PATTERN) + INPUTS + CODE[kind], {}});
    if (kind == DEPTH)
        made->set("haze"_id, 0.2);
    if (kind == RIFT) {  // fire lies at its bottom
        made->set("mist_hue"_id, Color(0.42f, 0.13f, 0.07f));
        made->set("ember"_id, 1);
    }
    made->set("pattern"_id, Texture::load("assets/tiles/shared/surface.png"));
    return made;
}

Kind kind_of(const Dict& meta) {
    return meta.flag("rift"_id) ? RIFT : meta.flag("abyss"_id) ? DEPTH : meta.flag("lava"_id) ? FIRE : SEA;
}

// Returns a texture with the distance of each cell from the nearest ground: 0 on the ground, 1 from about FAR cells
// on. It has one pixel per cell, and is filtered, so that the distance changes smoothly.
Texture shore_of(const MapGrid& grid, int margin) {
    int wide = grid.size.x + 2 * margin, high = grid.size.y + 2 * margin;
    std::vector<double> far(size_t(wide) * size_t(high), 99);
    auto at = [&](int x, int y) -> double& { return far[size_t(y) * size_t(wide) + size_t(x)]; };
    auto follow = [&](int x, int y, int dx, int dy) {
        if (x + dx >= 0 && x + dx < wide && y + dy >= 0 && y + dy < high)
            at(x, y) = std::min(at(x, y), at(x + dx, y + dy) + (dx && dy ? M_SQRT2 : 1));
    };
    for (int y = 0; y < high; y++)
        for (int x = 0; x < wide; x++) {
            if (MapGrid::is_ground(grid.at({x - margin, y - margin})))
                at(x, y) = 0;
            for (Cell from : {Cell{-1, -1}, {0, -1}, {1, -1}, {-1, 0}})
                follow(x, y, from.x, from.y);
        }
    Image image(wide, high);
    for (int y = high - 1; y >= 0; y--)
        for (int x = wide - 1; x >= 0; x--) {
            for (Cell from : {Cell{1, 1}, {0, 1}, {-1, 1}, {1, 0}})
                follow(x, y, from.x, from.y);
            float deep = float(std::clamp((at(x, y) - 0.5) / FAR, 0.0, 1.0));
            image.set(x, y, Color(deep, deep, deep));
        }
    return Texture::make(image, true);
}

Material::Shared shared(Kind kind) {
    static auto* made = new std::map<Kind, Material::Shared>;
    Material::Shared& one = (*made)[kind];
    if (!one) {
        one = make(kind);
        one->set("shore"_id, Texture::make(Image(3, 3, Color(0.3f, 0.3f, 0.3f)), true));
    }
    return one;
}

const bool early[] = {Material::early([] { return shared(SEA); }), Material::early([] { return shared(FIRE); }),
                      Material::early([] { return shared(DEPTH); }), Material::early([] { return shared(WET); }),
                      Material::early([] { return shared(BURIED); })};

}  // namespace

Material::Shared water() { return of({}); }

Material::Shared of(const Dict& meta) { return shared(kind_of(meta)); }

Material::Shared damp(const MapGrid& grid, const std::unordered_set<Cell>& wet) {
    // One pixel per cell, filtered. Red: 0 for wet cells, 0.5 for cells beside them, 1 for others. Green: share of dry
    // or blocked cells among the nine cells in and around this one.
    Image dry(grid.size.x, grid.size.y, WHITE);
    auto round = [](Cell cell, auto&& visit) {
        for (int y = -1; y <= 1; y++)
            for (int x = -1; x <= 1; x++)
                visit(cell + Cell{x, y});
    };
    for (Cell cell : wet)
        round(cell, [&](Cell near) {
            int banks = 0;
            round(near, [&](Cell c) { banks += !wet.contains(c) || !grid.walkable(c); });
            if (grid.inside(near))
                dry.set(near.x, near.y, Color(wet.contains(near) ? 0 : 0.5f, float(banks) / 9, 0));
        });
    Material::Shared made = make(WET);
    made->set("shore"_id, Texture::make(dry, true));
    made->set("area"_id, Color(0, 0, grid.size_px().x, grid.size_px().y));
    made->set("hall"_id, !grid.outdoor);
    return made;
}

namespace {
void lay_out(Material& material, const MapGrid& grid, int margin) {
    constexpr double TILE = MapGrid::TILE;
    material.set("shore"_id, shore_of(grid, margin));
    material.set("area"_id, Color(float(-margin * TILE), float(-margin * TILE),
                                  float((grid.size.x + 2 * margin) * TILE), float((grid.size.y + 2 * margin) * TILE)));
}
}  // namespace

Material::Shared rock(const MapGrid& grid, int margin) {
    Material::Shared made = make(BURIED);
    lay_out(*made, grid, margin);
    return made;
}

Material::Shared of(const Dict& meta, const MapGrid& grid, int margin) {
    Material::Shared made = make(kind_of(meta));
    lay_out(*made, grid, margin);
    made->set("still"_id, meta.flag("still"_id));
    made->set("shoals"_id, meta.flag("shoals"_id));
    return made;
}

}  // namespace open_surface
