#pragma once
#include "game/actors/monsters/bosses/hall_boss.h"

// Boss of act 4, the last one in the first half of the story. He fights in four forms, one after the other. In the
// first three he uses moves of the bosses of acts 1 to 3. In the last one, his own, he also sends out whispers,
// which hit the hero and his allies if they stand still. The sound of a bell can interrupt a whisper.
class NightLord : public HallBoss {
public:
    enum Form : uint8_t { BLOOD, BONE, FIRE, VOID };  // in the order in which he takes them
    int form = BLOOD;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _on_died() override;
    bool sucking() const override { return _pull_left > 0; }
    bool _is_unstoppable() const override { return state == "change"_id || state == "charge"_id || state == "bell"_id; }

private:
    // s. CHANGE: for which he changes his form. CHANT: until the stripes of the floor that will burn are marked.
    static constexpr double CHANGE = 2, PULL_TIME = 6, CHANT = 0.6, SPIKE_WINDUP = 0.3;
    static constexpr int STRIPES = 7;
    static constexpr double STRIPE_WIDTH = 2.4 * TILE;  // px

    void _take_form(int form);
    void _change_form();
    void _first_move(Actor* target);
    void _second_move(Actor* target);
    void _rain(Actor* target);
    void _spikes(Actor* target);
    void _burn_floor();
    void _announce_whisper(double seconds);
    void _whisper();
    void _hear_bell();

    double _pull_left = 0;  // s for which he still pulls, see `HallBoss::sucking`
    int _whispers = 0;
    bool _has_spoken = false;  // he has said the line of his first form
};
