#pragma once
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/world/world.h"
#include "tools/bot/bot_class.h"
#include "tools/bot/bot_tally.h"

#include <deque>
#include <functional>
#include <set>

class Boss;
class FireStripes;
class WhisperWave;
class Breakable;
class Control;
class Ferry;
class FxTelegraph;
class VirtualButton;

// An automatic player, which measures how hard the game is. It only knows what a player can see:
// the screen, the minimap and the quest lines. It plays with simulated fingers (the stick, the
// buttons, taps on texts), and in fights it acts with a delay of a quarter of a second.
//
// bot.cpp contains the main loop, bot_fight.cpp and bot_skills.cpp the rules for fighting,
// bot_hands.cpp the fingers, and bot_calm.cpp everything outside fights: talking, learning,
// changing gear, travelling. bot_abroad.cpp plays where no story leads, bot_descent.cpp goes down
// the abyss, bot_workshop.cpp improves gear. bot_class.cpp lists how the classes differ.
class Bot {
public:
    // Plays until `done` returns true, for at most so many seconds of game time. Returns false when
    // the time ran out or the player is stuck; `trouble` then says why.
    bool play(double seconds, const std::function<bool()>& done);
    BotTally tally;  // totals since it was last reset
    std::string trouble;
    bool loud = false;       // prints what it does
    double reaction = 0.25;  // s between a decision and the action
    bool clumsy = false;     // doesn't dodge and drinks late, until several deaths in a land have taught him
    // Where the hero must stand now because of a boss's special rule. It overrides the bot's own decisions.
    struct Order {
        Order(Vec2 at, bool strikes = true) : at(at), strikes(strikes) {}
        Vec2 at;       // where he must stand; NOWHERE: anywhere
        bool strikes;  // whether he may attack
    };
    std::function<Order()> rule;  // asked at each decision; empty: the bot knows no special rules
    // Where he goes while no main quest sends him anywhere: to the bonus maps of difficulty `tier` until he has
    // reached `level`, then to `places` in turn. In a town among them he looks for people who offer a fight.
    struct Plan {
        int tier = 0;
        int level = 0;
        std::vector<Id> places;  // empty: he waits for the story
        bool climbs = false;     // he goes down the abyss as deep as he can, and only hunts in `places`
    } plan;

private:
    static constexpr double STEP = 0.1;  // s between two decisions
    struct Decision {                    // An action that he has decided on.
        double due = 0;                  // time (s) at which his hands carry it out
        Vec2 stick;                      // direction and strength, length 0 to 1
        bool drink = false;
        int strike = -1;       // slot of the button that is held down; less than 0: none
        int skill = 0;         // slot of the button that is tapped; 0: none
        Vec2 aim;              // direction in which that button is dragged; zero: the game aims
        bool hurries = false;  // he is leaving the area of an attack: taps would take too long
    };

    // bot.cpp
    void _step();
    void _count();
    void _arrive(Id region);
    BotTally::Strength _strength() const;
    void _log(const std::string& what) const;
    bool _fight();
    Decision _decide(const std::vector<Monster*>& enemies);
    void _heed_whispers(Decision& decision) const;
    std::vector<Monster*> _enemies() const;  // visible enemies worth fighting, nearest first
    void _look_out();                        // looks for attack warnings
    bool _careless() const;
    bool _safe(Vec2 at) const;          // no announced attack covers this position
    bool _inside_arena(Vec2 at) const;  // within the arena of the current boss, who recovers when the hero leaves it
    // Where the rules of the land send him, or NOWHERE. `soon` is how far he moves before he can react.
    Vec2 _errand(Vec2 soon = {}) const;
    Vec2 _upcoming_move() const;  // distance that he will still move, because of the actions already decided on
    bool _runs_into_boss(Vec2 from, Vec2 to) const;
    Vec2 _steer(Vec2 to, Vec2 soon);        // stick direction that leads there and stops in time
    Vec2 _safe_spot(Vec2 soon = {}) const;  // nearest position that is safe from attacks; NOWHERE: he is safe here
    Vec2 _dodge_direction() const;          // stick direction towards `_safe_spot()`; zero: he is safe
    bool _waits_for_attack(Vec2 way);
    // Steps out of a marksman's aim; zero: nobody aims at him.
    Vec2 _out_of_aim(const std::vector<Monster*>& enemies) const;
    Vec2 _retreat_direction(
        const std::vector<Monster*>& enemies) const;  // away from enemies nearby; zero: he can't retreat
    void _act(const Decision& decision);
    void _stick(Vec2 to);
    void _hold(int finger, Vec2 at, bool down);
    void _strike(int slot);
    double _control_sign() const;  // -1 while he is mad, which reverses his controls; otherwise 1
    void _release_all();
    Vec2 _towards(Vec2 goal, Vec2 soon = {});  // stick direction for the next steps of the path
    bool _walk(Vec2 goal, double near = 12);   // returns true on arrival
    Ferry* _ferry(Vec2 goal) const;            // boat that brings him closer; null: there is none
    Vec2 _to_boat();                           // stick direction; zero: he waits for the boat or is on it
    void _tap_button(const VirtualButton* button, Vec2 aim = {});
    bool _tap(const std::string& text);
    void _pass(double seconds);

