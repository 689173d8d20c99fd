#pragma once
#include "engine/values/id.h"
#include "game/actors/player/class_kit.h"
#include "game/ground/tile.h"

#include <functional>
#include <vector>

class Projectile;
class TrapCircle;

// The special rules of rangers: arrows, traps, and temporary bonuses from skills. Traps are in ranger_kit_traps.cpp.
class RangerKit : public ClassKit {
public:
    static constexpr double TILE = TILE_PX;
    static constexpr double ARROW_SPEED = 13;  // tiles/s
    static constexpr double ARROW_RADIUS = 4;  // px; for an arrow of size 1, see `arrow()`
    // Damage factor and angle (radians) of the two side arrows of the gear effect "twin_hard".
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
    // Shoots an arrow. `on_hit` is called for each enemy that it hits and deals the damage, usually by `hit()`.
    Projectile* arrow(Vec2 dir, double range_tiles, ArrowHit on_hit, Id trail = {}, double size = 1,
                      bool pierce = false, double speed_k = 1, Vec2 from = NOWHERE);
    // Deals the damage of an arrow and returns what the enemy took. `mult`: factor on the weapon's damage; `gear`: a
    // further factor, to which the soft cap applies; `extra_crit`: added to the damage factor of a critical hit.
    double hit(Actor* enemy, double mult, double knock, Vec2 dir, bool force_crit = false, double extra_crit = 0,
               double gear = 1);
    void gale(double seconds, double move_pct);  // starts a bonus on the walking speed, in percent
    void focus(double seconds, double mult);     // starts a bonus on the attack speed; `mult`: factor
    // Adds a stack, which raises the attack speed by the share `step`, up to the factor `most`. All stacks end `keep` s
    // after the latest call, or when the hero uses a skill other than "precise_shot".
    void ramp_add(double step, double most, double keep);
    // Call it for each precise shot. Returns the damage factor of the passive skill "calm", which grows with the number
    // of shots from the same place.
    double calm_shot();
    void shoot_sound(double db = 0);
    void hit_sound(bool heavy = false, double db = 0);
    double gale_gear() const;              // damage factor of the gear effect "gale_power"
    double pierce_ramp(int passed) const;  // damage factor of "pierce_ramp" after `passed` hits by the same arrow
    int volley_extra() const;              // arrows that gear adds to a volley
    double charge_cut() const;             // reduction of the time to draw the bow, percent
    double pv(Id passive, Id key) const;   // the hero's `pval()`; 0 if he hasn't learned this passive skill
    double weapon_avg() const;

    // --- traps
    void add_trap(Vec2 at, double radius, double slow, double seconds);
    bool in_trap(const Actor* enemy) const { return _trap_of(enemy); }
    // These three do nothing without the gear effect of the same name. The first two have a cooldown in each trap.
    void trap_burst(Actor* enemy);      // if the enemy stands in a trap, an explosion hits the enemies in that trap
    void rune_pillar(Actor* enemy);     // if the enemy stands in a trap, a pillar of light hits it and others near it
    void seal_burst(TrapCircle* trap);  // lets a trap that ends explode

private:
    double _gale_left() const;
    double _focus_left() const;
    int _ramp_stacks() const;
    int _calm_stacks() const;
    double _hunter_mult(const Actor* enemy) const;
    bool _in_own_trap() const;
    TrapCircle* _trap_of(const Actor* enemy) const;

    double _gale_until = 0, _gale_move = 0;    // bonus on the walking speed: game time of its end, percent
    double _focus_until = 0, _focus_mult = 1;  // bonus on the attack speed: game time of its end, factor
    std::vector<Ref<TrapCircle>> _traps;       // oldest first
    // Parameters of the running `hit()`. take_crit(), crit_add() and gear_mult() return them.
    bool _crit_next = false;
    double _crit_add = 0, _hit_gear = 1;
    int _calm = 0;            // shots from `_calm_at`, as counted by `calm_shot()`
    Vec2 _calm_at = NOWHERE;  // where the hero stood at the latest of these shots
    int _ramp = 0;            // stacks from `ramp_add()`
    // The latest parameters of `ramp_add()`, and the game time of that call.
    double _ramp_step = 0.3, _ramp_max = 6, _ramp_keep = 2, _ramp_at = -1000;
};
