#include "engine/tree/tree.h"
#include "game/actors/monsters/boss.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/level.h"
#include "game/world/map/map_spawner.h"
#include "game/world/people/population.h"

// Packs and waves. Monsters that are far from the hero and the screen are usually disabled. A distant pack is usually
// created when the hero comes near.

namespace {

constexpr double SLEEP_EVERY = 0.2, ROUTE_EVERY = 0.1;  // s between two checks in `_tick_sleep`; in `_tick_route`
// px to each side of the hero, and of the middle of the screen. Monsters wake up within the first box, stay awake
// within the second and are created within the third.
constexpr Vec2 WAKE_BOX{480, 300}, SLEEP_BOX{560, 360}, SPAWN_BOX{640, 420};
constexpr int SPAWN_AT_ONCE = 2;  // largest number of groups created per check

bool within(Vec2 way, Vec2 box) { return std::abs(way.x) < box.x && std::abs(way.y) < box.y; }

}  // namespace

void Population::populate(Level* where, Random& affixes) {
    where->mob_count = Settings::value("monster_count");
    for (Monster* monster :
         MapSpawner::populate(*where->grid, RegionDefs::get_def(where->region), where->actors, true, where->mob_count))
        add_to_block(where, monster, affixes);
}

void Population::populate_marks(Level* where) {
    const Dict& record = RegionDefs::get_def(where->region);
    const CurseMap& map = *where->drawn_ground->map;
    if (!record.has("packs"))
        return;
    where->mob_count = Settings::value("monster_count");
    MapSpawner::set_count(where->mob_count);
    Random random(hash_of({where->grid->seed, "curse_packs"}));
    auto wait = [&](Cell cell, const MapSpawner::PackRoll& pack) {
        where->grid->pending.push_back(
            std::make_shared<PendingGroup>(PendingGroup{pack.kinds,
                                                        pack.champion,
                                                        false,
                                                        MapGrid::center(cell),
                                                        1,
                                                        {-999, int(where->grid->pending.size())},
                                                        random.raw()}));
        // Each group has a block of its own, {-999, n}. So the death of its last monster neither clears the map nor
        // lets other groups appear.
    };
    Dict water;
    water.merge(record);
    if (record.has("water_packs"))
        water["packs"] = record["water_packs"];
    for (Cell cell : map.all('m'))
        wait(cell, MapSpawner::pick_kinds(record, random, 1));
    for (Cell cell : map.all('w'))
        wait(cell, MapSpawner::pick_kinds(water, random, 1));
    List elites = record.list("elites");
    for (int i = 0; i < int(map.all('e').size()); i++) {
        Dict turn;
        turn.merge(record);
        if (!elites.empty())
            turn["elite"] = elites[i % elites.size()];
        wait(map.all('e')[size_t(i)], {.kinds = MapSpawner::elite_kinds(turn, random, false)});
    }
}

void Population::enter_level(Level* level) {
    _level = level;
    _sleep_t = _route_t = 0;
    // If the hero left the level just before a wave appeared, it appears now. Otherwise it might be impossible to clear
    // the map.
    for (auto& wave : level->grid->waves)
        if (wave->fired && !wave->done)
            _spawn_later(wave);
}

void Population::tick(double delta, Vec2 hero, Vec2 screen_center) {
    _tick_sleep(delta, hero, screen_center);
    _tick_route(delta, hero);
}

void Population::_tick_sleep(double delta, Vec2 hero, Vec2 screen_center) {
    _sleep_t -= delta;
    if (_sleep_t > 0)
        return;
    _sleep_t = SLEEP_EVERY;
    auto near = [&](Vec2 at, Vec2 box) { return within(at - hero, box) || within(at - screen_center, box); };
    for (Node* node : tree().group("enemies"_id)) {
        auto* monster = dynamic_cast<Monster*>(node);
        if (!monster || monster->statue)
            continue;
        auto* boss = dynamic_cast<Boss*>(monster);
        bool fighting = boss && (boss->aware || boss->player_in_arena());
        if (monster->mode() == DISABLED) {
            if (fighting || near(monster->position(), WAKE_BOX))
                monster->set_mode(INHERIT);
        } else if (!fighting && !near(monster->position(), SLEEP_BOX * (monster->aware ? 1.5 : 1.0))) {
            monster->interrupt();  // otherwise it would finish its attack when it wakes up
            monster->set_mode(DISABLED);
        }
    }

    std::vector<std::shared_ptr<PendingGroup>> next;
    for (auto& group : _level->grid->pending)
        if (!group->spawned && near(group->at, SPAWN_BOX))
            next.push_back(group);
    std::ranges::stable_sort(next, {}, [hero](auto& group) { return group->at.distance_squared_to(hero); });
    for (size_t i = 0; i < next.size() && i < SPAWN_AT_ONCE; i++)
        _spawn_later(next[i]);
}

