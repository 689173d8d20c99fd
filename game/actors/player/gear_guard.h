#pragma once
#include "engine/tree/object.h"
#include "game/actors/elem_ward.h"

class Player;

// Three gear effects that protect the hero when he is hit. The undying shield ("undying_shield") absorbs hits that
// don't pierce, until its stacks are used up. The water form ("tide_form") makes him invulnerable for 2 s when a hit
// would leave him less than 35 % of his life, and then has a cooldown. Elemental wards raise his resistance (see
// `ElemWard`).
class GearGuard : public Object {
public:
    explicit GearGuard(Player* hero) : hero(hero) {}
    Player* hero;

    void tick(double delta);
    void reset();  // call it when the hero dies: refills the shield and removes the wards

    bool absorb(bool pierce, bool boss);  // call it for each hit; returns true if the undying shield absorbs it
    int undying_max() const;              // number of stacks of the full shield; 0 without the effect
    int undying_stacks() const;

    double water_left() const { return _water; }       // s for which the hero is still water and can't be hurt
    double water_wait() const { return _water_wait; }  // s until the hero can turn to water again
    // True if the hero turns to water after a hit that would leave him `life_after`.
    bool turns_to_water(double life_after) const;
    void turn_to_water();

    ElemWard ward;

private:
    double _undying = -1;    // stacks of the undying shield after the latest hit; negative: full
    double _undying_at = 0;  // game time of that hit
    double _water = 0, _water_wait = 0;
};
