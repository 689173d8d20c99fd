#pragma once
#include "game/actors/monsters/act7/eye/eye_piece.h"

// An arm that `ElderEye` has raised. It strikes the hero and allies beside it, and stops the eye's dark ray.
class EyeTentacle : public EyePiece {
public:
    double cover() const { return radius + 6; }  // px to each side that are sheltered from the ray

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _burst() override;
    void _withdraw() override;

private:
    void _slap();
    double _rest = 0.6, _sway = 0;  // s, rad
};
