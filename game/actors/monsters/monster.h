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

// Base class of all enemies of the hero, from common monsters to bosses. Some parts of bosses, which can be
// hit separately, are monsters as well.
//
// The properties of a kind of monster are in its record, `def`. All monsters of a kind share the record, so
// never write to it. Each behaviour is a subclass. Its `_think` is called each tick and returns the velocity
// at which the monster wants to move. This class handles the rest: sleep, awareness, status effects, heavy
// blows, movement, and the distance between monsters. Any action can be interrupted at any moment, so
// `_reset_ai` must undo it.
class Monster : public Actor, public CorpseBody {
public:
    static constexpr double BASE_LIFE = 30;
    static constexpr double REMAINS_TIME = 30;  // s that a corpse stays
    static constexpr double REVIVE_WINDOW = 6;  // s after death in which it can be revived
    static constexpr double REVIVE_TIME = 0.5;
    static constexpr double SLEEP_DIST = 960;  // px from the hero; a monster farther away does nothing
    static constexpr double LEASH = 2.5;       // times `aggro`; farther away, it loses sight of the hero
    // Tiles; monsters of its family within this distance are alerted with it.
    static constexpr double ALERT_RADIUS = 4;
    static constexpr double SEPARATION = 60;
    static constexpr double EMERGE_TIME = 1;
    static constexpr int MAX_SHOOTERS = 4;  // monsters that can shoot at the same time, see `claim_shot`
    // px from the hero; half the size of the area that counts as on screen.
    static constexpr Vec2 SCREEN_HALF{330, 190};
    static constexpr double RETARGET = 0.5;  // s between two choices of a target
    static constexpr double SWITCH_RATIO = 0.7;
    static constexpr double ENRAGE_SPEED = 1.5;
    static constexpr int BURN_MAX = 5;
    static constexpr double BURN_TICK = 0.5;
    static constexpr double HEAVY_FREEZE = 0.4;  // factor on the duration of a freeze for elites and bosses
    static constexpr double HEAVY_CURSE = 0.5;   // factor on the duration of a curse for elites and bosses
    static constexpr size_t ALL_CURSES = SIZE_MAX;
    static constexpr double DECREPIFY_DAMAGE = 0.35;
    static constexpr Color ICE_TINT{0.62, 0.88, 1.0};

    Id kind;
    Dict def;
    Id family = "demon";
    bool elite = false, champion = false;
    std::vector<Id> affixes;
    double damage_mult = 1, attack_speed = 1;
    double move_speed = 64;  // px/s
    double aggro = 256;      // px within which it notices the hero
    int level = 1;
    Vec2 home;
    bool aware = false;     // it has noticed the hero
    bool statue = false;    // it is frozen in ice: it does nothing and can't be hurt
    bool stranded = false;  // it lies on its back out of the water
    bool hidden = false;    // it is away, for example under ground: nobody can touch or hit it
    double emerge_left = 0;
    WeaponRig* rig = nullptr;  // a held weapon or a striking limb, if any
    Id state = "idle";
    double state_t = 0;  // s
    double stun_left = 0, fear_left = 0, rally_left = 0;
    double shield_hp = 0;
    double remains_left = 0;
    bool revivable = true;
    double hover = 0, float_amp = 0;  // px
    double span = 0;                  // px; width of its texture
    bool walks = true, turn_to_move = true, head_bar = true;
    Color own_tint;

    // Status effects caused by the hero and his allies. Times are in seconds.
    int burn_stacks = 0;
    double burn_left = 0, burn_dps = 0;
    double chill_left = 0, freeze_left = 0, shock_left = 0, prison_left = 0;
    struct Curse {
        Id id;            // empty if the curse has run out and its slot is free
        double left = 0;  // s
        double power = 0;
    };
    std::vector<Curse> curses;
    static Color curse_color(Id curse);

    // --- parameters from its record
    Value value(Id key) const { return def.get(key); }
    // Returns a number from its record. Its attack speed shortens cooldowns. Damage values can be given as
    // multiples of `skill_base` (under "skill_x"); `hit_player` and `shoot` apply `damage_mult`.
    double prm(Id key, double fallback = 0) const;
    double tiles(Id key, double fallback = 1) const { return def.num(key, fallback) * TILE; }
    bool flag(Id key, bool fallback = false) const { return def.flag(key, fallback); }
    double skill_base() const;
    virtual void set_level(int level);
    virtual bool is_boss() const;

