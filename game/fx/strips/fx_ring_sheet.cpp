#include "game/fx/strips/fx_ring_sheet.h"

#include "game/fx/chance.h"

void FxRingSheet::_draw(Canvas& canvas) {
    if (!texture)
        return;
    int cell = std::min(frame, frames - 1);
    double left = 1 - double(cell) / std::max(frames - 1, 1);
    double k = inward ? left * left : 1 - left * left;
    double r = r0 + (r1 - r0) * k, span = arc_to - arc_from;
    bool full = span >= TAU;
    int w = texture.width() / frames;
    int n = count > 0 ? count : std::clamp(int(span * r * 0.75 / (w * 0.7)), full ? 6 : 3, 48);
    for (int i = 0; i < n; i++) {
        double a = arc_from + span * (i + (full ? 0 : 0.5)) / n;
        Vec2 along(-std::sin(a), std::cos(a) * squash);
        // Seen at a slant, the copies at the left and right of the ring are closer together, so they are drawn
        // narrower.
        double room = along.length() * r * span / n / (w * 0.7);
        canvas.set_transform((on_ground(a, squash) * r).round(), along.angle(), {std::min(room, 1.0), 1});
        draw_cell(canvas, texture, frames, cell);
    }
}
