#include "game/combat/water_jet.h"

#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_liquid.h"

void WaterJet::_frame(double delta) {
    if (delta <= 0)
        return;
    bool first = _age < delay || _age == 0;
    _age += delta;
    if (_age < delay)
        return;
    if (first) {
        Sfx::play("water_jet"_id, -4);
        _surface = add_child(new FxLiquid({0.86, 0.98, 1.0}, false, false, 260));
        _surface->set_rotation(dir.angle());
    }
    Vec2 here = global_position();
    if (_age - delay >= hold) {
        ended.emit(here + dir * length);
        return queue_free();
    }
    double head = _reach();
    double half = _half(), flat = std::max(head - 1.6 * half, 0.0);        // between its round ends
    _surface->cover({flat / 2, half * 0.6});
    _surface->set_position(dir * (0.8 * half + flat / 2));
    _surface->modulate.a = float(_fade());
    for (Actor* friend_ : Combat::friends()) {
        Vec2 at = friend_->global_position(), d = at - here;
        double along = d.dot(dir);
        if (along < 0 || along > head || std::fabs(d.dot(dir.orthogonal())) > width / 2 + friend_->radius || !_struck.add(friend_))
            continue;
        Combat::hurt_friend(friend_, {damage_ratio, level, at - dir * 12, "cold"_id});
        if (slow > 0)
            friend_->apply_slow(slow, slow_time);
        friend_->knockback(dir, knock);
    }
    _bubbles_in -= delta;
    if (_bubbles_in <= 0) {
        _bubbles_in = 0.12;
        FxLib::bubbles(here + dir * head, 3, 6);
    }
    queue_redraw();
}

// A torrent: narrow where it breaks out, round at its head, and its edges never still.
void WaterJet::_draw(Canvas& canvas) {
    constexpr double STEP = 8, FLARE = 44;                 // px
    double u = _age - delay;
    if (u < 0)
        return;
    double fade = _fade(), half = _half(), head = _reach();
    Vec2 side = dir.orthogonal();
    auto wide = [&](double x, double flank) {              // share of its width, that far from the gate
        double round = std::clamp((x - head + half) / half, 0.0, 1.0);
        return std::sqrt(1 - round * round) * (0.55 + 0.45 * std::min(x / FLARE, 1.0)) * (1 + 0.1 * std::sin(0.09 * x - 16 * u + 2 * flank) + 0.06 * std::sin(0.23 * x - 23 * u - flank));
    };
    auto stream = [&](double h, Color color, bool edges) {
        for (double x = 0; x < head; x += STEP) {
            double to = std::min(x + STEP, head);
            Vec2 corners[] = {dir * x + side * (h * wide(x, 1)), dir * to + side * (h * wide(to, 1)), dir * to - side * (h * wide(to, -1)), dir * x - side * (h * wide(x, -1))};
            if (edges) {
                canvas.line(corners[0], corners[1], color, 2);
                canvas.line(corners[3], corners[2], color, 2);
            } else {
                canvas.polygon(corners, color);
            }
        }
    };
    stream(half, {0.2, 0.46, 0.58, 0.72 * fade}, false);
    stream(half * 0.55, {0.42, 0.72, 0.82, 0.6 * fade}, false);
    stream(half, {0.8, 0.95, 1.0, 0.8 * fade}, true);      // foam
    for (int i = 0; i < 14; i++) {
        double x = std::fmod(420 * u + 37 * i, std::max(head, 1.0));
        Vec2 at = dir * x + side * (std::sin(2.1 * i) * half * 0.85 * wide(x, 0));
        canvas.line(at, at + dir * 6, {0.92, 1.0, 1.0, 0.9 * fade});
    }
    for (int i = 0; i < 7; i++) {                          // where it strikes, and where it comes from, it is white
        double spray = std::fmod(5 * u + 0.37 * i, 1.0);
        canvas.circle((dir * (head - 4 + 9 * spray) + side * (half * 0.28 * (i - 3))).round(), 4 * (1 - spray) + 1, {0.9, 1.0, 1.0, 0.8 * fade * (1 - spray)});
        if (i < 4)
            canvas.circle((dir * (12 * spray) + side * (half * 0.3 * (i - 1.5))).round(), 3.5 * (1 - spray) + 1, {0.8, 0.95, 1.0, 0.7 * fade});
    }
}
