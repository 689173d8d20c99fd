#pragma once
#include "game/actors/monsters/monster.h"
#include "game/core/status_line.h"

#include <map>
#include <set>

class DelayedBlast;
class Level;

// What every boss fight shares: how it begins and ends, its arena, how it waits for a hero who left
// and starts over without him, stuns that wear thin, those it calls, and the moment in which a great
// blow is seen for the first time.
//
// A fight is a subclass with _fight, which chooses the next move whenever none is under way; nothing
// in its _setup may depend on level or life, since both are set later. _reset_ai undoes hiding and
// lifts; reset_fight must restore everything.
class Boss : public Monster {
public:
    static constexpr double RESET_DELAY = 5;              // s without the hero
    static constexpr double ARRIVAL = 1.3;                // s between its roar and its first blow
    static constexpr double LAST_MOMENT = 1.8, WORDS_STAND = 2.8;      // s that it takes to go down, then its loot falls; that one reads what it said
    static constexpr double HIT_CAP = 0.25;               // of its life, at most, by one hit
    static constexpr double SORE = 0.1;                   // share of its life
    static constexpr double SLOW_MO = 0.5, SLOW_SCALE = 0.3;
    static constexpr double STUN_DR_WINDOW = 10;          // s
    static constexpr double HIGHLIGHT = 1.2;              // s
    static constexpr double BREATH = 0.9;                 // s
    static constexpr double DIZZY = 2;                    // s, after a wall
    static constexpr Color ECHO_TINT{0.72, 0.8, 1.0};
    static constexpr double ECHO_RAIN = 1.5, ECHO_TRAIL_STEP = 1.2, ECHO_WHISPER = 0.6, ECHO_FIRE_EVERY = 1.2, ECHO_DECOY_HEAL = 0.12;

    bool echo = false;                                    // its return in an echo region; set before it is added
    Vec2 arena_center = NOWHERE;                          // likewise
    double arena_radius = 7.5 * TILE;
    RefSet<Monster> minions;

    std::string title() const;
    virtual bool player_in_arena() const;
    virtual void reset_fight();
    virtual void appear() {}                              // its entrance
    virtual void setup_arena(Level& level) {}             // after it has been placed
    virtual StatusLine tide_text() const { return {}; }   // under the minimap, unless the land has a word there
    virtual std::string trail() const { return state.text(); }    // for the crash trail
    virtual bool great() const { return flag("act_boss"); }       // the abyss counts its death
    void big_warning(Id move);                            // the first time a hero sees this blow
    Id great_blow() const { return _great; }              // that it strikes with, or struck with last; none: a plain one
    static const std::string& big_hint(const std::string& key);       // "tusk:leap", as its record tells; "" when there is none
    Monster* call_minion(Id kind, Vec2 point, int cap = -1);          // none when so many already live
    int living_minions();
    Vec2 arena_point(double angle, double ratio = 0.8) const;
    void echo_trail(Vec2 point);
    void echo_fire(Vec2 point);

    bool is_boss() const override { return true; }
    bool rules_here() const override { return !dead && player_in_arena(); }
    void stun(double seconds) override;
    void interrupt() override;
    double take_damage(Blow blow) override;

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
    void _fall();                                         // what every boss's death ends, before one sees any of it
    virtual Vec2 _fight(double delta, Actor* target) { return {}; }
    virtual Color _echo_tint() const { return ECHO_TINT; }
    virtual bool _heals_alone() const { return true; }    // once the hero stays away
    virtual bool _unshaken() const { return false; }      // no stun cuts it off now
    virtual bool _in_flight() const { return hidden; }    // through the air, under ground or water: it comes out, whoever is there
    virtual bool _in_the_open() const { return true; }    // no wall ends its arena: one sees where it does
    virtual void _greet();                                // as it sees the hero for the first time
    void _show_name(Color color) const;
    void _show_last_words() const;

    // A fight is made of moves. Each is announced, holds the body in a pose for its time, and lands;
    // whatever cuts the boss off before that drops it. Then it rests, by its name.
    struct Pose {
        double lean = 0, stretch = 0;                     // px
        bool slowly = false;                              // it goes into it all the while
        bool shivers = false, pants = false;
    };
    void announce(Id move, double seconds, Pose pose, std::function<void()> land);
    void stagger(Id how, double seconds);                 // stands there and may be hit harder
    // For a move that needs distance (px): whom it fights, or else the hero behind his crowd; none when neither stands
    // so far away.
    Actor* far_off(Actor* target, double least, double most = 1e9) const;
    void breathe();                                       // after a great blow: whoever got out of its way has his moment
    double rest_left(Id move) const;                      // s
    bool rested(Id move) const { return rest_left(move) <= 0 || pressed(move); }
    void rest(Id move, double seconds) { _rests[move] = seconds; }
    // Its life falls in its own time, so that one sees what it can: the more of it was lost just now, the
    // less the next blow costs. It gets over a share of that each second: who strikes harder still wins
    // sooner. When it staggers it gets over half at once.
    double fresh() const { return std::exp(-_sore / SORE); }          // the share that a blow costs it now
    virtual bool _endures() const { return false; }       // what its fight is about is still to come: it gets over things half as fast
    void suffer(double share, bool crit, Vec2 from);      // by somebody's wits: costs that much, however sore it is
    // At some share of its life a great move ("shows" in its record) comes without a rest if it wasn't seen yet.
    bool pressed(Id move) const;
    void begins(Id move) { _begun.insert(move); }         // for moves that aren't announced
    void _forget();                                       // what it has shown, and how sore it is
    virtual double _pace(Id) const { return 1; }          // how fast the rest after this move passes

