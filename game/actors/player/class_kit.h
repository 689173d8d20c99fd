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
// functions when the event in their name happens, and uses the results of most others in its own formulas. A subclass
// overrides the functions that its class needs.
class ClassKit : public Object {
public:
    static std::unique_ptr<ClassKit> make(Player* hero);  // creates the kit of the hero's class
    explicit ClassKit(Player* hero) : hero(hero) {}
    Player* hero;

    virtual void tick(double delta) {}
    virtual void reset() {}                        // called when the hero dies
    virtual void on_action(const Skill* skill) {}  // a skill begins
    virtual void on_cast(const Spell* spell) {}    // a spell begins; called after `on_action()`
    virtual void on_hand_change() {}               // the hero, who holds two weapons, changes to the other one
    // A swing by a basic attack or the skill "frenzy" has hit these enemies. `mult`: damage factor of the swing.
    virtual void on_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir) {}
    virtual void on_kill() {}                                     // a monster near the hero died, whatever killed it
    virtual void status(std::vector<StatusEntry>& list) const {}  // adds the hero's status icons
    // Adds the status icons that the hero's class puts on a monster.
    virtual void monster_status(const Monster* monster, std::vector<StatusEntry>& list) const {}

    // --- for each hit with the weapon
    virtual bool take_crit() { return false; }        // true: the hit is critical; a call can use up the bonus
    virtual double crit_add() const { return 0; }     // added to the damage factor of critical hits
    virtual double gear_mult() const { return 1; }    // damage factor to which the soft cap applies (see soft_cap.h)
    virtual double weapon_mult() const { return 1; }  // damage factor without a cap

    // --- other factors
    virtual double spell_mult(const Skill* source) const { return 1; }  // factor on the damage of the spell `source`
    virtual double move_mult() const { return 1; }                      // factor on the walking speed
    virtual double speed_pre() const { return 1; }                      // factor on the attack speed, before its cap
    virtual double speed_mult() { return 1; }                           // factor on the attack speed, after its cap
    virtual double hurt_mult() const { return 1; }  // factor on the damage of enemies' hits on the hero

    virtual bool evade(Vec2 from, bool pierce) { return false; }  // true: an attack from `from` misses the hero
};
