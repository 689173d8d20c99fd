#pragma once
#include "game/actors/allies/ally.h"
#include "game/actors/echo_strike.h"
#include "game/actors/elem_ward.h"
#include "game/bodies/weapon_rig.h"
#include "game/core/stat_block.h"

struct MercKind;

// The mercenary whom the hero has hired: a guard, an archer or a mage, who wears gear. When he has no life left, he
// lies on the ground and can be revived for gold. `MercDefs` has the rules for hiring him.
class Merc : public Ally {
public:
    Id kind = "guard";
    const MercKind* kdef = nullptr;
    StatBlock stats;
    WeaponRig* rig = nullptr;
    double dmg_min = 1, dmg_max = 3, crit = 0.05, crit_mult = 1.5;
    double interval = 1;  // s between attacks
    double armor = 0;
    double block = 0;  // chance to block a hit, percent

    // `equipped` belongs to `Items` and must live as long as the mercenary. Call `apply_equipment()` when it changes.
    Merc* setup(Id kind, int level, const Equipment& equipped);
    void apply_equipment();
    void revive();
    double resist(Id elem) const { return _ward.resist(stats, elem); }
    void on_hit(Actor* enemy, double dealt) override;
    void hurt(const EnemyHit& hit) override;

protected:
    void _ready() override;
    Vec2 _fight() override;
    bool _busy() const override { return _swing > 0 || (_volley > 0 && target); }
    bool _leads() const override { return kind == "guard"_id; }
    void _tick_timers(double delta) override;
    void _on_died() override;
    Color _number_color(const Hit&) const override { return {1, 0.62, 0.45}; }

private:
    Hit _roll(double factor = 1) const;
    double _hit(Actor* enemy, double factor = 1);
    void _say(const std::string& text, Color color) const;
    bool _enemy_within(double range) const { return _nearest && !_nearest->dead && distance_to(_nearest) <= range; }
    Vec2 _guard();
    Vec2 _archer();
    Vec2 _mage();
    void _land_swing();
    void _taunt();
    void _arrow(double factor = 1, bool pin = false);
    bool _hop();
    void _nova();
    bool _blink();

    const Equipment* _equipped = nullptr;
    double _attack_t = 0;       // s until the next attack
    double _cd[3] = {0, 0, 0};  // cooldowns in s, in the order of `MercKind::skills`
    double _swing = 0;          // s until the swing hits; 0: no swing
    bool _bash = false;         // the current swing stuns
    int _volley = 0;            // arrows of the volley still to shoot
    double _volley_t = 0;       // s until the next arrow of the volley
    std::string _look;          // path of his weapon's texture
    ElemWard _ward;
    EchoStrike _echo;
};
