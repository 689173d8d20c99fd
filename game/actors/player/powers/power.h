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

// A hit by the hero, as it is passed to his gear effects.
struct HeroHit {
    Actor* target = nullptr;
    bool spell = false;             // false: a hit with the weapon
    Id elem;                        // element of a spell; empty: physical
    const Skill* source = nullptr;  // the spell skill that hit, or null
    bool crit = false;
    double amount = 0, dealt = 0;  // damage before and after the target's defences
};

// Base class of the gear effects that do more than change a stat. A unique item, a set or a runeword grants
// such an effect. Its texts and numbers are in its row of data/items/effects.json. A subclass overrides the
// functions of the events it reacts to. An effect that changes only one skill, or one rule of a class, is
// implemented in that skill or in the `ClassKit` instead.
//
// The hero keeps one object for each effect that he has ever worn. Its functions are called while he wears
// the gear, and afterwards as long as `lasts()` is true. So he can't avoid the cost of an effect by taking
// off the gear.
//
// The strength `k()` is 1, or more with higher steps of some sets. It scales the extra part
// of factors, chances, durations and ranges, and it shortens cooldowns. All times are game
// time in seconds, which stops during a pause.
class Power : public Object {
public:
    Power(Player* hero, Id id);

    Player* hero;
    Id id;
    bool worn = false;
    virtual bool lasts() const { return false; }  // true while the effect must continue without its gear

    // --- damage the hero deals
    virtual double power() const { return 1; }               // factor on all of the hero's damage
    virtual double strike(const HeroHit& hit) { return 1; }  // factor on this hit; may use up the effect
    virtual Vec2 crit() const { return {}; }                 // added critical chance (x), multiplier (y)
    // Changes the damage after all factors have been applied, and returns the result.
    virtual double harm(double amount, const HeroHit& hit) const { return amount; }
    virtual double attack_speed() const { return 1; }  // factor
    virtual void on_hit(const HeroHit& hit) {}
    // Called before `on_hit()` for each spell hit that the target survives.
    virtual void on_touch(Monster* monster, const HeroHit& hit) {}
    virtual void on_arrow(Actor* struck) {}  // called after a ranger's arrow has hit
    // Called when the hero kills with his weapon, a spell or damage over time.
    virtual void on_kill(Actor* killed) {}
    virtual void on_spell_kill(const HeroHit& hit) {}  // after `on_kill()`, if a spell hit killed it
    virtual void on_death(Monster* monster) {}         // a monster near the hero died, whatever killed it
    virtual void on_frozen_death(Monster* monster) {}  // a frozen monster died, at any distance
    virtual void on_burnt_death(Monster* monster, int stacks, double dps, double left) {}

    // --- damage the hero takes
    virtual bool evades(Vec2 from) { return false; }        // true: the attack misses
    virtual double takes(double amount) { return amount; }  // returns the damage that is left
    virtual bool saves(double amount) { return false; }     // true: the hero keeps at least 1 life
    virtual void on_block() {}
    virtual void on_hurt(double damage) {}
    virtual void on_struck(Actor* attacker) {}                   // after a physical hit; a shot has no `attacker`
    virtual void on_shield(double absorbed, Actor* attacker) {}  // the hero's mana shield absorbed damage

    // --- movement, healing and time
    virtual double pace() const { return 1; }   // factor on the hero's walking speed
    virtual double steal() const { return 1; }  // factor on the hero's life steal
    virtual bool no_healing() const { return false; }
    virtual std::string no_potion() const { return ""; }  // why potions are forbidden; empty: they aren't
    virtual void tick(double delta) {}
    virtual void on_revive() {}

    // --- rage, mana and skills
    virtual double rage_gain() const { return 1; }   // factor on the rage that the hero gains
    virtual double cast_speed() const { return 0; }  // added to `Player::spam_speed()`
    // Mana that the hero must have to cast the spell.
    virtual double price(double mana, const Spell* spell) const { return mana; }
    // Mana that the hero pays for the spell, by default the same as `price()`. May use up the effect.
    virtual double pays(double mana, const Spell* spell) { return price(mana, spell); }
    virtual void on_spend(double rage) {}
    virtual void on_skill(Skill* skill) {}       // called when a skill has begun
    virtual void on_cast(const Spell* spell) {}  // called when a spell begins
    virtual void on_frenzy_full() {}

    virtual void on_minion_strike(Actor* enemy) {}                // one of the hero's minions has hit `enemy`
    virtual void status(std::vector<StatusEntry>& list) const {}  // adds its status icons

protected:
    static constexpr Color GOLD{1, 0.85, 0.4}, RED{1, 0.35, 0.3}, ICE{0.55, 0.85, 1};

    double val(Id key) const { return _row.num(key); }
    List list(Id key) const { return _row.list(key); }
    double k() const;
    // Returns the factor that the effect's row has under `key`, scaled by `k()`.
    double mult(Id key = "mult") const { return 1 + (val(key) - 1) * k(); }
    double now() const;
    double in(double seconds) const { return now() + seconds; }
    // Returns the game time at which a cooldown that begins now ends. Its length is under `key` in the
    // effect's row.
    double cooled(Id key) const { return now() + val(key) / k(); }
    double left(double until) const { return std::max(until - now(), 0.0); }
    double since(double at) const { return now() - at; }

    // Counts up to `number` and returns true from then on, until the caller resets the count.
    static bool reaches(int& count, double number) { return (count = std::min(count + 1, int(number))) >= number; }
    Actor* target(double range) const;  // the hero's target, or the nearest awake enemy
    // Damages all enemies in the circle. `share` is a factor on the hero's average spell damage.
    void blast(Vec2 at, double r, double share, Id elem, const std::function<void(Monster*)>& then = nullptr) const;
    void ghost(Color tint, Vec2 offset = {}) const;  // leaves a fading afterimage of the hero

private:
    Dict _row;
};
