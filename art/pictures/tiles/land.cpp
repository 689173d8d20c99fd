#include "art/pictures/tiles/land.h"

#include <cmath>
#include <memory>

namespace land {
namespace {

// The atlas: eight columns, sixteen rows; the game finds its tiles by these places.
Picture paint_atlas(const Land& l) {
    Picture atlas(8 * TILE, 16 * TILE);
    auto put = [&](const Picture& tile, int row, int slot) { atlas.put(tile, slot % 8 * TILE, (row + slot / 8) * TILE); };
    for (int i = 0; i < 8; i++) {
        put(ground_tile(l.a, i), 0, i);
        put(ground_tile(l.has_b ? l.b : l.a, i), 1, i);
        put(wall_top(l.walls, 15, i + 2), 10, i);
    }
    for (int variant : {0, 1}) {
        for (int mask = 1; mask < 15 && l.has_b; mask++)
            put(border_tile(l.a, l.b, mask, variant), 2 + variant * 2, mask);
        for (int mask = 1; mask < 16; mask++)
            put(wall_top(l.walls, mask, variant), 6 + variant * 2, mask);
    }
    for (bool lower : {false, true}) {
        int row = lower ? 12 : 11;
        put(wall_face(l.walls, lower, FaceEnd::LEFT, 0), row, 0);
        for (int i = 0; i < 4; i++)
            put(wall_face(l.walls, lower, FaceEnd::MIDDLE, i), row, 1 + i);
        put(wall_face(l.walls, lower, FaceEnd::RIGHT, 1), row, 5);
        put(wall_face(l.walls, lower, FaceEnd::SINGLE, 0), row, 6);
    }
    if (l.walls.wall != Wall::WATER) {
        put(wall_shadow(FaceEnd::LEFT, 0), 13, 0);
        put(wall_shadow(FaceEnd::MIDDLE, 0), 13, 1);
        put(wall_shadow(FaceEnd::MIDDLE, 1), 13, 2);
        put(wall_shadow(FaceEnd::RIGHT, 0), 13, 3);
        put(wall_shadow(FaceEnd::SINGLE, 0), 13, 4);
    }
    for (int mask = 0; mask < 16; mask++)
        put(low_tile(l.low, mask), 14, mask);
    return atlas;
}

std::string describe(const Land& l) {
    std::string json = text("{\n  \"void\": \"{}\",\n  \"has_b\": {},\n  \"flip_ground\": false,\n", l.sky, l.has_b ? "true" : "false");
    json += "  \"ground_weights_a\": [20, 20, 16, 10, 14, 5, 10, 5],\n  \"ground_weights_b\": [20, 20, 16, 10, 14, 5, 10, 5],\n";
    if (*l.keys)
        json += text("  {},\n", l.keys);
    json += text("  \"decal_density\": {},\n  \"decals\": [", l.decal_density);
    for (size_t i = 0; i < l.decals.size(); i++)
        json += text("{}{\"file\": \"decal_{}.png\"}", i ? ", " : "", i);
    json += "],\n  \"props\": [";
    for (size_t i = 0; i < l.props.size(); i++) {
        const Prop& p = l.props[i];
        json += text("{}\n    {\"name\": \"{}\", \"file\": \"prop_{}.png\"", i ? "," : "", p.name, p.name);
        if (*p.size)
            json += text(", \"size\": \"{}\"", p.size);
        if (p.weight)
            json += text(", \"weight\": {}", p.weight);
        if (*p.keys)
            json += text(", {}", p.keys);
        json += "}";
    }
    return json + "\n  ]\n}\n";
}

}

// Large soft shadows, so that the eye finds places instead of tiles. Multiplied over the ground.
Picture shade(double gloom, int seed) {
    constexpr int SIZE = 512;
    Picture p(SIZE, SIZE);
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            double n = hills(x / 64.0, y / 64.0, 8, seed) * .6 + hills(x / 32.0, y / 32.0, 16, seed + 1) * .28 + hills(x / 8.0, y / 8.0, 64, seed + 2) * .12;
            n = std::clamp((n - .25) * 2, 0.0, 1.0);
            double steps = 7, v = std::floor(n * steps + ordered(x / 2, y / 2) * .8) / steps;
            double light = 1 - gloom * (1 - std::min(v, 1.0));
            auto part = [&](double k) { return uint8_t(std::lround(255 * std::min(1.0, light * k))); };
            p.set(x, y, {part(.98 + .02 * v), part(.98 + .01 * v), part(1 + gloom * .25 * (1 - v)), 255});
        }
    return p;
}

void add_land(const Land& description) {
    auto l = std::make_shared<Land>(description);
    if (l->snow) {
        l->props.push_back({"campfire"});
        l->props.push_back({"lamp_stone", 0, "building"});
    }
    std::string folder = text("assets/tiles/{}/", l->name);
    int seed = 0;
    for (char c : std::string_view(l->name))
        seed = (seed * 31 + c) % 9973;
    add_picture(text("{}{}_tiles.png", folder, l->name), 8 * TILE, 16 * TILE, [l] { return paint_atlas(*l); });
    add_picture(folder + "shade.png", 512, 512, [l, seed] { return shade(l->gloom, seed); });
    for (size_t i = 0; i < l->decals.size(); i++)
        add_picture(text("{}decal_{}.png", folder, int(i)), 0, 0, [l, i, seed] { return paint_decal(l->decals[i], *l, seed + int(i)); });
    for (const Prop& p : l->props)
        add_picture(text("{}prop_{}.png", folder, p.name), 0, 0, [l, name = p.name] { return paint_prop(name, *l); });
    add_text(folder + "tileset.json", [l] { return describe(*l); });
}

}
