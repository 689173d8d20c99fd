#pragma once
#include "game/actors/monsters/act7/eye/eye_piece.h"

class SoftGlow;

// One of the two hearts in the elder eye's belly. It beats faster as the time to destroy it runs out.
class EyeHeart : public EyePiece {
public:
    double urgency = 0;  // share of that time that has passed, 0 to 1

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _burst() override;

private:
    double _beat = 0;  // s until the next heartbeat
    SoftGlow* _glow = nullptr;
};
