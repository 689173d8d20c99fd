#pragma once
#include "game/actors/player/skills/skill_aim.h"
#include "game/actors/player/strike_limit.h"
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
class Rim;
class Skill;
class Spell;
class WeaponRig;
struct ClassRecord;
struct HeroHit;
struct StatusEntry;

// Which skill's shape is shown on the ground, and how far its button is dragged.
struct AimPreviewState {
    Id skill;                                       // none: nothing is shown
    Vec2 vec;                                       // length 1 at most; zero: the shape without an aim
    explicit operator bool() const { return bool(skill); }
};

// The held weapon: a row of WeaponDefs with the numbers of the gear. With a weapon in each hand,
// `dmg` and `crit` are those of the hand in use.
using HeroWeapon = WeaponArt;

// What a skill is like, which decides which stats help it: "投射", "范围", "持续", "地面", "召唤".
using Tags = std::vector<Id>;

// The hero: the one body that the player moves. The HUD writes his wishes each frame; his next
// tick serves them, runs the skill under way, and moves him.
//
// His sources, each a concern: player.cpp (who he is, the tick, riding, death), _input (requests,
// holding), _aim (whom he fights, and where he strikes), _resource (rage, mana, potions, what runs
// out), _damage (all he deals), _hurt (all he takes), _status (the icons under his bars). What his
// gear does beyond numbers are his Powers, each a class of its own; some that guard him are still
// in GearGuard.
class Player : public Actor {
public:
    static constexpr double BASE_LIFE = 400;
    static constexpr double BASE_SPEED = 128;       // px/s, at which his steps look right
    static constexpr double CRIT_MULT = 1.5;
    static constexpr double REQUEST_BUFFER = 0.25;  // s that a wish for a skill waits
    static constexpr double LOCK_RANGE = 320;       // px
    static constexpr double ACQUIRE_RANGE = 200;
    static constexpr double BREAKABLE_AIM = 36;
    static constexpr double POTION_COOLDOWN = 3;    // s
    static constexpr double CHILL_SLOW = 0.4;
    static constexpr double LIFE_LOCK = 0.3;        // of his life: "auto_form" keeps him below
    static constexpr double CLEAR_SHIELD = 1.5;     // "shield_more" on a mana shield's points

    Player();
    ~Player() override;

    // --- wishes, written by the HUD every frame
    Vec2 input_move;                                // length 1 at most; up to 0.2 he stands
    bool input_attack = false;
    std::vector<Id> held;                           // skills whose buttons are down
    std::map<Id, Vec2> held_aim;                    // those that are dragged as well
    bool auto_attack = false;                       // it holds the basic attack, not the player
    AimPreviewState aim_preview;
    void request_skill(Id skill, SkillAim aim = {});
    bool has_requests() const { return !_requests.empty(); }
    void request_potion() { _potion_requested = true; }
    bool is_held(Id skill) const;

    // --- who he is
    int level = 1;
    double exp_ratio = 0;                           // into the level, 0 to 1; written by World
    std::unique_ptr<StatBlock> stats = std::make_unique<StatBlock>();
    const ClassRecord* cdef;                        // the definition of his class
    double base_max_life = BASE_LIFE;
    double crit_mult = CRIT_MULT, speed_mult = 1, armor = 0, block = 0;
    HeroWeapon weapon;
    int hand = 0;                                   // 0 main, 1 the other
    WeaponRig* rig = nullptr;
    std::unique_ptr<Powers> powers;
    std::unique_ptr<GearGuard> guard;
    std::unique_ptr<ClassKit> kit;
    DemonKit* demon = nullptr;                      // the same, of demon hunters only
    RangerKit* ranger = nullptr;                    // of rangers only
    void apply_stats(const StatBlock& stats);       // after every change of gear, level or buffs
    void set_weapon(const HeroWeapon& weapon);
    void set_pose(Id pose, double hold = 0);        // empty: neutral
    Id weapon_kind() const;                         // "sword", "axe" or "mace"
    void next_hand();
    double hand_avg() const;                        // of both hands
    double weapon_avg() const { return (weapon.dmg.x + weapon.dmg.y) / 2; }       // of the one in use

