#include "game/world/lands/ship/chain_whip.h"

#include "game/fx/chance.h"

void ChainWhip::_frame(double delta) {
    _age += delta;
    queue_redraw();
    if (_age >= LIFE)
        queue_free();
}

void ChainWhip::_draw(Canvas& canvas) {
    constexpr int LINKS = 22;
    double share = _age / LIFE;
    for (int i = 0; i < LINKS; i++) {
        Vec2 at = (on_ground(share * 1.2 * TAU - 0.12 * i, 0.55) * (radius * (0.35 + 0.65 * i / (LINKS - 1)))).round();
        canvas.rect(Rect(at - Vec2(2, 2), {5, 4}), Color(0.55, 0.58, 0.6, 1 - share));
        canvas.rect(Rect(at - Vec2(1, 1), {3, 2}), Color(0.1, 0.12, 0.14, 1 - share));
    }
}
