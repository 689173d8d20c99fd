#pragma once
#include "engine/canvas/node2d.h"
#include "game/fx/color_ramp.h"
#include "game/fx/elem_table.h"

// Particles for smoke, mist, dust, sparkles, small lightning arcs and flares. All of them live in
// four layers (normal or additive blending, on the ground or in the air) and share one budget of
// BUDGET particles, so that a big fight shows thinner smoke instead of a lower frame rate.
//
// Each `FxAtmos` node is one of these layers. While the effect layers don't exist, for example on
// the title screen, all functions do nothing.
class FxAtmos : public Node2D {
public:
    enum K : uint8_t { PUFF, MIST, DOT, GLINT, ARC, STREAK, FLARE };
    static constexpr int BUDGET = 260;  // maximum number of particles at once
    static constexpr int SPARE_PER_FRAME = 4;

    static constexpr ColorRamp FIRE_FLARE{{1, 0.98, 0.85, 0.9},
                                          {1, 0.82, 0.38, 0.85},
                                          {1, 0.45, 0.12, 0.7},
                                          {0.65, 0.15, 0.04, 0.45},
                                          {0.25, 0.04, 0.02, 0}};
    static constexpr ColorRamp FIRE_FLARE_SOFT{
        {1, 0.82, 0.38, 0.85}, {1, 0.45, 0.12, 0.7}, {0.65, 0.15, 0.04, 0.45}, {0.25, 0.04, 0.02, 0}};
    static constexpr ColorRamp FIRE_SMOKE{
        {0.45, 0.26, 0.14, 0.95}, {0.3, 0.24, 0.22, 0.9}, {0.22, 0.21, 0.23, 0.72}, {0.19, 0.19, 0.21, 0}};
    static constexpr ColorRamp EMBER{{1, 0.96, 0.7}, {1, 0.7, 0.25}, {0.9, 0.32, 0.08, 0.9}, {0.45, 0.1, 0.03, 0}};
    static constexpr ColorRamp DUST{{0.55, 0.47, 0.36, 0.7}, {0.47, 0.41, 0.34, 0.55}, {0.4, 0.36, 0.31, 0}};
    static constexpr ColorRamp SNOW{{0.8, 0.86, 0.95, 0.42}, {0.68, 0.75, 0.88, 0.3}, {0.56, 0.64, 0.8, 0}};
    static constexpr ColorRamp FROST{{0.85, 0.95, 1, 0.5}, {0.68, 0.86, 1, 0.36}, {0.6, 0.8, 0.95, 0}};
    static constexpr ColorRamp ICE_GLINT{{1, 1, 1}, {0.75, 0.94, 1}, {0.4, 0.7, 1, 0}};
    static constexpr ColorRamp ARC_LIGHT{{1, 1, 1}, {0.85, 0.75, 1}, {0.55, 0.4, 1, 0}};
    static constexpr ColorRamp ARC_MAGIC{{1, 0.9, 1}, {0.9, 0.55, 1}, {0.55, 0.2, 0.85, 0}};
    static constexpr ColorRamp BLOOD_MIST{{0.55, 0.06, 0.06, 0.7}, {0.38, 0.05, 0.05, 0.5}, {0.25, 0.03, 0.03, 0}};
    static constexpr ColorRamp BLOOD_DROP{{0.85, 0.12, 0.08}, {0.6, 0.05, 0.04}, {0.4, 0.02, 0.02, 0}};
    static constexpr ColorRamp SMOLDER{
        {1, 0.55, 0.15, 0}, {1, 0.5, 0.12, 0.55}, {0.75, 0.2, 0.05, 0.35}, {0.3, 0.05, 0.02, 0}};

    static const ElemTable<ColorRamp> MOTE;   // dots and streaks
    static const ElemTable<ColorRamp> BLOOM;  // flares
    static const ElemTable<ColorRamp> HAZE;   // smoke and mist

