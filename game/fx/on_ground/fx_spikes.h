#pragma once
#include "engine/canvas/node2d.h"

// Spikes of rock, bone or ice that shoot out of the ground, stand for a moment and sink.
class FxSpikes : public Node2D {
public:
    static constexpr double RISE = 0.05, HOLD = 0.22, SINK = 0.12;  // how long a spike rises, stands and sinks, s

    struct Spike {
        Vec2 at;                        // of its foot, px, relative to the node
        double height = 12, width = 4;  // px; `width` is the distance from the middle to the side
        double delay = 0;               // s
        double lean = 0;                // how far the tip is to the right of the foot, relative to the height
    };
    std::vector<Spike> spikes;
    bool bone = false, ice = false;  // material; rock if neither is set

    void add(Vec2 at, double height, double width, double delay);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
