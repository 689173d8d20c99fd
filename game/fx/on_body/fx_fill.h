#pragma once
#include "engine/canvas/sprite.h"

class Actor;

// Somebody stands there as a shape of light, and his own colours rise in it from the feet to the
// crown: new life fills him.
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
