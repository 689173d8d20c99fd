// What the tide does to the hero, and the monsters and chests on the ground that it floods.
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_lib.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/coast/drown.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/map/map_breakables.h"
#include "game/world/map/map_props.h"
#include "game/world/people/population.h"

namespace {
constexpr double MIRE_SLOW = 0.85;       // share of his speed that the hero loses in the mud
constexpr double MUD_MESSAGE_EVERY = 4;  // s
// px: if the hero is so near to the middle of a flooded link, monsters can come out of the water.
constexpr double DEAD_NEAR = 6 * MapGrid::TILE;
constexpr double JELLY_GAP = 4, STRANDED_GAP = 3;  // cells: between two jellyfish; between two stranded monsters
constexpr Color SEA_WATER{0.55, 0.85, 1.0}, MUD{0.75, 0.7, 0.55};
}  // namespace

void Tide::live(double delta, Player* hero) {
    if (cells.empty())
        return;
    Cell here = MapGrid::cell_of(hero->position());
    if (_foothold.lost(hero, _phase != FLOODED || !drowns(here), delta))
        return drown(hero);
    _mud_message_in = std::max(_mud_message_in - delta, 0.0);
    if (is_mire(here)) {
        hero->apply_slow(MIRE_SLOW, 0.2);
        if (_mud_message_in <= 0) {
            _mud_message_in = MUD_MESSAGE_EVERY;
            host->hud->show_toast("浮桥陷在泥里 · 涨潮才浮起来", 1.8, MUD);
        }
    }
    if (host->hud->auto_walking() && !has_cell(here))
        _stop_walk_at_water();
    if (_phase == FLOODED && RegionDefs::get_def(_level->region).flag("tide_waves"))
        for (size_t i = 0; i < links.size(); i++)
            if (!_dead_came[i] && !links[i].pontoon && hero->position().distance_to(links[i].center) <= DEAD_NEAR) {
                _dead_came[i] = 1;
                _send_dead(links[i]);
            }
}

// Stops automatic walking before water and mud. A hero whom the player steers isn't stopped.
void Tide::_stop_walk_at_water() {
    Hud& hud = *host->hud;
    for (Vec2 step : hud.auto_path_ahead(3)) {
        Cell cell = MapGrid::cell_of(step);
        bool sea = _phase != DRY && drowns(cell);
        if (!sea && !is_mire(cell))
            continue;
        hud.stop_auto_walk();
        return sea ? hud.show_toast("潮要来了 · 等退潮再过去", 1.8, SEA_WATER)
                   : hud.show_toast("浮桥陷在泥里 · 等涨潮再过去", 1.8, MUD);
    }
}

void Tide::_send_dead(const Link& link) {
    Sfx::play("water_splash", -2, 0.1);
    for (int n = 2 + std::min(_level->route_i / 3, 2); n > 0; n--) {
        Vec2 at = MapGrid::center(host->random.pick(link.cells));
        FxLib::splash(at, 1.2);
        host->population->ambush(_level, "tide_drowned", at);
    }
    host->hud->show_toast("水里有东西爬出来了！", 1.4, SEA_WATER);
}

// --- furnishing a new level

// If the region's record asks for it, places a chest in a ford, if possible in one that isn't on the route.
void Tide::furnish(Level& level) {
    if (links.empty() || !RegionDefs::get_def(level.region).flag("stranded_chest"))
        return;
    const std::vector<Cell>& route = level.grid->route;
    auto on_route = [&](Cell block) { return std::ranges::count(route, block) > 0; };
    auto apart = std::ranges::find_if(links, [&](const Link& link) {
        return !link.pontoon && !(on_route(link.blocks[0]) && on_route(link.blocks[1]));
    });
    const Link& link = apart == links.end() ? links.back() : *apart;
    std::vector<Cell> free;
    for (Cell cell : link.cells)
        if (drowns(cell) && level.grid->walkable(cell))
            free.push_back(cell);
    if (!free.empty())
        MapBreakables::put(
            *level.grid, MapProps::catalog(level.grid->tiles), "chest",
            *std::ranges::min_element(
                free, {}, [&](Cell cell) { return MapGrid::center(cell).distance_squared_to(link.center); }),
            level.actors);
}

void Tide::people(Level& level, Random&) {
    int lowest = RegionDefs::level_range(level.region, SaveManager::get().tier()).min;
    for (Cell cell : _scatter("jellies", RegionDefs::get_def(level.region).whole("jellies"), JELLY_GAP, true))
        if (Monster* jelly = host->population->place(&level, "jellyfish", MapGrid::center(cell), lowest))
            jelly->set_position(MapGrid::center(cell));
}

void Tide::settle(Level& level, Random&) {
    List stranded = RegionDefs::get_def(level.region).list("stranded");
    if (stranded.size() < 2)
        return;
    int lowest = RegionDefs::level_range(level.region, SaveManager::get().tier()).min;
    for (Cell cell : _scatter("stranded", stranded[1].whole(), STRANDED_GAP, false))
        if (Monster* monster = host->population->place(&level, stranded[0].id(), MapGrid::center(cell), lowest))
            monster->strand();
}

std::vector<Cell> Tide::_scatter(const char* purpose, int count, double gap, bool pontoons) const {
    std::vector<Cell> pool, taken;
    if (count <= 0 || !_level)
        return taken;
    for (Cell cell : cells)
        if (_level->grid->walkable(cell) && (pontoons || drowns(cell)))
            pool.push_back(cell);
    Random(hash_of({_level->grid->seed, purpose})).shuffle(pool);
    for (Cell cell : pool)
        if (int(taken.size()) < count && MapBreakables::far(cell, taken, gap))
            taken.push_back(cell);
    return taken;
}
