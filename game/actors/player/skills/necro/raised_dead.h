#pragma once
#include "game/actors/allies/minion.h"
#include "game/actors/player/skills/spell.h"

// What all spells that raise the dead share.
namespace raised_dead {

struct Strength {
    double life, damage;
};
Strength strength(const Spell* spell);              // of what it raises at this moment
Minion* stand_up(Spell* spell, Id kind, Vec2 at, double seconds = -1);      // less than 0: for good
std::vector<Minion*> alive(Id kind = {});      // his own, the oldest first; no kind: all

}  // namespace raised_dead
