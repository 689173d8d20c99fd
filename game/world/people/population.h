#pragma once
#include "engine/tree/node.h"
#include "engine/values/random.h"
#include "game/ground/map_grid.h"

class Actor;
class Level;
class Monster;

// Adds all monsters to the levels. It decides where they stand and when they appear, and puts distant ones to
// sleep. Always add monsters through this class: otherwise their death gives no reward and doesn't count
// towards clearing the map. `Level` explains the words "block" and "route".
//
// Each source file covers one concern:
//   population.cpp         single monsters, bosses, named monsters
//   population_packs.cpp   packs and waves, which come as the hero walks through the map
class Population : public Node {
public:
    explicit Population(Random& random) : _random(random) {}  // `random`: see `Scene::random`

    Signal<Actor*> died;       // emitted when any monster has died
    Signal<Actor*> boss_died;  // emitted after `died`
    // Emitted when the hero reaches a new block of the route, when a wave has come, and when monsters were added to
    // the last block.
    Signal<> route_progressed;

    // --- single monsters. They appear at the free point nearest to `at`. The functions return null for an
    // unknown kind.

    // Adds a monster that belongs to no block, so its death doesn't count towards clearing the map. `level`
    // 0: the level from the monster's record.
    Monster* place(Level* where, Id kind, Vec2 at, int level = 0);
    // Adds a monster that belongs to the block in which it stands, like the monsters of the map's packs. Its
    // position also decides its level.
    Monster* place_in_block(Level* where, Id kind, Vec2 at, Random& affixes);
    // Does the same for a monster that the map's spawner has already put into the level.
    void add_to_block(Level* where, Monster* monster, Random& affixes);
    // Adds a monster that attacks at once. `rise`: it appears by forming out of bones.
    Monster* ambush(Level* where, Id kind, Vec2 at, bool rise = false);
    // Only reports the monster's death through `died`; for summoned monsters.
    void watch_for_death(Monster* monster);
    // Makes a monster the boss of the level and gives it the life and damage of a boss. Null removes the
    // level's boss. If `final` is true, the death of the boss clears the map.
    void make_boss(Level* where, Monster* boss, bool final = true);

    // --- while a level is built
    void populate(Level* where, Random& affixes);
    void populate_marks(Level* where);  // like `populate`, for the marks on a map drawn by hand (`CurseMap`)
    void place_boss(Level* where);
    // Adds the region's monster with a name of its own.
    void place_unique(Level* where, Random& affixes);

    // --- while the level is played
    void enter_level(Level* level);
    // `seen`: point in the middle of the screen. It differs from the hero's position near the edge of the
    // map, where the camera stops.
    void tick(double delta, Vec2 hero, Vec2 seen);
    // Call it when a monster has died. If that was the last one in its block, the block's remaining groups come, or
    // its waves if there are no more groups.
    void count_death(const Monster* monster);
    bool more_to_come() const;  // true if monsters are still to come in the last block of the route
    // Lets all groups and waves come that haven't come yet. Returns false if there are none.
    bool spawn_all();

private:
    void _tick_sleep(double delta, Vec2 hero, Vec2 seen);
    void _tick_route(double delta, Vec2 hero);
    void _spawn_later(const std::shared_ptr<PendingGroup>& group);
    void _spawn(const std::shared_ptr<PendingGroup>& group, Level* where);
    bool _spawn_block(Cell block);
    void _spawn_later(const std::shared_ptr<WaveRecord>& wave);
    void _spawn(const std::shared_ptr<WaveRecord>& wave, Level* where);

    Random& _random;
    Ref<Level> _level;                  // the level being played
    double _sleep_t = 0, _route_t = 0;  // s until the next check
};
