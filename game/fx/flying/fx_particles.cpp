#include "game/fx/flying/fx_particles.h"

#include "game/fx/flying/particle_flight.h"

void FxParticles::emit(Vec2 pos, Vec2 velocity, double life, Color color, Color dark, double size, double vz,
                       double delay) {
    parts.push_back({pos, velocity, 0, float(vz), float(life), float(life), float(delay), color, dark, float(size)});
}

void FxParticles::_ready() {
    if (additive)
        material = Material::blend_only(Blend::ADD);
}

void FxParticles::_frame(double delta) {
    if (delta <= 0)
        return;
    ParticleFlight flight(delta, gravity, drag, bounce);
    std::erase_if(parts, [&](P& p) { return !flight.move(p); });
    if (parts.empty())
        return queue_free();
    queue_redraw();
}

void FxParticles::_draw(Canvas& canvas) {
    for (const P& p : parts) {
        if (p.delay > 0)
            continue;
        Color shown = p.life > p.max_life / 3 ? p.color : p.dark;
        Vec2 at = (p.position - Vec2(0, p.z)).round();
        if (streak > 0 && p.velocity.length_squared() > 25 * 25)
            canvas.line(at, (at - p.velocity * streak).round(), shown, p.size);
        else
            canvas.rect({at, {p.size, p.size}}, shown);
    }
}