    static const ColorRamp& underfoot();  // dust, or snow in snowy levels

    // --- effects. Positions and radii in px, durations in s. `count` is reduced when the particle budget runs low.

    static void bloom(Vec2 pos, double radius, Id elem, int tier = 1);
    static void smoke(Vec2 pos, double radius, int count, double dur = 0.6, const ColorRamp& colors = FIRE_SMOKE,
                      double z0 = 6, double start = 0);
    static void motes(Vec2 pos, double radius, int count, Id elem = "fire", double dur = 0.8, double rise = 30,
                      double z0 = 2);
    static void smolder(Vec2 pos, double radius, double dur = 1.6, Id elem = "fire");
    static void mist(Vec2 pos, double radius, int count, const ColorRamp& colors = FROST, double dur = 0.3,
                     double life = 2.2);
    static void glints(Vec2 pos, double radius, int count, Id elem = "cold", double dur = 1, double hmax = 20);
    static void snow(Vec2 pos, double radius, int count, double dur = 0.4);
    static void crackle(Vec2 pos, double radius, int count, Id elem = "light", double dur = 0.8, double hmax = 16);
    static void streaks(Vec2 pos, int count, Id elem, Vec2 speed, double dir = 0, double spread = PI, double z0 = 8);
    static void dust(Vec2 pos, double radius, int count, bool inward = false, Vec2 push = {},
                     const ColorRamp& colors = underfoot());
    static void blood(Vec2 pos, double radius, int count, Vec2 dir = {}, double z0 = 10);
    static void swirl(Vec2 pos, double radius, int count, Id elem, double spin = 3, double inward = 1, double dur = 0.2,
                      double rise = 20);
    static void aftermath(Vec2 pos, double radius, Id elem, int tier = 1);  // what remains after an explosion

    // --- for effects that emit particles themselves

    struct Emit {
        Vec2 origin;
        bool add_ = true, ground = false;
        // Adds a particle. `pos` is relative to `origin`; with `orbit` (rad/s) the particle circles
        // around it. `r0` and `r1` are its sizes at the start and end, px; `z` its height above the
        // ground, px; `vz` (px/s) and `az` (px/s²) its vertical speed and acceleration; `drag` in
        // 1/s; `flick` how strongly it flickers, 0 to 1.
        void add(K k, Vec2 pos, Vec2 velocity, double life, double r0, double r1, const ColorRamp& colors,
                 double delay = 0, double z = 0, double vz = 0, double az = 0, double drag = 1.5, double wobble = 0,
                 double flick = 0, double orbit = 0, int variant = 0) const;
    };
    static Emit make(Vec2 at, bool additive, bool ground = false) { return {at, additive, ground}; }
    static int n(int count);  // `count` reduced by the particle setting and the remaining budget
    // Asks whether a frequent event may add an optional effect; true at most SPARE_PER_FRAME times a frame.
    static bool spare();

    // --- layers

    static void setup();  // creates the layers inside those of `FxLayers`, which must exist
    static FxAtmos* layer(bool additive, bool ground);
    static int live() { return _live; }
    static void reset();
    void clear();  // removes all particles of this layer

protected:
    void _exit() override { clear(); }
    void _draw(Canvas& canvas) override;

private:
    struct Particle {
        K k;
        uint8_t variant;
        uint16_t palette;
        Vec2 at, velocity, center;  // positions on the ground
        float z, vz, az, drag;
        float life, max_life, delay;
        float r0, r1;
        float wobble_phase, wobble, orbit, flick;
    };
    void _frame(double delta) override;
    bool _move(Particle& particle, double delta);  // returns false when the particle's life is over
    void _paint(Canvas& canvas, const Particle& particle) const;

    static inline int _live = 0;
    std::vector<Particle> _particles;
    bool _additive = false;
    bool _skip = false;  // layers without additive blending are updated every other frame
    double _saved = 0;   // time to catch up after a skipped frame, s
};
