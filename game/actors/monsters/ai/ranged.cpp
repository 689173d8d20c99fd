#include "game/actors/monsters/ai/ranged.h"

#include "game/bodies/body_animator.h"

Vec2 Ranged::_think(double delta, Actor* target) {
    _cd -= delta;
    if (state == "draw"_id) {
        anim->pose_lean = -1;
        if (target) {
            _aim = global_position().direction_to(target->global_position());
            face(target->global_position());
            part_aim(_aim, 0.05);
        }
        if (state_t >= _draw_time)
            _release();
        return {};
    }
    if (state == "recover"_id) {
        if (state_t >= 0.3)
            go("idle"_id);
        return {};
    }
    if (!aware || !target)
        return wander(delta);
    double draw = prm("draw"_id, 0.5);
    if (_cd <= 0 && dist_to(target) <= tiles("arrow_range"_id, 9) * 0.9 && claim_shot(draw + 0.2)) {
        _draw_bow(draw);
        return {};
    }
    face(target->global_position());
    return keep_distance(target, tiles("keep_near"_id, 3), tiles("keep_far"_id, 7), 0.75);
}

void Ranged::_draw_bow(double seconds) {
    _draw_time = seconds;
    go("draw"_id);
    sound("sfx_draw"_id, -4);
}

void Ranged::_release() {
    anim->pose_lean = 0;
    anim->kick(-2);
    sound("sfx_attack"_id, -3, 0.1);
    shoot(def.id("arrow_kind"_id, "arrow"_id), _aim, prm("arrow_speed"_id, 7), prm("arrow_range"_id, 9),
          prm("damage"_id, 0.04), 14);
    _cd = prm("cooldown"_id, 1.8) * between(0.9, 1.2);
    part_rest();
    go("recover"_id);
}

bool Ranged::order_volley() {
    if (dead || !aware || state == "draw"_id || is_stunned() || is_feared() || emerge_left > 0)
        return false;
    _cd = 0;
    _draw_bow(VOLLEY_DRAW);
    return true;
}
