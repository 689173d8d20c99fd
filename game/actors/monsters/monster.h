#pragma once
#include "engine/values/random.h"
#include "game/actors/monsters/heavy_blow.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"

#include <memory>
#include <vector>

class FxTelegraph;
class MonsterRemains;
class Player;
class Projectile;
struct StatusEntry;

// Every enemy body: packs, champions, elites, bosses, their parts and what they call.
//
// What a kind is like stands in its record (`def`, shared by all of the kind: never written). A
// behaviour is a subclass that answers _think each tick with where it wants to go; sleep, senses,
// statuses, heavy blows, separation and movement are done here. Everything it does can be cut off
// at any moment: _reset_ai undoes it.
class Monster : public Actor, public CorpseBody {
public:
    static constexpr double BASE_LIFE = 30;
    static constexpr double REMAINS_TIME = 30;      // s that a corpse lies
    static constexpr double REVIVE_WINDOW = 6;      // s after death in which it can come back
    static constexpr double REVIVE_TIME = 0.5;
    static constexpr double SLEEP_DIST = 960;       // px from the hero
    static constexpr double LEASH = 2.5;            // of the range at which it notices
    static constexpr double ALERT_RADIUS = 4;       // tiles
    static constexpr double SEPARATION = 60;
    static constexpr double EMERGE_TIME = 1;
    static constexpr int MAX_SHOOTERS = 4;
    static constexpr Vec2 SCREEN_HALF{330, 190};    // px around the hero
    static constexpr double RETARGET = 0.5;
    static constexpr double SWITCH_RATIO = 0.7;
    static constexpr double ENRAGE_SPEED = 1.5;
    static constexpr int BURN_MAX = 5;
    static constexpr double BURN_TICK = 0.5;
    static constexpr double HEAVY_FREEZE = 0.4;     // of the time, on elites and bosses
    static constexpr double HEAVY_CURSE = 0.5;
    static constexpr size_t ALL_CURSES = SIZE_MAX;
    static constexpr double DECREPIFY_DAMAGE = 0.35;
    static constexpr Color ICE_TINT{0.62, 0.88, 1.0};

    Id kind;
    Dict def;
    Id family = "demon";
    bool elite = false, champion = false;
    std::vector<Id> affixes;
    double damage_mult = 1, attack_speed = 1;
    double move_speed = 64;                         // px/s
    double aggro = 256;                             // px
    int level = 1;
    Vec2 home;
    bool aware = false;                             // of the hero
    bool statue = false;                            // frozen for years; harmless and unharmed
    bool stranded = false;                          // on its back, out of the water
    bool hidden = false;                            // under ground or water: nobody sees, meets or strikes it
    double emerge_left = 0;
    WeaponRig* rig = nullptr;                       // a held weapon or a striking limb, if any
    Id state = "idle";
    double state_t = 0;                             // s
    double stun_left = 0, fear_left = 0, rally_left = 0;
    double shield_hp = 0;
    double remains_left = 0;
    bool revivable = true;
    double hover = 0, float_amp = 0;                // px
    double span = 0;                                // px: how wide one sees it
    bool walks = true, turn_to_move = true, head_bar = true;
    Color own_tint;

    // Statuses put on it by the hero's side.
    int burn_stacks = 0;
    double burn_left = 0, burn_dps = 0;
    double chill_left = 0, freeze_left = 0, shock_left = 0, prison_left = 0;
    struct Curse {
        Id id;                                      // none: it has run out, and its place is free
        double left = 0;                            // s
        double power = 0;
    };
    std::vector<Curse> curses;
    static Color curse_color(Id curse);

    // --- its record
    Value value(Id key) const { return def.get(key); }
    double prm(Id key, double fallback = 0) const;  // a parameter of its record, with skill factors and attack speed counted in
    double tiles(Id key, double fallback = 1) const { return def.num(key, fallback) * TILE; }
    bool flag(Id key, bool fallback = false) const { return def.flag(key, fallback); }
    double skill_base() const;
    virtual void set_level(int level);
    virtual bool is_boss() const;

