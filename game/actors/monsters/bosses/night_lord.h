#pragma once
#include "game/actors/monsters/bosses/hall_boss.h"

// Last boss of the story's first half. In his first three shapes he uses the moves of the bosses of acts 1 to 3. In
// his own shape he sends out whispers, which hit everybody who stands still. The sound of a bell can interrupt them.
class NightLord : public HallBoss {
public:
    enum Form : uint8_t { BLOOD, BONE, FIRE, VOID };
    int form = BLOOD;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _on_died() override;
    bool sucking() const override { return _suck_left > 0; }
    bool _is_unstoppable() const override { return state == "change"_id || state == "charge"_id || state == "bell"_id; }

private:
    static constexpr double CHANGE = 2, SUCK = 6, CHANT = 0.6, SPIKE_WINDUP = 0.3;  // s
    static constexpr int STRIPES = 7;
    static constexpr double STRIPE = 2.4 * TILE;

    void _wear(int form);
    void _change();
    void _first_move(Actor* target);
    void _second_move(Actor* target);
    void _rain(Actor* target);
    void _spikes(Actor* target);
    void _cast_floor();
    void _draw_breath(double seconds);
    void _whisper();
    void _hear_bell();

    double _suck_left = 0;  // s
    int _whispers = 0;
    bool _spoke = false;
};
