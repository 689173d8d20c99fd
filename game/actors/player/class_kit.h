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

// What a class has beside its skills. The hero tells it his moments and asks it for its part of his formulas; it
// answers to those that concern it.
class ClassKit : public Object {
public:
    static std::unique_ptr<ClassKit> make(Player* hero);               // class_kits.cpp
    explicit ClassKit(Player* hero) : p(hero) {}
    Player* p;

    virtual void tick(double delta) {}
    virtual void reset() {}                                            // he died
    virtual void on_action(const Skill* skill) {}
    virtual void on_cast(const Spell* spell) {}
    virtual void on_hand_change() {}
    virtual void on_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir) {}       // a whole swing that hit
    virtual void on_kill() {}                                          // near him, whoever struck
    virtual void status(std::vector<StatusEntry>& list) const {}
    virtual void scars_on(const Monster* monster, std::vector<StatusEntry>& list) const {}

    // --- of a blow that is being dealt
    virtual bool take_crit() { return false; }                         // true: it is one; may use something up
    virtual double crit_add() const { return 0; }                      // to its multiplier
    virtual double gear_mult() const { return 1; }                     // softened with his gear's
    virtual double blow_mult() const { return 1; }
    virtual double spell_mult(const Skill* source) const { return 1; }

    virtual double move_mult() const { return 1; }
    virtual double speed_pre() const { return 1; }                     // of his attacks, before their cap
    virtual double speed_mult() { return 1; }                          // past it
    virtual bool evade(Vec2 from, bool pierce) { return false; }
    virtual double hurt_mult() const { return 1; }
};
