#pragma once
#include "game/actors/player/mana_shield.h"
#include "game/actors/player/skills/skill_aim.h"
#include "game/actors/player/hit_limit.h"
#include "game/bodies/actor.h"
#include "game/core/stat_block.h"
#include "game/defs/weapon_defs.h"

#include <functional>
#include <map>
#include <memory>

class Carrier;
class ClassKit;
class DemonKit;
class GearGuard;
class Monster;
class Powers;
class RangerKit;
class ActorOutline;
class Skill;
class Spell;
class WeaponRig;
struct ClassRecord;
struct HeroHit;
struct StatusEntry;

// The skill whose area is drawn on the ground while the player aims it.
struct AimPreviewState {
    Id skill;  // empty: nothing is drawn
    Vec2 vec;  // the drag, length 0 to 1; zero: the area is drawn without a direction
    explicit operator bool() const { return bool(skill); }
};

// The weapon in the hero's hand: a row of `WeaponDefs`, in which his gear replaces `dmg`, `crit`, `interval` and `tex`.
// If he holds two weapons, `dmg` and `crit` belong to the hand in use.
using HeroWeapon = WeaponArt;

// The tags of a spell. They decide which damage stats apply to it: "投射" (projectile), "范围" (area),
// "持续" (over time), "地面" (ground), "召唤" (summon).
using Tags = std::vector<Id>;

// The hero, the actor that the player controls. The HUD writes the input fields each frame. The next tick reads
// them, runs the current skill and moves the hero.
//
// Source files: player.cpp (stats, the tick, riding, death), player_input.cpp (skill requests and held buttons),
// player_aim.cpp (targets and directions), player_resource.cpp (rage, mana, potions, temporary effects),
// player_damage.cpp (damage he deals), player_hurt.cpp (damage he takes) and player_status.cpp (status icons).
//
// Most gear effects that do more than change a stat are `Power` objects in `powers`. Three that protect the hero are in
// `guard`.
class Player : public Actor {
public:
    static constexpr double BASE_LIFE = 400;
    static constexpr double BASE_SPEED = 128;  // px/s at which the walk animation plays at its normal speed
    static constexpr double CRIT_MULT = 1.5;
    static constexpr double REQUEST_BUFFER = 0.25;  // s after which most requests for a skill are dropped
    static constexpr double LOCK_RANGE = 320;       // px: a selected target farther away is dropped
    static constexpr double ACQUIRE_RANGE = 200;    // px: usual range of automatic aiming
    static constexpr double BREAKABLE_AIM = 36;     // px: aims at a breakable object this near if no enemy is in reach
    static constexpr double POTION_COOLDOWN = 3;    // s
    static constexpr double CHILL_SLOW = 0.4;       // share by which most of the hero's chills slow an enemy
    static constexpr double LIFE_LOCK = 0.3;        // share of his maximum life to which "auto_form" limits his life

    Player();
    ~Player() override;

    // --- input, written by the HUD every frame
    Vec2 input_move;  // walking direction, length 0 to 1; up to 0.2 counts as zero
    bool input_attack = false;
    std::vector<Id> held;         // skills whose buttons are held down
    std::map<Id, Vec2> held_aim;  // for each of these buttons that is also dragged: the drag, length 0 to 1
    bool auto_attack = false;     // the basic attack is held down by the option "auto_attack", not by the player
    AimPreviewState aim_preview;
    void request_skill(Id skill, SkillAim aim = {});
    bool has_requests() const { return !_requests.empty(); }
    void request_potion() { _potion_requested = true; }
    bool is_held(Id skill) const;

    // --- identity and stats
    int level = 1;
    double exp_ratio = 0;  // progress to the next level, 0 to 1
    std::unique_ptr<StatBlock> stats = std::make_unique<StatBlock>();
    const ClassRecord* cdef;  // definition of his class
    double base_max_life = BASE_LIFE;
    double crit_mult = CRIT_MULT, speed_mult = 1, armor = 0, block = 0;
    HeroWeapon weapon;
    int hand = 0;  // the hand in use: 0 main hand, 1 off hand
    WeaponRig* rig = nullptr;
    std::unique_ptr<Powers> powers;
    std::unique_ptr<GearGuard> guard;
    std::unique_ptr<ClassKit> kit;
    DemonKit* demon = nullptr;                 // the same object as `kit` for demon hunters, else null
    RangerKit* ranger = nullptr;               // the same object as `kit` for rangers, else null
    void apply_stats(const StatBlock& stats);  // call it when a new `StatBlock` has been computed
    void set_weapon(const HeroWeapon& weapon);
    // An empty `pose` is the neutral one. `hold`: s until he returns to it; 0: the pose stays.
    void set_pose(Id pose, double hold = 0);
    Id weapon_kind() const;   // "axe", "mace", or "sword" for all others
    void next_hand();         // if he holds two weapons: attacks with the other one from now on
    double hand_avg() const;  // average damage of his weapon, or of both if he holds two
    double weapon_avg() const { return (weapon.dmg.x + weapon.dmg.y) / 2; }  // average damage of the weapon in use

