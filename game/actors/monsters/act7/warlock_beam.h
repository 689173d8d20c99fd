#pragma once
#include "engine/canvas/node2d.h"

class LightSource;
class SoftGlow;

// What leaves the warlock's hand: violet kills, green wakes stone. A ring tells how near it is to that.
class WarlockBeam : public Node2D {
public:
    enum Kind : uint8_t { DEATH, ENERGY };
    explicit WarlockBeam(Kind kind) : kind(kind) {}

    const Kind kind;
    Vec2 from, to;                              // px, in the world
    double progress = -1;                       // 0 to 1; less than 0: no ring
    Vec2 progress_at;
    double progress_r = 9;                      // px
    void close() { _closing = true; }           // it fades, and is gone

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _sparks(double delta);
    Ref<SoftGlow> _start, _end;
    Ref<LightSource> _light;
    double _alpha = 0, _clock = 0, _spark = 0;
    bool _closing = false;
};
