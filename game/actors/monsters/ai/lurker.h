#pragma once
#include "game/actors/monsters/ai/fighter.h"
#include "game/ground/map_grid.h"

// A monster that hides in the water and follows its target along the shore. It leaps out, with a warning on the
// ground where it will land, fights on land for a while, and dives back. If there is no water near the place where it
// was created, it waits there in a puddle until a target comes near, and then stays on land.
class Lurker : public Fighter {
public:
    Lurker() : Fighter({.windup = 0.35, .cooldown = 1.1}) {}

    bool targetable() const override { return Monster::targetable() && !_flies(); }
    void stun(double seconds) override;
    void fear(double seconds, Vec2 from) override;

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;
    void _on_notice() override {}

private:
    static constexpr double LEAP = 0.38, DIVE = 0.3;  // s in the air, out of the water and back
    static constexpr double ARC = 26;                 // px, height of a leap
    static constexpr int LEAP_GAP_MS = 350;           // shortest time between the leaps of two lurkers

    bool _flies() const { return state == "leap"_id || state == "dive"_id; }
    void _find_place();  // moves it to the nearest water, unless that is too far away
    Vec2 _hide(double delta, Actor* target);
    Vec2 _swim(Actor* target);
    bool _warn(Actor* target);
    void _fly(double seconds, Actor* target);
    void _land(Actor* target);
    Vec2 _fight_on_land(double delta, Actor* target);
    bool _dive();
    void _submerge();
    static Cell _water_near(Vec2 point, int range);  // `range`: cells; {-1, -1} if there is none

    bool _has_place = false;  // `_find_place` has chosen where it hides
    bool _puddle = false;     // there is no water near
    double _wait = 0;         // s until it may leap
    double _shore_t = 0;      // s that it has been on land
    double _bubble_in = 0;    // s until the next bubbles
    double _look_in = 0;      // s until it looks for water near its target again
    Vec2 _swim_to = NOWHERE;
    Vec2 _from, _to;  // start and end of a leap
};
