#pragma once
#include "engine/canvas/picture.h"
#include "engine/values/color.h"
#include "engine/values/id.h"
#include "game/actors/player/class_kit.h"

#include <unordered_map>
#include <utility>
#include <vector>

class DemonDecoy;
class FxLight;
class Node2D;

// What only demon hunters have: the moment of safety in a blink, scars that burst, the shape of
// the demon, and the fire around it.
//
// Sources: demon_kit.cpp (blinks, dodge, scars, rifts), _form (the demon and its sword), _fire
// (the aura, fel fire, trails).
class DemonKit : public ClassKit {
public:
    static constexpr Color BLINK_COLOR{0.55, 1.0, 0.35};
    static constexpr Color FORM_TINT{0.75, 1.0, 0.6};
    static constexpr Color FEL_COLOR{0.55, 1.0, 0.35};
    static constexpr double FORM_CD[3] = {0, 0.15, 0.3};     // by the level of "form_cd"

    explicit DemonKit(Player* hero);
    ~DemonKit() override;

    // --- asked by the hero
    void tick(double delta) override;
    void reset() override;
    bool evade(Vec2 from, bool pierce) override;
    bool take_crit() override;                               // after a blink
    double gear_mult() const override;                       // with the strength he took from others
    double blow_mult() const override { return form_mult(); }
    double move_mult() const override;
    double hurt_mult() const override;
    void on_kill() override;
    void on_hand_change() override;
    void status(std::vector<StatusEntry>& list) const override;
    void scars_on(const Monster* monster, std::vector<StatusEntry>& list) const override;

    // --- blinks
    double blink_left = 0;                                   // s
    void blink(double seconds) { blink_left = std::max(blink_left, seconds); }
    void on_blink(Vec2 from, Vec2 to = NOWHERE);
    void blink_echo(Vec2 a, Vec2 b, double mult);
    static std::vector<Actor*> in_lane(Vec2 a, Vec2 b, double width);
    int extra_charges() const;
    void gain_steal(double share, double seconds);
    double dodge_pct() const;
    double pv(Id passive, Id key) const;                     // pval of the hero, but 0 while it isn't learned

    // --- scars
    void add_scar(Actor* target, double per);
    int detonate(Actor* target, double mult = 1);            // the layers that burst
    std::pair<int, double> scar_status(const Actor* target) const;      // layers, s left

    // --- the demon's shape
    double form_left = 0;                                    // s
    bool form_on() const { return form_left > 0; }
    double form_mult() const;
    void start_form(double seconds);
    void end_form(bool natural = false);

    // --- fire
    bool immolate_on = false;
    void set_immolate(bool on);
    double immolate_radius() const;                          // px
    double burn_amount(double seconds) const;
    double fel_amount(double seconds) const;
    void fire_trail(Vec2 a, Vec2 b);
    void fel_fire(Actor* target);

private:
    friend class VoidRift;
    int _scar_max() const;
    void _open_rift(Vec2 at);
    double _rift_amount() const;
    void _wear(const Texture& base, const std::unordered_map<Id, Texture>& poses);
    void _shell_burst();
    void _end_blast();
    void _tick_aura(double delta);
    void _pulse();
    double _fire_bonus() const;
    double _soul_left() const;
    double _soul_mult() const;

    int _hand_changes = 0;                                   // since the last blow with both
    double _swift_left = 0;                                  // s
    double _crit_until = 0, _dodge_until = 0;                // game time
    bool _crit_next = false;                                 // scars burst: that blow is a crit
    double _steal = 0, _steal_until = 0;                     // a share; game time
    Ref<DemonDecoy> _decoy;
    std::vector<Ref<Node2D>> _rifts;                         // the oldest first

    double _extended = 0;                                    // s that kills have added to this form
    Texture _human_base, _human_back;
    std::unordered_map<Id, Texture> _human_poses;
    double _human_height = 0, _human_art = 0, _human_shadow = 0;
    Ref<FxLight> _form_light;
    Ref<Node2D> _sword, _flames;

    double _pulse_t = 0;                                     // s
    int _soul = 0;
    double _soul_at = 0;                                     // game time
};
