#include "game/actors/monsters/act7/brood/rot_babe.h"

#include "game/actors/monsters/act7/brood/brood_mother.h"
#include "game/core/sfx.h"
#include "game/fx/on_ground/fx_splat.h"

void RotBabe::_setup() {
    head_bar = false;
    aware = true;
    _squeal = between(1, 3);
}

Vec2 RotBabe::_think(double delta, Actor*) {
    // When it is older than `LATE` seconds, its speed is multiplied by `HURRY`.
    constexpr double LATE = 6, HURRY = 1.15;
    constexpr double ARMS = 16;  // px beside its mother within which she absorbs it
    if (!mother || mother->dead)
        return {};
    _age += delta;
    if ((_squeal -= delta) <= 0) {
        _squeal = between(2.5, 5);
        if (on_screen())
            Sfx::play("brood_babe"_id, -14, 0.2);
    }
    if (_age < away_time)
        return away * move_speed;
    if (dist_to(mother) > mother->radius + ARMS)
        return chase(mother, _age > LATE ? HURRY : 1);
    mother->absorb(this);
    return {};
}

void RotBabe::swallowed() {
    constexpr double SHRINKS = 0.18;  // s
    dead = true;
    layer = mask = 0;
    remains_left = 2 * SHRINKS;
    leave_group("enemies"_id);
    tween().to(SHRINKS, [this](double t) { bob->set_scale(1 - 0.8 * t); }).call([this] { queue_free(); });
}

void RotBabe::rot_away() {
    if (dead)
        return;
    FxSplat::spawn(global_position(), 3);
    life = 0;
    die();
}
