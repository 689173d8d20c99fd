#include "game/fx/strips/fx_scatter.h"

void FxScatter::add(Vec2 at, double wait, bool flip, double angle, bool flip_v) {
    items.push_back({at.round(), wait, {flip ? -1 : 1, flip_v ? -1 : 1}, angle});
    _last_wait = std::max(_last_wait, wait);
}

void FxScatter::_ready() {
    loop = true;
    std::stable_sort(items.begin(), items.end(), [](const Item& a, const Item& b) { return a.at.y < b.at.y; });
    Fx::_ready();
}

void FxScatter::_step(double delta) {
    if (time >= _last_wait + play_seconds())
        return queue_free();
    queue_redraw();
}

void FxScatter::_draw(Canvas& canvas) {
    if (!texture)
        return;
    for (const Item& item : items) {
        double t = time - item.wait;
        if (t < 0 || frame_at(t) >= frames)
            continue;
        canvas.set_transform(item.at, item.angle, item.scale);
        draw_cell(canvas, texture, frames, frame_at(t));
    }
}
