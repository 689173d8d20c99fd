#pragma once
#include "game/actors/monsters/stage_boss.h"

class DemonBolts;
class FxLight;
class GiantFireball;
class SoftGlow;
class SparkOrb;

// A boss of act 7: a demon who lets fire rain on the hero and sends out rings of bolts. With his third skill he brings
// darkness and becomes a wandering spark. The darkness hurts the hero and his allies outside the spark's light. In the
// end a giant fireball falls on the spark, so the hero must leave the light in time.
class FireDemon : public StageBoss {
protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override { return {"rain", "barrage", "dark"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _strike(Vec2 dir) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;
    void _tick_dead(double delta) override;
    bool _soreness_fades_slowly() const override { return !_darkness_used; }  // true until he has brought the darkness

private:
    Vec2 _mouth() const;
    void _heat(double heat);
    void _rage(bool on);
    void _shield(bool on);
    void _warn(double delta);

    void _rain(double delta, Actor* target);
    void _spit(Actor* target);
    void _barrage(double delta);
    void _wave();

    void _begin_darkness();
    void _move_spark(double delta);
    void _burn_outside(double delta);
    void _call_giant();
    void _giant_landed(Vec2 at);
    void _end_darkness();

    void _crack();  // his burnt body breaks into pieces
    void _crumble();

    SoftGlow *_ground_glow = nullptr, *_shell = nullptr;  // glow under him; glow around him before the darkness
    Ref<FxLight> _gathering;
    Ref<DemonBolts> _bolts;
    Ref<SparkOrb> _orb;
    Ref<GiantFireball> _giant;
    Ref<Node2D> _pieces;
    bool _dark = false, _darkness_used = false;
    Color _ambient;  // ambient light of the level before the darkness
    Vec2 _spark_dir;
    int _fired = 0;                           // number of fireballs or rings so far in this skill
    double _next = 0, _turn = 0, _ember = 0;  // timers for `due`, s
    enum : uint8_t { NO_SMOKE, BODY, HEAP } _smoking = NO_SMOKE;
};
