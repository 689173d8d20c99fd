#pragma once
#include "game/actors/monsters/monster.h"
#include "game/core/status_line.h"

#include <map>
#include <set>

class DelayedBlast;
class Level;

// Base class of all bosses. It begins and ends the fight and marks the arena. While the hero is outside the
// arena, the fight pauses; if he stays away, it starts over. Repeated stuns get shorter. The boss knows its
// minions, the monsters that it has called. A great hit is an especially dangerous move: when a hero sees it
// for the first time, time slows down and a hint explains it.
//
// Each boss is a subclass. Its `_fight` is called each tick in which the boss doesn't hold a pose
// (`announce`); it starts the next move and returns the boss's velocity. Its `_setup` must not use the level
// or the life, because both are set later. Its `_reset_ai` must make it visible and put it on the ground
// again. Its `reset_fight` must restore everything that the fight has changed.
class Boss : public Monster {
public:
    // s that the hero can be outside the arena before the fight starts over.
    static constexpr double RESET_DELAY = 5;
    static constexpr double ARRIVAL = 1.3;  // s from its roar at the beginning of the fight to its first attack
    // s from its death to its loot; s for which its last words are shown
    static constexpr double LOOT_DELAY = 1.8, LAST_WORDS_TIME = 2.8;
    static constexpr double HIT_CAP = 0.25;        // share of its life that one hit can take at most
    static constexpr double SORENESS_SCALE = 0.1;  // see `soreness_factor`; share of its life
    static constexpr double SLOW_MOTION_TIME = 0.5, SLOW_MOTION_SCALE = 0.3;
    static constexpr double STUN_DR_WINDOW = 10;  // s within which a further stun is shorter
    // s for which warnings on the ground are highlighted when a hero sees a great hit for the first time.
    static constexpr double HIGHLIGHT = 1.2;
    static constexpr double BREATH = 0.9;  // s that `breathe` lasts
    static constexpr double DIZZY = 2;     // s for which it is dizzy after running into a wall
    static constexpr Color ECHO_TINT{0.72, 0.8, 1.0};
    static constexpr double ECHO_RAIN = 1.5, ECHO_TRAIL_STEP = 1.2, ECHO_WHISPER = 0.6, ECHO_FIRE_EVERY = 1.2,
                            ECHO_DECOY_HEAL = 0.12;

    // True for the stronger copy of a boss that appears in an echo region. Set it before adding the boss to the tree.
    bool echo = false;
    Vec2 arena_center = NOWHERE;  // px; set it before adding the boss to the tree; default: the boss's position
    double arena_radius = 7.5 * TILE;
    RefSet<Monster> minions;

    std::string title() const;
    virtual bool player_in_arena() const;
    virtual void reset_fight();
    virtual void appear() {}                             // plays its entrance, if it has one
    virtual void setup_arena(Level& level) {}            // called once, after the boss has been placed in its level
    virtual StatusLine tide_text() const { return {}; }  // text under the minimap, if no land part shows one
    // Its state for crash reports.
    virtual std::string trail() const { return state.text(); }
    virtual bool clears_abyss_layer() const {
        return flag("act_boss");
    }  // true if its death clears a layer of the abyss
    // Call it when a great hit begins. If this hero hasn't seen the hit before and the region still plays its
    // story, time slows down and the hint is shown.
    void big_warning(Id move);
    // Returns the great hit that is under way, or whose effects still last; empty during other moves.
    Id great_hit() const { return _great_hit; }
    // Returns the hint for a great hit from the boss's record, or "". `key`: boss and move, such as "tusk:leap".
    static const std::string& big_hint(const std::string& key);
    Monster* call_minion(Id kind, Vec2 point, int cap = -1);  // adds a minion; null if `cap` are alive (-1: no limit)
    int living_minions();
    // Returns a walkable point in the arena. `ratio`: its distance from the centre, as a share of the radius.
    Vec2 arena_point(double angle, double ratio = 0.8) const;
    void echo_trail(Vec2 point);  // for echoes: leaves a pool of blood
    void echo_fire(Vec2 point);   // for echoes: leaves a pool of fire

