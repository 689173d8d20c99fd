#pragma once
#include "engine/values/geometry.h"
#include "game/fx/color_ramp.h"

class FxCracks;
class FxParticles;
class FxRing;
class FxSpikes;

// Building blocks for effects drawn in code. Each function creates one node from a struct of options and adds it to an
// effect layer (see `FxLayers`).
namespace parts {

// A shock wave: a ring that widens or closes.
struct Ring {
    double from = 4, to = 40;  // radius at the start and the end, px
    double width = 5;          // width of the line at the start, px
    int frames = 4;
    double fps = 15;
    double fill = 0;    // in its first frame, the ring is filled with this opacity
    bool echo = false;  // adds a second, thinner ring inside
    double delay = 0;   // s
    Vec2 dir;           // direction of an arc; unused for a full ring
    double half = PI;   // half the angle of an arc, rad; PI: a full ring
    double squash = 1;  // height of the ring relative to its width; 0.5: it lies flat on the ground
    bool air = false;   // drawn above the actors instead of below
};
FxRing* ring(Vec2 at, const ColorRamp& colors, const Ring& look);

// Cracks in the ground that spread and fade.
struct Cracks {
    double radius = 40;  // px
    int count = 7;
    double width = 1;   // px
    double hold = 0.9;  // time at full length, s
    double hot = 0;     // time in which the cracks glow, s
    int grow = 1;       // frames until the cracks have their full length
    Vec2 dir;           // direction of a cone; unused if the cracks run all around
    double half = PI;   // half the angle of the cone, rad; PI: the cracks run all around
    Color color{0.08, 0.05, 0.04}, edge{0.5, 0.42, 0.34};
};
FxCracks* cracks(Vec2 at, const Cracks& look);

// How the particles fly that the caller then emits.
struct Flight {
    double gravity = 0, drag = 4;  // px/s², 1/s
    double streak = 0;             // fast particles are lines as long as their flight in this time, s; 0: squares
    bool additive = false;
    bool air = false;     // drawn above the actors instead of below
    double bounce = 0.3;  // share of its falling speed with which a fast particle bounces up
};
FxParticles* particles(Vec2 at, const Flight& flight);

}  // namespace parts
