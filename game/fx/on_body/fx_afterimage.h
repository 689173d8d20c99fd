#pragma once
#include "game/fx/fx.h"

class Actor;

// A glowing copy of an actor's body, which stays behind and fades. The hero's copy has his weapon, too.
class FxAfterimage : public Fx {
public:
    FxAfterimage();
    // Leaves a copy of the actor where it is now.
    static FxAfterimage* snapshot(Actor* actor, Color tint = Color(1, 0.7, 0.35));

    Color color{1, 0.7, 0.35};
    std::vector<double> alphas{0.55, 0.35, 0.18};  // opacity of each frame

protected:
    void _draw(Canvas& canvas) override;

private:
    Texture _body, _weapon;
    // Upper left corners of the images: relative to Actor::visual; in the weapon sprite's own coordinates.
    Vec2 _body_at, _weapon_at;
    Transform _grip;                // transform of the weapon relative to the actor
    double _mirror = 1, _lift = 0;  // -1 if the actor faces left; y of `Actor::visual`, px
};
