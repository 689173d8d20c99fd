#pragma once
#include "engine/canvas/sprite.h"

// The water of a basin over its painted bed. Calm, it lies ankle-deep: light nets wander over the
// stones. As the flood rises the bed sinks away, and waves with foam on their backs take its place.
// It lies above the stage's under picture, whose texture it takes.
class BasinWater : public Sprite {
public:
    explicit BasinWater(const Texture& bed);
    void set_flood(double level);           // 0 to 1
};
