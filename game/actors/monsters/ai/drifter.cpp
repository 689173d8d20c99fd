#include "game/actors/monsters/ai/drifter.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/coast/tide.h"

static bool wet(Vec2 point) { return Tide::current && Tide::current->wet(MapGrid::cell_of(point)); }

void Drifter::_setup() {
    walks = false;
    _touch_cd = 0;
}

Vec2 Drifter::_think(double delta, Actor* target) {
    _touch_cd -= delta;
    if (target && _touch_cd <= 0 && in_reach(target, 0.15 * TILE))
        _sting(target);
    Vec2 here = global_position();
    if (!wet(here)) {
        if (std::exchange(float_amp, 0) > 0)
            lift(0);
        return {};
    }
    float_amp = 1.5;
    Vec2 way = aware && target ? chase(target, prm("drift"_id, 0.6)) : wander(delta) * 0.6;
    return wet(here + way.normalized() * (radius + 4)) ? way : Vec2();
}

void Drifter::_sting(Actor* target) {
    _touch_cd = prm("touch_cd"_id, 2);
    Sfx::play("spark_crack"_id, -6, 0.1);
    FxLib::glow(target->center(), 10, {0.7, 0.95, 1.0});
    anim->kick(-2);
    if (auto* hero = dynamic_cast<Player*>(target); hit_player(target, prm("damage"_id, 0.05)) && hero)
        hero->paralyze(prm("paralyze"_id, 1), {0.7, 0.95, 1.0});
}
