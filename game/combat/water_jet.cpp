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
    _surface->cover({head / 2, _half()});
    _surface->set_position(dir * (head / 2));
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

void WaterJet::_draw(Canvas& canvas) {
    double u = _age - delay;
    if (u < 0)
        return;
    double fade = _fade(), half = _half(), head = _reach();
    Vec2 side = dir.orthogonal();
    auto beam = [&](double h, Color color) {
        Vec2 corners[] = {side * h, dir * head + side * h, dir * head - side * h, side * -h};
        canvas.polygon(corners, color);
    };
    beam(half, {0.2, 0.46, 0.58, 0.72 * fade});
    beam(half * 0.55, {0.42, 0.72, 0.82, 0.6 * fade});
    for (int i = 0; i < 14; i++) {
        Vec2 at = dir * std::fmod(420 * u + 37 * i, std::max(head, 1.0)) + side * (std::sin(2.1 * i) * half * 0.85);
        canvas.line(at, at + dir * 6, {0.92, 1.0, 1.0, 0.9 * fade});
    }
    for (double h : {half, -half})
        canvas.line(side * h, dir * head + side * h, {0.8, 0.95, 1.0, 0.8 * fade});
}