    // bot_skills.cpp
    void _choose_skills(Decision& decision, const std::vector<Monster*>& enemies);
    // Uses a jump skill towards `to`, if he has one that reaches it and the way is long enough. Returns true if he does.
    bool _jump(Decision& decision, Vec2 to) const;
    bool _summon();                                                   // summons minions; returns true if he did
    bool _is_active(const Skill* skill, const Monster* enemy) const;  // the effect of its last use is still active
    Vec2 _corpse_among(const std::vector<Monster*>& enemies, const BotClass::Use& use) const;
    Vec2 _refuge(const std::vector<Monster*>& enemies, double far) const;

    // bot_calm.cpp
    void _answer(Control* popup);
    bool _prepare();  // returns true if it did something
    void _sell();
    bool _learn();
    void _assign_buttons() const;  // puts his skills on the buttons
    bool _equip_best();
    bool _town();
    bool _land();
    void _hit(Vec2 thing);  // something beside him that breaks
    bool _gather();
    bool _go_in(Vec2 door);
    bool _travel();
    void _tap_line(int line);  // line of the quest tracker
    bool _talk_to(Id npc);

    // bot_abroad.cpp
    bool _follow_plan();
    bool _set_out(Id region, int tier);  // travels there by waypoint
    bool _press(const std::string& words);
    bool _next_fight();  // asks for a fight in this town

    // bot_descent.cpp
    bool _climb();
    void _choose_trip();
    void _spend_power();

    // bot_workshop.cpp
    Dict _word_for(const Item& plain) const;
    void _set_runes(Item& plain) const;  // puts runes into the item if he would wear the runeword that they form
    void _enchant(const ItemRef& item, Id slot) const;
    void _change_set(const ItemRef& item, Id slot) const;
    void _refine();

    Ref<World> _world;
    Player* _hero = nullptr;
    const BotClass* _class = nullptr;  // how he plays his class
    double _clock = 0;                 // s played
    std::deque<Decision> _decisions;
    std::vector<const FxTelegraph*> _marks;    // attacks announced at the moment
    std::vector<const FireStripes*> _stripes;  // fire stripes that are still announced
    std::vector<const WhisperWave*> _whispers;
    std::set<int> _down;          // fingers that are down
    int _striking = -1;           // slot of the attack or skill button that is held down; -1: none
    double _strike_t = 0;         // time (s) at which he pressed it
    bool _strikes_mad = false;    // the button is held as a drag, because he is mad
    std::map<Id, double> _asked;  // when he last decided to use each skill
    Vec2 _knob;
    std::vector<Vec2> _path;
    Vec2 _goal = NOWHERE;
    double _plan_t = 0;

    double _duel_t = 0;  // when he last saw a boss
    Ref<Boss> _boss;     // boss that he is fighting
    Id _region, _hunt;   // current region; the last region in which he fought
    int _kills = 0, _potions = 0;
    double _life = 0, _shield = 0;  // his life and the points of his mana shield at the previous step
    bool _dead = false;
    std::map<Id, int> _deaths_in;           // deaths in each land
    double _counted_t = 0, _arrived_t = 0;  // s
    double _fight_t = 0;                    // when this fight began, or time of its last kill
    double _progress_t = 0;                 // time of his last progress: a kill, a new room, damage to a boss
    Cell _progress_cell;
    int _progress_kills = 0;
    Ref<Breakable> _container;  // container that he wants to break
    Ref<Actor> _last_enemy;     // enemy that he walks to when the last room still has enemies
    Vec2 _side = NOWHERE;       // entrance of a side area that he wants to enter
    std::set<Id> _sides;        // maps whose side area he has entered
    std::set<Id> _talked;       // people he has talked to during this visit to a town
    RefSet<Node> _ignored;      // things that he couldn't reach
    Vec2 _quest_at = NOWHERE;   // target of a quest, as the minimap shows it
    double _quest_t = 0;        // time (s) at which the target appeared there
    double _lingered = 0;       // s that he has spent near that target
    Ref<Level> _land_seen;
    double _healable_share = 1;    // share of his maximum life to which he can be healed; some gear lowers it
    Ref<Ferry> _boat, _last_boat;  // boat that he wants to take; boat that brought him here
    Vec2 _ashore = NOWHERE;        // where the boat set him down, until he has left that place
    bool _rode = false;            // he is on a boat
    bool _cannot_drink = false;    // his gear doesn't allow him to drink potions
    size_t _planned = 0;           // index of the next place of his plan
    struct Trip {                  // a visit to the abyss
        Id to;                     // a map, or the arena of a boss
        int layer = 0;
        bool hunt = false;  // for gear and experience, not for the boss
        int deaths = 0;     // number of deaths before it
    } _trip;
    int _hunt_layer = 0;           // deepest layer on which hunting didn't kill him
    int _hunts = 0;                // hunts that are left before the next boss
    int _farm_gap = 1;             // after a defeat he collects power this many layers higher up
    std::map<Id, int> _beaten_by;  // defeats by each boss
    int _tries = 0;                // attempts to go through the same door
    std::string _goal_text;        // text of the quest tracker when he last talked
    Ref<Node> _wanted;             // loot or container that he is walking to
    double _wanted_t = 0;          // time (s) at which he chose it
};
