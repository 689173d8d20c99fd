#pragma once
#include "engine/tree/node.h"
#include "engine/values/geometry.h"
#include "game/items/loot.h"

class Blessings;
class Breakable;
class GroundLoot;
class Level;
class Monster;
class Population;
struct CorpseRecord;
struct Scene;

// What the hero gets out of the land: things that drop, gifts that wait for him until he takes them, and the pay
// for every kill (spoils_kills.cpp).
class Spoils : public Node {
public:
    Spoils(Scene& scene, Blessings& blessings, Population& people) : _scene(scene), _blessings(blessings), _people(people) {}

    void drop_loot(const Drops& drops, Vec2 at, double after = 0);      // s
    Drops take_up(bool unseen = false);                        // all that lies here and is still to fall, or only that
    Drops roll(Id table) const;                                // of this place and his luck
    double magic_find() const;                                 // of the hero, here and now

    void give(Drops drops);                                    // once and never again
    void give_unique(Id unique, Random& random);
    void lay_gifts(const std::vector<Level*>& parked);         // before him, in a town; there they are gone

    // --- what a kill, a broken thing or a corpse yields
    void pay(Monster* monster);                                // experience, gold and things
    void broken(Breakable* breakable, Vec2 dir);
    void searched(const CorpseRecord& corpse);
    static Id tier_of(const Monster* monster);                 // "normal", "champion", "elite", "boss", "act_boss"
    static int kill_gold(bool boss, int layer);

private:
    int _area_level() const;                                   // of what is found here
    void _legend_drop(GroundLoot* loot);
    void _gain_exp(Monster* monster, Id tier);
    void _drop_kill(Monster* monster, Id tier);
    void _add_kill_gold(Drops& drops, const Monster* monster) const;

    Scene& _scene;
    Blessings& _blessings;
    Population& _people;
};
