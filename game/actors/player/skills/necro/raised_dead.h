#pragma once
#include "game/actors/allies/minion.h"
#include "game/actors/player/skills/spell.h"

// Functions for spells that create minions.
namespace raised_dead {

// Life and damage of a minion.
struct MinionStats {
    double life, damage;
};
MinionStats minion_stats(const Spell* spell);  // the values of a minion that the spell would create now
// Creates a minion of the spell at the position `at`. `seconds`: its lifetime; negative: unlimited.
Minion* summon(Spell* spell, Id kind, Vec2 at, double seconds = -1);
// Returns the hero's living minions of this kind, or of all kinds if it is empty. The oldest comes first.
std::vector<Minion*> alive(Id kind = {});

}  // namespace raised_dead
