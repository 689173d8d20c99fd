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

// Gives the hero his rewards: loot on the ground, gifts, and experience and loot for kills (spoils_kills.cpp). Gifts
// are special rewards, such as those of quests. An item that is a gift can't be lost: it is saved until the hero picks
// it up.
class Spoils : public Node {
public:
    Spoils(Scene& scene, Blessings& blessings, Population& people)
        : _scene(scene),
          _blessings(blessings),
          _population(people) {}

    void drop_loot(const Drops& drops, Vec2 at, double after = 0);  // `after`: s until the loot appears
    // Removes the loot from the level and returns it, except items that are gifts. `flying`: only loot that hasn't
    // landed yet.
    Drops remove_loot(bool flying = false);
    Drops roll(Id table) const;  // draws loot from a table, for the item level of this region and the hero's magic find
    double magic_find() const;   // the hero's magic find, with the bonus of this region, percent

    void drop_gifts(Drops drops);  // drops these things beside the hero, and saves the items among them as gifts
    void drop_unique_gift(Id unique, Random& random);
    // Drops the saved gifts again, and removes those that still lie in `parked` levels. Call it when the hero is in a
    // town.
    void drop_saved_gifts(const std::vector<Level*>& parked);

    // --- rewards for a kill, a broken object or a corpse

    void reward_kill(Monster* monster);                     // gives experience, and drops gold and items
    void on_object_broken(Breakable* breakable, Vec2 dir);  // drops the object's loot; monsters may jump out
    void on_corpse_searched(const CorpseRecord& corpse);    // drops the loot of a corpse that the hero has searched
    static Id tier_of(const Monster* monster);              // "normal", "champion", "elite", "boss" or "act_boss"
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
