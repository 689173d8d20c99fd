#include "game/fx/fx_parts.h"

#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_layers.h"
#include "game/fx/on_ground/fx_cracks.h"
#include "game/fx/on_ground/fx_ring.h"

template <class T>
static T* place(T* node, Vec2 at, bool air) {
    return air ? FxLayers::add_air(node, at) : FxLayers::add_ground(node, at);
}

FxRing* parts::ring(Vec2 at, const ColorRamp& colors, const Ring& look) {
    auto* ring = new FxRing;
    ring->colors = colors;
    ring->r0 = look.from;
    ring->r1 = look.to;
    ring->width0 = look.width;
    ring->frames = look.frames;
    ring->fps = look.fps;
    ring->flash_fill = look.fill;
    ring->echo = look.echo;
    ring->delay = look.delay;
    if (look.half < PI) {
        ring->arc_from = look.dir.angle() - look.half;
        ring->arc_to = look.dir.angle() + look.half;
    }
    ring->set_scale(Vec2(1, look.squash));
    return place(ring, at, look.air);
}

FxCracks* parts::cracks(Vec2 at, const Cracks& look) {
    auto* cracks = new FxCracks;
    cracks->radius = look.radius;
    cracks->count = look.count;
    cracks->width = look.width;
    cracks->hold = look.hold;
    cracks->glow_time = look.hot;
    cracks->grow_frames = look.grow;
    cracks->cone_dir = look.half < PI ? look.dir.angle() : 0;
    cracks->cone_half = look.half;
    cracks->color = look.color;
    cracks->edge = look.edge;
    return FxLayers::add_ground(cracks, at);
}

FxParticles* parts::particles(Vec2 at, const Flight& flight) {
    auto* particles = new FxParticles;
    particles->gravity = flight.gravity;
    particles->drag = flight.drag;
    particles->streak = flight.streak;
    particles->additive = flight.additive;
    particles->bounce = flight.bounce;
    return place(particles, at, flight.air);
}
