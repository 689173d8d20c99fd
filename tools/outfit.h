#pragma once
#include "game/items/item.h"

class StatBlock;
struct BotClass;

// What a player would put on, by the numbers that the bag shows.
namespace outfit {

// His damage in a second next to the reference hero's, who wears what that level should give him; a
// caster's with the bolt that costs nothing.
double strength(const BotClass& plan, const StatBlock& stats, int level);

double worth(const BotClass& plan, const Equipment& worn, int level);

// Where that thing makes the hero better than what he wears, and by how much; nowhere when it doesn't.
struct Place {
    Id slot;
    double gain = 0;
    explicit operator bool() const { return bool(slot); }
};
Place better(const BotClass& plan, const Equipment& worn, const ItemRef& item, int level);

// A demon hunter's own sword has eaten what he didn't need, and is as good as he. False: he is none, and needs another.
bool feed_sword();

// He wears the best of all that the road gave him until his level.
void as_found(int level);

}  // namespace outfit
