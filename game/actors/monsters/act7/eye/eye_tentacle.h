#pragma once
#include "game/actors/monsters/act7/eye/eye_piece.h"

// An arm that `ElderEye` has raised. It can slap the hero and allies beside it. It stops the eye's dark ray.
class EyeTentacle : public EyePiece {
public:
    double cover() const { return radius + 6; }  // px; the arm stops the dark ray if the ray's edge is nearer than this

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _burst() override;
    void _withdraw() override;

private:
    void _slap();
    double _rest = 0.6, _sway = 0;  // s until it can attack; phase of its swaying, rad
};
