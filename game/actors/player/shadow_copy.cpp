#include "game/actors/player/shadow_copy.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/actor_outline.h"
#include "game/bodies/weapon_rig.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/shadow_fx.h"

void ShadowCopy::_ready() {
    radius = player->radius;
    layer = 0;
    mask = LAYER_WORLD;
    build_body(player->body->texture, player->body_height, 0);
    anim->tint = _tint;
    anim->apply_tint();
    set_facing(player->facing);
    _rig = new WeaponRig;
    _rig->setup(this, player->rig->hand, false);
    _rig->set_part(player->rig->sprite->texture, -player->rig->sprite->offset, player->rig->idle_angle);
    _rig->sprite->modulate = _tint;
    bob->add_child(new ActorOutline(this, _rig, ShadowFx::VIOLET.darkened(0.25)))->strength = 0.9;
    auto* glow = new SoftGlow;
    glow->color = ShadowFx::VIOLET;
    glow->radius = 14;
    glow->squash = 0.5;
    glow->strength = 0.35;
    add_child(glow, 0);
    tween("size"_id).to(
        RISES, [this](double t) { bob->set_scale(Vec2(1, t)); }, Ease::OUT_BACK);
    ShadowFx::smoke(global_position(), 8);
}

void ShadowCopy::_tick(double delta) {
    if (dead)
        return;
    if (!player || player->dead)
        return sink();
    _clock += delta;
    if ((_smoke -= delta) <= 0) {
        _smoke = 0.2;
        ShadowFx::smoke(global_position() - Vec2(0, 6), 1, 8);
    }
    Vec2 way = _clock < RISES ? Vec2() : _live(delta);
    if (dead || is_freeing())
        return;
    if (std::fabs(way.x) > 4)
        set_facing(way.x);
    anim->move_ratio = way.length() / Player::BASE_SPEED;
    move_with(way, delta);
}

void ShadowCopy::_swing(double windup) {
    constexpr double FALLS = 0.07, RESTS = 0.35;  // s after the windup: the weapon is down, and back in its idle angle
    _rig->play({{windup, _rig->idle_angle - 50, {-2, 0}},
                {windup + FALLS, 60, {3, 0}},
                {windup + RESTS, _rig->idle_angle, {}}});
}

void ShadowCopy::sink() {
    constexpr double SINKS = 0.3;  // s that it takes to sink
    if (std::exchange(dead, true))
        return;
    ShadowFx::smoke(global_position(), 6);
    tween("size"_id).to(SINKS, [this](double t) { bob->set_scale(Vec2(1, 1 - t)); }).call([this] { queue_free(); });
}
