#pragma once
#include "engine/values/id.h"
#include "game/actors/player/class_kit.h"

// The kit of berserkers, mages and necromancers. It implements two passive skills. "alternation" makes a spell stronger
// if its element differs from that of the previous spell. "m_sword" repeats every n-th sword swing that hits.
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
    const Skill* _switched = nullptr;  // the spell that "alternation" makes stronger
    double _switched_left = 0;         // s for which it is stronger
    int _swings = 0;                   // sword swings that have hit since the last repeated one
};
