#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/coast/tide_front.h"
#include "game/world/lands/coast/water_patch.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/map/rings.h"
#include "game/world/world.h"
#include "tools/played.h"

// s before the flood. From CROSSES on he doesn't enter a ford any more; from LEAVES on he leaves it.
static constexpr double CROSSES = 6.5, LEAVES = 4.5;

static Cell cell_at(Vec2 at) { return MapGrid::cell_of(at); }

// Returns the nearest heap of salt, which protects from the tidal wave. NOWHERE if none is near, or if the wave is
// still far away.
static Vec2 heap_errand(const TideFront& front, Vec2 here) {
    constexpr double PASSES = TideFront::BAND / TideFront::SPEED + 0.4, GOES = 6;  // s
    int row = cell_at(here).y;
    if (front.until_hits(row) > GOES && front.until_hits(row) < TideFront::LEAST_PERIOD - PASSES)
        return NOWHERE;
    double least = 1e9;  // px of the path, including detours
    Vec2 best = NOWHERE;
    for (Cell stack : front.stacks()) {
        Vec2 at = Vec2(stack.x + 1, stack.y + 1) * MapGrid::TILE;
        if (at.distance_to(here) > 8 * MapGrid::TILE)
            continue;
        double way = 0;
        Vec2 from = here;
        if (!Combat::line_clear(here, at, true))
            for (Vec2 point : Land::here().grid->find_path(here, at)) {
                way += from.distance_to(point);
                from = point;
            }
        if (way += from.distance_to(at); way < least) {
            least = way;
            best = at;
        }
    }
    return best;
}

// Whether that cell is flooded by a boss, or about to be.
static bool in_patch(const World* world, Cell cell) {
    for (Node* node : world->level->children())
        if (auto* patch = dynamic_cast<WaterPatch*>(node); patch && !patch->idle() && patch->has_cell(cell))
            return true;
    return false;
}

// A dry cell some steps from the water, because the hero may be pushed or dragged. NOWHERE if he
// stands well already.
template <class Wet>
static Vec2 off_the_shore(Vec2 here, Wet wet) {
    constexpr int APART = 2, REACH = 12;  // cells
    auto dry = [&](Cell cell, int by) {
        for (int y = -by; y <= by; y++)
            for (int x = -by; x <= by; x++)
                if (wet(cell + Cell{x, y}))
                    return false;
        return Land::here().grid->walkable(cell);
    };
    if (dry(cell_at(here), APART - 1))
        return NOWHERE;
    Cell nearest = first_around(cell_at(here), REACH, [&](Cell c) { return dry(c, 0); });
    if (nearest.x < 0)
        return NOWHERE;
    int far = std::max(std::abs(nearest.x - cell_at(here).x), std::abs(nearest.y - cell_at(here).y));
    for (int by = APART; by > 0; by--)  // a position farther from the water is worth a step or two
        if (Cell cell = first_around(cell_at(here), far + by, [&](Cell c) { return dry(c, by); }); cell.x >= 0)
            return MapGrid::center(cell);
    return far > 0 ? MapGrid::center(nearest) : NOWHERE;
}

Vec2 tide_errand(const World* world) {
    Tide* tide = Tide::current;
    Vec2 here = world->player->position();
    if (Vec2 dry = off_the_shore(here, [world](Cell cell) { return in_patch(world, cell); }); dry.finite())
        return dry;
    if (TideFront* front = TideFront::current)
        return heap_errand(*front, here);
    return tide && tide->until_flood() < LEAVES ? off_the_shore(here, [tide](Cell cell) { return tide->drowns(cell); })
                                                : NOWHERE;
}

bool step_would_kill(const World* world) {
    constexpr double COMES = 1.2, PASSES = 1.1;  // s
    if (TideFront* front = TideFront::current) {
        double hits = front->until_hits(cell_at(world->player->position()).y);
        return hits < COMES || hits > TideFront::LEAST_PERIOD - PASSES;
    }
    return Blizzard::current && Blizzard::current->state() == Blizzard::GUST && !Frost::current->by_fire();
}

bool boss_water_near(Vec2 here) {
    constexpr int LEAP = 5;  // cells
    const World* world = played_world();
    return first_around(cell_at(here), LEAP, [&](Cell cell) { return in_patch(world, cell); }).x >= 0;
}

bool tide_blocks(Vec2 here, Vec2 dir) {
    constexpr double AHEAD = 44, ASIDE = 8;  // px
    Tide* tide = Tide::current;
    World* world = played_world();
    if (dir == Vec2())
        return false;
    if (!in_patch(world, cell_at(here)) && in_patch(world, cell_at(here + dir * AHEAD)))
        return true;
    if (!tide || tide->drowns(cell_at(here)) || tide->until_flood() >= CROSSES)
        return false;
    for (double far = AHEAD / 4; far <= AHEAD; far += AHEAD / 4)
        for (double aside : {-ASIDE, 0.0, ASIDE})
            if (tide->drowns(cell_at(here + dir.normalized() * far + dir.normalized().orthogonal() * aside)))
                return true;
    return false;
}
