#include "game/world/lands/cold/icicle.h"

#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"

// Damage to the hero's side (`EnemyHit::ratio`), and to monsters (share of their maximum life).
static constexpr double HURTS = 0.1, HURTS_MONSTERS = 0.3;

Icicle::Icicle(int level) : Sprite("assets/tiles/shared/act6_icicle.png"), _level(level) {
    centered = false;
    hide();
}

void Icicle::_ready() { FxTelegraph::circle(global_position(), RADIUS, WARN + FALL); }

void Icicle::_tick(double delta) {
    _age += delta;
    double fallen = (_age - WARN) / FALL;
    set_visible(fallen > 0);
    offset = Vec2(-texture.width() / 2.0, -texture.height() - HIGH * (1 - std::min(fallen, 1.0))).round();
    if (fallen < 1)
        return;
    _crash();
    queue_free();
}

void Icicle::_crash() {
    Vec2 at = global_position();
    for (Actor* target : Combat::friends())
        if (target->global_position().distance_to(at) <= RADIUS + target->radius)
            Combat::hurt_friend(target,
                                {.ratio = HURTS, .level = _level, .from = at, .elem = "cold"_id, .cause = "icicle"_id});
    for (Actor* enemy : Combat::in_circle(at, RADIUS))
        enemy->take_damage({enemy->max_life * HURTS_MONSTERS, false, at});
    Sfx::play("ice_shatter", -6);
    FxLib::ice_shatter(at - Vec2(0, 4), false, 10);
    FxLib::dust(at, 5, 10);
    GameFeel::shake(0.12);
}
