#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class FxParticles;

// Announces the water lord: the water of the stage boils, runs together and whirls round this node. With `outward`,
// after his death, the water runs back to the shores.
class WaterRush : public Node2D {
public:
    // `field`: px; the water comes from its edge, or runs back there if `outward`.
    explicit WaterRush(Rect field) : _field(field) {}

    double seconds = 3;
    bool outward = false;

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr int STREAMS = 14;
    struct Stream {
        Vec2 start;  // at the edge of the field, relative to this node
        double phase;
    };
    struct Boil {
        Vec2 at;
        double age = 0;
    };
    void _frame(double delta) override;
    void _gather(double k);
    Vec2 _rim(double share) const;
    Vec2 _point(const Stream& stream, double u) const;  // `u`: 0 at the edge, 1 in the middle
    void _draw_stream(Canvas& canvas, const Stream& stream, double from, double to, double alpha) const;

    const Rect _field;
    std::vector<Stream> _streams;
    std::vector<Boil> _boils;
    double _clock = 0, _drops = 0, _rumble = 0;
};
