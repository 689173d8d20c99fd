#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// Draws an iron chain. If it was created by `lash`, it runs between two actors. Otherwise it runs from the hero's hand
// to the axe that he has thrown, and the skill that throws the axe sets `dir` and `length`.
class FxChainAxe : public Node2D {
public:
    static constexpr double LINK_STEP = 6;  // distance between two links, px
    static constexpr double SPIN_FPS = 20;  // frame rate of the spinning axe

    Ref<Actor> player;  // the hero who threw the axe
    Vec2 dir{1, 0};
    double length = 0;  // of the chain, px

    static FxChainAxe* lash(Actor* a, Actor* b, double seconds);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _stretch();
    Texture _links, _axe;
    Ref<Actor> _a, _b;                  // the two actors of `lash`
    double _lash_left = 0, _clock = 0;  // s
    int _spin = -1;
};
