#pragma once
#include "engine/canvas/node2d.h"

// A burst of small sprites, for example embers, pieces of ice or bones. Like `FxParticles`, but with a texture.
class FxBits : public Node2D {
public:
    struct B {
        Vec2 position, velocity;
        float z = 0, vz = 0;
        float life = 0.3f, max_life = 0.3f, delay = 0;  // s
        float rotation = 0;
    };
    Texture texture;
    int frames = 3;        // animation frames, played once during a particle's life
    bool additive = true;  // blending mode; set it before adding the node
    double gravity = 0, drag = 3, bounce = 0.3;
    double lift = 0;     // acceleration up the screen, px/s²
    bool align = false;  // rotates each sprite to its direction of flight
    double spin = 0;     // rad/s
    std::vector<B> bits;

    void emit(Vec2 pos, Vec2 velocity, double life, double vz = 0, double delay = 0, double z = 0);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
};
