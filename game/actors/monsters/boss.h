#pragma once
#include "game/actors/monsters/monster.h"
#include "game/core/status_line.h"

#include <map>
#include <set>

class DelayedBlast;
class Level;

// Base class of all bosses. It begins and ends the fight and marks the edge of the arena. While the hero is outside the
// arena, the fight is usually paused; if he stays away, it starts over. Stuns that follow each other get shorter.
//
// Each boss is a subclass. A fight consists of moves, such as a leap or a sweep:
// - `_setup` sets the first cooldowns (`set_cooldown`). The boss's level and life may not be known there yet.
// - `_fight` is called each tick in which the boss is free to act. It starts the next move that `is_ready`, and
//   returns the velocity at which the boss wants to move.
// - A move usually draws a warning on the ground (`telegraph_circle`, `_cone` or `_line`), then calls `announce`. The
//   boss holds a pose, and the function that was passed to `announce` does the damage afterwards.
// - `_reset_ai` must make the boss visible and put it on the ground again. It is called when a move is interrupted.
// - `reset_fight` must restore everything that the fight has changed.
//
// A great hit is an especially dangerous move, see `big_warning`.
class Boss : public Monster {
public:
    // s for which the hero can be outside the arena before the fight starts over.
    static constexpr double RESET_DELAY = 5;
    static constexpr double ARRIVAL = 1.3;          // s from the hero's first entry to the boss's first move
    static constexpr double LOOT_DELAY = 1.8;       // s from its death to its loot
    static constexpr double LAST_WORDS_TIME = 2.8;  // s for which its last words are shown
    static constexpr double HIT_CAP = 0.25;         // usual limit for one hit, as a share of its full life
    // At this soreness, a share of its life, the boss takes only 37 % of the damage; see `soreness_factor`.
    static constexpr double SORENESS_SCALE = 0.1;
    // The slow motion at the boss's death, and that of `big_warning`: s in real time; factor on the speed of the game.
    static constexpr double SLOW_MOTION_TIME = 0.5, SLOW_MOTION_SCALE = 0.3;
    // s. Stuns that follow the last one within this time are shortened: the second to 1/2, the third to 1/4, and so on.
    static constexpr double STUN_DR_WINDOW = 10;
    // s for which `big_warning` highlights the warnings on the ground.
    static constexpr double HIGHLIGHT = 1.2;
    static constexpr double BREATH = 0.9;  // s that `breathe` lasts
    static constexpr double DIZZY = 2;     // s for which it is dizzy after running into a wall

    // Extra strength of echoes, see `echo`.
    static constexpr Color ECHO_TINT{0.72, 0.8, 1.0};
    static constexpr double ECHO_RAIN = 1.5;         // factor on the number of places where it rains blood
    static constexpr double ECHO_TRAIL_STEP = 1.2;   // tiles between two pools of blood that a charge leaves
    static constexpr double ECHO_WHISPER = 0.6;      // factor on the cooldown of the night lord's whisper
    static constexpr double ECHO_FIRE_EVERY = 1.2;   // s between two pools of fire that a `HallBoss` leaves
    static constexpr double ECHO_DECOY_HEAL = 0.12;  // share of his life that a hit on a copy gives `ThousandFace`

    // True for the stronger copy of a boss that appears in an echo region. Set it before adding the boss to the tree.
    bool echo = false;
    Vec2 arena_center = NOWHERE;  // px; set it before adding the boss to the tree; otherwise it is the boss's position
    double arena_radius = 7.5 * TILE;
    RefSet<Monster> minions;  // the monsters that `call_minion` has created; they die with the boss

    std::string title() const;  // its name on the screen
    virtual bool player_in_arena() const;
    // Ends the fight without a winner: the boss returns to its first position with full life, and its minions
    // disappear. `StageBoss` only breaks off the current skill. Called for example when the hero has been outside the
    // arena for RESET_DELAY, or comes back to a level that he had left during the fight.
    virtual void reset_fight();
    virtual void appear() {}                   // plays its entrance, if it has one
    virtual void setup_arena(Level& level) {}  // called once, after the boss has been placed in its level
    // Returns the text under the minimap. It is only shown if no land part (`LandPart::line`) has one.
    virtual StatusLine tide_text() const { return {}; }
    virtual std::string trail() const { return state.text(); }  // what it is doing, for crash reports
    // True if its death completes the current layer of the abyss.
    virtual bool clears_abyss_layer() const { return flag("act_boss"); }
    // Call it when a great hit begins, with the name of the move. If this hero has never seen that hit, time slows down
    // and a hint can explain it, but only in regions that tell a story (`Tiers::tells_story`).
    void big_warning(Id move);
    // Returns the great hit that is under way, or whose effects still last; empty during other moves.
    Id great_hit() const { return _great_hit; }
    // Returns the hint for a great hit from the boss's record, or "". `key`: boss and move, such as "tusk:leap".
    static const std::string& big_hint(const std::string& key);
    // Creates a monster and adds it to `minions`. Returns null if that fails, or if `cap` minions are already alive.
    // `cap` -1: no limit.
    Monster* call_minion(Id kind, Vec2 point, int cap = -1);
    int living_minions();
    // Returns the walkable point nearest to a point in the arena. `angle`: rad, as seen from the centre; `ratio`:
    // distance from the centre, as a share of the arena's radius.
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

