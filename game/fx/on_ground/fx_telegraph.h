#pragma once
#include "engine/canvas/node2d.h"

// The red area on the ground that warns of an attack. It fills up until the attack hits, and its edge blinks shortly
// before. The position of the node is the centre of a circle, or the point where a cone or a line begins. The warning
// frees itself shortly after `duration`. An attacker can free it earlier, for example if the attack is interrupted.
class FxTelegraph : public Node2D {
public:
    enum Shape : uint8_t { CIRCLE, CONE, LINE };
    static constexpr Color FILL{0.9, 0.1, 0.05, 0.2}, INNER{0.95, 0.15, 0.08, 0.38}, EDGE{1, 0.25, 0.15, 0.9},
        GLOW{1, 0.9, 0.55};
    // Colours for the outline of a safe area. REACHED is used while the hero stands in it, otherwise REFUGE.
    static constexpr Color REFUGE{1, 0.85, 0.35}, REACHED{0.7, 1, 1};
    // Until this time (`Clock::ms`), all warnings have a pulsing gold outline.
    static inline int64_t highlight_until = 0;

    Shape shape = CIRCLE;
    double radius = 40;       // of a circle, or length of a cone or a line, px
    double width = 32;        // width of a line, px
    double dir_angle = 0;     // direction of a cone or a line, rad
    double half_angle = 0.6;  // half the angle of a cone, rad
    double duration = 1;      // the attack hits when `t` reaches this, s
    double t = 0;             // time since the warning began, multiplied by `pace`, s
    double pace = 1;          // speed of `t`; with 2, the area fills up twice as fast

    // These functions create a warning that isn't tied to an attacker.

    static FxTelegraph* circle(Vec2 at, double radius, double seconds);
    static FxTelegraph* line(Vec2 from, Vec2 dir, double length, double width, double seconds);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    std::vector<Vec2> _outline(double reach) const;  // outline of a cone or a line with this length
};
