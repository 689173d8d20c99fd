#pragma once
#include "engine/canvas/node2d.h"

// A burst of small flying sprites, for example embers, pieces of ice or bones. It frees itself when the last one has
// vanished. `FxParticles` does the same with plain squares and lines.
class FxBits : public Node2D {
public:
    struct B {
        Vec2 position, velocity;                        // px and px/s, relative to the node
        float z = 0, vz = 0;                            // height above the ground, px, and its speed, px/s
        float life = 0.3f, max_life = 0.3f, delay = 0;  // s; `life` is what is left of `max_life`
        float rotation = 0;                             // rad
    };
    Texture texture;
    int frames = 3;        // frames of the texture, which each sprite shows once during its life
    bool additive = true;  // set it before the node is added to the tree
    // `gravity`: px/s²; with 0, the sprites keep their height above the ground. `drag`: 1/s. `bounce`: share of its
    // falling speed with which a fast sprite bounces up.
    double gravity = 0, drag = 3, bounce = 0.3;
    double lift = 0;     // acceleration up the screen, px/s²
    bool align = false;  // each sprite points in the direction in which it flies
    double spin = 0;     // rad/s
    std::vector<B> bits;

    void emit(Vec2 pos, Vec2 velocity, double life, double vz = 0, double delay = 0, double z = 0);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
};
