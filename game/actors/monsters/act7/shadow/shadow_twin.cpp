#include "game/actors/monsters/act7/shadow/shadow_twin.h"

#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/combat/projectile.h"
#include "game/core/sfx.h"
#include "game/core/tuning.h"
#include "game/fx/fx_lib.h"
#include "game/fx/looks/shadow_fx.h"
#include "game/world/lands/stages/shadow_hall.h"

static constexpr double TILE = Monster::TILE;
// s. `LIFE`: longest time for which the twin stays. `LAST`: if it has nothing left to do, it stays at least this long.
// `WINDUP`: warning before an attack. `GIVES_UP`: it skips a swing if it can't reach the hero for this long.
static constexpr double LIFE = 9, LAST = 0.95, WINDUP = 0.5, GIVES_UP = 1.5;
// px. `NEAR` and `FAR`: distances to the hero that it seeks for a swing and for a bolt. `SWING` and `BOLT`: ranges of
// these attacks.
static constexpr double NEAR = 1.3 * TILE, FAR = 4 * TILE, SWING = NEAR + 8, BOLT = 1.6 * FAR;
static constexpr double HALF = 0.9;  // half the angle of its swing, rad

ShadowTwin::ShadowTwin() : ShadowCopy({0.3, 0.16, 0.46, 0.95}) {}

void ShadowTwin::_exit() {
    if (_warning)
        _warning->queue_free();
    ShadowCopy::_exit();
}

Vec2 ShadowTwin::_live(double delta) {
    if (ShadowHall::lit_at(global_position())) {
        _dispel();
        return {};
    }
    bool done = _next >= plan.size() && _windup < 0;
    if (!demon || demon->dead || _clock >= LIFE || (done && _clock >= LAST)) {
        if (_warning)
            _warning->queue_free();
        sink();
        return {};
    }
    if (_windup >= 0) {
        if ((_windup -= delta) < 0)
            _strike(plan[_next++]);
        return {};
    }
    Vec2 there = player->global_position();
    double away = distance_to(player);
    bool spell = !done && plan[_next].spell;
    set_facing(there.x - global_position().x);
    if (!done && _clock >= RISES + plan[_next].at) {
        if (spell || away <= NEAR + player->radius) {
            _aim(spell);
            return {};
        }
        if ((_late += delta) >= GIVES_UP) {
            _late = 0;
            _next++;
        }
    }
    return away > 0.85 * (spell ? FAR : NEAR) ? dir_to(there) * (0.9 * Tuning::f("move_speed"_id)) : Vec2();
}

void ShadowTwin::_aim(bool spell) {
    _late = 0;
    _windup = WINDUP;
    _dir = global_position().direction_to(player->global_position());
    if (_dir == Vec2())
        _dir = {facing, 0};
    _swing(WINDUP);
    Sfx::play("enemy_warn"_id, -8);
    _warning = ShadowFx::warn(global_position(), spell ? FxTelegraph::LINE : FxTelegraph::CONE, spell ? BOLT : SWING,
                              WINDUP, _dir.angle(), HALF, 14);
}

void ShadowTwin::_strike(const UsedSkill& used) {
    double ratio = used.basic ? demon->prm("damage"_id) * demon->prm("twin_basic"_id) : demon->prm("twin_damage"_id);
    Vec2 here = global_position();
    if (used.spell) {
        auto* bolt = new Projectile;
        bolt->kind = Projectile::MAGIC;
        bolt->dir = _dir;
        bolt->speed = 7 * TILE;
        bolt->range_px = BOLT;
        bolt->damage_ratio = ratio * demon->damage_mult;
        bolt->level = demon->level;
        bolt->boss = true;
        bolt->height = 14;
        Combat::add_air(bolt, here + _dir * 10);
        Sfx::play("shadow_bolt"_id, -6);
        return;
    }
    Sfx::play("swing_heavy"_id, -6);
    FxLib::enemy_cleave(here, _dir, SWING, HALF);
    for (Actor* target : demon->friends_in(here, SWING))
        if (std::fabs(_dir.angle_to(target->global_position() - here)) <= HALF + 0.1)
            demon->hit_player(target, ratio, 10, _dir, "twin"_id);
}

void ShadowTwin::_dispel() {
    ShadowFx::burst(global_position(), 22, false);
    Sfx::play("shadow_dispel"_id);
    free_now();
}
