#pragma once
#include "engine/canvas/sprite.h"

class Actor;

// Shows an actor as a shape of pure light that gets its own colours back from the feet up. Played
// when the hero reaches a new level.
class FxFill : public Sprite {
public:
    static void rise(Actor* actor, Color color, double seconds = 0.7);

private:
    FxFill(Actor* actor, Color color, double seconds);
    void _frame(double delta) override;
    Ref<Actor> _actor;
    Color _color;
    double _clock = 0, _seconds;
};
