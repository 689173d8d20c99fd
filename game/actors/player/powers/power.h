#pragma once
#include "engine/tree/object.h"
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <algorithm>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class Actor;
class Monster;
class Player;
class Skill;
class Spell;
struct StatusEntry;

// A hit of the hero's, as his gear sees it.
struct HeroHit {
    Actor* target = nullptr;
    bool spell = false;                             // not his weapon's blow
    Id elem;                                        // of a spell; none: physical
    const Skill* source = nullptr;                  // the spell that struck, if it was one of his skills
    bool crit = false;
    double amount = 0, dealt = 0;                   // as it left him, and what of it landed
};

// One power of the hero's gear: what a unique, a set or a runeword does beyond plain numbers. Its
// row in data/items/effects.json holds its words and its numbers. It answers to the moments that
// concern it and leaves the others alone. What changes a single skill, or one rule of a class, stands
// there.
//
// He keeps one object for each power that he has worn. It is asked and told while he wears it, and
// after that for as long as it lasts(): a debt doesn't end with the shirt that made it.
//
// Its strength k (1, more with the higher steps of some sets) makes the extra part of a factor,
// chances, times and reaches grow and cooldowns shrink. Times are those of the game, in s: a pause
// stops them.
class Power : public Object {
public:
    Power(Player* hero, Id id);

    Player* hero;
    Id id;
    bool worn = false;
    virtual bool lasts() const { return false; }                       // goes on without its gear

    // --- what he deals
    virtual double power() const { return 1; }                         // factor of all of it
    virtual double strike(const HeroHit& hit) { return 1; }            // factor of this hit; may use something up
    virtual Vec2 crit() const { return {}; }                           // more chance, and more of the multiplier
    virtual double harm(double amount, const HeroHit& hit) const { return amount; }       // last of all
    virtual double attack_speed() const { return 1; }                  // factor
    virtual void on_hit(const HeroHit& hit) {}
    virtual void on_touch(Monster* monster, const HeroHit& hit) {}     // before that, of each spell that leaves its target alive
    virtual void on_arrow(Actor* struck) {}                            // a ranger's, after its hit
    virtual void on_kill(Actor* killed) {}                             // by himself: a blow, a spell, what it left burning
    virtual void on_spell_kill(const HeroHit& hit) {}                  // after that, when a spell did it
    virtual void on_death(Monster* monster) {}                         // near him, whoever struck
    virtual void on_frozen_death(Monster* monster) {}                  // anywhere
    virtual void on_burnt_death(Monster* monster, int stacks, double dps, double left) {}

    // --- what he takes
    virtual bool evades(Vec2 from) { return false; }                   // an attack is on its way
    virtual double takes(double amount) { return amount; }             // what of it gets through
    virtual bool saves(double amount) { return false; }                // true: he keeps a point of life at least
    virtual void on_block() {}
    virtual void on_hurt(double damage) {}
    virtual void on_struck(Actor* attacker) {}                         // by a blow without an element
    virtual void on_shield(double absorbed, Actor* attacker) {}        // his shield of mana held that much off

    // --- his body
    virtual double pace() const { return 1; }                          // factor of his walk
    virtual double steal() const { return 1; }                         // factor of what comes back of a hit as life
    virtual bool no_healing() const { return false; }
    virtual std::string no_potion() const { return ""; }               // why he can't drink one; empty: he can
    virtual void tick(double delta) {}
    virtual void on_revive() {}

    // --- rage, mana, skills
    virtual double rage_gain() const { return 1; }                     // factor
    virtual double cast_speed() const { return 0; }                    // added to that of quick spells
    virtual double price(double mana, const Spell* spell) const { return mana; }              // what he must have of it
    virtual double pays(double mana, const Spell* spell) { return price(mana, spell); }      // the same, as he does it: may use something up
    virtual void on_spend(double rage) {}
    virtual void on_skill(Skill* skill) {}                             // one has begun
    virtual void on_cast(const Spell* spell) {}                        // one begins
    virtual void on_frenzy_full() {}

    virtual void on_minion_strike(Actor* enemy) {}                     // one of his dead struck it
    virtual void status(std::vector<StatusEntry>& list) const {}       // icons under his bars

protected:
    static constexpr Color GOLD{1, 0.85, 0.4}, RED{1, 0.35, 0.3}, ICE{0.55, 0.85, 1};

    double val(Id key) const { return _row.num(key); }
    List list(Id key) const { return _row.list(key); }
    double k() const;
    double mult(Id key = "mult") const { return 1 + (val(key) - 1) * k(); }               // a factor, with its strength
    double now() const;
    double in(double seconds) const { return now() + seconds; }
    double cooled(Id key) const { return now() + val(key) / k(); }                        // when it may act again
    double left(double until) const { return std::max(until - now(), 0.0); }
    double since(double at) const { return now() - at; }

    // Counts up to a number, and waits there: who has acted sets the count back.
    static bool reaches(int& count, double number) { return (count = std::min(count + 1, int(number))) >= number; }
    Actor* target(double range) const;                                 // whom he fights, or the nearest who is awake
    void blast(Vec2 at, double r, double share, Id elem, const std::function<void(Monster*)>& then = nullptr) const;      // in the reference damage of spells
    void ghost(Color tint, Vec2 offset = {}) const;                    // an image of him stays behind

private:
    Dict _row;
};
