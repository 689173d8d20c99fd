#pragma once
#include "engine/values/random.h"
#include "game/actors/monsters/heavy_attack.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"

#include <memory>
#include <vector>

class FxTelegraph;
class MonsterRemains;
class Player;
class Projectile;
struct StatusEntry;

// Base class of all enemies of the hero, from common monsters to bosses. Some parts of bosses, which can be hit
// separately, are monsters as well. `MonsterDefs::create` makes a monster of any kind.
//
// The properties of a kind of monster are in its record, `def`, a row of data/monsters/. Monsters of a kind share the
// record, so don't write to it: change a `deep_copy` instead.
//
// Each behaviour is a subclass that overrides three functions:
// - `_setup` reads values from the record and sets the behaviour's timers.
// - `_think` chooses what to do. It is called each tick in which the monster is free to act, so not while it is
//   stunned, for example. It returns the velocity at which the monster wants to move.
// - `_reset_ai` undoes whatever the behaviour was doing, because a stun, fear or death can interrupt it at any moment.
//
// This class does the rest: sleep far from the hero, awareness, status effects, heavy attacks (`HeavyAttack`),
// movement, and the distance between monsters.
class Monster : public Actor, public CorpseBody {
public:
    // Before `set_level` is called, the maximum life is this value times "life" in the record.
    static constexpr double BASE_LIFE = 30;
    static constexpr double REMAINS_TIME = 30;  // s until an unused corpse disappears
    static constexpr double REVIVE_WINDOW = 6;  // s after its death in which a monster can be revived
    static constexpr double REVIVE_TIME = 0.5;  // s that a revival takes
    static constexpr double SLEEP_DIST = 960;   // px; a monster farther than this from the hero doesn't move or fight
    // Most monsters forget the hero when he is farther away than `aggro` times this factor. Bosses don't.
    static constexpr double LEASH = 2.5;
    // Tiles. A monster that sees the hero or is hit can alert the monsters of its family within this distance.
    static constexpr double ALERT_RADIUS = 4;
    static constexpr double SEPARATION = 60;  // px/s at which two monsters in the same position push each other apart
    static constexpr double EMERGE_TIME = 1;  // s that a monster takes to come out of the ground, see `emerge`
    static constexpr int MAX_SHOOTERS = 4;    // `claim_shot` lets this many monsters shoot at a time
    // px; half the width and half the height of the area around the hero that counts as on screen.
    static constexpr Vec2 SCREEN_HALF{330, 190};
    static constexpr double RETARGET = 0.5;  // s between two choices of a target
    // A monster can switch to another target if that is nearer than this share of the distance to the old one.
    static constexpr double SWITCH_RATIO = 0.7;
    static constexpr double ENRAGE_SPEED = 1.5;     // factor on `attack_speed` while a taunt enrages the monster
    static constexpr int BURN_MAX = 5;              // usual limit of `burn_stacks`
    static constexpr double BURN_TICK = 0.5;        // s between two hits by burning
    static constexpr double HEAVY_FREEZE = 0.4;     // factor on the duration of freezes and ice prisons if `heavy()`
    static constexpr double HEAVY_CURSE = 0.5;      // factor on the duration of curses if `heavy()`
    static constexpr size_t ALL_CURSES = SIZE_MAX;  // for `curse_with`: no limit to the number of curses
    // Share by which the curse "decrepify" lowers the damage of `hit_player`. It doesn't weaken projectiles.
    static constexpr double DECREPIFY_DAMAGE = 0.35;
    static constexpr Color ICE_TINT{0.62, 0.88, 1.0};

