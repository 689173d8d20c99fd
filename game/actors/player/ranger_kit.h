#pragma once
#include "engine/values/id.h"
#include "game/actors/player/class_kit.h"
#include "game/ground/tile.h"

#include <functional>
#include <vector>

class Projectile;
class TrapCircle;

// What only rangers have: the arrows of all bow skills, their traps, and the haste and calm that
// come and go with them.
//
// Sources: ranger_kit.cpp (haste, calm, arrows), _traps.
class RangerKit : public ClassKit {
public:
    static constexpr double TILE = TILE_PX;
    static constexpr double ARROW_SPEED = 13;                // tiles/s
    static constexpr double ARROW_RADIUS = 4;                // px, of one of size 1
    static constexpr double TWIN_MULT = 0.5, TWIN_ANGLE = 0.18;

    explicit RangerKit(Player* hero);
    ~RangerKit() override;

    // --- asked by the hero
    void reset() override;
    bool evade(Vec2 from, bool pierce) override;
    double move_mult() const override;
    double speed_pre() const override;
    double speed_mult() override;
    bool take_crit() override { return _crit_next; }
    double crit_add() const override { return _crit_add; }
    double gear_mult() const override { return _hit_gear; }
    void on_action(const Skill* skill) override;
    void status(std::vector<StatusEntry>& list) const override;

    // --- asked by the bow skills
    using ArrowHit = std::function<void(Actor* enemy, Vec2 at)>;
    bool has_bow() const;
    Projectile* arrow(Vec2 dir, double range_tiles, ArrowHit on_hit, Id trail = {}, double size = 1, bool pierce = false,
                      double speed_k = 1, Vec2 from = NOWHERE);
    double hit(Actor* enemy, double mult, double knock, Vec2 dir, bool force_crit = false, double extra_crit = 0, double gear = 1);
    void gale(double seconds, double move_pct);
    void focus(double seconds, double mult);
    void ramp_add(double step, double most, double keep);
    double calm_shot();
    void shoot_sound(double db = 0);
    void hit_sound(bool heavy = false, double db = 0);
    double gale_gear() const;
    double pierce_ramp(int passed) const;
    int volley_extra() const;
    double charge_cut() const;                               // percent
    double pv(Id passive, Id key) const;                     // pval of the hero, but 0 while it isn't learned
    double weapon_avg() const;

    // --- traps
    void add_trap(Vec2 at, double radius, double slow, double seconds);
    bool in_trap(const Actor* enemy) const { return _trap_of(enemy); }
    void trap_burst(Actor* enemy);
    void rune_pillar(Actor* enemy);
    void seal_burst(TrapCircle* trap);

private:
    double _gale_left() const;
    double _focus_left() const;
    int _ramp_stacks() const;
    int _calm_stacks() const;
    double _hunter_mult(const Actor* enemy) const;
    bool _in_own_trap() const;
    TrapCircle* _trap_of(const Actor* enemy) const;

    double _gale_until = 0, _gale_move = 0;                  // game time, percent
    double _focus_until = 0, _focus_mult = 1;
    std::vector<Ref<TrapCircle>> _traps;                     // the oldest first
    bool _crit_next = false;
    double _crit_add = 0, _hit_gear = 1;
    int _calm = 0;
    Vec2 _calm_at = NOWHERE;
    int _ramp = 0;
    double _ramp_step = 0.3, _ramp_max = 6, _ramp_keep = 2, _ramp_at = -1000;
};
