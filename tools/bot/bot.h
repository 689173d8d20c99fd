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

// A simple player who never tires. It knows what the screen, the small map and the lines of the goal
// show, does in a fight what it meant to do a quarter of a second ago, and plays with fingers: the
// stick, the buttons, taps on what it reads. Measures how hard the game is.
//
// bot.cpp goes from one look to the next. bot_fight.cpp and bot_skills.cpp know how one fights, bot_hands.cpp
// has the fingers, bot_calm.cpp does what one does in peace: talks, learns, wears, travels; bot_abroad.cpp
// goes where no story leads, bot_descent.cpp down the abyss. How the classes differ stands in bot_class.cpp.
class Bot {
public:
    // Until it is done, for so many seconds of the game at most. False when they ran out, or when it
    // doesn't get on any more: then `trouble` says why.
    bool play(double seconds, const std::function<bool()>& done);
    BotTally tally;                                      // of all that he played since one emptied it
    std::string trouble;
    bool loud = false;                                   // prints what it does
    double reaction = 0.25;                              // s
    bool clumsy = false;                                 // doesn't step aside and drinks late, until he has learnt better
    // What one must do now, whatever else.
    struct Order {
        Order(Vec2 at, bool strikes = true) : at(at), strikes(strikes) {}
        Vec2 at;                                         // where one must be; NOWHERE: as one likes
        bool strikes;                                    // or hands off
    };
    std::function<Order()> rule;
    // Where he goes while no story leads him: at that difficulty, first to starred maps until he has that level,
    // then to these in turns. In a town he seeks who knows of a fight.
    struct Plan {
        int tier = 0;
        int level = 0;
        std::vector<Id> places;                          // none: he waits for the story
        bool climbs = false;                             // into the abyss, as deep as he gets: he only hunts there
    } plan;

private:
    static constexpr double STEP = 0.1;                  // s between two looks
    struct Wish {                                        // of the hands
        double due = 0;                                  // s
        Vec2 stick;                                      // length 1 at most
        bool drink = false;
        int strike = -1;                                 // the button that stays down, by its slot; less than 0: none
        int skill = 0;                                   // the button that is tapped, 0 none
        Vec2 aim;                                        // whither it is dragged; zero: the game chooses
        bool hurries = false;                            // out of a blow: no finger has time for anything else
    };

    // bot.cpp
    void _step();
    void _count();
    void _arrive(Id region);
    BotTally::Strength _strength() const;
    void _say(const std::string& what) const;
    bool _fight();
    Wish _fight_wish(const std::vector<Monster*>& foes);
    void _heed_whispers(Wish& wish) const;
    std::vector<Monster*> _foes() const;                 // those that one sees and minds, nearest first
    void _look_out();                                    // for blows
    bool _careless() const;
    bool _safe(Vec2 at) const;                           // from all blows that are announced
    bool _inside(Vec2 at) const;                         // the ground of the boss he fights: out there it recovers
    Vec2 _errand(Vec2 soon = {}) const;                  // NOWHERE: he does as he likes; `soon`: how far he goes until he acts
    Vec2 _soon() const;                                  // as far as his hands carry him with what he wanted so far
    bool _runs_into_boss(Vec2 from, Vec2 to) const;
    Vec2 _steer(Vec2 to, Vec2 soon);                     // the stick that brings him there, and lets him stop
    Vec2 _way_out(Vec2 soon = {}) const;                 // of them; NOWHERE: no need
    Vec2 _aside() const;                                 // the stick that leads there
    bool _waits_for_blow(Vec2 way);
    Vec2 _out_of_aim(const std::vector<Monster*>& foes) const;     // zero: nobody aims at him
    Vec2 _way_back(const std::vector<Monster*>& foes) const;       // from those who are near; zero: he has his back to the wall
    void _act(const Wish& wish);
    void _stick(Vec2 to);
    void _hold(int finger, Vec2 at, bool down);
    void _strike(int slot);
    double _sense() const;                               // -1 while he is mad: whatever his fingers point at, he does the opposite
    void _hands_off();
    Vec2 _towards(Vec2 goal, Vec2 soon = {});                                     // the stick for the next steps of the way
    bool _walk(Vec2 goal, double near = 12);             // true once there
    Ferry* _ferry(Vec2 goal) const;                      // that brings him nearer; none: there is no boat
    Vec2 _to_boat();                                     // the stick; zero: he waits for it, or goes along
    void _tap_button(const VirtualButton* button, Vec2 aim = {});
    bool _tap(const std::string& text);
    void _pass(double seconds);