    Id kind;              // key of its record in data/monsters/
    Dict def;             // its record
    Id family = "demon";  // monsters of the same family can alert and support each other
    bool elite = false, champion = false;
    std::vector<Id> affixes;                   // its special abilities, see `MonsterAffixes`
    double damage_mult = 1, attack_speed = 1;  // factors on its damage and on the speed of its cooldowns
    double move_speed = 64;                    // px/s
    double aggro = 256;                        // px within which it notices the hero; bosses ignore this
    int level = 1;
    Vec2 home;                 // px; point near which it usually stays until it notices the hero
    bool aware = false;        // it has noticed the hero
    bool statue = false;       // it is frozen in ice: it does nothing and can't be hurt
    bool stranded = false;     // it lies helpless on its back, out of the water; any hit kills it
    bool hidden = false;       // it can't be targeted, and is usually invisible, for example under the ground
    double emerge_left = 0;    // s until it has come out of the ground
    WeaponRig* rig = nullptr;  // its weapon, or the limb with which it attacks; null if it has neither
    Id state = "idle";         // what it is doing now, such as "windup"; set by `go`
    double state_t = 0;        // s since it entered `state`; runs more slowly under the curse "decrepify"
    double stun_left = 0, fear_left = 0;  // s
    double rally_left = 0;                // s for which it is faster and `fear` has no effect, see `rally_kin`
    double shield_hp = 0;                 // damage that a shield from a `Matron` or `WitchDoctor` still absorbs
    double remains_left = 0;              // s until its corpse disappears
    bool revivable = true;                // after its death it leaves a corpse and can be revived
    double hover = 0, float_amp = 0;      // px: height at which it flies; how far it bobs up and down there
    double span = 0;                      // px; width of its body, including wings
    bool walks = true;                    // its body bobs with its steps
    bool turn_to_move = true;             // it faces the direction in which it moves
    bool head_bar = true;                 // `StatusOverlay` draws a life bar above its head once it is hurt
    Color own_tint;                       // its colour without status effects

    // Status effects caused by the hero and his allies. Those that end in `_left` are in seconds.
    int burn_stacks = 0;
    double burn_left = 0, burn_dps = 0;  // `burn_dps`: damage per second of each stack
    double chill_left = 0, freeze_left = 0, shock_left = 0, prison_left = 0;
    struct Curse {
        Id id;            // empty if this curse has run out; a new one can then take its slot
        double left = 0;  // s
        double power = 0;
    };
    std::vector<Curse> curses;
    static Color curse_color(Id curse);

    // --- parameters from its record

    Value value(Id key) const { return def.get(key); }
    // Returns a number from its record. Cooldowns ("cooldown" and keys that end in "_cd") are divided by
    // `attack_speed`. Instead of a damage ("..._damage") the record can have a factor on `skill_base`, under "skill_x".
    // Don't multiply a damage by `damage_mult` for `hit_player` and `shoot`: they do that themselves.
    double prm(Id key, double fallback = 0) const;
    // Returns a distance in px. In the record it is in tiles; `fallback` is in tiles too.
    double tiles(Id key, double fallback = 1) const { return def.num(key, fallback) * TILE; }
    bool flag(Id key, bool fallback = false) const { return def.flag(key, fallback); }
    double skill_base() const;          // damage on which the factors under "skill_x" in its record are based
    virtual void set_level(int level);  // also sets the maximum life for this level, and heals it fully
    virtual bool is_boss() const;

    // --- building blocks for behaviours

    void go(Id state);  // sets `state` and starts `state_t` anew; the body takes the pose of this state, if it has one
    void notice(bool alert_others = false);  // makes it notice the hero; `alert_others`: also its family nearby
    // Forces it to attack `by` for some seconds. With `enrage` it attacks faster during this time. Monsters that are
    // `heavy()` ignore taunts.
    void taunt(Actor* by, double seconds, bool enrage = false);
    std::vector<Monster*> nearby_monsters(double r, bool include_dead = false) const;
    double dist_to(const Actor* actor) const { return global_position().distance_to(actor->global_position()); }
    bool in_reach(const Actor* actor, double reach) const { return dist_to(actor) <= reach + radius + actor->radius; }
    void face(Vec2 point) { set_facing(point.x - global_position().x); }
    bool on_screen() const { return on_screen(global_position()); }
    bool on_screen(Vec2 point) const;
    // The next three return velocities in px/s for `_think`. `chase` walks to an actor, at `scale` times the monster's
    // speed. `keep_distance` stays between `near` and `far` px away from an actor. `wander` strolls around `home`.
    Vec2 chase(const Actor* actor, double scale = 1);
    Vec2 keep_distance(const Actor* actor, double near, double far, double back_scale = 0.8);
    Vec2 wander(double delta);
    // Returns the direction in which it must move to circle an actor at `distance` px. `side`: 1 or -1, which way
    // round. The length of the result isn't 1.
    Vec2 circle_around(const Actor* actor, double distance, double side) const;
    std::vector<Monster*> kin(double r) const;  // other living monsters of its family within `r` px, except statues
    // Alerts its family within `r` px. Makes them and itself faster and immune to fear, for some seconds.
    void rally_kin(double r, double seconds, Color color);
    void hide_away(bool away);  // sets `hidden`, and hides its body while that is true
    void lift(double height);   // draws the body `height` px above the ground
    void set_tint(Color tint);  // changes its colour; it gets this colour back after status effects
    // Plays the sound that its record names under `key`, otherwise `fallback`.
    void sound(Id key, double db = 0, double spread = 0.08, Id fallback = {}) const;
    // Limits how often all monsters together do the same thing, `what`. Returns true if this monster may do it now: at
    // least `gap_ms` milliseconds have passed since the function last returned true for `what`.
    static bool take_turn(Id what, int gap_ms);
    void make_statue();  // freezes it in ice, see `statue`
    void wake_statue();  // breaks the ice of a statue; it then notices the hero
    void emerge();       // lets a new monster rise out of the ground within EMERGE_TIME
    void strand();       // lays it on its back, see `stranded`

