#pragma once
#include "game/actors/allies/ally.h"

class Skill;
class WeaponRig;

// A kind of minion.
struct MinionKind {
    Id id;
    std::string texture;
    double art_height = 29;  // px
    std::string part;        // weapon part it holds; empty: none
    Vec2 grip, hand{6, -12};
    double idle = 0;   // degrees
    double reach = 0;  // px between its body and the target's at which a melee attack hits
    // In tiles. `range`: how far it shoots; `keep`: it backs off from enemies nearer than 70 % of that.
    double range = 0, keep = 0;
    double interval = 1;             // s between attacks
    double speed = 100;              // px/s
    double armor = 0;                // per level of the hero
    double radius = 6, shadow = 14;  // px
    Color tint;
};

// A minion of the necromancer: a skeleton, the bone golem, a revived monster or a rot babe. The spell that
// creates the minion sets its life and damage. The hero's critical chance and damage factors apply to each of
// its hits. All minions collapse when the hero dies.
class Minion : public Ally {
public:
    static constexpr Color TINT{0.8, 1.0, 0.82};
    static constexpr Color STONE{0.62, 0.62, 0.66};
    static const std::vector<MinionKind> KINDS;
    static const MinionKind& def(Id kind);

    Id kind = "warrior";
    const MinionKind* kdef = nullptr;
    Skill* skill = nullptr;  // skill that created it, or null; owned by the hero
    double dmg = 5;
    double armor = 0;
    double lifetime = -1;  // lifetime left, s; negative: unlimited
    int64_t born = 0;      // time of its creation, ms
    WeaponRig* rig = nullptr;
    double interval = 1;
    bool grown = false;  // it has come back as a stone giant, see `grow_up()`
    bool sacrificed = false;

    Minion* setup(Id kind, Skill* skill, double life_max, double dmg, double lifetime = -1);
    void apply(double life_max, double dmg);  // takes new base values after the hero's stats changed
    void collapse();                          // removes it at once, without the gear effects that a death has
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
    bool _busy() const override { return _swing >= 0 || _volley > 0 || _thunder >= 0; }
    bool _leads() const override { return kind != "archer"_id; }
    void _tick_timers(double delta) override;
    void _on_died() override;
    Color _number_color(const Hit&) const override { return {0.75, 1, 0.75}; }
    virtual void _land_swing();
    virtual double _interval() const;
    virtual Hit _roll(double factor = 1) const;
    bool _was_killed() const;  // true if its death was a real one: not by `collapse()`, and not in a town
    double _hero_power() const;
    void _taunt_around(double range, double seconds, bool& heard);

    double _attack_t = 0;  // s until the next attack
    double _swing = -1;    // s until the swing hits; negative: no swing
    bool _collapsing = false;

private:
    bool _has_shield() const;  // true for a warrior whose hero's gear gives it a shield
    Vec2 _archer();
    void _arrow(Vec2 dir);
    void _volley_wave();
    void _howl();
    void _golem_taunt();
    void _start_thunder();
    void _land_thunder();

    // minion_death.cpp: effects that the hero's gear has when the minion dies
    void _death_effects();
    bool _stone_rise();
    void _rebirth();
    void _roll_call();
    void _return_later(bool as_giant, Ref<Node2D> statue);

    Ref<Node2D> _shield;
    int _howl_n = 0;
    double _taunt_t = 1, _skill_t = 1.5;  // s
    int _volley = 0;                      // waves of arrows still to shoot
    double _volley_t = 0;
    Vec2 _volley_dir;
    double _thunder = -1;
};
