#pragma once
#include "engine/canvas/node2d.h"

// A burst of pixels: sparks, dust, gore, drops, splinters. One node for all of them; it goes with
// the last one. Places are its own, so it stands where the burst begins.
class FxParticles : public Node2D {
public:
    struct P {
        Vec2 position, velocity;
        float z = 0, vz = 0;            // px above the ground, px/s
        float life = 0.3f, max_life = 0.3f, delay = 0;      // s
        Color color, dark{0.5, 0.5, 0.5};       // the dark one for the last third of its life
        float size = 1;                 // px
    };
    double gravity = 0;                 // px/s²; 0: no height
    double drag = 4;                    // 1/s
    double streak = 0;                  // s of flight that a fast one leaves as a line
    double bounce = 0.3;
    bool additive = false;              // set before it is placed
    std::vector<P> parts;

    void emit(Vec2 pos, Vec2 velocity, double life, Color color, Color dark, double size = 1, double vz = 0, double delay = 0);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
};
