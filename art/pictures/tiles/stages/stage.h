#pragma once

#include <functional>

#include "art/pictures/tiles/props.h"
#include "art/pictures/tiles/stages/area.h"

namespace stage {

using namespace land;

// An arena laid out by hand for an act 7 boss. Everything visible is painted as one large image.
// The other fields tell the game what it must know about the stage.
//
//     STAGE(pond, 50, 26) {                       // size in tiles, including the surroundings
//         s.floor = {round(800, 440, 420, 210)};
//         s.spots = {{"spawn", {700, 420}}, {"center", {865, 380}}};
//         s.lay({Floor::SOIL, "mud"}, s.area(s.floor));
//     }
//
// The camera follows the hero up to half a screen beyond the edge of the floor. On wide screens,
// the image is mirrored beyond its sides. Props are part of the ground and must never hide a body,
// so tall props belong behind the floor, or in a pit of their own. Place the boss to the upper
// right of the arriving hero, where no button covers him.
struct Stage {
    Stage(std::string name, int wide, int high);

    // --- data for the game
    std::string name;
    int wide, high;                 // tiles
    std::vector<Loop> floor;        // edge of the ground; further loops are pits in it
    std::vector<std::pair<std::string, Place>> spots;
    struct Light {
        double x, y, radius;
        const char* colour;
        double energy;
    };
    std::vector<Light> lights;
    std::vector<std::pair<std::string, Place>> decos; // images that the game can remove, with their upper left corners
    std::string keys;               // further keys of this stage, as JSON

    // --- the image
    Sprite art;                     // where it stays transparent, the game shows under.png as a repeated background
    Land land;                      // materials for the props
    struct Glow {
        double x, y, rx, ry;
        Tone tone;
        double strength;
    };
    std::vector<Glow> glows;        // light on the ground, but not on props
    double night = 120;             // px at the border of the map over which everything fades to dark

    // --- tools
    Area area(const std::vector<Loop>& loops, double ragged = 0) const {
        return Area(art.width(), art.height(), loops, ragged);
    }
    template <class F>
    void each(F f) {
        for (int y = 0; y < art.height(); y++)
            for (int x = 0; x < art.width(); x++)
                f(x, y);
    }
    using Here = std::function<bool(int x, int y)>;
    // Paints a floor like those of other lands.
    void lay(const Ground& ground, const Here& here);
    void lay(const Ground& ground, const Area& area) { lay(ground, [&](int x, int y) { return area.has(x, y); }); }
    // The rock below a raised area, visible at its near edges.
    void drop(const Area& area, std::string_view ramp, int high);
    // Walls around a lower area, visible behind its far edges: cliffs, or the walls of other lands.
    void rise(const Area& area, std::string_view ramp, int high, const Walls& beyond);
    void walls(const Area& area, const Walls& walls);
    // Trees in `here`, except where they would hide the clearing.
    void wood(std::string_view tree, const Area& clearing, const Here& here);
    // Places an image with its foot at x, y and a shadow that extends `shadow` px to both sides;
    // -1: depends on the width.
    void stand(const Picture& thing, double x, double y, bool flip = false, int shadow = -1);
    void prop(std::string_view name, double x, double y, bool flip = false) {
        stand(paint_prop(name, land), x, y, flip);
    }

    struct Thing {
        Picture picture;
        int x, y, shadow;
    };
    std::vector<Thing> things;
};

// Formats positions for `keys`: [x, y], [x, y].
std::string places(const std::vector<Place>& list);
// An under.png for floating stages: faint clouds far below.
Sprite depths(int seed);

void add_stage(std::string name, int wide, int high, void (*lay)(Stage&), Origin origin);

}

#define STAGE(name, wide, high)                                                \
    static void lay_##name(stage::Stage& s);                                   \
    static const painter::Declared declared_##name([] {                        \
        stage::add_stage(#name, wide, high, lay_##name, {__FILE__, __LINE__}); \
    });                                                                        \
    static void lay_##name(stage::Stage& s)
