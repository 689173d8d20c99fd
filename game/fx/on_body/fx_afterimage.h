#pragma once
#include "game/fx/fx.h"

class Actor;

// The glowing ghost of a body as it stood a moment ago, with the hero's weapon.
class FxAfterimage : public Fx {
public:
    FxAfterimage();
    static FxAfterimage* snapshot(Actor* actor, Color tint = Color(1, 0.7, 0.35));

    Color color{1, 0.7, 0.35};
    std::vector<double> alphas{0.55, 0.35, 0.18};     // one a frame

protected:
    void _draw(Canvas& canvas) override;

private:
    Texture _body, _weapon;
    Vec2 _body_at, _weapon_at;          // upper left corners
    Transform _grip;                    // of the weapon on the body
    double _mirror = 1, _lift = 0;
};
