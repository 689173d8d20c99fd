#pragma once
#include "engine/canvas/sprite.h"

class Actor;

// Covers an actor's body with a single bright colour, which then vanishes from the feet up. Shown when the hero reaches
// a new level.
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