    // --- what behaviours are made of
    void go(Id state);
    void notice(bool alert_others = false);
    void taunt(Actor* by, double seconds, bool enrage = false);
    std::vector<Monster*> nearby_monsters(double r, bool include_dead = false) const;
    double dist_to(const Actor* actor) const { return global_position().distance_to(actor->global_position()); }
    bool in_reach(const Actor* actor, double reach) const { return dist_to(actor) <= reach + radius + actor->radius; }
    void face(Vec2 point) { set_facing(point.x - global_position().x); }
    bool on_screen() const { return on_screen(global_position()); }
    bool on_screen(Vec2 point) const;
    Vec2 chase(const Actor* actor, double scale = 1);
    Vec2 keep_distance(const Actor* actor, double near, double far, double back_scale = 0.8);
    Vec2 wander(double delta);
    Vec2 circle_around(const Actor* actor, double distance, double side) const;      // px; not of length 1
    std::vector<Monster*> kin(double r) const;      // the living of its family within so many px, without itself
    void rally_kin(double r, double seconds, Color color);      // makes them fast and fearless, itself too
    void hide_away(bool away);
    void lift(double height);                       // px: draws the body in the air
    void set_tint(Color tint);                      // its own from now on
    void sound(Id key, double db = 0, double spread = 0.08, Id fallback = {}) const;     // the one that its record names
    static bool take_turn(Id what, int gap_ms);     // for moves that mustn't all come at once: is it time for another?
    void make_statue();
    void wake_statue();
    void emerge();
    void strand();

    // --- attacks. A ratio is a share of a reference life at this level.
    bool hit_player(Actor* target, double ratio, double knock = 0, Vec2 dir = {}, Id move = {});
    std::vector<Actor*> friends_in(Vec2 point, double r) const;
    bool runs_into(const Actor* other, Vec2 dir, double left, double beside = 4) const;       // px that its charge still goes; px round its body
    int hit_circle(Vec2 point, double r, double ratio, double knock = 0, Id move = {});
    static double graze(double r) { return std::min(0.15, 7 / r); }        // so far beside the red of a cone its rim still touches a hero
    int hit_cone(Vec2 dir, double r, double half_angle, double ratio, double knock = 0, Id move = {});
    Id elem_of(Id move = {}) const;
    template <class Hazard>
    void elem_into(Hazard* hazard, Id move = {}) const {
        if (Id elem = elem_of(move); !hazard->base_elem() && elem)
            hazard->elem = elem;
    }
    static std::string elem_hint(const Dict& def);
    FxTelegraph* telegraph_circle(Vec2 point, double r, double seconds);
    FxTelegraph* telegraph_cone(Vec2 dir, double r, double half_angle, double seconds);
    FxTelegraph* telegraph_line(Vec2 dir, double length, double width, double seconds);
    void add_telegraph(FxTelegraph* telegraph, Vec2 point);
    void clear_telegraphs();
    bool hold_telegraphs(bool still);               // time stands still for them; are there any?
    void part_raise(double seconds, double angle = -110);
    void part_swing(double angle = 50);
    void part_aim(Vec2 dir, double seconds = 0.15);
    void part_rest(double seconds = 0.25);
    Vec2 hand_pos() const;
    bool claim_shot(double seconds);
    // `missile` is a kind of Projectile by its name: "bone_bolt".
    Projectile* shoot(Id missile, Vec2 dir, double speed_tiles, double range_tiles, double ratio, double height = 12, Id move = {});
    Monster* summon(Id kind, Vec2 point);

