#pragma once
#include "engine/values/id.h"
#include "game/actors/player/class_kit.h"
#include "game/ground/tile.h"

#include <functional>
#include <vector>

class Projectile;
class TrapCircle;

// The special rules of rangers: the arrows of all bow skills, traps, and temporary bonuses from skills.
//
// Source files: ranger_kit.cpp (haste, calm, arrows), _traps.
class RangerKit : public ClassKit {
public:
    static constexpr double TILE = TILE_PX;
    static constexpr double ARROW_SPEED = 13;  // tiles/s
    static constexpr double ARROW_RADIUS = 4;  // px, at size 1
    static constexpr double TWIN_MULT = 0.5, TWIN_ANGLE = 0.18;

    explicit RangerKit(Player* hero);
    ~RangerKit() override;

    // --- called by the hero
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

    // --- called by the skills of rangers
    using ArrowHit = std::function<void(Actor* enemy, Vec2 at)>;
    bool has_bow() const;
    Projectile* arrow(Vec2 dir, double range_tiles, ArrowHit on_hit, Id trail = {}, double size = 1,
                      bool pierce = false, double speed_k = 1, Vec2 from = NOWHERE);
    double hit(Actor* enemy, double mult, double knock, Vec2 dir, bool force_crit = false, double extra_crit = 0,
               double gear = 1);
    void gale(double seconds, double move_pct);  // starts a bonus on the walking speed, in percent
    void focus(double seconds, double mult);     // starts a bonus on the attack speed; `mult`: factor
    // Adds a stack that raises the attack speed by the share `step` for `keep` s, up to the factor `most`.
    void ramp_add(double step, double most, double keep);
    double calm_shot();  // counts shots from the same place; returns this one's damage factor
    void shoot_sound(double db = 0);
    void hit_sound(bool heavy = false, double db = 0);
    double gale_gear() const;              // damage factor of the gear effect "gale_power"
    double pierce_ramp(int passed) const;  // damage factor for an arrow that has passed through `passed` enemies
    int volley_extra() const;              // additional arrows of a volley, from gear
    double charge_cut() const;             // reduction of the charging time, percent
    double pv(Id passive, Id key) const;   // the hero's `pval()`; 0 if the passive isn't learned
    double weapon_avg() const;

    // --- traps
    void add_trap(Vec2 at, double radius, double slow, double seconds);
    bool in_trap(const Actor* enemy) const { return _trap_of(enemy); }
    void trap_burst(Actor* enemy);      // gear effect: the trap around the enemy explodes
    void rune_pillar(Actor* enemy);     // gear effect: a pillar of light hits the enemy if it is in a trap
    void seal_burst(TrapCircle* trap);  // gear effect: a trap explodes when it ends

private:
    double _gale_left() const;
    double _focus_left() const;
    int _ramp_stacks() const;
    int _calm_stacks() const;
    double _hunter_mult(const Actor* enemy) const;
    bool _in_own_trap() const;
    TrapCircle* _trap_of(const Actor* enemy) const;

    double _gale_until = 0, _gale_move = 0;  // bonus on the walking speed: game time of its end, percent
    double _focus_until = 0, _focus_mult = 1;
    std::vector<Ref<TrapCircle>> _traps;  // oldest first
    bool _crit_next = false;
    double _crit_add = 0, _hit_gear = 1;
    int _calm = 0;
    Vec2 _calm_at = NOWHERE;
    int _ramp = 0;
    double _ramp_step = 0.3, _ramp_max = 6, _ramp_keep = 2, _ramp_at = -1000;
};
