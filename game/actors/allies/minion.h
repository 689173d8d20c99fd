#pragma once
#include "game/actors/allies/ally.h"

class Skill;
class WeaponRig;

// A kind of raised dead.
struct MinionKind {
    Id id;
    std::string texture;
    double art_height = 29;                         // px
    std::string part;                               // what it holds; empty: nothing
    Vec2 grip, hand{6, -12};
    double idle = 0;                                // degrees
    double reach = 0;                               // px between the bodies
    double range = 0, keep = 0;                     // tiles
    double interval = 1;                            // s between blows
    double speed = 100;                             // px/s
    double armor = 0;                               // for each level of the hero
    double radius = 6, shadow = 14;                 // px
    Color tint;
};

// The raised dead: skeletons, the bone golem, risen bodies, rot babes. Whoever raises one fixes
// its life and its damage; the hero gives crits and power at every blow. With him they fall.
class Minion : public Ally {
public:
    static constexpr Color TINT{0.8, 1.0, 0.82};
    static constexpr Color STONE{0.62, 0.62, 0.66};
    static const std::vector<MinionKind> KINDS;
    static const MinionKind& def(Id kind);

    Id kind = "warrior";
    const MinionKind* kdef = nullptr;
    Skill* skill = nullptr;                         // the one that raised it, if any; the hero's, and it falls with him
    double dmg = 5;
    double armor = 0;
    double lifetime = -1;                           // s; less than 0: for good
    int64_t born = 0;                               // ms
    WeaponRig* rig = nullptr;
    double interval = 1;
    bool grown = false;                             // a giant of stone
    bool sacrificed = false;

    Minion* setup(Id kind, Skill* skill, double life_max, double dmg, double lifetime = -1);
    void apply(double life_max, double dmg);        // the hero's stats changed
    void collapse();                                // ends it at once, without what its death may set off
    void grow_up();
    bool on_screen() const;
    void hurt(const Strike& strike) override;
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
    Color _number_color(const Blow&) const override { return {0.75, 1, 0.75}; }
    virtual void _land_swing();
    virtual double _interval() const;
    virtual Hit _roll(double factor = 1) const;
    bool _killed() const;                           // it didn't simply collapse, and not in a town
    double _power() const;
    void _taunt_around(double range, double seconds, bool& heard);

    double _attack_t = 0;                           // s until the next blow
    double _swing = -1;                             // s until it lands; less than 0: none
    bool _collapsing = false;

private:
    bool _crowned() const;                          // a warrior with a shield
    Vec2 _archer();
    void _arrow(Vec2 dir);
    void _volley_wave();
    void _howl();
    void _golem_taunt();
    void _start_thunder();
    void _land_thunder();

    // What gear makes of its death (minion_death.cpp).
    void _death_procs();
    bool _stone_rise();
    void _rebirth();
    void _roll_call();
    void _come_back(bool as_giant, Ref<Node2D> statue);

    Ref<Node2D> _shield;
    int _howl_n = 0;
    double _taunt_t = 1, _skill_t = 1.5;            // s
    int _volley = 0;                                // waves still to come
    double _volley_t = 0;
    Vec2 _volley_dir;
    double _thunder = -1;
};
