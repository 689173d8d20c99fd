#include "game/actors/monsters/ai/reviver.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/links/fx_beam.h"

void Reviver::_setup() {
    _cd = between(0.5, 1.5);
    _revive_cd = 1;
}

Vec2 Reviver::_think(double delta, Actor* target) {
    _cd -= delta;
    _revive_cd -= delta;
    if (state == "chant"_id) {
        _chant();
        return {};
    }
    if (state == "cast"_id) {
        _cast(target);
        return {};
    }
    if (state == "recover"_id) {
        anim->pose_stretch = 0;
        if (state_t >= 0.3)
            go("idle"_id);
        return {};
    }
    if (!aware || !target)
        return wander(delta);
    if (_revive_cd <= 0 && _start_chant())
        return {};
    double windup = prm("windup"_id, 0.4);
    if (_cd <= 0 && dist_to(target) <= tiles("bolt_range"_id, 7) * 0.9 && claim_shot(windup + 0.2)) {
        part_raise(windup, -130);
        go("cast"_id);
        return {};
    }
    face(target->global_position());
    return keep_distance(target, tiles("keep_near"_id, 4), tiles("keep_far"_id, 6));
}

void Reviver::_cast(Actor* target) {
    if (target) {
        _aim = global_position().direction_to(target->global_position());
        face(target->global_position());
    }
    if (state_t < prm("windup"_id, 0.4))
        return;
    anim->kick(3);
    part_swing(-20);
    sound("sfx_attack"_id, -3);
    shoot(def.id("bolt"_id, "fireball"_id), _aim, prm("bolt_speed"_id, 4.5), prm("bolt_range"_id, 7),
          prm("damage"_id, 0.04), 16);
    _cd = prm("cooldown"_id, 2.5) * between(0.9, 1.2);
    go("recover"_id);
}

bool Reviver::_start_chant() {
    int most = int(prm("revive_count"_id, 1));
    List kinds = def.list("revive_kinds"_id);
    if (most <= 0 || kinds.empty())
        return false;
    _fallen.clear();
    for (Monster* other : nearby_monsters(tiles("revive_range"_id, 5), true))
        if (_fallen.size() < most && other->can_revive() && kinds.has(other->kind))
            _fallen.add(other);
    if (_fallen.empty())
        return false;
    go("chant"_id);
    part_raise(0.2, -100);
    Sfx::play("chant"_id, -2);
    Color color = to_color(value("beam"_id), {0.9, 0.2, 0.15}), core = to_color(value("beam_core"_id), {1.0, 0.8, 0.6});
    Node2D* from = rig ? static_cast<Node2D*>(rig) : this;
    for (Monster* fallen : _fallen.all()) {
        face(fallen->global_position());
        _beams.push_back(FxBeam::link(from, rig ? Vec2() : Vec2(0, -body_height / 2), FxLinkEnd(fallen, {0, -4}),
                                      prm("chant"_id, 1), color, core));
    }
    return true;
}

void Reviver::_chant() {
    anim->pose_stretch = 1 + int(state_t * 8) % 2;
    for (Monster* fallen : _fallen.all())
        if (!fallen->can_revive())
            _fallen.remove(fallen);
    if (!_fallen.empty() && state_t < prm("chant"_id, 1))
        return;
    if (!_fallen.empty()) {
        for (Monster* fallen : _fallen.all())
            fallen->revive();
        Sfx::play("revive"_id, -2);
        FxLib::rally(this, 1.5 * TILE, to_color(value("beam"_id), {0.9, 0.2, 0.15}));
        _revive_cd = prm("revive_cd"_id, 4);
    }
    _stop_chant();
    go("recover"_id);
}

void Reviver::_stop_chant() {
    anim->pose_stretch = 0;
    for (auto& beam : _beams)
        if (beam)
            beam->queue_free();
    _beams.clear();
    _fallen.clear();
}

void Reviver::_on_hurt(double) {
    if (state != "chant"_id)
        return;
    _stop_chant();
    _revive_cd = 1;
    anim->kick(-3);
    go("recover"_id);
}

void Reviver::_reset_ai() {
    _stop_chant();
    Monster::_reset_ai();
}
