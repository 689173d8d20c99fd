#pragma once
#include "engine/tree/object.h"
#include "engine/values/geometry.h"

#include <memory>
#include <vector>

class Actor;
class Monster;
class Player;
class Skill;
class Spell;
struct StatusEntry;

// The special rules of the hero's class, apart from its skills. `Player` owns one kit. It calls the `on_...`
// functions when something happens, and uses the other functions as factors in its own formulas. A subclass
// overrides the functions that its class needs.
class ClassKit : public Object {
public:
    static std::unique_ptr<ClassKit> make(Player* hero);  // creates the kit of the hero's class
    explicit ClassKit(Player* hero) : hero(hero) {}
    Player* hero;

    virtual void tick(double delta) {}
    virtual void reset() {}  // called when the hero dies
    virtual void on_action(const Skill* skill) {}
    virtual void on_cast(const Spell* spell) {}
    virtual void on_hand_change() {}
    // Called once for each swing that has hit at least one enemy.
    virtual void on_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir) {}
    // Called for each monster that dies near the hero, whatever killed it.
    virtual void on_kill() {}
    virtual void status(std::vector<StatusEntry>& list) const {}  // adds the hero's status icons
    // Adds the status icons that this class puts on a monster.
    virtual void monster_status(const Monster* monster, std::vector<StatusEntry>& list) const {}

    // --- factors for the hit that the hero is dealing now
    virtual bool take_crit() { return false; }     // true: this hit is critical; may use up the effect
    virtual double crit_add() const { return 0; }  // added to the critical multiplier
    // Factor that is limited together with the factors of gear (see soft_cap.h).
    virtual double gear_mult() const { return 1; }
    virtual double weapon_mult() const { return 1; }  // factor on damage with the weapon
    // Factor on damage of that spell.
    virtual double spell_mult(const Skill* source) const { return 1; }

    virtual double move_mult() const { return 1; }                // factor on the walking speed
    virtual double speed_pre() const { return 1; }                // attack speed factor, before the cap
    virtual double speed_mult() { return 1; }                     // attack speed factor, after the cap
    virtual bool evade(Vec2 from, bool pierce) { return false; }  // true: the hero evades this attack
    virtual double hurt_mult() const { return 1; }                // factor on the damage that the hero takes
};
