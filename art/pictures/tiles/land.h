#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "art/painter/bake.h"

// What a landscape is made of. A tile set is one Land: a page of choices, from which the atlas,
// the large shadows, the decals, the props and the catalogue are made.
namespace land {

using namespace painter;

constexpr int TILE = 32;

enum class Floor {
    SOIL,       // earth, mud, ash: clods and pebbles
    TURF,       // grass that hangs over what lies beside it
    DRIFT,      // sand: ripples here and there
    SNOW,       // deep and smooth; it lies over what is beside it
    FLAGS,      // irregular flagstones
    COBBLES,    // small round stones
    SLABS,      // square slabs, sawn
    BRICKS,     // trodden stones of all sizes
    BOARDS,     // planks
    SLATES,     // a roof one walks on
    SHEET,      // ice, glass, calm metal: bare with long cracks
    CHECKS,     // polished squares, light and dark
    RUG,        // woven in one piece
};

struct Ground {
    Floor floor = Floor::SOIL;
    const char* ramp = "earth";
    int level = 3;                  // its usual tone
    const char* growth = "grass";   // what sprouts in it
    double wild = 1;                // how much sprouts and lies about
    bool torn = false;              // boards that end where the tide left them
    bool kerbed = false;            // a street, with a stone edge to it
};

enum class Wall {
    MASONRY,    // blocks with a lit coping
    CLIFF,      // broken rock
    THICKET,    // crowns above, trunks below
    PALISADE,   // pointed logs
    HULL,       // a ship's side: strakes on ribs, planked on top
    WATER,      // flat: banks and open water
    FIRS,       // a wood in the snow
    HOUSES,     // roofs above, fronts below
};

// What one sees of the ground where it ends at open water.
enum class Bank {
    EARTH,
    QUAY,       // courses of stone, green where the water stands
    PIER,       // posts, and the dark between them
    ROCK,       // a deep fall
    EAVES,      // the edge of a roof, and the house below it as far as it isn't under water
};

// What stands before masonry, all along it.
enum class Lining {
    NONE, BOOKS, GRAVES,
    SKULLS,     // shelves of them
    TAGS,       // rows of small bronze tags
    ICE,        // sawn blocks, packed in straw
    PANELS,     // wood, and those whose house it was
    ARCHES,     // blind ones, with a light or a cloth in some
    THRONES,    // the same, for those who wore the crown
    LOUVRES,    // where a tower lets its bells be heard
    PIPES,      // some of them hot
    HOOKS,      // with what keepers of a light hang up
    DRAINS,     // a main, and mouths behind bars
};

struct Walls {
    Wall wall = Wall::MASONRY;
    const char* ramp = "wall";
    const char* top = nullptr;      // ramp of what one sees from above; the wall's own if none
    const char* growth = "grass";
    const char* trim = "iron";      // rings, grates, bones in niches
    double wild = 1;
    const char* beyond = nullptr;   // ramp of the trees behind walls and rock that stand under the sky
    Bank bank = Bank::EARTH;
    const char* earth = "mud";      // ramp of the bank
    Lining lining = Lining::NONE;
};

enum class Low {
    GROWTH,     // tall grass and reeds one wades through
    CROPS,      // ripe corn in rows
    RUBBLE,
    BONES,
    POOL,       // shallow water
};

struct LowGround {
    Low low = Low::GROWTH;
    const char* ramp = "grass";
    bool built = false;     // a pool with a kerb of cut stone
};

// The large shapes of the ground, laid over it as shadows: what tiles of 32 px can't tell.
enum class Lie {
    SOFT,       // light and dark places
    DRIFTS,     // long backs of snow or sand, lit from the upper left
    CRESTS,     // the same where the wind never stops: each has a sharp edge that catches the light
    RILLS,      // channels that the ebb has cut
    PLATES,     // brine that dried: plates as wide as a step, and between them the salt they pushed up
};

// The water that walls or pools are made of, as the game moves it.
enum class Water {
    NONE,
    LOW,        // one wades through it
    OPEN,
    SHOALS,     // open too, and along the shore one sees the sand through it
    LAVA,
    RIFT,       // a town hangs over it
    ABYSS,
    STILL,      // a mirror
};

// By the colour in which one sees it; land.cpp makes of that what it adds to the dusk.
struct Light {
    const char* colour = "";
    int radius = 130, up = 16;      // px; above the thing's foot
    bool flame = false;             // one sees it burn
    bool flicker = false;
};

// How a thing stands in the land.
struct Stand {
    struct { int wide = -1, deep = -1; } base;       // the cells that it blocks, where that isn't its own width
    int high = 0;                   // cells above its foot, for what one wants to see all of at once
    int way = 0;                    // cells in its middle through which one walks
    bool fade = false;              // pales before whoever stands behind it
    bool flat = false;              // part of the ground
    bool pond = false;              // water through which one wades
    bool pass = false;              // in nobody's way
    bool on_water = false;
    Light light;
};

// A thing that stands in the land.
struct Prop {
    const char* name;
    int weight = 0;                 // chance to decorate; 0: only where a map asks for it
    const char* size = "";          // small, large or building
    Stand stand = {};
    const char* look = nullptr;     // the thing whose picture it has, when that isn't its own name
};

// The one large thing by which one knows a land under a roof again, how many cells it is wide, and its light (heads_*.cpp).
inline Prop head(const char* look, int wide, Light light) { return {"landmark", 0, "building", {.base = {wide, 1}, .fade = true, .light = light}, look}; }

// Another one, for the last room or the next floor: a region asks for it by name.
inline Prop other_head(const char* name, int wide, Light light) { return {name, 0, "building", {.base = {wide, 1}, .fade = true, .light = light}}; }

// What lies on the ground, and how often beside the others.
struct Decal {
    Decal(const char* name, int often = 4) : name(name), often(often) {}
    const char* name;
    int often;
};

// A place beyond its edge, that one sees and never gets to: a thing of the land on a piece of its ground, or
// "way", one that leads off. Some have a light.
struct Beyond {
    Beyond(const char* thing, const char* light = "", bool bare = false, bool ringed = false) : thing(thing), light(light), bare(bare), ringed(ringed) {}
    const char *thing, *light;
    bool bare;                      // has no ground under it
    bool ringed;                    // stands in the middle of the land, in a hole of it
};

struct Land {
    const char* name;
    Ground a, b;
    bool has_b = true;
    Walls walls;
    bool inlaid = false;            // its second ground lies in the first like a carpet: in rectangles
    LowGround low;
    const char* sky = "#0b0a12";    // colour of the void round the map
    const char* turned = nullptr;   // ramp of the trees of its wood that have turned
    bool town = false, works = false;   // outdoors houses stand round it; in all of those somebody works by night
    bool snow = false;              // everything that stands carries a cap of snow
    bool unswept = false;           // and where nobody sweeps, it lies against its foot
    bool day = false;               // it gets light there once: what has a lamp behind glass also has a look without
    double gloom = .3;              // how deep the large shadows are
    Lie lie = Lie::SOFT;
    Water water = Water::NONE;
    std::vector<Decal> decals;
    double decal_density = .05;
    std::vector<Prop> props;
    std::vector<Beyond> beyond;     // none where one is in the rock
    std::vector<Ground> memory;     // its two grounds in an echo, if it has one
    const char* eyes = "";          // their colour, where something looks out of the dark
};

// Declares the set's pictures and its tileset.json.
void add_land(const Land& land);

// A thing's entry in a catalogue.
std::string describe_prop(const std::string& name, const char* size, const Stand& stand, int weight = 0);

// --- the pieces

// One of eight variants of a full ground tile. All join one another on every side.
Sprite ground_tile(const Ground& ground, int variant);
// The second ground laid on the first. Bits of `mask`: top left 1, top right 2, bottom left 4,
// bottom right 8.
Sprite border_tile(const Ground& a, const Ground& b, int mask, int variant);
Sprite wall_top(const Walls& walls, int mask, int variant);
Sprite block_top(const Walls& walls, int mask, int variant);       // of one that stands free in a hall
enum class FaceEnd { LEFT, MIDDLE, RIGHT, SINGLE };
Sprite wall_face(const Walls& walls, bool lower, FaceEnd end, int variant);
Picture wall_shadow(FaceEnd end, int variant);
// Bits of `mask`: more of it above 1, right 2, below 4, left 8.
Sprite low_tile(const LowGround& low, int mask);
Picture pool_tile(const LowGround& low, int mask, bool veil);
Picture shade(Lie lie, double gloom, int seed);
bool is_woven(const Land& land);                   // its carpets have a design
// Three cells of a lane, far below: a stall, or a lamp.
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
bool is_prop(std::string_view name);               // somebody paints it
Picture paint_beyond(const Beyond& beyond, const Land& land, int seed);
Picture paint_rock(const Land& land, int seed);
const char* wood_of(const Land& land);             // ramp of the trees that stand round it; none: there are none
bool is_craggy(const Land& land);                  // bare rock stands round it
bool is_snowy(const Land& land);                   // a mountain in the snow does
bool is_frosty(const Land& land);                  // it does, or a cave of it
Picture paint_wood(const Land& land);
bool has_heights(const Land& land);
Picture paint_heights(const Land& land);
bool has_roofs(const Land& land);                  // a town stands round it
Picture paint_roofs(const Land& land);

// The kinds of wall that have a file of their own.
void line_wall(Sprite& face, const Walls& walls, bool lower, int variant);
bool under_snow(const Walls& walls);               // rock high up
bool is_dug(const Walls& walls);                   // from above one sees no more than its edge, and behind that the rock
bool is_broken_off(int x, int y, double depth, int variant);       // so far behind the edge of such a wall there is rock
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

// --- tools the pieces share

// A soft region in a tile of which one knows only the four corners. Tiles that share a side agree
// along it.
class Region {
public:
    Region(int mask, int variant, double wobble = 3, int seed = 1);

    struct Edge {
        double depth;       // px inside the region; negative outside
        double up, left;    // how far the nearest border faces up and left, -1 to 1
    };
    Edge at(double x, double y) const;
    double bulge = 0;       // px that the border bends outward in the middle of the tile

private:
    double _corner[4];
    int _variant, _seed;
    double _wobble;
};

// Crowns of trees over all of it, from the back to the front.
void crowns_over(Sprite& s, const Region& region, int variant, std::string_view ramp);

// Noise that is the same along the borders of every variant and differs inside; 0 to 1.
double patches(double x, double y, int variant, int seed, int grain_px = 8);

// Rows of letters a to f, the levels of the ramp.
void stamp(Sprite& s, int x, int y, std::string_view ramp, std::string_view rows, int brighter = 0);

}