    // Moves that several fights share. A swing hits a little wider than it was drawn.
    int swing(Vec2 dir, double r, double half_angle, double ratio, double knock, Id move = {});
    // The plain one in front of it, with its warning.
    struct Cut {
        double half_angle = 0.9, knock = 12;
        Id sound = "brute_swing", rests = "cooldown";
        double reach = 0, warn = 0;                       // px beside its body, s; 0: as its record says
        std::function<void(double r, double half_angle)> look;       // what else one sees of it
    };
    void cut(Id move, Vec2 toward, const Cut& how);
    // The wide one of its record: "sweep_radius", "sweep_angle", "sweep_warn".
    void sweep(Vec2 toward, Id sound, Id rests = "sweep_cd", std::function<void(double r, double half_angle)> look = nullptr);
    // A straight run that strikes each friend in its way once. RUNS as long as it goes on.
    enum Run : uint8_t { RUNS, DONE, WALL };
    void start_run(Vec2 dir, double length, double beyond = 0);                           // px that the red goes on where it ends
    Run run(double delta, double speed, double ratio, double knock, double wide = 4);     // px beside its body
    virtual Vec2 run_throws(const Actor* struck) const { return _run_dir; }        // that way
    Vec2 run_dir() const { return _run_dir; }
    bool run_meets(const Actor* other, double wide = 4) const { return runs_into(other, _run_dir, _run_left + _run_beyond, wide); }
    void end_run();
    // Circles that strike all at once, each friend a single time however many lie over him.
    void mark_spots(const std::vector<Vec2>& spots, double r, double seconds);
    std::vector<Vec2> strike_spots(double r, double ratio);       // answers where
    // Blood that rains on one place and on others of the arena.
    void rain(Vec2 on, int others);
    // A charge across the arena; a wall that ends it leaves it dizzy. `charging` is its tick in "charge".
    void charge(Vec2 toward);
    Vec2 charging(double delta);
    // A circle that bursts by itself after its delay. Those of one volley share `once`.
    DelayedBlast* blast(Vec2 at, double r, double delay, double ratio, Id style, const std::shared_ptr<RefSet<Actor>>& once);
    // A handful thrown at somebody: the first bursts where he stands, the others round him, one after
    // the other. It strikes each friend once; `leaves` hears where each lies then, unless the fight is over.
    struct Handful {
        int count = 1;
        double r = TILE, warn = 1, ratio = 0;             // px, s
        double gap = 0.12;                                // s from one to the next
        double near = 1.6, far = 3;                       // tiles from him
        Id elem;
    };
    void pelt(const Actor* target, const Handful& thrown, const std::function<void(Vec2 at)>& leaves);
    // Stripes of the floor that burn in two turns: every other one, and `gap` seconds later those between.
    void burn_stripes(const std::vector<Rect>& stripes, double warn, double gap, double ratio);

private:
    bool _holds();
    struct Held {
        Id move;
        double until = 0;                                 // s of state_t
        Pose pose;
        std::function<void()> land;
    };
    Held _held;
    Id _great;
    double _great_at = 0;                                 // by its clock
    std::map<Id, double> _rests;                          // s
    Ref<Node2D> _rim;
    std::set<Id> _begun;                                  // moves of this fight
    bool _comes_back();
    bool _strayed = false;                                // off his ground
    double _sore = 0;                                     // share of its life that it lost and didn't get over yet
    void _away(double delta);
    Vec2 _wait(double delta);
    bool _met = false;                                    // it has greeted this hero
    bool _waiting = false;
    double _away_t = 0, _fallen_t = 0;                    // s
    int _stuns = 0;
    double _last_stun = -100;
    Vec2 _run_dir;
    double _run_left = 0, _run_beyond = 0;                // px
    RefSet<Actor> _run_struck;
    std::vector<Vec2> _spots;
    double _trail_at = 0;                                 // px of the charge left when it last dropped blood
};
