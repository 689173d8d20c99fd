#pragma once
#include "engine/canvas/node2d.h"

// A burst of single-colour particles: sparks, dust, blood, drops, splinters. One node holds all of
// them and frees itself when the last particle ends. Particle positions are relative to the node.
class FxParticles : public Node2D {
public:
    struct P {
        Vec2 position, velocity;
        float z = 0, vz = 0;                            // height above the ground, px, and its speed, px/s
        float life = 0.3f, max_life = 0.3f, delay = 0;  // s
        Color color, dark{0.5, 0.5, 0.5};               // `dark` is shown during the last third of the life
        float size = 1;                                 // px
    };
    double gravity = 0;  // px/s²; 0: particles stay at their height
    double drag = 4;     // 1/s
    double streak = 0;   // length of the trail behind a fast particle, as seconds of its flight
    double bounce = 0.3;
    bool additive = false;  // blending mode; set it before adding the node
    std::vector<P> parts;

    void emit(Vec2 pos, Vec2 velocity, double life, Color color, Color dark, double size = 1, double vz = 0,
              double delay = 0);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
};
