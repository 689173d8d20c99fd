#pragma once
#include "game/fx/fx.h"

class Actor;

// A fading, glowing copy of an actor in its current pose, including the hero's weapon.
class FxAfterimage : public Fx {
public:
    FxAfterimage();
    static FxAfterimage* snapshot(Actor* actor, Color tint = Color(1, 0.7, 0.35));

    Color color{1, 0.7, 0.35};
    std::vector<double> alphas{0.55, 0.35, 0.18};  // opacity of each frame

protected:
    void _draw(Canvas& canvas) override;

private:
    Texture _body, _weapon;
    Vec2 _body_at, _weapon_at;  // upper left corners of the sprites
    Transform _grip;            // transform of the weapon relative to the body
    double _mirror = 1, _lift = 0;
};
