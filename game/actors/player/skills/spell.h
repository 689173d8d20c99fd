#pragma once
#include "game/actors/player/player.h"

// The base of all spells of mages and necromancers.
class Spell : public Skill {
public:
    Spell(Player* player, Id id);

    Id elem;                                      // none: physical
    Tags tags;
    bool hit_fx = true, hit_heavy = false;        // its hits show the impact, and a heavy one
    bool cast_big = false;

    Id fx_elem() const;                           // the colours of all that one sees of it
    bool has_val(Id key) const;
};
