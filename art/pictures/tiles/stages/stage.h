#pragma once

#include <functional>

#include "art/pictures/tiles/props.h"
#include "art/pictures/tiles/stages/area.h"

namespace stage {

using namespace land;

// A place laid by hand, where one great foe waits. All that one sees of it is painted as one large
// picture; beside it stands what the game must know of the place.
//
//     STAGE(pond, 50, 26) {                       // tiles, with what surrounds it
//         s.floor = {round(800, 440, 420, 210)};
//         s.spots = {{"spawn", {700, 420}}, {"center", {865, 380}}};
//         s.lay({Floor::SOIL, "mud"}, s.area(s.floor));
//     }
//
// The camera follows the hero beyond the edge of the floor, half a screen far; what a wide one sees beyond the
// map's sides is mirrored. Things are part of the ground and never hide anybody: what is tall stands behind the
// floor, or in a pit of its own. The lord rises to the upper right of whoever arrives, clear of the buttons.
struct Stage {
    Stage(std::string name, int wide, int high);

    // --- what the game reads
    std::string name;
    int wide, high;                 // tiles
    std::vector<Loop> floor;        // the edge of the ground; further loops are pits in it
    std::vector<std::pair<std::string, Place>> spots;
    struct Light {
        double x, y, radius;
        const char* colour;
        double energy;
    };
    std::vector<Light> lights;
    std::vector<std::pair<std::string, Place>> decos;      // pictures that the game takes away again; their upper left corners
    std::string keys;               // what only this stage has, as JSON

    // --- what one sees
    Sprite art;                     // where it stays clear, one sees its under.png, repeated
    Land land;                      // what props are made of
    struct Glow {
        double x, y, rx, ry;
        Tone tone;
        double strength;
    };
    std::vector<Glow> glows;        // on the ground, not on what stands there
    double night = 120;             // px at the border of the map over which all sinks into the dark

    // --- brushes
    Area area(const std::vector<Loop>& loops, double ragged = 0) const { return Area(art.width(), art.height(), loops, ragged); }
    template <class F>
    void each(F f) {
        for (int y = 0; y < art.height(); y++)
            for (int x = 0; x < art.width(); x++)
                f(x, y);
    }
    using Here = std::function<bool(int x, int y)>;
    // A floor as other lands have it.
    void lay(const Ground& ground, const Here& here);
    void lay(const Ground& ground, const Area& area) { lay(ground, [&](int x, int y) { return area.has(x, y); }); }
    // The rock that carries a height, seen below its near edges.
    void drop(const Area& area, std::string_view ramp, int high);
    // What stands round a hollow, with its face behind the far edges: cliffs, or the walls of other lands.
    void rise(const Area& area, std::string_view ramp, int high, const Walls& beyond);
    void walls(const Area& area, const Walls& walls);
    // Trees in `here`, but none that would hide the clearing.
    void wood(std::string_view tree, const Area& clearing, const Here& here);
    // A thing with its foot there, and a shadow so far to both sides; -1: as its width tells.
    void stand(const Picture& thing, double x, double y, bool flip = false, int shadow = -1);
    void prop(std::string_view name, double x, double y, bool flip = false) { stand(paint_prop(name, land), x, y, flip); }

    struct Thing {
        Picture picture;
        int x, y, shadow;
    };
    std::vector<Thing> things;
};

// [x, y], [x, y] for `keys`.
std::string places(const std::vector<Place>& list);
// An under.png for what floats: faint clouds far down, to put something on.
Sprite depths(int seed);

void add_stage(std::string name, int wide, int high, void (*lay)(Stage&), Origin origin);

}

#define STAGE(name, wide, high)                                                                                                     \
    static void lay_##name(stage::Stage& s);                                                                                        \
    static const painter::Declared declared_##name([] { stage::add_stage(#name, wide, high, lay_##name, {__FILE__, __LINE__}); });  \
    static void lay_##name(stage::Stage& s)