    bool is_boss() const override { return true; }
    bool is_arena_boss() const override { return !dead && player_in_arena(); }
    void stun(double seconds) override;
    void interrupt() override;
    double take_damage(Hit hit) override;

protected:
    void _enter() override;
    void _exit() override;
    void _tick(double delta) override;
    Vec2 _think(double delta, Actor* target) final;
    void _update_awareness(Player* hero) override;
    void _lose_life(double damage) override;
    void _on_died() override;
    void _tick_dead(double delta) override;
    void _reset_ai() override;
    void _end_fight();  // the part of its death that all bosses share
    virtual Vec2 _fight(double delta, Actor* target) { return {}; }
    virtual Color _echo_tint() const { return ECHO_TINT; }
    virtual bool _heals_without_hero() const { return true; }  // true if it gets its life back when the hero stays away
    virtual bool _is_unstoppable() const { return false; }     // true while it can't be stunned or interrupted
    // True while it is in the air, under ground or under water. Its move then continues even if the hero
    // leaves the arena.
    virtual bool _in_flight() const { return hidden; }
    // True if no walls surround the arena; then `ArenaRim` draws its edge.
    virtual bool _arena_is_open() const { return true; }
    virtual void _on_first_sight();  // called when it sees the hero for the first time
    void _show_name(Color color) const;
    void _show_last_words() const;

    // A fight consists of moves. `announce` starts one: the boss holds a pose for some seconds, then `land` is
    // called. If the boss is interrupted before that, `land` is never called. `set_cooldown` sets the cooldown of a move.
    struct Pose {
        double lean = 0, stretch = 0;  // px
        bool slowly = false;           // reaches the pose at the end of the move instead of at once
        bool shivers = false, pants = false;
    };
    void announce(Id move, double seconds, Pose pose, std::function<void()> land);
    void stagger(Id how, double seconds);  // stands still and takes more damage
    // Returns the target of a move that needs distance: `target` if it stands between `least` and `most`
    // px away, otherwise the hero if he does (his summoned allies may be in front), otherwise null.
    Actor* distant_target(Actor* target, double least, double most = 1e9) const;
    void breathe();                       // a short pause, in which the hero can attack
    double cooldown_left(Id move) const;  // s until the cooldown of a move is over
    bool is_ready(Id move) const { return cooldown_left(move) <= 0 || is_overdue(move); }
    void set_cooldown(Id move, double seconds) { _cooldowns[move] = seconds; }
    // Soreness is the share of its life that a boss has lost recently. The higher it is, the less damage the
    // boss takes, so that even a strong hero sees all of its moves. Soreness falls by a fixed share each
    // second, so more damage still kills the boss sooner. A stagger halves it at once.
    double soreness_factor() const {
        return std::exp(-_soreness / SORENESS_SCALE);
    }  // factor on the damage that the boss takes now
    // True while the main part of its fight is still to come. Its soreness then falls half as fast.
    virtual bool _soreness_fades_slowly() const { return false; }
    // Deals this share of the boss's full life as damage. Soreness doesn't reduce it, but staggers, curses and
    // the cap for a single hit still count. For damage that the player earns by solving a puzzle of the fight.
    void lose_life_share(double share, bool crit, Vec2 from);
    // Returns true if a move must come now, even if its cooldown isn't over. That is so if it hasn't been
    // used in this fight and the boss's life is below a limit. The limits are under "shows" in its record, as
    // shares of its life.
    bool is_overdue(Id move) const;
    void mark_used(Id move) {
        _used_moves.insert(move);
    }                                             // marks a move as used; for moves that `announce` doesn't start
    void _reset_pacing();                         // clears its used moves and its soreness
    virtual double _pace(Id) const { return 1; }  // factor on the speed at which the cooldown of this move runs down