    // bot_skills.cpp
    void _choose_skills(Wish& wish, const std::vector<Monster*>& foes);
    bool _jump(Wish& wish, Vec2 to) const;               // if he can, gets that far, and it is worth it
    bool _call_up();                                     // what goes along with him; true when he did
    bool _at_work(const Skill* skill, const Monster* foe) const;   // what it does still goes on
    Vec2 _corpse_among(const std::vector<Monster*>& foes, const BotClass::Use& use) const;
    Vec2 _refuge(const std::vector<Monster*>& foes, double far) const;

    // bot_calm.cpp
    void _answer(Control* popup);
    bool _prepare();                                     // true when it did something
    void _sell();
    bool _learn();
    void _arrange() const;                               // his buttons
    bool _wear();
    bool _town();
    bool _land();
    void _hit(Vec2 thing);                               // that stands beside him
    bool _gather();
    bool _go_in(Vec2 door);
    bool _travel();
    void _tap_line(int line);                            // of the goal
    bool _talk_to(Id npc);

    // bot_abroad.cpp
    bool _follow_plan();
    bool _set_out(Id region, int tier);                  // by the waypoint
    bool _press(const std::string& words);
    bool _next_fight();                                  // told of in this town

    // bot_descent.cpp
    bool _climb();
    void _choose_trip();
    void _spend_power();

    // bot_workshop.cpp
    Dict _word_for(const Item& plain) const;
    void _set_runes(Item& plain) const;                  // if they make a word of it that he would wear
    void _enchant(const ItemRef& item, Id slot) const;
    void _change_set(const ItemRef& item, Id slot) const;
    void _refine();

    Ref<World> _world;
    Player* _hero = nullptr;
    const BotClass* _class = nullptr;                    // his
    double _clock = 0;                                   // s played
    std::deque<Wish> _wishes;
    std::vector<const FxTelegraph*> _marks;              // blows announced at this moment
    std::vector<const FireStripes*> _stripes;            // what announces itself
    std::vector<const WhisperWave*> _whispers;
    std::set<int> _down;                                 // fingers
    int _striking = -1;                                  // the slot whose button stays down, and since when
    double _strike_t = 0;
    bool _strikes_mad = false;                           // dragged, because he is mad
    std::map<Id, double> _asked;                         // when he last decided to use a skill
    Vec2 _knob;
    std::vector<Vec2> _path;
    Vec2 _goal = NOWHERE;
    double _plan_t = 0;

    double _duel_t = 0;                                  // when he last saw one of them
    Ref<Boss> _boss;                                     // that he fights
    Id _region, _hunt;                                   // where he is; the last land in which he fought
    int _kills = 0, _potions = 0;
    double _life = 0, _shield = 0;                       // when he last looked
    bool _dead = false;
    std::map<Id, int> _falls;                            // deaths, by land
    double _counted_t = 0, _arrived_t = 0;               // s
    double _fight_t = 0;                                 // when this fight began, or its last kill
    double _progress_t = 0;                              // when it last got on: an exp point, a new place
    Cell _progress_cell;
    int _progress_kills = 0;
    Ref<Breakable> _jar;                                 // that it means to break
    Ref<Actor> _prey;                                    // one of the last of a map
    Vec2 _side = NOWHERE;                                // the way into a side area, when it means to go there
    std::set<Id> _sides;                                 // maps whose side area it has entered
    std::set<Id> _talked;                                // in this visit to a town
    RefSet<Node> _ignored;                               // things that it couldn't reach
    Vec2 _quest_at = NOWHERE;                            // where a quest sends him, and since when
    double _quest_t = 0;
    double _lingered = 0;                                // s beside it, in that land
    Ref<Level> _land_seen;
    double _whole = 1;                                   // the most that his gear leaves him of his life
    Ref<Ferry> _boat, _came_by;                          // with which he means to cross; with which he did
    Vec2 _ashore = NOWHERE;                              // where it set him down, until he has left that place
    bool _rode = false;                                  // he is on it
    bool _sober = false;                                 // what he wears doesn't let him drink
    size_t _planned = 0;                                 // the next place of his plan
    struct Trip {                                        // down the abyss
        Id to;                                           // a map, or the ground of a boss
        int layer = 0;
        bool hunt = false;                               // for gear and experience
        int deaths = 0;                                  // that he had died before it
    } _trip;
    int _hunt_layer = 0;                                 // where maps don't kill him
    int _hunts = 0;                                      // that he still means to make before the next boss
    int _farm_gap = 1;                                   // layers above the one that beat him: where he takes power
    std::map<Id, int> _beaten_by;                        // bosses
    int _tries = 0;                                      // of going through the same door
    std::string _goal_text;                              // the goal's lines when it last talked
    Ref<Node> _wanted;                                   // the thing it walks to, and since when
    double _wanted_t = 0;
};
