#include "game/actors/monsters/ai/phantom.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void Phantom::_setup() {
    Melee::_setup();
    _split_cd = between(0, 0.5);
}

Vec2 Phantom::_think(double delta, Actor* target) {
    _split_cd -= delta;
    if (state == "idle"_id && aware && target && _split_cd <= 0 && dist_to(target) <= tiles("split_range"_id, 6) &&
        on_screen())
        _split();
    return Melee::_think(delta, target);
}

void Phantom::_split() {
    _split_cd = prm("split_cd"_id, 6);
    _drop_copies();
    Sfx::play("shade_split"_id, -3, 0.1);
    FxLib::void_puff(center(), 10);
    int count = int(prm("copies"_id, 2));
    double turn = between(0, TAU);
    for (int i = 0; i < count; i++) {
        Vec2 at = global_position() + Vec2::from_angle(turn + TAU * i / count) * tiles("split_gap"_id, 1.6);
        if (Monster* copy = summon(def.id("decoy"_id, "shade_decoy"_id), at)) {
            copy->set_tint(own_tint);
            copy->anim->extra_height = anim->extra_height;
            FxLib::void_puff(copy->center(), 6);
            _copies.add(copy);
        }
    }
}

bool Phantom::_drop_copies() {
    bool any = false;
    for (Monster* copy : _copies.all())
        if (!copy->dead) {
            any = true;
            FxLib::void_puff(copy->center(), 6);
            copy->queue_free();
        }
    _copies.clear();
    return any;
}

void Phantom::_on_damaged(double damage, const Hit& hit) {
    Melee::_on_damaged(damage, hit);
    if (_drop_copies())
        _split_cd = prm("split_cd"_id, 6);
}

void Phantom::_on_died() {
    _drop_copies();
    Melee::_on_died();
}

void PhantomDecoy::_setup() {
    Melee::_setup();
    revivable = head_bar = false;
    shadow->hide();
}

Vec2 PhantomDecoy::_think(double delta, Actor* target) {
    visual->modulate.a = int(_clock * 7) % 2 ? 0.68f : 0.5f;
    return Melee::_think(delta, target);
}

void PhantomDecoy::_strike(Actor*) {
    anim->pose_lean = anim->pose_stretch = 0;
    anim->kick(5, -2);
    part_swing();
    _cd = prm("cooldown"_id, _attack.cooldown);
    go("recover"_id);
}
