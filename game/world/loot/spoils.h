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

// Gives the hero his rewards: loot on the ground, gifts, which are saved until he picks them up, and
// experience and loot for kills (spoils_kills.cpp).
class Spoils : public Node {
public:
    Spoils(Scene& scene, Blessings& blessings, Population& people)
        : _scene(scene),
          _blessings(blessings),
          _population(people) {}

    void drop_loot(const Drops& drops, Vec2 at, double after = 0);  // `after`: s until the loot appears
    // Removes the loot from the level and returns it, except gifts. `unseen`: only loot that hasn't landed yet.
    Drops remove_loot(bool unseen = false);
    Drops roll(Id table) const;  // rolls a loot table, with the item level of this region and the hero's magic find
    double magic_find() const;   // the hero's magic find, with the bonus of this region

    void drop_gifts(Drops drops);  // drops gifts
    void drop_unique_gift(Id unique, Random& random);
    // Drops the saved gifts again in a town, and removes their copies from `parked` levels.
    void drop_saved_gifts(const std::vector<Level*>& parked);

    // --- rewards for a kill, a broken object or a corpse
    void reward_kill(Monster* monster);                     // gives experience, and drops gold and items
    void on_object_broken(Breakable* breakable, Vec2 dir);  // drops the loot of a broken object
    void on_corpse_searched(const CorpseRecord& corpse);    // gives the loot of a corpse that the hero has searched
    static Id tier_of(const Monster* monster);              // "normal", "champion", "elite", "boss", "act_boss"
    static int kill_gold(bool boss, int layer);

private:
    int _item_level() const;  // item level of loot in this region
    void _legend_drop(GroundLoot* loot);
    void _gain_exp(Monster* monster, Id tier);
    void _drop_kill(Monster* monster, Id tier);
    void _add_kill_gold(Drops& drops, const Monster* monster) const;

    Scene& _scene;
    Blessings& _blessings;
    Population& _population;
};
