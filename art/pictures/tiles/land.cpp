#include "art/pictures/tiles/land.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <memory>
#include <numeric>

#include "game/world/map/map_atlas.h"

namespace land {
namespace {

using namespace map_atlas;

// Returns the picture of a lamp by day: unlit, with glass that reflects the sky.
Picture by_day(Picture p) {
    for (Colour& c : p.pixels())
        for (auto [lit, glass] : {std::pair(3, 1), {4, 2}, {5, 4}})
            if (c == tone("fire", lit).colour()) {
                c = tone("slate", glass).colour();
                break;
            }
    return p;
}

int atlas_height(const Land& l) { return (l.low.low == Low::POOL ? ROW_POOL + 2 : ROW_POOL) * TILE; }

Picture paint_atlas(const Land& l) {
    Picture atlas(COLS * TILE, atlas_height(l));
    auto put = [&](const Picture& tile, int row, int n) { atlas.put(tile, slot(row, n).x * TILE, slot(row, n).y * TILE); };
    for (int i = 0; i < COLS; i++) {
        put(ground_tile(l.a, i), ROW_A, i);
        put(ground_tile(l.has_b ? l.b : l.a, i), ROW_B, i);
        put(wall_top(l.walls, 15, i + 2), ROW_TOP_EXTRA, i);
    }
    for (int variant : {0, 1}) {
        for (int mask = 1; mask < 15 && l.has_b; mask++)
            put(border_tile(l.a, l.b, mask, variant), ROW_AB + variant * 2, mask);
        for (int mask = 1; mask < 16; mask++)
            put(wall_top(l.walls, mask, variant), ROW_TOP + variant * 2, mask);
    }
    // The front of snowy rock ends irregularly; the free part of the tile is filled with its shadow on the snow.
    auto face = [&](bool lower, FaceEnd end, int variant) {
        Picture p = wall_face(l.walls, lower, end, variant);
        for (int x = 0; x < TILE && lower && is_snowy(l); x++) {
            int foot = TILE;
            while (foot > 0 && !p.get(x, foot - 1).a)
                foot--;
            for (int y = foot; foot > 0 && y < std::min(foot + 9, TILE); y++)
                p.set(x, y, {10, 12, 34, uint8_t(y - foot + ordered(x, y) * 3 < 5 ? 110 : 56)});
        }
        return p;
    };
    for (bool lower : {false, true}) {
        int row = lower ? ROW_FACE_LOW : ROW_FACE_UP;
        put(face(lower, FaceEnd::LEFT, 0), row, 0);
        for (int i = 0; i < 4; i++)
            put(face(lower, FaceEnd::MIDDLE, i), row, 1 + i);
        put(face(lower, FaceEnd::RIGHT, 1), row, 5);
        put(face(lower, FaceEnd::SINGLE, 0), row, 6);
    }
    // A shore has no front. Its row of the atlas contains straight pieces of the shore, by where they enter and leave
    // the tile.
    if (l.walls.wall == Wall::WATER) {
        for (int side = 0; side < 4; side++)
            for (int ends = 0; ends < 4; ends++)
                put(wall_top(l.walls, std::array{3, 12, 5, 10}[size_t(side)], ends), ROW_FACE_UP, side * 4 + ends);
    } else if (!is_snowy(l)) {
        // Snowy rock has its shadow in the tiles of its front.
        auto shadow = l.walls.wall == Wall::FIRS ? firs_shadow : l.walls.wall == Wall::THICKET ? thicket_shadow : wall_shadow;
        put(shadow(FaceEnd::LEFT, 0), ROW_SHADOW, 0);
        put(shadow(FaceEnd::MIDDLE, 0), ROW_SHADOW, 1);
        put(shadow(FaceEnd::MIDDLE, 1), ROW_SHADOW, 2);
        put(shadow(FaceEnd::RIGHT, 0), ROW_SHADOW, 3);
        put(shadow(FaceEnd::SINGLE, 0), ROW_SHADOW, 4);
    }
    for (int mask = 0; mask < 16; mask++) {
        const bool pool = l.low.low == Low::POOL;
        put(pool ? pool_tile(l.low, mask, true) : Picture(low_tile(l.low, mask)), ROW_LOW, mask);
        if (pool)
            put(pool_tile(l.low, mask, false), ROW_POOL, mask);
    }
    return atlas;
}

// The tops of walls that stand free in a hall, with two variants of each corner.
Picture paint_blocks(const Land& l) {
    Picture atlas(COLS * TILE, 4 * TILE);
    for (int i = 1; i < 32; i++)
        if (i % 16)
            atlas.put(block_top(l.walls, i % 16, i / 16), slot(0, i).x * TILE, slot(0, i).y * TILE);
    return atlas;
}

// Returns the hue of a light, dark enough to be added to the darkness: "#ffb060" becomes "#994d18". Where several
// lights overlap, red reaches its maximum first. Less green and a little blue turn such ground white instead of
// green.
std::string hue_of(std::string colour) {
    constexpr double MOST = .6 * 255, LEAST = .16, GREEN = .9;
    if (colour.size() != 7)
        return colour;
    double c[3];
    for (int i = 0; i < 3; i++)
        c[i] = std::stoi(colour.substr(size_t(1 + 2 * i), 2), nullptr, 16);
    if (c[0] > c[1] && c[1] > c[2])
        c[1] *= GREEN;
    double grey = .5 * std::min({c[0], c[1], c[2]}), full = std::max({c[0], c[1], c[2]}) - grey, k = std::min(1.0, MOST / full);
    char text[8];
    auto part = [&](int i) { return int(std::max(c[i] - grey, LEAST * full) * k); };
    std::snprintf(text, sizeof text, "#%02x%02x%02x", part(0), part(1), part(2));
    return text;
}

const char* water_of(Water water) {
    switch (water) {
    case Water::NONE: return "";
    case Water::LOW: return "  \"water_low\": true,\n";
    case Water::OPEN: return "  \"flat_water\": true, \"water\": true,\n";
    case Water::SHOALS: return "  \"flat_water\": true, \"water\": true, \"shoals\": true,\n";
    case Water::LAVA: return "  \"flat_water\": true, \"water\": true, \"lava\": true,\n";
    case Water::RIFT: return "  \"flat_water\": true, \"water\": true, \"rift\": true,\n";
    case Water::ABYSS: return "  \"flat_water\": true, \"water\": true, \"abyss\": true,\n";
    case Water::STILL: return "  \"flat_water\": true, \"water\": true, \"still\": true,\n";
    }
    return "";
}

std::string describe(const Land& l) {
    std::string json = text("{\n  \"void\": \"{}\",\n  \"has_b\": {},\n", l.sky, l.has_b ? "true" : "false");
    json += water_of(l.water);
    if (l.low.low == Low::RUBBLE || l.low.low == Low::BONES)
        json += "  \"loose_low\": true,\n";
    if (l.low.low == Low::POOL)
        json += "  \"pools\": true,\n";
    if (l.b.floor == Floor::RUG || l.inlaid)
        json += "  \"inlaid\": true,\n";
    if (is_craggy(l) || is_snowy(l))
        json += text("  \"wood\": {},\n", is_frosty(l) ? .55 : .4);
    if (l.walls.wall == Wall::FIRS || l.walls.wall == Wall::THICKET || is_frosty(l))
        json += text("  \"boughs\": {},\n", l.walls.wall == Wall::THICKET ? 8 : 14);
    json += text("  \"decal_density\": {},\n  \"decals\": [", l.decal_density);
    int unit = 0;
    for (const Decal& decal : l.decals)
        unit = std::gcd(unit, decal.often);
    for (size_t i = 0; i < l.decals.size(); i++)
        for (int k = 0; k < l.decals[i].often / unit; k++)
            json += text("{}{\"file\": \"decal_{}.png\"}", i || k ? ", " : "", i);
    json += "],\n  \"beyond\": [";
    for (size_t i = 0; i < l.beyond.size(); i++)
        json += text("{}{\"file\": \"beyond_{}.png\", \"way\": {}, \"ringed\": {}, \"light\": \"{}\"}", i ? ", " : "", i, l.beyond[i].thing == std::string_view("way") ? "true" : "false", l.beyond[i].ringed ? "true" : "false", hue_of(l.beyond[i].light));
    json += "],\n";
    if (*l.eyes)
        json += text("  \"eyes\": \"{}\",\n", l.eyes);
    json += "  \"props\": [";
    for (size_t i = 0; i < l.props.size(); i++) {
        const Prop& p = l.props[i];
        json += text("{}\n    {}", i ? "," : "", describe_prop(p.name, p.size, p.stand, p.weight));
    }
    return json + "\n  ]\n}\n";
}

}

std::string describe_prop(const std::string& name, const char* size, const Stand& stand, int weight) {
    const Light& light = stand.light;
    std::string json = text("{\"name\": \"{}\", \"file\": \"prop_{}.png\"", name, name);
    if (*size)
        json += text(", \"size\": \"{}\"", size);
    if (weight)
        json += text(", \"weight\": {}", weight);
    if (stand.base.wide >= 0)
        json += text(", \"base\": [{}, {}]", stand.base.wide, stand.base.deep);
    if (stand.high)
        json += text(", \"high\": {}", stand.high);
    if (stand.way)
        json += text(", \"way\": {}", stand.way);
    for (auto [said, key] : {std::pair(stand.fade, "fade"), {stand.flat, "flat"}, {stand.pond, "pond"}, {stand.pass, "pass"}, {stand.on_water, "on_water"}, {light.flicker, "flicker"}})
        if (said)
            json += text(", \"{}\": true", key);
    if (*light.colour)
        json += text(", \"light\": \"{}\", \"light_radius\": {}, \"{}\": {}", hue_of(light.colour), light.radius, light.flame ? "glow_y" : "light_y", light.up);
    if (light.flame)
        json += text(", \"glow\": \"{}\"", light.colour);
    return json + "}";
}

void add_land(const Land& description) {
    auto l = std::make_shared<Land>(description);
    if (l->snow && l->unswept) {                        // not in towns
        constexpr Stand wide = {.base = {2, 1}}, fade = {.fade = true};
        for (const Prop& scene : {Prop{"campfire"}, {"lamp_stone", 0, "building"}, {"lean_to", 0, "building", wide}, {"grave_mound"}, {"gibbet", 0, "", fade}, {"barricade", 0, "building", wide},
                                  {"broken_cart", 0, "building", wide, "wagon_wreck"}, {"fallen_tree", 0, "building", {.base = {3, 1}}}, {"table_laid", 0, "building", wide},
                                  {"old_arch", 0, "", {.base = {2, 1}, .fade = true}, "arch_ruin"}, {"standing_stone", 0, "building", fade}, {"leaning_stone", 0, "building", fade}})
            // Unless the land has its own.
            if (std::ranges::find(l->props, std::string_view(scene.name), &Prop::name) == l->props.end())
                l->props.push_back(scene);
    }
    if (is_dug(l->walls))
        l->props.push_back({"column", 0, "building", {.base = {1, 1}, .fade = true}});
    std::string folder = text("assets/tiles/{}/", l->name);
    int seed = 0;
    for (char c : std::string_view(l->name))
        seed = (seed * 31 + c) % 9973;
    add_picture(text("{}{}_tiles.png", folder, l->name), COLS * TILE, atlas_height(*l), [l] { return paint_atlas(*l); });
    if (!l->memory.empty()) {
        auto echo = std::make_shared<Land>(*l);
        echo->a = l->memory[0];
        echo->b = l->memory[1];
        add_picture(text("{}{}_memory_tiles.png", folder, l->name), COLS * TILE, atlas_height(*l), [echo] { return paint_atlas(*echo); });
        if (is_woven(*echo))
            add_picture(folder + "memory_weave.png", 0, 0, [echo] { return paint_weave(*echo, true); });
    }
    if (is_woven(*l))
        add_picture(folder + "weave.png", 0, 0, [l] { return paint_weave(*l); });
    add_picture(folder + "shade.png", 512, 512, [l, seed] { return shade(l->lie, l->gloom, seed); });
    for (size_t i = 0; i < l->decals.size(); i++)
        add_picture(text("{}decal_{}.png", folder, int(i)), 0, 0, [l, i, seed] { return paint_decal(l->decals[i].name, *l, seed + int(i)); });
    for (size_t i = 0; i < l->beyond.size(); i++)
        add_picture(text("{}beyond_{}.png", folder, int(i)), 0, 0, [l, i, seed] { return paint_beyond(l->beyond[i], *l, seed + int(i)); });
    if (is_dug(l->walls)) {
        add_picture(folder + "rock.png", 256, 256, [l, seed] { return paint_rock(*l, seed); });
        add_picture(folder + "blocks.png", COLS * TILE, 4 * TILE, [l] { return paint_blocks(*l); });
    }
    if (wood_of(*l) || is_craggy(*l) || is_snowy(*l))
        add_picture(folder + "wood.png", 0, 0, [l] { return paint_wood(*l); });
    if (has_heights(*l))
        add_picture(folder + "heights.png", 256, 256, [l] { return paint_heights(*l); });
    if (has_roofs(*l))
        add_picture(folder + "roofs.png", 0, 0, [l] { return paint_roofs(*l); });
    if (l->town && l->walls.lining == Lining::NONE) {   // the plain walls of a town are house fronts outdoors
        auto street = std::make_shared<Land>(*l);
        street->walls.wall = Wall::HOUSES;
        add_picture(folder + "fronts.png", COLS * TILE, atlas_height(*l), [street] { return paint_atlas(*street); });
    }
    for (const Prop& p : l->props) {
        auto add = [&](const std::string& name, const std::string& look) {
            add_picture(text("{}prop_{}.png", folder, name), 0, 0, [l, look] { return paint_prop(look, *l); });
            if (l->day && *p.stand.light.colour && !p.stand.light.flame)
                add_picture(text("{}prop_{}_day.png", folder, name), 0, 0, [l, look] { return by_day(paint_prop(look, *l)); });
        };
        std::string name = p.name, look = p.look ? p.look : p.name;
        add(name, look);
        // If there is a second look, the game uses it for every other prop, unless the land has a separate prop of
        // that name.
        if (is_prop(look + "_b") && std::ranges::find(l->props, name + "_b", &Prop::name) == l->props.end())
            add(name + "_b", look + "_b");
    }
    add_text(folder + "tileset.json", [l] { return describe(*l); });
}

}
