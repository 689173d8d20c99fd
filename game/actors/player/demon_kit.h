#pragma once
#include "engine/tree/object.h"
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <utility>
#include <vector>

class Actor;
class Monster;
class Player;
struct StatusEntry;

// What only demon hunters have: the moment of safety in a blink, scars that burst, the shape of
// the demon, and the fire around it.
class DemonKit : public Object {
public:
    static constexpr Color BLINK_COLOR{0.55, 1.0, 0.35};
    static constexpr Color FORM_TINT{0.75, 1.0, 0.6};
    static constexpr Color FEL_COLOR{0.55, 1.0, 0.35};
    static constexpr double DODGE_CAP = 60;                  // percent
    static constexpr double FORM_CD[3] = {0, 0.15, 0.3};     // by the level of "form_cd"

    explicit DemonKit(Player* hero) : p(hero) {}
    Player* p;

    // --- asked by the hero
    void tick(double delta) {}
    void reset() {}
    bool evade(Vec2 from, bool pierce) { return false; }
    bool take_blink_crit() { return false; }
    double skill_mult() const { return 1; }
    double move_mult() const { return 1; }
    double hurt_mult() const { return 1; }
    void on_hit(Actor* target, double dealt) {}
    void on_damaged() {}
    void on_kill(Monster* monster) {}
    void status(std::vector<StatusEntry>& list) const {}
    void marks_on(const Monster* monster, std::vector<StatusEntry>& list) const {}

    // --- blinks
    double blink_left = 0;                                   // s
    void blink(double seconds) { blink_left = std::max(blink_left, seconds); }
    void on_blink(Vec2 from, Vec2 to) {}
    void blink_echo(Vec2 a, Vec2 b, double mult) {}
    static std::vector<Actor*> in_lane(Vec2 a, Vec2 b, double width);
    int extra_charges() const { return 0; }
    void gain_steal(double share, double seconds) {}
    double pv(Id passive, Id key) const;                     // 0 while it isn't learned

    // --- scars
    void add_scar(Actor* target, double per) {}
    int detonate(Actor* target, double mult = 1) { return 0; }
    std::pair<int, double> scar_status(const Actor* target) const { return {0, 0}; }      // layers, s left

    // --- the demon's shape
    double form_left = 0;                                    // s
    bool form_on() const { return form_left > 0; }
    double form_mult() const { return 1; }
    void start_form(double seconds) { form_left = seconds; }
    void end_form(bool natural = false) { form_left = 0; }

    // --- fire
    bool immolate_on = false;
    void set_immolate(bool on) { immolate_on = on; }
    double immolate_radius() const { return 0; }             // px
    double burn_amount(double seconds) const { return 0; }
    void fire_trail(Vec2 a, Vec2 b) {}
    void fel_fire(Actor* target) {}
};
