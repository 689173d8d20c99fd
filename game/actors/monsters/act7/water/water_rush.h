#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class FxParticles;

// All water of the field runs together, boils, and turns into a whirl: its lord is coming. Outward it
// runs back to the shores, when he has died. It stands where he stands.
class WaterRush : public Node2D {
public:
    explicit WaterRush(Rect field) : _field(field) {}           // px: it comes from the rim of it

    double seconds = 3;
    bool outward = false;

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr int STREAMS = 14;
    struct Stream {
        Vec2 start;                     // at the rim of the field, from here
        double phase;
    };
    struct Boil {
        Vec2 at;
        double age = 0;
    };
    void _frame(double delta) override;
    void _gather(double k);
    Vec2 _rim(double share) const;
    Vec2 _point(const Stream& stream, double u) const;         // u: 0 the rim, 1 the middle
    void _draw_stream(Canvas& canvas, const Stream& stream, double from, double to, double alpha) const;

    const Rect _field;
    std::vector<Stream> _streams;
    std::vector<Boil> _boils;
    double _clock = 0, _drops = 0, _rumble = 0;
};
