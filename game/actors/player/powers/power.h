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

// A hit by the hero, as the functions of his gear effects get it.
struct HeroHit {
    Actor* target = nullptr;
    bool spell = false;             // false for a hit with the weapon
    Id elem;                        // element of the spell; empty: physical
    const Skill* source = nullptr;  // the spell that hit; null for a hit with the weapon or by a gear effect
    bool crit = false;
    // Damage before the target's defences, and the damage that it took. Both are 0 as long as the hit is being
    // computed.
    double amount = 0, dealt = 0;
};

// Base class of the gear effects that do more than change a stat. Unique items, sets and runewords grant them. The text
// and the numbers of an effect are in its row of data/items/effects.json.
//
// To write an effect, override the functions for the events that it reacts to. The default versions do nothing. To deal
// damage that must not trigger `on_hit()` and `on_kill()`, use `Player::effect_damage()`. An effect that only changes
// one skill, or one rule of a class, needs no `Power`: that skill or the `ClassKit` can ask `Player::has_effect()`.
//
// The object is created when the hero first wears the effect, and is kept from then on. Its functions are called while
// `worn` or `outlasts_gear()` is true. So an effect that can outlast its gear must check `worn` before it starts anew.
//
// All times are game time in seconds, which stops during a pause.
class Power : public Object {
public:
    Power(Player* hero, Id id);

    Player* hero;
    Id id;
    bool worn = false;  // true while the hero wears gear with this effect
    // True while the effect must go on even if the hero takes off the gear, for example because he still has to pay for
    // it.
    virtual bool outlasts_gear() const { return false; }

    // --- damage that the hero deals. A high product of the factors is reduced (see `SetFx`). Hits with a fixed damage,
    // such as exploding corpses, ignore them.

    virtual double damage_factor() const { return 1; }  // factor on the damage of his hits
    // Returns a factor on the damage of this hit. Called once, before the hit deals its damage, so the effect can count
    // the hits here, or end with this one.
    virtual double hit_factor(const HeroHit& hit) { return 1; }
    // Returns what is added to the chance of a critical hit (x, 0 to 1) and to the damage factor of critical hits (y).
    virtual Vec2 crit_bonus() const { return {}; }
    // Returns the damage of the hit before the target's defences. `amount`: this damage without the effect.
    virtual double final_damage(double amount, const HeroHit& hit) const { return amount; }
    virtual double attack_speed_factor() const { return 1; }
    // Called after hits with the weapon, and after spell hits that have dealt damage, except those with a fixed damage.
    // The target may be dead.
    virtual void on_hit(const HeroHit& hit) {}
    // Called after each spell hit that the monster survives, also if it dealt no damage; before `on_hit()`.
    virtual void on_spell_hit(Monster* monster, const HeroHit& hit) {}
    virtual void on_arrow_hit(Actor* target) {}  // called after an arrow of the ranger has hit; the target may be dead
    // Called when the hero kills somebody with his weapon, a spell or damage over time.
    virtual void on_kill(Actor* killed) {}
    virtual void on_spell_kill(const HeroHit& hit) {}  // called after `on_kill()` if a spell hit has killed the target
    // Called when a monster dies within 256 px of the hero, whatever killed it.
    virtual void on_monster_death(Monster* monster) {}
    // Called when a frozen monster dies, at any distance. Not called for most bosses.
    virtual void on_frozen_death(Monster* monster) {}
    // Called when a burning monster dies, at any distance. Not called for most bosses. `dps`: damage per second of each
    // stack of burning; `left`: seconds for which the monster would have burnt on.
    virtual void on_burning_death(Monster* monster, int stacks, double dps, double left) {}

    // --- damage that the hero takes, in the order in which the functions are called

    virtual bool evades(Vec2 from) { return false; }  // true: the attack, which comes from `from`, misses him
    virtual void on_block() {}                        // called when he has blocked a hit, which then does no damage
    // Called when his mana shield has absorbed damage of a hit by an enemy. `attacker` is null for shots, pools, blasts
    // and traps.
    virtual void on_shield_absorbed(double absorbed, Actor* attacker) {}
    // Returns the damage that he takes instead of `amount`; 0 if the effect absorbs all of it.
    virtual double adjust_damage_taken(double amount) { return amount; }
    // Called before damage reduces his life. If it returns true, this damage leaves him at least 1 life. The override
    // must check by itself whether the damage, `amount * hero->damage_taken_mult()`, would kill him.
    virtual bool prevents_death(double amount) { return false; }
    // Called when he has lost this much life. He may have none left; if he is healed here, he survives.
    virtual void on_hurt(double damage) {}
    // Called after a physical hit by an enemy that he hasn't blocked and has survived. `attacker` is null for shots,
    // pools, blasts and traps.
    virtual void on_physical_hit_taken(Actor* attacker) {}