    // --- attacks
    //
    // `ratio`: damage, as a share of the life that an average hero (see `Progression`) has at this monster's level.
    // `knock`: px by which the victim is pushed away. `move`: name of the attack; the record can give each an element.

    // Hits the hero or one of his allies. Returns false if that fails, for example because the victim evades the hit.
    // `dir`: direction of the knockback; by default away from this monster.
    bool hit_player(Actor* target, double ratio, double knock = 0, Vec2 dir = {}, Id move = {});
    // Returns the hero and those of his allies whose bodies touch this circle. In names, "friends" are always the hero
    // and his allies.
    std::vector<Actor*> friends_in(Vec2 point, double r) const;
    // Returns true if this monster, while it charges in the direction `dir`, hits `other` now. `left`: px that the
    // charge still has to go; `beside`: px beside its body within which it hits.
    bool runs_into(const Actor* other, Vec2 dir, double left, double beside = 4) const;
    // `hit_circle` and `hit_cone` hit everybody on the hero's side in that area, and return how many were in it. The
    // cone begins at this monster; `half_angle`: rad to each side of `dir`.
    int hit_circle(Vec2 point, double r, double ratio, double knock = 0, Id move = {});
    int hit_cone(Vec2 dir, double r, double half_angle, double ratio, double knock = 0, Id move = {});
    // Returns the angle (rad) to add to the `half_angle` of a cone with the radius `r` px, so that it also hits a
    // hero who only touches its edge.
    static double cone_margin(double r) { return std::min(0.15, 7 / r); }
    Id elem_of(Id move = {}) const;  // element of an attack; empty if it has none
    // Gives the element of `move` to a pool or a blast that has none.
    template <class Hazard>
    void elem_into(Hazard* hazard, Id move = {}) const {
        if (Id elem = elem_of(move); !hazard->base_elem() && elem)
            hazard->elem = elem;
    }
    static std::string elem_hint(const Dict& def);  // text that names the elements of this record's attacks, or ""
    // These draw a warning on the ground for some seconds. They don't hit: the attack must do that when the time is
    // over. A cone and a line begin at this monster.
    FxTelegraph* telegraph_circle(Vec2 point, double r, double seconds);
    FxTelegraph* telegraph_cone(Vec2 dir, double r, double half_angle, double seconds);
    FxTelegraph* telegraph_line(Vec2 dir, double length, double width, double seconds);
    void add_telegraph(FxTelegraph* telegraph, Vec2 point);  // for warnings of another shape
    void clear_telegraphs();                                 // removes its warnings from the ground
    bool hold_telegraphs(bool still);  // pauses or resumes its warnings; returns true if there are any
    // These four animate `rig`: raise it for an attack, swing it, point it in a direction, and lower it again. Angles
    // are in degrees. They do nothing if the monster has no rig.
    void part_raise(double seconds, double angle = -110);
    void part_swing(double angle = 50);
    void part_aim(Vec2 dir, double seconds = 0.15);
    void part_rest(double seconds = 0.25);
    Vec2 hand_pos() const;  // position of `rig`; without one, the body's centre
    // Call it before aiming. It limits how many monsters shoot at the same time. Returns true if this monster may
    // shoot; it then counts as a shooter for some seconds. Returns false if it is off screen, or if there are already
    // MAX_SHOOTERS others.
    bool claim_shot(double seconds);
    // Fires a projectile, and two more if the monster has the affix "multishot". Returns the middle one. `missile`
    // names a kind of `Projectile`, such as "bone_bolt". `speed_tiles`: tiles per second; `height`: px above the
    // monster's feet.
    Projectile* shoot(Id missile, Vec2 dir, double speed_tiles, double range_tiles, double ratio, double height = 12,
                      Id move = {});
    // Creates a monster of this level that has already noticed the hero. Returns null if that fails.
    Monster* summon(Id kind, Vec2 point);

