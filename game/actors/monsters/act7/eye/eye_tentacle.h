#pragma once
#include "game/actors/monsters/act7/eye/eye_piece.h"

// An arm that the elder eye has raised. It slaps whoever stands beside it, and stops the darkest of its gazes.
class EyeTentacle : public EyePiece {
public:
    double cover() const { return radius + 6; } // px to each side

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _burst() override;
    void _withdraw() override;

private:
    void _slap();
    double _rest = 0.6, _sway = 0;              // s, rad
};
