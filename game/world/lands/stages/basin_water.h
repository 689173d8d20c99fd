#pragma once
#include "engine/canvas/sprite.h"

// The water of the water lord's basin. It draws the texture of the basin's bed (`BossStage::under`) once more, as it
// looks through the water. Calm water is ankle-deep, and light plays on the stones below it. As the flood rises, waves
// and foam hide the bed.
class BasinWater : public Sprite {
public:
    explicit BasinWater(const Texture& bed);
    void set_flood(double level);  // 0: calm, 1: full flood
};
