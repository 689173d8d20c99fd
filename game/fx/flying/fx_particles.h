#pragma once
#include "engine/canvas/node2d.h"

// A burst of flying squares or lines: sparks, dust, blood, drops, splinters. It frees itself when the last particle has
// vanished.
class FxParticles : public Node2D {
public:
    struct P {
        Vec2 position, velocity;                        // px and px/s, relative to the node
        float z = 0, vz = 0;                            // height above the ground, px, and its speed, px/s
        float life = 0.3f, max_life = 0.3f, delay = 0;  // s; `life` is what is left of `max_life`
        Color color, dark{0.5, 0.5, 0.5};               // `dark` is shown during the last third of the life
        float size = 1;                                 // px
    };
    double gravity = 0;     // px/s²; 0: the particles keep their height above the ground
    double drag = 4;        // 1/s
    double streak = 0;      // a fast particle is a line as long as its flight in this time, s; 0: always a square
    double bounce = 0.3;    // share of its falling speed with which a fast particle bounces up
    bool additive = false;  // set it before the node is added to the tree
    std::vector<P> parts;

    void emit(Vec2 pos, Vec2 velocity, double life, Color color, Color dark, double size = 1, double vz = 0,
              double delay = 0);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
};
