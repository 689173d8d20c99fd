#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class Skill;

// An image of the hero that "chain_lightning" leaves where it ends, with the gear effect "chain_decoy". For 3 seconds,
// it hits the two nearest enemies once a second.
class MirrorDecoy : public Node2D {
public:
    static constexpr Color COLOR{0.7, 0.55, 1.0}, CORE{0.95, 0.92, 1.0};

    Ref<Skill> skill;  // the skill that placed the image; the image disappears when that skill is gone
    std::function<void(Actor* enemy, double mult)> zap;  // hits the enemy; `mult`: factor on the skill's damage
    Texture texture;                                     // the hero's texture at the time of the cast
    Vec2 offset;                                         // px from the node's position to the texture
    bool flip = false;                                   // true if the hero faced left

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double LIFE = 3, TICK = 1;  // s until it disappears, and between two attacks
    static constexpr double RANGE = 80;          // px within which it hits enemies
    static constexpr int TARGETS = 2;
    static constexpr double MULT = 0.5;
    void _frame(double delta) override;
    void _strike();
    double _age = 0, _next = 0.3;  // s since it appeared, s until its next attack
};
