#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// An iron chain: lashed between two actors for a moment, or from the hero's hand to the axe that
// he has thrown and whose skill steers it.
class FxChainAxe : public Node2D {
public:
    static constexpr double LINK_STEP = 6;      // px
    static constexpr double SPIN_FPS = 20;

    Ref<Actor> player;                  // who has thrown it
    Vec2 dir{1, 0};
    double length = 0;                  // px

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