    // --- being hit

    bool targetable() const override;
    Vec2 center() const override;
    // Returns true for elites, bosses and monsters that can't be knocked back. `fear` and `taunt` have no effect on
    // them, and freezes and curses on them are shorter.
    bool heavy() const override;
    bool is_elite_or_boss() const override { return elite || champion || is_boss(); }
    double attacker_heal_share() const override;
    void stun(double seconds) override;
    bool is_stunned() const override { return stun_left > 0 && !dead; }
    void fear(double seconds, Vec2 from) override;
    bool is_feared() const override { return fear_left > 0 && !dead; }
    void interrupt() override;
    double slow_factor() const override;
    double damage_taken_mult() const override;
    double take_damage(Hit hit) override;
    double incoming_scale(Id elem = {}) const;  // factor on the damage that it takes by this element
    void heal(double amount) override;
    // Burning: it takes `dps` damage per second for each stack.
    void ignite(int stacks, double dps, double seconds, int max_stacks = BURN_MAX);
    // Ends the burning. Returns its stacks, and the damage that it would still have done.
    std::pair<int, double> consume_burn();
    void chill(double amount, double seconds);  // slows it; 0.3: 30 % slower
    bool freeze(double seconds);                // false if it can't be frozen now
    void thaw();                                // ends a freeze early
    bool is_frozen() const { return freeze_left > 0 && is_stunned(); }
    void shock(double seconds);
    bool imprison(double seconds);  // holds it in an ice prison; false if it can't be held now
    int element_count() const;      // number of elements that affect it now: fire, cold, lightning
    // Puts a curse on it. If it already has `most` curses, the last of them is replaced. The first curse lasts
    // `seconds`, each further one only `beside` times as long. `from`: point from which the curse "terror" makes it
    // run away.
    void curse_with(Id id, double seconds, double power, Vec2 from = NOWHERE, size_t most = 1, double beside = 1);
    bool cursed(Id id) const;
    int curse_count() const;
    double curse_pow(Id id) const;                 // strength of this curse; 0 if the monster doesn't have it
    std::vector<StatusEntry> status_list() const;  // its status effects, for the HUD

    // --- death and revival

    // Kills it. A `PirateSkeleton` doesn't get up again after this.
    virtual void kill_for_good() {
        life = 0;
        die();
    }
    bool handle_instant_kill() override;
    bool can_revive() const;  // true for REVIVE_WINDOW after its death, as long as its corpse is there
    virtual void revive();    // if `can_revive()`, it gets up again after REVIVE_TIME, with full life
    bool has_corpse() const override;
    void consume_corpse() override;
    double corpse_life() const override { return max_life; }

    // Called when a captain (`Captain`) orders the monsters near him to shoot. Returns true if this monster obeys.
    virtual bool order_volley() { return false; }
    // Called when the explosion of an `Exploder` reaches this monster. Returns true if it reacts in its own way;
    // otherwise it takes the normal damage.
    virtual bool corpse_blast() { return false; }

    static void reset();  // clears the static data of this class, for a new game

protected:
    void _enter() override;
    void _ready() override;
    void _exit() override;
    void _tick(double delta) override;

    // --- functions that a behaviour can override

