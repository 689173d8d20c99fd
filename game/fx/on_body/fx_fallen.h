#pragma once
#include "engine/canvas/sprite.h"
#include "game/fx/color_ramp.h"

class Actor;

// A copy of a dead boss. It shudders, falls to its knees, darkens and sinks into the ground.
class FxFallen : public Node2D {
public:
    static constexpr double KNEES = 0.8;    // time until it is on its knees, s
    static constexpr double SECONDS = 2.6;  // total duration, s

    // Puts a copy where the actor is now. Returns null if the actor has no body or no parent node.
    static FxFallen* leave(Actor* actor, const ColorRamp& colors);

private:
    FxFallen(Actor* actor, const ColorRamp& colors);
    void _frame(double delta) override;
    void _emit_particles(double delta);
    Sprite* _copy(const Sprite* part, Node2D* parent);

    Node2D* _carried;  // copies of the weapon and of other things on the boss's body
    Sprite* _body;
    ColorRamp _colors;
    Color _tint;
    double _height, _width, _lean;           // px; `_lean` is how far it leans over, below 0 backwards
    double _clock = 0, _next_particles = 0;  // s; `_next_particles` is the time until light and dust are emitted next
};
