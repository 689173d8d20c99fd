#pragma once
#include "engine/canvas/node2d.h"

class FxLight;
class FxSheet;
class SoftGlow;

// The spark that gives light in the fire demon's darkness. Within `safe_radius` the darkness hurts nobody.
class SparkOrb : public Node2D {
public:
    static constexpr double HEIGHT = 16;  // px above the ground
    double light_radius = 110;            // px
    double safe_radius = 102;             // px; a ring of embers marks it

    void burst_in();  // adds the effects of its appearance; call it after setting its position
    void vanish();

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _spark = 0;
    FxSheet* _sheet = nullptr;
    SoftGlow *_halo = nullptr, *_core = nullptr;
    Ref<FxLight> _light;
};