    // Reads values from the record and starts the behaviour's timers. Called when the monster is first added to the
    // tree, before `set_level`. It can be called again, for example after a revival.
    virtual void _setup() {}
    // Called each tick in which the monster is free to act. Returns the velocity at which it wants to move, px/s.
    // `delta` is shorter than a tick while a curse slows the monster. `target`: the hero or one of his allies,
    // usually the nearest; null if there is none.
    virtual Vec2 _think(double delta, Actor* target) { return {}; }
    // Undoes whatever the behaviour was doing and returns to the state "idle". Called at any moment: when the monster
    // is stunned, afraid, interrupted or dying.
    virtual void _reset_ai();
    virtual void _after_move(double delta) {}      // called each tick after the monster has moved, also while stunned
    virtual void _on_notice();                     // called when it notices the hero; plays a sound
    virtual void _on_ally_died(Monster* other) {}  // called when a monster within 3 tiles has died
    virtual void _on_hurt(double damage) {}        // called after each hit that does damage, also a deadly one
    virtual void _draw_overlay(Canvas& canvas) {}  // draws in front of its body
    virtual void _update_awareness(Player* hero);  // called each tick; decides whether it notices or forgets the hero
    virtual Vec2 _separation();                    // px/s; velocity that keeps it apart from other monsters
    virtual void _on_heavy_attack(Vec2 dir) {}  // called when its heavy attack hits, or when it starts a heavy charge
    // Returns the damage of a hit from the point `from` after the monster's own defences, such as a shield. `amount`:
    // the damage before. Not called for hits that pierce.
    virtual double _modify_incoming(double amount, Vec2 from) { return amount; }
    virtual void _death_fx();
    virtual void _tick_dead(double delta);  // called each tick while it is dead, instead of `_think`
    void _on_damaged(double damage, const Hit& hit) override;
    void _on_died() override;
    void _flow_hit(Vec2 flow, double delta) override;

    // --- helpers for behaviours

    Player* _player() const;  // the hero; null if there is none, or if he is dead
    Vec2 _flee();             // velocity for running away in fear
    // `_on_died` usually calls both. `_begin_death` breaks off attacks. `_finish_death` hides the body and leaves a
    // corpse if the monster is `revivable`. `Exploder`, whose body stays for a moment, calls `_finish_death` later.
    void _begin_death();
    void _finish_death(bool with_effects = true);
    void _death_hazards();  // leaves the pool and the blast that its record defines for its death
    Id _rank() const;       // its rank, as in `CorpseRecord::tier`
    void _stop_actions();   // breaks off its attacks, and removes their warnings
    // Returns a random number from the shared generator.
    static double between(double low, double high) { return Random::shared().range(low, high); }
    void _clear_statuses();
    void _tick_status(double delta);
    bool _any_status() const;
    Actor* _fight_target(Player* hero, double delta);  // the `target` for `_think`

    double _clock = 0;  // s; starts at a random value; stands still for example while the hero is far away

private:
    friend class StatusOverlay;
    friend class MonsterAffixes;
    friend class HeavyAttack;
    static void _reset_shot_claims();
    static void _reset_spawn_count();
    void _load_look();
    void _vary_look(int number);
    Vec2 _step_aside(double room) const;
    // Returns the half width and half height (px) of the area that it keeps free of other monsters.
    Vec2 _room() const;
    void _burn(double delta);
    bool _stun_and_set(double seconds, double& timer);  // stuns it and sets `timer` to the stun's duration
    void _draw_status(Canvas& canvas);
    bool _in_heap() const;  // true while it is partly in the ground, with a heap of earth or snow around it
    void _draw_heap(Canvas& canvas);
    void _reset_pose();
    void _run_from(Vec2 from, double seconds);
    Vec2 _decide(double delta, double ai_delta, Actor* target);  // `ai_delta`: the `delta` for `_think`
    void _walk(Vec2 desired, double delta);                      // moves it, usually around other monsters

    double _room_factor = 1;  // factor on the size of `_room`; varies between monsters
    int _passing_side = 1;    // side on which it walks around other monsters: 1 or -1
    Vec2 _fear_from;
    Ref<Actor> _target, _taunt_by;
    double _retarget = 0, _taunt_left = 0;
    bool _enraged = false;
    Vec2 _wander_goal = NOWHERE;
    double _wander_wait = 0;
    double _burn_t = 0, _dead_t = 0, _revive_t = -1, _flow_t = 0;
    int64_t _elem_hint_at = -10000;
    std::vector<Ref<FxTelegraph>> _telegraphs;
    Ref<Node2D> _overlay;
    Ref<MonsterRemains> _decal;
    Ref<Node> _statue_light;
    std::unique_ptr<HeavyAttack> _heavy;  // null if its record defines no heavy attack
};

// These two read a point [x, y] and a colour [r, g, b] or [r, g, b, a] from a record.
Vec2 to_vec(const Value& value, Vec2 fallback = {});
Color to_color(const Value& value, Color fallback = WHITE);