    // Moves that several bosses share. `swing` hits the hero and his allies in a cone, which is slightly wider
    // than its warning on the ground, and returns how many it hit.
    int swing(Vec2 dir, double r, double half_angle, double ratio, double knock, Id move = {});
    // Options of `cut`, the plain attack in front of the boss, with its warning.
    struct Cut {
        double half_angle = 0.9, knock = 12;
        Id sound = "brute_swing", cooldown_key = "cooldown";
        // `reach`: px beyond its body; `warn`: s; 0: the value in its record.
        double reach = 0, warn = 0;
        std::function<void(double r, double half_angle)> look;  // draws additional effects when the hit lands
    };
    void cut(Id move, Vec2 toward, const Cut& how);
    // A wide `cut` with "sweep_radius", "sweep_angle" and "sweep_warn" of its record.
    void sweep(Vec2 toward, Id sound, Id cooldown_key = "sweep_cd",
               std::function<void(double r, double half_angle)> look = nullptr);
    // A straight charge that hits the hero and each ally in its way once. `run` advances it by one tick and
    // returns `RUNS` until it ends, then `DONE`, or `WALL` if a wall has stopped it.
    enum Run : uint8_t { RUNS, DONE, WALL };
    // `beyond`: px by which the warning is longer than the charge.
    void start_run(Vec2 dir, double length, double beyond = 0);
    // `wide`: px beside its body within which it hits.
    Run run(double delta, double speed, double ratio, double knock, double wide = 4);
    // Returns the direction in which the charge throws `struck`.
    virtual Vec2 run_knock_dir(const Actor* struck) const { return _run_dir; }
    Vec2 run_dir() const { return _run_dir; }
    bool run_hits(const Actor* other, double wide = 4) const {  // true if the charge hits `other` now
        return runs_into(other, _run_dir, _run_left + _run_beyond, wide);
    }
    void end_run();
    // Several circles that hit at the same time: `mark_spots` draws their warnings, `strike_spots` hits. Nobody
    // is hit twice, even where circles overlap.
    void mark_spots(const std::vector<Vec2>& spots, double r, double seconds);
    std::vector<Vec2> strike_spots(double r, double ratio);  // returns the centres of the circles
    // Lets blood rain on a point and on `others` random points of the arena.
    void rain(Vec2 on, int others);
    // A charge across the arena. Running into a wall leaves the boss dizzy. Call `charging` each
    // tick in the state "charge"; it returns the boss's velocity.
    void charge(Vec2 toward);
    Vec2 charging(double delta);
    // Adds a circle that explodes after `delay` seconds. Several blasts can share `once`, so that together they
    // hit nobody twice.
    DelayedBlast* blast(Vec2 at, double r, double delay, double ratio, Id style,
                        const std::shared_ptr<RefSet<Actor>>& once);
    // Throws several explosives at a target, one after the other: the first lands on it, the others around it.
    // Together they hit nobody twice. `leaves` is called with the position of each explosion, unless the fight
    // is over by then.
    struct Explosives {
        int count = 1;
        double r = TILE, warn = 1, ratio = 0;  // px, s
        double gap = 0.12;                     // s between two explosives
        double near = 1.6, far = 3;            // tiles from the target
        Id elem;
    };
    void throw_explosives(const Actor* target, const Explosives& thrown, const std::function<void(Vec2 at)>& leaves);
    // Burns stripes of the floor in two turns: every other stripe first, the rest `gap` seconds later.
    void burn_stripes(const std::vector<Rect>& stripes, double warn, double gap, double ratio);

private:
    bool _continue_move();
    struct Announced {
        Id move;
        double until = 0;  // value of `state_t` at which `land` is called, s
        Pose pose;
        std::function<void()> land;
    };
    Announced _announced;
    Id _great_hit;
    double _great_hit_at = 0;         // value of `_clock` when the great hit began
    std::map<Id, double> _cooldowns;  // remaining cooldown of each move, s
    Ref<Node2D> _rim;
    std::set<Id> _used_moves;  // moves used in this fight
    bool _returns_to_arena();
    bool _strayed = false;  // a charge has carried it out of its arena
    double _soreness = 0;   // soreness, see `soreness_factor`
    void _count_absence(double delta);
    Vec2 _pause_fight(double delta);
    bool _has_seen_hero = false;  // `_on_first_sight` was called
    bool _paused = false;
    double _absence = 0, _dead_time = 0;  // s since the hero left; s since its death
    int _stuns = 0;
    double _last_stun = -100;
    Vec2 _run_dir;
    double _run_left = 0, _run_beyond = 0;  // px
    RefSet<Actor> _run_struck;
    std::vector<Vec2> _spots;
    double _trail_at = 0;  // px: length of the charge that was left when it last dropped blood
};
