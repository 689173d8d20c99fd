#pragma once
#include "game/actors/allies/ally.h"

class Skill;
class WeaponRig;

// A kind of minion.
struct MinionKind {
    Id id;
    std::string texture;
    double art_height = 29;  // px
    std::string part;        // weapon in its hand; empty: none
    Vec2 grip;               // px: point of the weapon's texture which lies in its hand
    Vec2 hand{6, -12};       // position of its hand, px from its feet
    double idle = 0;         // angle of the weapon while it doesn't attack, degrees
    double reach = 0;        // px between its body and the target's at which a melee attack hits
    double range = 0;        // tiles: it shoots at targets within this range
    double keep = 0;         // tiles: it backs off from a target nearer than 70 % of this distance
    double interval = 1;     // s between attacks
    double speed = 100;      // px/s
    double armor = 0;        // per level of the hero
    double radius = 6;       // px
    double shadow = 14;      // px, width
    Color tint;
};

// A minion of the necromancer: a skeleton, the bone golem, a revived monster, a rot babe or a `GraveMinion`. The skill
// or gear effect that creates it sets its life and damage. The hero's critical chance and the damage factors of his
// gear apply to most of its hits. All minions collapse when the hero dies.
class Minion : public Ally {
public:
    static constexpr Color TINT{0.8, 1.0, 0.82};
    static constexpr Color STONE{0.62, 0.62, 0.66};
    static constexpr double GIANT_LIFE = 2, GIANT_DMG = 1.5;  // factors of a stone giant
    static const std::vector<MinionKind> KINDS;
    static const MinionKind& def(Id kind);

    Id kind = "warrior";
    const MinionKind* kdef = nullptr;
    Skill* skill = nullptr;  // the hero's skill to which it belongs, or null
    double dmg = 5;
    double armor = 0;
    double lifetime = -1;  // s until it collapses; negative: unlimited
    int64_t born = 0;      // time of its creation, ms of `Clock`
    WeaponRig* rig = nullptr;
    double interval = 1;      // s between attacks
    bool grown = false;       // it is a stone giant, see `grow_up()`
    bool sacrificed = false;  // the skill "sacrifice" has removed it

    Minion* setup(Id kind, Skill* skill, double life_max, double dmg, double lifetime = -1);
    void apply(double life_max, double dmg);  // call it when the hero's stats have changed
    void collapse();                          // removes it at once, without most gear effects that react to a death
    void grow_up();                           // turns it into a stone giant: larger, with more life and damage
    bool on_screen() const;
    void hurt(const EnemyHit& hit) override;
    void on_hit(Actor* enemy, double dealt) override;
    void heal(double amount) override;
    static void reset();

protected:
    void _ready() override;
    void _tick(double delta) override;
    Vec2 _fight() override;
    bool _busy() const override { return _swing > 0 || _volley > 0 || _thunder > 0; }
    bool _leads() const override { return kind != "archer"_id; }
    void _tick_timers(double delta) override;
    void _on_died() override;
    Color _number_color(const Hit&) const override { return {0.75, 1, 0.75}; }
    virtual void _land_swing();
    virtual double _interval() const;            // s between attacks, with the hero's bonuses
    virtual Hit _roll(double factor = 1) const;  // a hit with random damage
    bool _was_killed() const;                    // false if it died by `collapse()`, or in a town
    double _hero_power() const;                  // damage factor of the hero's gear
    // Makes all monsters within `range` px attack it, except heavy ones. Sets `heard` to true if there are any.
    void _taunt_around(double range, double seconds, bool& heard);

    double _attack_t = 0;  // s until the next attack
    double _swing = 0;     // s until the swing hits; 0: no swing
    bool _collapsing = false;

private:
    bool _has_shield() const;  // true for a warrior if the hero has the gear effect "skel_shield"
    Vec2 _archer();
    void _arrow(Vec2 dir);
    void _volley_wave();
    void _howl();
    void _golem_taunt();
    void _start_thunder();
    void _land_thunder();

    // minion_death.cpp: gear effects that react to its death
    void _death_effects();
    bool _stone_rise();
    void _rebirth();
    void _roll_call();
    void _return_later(bool as_giant, Ref<Node2D> statue);

    Ref<Node2D> _shield;
    int _howl_n = 0;        // a warrior's melee hits since its latest howl (gear effect "pack_howl")
    double _taunt_t = 1;    // s until the golem can taunt again
    double _skill_t = 1.5;  // s until the golem's thunder or the archer's volley is ready
    int _volley = 0;        // waves of arrows still to shoot
    double _volley_t = 0;   // s until the next wave
    Vec2 _volley_dir;
    double _thunder = 0;  // s until the golem's thunder hits; 0: none
};
