#pragma once
#include "engine/values/id.h"
#include "game/actors/player/class_kit.h"

// What the others have: two masteries that answer by themselves. A spell after one of another element is stronger, and
// every so many swings of a sword cut twice.
class Masteries : public ClassKit {
public:
    using ClassKit::ClassKit;
    void tick(double delta) override;
    void reset() override { _switched_left = 0; }
    void on_cast(const Spell* spell) override;
    void on_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir) override;
    double spell_mult(const Skill* source) const override;

private:
    Id _last_elem;
    const Skill* _switched = nullptr;               // the spell that changed the element
    double _switched_left = 0;                      // s that it is stronger
    int _swings = 0;
};
