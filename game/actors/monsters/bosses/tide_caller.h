#pragma once
#include "game/actors/monsters/boss.h"
#include "game/world/lands/coast/drown.h"

class TideBell;
class WaterPatch;

// A boss who runs to the bells of his tower and rings them; each bell floods its side of the arena. If the
// hero rings a bell first, the boss can't use it. When no bell is left for him, he gets angry and charges at
// the hero.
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
    static constexpr double BELL_REACH = 1.6 * TILE;  // px
    static constexpr double LONGEST_WALK = 5;         // s

    struct Side {
        Ref<TideBell> bell;
        Ref<WaterPatch> water;
        bool barred = false;  // the hero rang it first
    };
    bool _pick_bell();
    Vec2 _to_bell();
    void _ring();
    void _end_race(const TideBell* rung = nullptr);
    void _rage();
    void _on_rung(TideBell* bell, bool by_hero);
    void _calm();
    void _begin_charge(Vec2 toward);
    Vec2 _run(double delta);
    Vec2 _stagger_along(Vec2 way, double delta);  // adds his swaying to the direction `way`

    std::vector<Side> _sides;
    int _goal = -1;      // index of the bell that he runs to, or -1
    Foothold _foothold;  // decides when the hero drowns
    double _wobble = 0;  // rad, phase of his swaying
};
