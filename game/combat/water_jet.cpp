#include "game/combat/water_jet.h"

#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void WaterJet::_frame(double delta) {
    if (delta <= 0)
        return;
    bool first = _age < delay || _age == 0;
    _age += delta;
    if (_age < delay)
        return;
    if (first)
        Sfx::play("water_jet"_id, -4);
    Vec2 here = global_position();
    if (_age - delay >= hold) {
        ended.emit(here + dir * length);
        return queue_free();
    }
    double head = _reach();
    for (Actor* target : Combat::friends()) {
        Vec2 at = target->global_position(), d = at - here;
        double along = d.dot(dir);
        if (along < 0 || along > head || std::fabs(d.dot(dir.orthogonal())) > width / 2 + target->radius ||
            !_already_hit.add(target))
            continue;
        if (!Combat::hurt_friend(target, {damage_ratio, level, at - dir * 12, "cold"_id}))
            continue;
        if (slow > 0)
            target->apply_slow(slow, slow_time);
        target->knockback(dir, knock);
    }
    _bubbles_in -= delta;
    if (_bubbles_in <= 0) {
        _bubbles_in = 0.12;
        FxLib::bubbles(here + dir * head, 3, 6);
    }
    queue_redraw();
}

// Draws a jet that is narrow at its source and round at its end, with edges that keep moving.
void WaterJet::_draw(Canvas& canvas) {
    // px: length of each drawn piece; distance from the source over which the jet widens.
    constexpr double STEP = 8, FLARE = 44;
    double u = _age - delay;
    if (u < 0)
        return;
    double fade = _fade(), half = _half_width(), head = _reach();
    Vec2 side = dir.orthogonal();
    // Returns the point `x` px from the source and `share` (-1 to 1) of half the width to the side.
    auto at = [&](double x, double share) {
        double round = std::clamp((x - head + half) / half, 0.0, 1.0), flank = share < 0 ? -1 : 1;
        double wide = std::sqrt(1 - round * round) * (0.55 + 0.45 * std::min(x / FLARE, 1.0)) *
                      (1 + 0.1 * std::sin(0.09 * x - 16 * u + 2 * flank) + 0.06 * std::sin(0.23 * x - 23 * u - flank));
        return dir * x + side * (half * share * wide);
    };
    auto surge = [u](double x) { return 0.5 + 0.5 * std::sin(0.1 * x - 42 * u) * std::sin(0.037 * x - 11 * u); };
    for (double x = 0; x < head; x += STEP) {
        double to = std::min(x + STEP, head);
        auto water = [&](double from, double into, Color color) {
            Vec2 corners[] = {at(x, from), at(to, into), at(to, -into), at(x, -from)};
            canvas.polygon(corners, color);
        };
        water(1, 1, {0.14, 0.36, 0.5, 0.78 * fade});
        water(0.74, 0.74, {0.26, 0.56, 0.68, 0.6 * fade});
        water(0.55 * surge(x), 0.55 * surge(to), {0.6, 0.86, 0.93, 0.6 * fade});
        for (double edge : {1.0, -1.0})  // foam
            canvas.line(at(x, edge), at(to, edge), {0.8, 0.95, 1.0, 0.8 * fade}, 2);
    }
    for (int i = 0; i < 20; i++) {
        Vec2 drop = at(std::fmod(420 * u + 37 * i, std::max(head, 1.0)), 0.85 * std::sin(2.1 * i));
        canvas.line(drop, drop + dir * 7, {0.92, 1.0, 1.0, 0.9 * fade});
    }
    for (int i = 0; i < 7; i++) {  // white spray at both ends
        double spray = std::fmod(5 * u + 0.37 * i, 1.0);
        canvas.circle((dir * (head - 4 + 9 * spray) + side * (half * 0.28 * (i - 3))).round(), 4 * (1 - spray) + 1,
                      {0.9, 1.0, 1.0, 0.8 * fade * (1 - spray)});
        if (i < 4)
            canvas.circle((dir * (12 * spray) + side * (half * 0.3 * (i - 1.5))).round(), 3.5 * (1 - spray) + 1,
                          {0.8, 0.95, 1.0, 0.7 * fade});
    }
}
