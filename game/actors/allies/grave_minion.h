#pragma once
#include "game/actors/allies/minion.h"

class Player;

// A kind of `GraveMinion`.
struct GraveKind : MinionKind {
    std::string name;
    int cap = 1;        // how many may exist at once
    double last = 10;   // lifetime, s
    double life_x = 1;  // its life, as a factor on the hero's, before bonuses
    // Its damage is `dmg_x` times one of these: "life" (the hero's life), "self" (its own life), "spear" (the damage of
    // the hero's bone spear), "spell" (the hero's spell damage).
    Id dmg_of;
    double dmg_x = 1;
    double armor_x = 0;  // its armour, as a factor on the hero's; 0: by its level, as for other minions
    Vec2 icon;           // px; upper left corner of its portrait (16 x 16 px) in its texture
};

// A minion that certain gear effects summon for a necromancer. It has a short lifetime, and each kind fights in its own
// way.
class GraveMinion : public Minion {
public:
    static const std::vector<GraveKind> GRAVE;
    static const GraveKind& grave(Id kind);
    static int count(Id kind);  // how many of this kind exist now
    // Returns the life and the damage of a new minion of this kind.
    static std::pair<double, double> roll(Id kind, Player* hero);

    GraveMinion* setup_grave(Id kind, Player* hero);
    // Summons a minion at the position `at`, or beside the hero if `at` is NOWHERE. If `strength` is above 1, it is a
    // factor on the minion's life and damage.
    static GraveMinion* call(Id kind, Player* hero, double strength, Vec2 at = NOWHERE);

protected:
    void _ready() override;
    void _tick_timers(double delta) override;
    Vec2 _fight() override;
    bool _busy() const override { return _swing > 0; }
    bool _leads() const override { return !_ranged(); }
    void _land_swing() override;
    double _interval() const override;
    Hit _roll(double factor = 1) const override;
    void _on_died() override;

private:
    bool _ranged() const { return kind == "lich"_id || kind == "skel_mage"_id || kind == "bone_dragon"_id; }
    double _hit(Actor* enemy, double factor = 1);
    Vec2 _melee();
    Vec2 _charge_step();
    void _knight_taunt();
    void _sweep();
    Vec2 _shoot();
    void _bolt(int projectile_kind, Vec2 dir, int pierces, std::function<void(Actor*, Vec2)> on_hit);
    void _mage_bolt(Vec2 dir);
    void _arc_from(Actor* struck);
    void _nova(const std::vector<Actor*>& near);
    void _breath(Vec2 dir);
    Vec2 _banshee();
    void _scream(double r);
    Vec2 _wraith();

    const GraveKind* _grave = nullptr;
    double _own_armor = -1;  // armour from `GraveKind::armor_x`; negative: the armour depends on its level
    double _charge = -1;     // s until the death knight's charge ends; negative: no charge
    double _charge_cd = 0;   // s until it can charge again
    double _knight_t = 0;    // s until it can taunt again
    Vec2 _charge_dir;
    RefSet<Actor> _charged;  // enemies that this charge has hit
    int _elem_i = 0;         // bolts that the skeleton mage has shot; their elements take turns
    bool _exploded = false;
};
