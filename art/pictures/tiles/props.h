#pragma once

#include <cmath>

#include "art/pictures/tiles/land.h"

// PROP(name) { ... } draws one thing of the landscape, in the materials of `land`. It stands on the
// bottom row of its picture, in the middle. PROP(name, NO_CAP | NO_DRIFT): the wind keeps it clean, or a fire.
#define PROP(name, ...)                                                                \
    static painter::Picture paint_##name(const land::Land& land);                      \
    static const land::PropDeclared declared_##name(#name, paint_##name __VA_OPT__(,) __VA_ARGS__); \
    static painter::Picture paint_##name([[maybe_unused]] const land::Land& land)

namespace land {

using PaintProp = Picture (*)(const Land&);

// Where all things carry a cap of snow, and where it drifts against their feet.
constexpr int NO_CAP = 1, NO_DRIFT = 2;

struct PropDeclared {
    PropDeclared(const char* name, PaintProp paint, int clean = 0);
};

// A thing that stands in the catalogue of every land.
void add_shared_prop(std::string name, Paint paint, Stand stand = {}, const char* size = "");

// The stone, wood and leaves that props of this land are made of.
const char* stone_of(const Land& land);
const char* leaf_of(const Land& land);

// Houses are drawn smaller than they are: what is painted into this gets doors higher than whoever lives there.
Sprite lived_in(int w, int h);
// The foot of what stands on a roof and goes on below it: slates that run up to its wall from `left` to `right`, and lead over the joint.
void out_of_slates(Sprite& s, double left, double right, double foot);

// --- parts that many things share

// Leaves in clumps that fill an ellipse, lit from the upper left.
void foliage(Sprite& s, double x, double y, double rx, double ry, std::string_view ramp, int seed = 1);
// A cap of it on every ledge.
void snow_over(Picture& p);
// A worn stone standing on y + h.
void boulder(Sprite& s, double x, double y, double w, double h, std::string_view ramp, int seed = 1);
// A round body turned on a wheel: half widths from top to bottom, `high` px apart.
Part vessel(Sprite& s, double x, double y, double high, const std::vector<double>& halves, std::string_view ramp, int level = 3);
// Paints a part anew, pixel by pixel.
template <class F>
void texture(Sprite& s, const Part& part, F tone_at) {
    for (int y = 0; y < s.height(); y++)
        for (int x = 0; x < s.width(); x++)
            if (part.mask().at(x, y))
                s.set(x, y, tone_at(x, y));
}
// Blocks of about that size, as a pick or the sea left them, each lit from the upper left; `level` is that of the left border,
// and they grow darker by `falls` for each px to the right.
void broken(Sprite& s, const Part& part, std::string_view ramp, double wide, double high, double level, double falls = 0, int seed = 1);
// The same shapes seen in a mirror, in a picture `wide` px across: what a thing has on both sides is written once.
std::string mirrored(std::string_view shapes, double wide);
// Tiles of a roof or scales; `lit` brightens the rows' upper edge.
void shingles(Sprite& s, const Part& part, std::string_view ramp, int level, int row = 4, int wide = 5);
// Courses of small stones.
void courses(Sprite& s, const Part& part, std::string_view ramp, int level, int row = 5, int wide = 9);
void planks(Sprite& s, const Part& part, std::string_view ramp, int level, int wide = 5, bool upright = true);
// A small flame whose lowest point is x, y.
void flame(Sprite& s, double x, double y, double size, int frame = 0);
// A lit candle, three px wide; `top` is where its wax begins.
void candle(Sprite& s, int x, int top, int high);
// One that burns, hanging with its ring on x, y.
void lantern(Sprite& s, double x, double y);
// A larger one, with a roof; x, y is where that meets the glass.
void great_lantern(Sprite& s, double x, double y);
// Somebody's name, punched into metal; it hangs from a nail at x, y.
void name_tag(Sprite& s, double x, double y, double wide, double high, std::string_view metal, int level = 3);

// A carved face with closed eyes, 17 px wide and 18 high, its upper left corner at x, y.
void sleeping_face(Sprite& s, const char* stone, int x, int y);
// Somebody carved on the lid of a tomb, hands folded, 66 px long from the pillow to the feet; the lid is 30 px below y.
void carved_sleeper(Sprite& s, const char* stone, int x, int y, bool armed);
// A heap runs out into the ground it was thrown on: its foot is round and ragged. Before `finished`.
void run_out(Sprite& s);
// The land's own ground has drifted against its foot, `high` px in the middle, and runs out into the ground round it.
Picture drifted(Picture p, const Land& land, double high);
// A soft shadow under a thing, round that point.
Picture on_ground(Picture p, double x, double y, double rx, double ry);
// What lies on the ground and is large, with its shadow beside it.
Picture lying(const Sprite& s);
// It stands in open water: foam where `line` cuts it, `half` px to both sides of x, and rings round that. What is round there reaches `bow` px further down in its middle.
void water_round(Picture& p, double x, int line, double half, double bow = 0);
// It hangs from what one doesn't see: its uppermost pixels fade into the dark.
Picture hung(Picture p, int high);
// Ends a thing: no lone pixels, the outline, and moss or earth at the foot.
Picture finished(Sprite& s);

}