    // --- being hit
    bool targetable() const override;
    Vec2 center() const override;
    bool heavy() const override;
    bool stands_out() const override { return elite || champion || is_boss(); }
    double feeds() const override;
    void stun(double seconds) override;
    bool is_stunned() const override { return stun_left > 0 && !dead; }
    void fear(double seconds, Vec2 from) override;
    bool is_feared() const override { return fear_left > 0 && !dead; }
    void interrupt() override;
    double slow_factor() const override;
    double damage_taken_mult() const override;
    double take_damage(Blow blow) override;
    double incoming_scale(Id elem = {}) const;
    void heal(double amount) override;
    void ignite(int stacks, double dps, double seconds, int max_stacks = BURN_MAX);
    std::pair<int, double> consume_burn();          // stacks, and the damage that was left
    void chill(double amount, double seconds);
    bool freeze(double seconds);
    void thaw();
    bool is_frozen() const { return freeze_left > 0 && is_stunned(); }
    void shock(double seconds);
    bool imprison(double seconds);
    int element_count() const;
    // It bears at most so many at once; `beside` is the share of its time that one lasts beside the first.
    void curse_with(Id id, double seconds, double power, Vec2 from = NOWHERE, size_t most = 1, double beside = 1);
    bool cursed(Id id) const;
    int curse_count() const;
    double curse_pow(Id id) const;
    std::vector<StatusEntry> status_list() const;

    // --- death and after
    virtual void kill_for_good() { life = 0; die(); }      // also one that would get up again
    bool crushed() override;
    bool can_revive() const;
    virtual void revive();
    bool has_corpse() const override;
    void consume_corpse() override;
    double corpse_life() const override { return max_life; }

    // Things that only some kinds can do; the answer tells whether this one did.
    virtual bool order_volley() { return false; }
    virtual bool corpse_blast() { return false; }   // an exploding corpse reaches it

    static void reset();                            // shot claims, turns and caches

protected:
    void _enter() override;
    void _ready() override;
    void _exit() override;
    void _tick(double delta) override;

    virtual void _setup() {}                        // reads its tuning; again after a revival or a boss's reset
    virtual Vec2 _think(double delta, Actor* target) { return {}; }      // where it wants to go, px/s
    virtual void _after_move(double delta) {}
    virtual void _on_notice();
    virtual void _on_ally_died(Monster* other) {}
    virtual void _on_hurt(double damage) {}
    virtual void _reset_ai();                       // undo whatever the behaviour was doing, back to "idle"
    virtual void _draw_overlay(Canvas& canvas) {}
    virtual void _update_awareness(Player* hero);
    virtual Vec2 _separation();
    virtual void _heavy_falls(Vec2 dir) {}          // what else one sees of its great blow
    virtual double _modify_incoming(double amount, Vec2 from) { return amount; }
    virtual void _death_fx();
    virtual void _tick_dead(double delta);
    void _on_damaged(double damage, const Blow& blow) override;
    void _on_died() override;
    void _flow_hit(Vec2 flow, double delta) override;

    Player* _player() const;                        // the living hero
    Vec2 _flee();
    void _begin_death();
    void _finish_death(bool with_effects = true);
    void _death_hazards();                          // the cloud and the blast of its record
    Id _rank() const;                               // as CorpseRecord has it
    void _cut_off();                                // ends whatever it was doing
    static double between(double low, double high) { return Random::shared().range(low, high); }
    void _clear_statuses();
    void _tick_status(double delta);
    bool _any_status() const;
    Actor* _fight_target(Player* hero, double delta);

    double _clock = 0;                              // s of active life

private:
    friend class StatusOverlay;
    friend class MonsterAffixes;
    friend class HeavyBlow;
    static void _forget_shots();
    static void _forget_looks();
    void _take_looks();
    void _differ(int number);
    Vec2 _step_aside(double room) const;
    Vec2 _room() const;                             // px to its sides and behind it that it keeps clear of others
    void _burn(double delta);
    bool _hold(double seconds, double& timer);
    void _draw_status(Canvas& canvas);
    bool _in_heap() const;
    void _draw_heap(Canvas& canvas);
    void _unsquash();
    void _run_from(Vec2 from, double seconds);
    Vec2 _decide(double delta, double ai_delta, Actor* target);      // ai_delta: slower under a curse
    void _walk(Vec2 desired, double delta);         // beside the others, not into them

    double _elbows = 1;                             // how much of that room it wants, against others of its kind
    int _hand = 1;                                  // 1 or -1: on which side it goes round them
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
    std::unique_ptr<HeavyBlow> _heavy;              // if its record has one
};

// Reads a point or a colour from a record: [x, y], [r, g, b].
Vec2 to_vec(const Value& value, Vec2 fallback = {});
Color to_color(const Value& value, Color fallback = WHITE);