    // --- building blocks for behaviours
    void go(Id state);
    void notice(bool alert_others = false);  // makes it notice the hero
    // Forces it to attack `by` for some seconds. Elites and bosses ignore it.
    void taunt(Actor* by, double seconds, bool enrage = false);
    std::vector<Monster*> nearby_monsters(double r, bool include_dead = false) const;
    double dist_to(const Actor* actor) const { return global_position().distance_to(actor->global_position()); }
    bool in_reach(const Actor* actor, double reach) const { return dist_to(actor) <= reach + radius + actor->radius; }
    void face(Vec2 point) { set_facing(point.x - global_position().x); }
    bool on_screen() const { return on_screen(global_position()); }
    bool on_screen(Vec2 point) const;
    // Velocity towards an actor; `scale`: factor on its speed.
    Vec2 chase(const Actor* actor, double scale = 1);
    Vec2 keep_distance(const Actor* actor, double near, double far, double back_scale = 0.8);
    Vec2 wander(double delta);  // velocity for walking slowly around `home`
    // Returns the direction in which it must move to circle the actor at `distance` px. The length isn't 1.
    Vec2 circle_around(const Actor* actor, double distance, double side) const;
    std::vector<Monster*> kin(double r) const;  // other living monsters of its family within `r` px
    // Makes its family within `r` px, and itself, faster and immune to fear.
    void rally_kin(double r, double seconds, Color color);
    void hide_away(bool away);  // sets `hidden`, and shows or hides its body
    void lift(double height);   // draws the body `height` px above the ground
    void set_tint(Color tint);  // changes its colour; it gets this colour back after status effects
    // Plays the sound that its record names under `key`, otherwise `fallback`.
    void sound(Id key, double db = 0, double spread = 0.08, Id fallback = {}) const;
    // Limits how often all monsters together do something. For the same `what`, it returns true at most once
    // in `gap_ms` milliseconds.
    static bool take_turn(Id what, int gap_ms);
    void make_statue();
    void wake_statue();
    void emerge();  // lets it come out of the ground
    void strand();  // leaves it lying on its back out of the water

    // --- attacks. `ratio` is the damage, as a share of the life that the reference hero (see `Progression`)
    // has at this monster's level.
    bool hit_player(Actor* target, double ratio, double knock = 0, Vec2 dir = {}, Id move = {});
    // Returns the hero and those of his allies who are within that circle. In names, "friends" are always the
    // hero and his allies.
    std::vector<Actor*> friends_in(Vec2 point, double r) const;
    // Returns true if its charge hits `other` now. `left`: px that the charge still has to go; `beside`: px
    // beside its body within which it hits.
    bool runs_into(const Actor* other, Vec2 dir, double left, double beside = 4) const;
    int hit_circle(Vec2 point, double r, double ratio, double knock = 0, Id move = {});
    // Returns the angle (rad) by which a cone is widened, so that it also hits a hero who only touches its edge.
    static double cone_margin(double r) { return std::min(0.15, 7 / r); }
    int hit_cone(Vec2 dir, double r, double half_angle, double ratio, double knock = 0, Id move = {});
    Id elem_of(Id move = {}) const;  // element of a move, or of its normal attacks
    template <class Hazard>
    void elem_into(Hazard* hazard, Id move = {}) const {  // gives the move's element to a hazard that has none
        if (Id elem = elem_of(move); !hazard->base_elem() && elem)
            hazard->elem = elem;
    }
    static std::string elem_hint(const Dict& def);
    FxTelegraph* telegraph_circle(Vec2 point, double r, double seconds);
    FxTelegraph* telegraph_cone(Vec2 dir, double r, double half_angle, double seconds);
    FxTelegraph* telegraph_line(Vec2 dir, double length, double width, double seconds);
    void add_telegraph(FxTelegraph* telegraph, Vec2 point);
    void clear_telegraphs();           // removes its warnings from the ground
    bool hold_telegraphs(bool still);  // pauses or resumes its warnings; returns whether there are any
    // These four animate its weapon or limb, see `rig`.
    void part_raise(double seconds, double angle = -110);
    void part_swing(double angle = 50);
    void part_aim(Vec2 dir, double seconds = 0.15);
    void part_rest(double seconds = 0.25);
    Vec2 hand_pos() const;  // position of the weapon or limb; without one, the body's centre
    // Reserves a shot for some seconds; false if it is off screen or too many others shoot.
    bool claim_shot(double seconds);
    // `missile` names a kind of `Projectile`, such as "bone_bolt".
    Projectile* shoot(Id missile, Vec2 dir, double speed_tiles, double range_tiles, double ratio, double height = 12,
                      Id move = {});
    Monster* summon(Id kind, Vec2 point);