    // --- skills
    std::vector<std::unique_ptr<Skill>> skills;  // all of his class that aren't passive
    Skill* basic = nullptr;                      // the basic attack of his class
    Skill* action = nullptr;                     // the running skill, or null
    Id last_skill;
    Signal<Skill*, SkillAim> skill_started;  // emitted just before the skill begins
    Signal<std::string> ride_refused;        // emitted with the name of a skill that can't be used on a ferry
    void stop_acting();                      // ends the running skill and drops all requests
    // Calls `what` after `seconds`, unless the hero is dead or has travelled to another map by then. Use it for the
    // delayed parts of an attack.
    void later(double seconds, std::function<void()> what);
    Skill* skill(Id id) const;
    int passive(Id skill) const;          // level of a skill, including levels from gear; 0: not learned
    double pval(Id skill, Id key) const;  // a value from the skill's row in data/skills/, at its current level

    // --- targets
    Ref<Actor> locked_target;      // enemy that the player has selected, or null
    void lock_at(Vec2 world_pos);  // selects the enemy at this position, or none if there is none
    // Returns the selected enemy if it is within LOCK_RANGE, even if that is farther than `max_range`. Without one, or
    // while it can't be targeted, returns an automatic target within `max_range`. Null if there is none, or during
    // `madness_left`.
    Actor* current_target(double max_range);
    // Like `current_target()`, but a selected enemy farther away than `reach` is replaced by an automatic target.
    Actor* target_within(double reach);
    // Returns the vector to the target. For a projectile with `speed` px/s, it leads ahead of a moving target, so that
    // the projectile is more likely to hit. `speed` 0: no projectile.
    Vec2 aim_vector(const Actor* target, double speed) const;
    // Returns the direction for an attack that the player doesn't aim by a drag: usually towards an enemy, otherwise
    // towards a breakable object, or where the hero walks or faces. `reach`: px, range of the attack; `speed`: see
    // `aim_vector()`.
    Vec2 aim_dir(double reach = ACQUIRE_RANGE, double speed = 0);
    Vec2 facing_dir() const { return {facing, 0}; }
    Vec2 skill_aim(Vec2 drag) const { return madness_left > 0 ? -drag : drag; }

    // --- conditions
    Ref<Carrier> riding;      // the ferry that carries him, or null
    bool caged = false;       // something holds him in place, for example a bone cage
    bool on_foot() const;     // false while a skill moves him, or while he is in the air
    Rect body_area() const;   // px in world coordinates; damage numbers and names keep clear of it
    bool in_crowd = false;    // so many bodies are around him that the player could lose sight of him
    double stagger_left = 0;  // s during which he can neither walk nor use skills
    double madness_left = 0;  // s during which he walks and aims in the opposite direction
    double since_combat() const { return _since_combat; }  // s since the hero last hit an enemy or took damage
    // Interrupts his skill and paralyses him, unless he is invulnerable. His body flashes in `color`.
    void paralyze(double seconds, Color color = Color(0.85, 0.95, 1));
    void board(Carrier* carrier);  // steps on a ferry
    void unboard(Vec2 at);         // steps from the ferry to this position
    void revive();
    double move_factor() const;  // factor on his walking speed from gear effects, his class and frenzy

    // --- rage or mana
    double resource = 0;  // his rage or mana now
    double resource_cap() const;
    double base_resource() const;  // maximum without the bonus from gear
    double mana_points(double percent) const { return percent / 100 * base_resource(); }
    static bool endless_resource();  // true if the debug option for unlimited rage and mana is on
    double min_resource() const;     // lowest allowed value; negative if gear lets the hero go into debt
    bool has_resource(double amount) const { return endless_resource() || resource >= amount; }
    bool can_pay(double cost) const { return has_resource(cost * cost_mult() + min_resource()); }
    bool can_pay(const Spell* spell, double mana) const;  // takes gear effects on the price into account
    void gain_resource(double amount);                    // gear can change the amount
    void spend_resource(double amount);                   // pays for the running skill; gear may change the price
    void lose_resource(double amount) { resource -= endless_resource() ? 0 : amount; }  // gear doesn't change `amount`
    double cost_mult() const { return stats->cost_mult; }
    double regen_mult() const;

