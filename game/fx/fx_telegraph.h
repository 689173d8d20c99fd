#pragma once
#include "engine/canvas/node2d.h"

// The red ground that announces a blow: it fills as the blow comes.
class FxTelegraph : public Node2D {
public:
    enum Shape : uint8_t { CIRCLE, CONE, LINE };
    static inline int64_t highlight_until = 0;     // ms

    Shape shape = CIRCLE;
    double radius = 40;                     // px; the length of a line
    double width = 32;                      // px, of a line
    double dir_angle = 0;
    double half_angle = 0.6;                // of a cone
    double duration = 1;                    // s
    double t = 0;
};