    // --- functions that a boss can override

    // Called each tick in which the boss is free to act and no announced move is under way. Starts the next move, or
    // returns the velocity at which the boss wants to move, px/s. `target`: the hero or one of his allies, usually the
    // nearest.
    virtual Vec2 _fight(double delta, Actor* target) { return {}; }
    // True while it can't be stunned or interrupted, usually in the states of certain moves.
    virtual bool _is_unstoppable() const { return false; }
    // True if the current move continues even if the hero leaves the arena, usually because the boss is in the air,
    // under the ground or under water.
    virtual bool _in_flight() const { return hidden; }
    // Called when the hero enters the arena for the first time. Shows the boss's name. The boss then stands still for
    // `ARRIVAL` seconds.
    virtual void _on_first_sight();
    // True if no walls surround the arena. `ArenaRim` then draws its edge.
    virtual bool _arena_is_open() const { return true; }
    // True if it gets its life back when the hero stays away. A text then tells the player to come back in time.
    virtual bool _heals_without_hero() const { return true; }
    // True while its soreness (see `soreness_factor`) falls half as fast. A boss can return true until it has shown the
    // main part of its fight, so that a strong hero doesn't easily kill it before.
    virtual bool _soreness_fades_slowly() const { return false; }
    // Returns the factor on the speed at which the cooldown of this move runs down.
    virtual double _pace(Id move) const { return 1; }
    virtual Color _echo_tint() const { return ECHO_TINT; }

    // --- moves

    // The pose of a boss during a move.
    struct Pose {
        double lean = 0, stretch = 0;  // px; if above 0, `lean` bends it forward, and `stretch` makes it taller
        bool slowly = false;           // reaches the pose at the end of the move instead of at once
        bool shivers = false;
        bool pants = false;  // it breathes heavily: the move is a pause, not an attack
    };
    // Starts a move: `state` becomes `move`, and the boss holds the pose for some seconds. Then `land` is called, which
    // hits or starts the next part of the move. If the boss is interrupted before that, `land` is never called.
    void announce(Id move, double seconds, Pose pose, std::function<void()> land);
    // Starts a pause in which the boss takes 50 % more damage, and halves its soreness. `how`: name of the state, such
    // as "dizzy".
    void stagger(Id how, double seconds);
    void breathe();  // starts a short pause, in which the hero can attack
    // Returns the target of a move that needs distance: `target` if it is between `least` and `most` px away, otherwise
    // the hero if he is, otherwise null. `target` can be an ally who stands in front of the hero.
    Actor* distant_target(Actor* target, double least, double most = 1e9) const;

    void set_cooldown(Id move, double seconds) { _cooldowns[move] = seconds; }
    double cooldown_left(Id move) const;  // s
    // Returns true if the boss may use this move now: its cooldown is over, or it is overdue.
    bool is_ready(Id move) const { return cooldown_left(move) <= 0 || is_overdue(move); }
    // Returns true if a move must come now, because players should see it before the boss dies: it hasn't been used in
    // this fight, and the boss's life is below a limit. The limits are under "shows" in the boss's record, as shares of
    // its life.
    bool is_overdue(Id move) const;
    // Counts a move as used, see `is_overdue`. `announce` and `big_warning` do it themselves.
    void mark_used(Id move) { _used_moves.insert(move); }

    // Returns the factor on the damage that the boss takes now. It depends on the boss's soreness, the share of its
    // life that it has lost recently: the higher the soreness, the less damage the boss takes, so that even a strong
    // hero sees most of its moves. Soreness fades with time, so more damage still kills the boss sooner.
    double soreness_factor() const { return std::exp(-_soreness / SORENESS_SCALE); }
    // Takes this share of the boss's full life, as a reward for solving a puzzle of the fight. Soreness doesn't
    // reduce the damage, but staggers, curses and HIT_CAP still count.
    void lose_life_share(double share, bool crit, Vec2 from);
    void _reset_pacing();  // clears the soreness, and the list of used moves

    // --- moves that several bosses share. Their numbers are in the boss's record

    // Hits the hero and his allies in a cone, which is slightly wider than its warning on the ground. Returns how
    // many were in it.
    int swing(Vec2 dir, double r, double half_angle, double ratio, double knock, Id move = {});
    // Options of `cut`.
    struct Cut {
        double half_angle = 0.9, knock = 12;  // rad, px
        Id sound = "brute_swing";
        Id cooldown_key = "cooldown";  // key of the move's cooldown in the record
        // px beyond its body, and s of warning. 0: the record's "reach" and "windup".
        double reach = 0, warn = 0;
        std::function<void(double r, double half_angle)> look;  // draws additional effects when the cut hits
    };
    void cut(Id move, Vec2 toward, const Cut& how);  // the plain attack in front of the boss, with its warning
    // A wide `cut` with "sweep_radius", "sweep_angle" and "sweep_warn" of its record.
    void sweep(Vec2 toward, Id sound, Id cooldown_key = "sweep_cd",
               std::function<void(double r, double half_angle)> look = nullptr);