void Population::_spawn_later(const std::shared_ptr<PendingGroup>& group) {
    defer([this, group, where = _level] { _spawn(group, where); });
}

void Population::_spawn(const std::shared_ptr<PendingGroup>& group, Level* where) {
    if (!where || where != _level || group->spawned)
        // The hero has left the level, so the group can appear after he has come back. Or it has already appeared, or
        // must not appear any more.
        return;
    Random affixes(hash_of({group->seed, "affix"}));
    for (Monster* monster : MapSpawner::spawn_pending(*group, *where->grid, where->actors)) {
        add_to_block(where, monster, affixes);
        Vec2 way = monster->position() - Combat::player->position();
        if (std::abs(way.x) > WAKE_BOX.x || std::abs(way.y) > WAKE_BOX.y)
            monster->set_mode(DISABLED);
    }
    if (!where->grid->route.empty() && group->block == where->grid->route.back())
        route_progressed.emit();
}

bool Population::_spawn_block(Cell block) {
    bool any = false;
    for (auto& group : _level->grid->pending)
        if (group->block == block && !group->spawned) {
            _spawn_later(group);
            any = true;
        }
    return any;
}

void Population::count_death(const Monster* monster) {
    if (!monster->has_mark("block"))
        return;
    Cell block = MapSpawner::block_of(monster);
    auto& left = _level->block_mobs[block];
    left.remove(monster);
    if (!left.empty() || _spawn_block(block))
        return;
    bool last = !_level->grid->route.empty() && block == _level->grid->route.back();
    for (auto& wave : _level->grid->waves)
        if (wave->block == block && !wave->fired && (last || wave->style == "reinforce"_id))
            _spawn_later(wave);
}

// --- waves

void Population::_tick_route(double delta, Vec2 hero) {
    _route_t -= delta;
    if (_route_t > 0)
        return;
    _route_t = ROUTE_EVERY;
    const auto& route = _level->grid->route;
    if (route.empty())
        return;
    auto here = std::ranges::find(route, MapGrid::block_of(MapGrid::cell_of(hero)));
    int i = here == route.end() ? -1 : int(here - route.begin());
    if (i > _level->route_i) {
        _level->route_i = i;
        route_progressed.emit();
    }
    bool last = _level->route_i == int(route.size()) - 1;
    bool quiet = last && !_spawn_block(route.back()) && _level->block_mobs[route.back()].empty();
    // Waves of the last block appear at the latest when its last monster dies. If that block has no monsters, this loop
    // starts its waves.
    for (auto& wave : _level->grid->waves)
        if (!wave->fired && ((wave->style != "reinforce"_id && wave->trigger.distance_to(hero) < wave->radius) ||
                             (quiet && wave->block == route.back())))
            _spawn_later(wave);
}

void Population::_spawn_later(const std::shared_ptr<WaveRecord>& wave) {
    wave->fired = true;
    defer([this, wave, where = _level] { _spawn(wave, where); });
}

void Population::_spawn(const std::shared_ptr<WaveRecord>& wave, Level* where) {
    if (!where || where != _level || wave->done)
        return;  // if the hero has left, `enter_level` lets the wave appear when he comes back
    wave->done = true;
    for (Monster* monster : MapSpawner::spawn_wave(*wave, *where->grid, where->actors, _random)) {
        add_to_block(where, monster, _random);
        monster->emerge();
        monster->notice(false);
    }
    Sfx::play("zombie_rise", -4);
    route_progressed.emit();
}

bool Population::more_to_come() const {
    const MapGrid& grid = *_level->grid;
    if (grid.route.empty())
        return false;
    Cell last = grid.route.back();
    return std::ranges::any_of(grid.waves, [last](auto& wave) { return wave->block == last && !wave->done; }) ||
           std::ranges::any_of(grid.pending, [last](auto& group) { return group->block == last && !group->spawned; });
}

bool Population::spawn_all() {
    bool any = false;
    for (auto& group : _level->grid->pending)
        if (!group->spawned) {
            _spawn_later(group);
            any = true;
        }
    for (auto& wave : _level->grid->waves) {
        any |= !wave->done;
        if (!wave->done && !wave->fired)
            _spawn_later(wave);
    }
    return any;
}
