#pragma once
#include "engine/tree/object.h"
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <functional>
#include <string>
#include <vector>

class Actor;
class Monster;
class Player;
class Projectile;
class Skill;
struct StatusEntry;

// What only rangers have: the arrows of all bow skills, their traps, and the haste and calm that
// come and go with them.
class RangerKit : public Object {
public:
    static constexpr double TILE = 32;                       // px
    static constexpr double ARROW_SPEED = 13;                // tiles/s
    static constexpr double TWIN_MULT = 0.5, TWIN_ANGLE = 0.18;

    explicit RangerKit(Player* hero) : p(hero) {}
    Player* p;

    // --- asked by the hero
    void reset() {}
    bool evade(Vec2 from, bool pierce) { return false; }
    double move_mult() const { return 1; }
    double speed_pre() const { return 1; }                   // before the cap of attack speed
    double speed_mult() { return 1; }                        // past it
    bool take_crit() const { return false; }
    double crit_add() const { return 0; }
    double gear_mult() const { return 1; }
    void on_action(Skill* skill) {}
    void status(std::vector<StatusEntry>& list) const {}
    void marks_on(const Monster* monster, std::vector<StatusEntry>& list) const {}

    // --- asked by the bow skills
    using ArrowHit = std::function<void(Actor* enemy, Vec2 at)>;
    bool has_bow() const;
    Projectile* arrow(Vec2 dir, double range_tiles, ArrowHit on_hit, const std::string& trail = "", double size = 1,
                      bool pierce = false, double speed_k = 1);
    double hit(Actor* enemy, double mult, double knock, Vec2 dir, bool force_crit = false, double extra_crit = 0, double gear = 1);
    void gale(double seconds, double move_pct) {}
    void focus(double seconds, double mult) {}
    void ramp_add(double step, double most, double keep) {}
    double calm_shot() { return 1; }
    void shoot_sound(double db = -6);
    void hit_sound(bool heavy = false, double db = -6);
    double precise_gear() const { return 1; }
    double gale_gear() const { return 1; }
    double pierce_ramp(int passed) const { return 1; }
    int volley_extra() const { return 0; }
    void wind_blade(Vec2 dir) {}
    double charge_cut() const { return 0; }                  // percent
    double pv(Id passive, Id key) const;                     // 0 while it isn't learned

    // --- traps
    void add_trap(Vec2 at, double radius, double slow, double seconds) {}
    bool in_trap(const Actor* enemy) const { return false; }
    void trap_burst(Actor* enemy) {}
    void rune_pillar(Actor* enemy) {}
};
