#pragma once
#include "engine/values/geometry.h"
#include "game/fx/color_ramp.h"

class FxCracks;
class FxParticles;
class FxRing;
class FxSpikes;

// Building blocks for effects drawn in code. Each function creates one effect node from a struct of
// options and adds it to an effect layer. Options that the caller doesn't set keep the defaults below.
namespace parts {

struct Ring {
    double from = 4, to = 40;  // radius at the start and end, px; with a smaller `to` the ring shrinks
    double width = 5;          // px
    int frames = 4;
    double fps = 15;
    double fill = 0;    // opacity of the disc that fills the ring in its first frame
    bool echo = false;  // adds a second, thinner ring inside
    double delay = 0;   // s
    Vec2 dir;           // direction of an arc
    double half = PI;   // half the angle of an arc; PI: a full ring
    double squash = 1;  // height relative to width; 0.5: flat on the ground
    bool air = false;   // above the actors
};
FxRing* ring(Vec2 at, const ColorRamp& colors, const Ring& look);

struct Cracks {
    double radius = 40;  // px
    int count = 7;
    double width = 1;   // px
    double hold = 0.9;  // s
    double hot = 0;     // how long they glow, s
    int grow = 1;       // frames until they have their full length
    Vec2 dir;           // direction, if the cracks form a cone
    double half = PI;   // half the angle of the cone; PI: all around
    Color color{0.08, 0.05, 0.04}, edge{0.5, 0.42, 0.34};
};
FxCracks* cracks(Vec2 at, const Cracks& look);

struct Flight {
    double gravity = 0, drag = 4;
    double streak = 0;  // length of the trail behind a particle, as seconds of its flight
    bool additive = false;
    bool air = false;  // above the actors
    double bounce = 0.3;
};
FxParticles* particles(Vec2 at, const Flight& flight);

}  // namespace parts
