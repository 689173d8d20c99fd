#pragma once
#include "engine/tree/node.h"
#include "engine/values/random.h"
#include "game/ground/map_grid.h"

class Actor;
class Level;
class Monster;

// Adds the monsters to the levels. It decides where they stand and when they appear, and disables distant ones. If
// another class adds a monster, it must call `watch_for_death` or emit `Combat::summoned`: otherwise killing the
// monster gives no reward. The comment of `Level` explains the words "block" and "route".
//
// Each source file covers one concern:
//   population.cpp         single monsters, bosses, named monsters
//   population_packs.cpp   packs and waves, most of which come as the hero walks through the map
class Population : public Node {
public:
    explicit Population(Random& random) : _random(random) {}  // `random`: use `Scene::random`

    Signal<Actor*> died;       // emitted when a monster has died
    Signal<Actor*> boss_died;  // emitted after `died` if the monster was the final boss (see `make_boss`)
    // Emitted when the hero reaches a new block of the route, when a wave has appeared, and when monsters have appeared
    // in the last block.
    Signal<> route_progressed;

    // --- single monsters

    // `place`, `place_in_block` and `ambush` put the monster at a free point near `at`. They return null if the kind is
    // unknown.

    // Adds a monster that doesn't have to die before the map is cleared. `level`: 0 for the one in the monster's
    // record.
    Monster* place(Level* where, Id kind, Vec2 at, int level = 0);
    // Adds a monster to the block in which it stands. In the last block of the route, it can be one of the monsters
    // that must die before the map is cleared. The monster's level depends on its position.
    Monster* place_in_block(Level* where, Id kind, Vec2 at, Random& affixes);
    // Does the same for a monster that is already in the level.
    void add_to_block(Level* where, Monster* monster, Random& affixes);
    // Adds a monster that has already noticed the hero. `rise`: it forms out of pieces.
    Monster* ambush(Level* where, Id kind, Vec2 at, bool rise = false);
    // Makes `died` report the death of a monster that another class has added, such as a summoned one.
    void watch_for_death(Monster* monster);
    // Makes a monster the boss of the level, and gives it the life and damage of a boss. With null, the level has no
    // boss any more. If `final` is true, the death of the boss clears the map.
    void make_boss(Level* where, Monster* boss, bool final = true);

    // --- while a level is built. `affixes`: random generator for the affixes of champions and elites.

    void populate(Level* where, Random& affixes);
    void populate_marks(Level* where);  // like `populate`, for the ghost ship, whose map has marks for monsters
    void place_boss(Level* where);
    // Adds the region's named monster and its followers, if the region has one.
    void place_unique(Level* where, Random& affixes);

    // --- while the level is played

    void enter_level(Level* level);
    // `screen_center`: point of the level in the middle of the screen. Near the edge of the map, where the camera
    // stops, that isn't the hero's position.
    void tick(double delta, Vec2 hero, Vec2 screen_center);
    // Call it when a monster has died. If no other monster is left in its block, those groups of the block appear that
    // haven't appeared yet. If there are none, waves of the block can follow.
    void count_death(const Monster* monster);
    bool more_to_come() const;  // true if more monsters will appear in the last block of the route
    // Lets all remaining groups and waves appear. Returns false if there are none.
    bool spawn_all();

private:
    void _tick_sleep(double delta, Vec2 hero, Vec2 screen_center);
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
