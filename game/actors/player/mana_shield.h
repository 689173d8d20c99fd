#pragma once
#include "engine/tree/object.h"

class Player;
struct EnemyHit;

// The mage's mana shield. It absorbs damage instead of the hero's life until its points or its time are used up.
class ManaShield {
public:
    explicit ManaShield(Player* hero) : _hero(hero) {}

    void start(double points, double seconds);  // a shield that is already running is replaced
    void tick(double delta);
    void end();

    // Returns the part of the damage that the shield doesn't absorb. `hit` is null if no enemy caused the damage.
    double absorb(double amount, const EnemyHit* hit = nullptr);

    double points() const { return _points; }        // damage that it can still absorb; 0 without a shield
    double full_points() const { return _full; }     // its points when it was cast
    double time_left() const { return _time_left; }  // s; 0 without a shield

private:
    class Shell;

    Player* _hero;
    double _points = 0, _full = 0;
    double _time_left = 0;
    int64_t _hit_tick = -1;  // tick in which it last absorbed damage
    Ref<Shell> _shell;
};
