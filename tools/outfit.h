#pragma once
#include "game/items/item.h"

class StatBlock;
struct BotClass;

// Chooses gear as a player would, by the numbers that the bag shows.
namespace outfit {

// His damage per second relative to the reference hero, who wears typical gear of that level. For
// spell casters it is the damage of the free bolt.
double strength(const BotClass& plan, const StatBlock& stats, int level);

// How good these items are for him: his damage times the damage that he survives. Only useful for comparisons.
double worth(const BotClass& plan, const Equipment& worn, int level);

// The slot in which an item improves the hero, and by how much. Empty if it is no improvement.
struct Place {
    Id slot;
    double gain = 0;
    explicit operator bool() const { return bool(slot); }
};
Place better(const BotClass& plan, const Equipment& worn, const ItemRef& item, int level);

// Raises a demon hunter's own sword to its highest level and equips it. Returns false for other
// classes, who need a normal weapon.
bool feed_sword();

// Equips the best items that a hero typically finds up to that level.
void as_found(int level);

}  // namespace outfit
