// The heavy blow that any record can carry: announced on the ground, slow, and worth dodging.
#include "engine/values/random.h"
#include "game/actors/anim/body_animator.h"
#include "game/actors/monsters/monster.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

bool Monster::_heavy_ready(Actor* target) const {
    if (!target || !aware || _heavy_cd > 0 || state != "idle"_id)
        return false;
    Dict heavy = def.dict("heavy"_id);
    Id shape = heavy.id("shape"_id, "cone"_id);
    double distance = dist_to(target);
    if (shape == "circle_self"_id)
        return distance <= heavy.num("radius"_id, 2.5) * TILE * 0.85;
    if (shape == "circle_target"_id)
        return distance <= heavy.num("range"_id, 7) * TILE;
    if (shape == "charge"_id)
        return distance >= 1.5 * TILE && distance <= heavy.num("len"_id, 6) * TILE * 0.9;
    return distance <= heavy.num("radius"_id, 2) * TILE * 0.9;
}

void Monster::_heavy_start(Actor* target) {
    Dict heavy = def.dict("heavy"_id);
    Id shape = heavy.id("shape"_id, "cone"_id);
    double warn = heavy.num("warn"_id, 1), r = heavy.num("radius"_id, 2) * TILE;
    _heavy_dir = global_position().direction_to(target->global_position());
    if (_heavy_dir == Vec2())
        _heavy_dir = Vec2(facing, 0);
    set_facing(_heavy_dir.x);
    _heavy_at = global_position();
    if (shape == "circle_self"_id) {
        telegraph_circle(_heavy_at, r, warn);
        part_raise(warn, -160);
    } else if (shape == "circle_target"_id) {
        _heavy_at = target->global_position();
        telegraph_circle(_heavy_at, r, warn);
        part_raise(warn, -160);
    } else if (shape == "charge"_id) {
        telegraph_line(_heavy_dir, heavy.num("len"_id, 6) * TILE, heavy.num("width"_id, 1) * TILE, warn);
    } else {
        telegraph_cone(_heavy_dir, r, deg(heavy.num("angle"_id, 120) / 2), warn);
        part_raise(warn, -130);
    }
    if (Id sound = def.id("sfx_notice"_id))
        Sfx::play(sound, -3);
    go("heavy"_id);
}

Vec2 Monster::_heavy_step(double delta) {
    Dict heavy = def.dict("heavy"_id);
    if (state == "heavy"_id) {
        double warn = heavy.num("warn"_id, 1), share = std::clamp(state_t / warn, 0.0, 1.0);
        Id shape = heavy.id("shape"_id, "cone"_id);
        if (shape == "cone"_id || shape == "charge"_id)
            anim->pose_lean = -4 * share;
        else
            anim->pose_stretch = 3 * share;
        if (state_t >= warn) {
            _unsquash();
            _heavy_resolve();
        }
        return {};
    }
    if (state == "heavy_dash"_id) {
        double speed = heavy.num("speed"_id, 9) * TILE;
        for (Actor* friend_ : friends_in(global_position(), radius + 4))
            if (_heavy_struck.add(friend_))
                hit_player(friend_, heavy.num("damage"_id), heavy.num("knock"_id, 2) * TILE, _heavy_dir, "heavy"_id);
        if (int(state_t * 30) % 2 == 0)
            FxLib::dust(global_position(), 1, 4, -_heavy_dir);
        bool wall = false;
        if (state_t > 0.05)
            for (const Contact& contact : contacts())
                wall = wall || (contact.fixed && contact.normal.dot(_heavy_dir) < -0.5);
        if (wall || state_t >= heavy.num("len"_id, 6) * TILE / speed) {
            if (wall)
                FxLib::stun_hit(global_position() + _heavy_dir * radius, _heavy_dir);
            _end_dash();
            _heavy_end();
            stun(heavy.num("pant"_id, 1.2));
            return {};
        }
        return _heavy_dir * speed;
    }
    if (state_t >= heavy.num("recover"_id, 0.6))
        go("idle"_id);
    return {};
}

void Monster::_heavy_resolve() {
    Dict heavy = def.dict("heavy"_id);
    Id shape = heavy.id("shape"_id, "cone"_id);
    double r = heavy.num("radius"_id, 2) * TILE, knock = heavy.num("knock"_id, 1) * TILE, ratio = heavy.num("damage"_id);
    if (Id sound = def.id("sfx_attack"_id))
        Sfx::play(sound);
    if (shape == "charge"_id) {
        _heavy_struck.clear();
        _dashing = true;
        mask &= ~LAYER_PLAYER;
        anim->pose_lean = 3;
        return go("heavy_dash"_id);
    }
    anim->kick(4, -2);
    if (shape == "cone"_id) {
        part_swing(80);
        double half = deg(heavy.num("angle"_id, 120) / 2);
        FxLib::enemy_cleave(global_position(), _heavy_dir, r, half);
        GameFeel::shake(0.3);
        hit_cone(_heavy_dir, r, half, ratio, knock, "heavy"_id);
    } else {
        part_swing(70);
        FxLib::enemy_slam(_heavy_at, r);
        GameFeel::shake(0.35);
        hit_circle(_heavy_at, r, ratio, knock, "heavy"_id);
    }
    _heavy_end();
    if (!dead && !is_stunned())
        go("heavy_recover"_id);
}

void Monster::_heavy_end() {
    _heavy_cd = def.dict("heavy"_id).num("cd"_id, 8) * Random::shared().range(0.9, 1.15) / attack_speed;
}

void Monster::_end_dash() {
    if (!std::exchange(_dashing, false))
        return;
    mask |= LAYER_PLAYER;
    anim->pose_lean = 0;
}

// Pressed against a wall by the water.
void Monster::_flow_hit(Vec2 flow, double delta) {
    _flow_t -= delta;
    if (_flow_t > 0)
        return;
    for (const Contact& contact : contacts())
        if (contact.fixed && contact.normal.dot(flow.normalized()) < -0.5) {
            _flow_t = 2.5;
            FxLib::stun_hit(center(), flow.normalized());
            stun(0.9);
            return;
        }
}
