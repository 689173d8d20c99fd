#pragma once
#include "game/actors/monsters/ai/fighter.h"

class Campfire;

// A monster that steals the flame of a `Campfire` and runs away with it. After it has been hit, it turns around and
// fights for a while.
class FireTaker : public Fighter {
public:
    bool carrying = false;  // it has a stolen flame

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _on_hurt(double damage) override;

private:
    // px; with a stolen flame it runs from a target that is nearer than this.
    static constexpr double FLEE_RANGE = 9 * TILE;
    Vec2 _run_off(double delta, Actor* target);
    Campfire* _find_fire() const;
    void _steal(double delta);
    void _take_fire(bool quiet);

    double _angry = 0;    // s for which it fights after a hit
    double _look_in = 0;  // s until it looks for a campfire again
    Ref<Campfire> _fire;  // the campfire whose flame it wants
};