    // --- being hit
    bool targetable() const override;
    Vec2 center() const override;
    // Returns true for elites, bosses and monsters that can't be knocked back. They ignore fear and taunts, and
    // freezes on them are shorter.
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
    double incoming_scale(Id elem = {}) const;  // factor on the damage that it takes from an element
    void heal(double amount) override;
    void ignite(int stacks, double dps, double seconds, int max_stacks = BURN_MAX);
    std::pair<int, double> consume_burn();  // ends the burning; returns its stacks and the damage that was left
    void chill(double amount, double seconds);
    bool freeze(double seconds);
    void thaw();
    bool is_frozen() const { return freeze_left > 0 && is_stunned(); }
    void shock(double seconds);
    bool imprison(double seconds);
    int element_count() const;  // how many elements burn, chill or shock it now
    // Puts a curse on it. It can have at most `most` curses. Every curse but the first lasts only `beside`
    // times as long.
    void curse_with(Id id, double seconds, double power, Vec2 from = NOWHERE, size_t most = 1, double beside = 1);
    bool cursed(Id id) const;
    int curse_count() const;
    double curse_pow(Id id) const;  // strength of a curse; 0 without it
    std::vector<StatusEntry> status_list() const;

    // --- death and revival
    virtual void kill_for_good() {
        life = 0;
        die();
    }  // kills it even if it would normally get up again
    bool handle_instant_kill() override;
    bool can_revive() const;
    virtual void revive();
    bool has_corpse() const override;
    void consume_corpse() override;
    double corpse_life() const override { return max_life; }

    // Abilities of some kinds of monsters. The functions return true if this monster has used the ability.
    virtual bool order_volley() { return false; }
    virtual bool corpse_blast() { return false; }  // called when an exploding corpse hits it

    static void reset();  // clears shot claims, turns and the spawn counter

protected:
    void _enter() override;
    void _ready() override;
    void _exit() override;
    void _tick(double delta) override;

    // Reads values from its record; called again after a revival, and when a boss fight starts over.
    virtual void _setup() {}
    // Returns the velocity at which it wants to move, px/s.
    virtual Vec2 _think(double delta, Actor* target) { return {}; }
    virtual void _after_move(double delta) {}
    virtual void _on_notice();
    virtual void _on_ally_died(Monster* other) {}
    virtual void _on_hurt(double damage) {}
    virtual void _reset_ai();  // undoes whatever the behaviour was doing and goes back to "idle"
    virtual void _draw_overlay(Canvas& canvas) {}
    virtual void _update_awareness(Player* hero);
    virtual Vec2 _separation();
    virtual void _on_heavy_attack(Vec2 dir) {}  // additional effects when its heavy hit lands
    virtual double _modify_incoming(double amount, Vec2 from) { return amount; }
    virtual void _death_fx();
    virtual void _tick_dead(double delta);
    void _on_damaged(double damage, const Hit& hit) override;
    void _on_died() override;
    void _flow_hit(Vec2 flow, double delta) override;

    Player* _player() const;  // the hero, or null if he is dead
    Vec2 _flee();
    void _begin_death();
    void _finish_death(bool with_effects = true);
    void _death_hazards();  // the death cloud and the death blast of its record
    Id _rank() const;       // its rank, as in `CorpseRecord::tier`
    void _stop_actions();   // interrupts whatever it is doing
    static double between(double low, double high) { return Random::shared().range(low, high); }
    void _clear_statuses();
    void _tick_status(double delta);
    bool _any_status() const;
    Actor* _fight_target(Player* hero, double delta);

    double _clock = 0;  // s that it has been awake, plus a random start value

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
    bool _stun_and_set(double seconds, double& timer);  // stuns it and sets the timer of a freeze or a similar effect
    void _draw_status(Canvas& canvas);
    bool _in_heap() const;  // true while it is partly in the ground, with a heap of earth around it
    void _draw_heap(Canvas& canvas);
    void _reset_pose();
    void _run_from(Vec2 from, double seconds);
    Vec2 _decide(double delta, double ai_delta, Actor* target);  // `ai_delta`: `delta`, slowed by curses
    void _walk(Vec2 desired, double delta);                      // moves it, and makes it walk around other monsters

    double _room_factor = 1;  // factor on `_room`, different for each monster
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
    std::unique_ptr<HeavyAttack> _heavy;  // null if its record defines no heavy hit
};

// Read a point [x, y] or a colour [r, g, b] or [r, g, b, a] from a record.
Vec2 to_vec(const Value& value, Vec2 fallback = {});
Color to_color(const Value& value, Color fallback = WHITE);
