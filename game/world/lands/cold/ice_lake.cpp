#include "game/world/lands/cold/ice_lake.h"

#include "game/actors/player/player.h"
#include "game/defs/region_defs.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/cold_spots.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/cold/ice_crack.h"
#include "game/world/level.h"
#include "game/world/map/rings.h"

namespace {
constexpr double GRIP = 3, SLICK_GRIP = 1.1;  // 1/s: how fast the hero speeds up and slows down on ice; on a slick
constexpr double KNOCK_FADE = 0.35;
constexpr double CHILL = 0.12;  // warmth lost per second on a crack
// px: minimum distance of a row's first crack from everything that must stay free, such as fires and other rows' first
// cracks; distance between a row's cracks.
constexpr double CRACK_KEEP = 96, STEP = 22;
constexpr Color ICE_COLD{0.75, 0.9, 1.0};
}  // namespace

void IceLake::build(Level& level) { _level = &level; }

bool IceLake::has(Vec2 point) const { return _level && _level->grid->at(MapGrid::cell_of(point)) == MapGrid::GROUND_B; }

double IceLake::grip(Vec2 point) const {
    if (!has(point))
        return 0;
    return std::ranges::any_of(_slicks,
                               [point](const Slick& slick) { return slick.at.distance_to(point) < slick.radius; })
               ? SLICK_GRIP
               : GRIP;
}

double IceLake::knock_fade(Vec2 point) const { return has(point) ? KNOCK_FADE : 1; }

void IceLake::add_slick(Vec2 at, double radius, double seconds) { _slicks.push_back({at, radius, seconds}); }

IceCrack* IceLake::add_crack(Vec2 at) {
    auto* crack = new IceCrack;
    crack->set_position(at);
    _cracks.push_back(add_child(crack));
    return crack;
}

bool IceLake::chills(Vec2 point) const {
    return std::ranges::any_of(_cracks, [point](const Ref<IceCrack>& crack) { return crack && crack->covers(point); });
}

// Opens short rows of cracks in the lake. They begin away from fires, ice pillars, the waypoint and the exit.
void IceLake::settle(Level& level, Random&) {
    const MapGrid& grid = *level.grid;
    std::vector<Cell> lake;
    for (Cell block : ColdSpots::route_blocks(grid))
        if (grid.at(ColdSpots::middle(block)) == MapGrid::GROUND_B)
            lake.push_back(block);
    std::vector<Vec2> keep{grid.start, grid.waypoint_pos, grid.exit_pos};
    for (const Ref<Campfire>& fire : Frost::current->fires)
        keep.push_back(fire->position());
    for (const Ref<IcePillar>& pillar : Blizzard::current->pillars)
        keep.push_back(pillar->position());
    auto fits = [&](Cell cell) {
        Vec2 at = MapGrid::center(cell);
        return has(at) && ColdSpots::roomy(grid, cell) &&
               std::ranges::none_of(keep, [at](Vec2 place) { return place.distance_to(at) < CRACK_KEEP; });
    };
    Random random(hash_of({grid.seed, "cracks"}));
    for (int i = 0; i < RegionDefs::get_def(level.region).whole("cracks") && !lake.empty(); i++) {
        int x = random.whole(-5, 5), y = random.whole(-5, 5);
        Cell cell = first_around(ColdSpots::middle(lake[size_t(i) % lake.size()]) + Cell{x, y}, 5, fits);
        if (cell.x < 0)
            continue;
        keep.push_back(MapGrid::center(cell));
        _open_row(MapGrid::center(cell), random);
    }
}

void IceLake::_open_row(Vec2 from, Random& random) {
    for (int i = 0, length = random.whole(2, 3); i < length; i++)
        if (Vec2 at = from + Vec2(STEP * i, random.range(-2, 2)); has(at))
            add_crack(at);
}

void IceLake::live(double delta, Player* hero) {
    Vec2 here = hero->position();
    Frost* frost = Frost::current;
    for (Slick& slick : _slicks)
        slick.left -= delta;
    std::erase_if(_slicks, [](const Slick& slick) { return slick.left <= 0; });
    std::erase_if(_cracks, [](const Ref<IceCrack>& crack) { return !crack; });
    if (!_told_ice && has(here)) {
        _told_ice = true;
        frost->say("湖面结着冰：走起来会滑，松手也要滑一段", 3, ICE_COLD);
    }
    if (!chills(here))
        return;
    frost->chill(CHILL * delta);
    if (!_told_crack) {
        _told_crack = true;
        frost->say("冰缝里冒寒气：站在上面光圈缩得飞快，快走开", 3, ICE_COLD);
    }
}
