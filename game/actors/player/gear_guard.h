#pragma once
#include "engine/tree/object.h"
#include "game/actors/elem_ward.h"

class Player;

// What the hero's gear does for him when he is struck: the undying shield swallows whole blows,
// near death he turns to water, and wards rise against the elements.
class GearGuard : public Object {
public:
    explicit GearGuard(Player* hero) : p(hero) {}
    Player* p;

    void tick(double delta);
    void reset();                               // he died: the shield is whole again, the wards are gone

    bool absorb(bool pierce, bool boss);        // true: the undying shield took it
    int undying_max() const;
    int undying_stacks() const;

    double water_left() const { return _water; }         // s during which nothing hurts him
    double water_wait() const { return _water_wait; }    // s until he can turn to water again
    bool turns_to_water(double life_after) const;
    void turn_to_water();

    ElemWard ward;

private:
    double _undying = -1, _undying_at = 0;      // stacks at the last hit (less than 0: full), and when it came
    double _water = 0, _water_wait = 0;
};