    // --- skills
    std::vector<std::unique_ptr<Skill>> skills;     // in the order of his class's page
    Skill* basic = nullptr;
    Skill* action = nullptr;                        // the one that runs
    Id last_skill;
    Signal<Skill*, SkillAim> skill_started;         // just before its begin
    Signal<std::string> ride_refused;               // the name of a skill that can't be used on a ferry
    void stop_acting();                             // ends the action and forgets all wishes
    void later(double seconds, std::function<void()> what);       // what follows a blow: not once he is dead or in another land
    Skill* skill(Id id) const;
    int passive(Id skill) const;                    // its level with gear; 0: not learned
    double pval(Id skill, Id key) const;            // a value of a passive skill at that level

    // --- targets
    Ref<Actor> locked_target;
    void lock_at(Vec2 world_pos);
    Actor* current_target(double max_range);                 // whom he means: the one he has tapped, however far off; else one so near
    Actor* at_hand(double reach);                            // whom he strikes: the same, but nobody who stands out of reach
    Vec2 way_to(const Actor* target, double speed) const;    // or to where it will be when a shot of so many px/s gets there
    Vec2 aim_dir(double reach = ACQUIRE_RANGE, double speed = 0);      // px that the blow goes; px/s of a shot
    Vec2 facing_dir() const { return {facing, 0}; }
    Vec2 skill_aim(Vec2 drag) const { return madness_left > 0 ? -drag : drag; }

    // --- states
    Ref<Carrier> riding;
    bool caged = false;
    bool on_foot() const;                           // no leap, dash or knock carries him through the air
    Rect figure() const;                            // px in the world: his body, which nothing that is written covers
    bool in_throng = false;                         // one could lose him among so many
    double stagger_left = 0, madness_left = 0;      // s
    double since_combat() const { return _since_combat; }     // s since he struck or was struck
    void paralyze(double seconds, Color color = Color(0.85, 0.95, 1));
    void board(Carrier* carrier);
    void unboard(Vec2 at);
    void revive();
    double move_factor() const;

    // --- rage or mana
    double resource = 0;
    double resource_cap() const;
    double base_resource() const;                   // without gear
    double mana_points(double percent) const { return percent / 100 * base_resource(); }
    static bool endless();                          // nothing costs him any, for trying things out
    double least_resource() const;                  // below zero where he may owe it
    bool has_resource(double amount) const { return endless() || resource >= amount; }
    bool can_pay(double cost) const { return has_resource(cost * cost_mult() + least_resource()); }
    bool can_pay(const Spell* spell, double mana) const;
    void gain_resource(double amount);
    void spend_resource(double amount);             // the price of a skill, as his gear has it
    void lose_resource(double amount) { resource -= endless() ? 0 : amount; }      // just so much
    double cost_mult() const { return stats->cost_mult; }
    double regen_mult() const;

    double potion_cd = 0;
    void drink_potion();
    bool can_drink() const;                          // some gear forbids it

    int frenzy_stacks = 0;
    double frenzy_left = 0;
    void add_frenzy();
    int frenzy_max() const;
    bool enraged() const { return frenzy_stacks > 0; }

    double armor_break_left = 0;
    double taunt_left = 0, taunt_pct = 0;
    void taunt_armor(double percent, double seconds);
    double armor_now() const;
    double mana_shield_left = 0, mana_shield_hp = 0, mana_shield_max = 0, mana_shield_flash = 0;
    Ref<Node2D> mana_shield_fx;
    double shield_now() const { return mana_shield_left > 0 ? mana_shield_hp : 0; }
    bool life_lock = false;
    std::vector<StatusEntry> status_list() const;
    void scars_on(const Monster* monster, std::vector<StatusEntry>& list) const;

    // --- what he deals. All answer what was really dealt.
    double deal_damage(Actor* target, double mult, double knock_px = 0, Vec2 knock_dir = {}, double launch = 0, bool pierce = false);
    double spell_hit(Actor* target, double base, Id elem, const Tags& tags, Skill* source = nullptr, double knock = 0, bool raw = false);
    double dot_hit(Actor* target, double amount, Id elem, Id src = {});
    double effect_damage(Actor* target, double amount, Id src);
    void ignite(Actor* target, int stacks);
    bool try_freeze(Actor* target, double chance_percent, double seconds);
    double chill_time() const;
    void note_cast(Skill* skill);                   // a spell begins
    void leech(double dealt, double percent);
    double life_steal() const;
    Id deed;                                        // in whose name he acts just now (see Deed)

    void on_monster_died(Monster* monster);         // World tells of every kill
    void on_reanimate(Monster* monster);

