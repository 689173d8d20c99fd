#pragma once
#include "engine/tree/object.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <vector>

class Actor;
class Player;
class Skill;
class Spell;

// Two masteries that answer by themselves: a spell after one of another element is stronger, and
// every so many swings of a sword cut twice.
class Masteries : public Object {
public:
    explicit Masteries(Player* hero) : p(hero) {}
    Player* p;

    void tick(double delta);
    void reset();                                   // a revival: what was under way ends, the count goes on
    void on_cast(const Spell* spell);
    void on_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir);      // a whole swing that hit
    double switch_mult(const Skill* source) const;

private:
    struct SecondCut {
        double left;                                // s
        std::vector<Ref<Actor>> targets;
        double mult;
        Vec2 dir;
    };
    Id _last_elem;
    const Skill* _switched = nullptr;               // the spell that changed the element
    double _switched_left = 0;                      // s that it is stronger
    int _swings = 0;
    std::vector<SecondCut> _cuts;
};
