#pragma once
#include "engine/canvas/node2d.h"

class LightSource;
class SoftGlow;

// A ray of light between two points, with sparks where it ends. If `is_warning` is set, it is at first only a thin,
// blinking red line that announces the attack, until `fire` is called. The ray does no damage itself.
class FxRay : public Node2D {
public:
    struct Hues {
        Color haze, middle, core;  // colours of the ray, from the outside to the centre
        Color dark;                // colour in which its sparks fade
    };
    static constexpr Color WARNING{1, 0.25, 0.3};

    explicit FxRay(const Hues& hues, double width = 1) : width(width), _hues(hues) {}
    const double width;  // relative to a normal ray
    Vec2 from, to;       // px, world coordinates
    bool is_warning = false;
    void fire();                       // switches from the warning to the burning ray
    void close() { _closing = true; }  // fades the ray out, then frees it

protected:
    void _enter() override { top_level = true; }
    void _ready() override;
    void _draw(Canvas& canvas) override;
    Color _shown(Color color) const { return Color(color, color.a * _alpha); }

    const Hues _hues;
    double _clock = 0;  // s

private:
    void _frame(double delta) override;
    void _emit_sparks(double delta);
    SoftGlow *_start = nullptr, *_end = nullptr;
    LightSource* _light = nullptr;
    double _alpha = 0, _spark = 0, _scorch = 0;
    bool _closing = false;
};