    double mstat(Id key) const { return stats->mstat(key); }      // of his gear and passives, mostly in percent
    double spell_base() const;                      // one roll
    double spell_avg() const;
    double pct_cap() const;                         // the most that a share of a monster's life may be
    double spell_mult(const Tags& tags) const;
    double power_raw() const;
    double power_mult() const;
    double attack_speed_factor();
    double cast_speed() const;
    double spam_speed() const;
    double area_mult() const { return 1 + stats->skill_area / 100; }
    double cd_mult() const { return 1 - stats->cdr / 100; }
    double duration_mult(const Tags& tags) const;
    double shout_mult() const { return 1 + mstat("shout_time"_id) / 100; }
    double minion_life_x() const;
    Vec2 minion_pct() const;                        // more life and more damage of his dead, in percent

    // --- effects of gear, by their ids
    bool has_effect(Id effect) const { return stats->has(effect); }
    int effect_level(Id effect) const { return stats->effect_level(effect); }
    bool full_effect(Id effect) const { return effect_level(effect) >= StatBlock::FULL; }
    double effect_k(Id effect) const { return stats->k_of(effect); }
    double effect_mult(Id effect, double factor) const { return has_effect(effect) ? 1 + (factor - 1) * effect_k(effect) : 1; }

    // --- what he takes
    bool evades(const Strike& strike) override;
    void hurt(const Strike& strike) override;
    double take_damage(Blow blow) override;
    bool ignores_damage() const override;
    double resist(Id elem) const;
    void self_drain(double amount);                 // never kills
    void bleed(double life);                        // harm that his gear can't soften any more: it did before
    bool can_heal() const;
    void heal(double amount) override;              // unless his gear forbids it
    void rise_text(const std::string& text, Color color, double above = 10) const;      // px over his head
    void say(const std::string& text, Color color = Color(1, 0.85, 0.4), double gap = 0.6);      // the same, if nothing was said just before; s until the next

protected:
    void _tick(double delta) override;
    Color _number_color(const Blow& blow) const override;
    void _on_damaged(double damage, const Blow& blow) override;
    void _on_died() override;
    std::string _cause_of(const Blow& blow) const override;

private:
    struct Request {
        Id skill;
        SkillAim aim;
        double left;                                // s
    };
    struct Hand {
        Vec2 dmg;
        double crit;
    };
    // player.cpp
    void _end_action();
    Vec2 _slide(Vec2 desired, double delta);
    void _turn(Vec2 way);
    void _stand_out(double delta);

    // player_input.cpp
    Vec2 _act(Vec2 move, double speed, double delta);          // the velocity he wants
    void _serve_requests(double delta);
    bool _start(Skill* skill, SkillAim aim);
    void _tell_lack(Skill* skill);                   // why it was refused, where its button doesn't show it
    Skill* _held_skill(bool hold) const;             // a HOLD skill, or one that repeats

    // player_aim.cpp
    Actor* _chase_target(const Skill* repeat);
    Actor* _to_walk_up_to(Vec2 drag);
    double _reach_to(const Actor* target) const;     // px between their feet, for a plain blow
    bool _within_reach(const Actor* target) const;
    bool _hemmed_in() const;

    // player_resource.cpp
    void _tick_buffs(double delta);
    void _tick_resource(double delta);

    // player_damage.cpp
    double _blow_gear(const HeroHit& hit);
    void _crit_landed(Actor* target, Vec2 dir);
    double _raw_hit(Actor* target, Blow blow);
    void _conduct(Actor* target, double dealt);
    void _killed(Actor* target, double shake);

    // player_hurt.cpp
    bool _beyond_harm() const;
    double _unbroken_cap(const Strike& strike) const;
    double _mana_shield(double amount, const Strike* strike = nullptr);
    void _note_unbroken(double raw, double most);
    void _thorns(Actor* attacker, double reduction);

    bool _dressed = false;                          // his stats are those of his gear
    std::vector<Request> _requests;
    Ref<Actor> _first;                              // whom he goes to before the one he means, who can't be got at
    bool _potion_requested = false;
    std::vector<Hand> _hands;                       // two, or none
    double _attack_move = 1;
    double _since_combat = 99;                      // s
    Rim* _rim = nullptr;
    double _heaped = 0;                             // s that he still stands above the effects
    Vec2 _ice_vel;
    double _skid_t = 0;

    bool _conducting = false;
    StrikeLimit _leeched, _raged;

    double _unbroken_said = -10;                    // game time
    double _said_until = 0;
    bool _bleeding = false;
    double _steady = 0;                             // s that no blow throws him off his feet again
};