    // --- movement, healing and time

    virtual double walk_speed_factor() const { return 1; }
    virtual double life_steal_factor() const { return 1; }
    virtual bool no_healing() const { return false; }  // true: he can't be healed now
    // Returns the text that tells the player why this effect forbids potions now. Empty if it doesn't.
    virtual std::string potion_refusal() const { return ""; }
    virtual void tick(double delta) {}  // called each tick while he is alive
    virtual void on_revive() {}         // called when he gets up after his death

    // --- rage, mana and skills. A spell that begins calls first `mana_paid()`, then `on_cast()`, then `on_skill()`.

    virtual double resource_gain_factor() const { return 1; }  // factor on the rage or mana that he gains
    virtual double cast_speed_bonus() const { return 0; }      // added to `Player::spam_speed()`
    // Returns the mana that he must have to cast the spell. `mana`: this amount without the effect.
    virtual double mana_needed(double mana, const Spell* spell) const { return mana; }
    // Returns the price that he pays for the spell; it is then multiplied by `Player::cost_mult()`. `mana`: this price
    // without the effect. Not called for a spell that is already free. An effect for a single spell ends here.
    virtual double mana_paid(double mana, const Spell* spell) { return mana_needed(mana, spell); }
    // Called when `Player::spend_resource()` has taken this much rage or mana from him.
    virtual void on_resource_spent(double amount) {}
    virtual void on_skill(Skill* skill) {}       // called when any skill has begun, also a spell or a basic attack
    virtual void on_cast(const Spell* spell) {}  // called when a spell begins, before it has an effect
    virtual void on_frenzy_full() {}             // called when frenzy is added and he then has all stacks

    virtual void on_minion_hit(Actor* target) {}                  // called when one of his minions has dealt damage
    virtual void status(std::vector<StatusEntry>& list) const {}  // adds the effect's icons to the hero's status icons

protected:
    static constexpr Color GOLD{1, 0.85, 0.4}, RED{1, 0.35, 0.3}, ICE{0.55, 0.85, 1};

    // --- the effect's row in data/items/effects.json

    double val(Id key) const { return _row.num(key); }
    List list(Id key) const { return _row.list(key); }
    // Returns 1, or more if the hero wears so much of a set that its effects get stronger. Most effects of sets
    // multiply a chance, a duration or a bonus by it.
    double strength() const;
    // Returns the damage factor under `key`. The part above 1 is multiplied by `strength()`.
    double mult(Id key = "mult") const { return 1 + (val(key) - 1) * strength(); }

    // --- game time

    double now() const;
    double time_after(double seconds) const { return now() + seconds; }
    // Returns when a cooldown ends that begins now. Its length is under `key`; `strength()` shortens it.
    double cooldown_end(Id key) const { return now() + val(key) / strength(); }
    double seconds_until(double time) const { return std::max(time - now(), 0.0); }
    double seconds_since(double time) const { return now() - time; }

    // --- help for common effects

    // For effects that trigger at every n-th event. Adds 1 to `count` and returns true once it is `number`. The caller
    // sets `count` to 0 when the effect has triggered; until then, each call returns true.
    static bool count_up_to(int& count, double number) {
        count = std::min(count + 1, int(number));
        return count >= number;
    }
    // Returns the hero's target within `range` px. If there is none or it is asleep (see `Combat::awake()`), returns
    // the nearest enemy in this range, or null if that one is asleep, too.
    Actor* awake_target(double range) const;
    // Damages all enemies in the circle. `share`: factor on the hero's average spell damage. `then` is called for each
    // monster that survives.
    void blast(Vec2 at, double r, double share, Id elem, const std::function<void(Monster*)>& then = nullptr) const;
    void leave_afterimage(Color tint, Vec2 offset = {}) const;  // leaves an image of the hero that fades

private:
    Dict _row;
};
