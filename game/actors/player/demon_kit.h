#pragma once
#include "engine/canvas/texture.h"
#include "engine/values/color.h"
#include "engine/values/id.h"
#include "game/actors/player/class_kit.h"

#include <unordered_map>
#include <utility>
#include <vector>

class DemonDecoy;
class FxLight;
class Node2D;

// The special rules of demon hunters: blinks (short teleports), dodging, the demon form and fire. Their skills also
// put scars on enemies, which are stacks that explode together.
//
// Source files: demon_kit.cpp (blinks, dodging, scars, rifts), demon_kit_form.cpp (the demon form and its sword) and
// demon_kit_fire.cpp (the immolation aura, fel fire, burning trails).
class DemonKit : public ClassKit {
public:
    static constexpr Color BLINK_COLOR{0.55, 1.0, 0.35};
    static constexpr Color FORM_TINT{0.75, 1.0, 0.6};
    static constexpr Color FEL_COLOR{0.55, 1.0, 0.35};
    // The gear effect "form_cd" shortens the cooldown of the demon form by these shares, at its levels 0, 1 and 2.
    static constexpr double FORM_CD[3] = {0, 0.15, 0.3};

    explicit DemonKit(Player* hero);
    ~DemonKit() override;

    // --- called by the hero
    void tick(double delta) override;
    void reset() override;
    bool evade(Vec2 from, bool pierce) override;
    // Hits of exploding scars are critical, and with "blink_crit" also the first hit shortly after a blink.
    bool take_crit() override;
    double gear_mult() const override;  // the damage factor from `gain_steal()`
    double weapon_mult() const override { return form_mult(); }
    double move_mult() const override;
    double hurt_mult() const override;
    void on_kill() override;
    void on_hand_change() override;
    void status(std::vector<StatusEntry>& list) const override;
    void monster_status(const Monster* monster, std::vector<StatusEntry>& list) const override;

    // --- blinks
    double blink_left = 0;  // s during which the hero evades attacks that don't pierce
    void blink(double seconds) { blink_left = std::max(blink_left, seconds); }
    // Call it for each blink. It triggers the gear effects and passive skills that react to one.
    void on_blink(Vec2 from, Vec2 to = NOWHERE);
    // With the gear effect "blink_echo", the enemies between a and b are hit again a moment later.
    void blink_echo(Vec2 a, Vec2 b, double mult);
    // Returns the enemies whose bodies are within `width` px of the line from a to b.
    static std::vector<Actor*> in_lane(Vec2 a, Vec2 b, double width);
    int extra_charges() const;                      // charges that gear adds to the skill "void_step"
    void gain_steal(double share, double seconds);  // a damage bonus for weapon hits; `share`: 0.1 for 10 %
    double dodge_pct() const;                       // chance to evade an attack while `blink_left` is 0, percent
    double pv(Id passive, Id key) const;            // the hero's `pval()`; 0 if he hasn't learned this passive skill

    // --- scars
    // Adds a scar to the target. When it has the maximum number, its scars explode. `per`: damage factor of each scar.
    void add_scar(Actor* target, double per);
    int detonate(Actor* target, double mult = 1);  // lets the target's scars explode; returns their number
    // Returns the number of scars, and the seconds until they disappear.
    std::pair<int, double> scar_status(const Actor* target) const;

    // --- demon form
    double form_left = 0;  // s until the hero takes his own form again
    bool form_on() const { return form_left > 0; }
    double form_mult() const;  // damage factor of the form; 1 in his own form
    void start_form(double seconds);
    void end_form(bool natural = false);  // `natural`: true if the time of the form is over, false if he died

    // --- fire
    bool immolate_on = false;  // the immolation aura, a ring of flames around the hero, is on
    void set_immolate(bool on);
    double immolate_radius() const;            // px
    double burn_amount(double seconds) const;  // damage of the immolation aura in that time
    double fel_amount(double seconds) const;   // damage of fel fire in that time
    void fire_trail(Vec2 a, Vec2 b);           // sets the ground between a and b on fire
    void fel_fire(Actor* target);              // starts fel fire on an enemy, or renews it

private:
    friend class VoidRift;
    int _scar_max() const;
    void _open_rift(Vec2 at);
    double _rift_amount() const;
    void _set_textures(const Texture& base, const std::unordered_map<Id, Texture>& poses);
    void _shell_burst();
    void _end_blast();
    void _tick_aura(double delta);
    void _burn_around();
    double _fire_bonus() const;
    double _soul_left() const;
    double _soul_mult() const;

    int _hand_changes = 0;                     // skills used since the last one with both weapons (`on_hand_change()`)
    double _swift_left = 0;                    // s during which he walks faster after a blink
    double _crit_until = 0, _dodge_until = 0;  // game time at which bonuses after a blink end
    bool _crit_next = false;                   // true while scars explode: their hit is critical
    double _damage_bonus = 0;                  // bonus from `gain_steal()`, as a share
    double _damage_bonus_until = 0;            // game time at which that bonus ends
    Ref<DemonDecoy> _decoy;
    std::vector<Ref<Node2D>> _rifts;  // oldest first

    double _form_extension = 0;  // s that kills have added to the current demon form
    // The hero's own look, which is restored after the demon form.
    Texture _human_base, _human_back;
    std::unordered_map<Id, Texture> _human_poses;
    double _human_height = 0, _human_art = 0, _human_shadow = 0;
    Ref<FxLight> _form_light;
    Ref<Node2D> _sword, _flames;

    double _pulse_in = 0;   // s until the immolation aura hits again
    int _soul_stacks = 0;   // stacks of the gear effect "soul_burn", each a damage bonus
    double _soul_time = 0;  // game time of the latest hit that added or renewed stacks
};
