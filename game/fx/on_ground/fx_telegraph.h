#pragma once
#include "engine/canvas/node2d.h"

// The red ground that announces a blow: it fills as the blow comes and blinks before it lands.
// Placed at the middle of a circle, or at the attacker for a cone or a line. It ends by itself;
// who is interrupted frees it early.
class FxTelegraph : public Node2D {
public:
    enum Shape : uint8_t { CIRCLE, CONE, LINE };
    static constexpr Color FILL{0.9, 0.1, 0.05, 0.2}, INNER{0.95, 0.15, 0.08, 0.38}, EDGE{1, 0.25, 0.15, 0.9}, GLOW{1, 0.9, 0.55};
    static constexpr Color REFUGE{1, 0.85, 0.35}, REACHED{0.7, 1, 1};      // the rim of what saves from a blow; and once he is there
    static inline int64_t highlight_until = 0;     // ms: until then all of them pulse with a gold outline

    Shape shape = CIRCLE;
    double radius = 40;                     // px; the length of a line
    double width = 32;                      // px, of a line
    double dir_angle = 0;
    double half_angle = 0.6;                // of a cone
    double duration = 1;                    // s
    double t = 0;                           // s
    double pace = 1;                        // how fast that passes

    // Those that stand by themselves, whoever made them.
    static FxTelegraph* circle(Vec2 at, double radius, double seconds);
    static FxTelegraph* line(Vec2 from, Vec2 dir, double length, double width, double seconds);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    std::vector<Vec2> _outline(double reach) const;         // of a cone or a line
};
