#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// An iron chain. It either ties two actors together for a moment (`lash`), or runs from the hero's
// hand to his thrown axe; then the skill that throws the axe sets `dir` and `length`.
class FxChainAxe : public Node2D {
public:
    static constexpr double LINK_STEP = 6;  // px
    static constexpr double SPIN_FPS = 20;

    Ref<Actor> player;  // the hero who threw the axe
    Vec2 dir{1, 0};
    double length = 0;  // px

    static FxChainAxe* lash(Actor* a, Actor* b, double seconds);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _stretch();
    Texture _links, _axe;
    Ref<Actor> _a, _b;
    double _lash_left = 0, _clock = 0;  // s
    int _spin = -1;
};
