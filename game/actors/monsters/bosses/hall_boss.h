#pragma once
#include "game/actors/monsters/boss.h"

class FloodRing;

// Base class of the bosses whose arena is a great hall, 25 tiles wide and 16 deep. The fight begins with the boss at
// the back wall. The class has the moves that several of these bosses share: a bone cage, lines of spikes, a flood, and
// a pull that drags the hero and his allies towards the boss.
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

    // The move "cage": marks a circle below the hero. If he doesn't leave it in time, a `BoneCage` holds him, unless he
    // is invulnerable. An echo (see `Boss::echo`) does this twice in a row. `again`: this is the second time.
    void cage(Actor* target, bool again = false);
    // The move "spike": lines of spikes (`lanes`) come out of the ground, beginning at the boss. `toward`: direction of
    // the middle line. Each line hits an actor at most once.
    void spikes(Vec2 toward, int lanes, double windup);
    void flood();  // lets water rise from the walls inward; the middle stays dry
    void drain();
    // True while the boss pulls the hero and his allies towards it, and burns those who are close. It can use other
    // moves at the same time.
    virtual bool sucking() const { return false; }

private:
    static constexpr Vec2 SIZE{25, 16}, BACK{12.5, 1.5};  // tiles: size of the hall; position of the boss in it
    // px and s between two spikes of a line; rad between two lines.
    static constexpr double SPIKE_STEP = 1.1 * TILE, SPIKE_GAP = 0.07, SPIKE_FAN = 0.42;
    static constexpr double PULL_SOUND_GAP = 2.2;  // s between two sounds of the pull
    static constexpr double BURN_GAP = 0.5;        // s between two hits on those who are close during the pull

    void _close_cage(Vec2 spot, Actor* target, bool again);
    void _raise_lane(Vec2 dir);
    void _pull(double delta, Vec2 hero);

    Ref<FloodRing> _flood;
    Vec2 _pull_position;  // px: position of the boss when the pull began
    // While the boss pulls: s until the next sound, hit, embers, and pool of fire (only echoes leave them).
    double _pull_sound_in = 0, _burn_in = 0, _embers_in = 0, _echo_fire_in = 0;
};
