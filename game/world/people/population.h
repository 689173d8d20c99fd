#pragma once
#include "engine/tree/node.h"
#include "engine/values/random.h"
#include "game/ground/map_grid.h"

class Actor;
class Level;
class Monster;

// Everybody who is against the hero: who stands where, who comes when, who sleeps. Whoever puts a
// monster on a level does it here: then its death is paid, and counts for the map.
//
// Its sources, each a concern:
//   population.cpp         one monster, a boss, the one with a name
//   population_packs.cpp   the map's packs and waves, as the hero walks through it
class Population : public Node {
public:
    explicit Population(Random& chance) : _chance(chance) {}      // for all that isn't part of a map

    Signal<Actor*> died;                                       // each of them
    Signal<Actor*> boss_died;                                  // right after it
    Signal<> moved_on;                                         // the hero's way, or those who must still die

    // --- one by one. At the nearest free spot; none for an unknown kind.
    Monster* place(Level* where, Id kind, Vec2 at, int level = 0);            // beside the map's packs; 0: as its record has it
    Monster* settle(Level* where, Id kind, Vec2 at, Random& affixes);         // as one of them: its place gives level and block
    void join(Level* where, Monster* monster, Random& affixes);               // likewise, one that the map's spawner has made
    Monster* ambush(Level* where, Id kind, Vec2 at, bool rise = false);       // wide awake; rise: out of bones
    void watch(Monster* monster);                                             // only its death matters: somebody called it
    // The level's boss from now on, at his full strength; none: there is no boss any more. The level is cleared by the
    // death of a final one.
    void lead(Level* where, Monster* boss, bool final = true);

    // --- while a level is built
    void populate(Level* where, Random& affixes);
    void populate_marks(Level* where);                         // of a map drawn by hand: packs, those in the water, elites
    void place_boss(Level* where);
    void place_unique(Level* where, Random& affixes);

    // --- while it is played
    void enter(Level* level);
    void tick(double delta, Vec2 hero, Vec2 seen);             // the middle of the picture, which may stop at the map's edge
    void count_out(const Monster* monster);                    // it died: who waited for that comes now
    bool more_to_come() const;                                 // in the last block
    bool call_all();                                           // true as long as somebody hasn't come yet

private:
    void _tick_sleep(double delta, Vec2 hero, Vec2 seen);
    void _tick_route(double delta, Vec2 hero);
    void _call(const std::shared_ptr<PendingGroup>& group);
    void _build(const std::shared_ptr<PendingGroup>& group, Level* where);
    bool _call_block(Cell block);
    void _call(const std::shared_ptr<WaveRecord>& wave);
    void _build(const std::shared_ptr<WaveRecord>& wave, Level* where);

    Random& _chance;
    Ref<Level> _level;                                         // the one that is played
    double _sleep_t = 0, _route_t = 0;                         // s to the next check
};
