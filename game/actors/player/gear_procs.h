#pragma once
#include "engine/tree/object.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"
#include "game/actors/echo_strike.h"
#include "game/actors/player/strike_limit.h"

#include <functional>
#include <map>
#include <memory>
#include <vector>

class Actor;
class Monster;
class Player;
class Skill;

// What the hero's gear does by itself: every so many casts or blows, on a crit, on a kill, or as
// time passes. The hero tells it what happens. Two masteries that behave the same are here too:
// the spell after a change of element, and the sword's second cut.
//
// Sources: gear_procs.cpp (blows, kills, time), _casts (spells).
class GearProcs : public Object {
public:
    explicit GearProcs(Player* hero);
    ~GearProcs() override;
    Player* p;

    // --- told by the hero
    void tick(double delta);
    void reset();                                   // a revival: what was under way ends, the counts go on
    void on_cast(Skill* skill);                     // a spell begins
    void on_spell_hit(Actor* target, double dealt, Id elem, bool crit, const Skill* source, bool raw);
    void on_spell_kill(Id elem, const Skill* source);
    void on_blow(Actor* target, double amount);     // a weapon hit
    void on_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir);      // a whole swing that hit
    void on_hand_change();
    void on_spend(double rage);
    void on_kill(Actor* target);                    // his own blow or spell killed it
    void on_death_near(const Monster* monster);     // whoever killed it
    void on_elem_death(Monster* monster, bool frozen, int stacks, double dps, double left);
    void on_minion_strike(Actor* enemy);            // one of his dead struck it

    // --- asked by his formulas
    double power() const;
    double blow_speed() const;
    double switch_mult(const Skill* source) const;
    double star_mult(const Skill* source) const;
    int chain_extra();                              // one more chain for this cast of lightning, or none

    double spirit_left() const { return _spirit; }  // s
    double abyss_left() const { return _abyss; }

private:
    struct Favour {                                 // a spell that its cast has made special, for a moment
        const Skill* skill = nullptr;
        double left = 0;                            // s
        bool holds(const Skill* source) const { return source && source == skill && left > 0; }
    };
    struct SecondCut {
        double left;                                // s
        std::vector<Ref<Actor>> targets;
        double mult;
        Vec2 dir;
    };

    // Counts; at its number it acts and begins anew. Who finds nobody to act on answers false: then
    // the count waits there.
    void _nth(Id what, int number, const std::function<bool()>& act);
    void _every(Id effect, int number, const std::function<bool()>& act);      // the same, while it is worn

    Actor* _target(double range) const;
    void _blast(Vec2 at, double r, double share, Id elem, const std::function<void(Monster*)>& then = nullptr);
    bool _plague_skull();
    bool _ice_spire();
    void _late_bell();
    void _star(Skill* spell);
    void _coins(Actor* target);
    void _elem_marks(Monster* monster, Id elem, const Skill* source);

    void _throw_axe(Actor* target);
    void _lock(Monster* monster);
    bool _king_bones();
    void _cut_again(double delta);
    void _whirl_chain(double delta);
    void _dig(double delta);

    std::map<Id, int> _counts;
    double _rage_spent = 0;
    StrikeLimit _axe, _whirl, _ember;
    EchoStrike _echo;

    Id _last_elem;
    Favour _switched, _tri, _starred;
    double _abyss = 0, _spirit = 0, _ghost_wait = 0, _coin_wait = 0;      // s
    double _chain_wait = 0, _dig_wait = 0;
    std::vector<SecondCut> _cuts;
    std::unique_ptr<Skill> _warcry;                 // of a hero who never learned it
};