    // --- temporary effects
    double potion_cd = 0;  // s until he can drink the next potion
    void drink_potion();
    bool can_drink() const;  // false while an effect of the hero's gear forbids potions

    int frenzy_stacks = 0;   // from the skill "frenzy"; each makes him attack and walk faster
    double frenzy_left = 0;  // s until the stacks end, or one of them with the gear effect "frenzy_hold"
    void add_frenzy();
    int frenzy_max() const;
    bool enraged() const { return frenzy_stacks > 0; }

    double armor_break_left = 0;           // s during which his armour is 0
    double taunt_left = 0, taunt_pct = 0;  // bonus on his armour after the skill "howl": s, percent
    void taunt_armor(double percent, double seconds);
    double armor_now() const;  // his armour now, with temporary changes
    ManaShield mana_shield{this};
    bool life_lock = false;  // his life is limited to LIFE_LOCK (gear effect "auto_form")
    std::vector<StatusEntry> status_list() const;
    // Adds the status icons that the hero's class puts on a monster, such as scars.
    void monster_status(const Monster* monster, std::vector<StatusEntry>& list) const;

    // --- damage the hero deals. The first four functions return the damage that the target took.

    // A hit with the weapon. `mult`: factor on the weapon's damage; `launch`: px/s upwards.
    double deal_damage(Actor* target, double mult, double knock_px = 0, Vec2 knock_dir = {}, double launch = 0,
                       bool pierce = false);
    // A hit by a spell. If `raw` is true, the hero's damage factors don't apply to `base`, and it is never critical.
    double spell_hit(Actor* target, double base, Id elem, const Tags& tags, Skill* source = nullptr, double knock = 0,
                     bool raw = false);
    double dot_hit(Actor* target, double amount, Id elem, Id src = {});  // a hit of damage over time
    double effect_damage(Actor* target, double amount, Id src);          // doesn't trigger `Power::on_hit()`
    void ignite(Actor* target, int stacks);
    // Returns true if it has frozen the monster. Otherwise a living monster is chilled instead.
    bool try_freeze(Actor* target, double chance_percent, double seconds);
    double chill_time() const;     // how long most of his chills last, s
    void note_cast(Skill* skill);  // tells the gear effects and the class kit that a spell begins
    // Heals the hero by `percent` of the damage `dealt`, at most by 25 %. Only the first three hits in a tick heal him.
    void leech(double dealt, double percent);
    double life_steal() const;  // percent of his damage that heals him, before the limits in `leech()`
    Id damage_src;              // source name of the damage that he deals now, see `DamageSource`

    void on_monster_died(Monster* monster);  // call it for every monster that dies
    void on_reanimate(Monster* monster);     // call it if the monster died under the curse "reanimate"

    // --- factors and stats

    // Returns the total of a stat from all sources, usually in percent.
    double mstat(Id key) const { return stats->mstat(key); }
    double spell_base() const;  // a random value in the range of the spell damage
    double spell_avg() const;   // the middle of the range of the spell damage
    double pct_cap() const;     // limit for damage that is computed from a monster's life
    double spell_mult(const Tags& tags) const;
    double power_raw() const;   // product of `Power::damage_factor()` over all gear effects
    double power_mult() const;  // `power_raw()` after the soft cap
    double attack_speed_factor();
    double cast_speed() const;  // factor on the speed of most spells
    double spam_speed() const;  // factor on the speed of lightning spells without a cooldown; attack speed counts, too
    double area_mult() const { return 1 + stats->skill_area / 100; }
    double cd_mult() const { return 1 - stats->cdr / 100; }
    double duration_mult(const Tags& tags) const;
    double shout_mult() const { return 1 + mstat("shout_time"_id) / 100; }
    double minion_life_x() const;  // factor on the life of his minions, from a gear effect
    Vec2 minion_pct() const;       // bonus on the life (x) and damage (y) of his minions, percent

    // --- gear effects, by id
    bool has_effect(Id effect) const { return stats->has(effect); }
    int effect_level(Id effect) const { return stats->effect_level(effect); }
    bool full_effect(Id effect) const { return effect_level(effect) >= StatBlock::FULL; }  // not the weak version
    double effect_k(Id effect) const { return stats->k_of(effect); }  // strength, see `Power::strength()`
    // Returns `factor`, adapted to the strength of the effect; 1 without the effect.
    double effect_mult(Id effect, double factor) const {
        return has_effect(effect) ? 1 + (factor - 1) * effect_k(effect) : 1;
    }

