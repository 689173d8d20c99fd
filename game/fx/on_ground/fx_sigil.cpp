#include "game/fx/on_ground/fx_sigil.h"

#include "game/fx/chance.h"

void FxSigil::_ready() {
    loop = true;
    Fx::_ready();
}

void FxSigil::_step(double delta) {
    if (time >= life)
        queue_free();
    else if (time < IN + 0.05 || time > life - OUT)
        queue_redraw();  // the number of signs changes more often than `frame`
}

void FxSigil::_draw(Canvas& canvas) {
    if (!texture)
        return;
    int w = texture.width() / frames;
    int n = std::clamp(int(TAU * radius * 0.75 / (w * 0.9)), 6, 40), shown = n;
    if (time < IN)
        shown = int(n * time / IN) + 1;
    else if (time > life - OUT)
        shown = int(n * (life - time) / OUT);
    double turn = TAU * (frame * spin % steps) / steps;
    for (int i = 0; i < std::min(shown, n); i++) {
        double a = TAU * i / n + turn;
        Vec2 along(-std::sin(a), std::cos(a) * squash);
        // Seen at a slant, the signs at the left and right of the ring are closer together, so they are drawn narrower.
        double room = along.length() * radius * TAU / n / (w * 0.9);
        canvas.set_transform((on_ground(a, squash) * radius).round(), along.angle(), {std::min(room, 1.0), 1});
        draw_cell(canvas, texture, frames, frame % frames);
    }
}
