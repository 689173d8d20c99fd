#pragma once
#include "engine/canvas/sprite.h"
#include "game/fx/color_ramp.h"

class Actor;

// A copy of a defeated boss that plays its death: it shudders, falls to its knees, and sinks into
// the ground while its light goes out.
class FxFallen : public Node2D {
public:
    static constexpr double KNEES = 0.8;    // time at which it is on its knees, s
    static constexpr double SECONDS = 2.6;  // total duration, s

    static FxFallen* leave(Actor* actor, const ColorRamp& colors);

private:
    FxFallen(Actor* actor, const ColorRamp& colors);
    void _frame(double delta) override;
    void _breathe_out(double delta);
    Sprite* _copy(const Sprite* part, Node2D* parent);

    Node2D* _held;  // its weapon and everything else it carried
    Sprite* _body;
    ColorRamp _colors;
    Color _tint;
    double _height, _width, _lean;  // px; the sign of `_lean` is the side to which it falls
    double _clock = 0, _puff = 0;   // s
};
