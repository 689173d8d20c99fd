#pragma once
#include "game/actors/monsters/boss.h"

class FloodRing;

// A boss of the great halls: 25 tiles wide and 16 deep, and he stands by their back wall. Whoever is
// in the hall is in the fight. What several of these lords do stands here: cages of bone, lanes of
// spikes, a flood, and a mouth that draws everybody in.
class HallBoss : public Boss {
public:
    bool player_in_arena() const override;
    void reset_fight() override;

    Rect hall() const;                              // px

protected:
    void _enter() override;
    void _after_move(double delta) override;
    void _on_died() override;
    bool _in_the_open() const override { return false; }

    // Bone springs up round the hero unless he leaves the circle. In an echo it comes twice.
    void cage(Actor* target, bool again = false);
    // Spikes that run outward from him, 0.42 rad apart; one lane hits each friend once.
    void spikes(Vec2 toward, int lanes, double windup);
    void flood();                                   // from the walls inward, until a dry middle is left
    void drain();
    virtual bool sucking() const { return false; }  // the pull toward his mouth, and its heat, whatever else he does

private:
    static constexpr Vec2 SIZE{25, 16}, BACK{12.5, 1.5};        // tiles; where he stands in it
    static constexpr double SPIKE_STEP = 1.1 * TILE, SPIKE_GAP = 0.07, SPIKE_FAN = 0.42;
    static constexpr double SUCK_SOUND = 2.2, HEAT = 0.5;       // s

    void _spring(Vec2 spot, Actor* target, bool again);
    void _lane(Vec2 dir);
    void _suck(double delta, Vec2 hero);

    Ref<FloodRing> _flood;
    Vec2 _stood;                                    // px, before it began to draw them in
    double _suck_sound = 0, _heat = 0, _embers = 0, _echo_fire = 0;       // s to the next
};
