#pragma once
#include "game/fx/fx.h"

class LightSource;

// A soft glow that fades and usually grows. It also lights its surroundings.
class FxGlow : public Fx {
public:
    double radius = 16;  // px
    double grow = 1.3;   // at the end, the radius is this many times as large
    double squash = 1;   // height relative to width
    Color color{1, 0.85, 0.5};

protected:
    void _draw(Canvas& canvas) override;
    void _ready() override;
    void _step(double delta) override;

private:
    void _shine();
    Ref<LightSource> _light;
};
