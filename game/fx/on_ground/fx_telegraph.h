#pragma once
#include "engine/canvas/node2d.h"

// The red area on the ground that warns of an attack. It fills up until the attack lands, and blinks
// shortly before. Its position is the centre of a circle, or the attacker for a cone or a line. It
// frees itself after `duration`; if the attack is interrupted, the attacker frees it earlier.
class FxTelegraph : public Node2D {
public:
    enum Shape : uint8_t { CIRCLE, CONE, LINE };
    static constexpr Color FILL{0.9, 0.1, 0.05, 0.2}, INNER{0.95, 0.15, 0.08, 0.38}, EDGE{1, 0.25, 0.15, 0.9},
        GLOW{1, 0.9, 0.55};
    // Colours for the outline of a safe area: REFUGE, and REACHED while the hero stands in it.
    static constexpr Color REFUGE{1, 0.85, 0.35}, REACHED{0.7, 1, 1};
    // Until this time (`Clock::ms`) all warnings pulse with a gold outline.
    static inline int64_t highlight_until = 0;

    Shape shape = CIRCLE;
    double radius = 40;  // px; for a line its length
    double width = 32;   // width of a line, px
    double dir_angle = 0;
    double half_angle = 0.6;  // half the angle of a cone, rad
    double duration = 1;      // s
    double t = 0;             // time since the warning began, s
    double pace = 1;          // speed factor of `t`

    // Create a warning on the ground layer that doesn't depend on the attacker's node.

    static FxTelegraph* circle(Vec2 at, double radius, double seconds);
    static FxTelegraph* line(Vec2 from, Vec2 dir, double length, double width, double seconds);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    std::vector<Vec2> _outline(double reach) const;  // outline of a cone or a line up to `reach`
};
