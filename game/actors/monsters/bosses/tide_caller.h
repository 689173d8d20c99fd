#pragma once
#include "game/actors/monsters/boss.h"
#include "game/world/lands/coast/drown.h"

class TideBell;
class WaterPatch;

// A boss who runs to the great bells of his arena (`TideBell`) and rings them. A bell that he rings floods the walkways
// on its side of the arena. A bell that the hero rings is blocked for the boss until the boss has rung another one.
// When the boss finds no bell that he can ring, he gets angry and charges at the hero, and no bell is blocked any more.
class TideCaller : public Boss {
public:
    void setup_arena(Level& level) override;
    void reset_fight() override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;
    void _on_died() override;

private:
    static constexpr double BELL_REACH = 1.6 * TILE;  // px from a bell at which he can ring it
    static constexpr double LONGEST_WALK = 5;         // s; if he hasn't reached the bell by then, he rings it from afar

    struct Side {
        Ref<TideBell> bell;
        Ref<WaterPatch> water;
        bool is_blocked = false;  // the boss can't ring this bell, because the hero has rung it
    };
    bool _pick_bell();
    Vec2 _walk_to_bell();
    void _ring();
    void _reset_bells(const TideBell* rung = nullptr);
    void _get_angry();
    void _on_rung(TideBell* bell, bool by_hero);
    void _drain_all();
    void _begin_charge(Vec2 toward);
    Vec2 _continue_charge(double delta);
    Vec2 _sway(Vec2 way, double delta);  // returns the velocity `way`, changed so that he sways as he walks

    std::vector<Side> _sides;
    int _target_bell = -1;   // index in `_sides` of the bell to which he runs; -1: none
    Foothold _foothold;      // decides when the hero drowns in the flood
    double _sway_phase = 0;  // rad: phase of his swaying
};