    // --- damage the hero takes
    bool evades(const EnemyHit& hit) override;
    void hurt(const EnemyHit& hit) override;
    double take_damage(Hit hit) override;
    bool ignores_damage() const override;
    double resist(Id elem) const;  // percent
    // Takes life as the price of a gear effect. The mana shield pays first, and at least 1 life is left.
    void self_drain(double amount);
    // Takes the delayed part of an earlier hit. Gear effects don't reduce it a second time.
    void take_delayed_damage(double life);
    bool can_heal() const;  // false if he is dead, or while an effect of his gear forbids healing
    void heal(double amount) override;
    void show_text(const std::string& text, Color color, double above = 10) const;  // `above`: px over the head
    // Like `show_text()`, but for `gap` seconds after the text, further calls of `say()` show nothing.
    void say(const std::string& text, Color color = Color(1, 0.85, 0.4), double gap = 0.6);

protected:
    void _tick(double delta) override;
    Color _number_color(const Hit& hit) const override;
    void _on_damaged(double damage, const Hit& hit) override;
    void _on_died() override;
    std::string _cause_of(const Hit& hit) const override;

private:
    // A skill that the player wants to use. `_serve_requests()` starts it when it can.
    struct Request {
        Id skill;
        SkillAim aim;
        double left;  // s left of REQUEST_BUFFER
    };
    struct Hand {
        Vec2 dmg;
        double crit;
    };
    // player.cpp
    void _end_action();
    Vec2 _ground_velocity(Vec2 desired, double delta);
    void _turn_body(Vec2 way);
    void _keep_visible(double delta);

    // player_input.cpp
    Vec2 _use_skills(Vec2 move, double speed, double delta);  // returns the wanted velocity
    void _serve_requests(double delta);
    bool _start(Skill* skill, SkillAim aim);
    void _say_why_refused(Skill* skill);  // shows the reason, unless the skill's button already does
    // Returns a skill whose button is held, or null. If `hold` is true, it has the aim HOLD and runs as long as the
    // button is held. If `hold` is false, it is a skill that is repeated meanwhile.
    Skill* _held_skill(bool hold) const;

    // player_aim.cpp
    Actor* _chase_target(const Skill* repeat);
    Actor* _reachable_target(Vec2 drag);
    double _reach_to(const Actor* target) const;  // px between both positions up to which his basic attack hits
    bool _within_reach(const Actor* target) const;
    bool _is_blocked() const;

    // player_resource.cpp
    void _tick_buffs(double delta);
    void _tick_resource(double delta);

    // player_damage.cpp
    double _weapon_gear_mult(const HeroHit& hit);
    void _on_crit(Actor* target, Vec2 dir);
    double _raw_hit(Actor* target, Hit hit);
    void _spread_lightning(Actor* target, double dealt);
    void _on_kill(Actor* target, double shake);

    // player_hurt.cpp
    bool _cannot_be_hurt() const;
    double _unbroken_cap(const EnemyHit& hit) const;
    void _show_unbroken(double raw, double most);
    void _thorns(Actor* attacker, double reduction);

    bool _has_stats = false;  // `apply_stats()` has run at least once
    std::vector<Request> _requests;
    bool _potion_requested = false;
    Ref<Actor> _substitute;     // enemy that he walks up to instead of his current target, which he can't reach
    std::vector<Hand> _hands;   // damage and critical chance of each hand if he holds two weapons; else empty
    double _attack_move = 1;    // factor on his walking speed during an attack; changes gradually
    double _since_combat = 99;  // see `since_combat()`
    Vec2 _ice_velocity;         // px/s with which he walks or slides; zero while a skill moves him
    double _skid_dust_in = 0;   // s until he can raise dust on ice again
    ActorOutline* _outline = nullptr;
    double _above_effects_left = 0;  // s during which he is drawn above the effects that would hide him

    bool _spreading_lightning = false;  // true while lightning jumps to other enemies, from which it doesn't jump again
    HitLimit _leech_limit, _resource_limit;

    double _unbroken_shown = -10;     // game time at which the text "不倒" was last shown
    double _silent_until = 0;         // game time before which `say()` shows nothing
    bool _damage_is_delayed = false;  // true within `take_delayed_damage()`
    double _no_stagger_left = 0;      // s during which heavy hits don't stagger him
};
