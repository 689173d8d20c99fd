#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class Skill;

// An image of the hero made of lightning. It stands for 3 seconds and hits the two nearest enemies each second.
class MirrorDecoy : public Node2D {
public:
    static constexpr Color COLOR{0.7, 0.55, 1.0}, CORE{0.95, 0.92, 1.0};

    Ref<Skill> skill;  // the skill that placed the image; the image disappears when that skill is gone
    std::function<void(Actor* enemy, double mult)> zap;
    Texture texture;  // the hero's texture at the time of the cast
    Vec2 offset;
    bool flip = false;

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double LIFE = 3, TICK = 1;  // s
    static constexpr double RANGE = 80;          // px
    static constexpr int TARGETS = 2;
    static constexpr double MULT = 0.5;
    void _frame(double delta) override;
    void _strike();
    double _age = 0, _next = 0.3;
};