    // A run is a charge in a straight line. It hits nobody more than once. `start_run` prepares it. Then `_fight` calls
    // `run` each tick, and returns `run_dir() * speed` as long as the result is `RUNS`. `DONE`: the run is over;
    // `WALL`: a wall has stopped it.
    enum Run : uint8_t { RUNS, DONE, WALL };
    // `beyond`: px by which the warning on the ground is longer than the run.
    void start_run(Vec2 dir, double length, double beyond = 0);
    // `wide`: px beside its body within which it hits.
    Run run(double delta, double speed, double ratio, double knock, double wide = 4);
    void end_run();  // must be called when a run is broken off; at the end of a run, `run` calls it
    Vec2 run_dir() const { return _run_dir; }
    // Returns the direction in which a run throws a victim.
    virtual Vec2 run_knock_dir(const Actor* victim) const { return _run_dir; }
    // Returns true if the run hits `other` now.
    bool run_hits(const Actor* other, double wide = 4) const {
        return runs_into(other, _run_dir, _run_left + _run_beyond, wide);
    }

    // Several circles that hit at the same time: `mark_spots` draws their warnings, `strike_spots` hits and returns
    // their centres. Nobody is hit twice, even where circles overlap.
    void mark_spots(const std::vector<Vec2>& spots, double r, double seconds);
    std::vector<Vec2> strike_spots(double r, double ratio);
    // The move "rain": blood rains on a point and on `others` random points of the arena.
    void rain(Vec2 on, int others);
    // The move "charge": a run across the arena. If the boss runs into a wall, it is dizzy for a while. In the state
    // "charge", `_fight` must return the result of `charging`.
    void charge(Vec2 toward);
    Vec2 charging(double delta);
    // Adds a circle that explodes after `delay` seconds. Blasts that share `once` hit nobody twice.
    DelayedBlast* blast(Vec2 at, double r, double delay, double ratio, Id style,
                        const std::shared_ptr<RefSet<Actor>>& once);
    // Options of `throw_explosives`.
    struct Explosives {
        int count = 1;
        double r = TILE, warn = 1, ratio = 0;  // px, s, damage
        double gap = 0.12;                     // s between two explosives
        // Tiles: limits of the random distance from the target. The first explosive lands at the target.
        double near = 1.6, far = 3;
        Id elem;
    };
    // Throws several explosives, one after the other: the first to the position of the target, the others around it.
    // Together they hit nobody twice. `leaves` is called with the position of each explosion, unless the fight is over
    // by then.
    void throw_explosives(const Actor* target, const Explosives& thrown, const std::function<void(Vec2 at)>& leaves);
    // Burns stripes of the floor in two turns: every other stripe first, the rest `gap` seconds later.
    void burn_stripes(const std::vector<Rect>& stripes, double warn, double gap, double ratio);

    // --- beginning and end of a fight

    void _show_name(Color color) const;
    void _show_last_words() const;
    void _end_fight();  // the common part of a boss's death; `_on_died` calls it

private:
    // The move that `announce` has started.
    struct Announced {
        Id move;           // empty if there is none
        double until = 0;  // value of `state_t` at which `land` is called, s
        Pose pose;
        std::function<void()> land;
    };
    bool _continue_move();
    bool _returns_to_arena();
    void _count_absence(double delta);
    Vec2 _pause_fight(double delta);

    Announced _announced;
    std::map<Id, double> _cooldowns;  // remaining cooldown of each move, s
    std::set<Id> _used_moves;         // moves used in this fight
    double _soreness = 0;             // share of its life that it has lost recently
    Id _great_hit;
    double _great_hit_at = 0;  // value of `_clock` when the great hit began
    Ref<Node2D> _rim;          // the `ArenaRim`
    bool _strayed = false;     // a run has carried it out of its arena, and it isn't back yet
    bool _has_seen_hero = false;
    bool _paused = false;      // the fight is paused, because the hero is outside the arena
    double _absence = 0;       // s for which the hero has been outside the arena
    double _dead_time = 0;     // s since its death
    int _stuns = 0;            // stuns in a row, see STUN_DR_WINDOW
    double _last_stun = -100;  // value of `_clock` at the last stun
    Vec2 _run_dir;
    double _run_left = 0, _run_beyond = 0;  // px
    RefSet<Actor> _run_struck;              // actors that this run has hit
    std::vector<Vec2> _spots;               // px; centres of the circles that `mark_spots` has marked
    double _trail_at = 0;                   // px; value of `_run_left` when an echo last left blood on its way
};
