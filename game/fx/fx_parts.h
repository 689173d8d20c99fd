#pragma once
#include "engine/values/geometry.h"
#include "game/fx/color_ramp.h"

class FxCracks;
class FxParticles;
class FxRing;
class FxSpikes;

// The pieces of which effects drawn in code are put together, made and placed in one call. What a
// recipe doesn't name keeps the value given here.
namespace parts {

struct Ring {
    double from = 4, to = 40;           // px; a smaller `to` lets it shrink
    double width = 5;                   // px
    int frames = 4;
    double fps = 15;
    double fill = 0;                    // brightness of the first frame inside
    bool echo = false;
    double delay = 0;                   // s
    Vec2 dir;                           // of an arc
    double half = PI;                   // half its angle; PI: the whole ring
    double squash = 1;                  // 0.5 lies flat on the ground
    bool air = false;                   // above the actors
};
FxRing* ring(Vec2 at, const ColorRamp& colors, const Ring& look);

struct Cracks {
    double radius = 40;                 // px
    int count = 7;
    double width = 1;                   // px
    double hold = 0.9;                  // s
    double hot = 0;                     // s that they glow
    int grow = 1;                       // frames
    Vec2 dir;                           // of a cone
    double half = PI;                   // half its angle; PI: all around
    Color color{0.08, 0.05, 0.04}, edge{0.5, 0.42, 0.34};
};
FxCracks* cracks(Vec2 at, const Cracks& look);

struct Flight {
    double gravity = 0, drag = 4;
    double streak = 0;                  // s of flight drawn as a line
    bool additive = false;
    bool air = false;                   // above the actors
    double bounce = 0.3;
};
FxParticles* particles(Vec2 at, const Flight& flight);

}  // namespace parts
