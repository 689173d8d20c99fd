#pragma once
#include "engine/canvas/node2d.h"
#include "game/fx/color_ramp.h"
#include "game/fx/elem_table.h"

// Particles for smoke, mist, dust, sparkles, small lightning arcs and flares. There are four nodes of this class: on
// the ground and in the air, each with normal and with additive blending. Together they have at most BUDGET particles.
// If many exist already, effects get fewer, so that a big fight has thinner smoke instead of a lower frame rate.
//
// While the layers of `FxLayers` don't exist, for example on the title screen, no particles are added.
class FxAtmos : public Node2D {
public:
    // Shapes: a ball of smoke, a flat patch of mist, a square, a small cross that twinkles, a lightning arc, a short
    // line along its flight, a glowing ball that burns away.
    enum Kind : uint8_t { PUFF, MIST, DOT, GLINT, ARC, STREAK, FLARE };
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

    // --- colours of each element

    static const ElemTable<ColorRamp> MOTE;   // for small shapes: dots, glints and streaks
    static const ElemTable<ColorRamp> BLOOM;  // for flares
    static const ElemTable<ColorRamp> HAZE;   // for smoke and mist

    static const ColorRamp& underfoot();  // colours of what steps throw up: snow in snowy levels, otherwise dust

    // --- effects. `dur`: s in which the particles appear. `z0`: height above the ground where they start, px. `hmax`:
    // greatest height where they start, px.

    // A burst of glowing balls that fly apart.
    static void bloom(Vec2 pos, double radius, Id elem, int tier = 1);
    // Rising smoke. `start`: delay, s.
    static void smoke(Vec2 pos, double radius, int count, double dur = 0.6, const ColorRamp& colors = FIRE_SMOKE,
                      double z0 = 6, double start = 0);
    // Glowing specks that rise slowly. `rise`: px/s.
    static void motes(Vec2 pos, double radius, int count, Id elem = "fire", double dur = 0.8, double rise = 30,
                      double z0 = 2);
    // Ground that glows here and there, with a few rising specks.
    static void smolder(Vec2 pos, double radius, double dur = 1.6, Id elem = "fire");
    // Flat patches of mist on the ground.
    static void mist(Vec2 pos, double radius, int count, const ColorRamp& colors = FROST, double dur = 0.3,
                     double life = 2.2);
    // Small crosses that twinkle.
    static void glints(Vec2 pos, double radius, int count, Id elem = "cold", double dur = 1, double hmax = 20);
    // Pale blue specks that sink slowly.
    static void snow(Vec2 pos, double radius, int count, double dur = 0.4);
    // Small lightning arcs that flash up here and there.
    static void crackle(Vec2 pos, double radius, int count, Id elem = "light", double dur = 0.8, double hmax = 16);
    // Short lines that shoot out like sparks, up to `spread` rad to either side of `dir`; by default in all directions.
    static void streaks(Vec2 pos, int count, Id elem, Vec2 speed, double dir = 0, double spread = PI, double z0 = 8);
    // Clouds of dust that roll outward, or `inward`.
    static void dust(Vec2 pos, double radius, int count, bool inward = false, Vec2 push = {},
                     const ColorRamp& colors = underfoot());
    // A red mist with drops that fly out: roughly toward `dir` if it is set, otherwise in all directions.
    static void blood(Vec2 pos, double radius, int count, Vec2 dir = {}, double z0 = 10);
    // Glowing specks that circle around a position. `spin`: rad/s; `inward`: below 0 they move outward.
    static void swirl(Vec2 pos, double radius, int count, Id elem, double spin = 3, double inward = 1, double dur = 0.2,
                      double rise = 20);
    // The particles of an explosion: glowing balls, then for example smoke and embers, mist or lightning arcs.
    static void aftermath(Vec2 pos, double radius, Id elem, int tier = 1);

    // --- for effects that emit particles themselves

    struct Emit {
        Vec2 origin;
        bool additive = true, ground = false;
        // Adds a particle, unless there are BUDGET already. `pos` is relative to `origin`. `r0` and `r1` are the sizes
        // at the start and the end, px; `z` is the height above the ground, px; `vz` (px/s) and `az` (px/s²) are the
        // vertical speed and acceleration. `drag` in 1/s. `wobble`: how far the particle sways sideways, px. `flick`:
        // how strongly it flickers, 0 to 1. With `orbit` (rad/s), it circles around `origin`.
        void add(Kind kind, Vec2 pos, Vec2 velocity, double life, double r0, double r1, const ColorRamp& colors,
                 double delay = 0, double z = 0, double vz = 0, double az = 0, double drag = 1.5, double wobble = 0,
                 double flick = 0, double orbit = 0, int variant = 0) const;
    };
    static Emit make(Vec2 at, bool additive, bool ground = false) { return {at, additive, ground}; }
    // `count`, scaled by the player's particle setting and reduced if many particles exist already.
    static int n(int count);
    // Returns true at most SPARE_PER_FRAME times a frame. Effects that can occur many times at once, such as hits, ask
    // this before they add particles.
    static bool spare();

    // --- the four nodes

    // Creates the four nodes on the layers of `FxLayers`. Also loads the images of other effects in advance.
    static void setup();
    // Returns one of the four nodes, and creates it if it is missing. Returns null if `FxLayers` has no layers.
    static FxAtmos* layer(bool additive, bool ground);
    static int live() { return _live; }  // number of the particles of all four nodes
    static void reset();
    void clear();  // removes all particles of this node

protected:
    void _exit() override { clear(); }
    void _draw(Canvas& canvas) override;

private:
    struct Particle {
        Kind kind;
        uint8_t variant;
        uint16_t palette;
        Vec2 at, velocity, center;  // on the ground; a particle with an `orbit` circles around `center`
        float z, vz, az, drag;
        float life, max_life, delay;
        float r0, r1;
        float wobble_phase, wobble, orbit, flick;
    };
    void _frame(double delta) override;
    bool _move(Particle& particle, double delta);  // returns false if the particle's life is over
    void _paint(Canvas& canvas, const Particle& particle) const;

    static inline int _live = 0;  // number of the particles of all four nodes
    std::vector<Particle> _particles;
    bool _additive = false;
    bool _skip = false;  // don't update the particles in this frame; used without additive blending only
    double _saved = 0;   // time since the last update, s
};
