#pragma once
#include "game/actors/monsters/boss.h"

class FloodRing;

// Base class of the bosses in the great halls. A hall is 25 tiles wide and 16 deep, and the boss stands at
// its back wall. The whole hall is the arena. The class has the moves that several of these bosses share:
// bone cages, lanes of spikes, a flood, and a pull that draws everybody in.
class HallBoss : public Boss {
public:
    bool player_in_arena() const override;
    void reset_fight() override;

    Rect hall() const;  // px

protected:
    void _enter() override;
    void _after_move(double delta) override;
    void _on_died() override;
    bool _arena_is_open() const override { return false; }

    // A cage of bone closes around the hero unless he leaves the circle. In an echo region it comes twice.
    void cage(Actor* target, bool again = false);
    // Spikes that run away from the boss in lanes 0.42 rad apart. One lane hits nobody twice.
    void spikes(Vec2 toward, int lanes, double windup);
    void flood();  // lets water rise from the walls inward; the middle stays dry
    void drain();
    // True while the boss pulls the hero and his allies towards it and burns those that are close. Its moves
    // continue during that time.
    virtual bool sucking() const { return false; }

private:
    static constexpr Vec2 SIZE{25, 16}, BACK{12.5, 1.5};  // tiles: size of the hall; position of the boss in it
    static constexpr double SPIKE_STEP = 1.1 * TILE, SPIKE_GAP = 0.07, SPIKE_FAN = 0.42;
    static constexpr double SUCK_SOUND = 2.2, HEAT = 0.5;  // s

    void _spring(Vec2 spot, Actor* target, bool again);
    void _lane(Vec2 dir);
    void _suck(double delta, Vec2 hero);

    Ref<FloodRing> _flood;
    Vec2 _stood;  // px; its position before it began to pull
    // s until the next sound, damage, embers and fire of the pull.
    double _suck_sound = 0, _heat = 0, _embers = 0, _echo_fire = 0;
};
