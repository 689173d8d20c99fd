#pragma once
#include "engine/canvas/node2d.h"

// A burst like FxParticles, of small pictures: embers, crumbs of ice, bones.
class FxBits : public Node2D {
public:
    struct B {
        Vec2 position, velocity;
        float z = 0, vz = 0;
        float life = 0.3f, max_life = 0.3f, delay = 0;      // s
        float rotation = 0;
    };
    Texture texture;
    int frames = 3;                     // played once over a bit's life
    bool additive = true;               // set before it is placed
    double gravity = 0, drag = 3, bounce = 0.3;
    double lift = 0;                    // px/s² up the screen
    bool align = false;                 // turned along its flight
    double spin = 0;                    // rad/s
    std::vector<B> bits;

    void emit(Vec2 pos, Vec2 velocity, double life, double vz = 0, double delay = 0, double z = 0);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
};
