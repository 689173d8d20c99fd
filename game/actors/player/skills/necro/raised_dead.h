#pragma once
#include "game/actors/allies/minion.h"
#include "game/actors/player/skills/spell.h"

// Functions for all spells that create minions.
namespace raised_dead {

// The base values of a minion.
struct Strength {
    double life, damage;
};
Strength strength(const Spell* spell);  // life and damage of a minion that the spell creates now
Minion* stand_up(Spell* spell, Id kind, Vec2 at, double seconds = -1);  // `seconds`: lifetime, negative: unlimited
std::vector<Minion*> alive(Id kind = {});  // the hero's minions of that kind (empty: all), oldest first

}  // namespace raised_dead
