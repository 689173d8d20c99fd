#pragma once

#include <cmath>

#include "art/pictures/tiles/land.h"

// PROP(name) { ... } paints one prop in the materials of `land`. It stands on the bottom row of its image,
// in the middle. PROP(name, NO_CAP | NO_DRIFT) keeps snow away, for props in the wind or with a fire.
#define PROP(name, ...)                                                                \
    static painter::Picture paint_##name(const land::Land& land);                      \
    static const land::PropDeclared declared_##name(#name, paint_##name __VA_OPT__(,) __VA_ARGS__); \
    static painter::Picture paint_##name([[maybe_unused]] const land::Land& land)

namespace land {

using PaintProp = Picture (*)(const Land&);

// In snowy lands, NO_CAP prevents snow on top of a prop, NO_DRIFT snow against its foot.
constexpr int NO_CAP = 1, NO_DRIFT = 2;

struct PropDeclared {
    PropDeclared(const char* name, PaintProp paint, int clean = 0);
};

// Adds a prop to the catalogue of every land.
void add_shared_prop(std::string name, Paint paint, Stand stand = {}, const char* size = "");

// The ramps of stone and leaves for props of this land.
const char* stone_of(const Land& land);
const char* leaf_of(const Land& land);

// Houses are drawn smaller than in reality. A house painted in this sprite gets doors that are
// higher than its inhabitants.
Sprite lived_in(int w, int h);
// The foot of a building that stands on a roof and continues below it: slates from `left` to
// `right` that meet its wall, and lead over the joint.
void out_of_slates(Sprite& s, double left, double right, double foot);

// --- parts that many props share

// Clumps of leaves that fill an ellipse, lit from the upper left.
void foliage(Sprite& s, double x, double y, double rx, double ry, std::string_view ramp, int seed = 1);
// Adds snow on every ledge.
void snow_over(Picture& p);
// A weathered stone that stands on y + h.
void boulder(Sprite& s, double x, double y, double w, double h, std::string_view ramp, int seed = 1);
// A round body as if turned on a lathe: half widths from top to bottom, `high` px apart.
Part vessel(Sprite& s, double x, double y, double high, const std::vector<double>& halves, std::string_view ramp,
            int level = 3);
// Repaints a part pixel by pixel.
template <class F>
void texture(Sprite& s, const Part& part, F tone_at) {
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++)
            if (part.mask().at(x, y))
                s.set(x, y, tone_at(x, y));
}
// Broken blocks of about that size, each lit from the upper left. `level` is the level at the left
// border; it falls by `falls` for each px to the right.
void broken(Sprite& s, const Part& part, std::string_view ramp, double wide, double high, double level,
            double falls = 0, int seed = 1);
// Mirrors shapes in an image that is `wide` px across, so that symmetric parts only have to be written once.
std::string mirrored(std::string_view shapes, double wide);
// Roof tiles or scales; `lit` makes the upper edge of the rows brighter.
void shingles(Sprite& s, const Part& part, std::string_view ramp, int level, int row = 4, int wide = 5);
// Rows of small stones.
void courses(Sprite& s, const Part& part, std::string_view ramp, int level, int row = 5, int wide = 9);
void planks(Sprite& s, const Part& part, std::string_view ramp, int level, int wide = 5, bool upright = true);
// A small flame whose foot is at x, y.
void flame(Sprite& s, double x, double y, double size, int frame = 0);
// A lit candle, three px wide; `top` is where its wax begins.
void candle(Sprite& s, int x, int top, int high);
// A lit lantern that hangs with its ring at x, y.
void lantern(Sprite& s, double x, double y);
// A larger lantern with a roof; x, y is where the roof meets the glass.
void great_lantern(Sprite& s, double x, double y);
// A metal tag with a punched name, which hangs from a nail at x, y.
void name_tag(Sprite& s, double x, double y, double wide, double high, std::string_view metal, int level = 3);

// A carved face with closed eyes, 17 px wide and 18 high; x, y is its upper left corner.
void sleeping_face(Sprite& s, const char* stone, int x, int y);
// A person carved on the lid of a tomb with folded hands, 66 px long. The lid is 30 px below y.
void carved_sleeper(Sprite& s, const char* stone, int x, int y, bool armed);
// Makes the foot of a heap round and ragged, so that it blends into the ground. Call it before finished().
void run_out(Sprite& s);
// Adds a drift of the land's ground against the foot, `high` px in the middle, which blends into
// the ground around it.
Picture drifted(Picture p, const Land& land, double high);
// Adds a soft shadow on the ground around that point.
Picture on_ground(Picture p, double x, double y, double rx, double ry);
// Adds a shadow beside a large flat thing on the ground.
Picture lying(const Sprite& s);
// For a prop in open water: adds foam where `line` cuts it, `half` px to both sides of x, and rings
// around it. For a round prop, the line is `bow` px lower in the middle.
void water_round(Picture& p, double x, int line, double half, double bow = 0);
// For a prop that hangs from something out of sight: its uppermost pixels fade into the dark.
Picture hung(Picture p, int high);
// Finishes a prop: removes single pixels and adds the outline, and moss or earth at the foot.
Picture finished(Sprite& s);

}
