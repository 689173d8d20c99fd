#include "game/actors/monsters/ai/skirmisher.h"

#include "engine/values/random.h"
#include "game/bodies/body_animator.h"
#include "game/defs/monster_defs.h"

void Skirmisher::_setup() {
    hover = prm("fly"_id, 14);
    walks = false;
    _cd = between(1, 2.5);
    _side = Random::shared().chance(0.5) ? 1 : -1;
    _orbit = tiles("orbit"_id, 4.5) * between(0.75, 1.25);
    if (flag("wings"_id, true) && !_front)
        _grow_wings();
}

void Skirmisher::_grow_wings() {
    Texture wing = Texture::load(MonsterDefs::part_path(def.text("wing"_id, "bat_wing")));
    Color tint = to_color(value("wing_tint"_id));
    for (Sprite** side : {&_back, &_front}) {
        auto* sprite = new Sprite(wing);
        sprite->centered = false;
        sprite->offset = {-1, -8};
        sprite->set_position({side == &_back ? -2 : 2, -7});
        sprite->set_scale({side == &_back ? -1 : 1, 1});
        sprite->self_modulate = side == &_back ? tint * Color(0.7, 0.65, 0.75) : tint;
        *side = bob->add_child(sprite, side == &_back ? 0 : -1);
        span += wing.width();
    }
}

void Skirmisher::_frame(double) {
    if (!_front)
        return;
    double flap = std::sin(_clock * (state == "dive"_id ? 26 : 18)) * 0.8;
    _front->set_rotation(-0.3 + flap);
    _back->set_rotation(0.3 - flap);
}

Vec2 Skirmisher::_think(double delta, Actor* target) {
    _cd -= delta;
    _jitter_t -= delta;
    if (_jitter_t <= 0) {
        _jitter_t = between(0.2, 0.5);
        _jitter = Vec2::from_angle(between(0, TAU));
    }
    if (state == "dive"_id)
        return _dive(target);
    if (!aware || !target)
        return wander(delta) + _jitter * (move_speed * 0.3);
    if (_cd <= 0 && on_screen()) {
        Vec2 at = target->global_position();
        _exit = at + global_position().direction_to(at).rotated(between(-0.6, 0.6)) * (3 * TILE);
        _bit = false;
        sound("sfx_attack"_id, -4, 0.2, "bat_screech"_id);
        go("dive"_id);
        return {};
    }
    return (circle_around(target, _orbit, _side) + _jitter * 0.8).normalized() * (move_speed * 0.8);
}

Vec2 Skirmisher::_dive(Actor* target) {
    if (!target || state_t >= 2) {
        _end_dive();
        return {};
    }
    if (!_bit && in_reach(target, tiles("reach"_id, 0.4))) {
        _bit = true;
        anim->kick(4, -1);
        sound("sfx_attack"_id, -4, 0.15);
        hit_player(target, prm("damage"_id, 0.025));
        if (state != "dive"_id)
            return {};
    }
    if (_bit && global_position().distance_to(_exit) <= 10)
        _end_dive();
    return global_position().direction_to(_bit ? _exit : target->global_position()) * (move_speed * 1.6);
}

void Skirmisher::_end_dive() {
    _cd = prm("dive_cd"_id, 2.5) * between(0.8, 1.2);
    go("idle"_id);
}

void Skirmisher::_draw_overlay(Canvas& canvas) {
    if (!flag("buzz"_id))
        return;
    for (int i = 0; i < 7; i++) {
        double angle = _clock * (5 + i) + 1.7 * i, r = 8 + 2 * (i % 3);
        canvas.rect({Vec2(std::cos(angle) * r, std::sin(1.3 * angle) * 6 - hover).round(), {1, 1}}, {0.12, 0.14, 0.08});
    }
}
