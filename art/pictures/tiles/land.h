#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "art/painter/bake.h"

// Describes the look of a landscape. Each tile set is one `Land`, from which its atlas, large
// shadows, decals, props and catalogue are generated.
namespace land {

using namespace painter;

constexpr int TILE = 32;

// What a ground is made of.
enum class Floor {
    SOIL,       // earth, mud, ash: clods and pebbles
    TURF,       // grass, which overlaps the ground beside it
    DRIFT,      // sand: a few ripples
    SNOW,       // deep and smooth; overlaps the ground beside it
    FLAGS,      // irregular flagstones
    COBBLES,    // small round stones
    SLABS,      // square sawn slabs
    BRICKS,     // worn stones of all sizes
    BOARDS,     // planks
    SLATES,     // a roof that can be walked on
    SHEET,      // ice, glass, smooth metal: empty except for long cracks
    CHECKS,     // polished squares, light and dark
    RUG,        // a carpet in one piece
};

// One of the grounds of a land.
struct Ground {
    Floor floor = Floor::SOIL;
    const char* ramp = "earth";
    int level = 3;                  // its normal level in the ramp
    const char* growth = "grass";   // ramp of the plants that grow in it
    double wild = 1;                // amount of plants and small things on the ground
    bool torn = false;              // boards with broken ends, where the tide has left them
    bool kerbed = false;            // a street with a stone edge
};

// What the walls of a land are made of. Everything that blocks the way over a large area counts as a wall.
enum class Wall {
    MASONRY,    // stone blocks with a lit upper edge
    CLIFF,      // broken rock
    THICKET,    // treetops above, trunks below
    PALISADE,   // pointed logs
    HULL,       // a ship's side: planks on ribs, with a deck on top
    WATER,      // flat: banks and open water
    FIRS,       // a forest in the snow
    HOUSES,     // roofs above, house fronts below
};

// The edge of the ground at open water.
enum class Bank {
    EARTH,
    QUAY,       // rows of stones, green near the water
    PIER,       // posts with darkness between them
    ROCK,       // a deep drop
    EAVES,      // the edge of a roof, with the house below it down to the water
};

// What lines a masonry wall, along its whole length.
enum class Lining {
    NONE, BOOKS, GRAVES,
    SKULLS,     // shelves of skulls
    TAGS,       // rows of small bronze tags
    ICE,        // sawn blocks of ice, packed in straw
    PANELS,     // wooden panels with portraits of the former owners
    ARCHES,     // blind arches, some with a light or a cloth
    THRONES,    // the same arches, for former kings
    LOUVRES,    // the slats of a bell tower
    PIPES,      // pipes, some of them hot
    HOOKS,      // hooks with the tools of a lighthouse keeper
    DRAINS,     // a water main, and drains behind bars
};

// The walls of a land.
struct Walls {
    Wall wall = Wall::MASONRY;
    const char* ramp = "wall";
    const char* top = nullptr;      // ramp of the wall seen from above; null: the same as the wall's
    const char* growth = "grass";
    const char* trim = "iron";      // ramp of rings, grates and bones in niches
    double wild = 1;
    const char* beyond = nullptr;   // ramp of the trees behind outdoor walls and rock
    Bank bank = Bank::EARTH;
    const char* earth = "mud";      // ramp of the bank
    Lining lining = Lining::NONE;
};

// Ground that people walk on, but that differs from the ground around it.
enum class Low {
    GROWTH,     // tall grass and reeds that bodies wade through
    CROPS,      // rows of ripe corn
    RUBBLE,
    BONES,
    POOL,       // shallow water
};

struct LowGround {
    Low low = Low::GROWTH;
    const char* ramp = "grass";
    bool built = false;     // a pool with an edge of cut stone
};

// Large soft shapes laid over the ground as shadows, because tiles of 32 px can't show them.
enum class Lie {
    SOFT,       // lighter and darker areas
    DRIFTS,     // long ridges of snow or sand, lit from the upper left
    CRESTS,     // the same in constant wind: each ridge has a sharp edge that catches the light
    RILLS,      // channels cut by the ebb
    PLATES,     // dried brine: plates a step wide, with ridges of salt between them
};

// The water of walls or pools, as the game animates it.
enum class Water {
    NONE,
    LOW,        // bodies can wade through it
    OPEN,
    SHOALS,     // open water; near the shore the sand is visible
    LAVA,
    RIFT,       // a chasm above which a town hangs
    ABYSS,
    STILL,      // still water that reflects
};

// The colour in which the lamp appears; land.cpp calculates from it what the light adds to the dusk.
struct Light {
    const char* colour = "";
    int radius = 130, up = 16;      // px; `up` is the height above the prop's foot
    bool flame = false;             // with a visible flame
    bool flicker = false;
};

// How a prop is placed in the land.
struct Stand {
    struct { int wide = -1, deep = -1; } base;       // cells that it blocks, if that isn't its own width
    int high = 0; // cells above its foot that must be visible, for props that should be seen as a whole
    int way = 0;                    // number of cells in its middle that can be walked through
    bool fade = false;              // becomes transparent in front of a body behind it
    bool flat = false;              // part of the ground
    bool pond = false;              // water that bodies wade through
    bool pass = false;              // doesn't block the way
    bool on_water = false;
    Light light;
};

// A prop of the land.
struct Prop {
    const char* name;
    int weight = 0;                 // chance to be used as decoration; 0: only where a map asks for it
    const char* size = "";          // small, large or building
    Stand stand = {};
    const char* look = nullptr;     // the prop whose image it uses, if that isn't its own
};

// The landmark of an indoor land, by which players recognise it (heads_*.cpp): how many cells it is
// wide, and its light.
inline Prop head(const char* look, int wide, Light light) {
    return {"landmark", 0, "building", {.base = {wide, 1}, .fade = true, .light = light}, look};
}

// Another landmark, for the last room or another floor. A region selects it by name.
inline Prop other_head(const char* name, int wide, Light light) {
    return {name, 0, "building", {.base = {wide, 1}, .fade = true, .light = light}};
}

// A decal on the ground, with its frequency relative to the others.
struct Decal {
    Decal(const char* name, int often = 4) : name(name), often(often) {}
    const char* name;
    int often;
};

// A place beyond the edge of the land that can be seen but not reached: a prop on a piece of the
// land's ground, or "way" for a road that leads away. Some have a light.
struct Beyond {
    Beyond(const char* thing, const char* light = "", bool bare = false, bool ringed = false)
        : thing(thing), light(light), bare(bare), ringed(ringed) {}
    const char *thing, *light;
    bool bare;                      // without ground below it
    bool ringed;                    // in a hole in the middle of the land
};

// The description of a tile set. `a` is the main ground, `b` the second one.
struct Land {
    const char* name;
    Ground a, b;
    bool has_b = true;
    Walls walls;
    bool inlaid = false;            // the second ground lies in the first like a carpet, in rectangles
    LowGround low;
    const char* sky = "#0b0a12";    // colour of the empty space around the map
    const char* turned = nullptr;   // ramp of the autumn trees in its forest
    // `town`: an outdoor land surrounded by houses; `works`: people work in some of them at night.
    bool town = false, works = false;
    bool snow = false;              // snow lies on top of all props
    bool unswept = false;           // and against their foot, because nobody clears it
    bool day = false;               // becomes bright during the story: lamps behind glass need a look without light
    double gloom = .3;              // depth of the large shadows
    Lie lie = Lie::SOFT;
    Water water = Water::NONE;
    std::vector<Decal> decals;
    double decal_density = .05;
    std::vector<Prop> props;
    std::vector<Beyond> beyond;     // empty for lands inside rock
    std::vector<Ground> memory;     // its two grounds in an echo, if it has one
    const char* eyes = "";          // colour of the eyes that look out of the dark; "": none
};

// Declares the images of the tile set and its tileset.json.
void add_land(const Land& land);

// The entry of a prop in a catalogue.
std::string describe_prop(const std::string& name, const char* size, const Stand& stand, int weight = 0);

// --- parts of a land

// One of eight variants of a full ground tile. All of them fit together on every side.
Sprite ground_tile(const Ground& ground, int variant);
// The second ground on top of the first. Bits of `mask`: top left 1, top right 2, bottom left 4, bottom right 8.
Sprite border_tile(const Ground& a, const Ground& b, int mask, int variant);
Sprite wall_top(const Walls& walls, int mask, int variant);
Sprite block_top(const Walls& walls, int mask, int variant);       // top of a free-standing wall in a hall
enum class FaceEnd { LEFT, MIDDLE, RIGHT, SINGLE };
Sprite wall_face(const Walls& walls, bool lower, FaceEnd end, int variant);
Picture wall_shadow(FaceEnd end, int variant);
// Bits of `mask` say where there is more of it: above 1, right 2, below 4, left 8.
Sprite low_tile(const LowGround& low, int mask);
Picture pool_tile(const LowGround& low, int mask, bool veil);
Picture shade(Lie lie, double gloom, int seed);
bool is_woven(const Land& land);                   // whether its carpets have a pattern
// Three cells of a street far below: a stall, or a lamp.
Picture paint_lane(const Land& land, Picture cobbles);
Picture paint_weave(const Land& land, bool in_echo = false);
Picture paint_decal(std::string_view name, const Land& land, int seed);
bool is_mark(std::string_view name);
Picture paint_mark(std::string_view name, const Land& land, int seed);
Picture bell_rope(const Land& land, Dice& dice);
Picture spread_net(const Land& land, Dice& dice);
Picture tide_tally(const Land& land, Dice& dice);
Picture window_light(const Land& land, Dice& dice);
Picture sky_light(const Land& land, Dice& dice);
Picture pages(const Land& land, Dice& dice);
Picture tags(const Land& land, Dice& dice);
Picture straw(const Land& land, Dice& dice);
Picture fire_grate(const Land& land, Dice& dice);
Picture paint_prop(std::string_view name, const Land& land);
bool is_prop(std::string_view name);               // whether there is a PROP with that name
Picture paint_beyond(const Beyond& beyond, const Land& land, int seed);
Picture paint_rock(const Land& land, int seed);
const char* wood_of(const Land& land);             // ramp of the trees around it; null: there are none
bool is_craggy(const Land& land);                  // whether it is surrounded by bare rock
bool is_snowy(const Land& land);                   // whether it is surrounded by snowy mountains
bool is_frosty(const Land& land);                  // the same, or a cave in such a mountain
Picture paint_wood(const Land& land);
bool has_heights(const Land& land);
Picture paint_heights(const Land& land);
bool has_roofs(const Land& land);                  // whether it is surrounded by a town
Picture paint_roofs(const Land& land);

// Kinds of wall that have a source file of their own.
void line_wall(Sprite& face, const Walls& walls, bool lower, int variant);
bool under_snow(const Walls& walls);               // rock high in the mountains
bool is_dug(const Walls& walls);                   // from above, only its edge is visible, and the rock behind it
// Whether a pixel at that distance behind the edge of such a wall is rock.
bool is_broken_off(int x, int y, double depth, int variant);
void cliff_top(Sprite& s, const Walls& walls, int mask, int variant);
void cliff_face(Sprite& s, const Walls& walls, bool lower, int variant);
void frozen_fall(Sprite& s, const Walls& walls, bool lower, FaceEnd end, int variant);
void shore_top(Sprite& s, const Walls& walls, int mask, int variant);
void crown(Sprite& s, double x, double y, double r, std::string_view ramp, int seed);
void thicket_top(Sprite& s, const Walls& walls, int mask, int variant);
void thicket_face(Sprite& s, const Walls& walls, bool lower, FaceEnd end, int variant);
Picture thicket_shadow(FaceEnd end, int variant);
void fir(Sprite& s, double x, double y, double high, double half, int seed, bool dark);
void laden_fir(Sprite& s, double x, double y, double high, double half, int seed);
void firs_top(Sprite& s, const Walls& walls, int mask, int variant);
void firs_face(Sprite& s, const Walls& walls, bool lower, FaceEnd end, int variant);
Picture firs_shadow(FaceEnd end, int variant);
void hull_top(Sprite& s, const Walls& walls, int mask, int variant);
void hull_face(Sprite& s, const Walls& walls, bool lower, int variant);
void roofs_top(Sprite& s, const Walls& walls, int mask, int variant);
void house_face(Sprite& s, const Walls& walls, bool lower, int variant);

// --- tools for these parts

// A region with soft edges in a tile, calculated from the tile's four corners. Its edge matches on
// tiles that share a side.
class Region {
public:
    Region(int mask, int variant, double wobble = 3, int seed = 1);

    struct Edge {
        double depth;       // px inside the region; negative outside
        double up, left;    // direction of the nearest border: how far it faces up and left, -1 to 1
    };
    Edge at(double x, double y) const;
    double bulge = 0;       // px that the border bends outwards in the middle of the tile

private:
    double _corner[4];
    int _variant, _seed;
    double _wobble;
};

// Covers the region with treetops, from back to front.
void crowns_over(Sprite& s, const Region& region, int variant, std::string_view ramp);

// Noise from 0 to 1 that is the same at the borders of all variants, and differs inside.
double patches(double x, double y, int variant, int seed, int grain_px = 8);

// Paints rows of the letters a to f, which are the levels of the ramp.
void stamp(Sprite& s, int x, int y, std::string_view ramp, std::string_view rows, int brighter = 0);

}
