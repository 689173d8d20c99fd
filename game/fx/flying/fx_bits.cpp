#include "game/fx/flying/fx_bits.h"

#include "game/fx/chance.h"
#include "game/fx/flying/particle_flight.h"
#include "game/fx/fx.h"

void FxBits::emit(Vec2 pos, Vec2 velocity, double life, double vz, double delay, double z) {
    bits.push_back({pos, velocity, float(z), float(vz), float(life), float(life), float(delay),
                    spin != 0 ? float(chance::angle()) : 0});
}

void FxBits::_ready() {
    if (additive)
        material = Material::blend_only(Blend::ADD);
}

void FxBits::_frame(double delta) {
    if (delta <= 0)
        return;
    ParticleFlight flight(delta, gravity, drag, bounce, lift);
    std::erase_if(bits, [&](B& b) {
        bool flies = b.delay <= 0;
        if (!flight.move(b))
            return true;
        if (flies && (b.z > 0 || gravity <= 0))
            b.rotation += float(spin * delta);
        return false;
    });
    if (bits.empty())
        return queue_free();
    queue_redraw();
}

void FxBits::_draw(Canvas& canvas) {
    if (!texture)
        return;
    for (const B& b : bits) {
        if (b.delay > 0)
            continue;
        int cell = std::clamp(int((1 - b.life / b.max_life) * frames), 0, frames - 1);
        double turn = align && b.velocity.length_squared() > 1 ? b.velocity.angle() : double(b.rotation);
        canvas.set_transform((b.position - Vec2(0, b.z)).round(), turn);
        Fx::draw_cell(canvas, texture, frames, cell);
    }
}
