#pragma once
#include "game/actors/actor.h"
#include "game/actors/player/set_fx.h"

class Monster;
struct StatusEntry;

// The hero.
class Player : public Actor {
public:
    SetFx* setfx = nullptr;
    double mstat(Id key) const { return 0; }
    double dot_hit(Actor* target, double amount, Id elem) { return target->take_damage(amount, false, global_position()); }
    void on_reanimate(Monster* monster) {}
    void on_elem_death(Monster* monster, bool frozen, int stacks, double dps, double left) {}
    void marks_on(const Monster* monster, std::vector<StatusEntry>& list) const {}      // those of his kits
};
