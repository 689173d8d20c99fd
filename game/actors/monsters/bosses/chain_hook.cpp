#include "game/actors/monsters/bosses/chain_hook.h"

#include "game/actors/monsters/monster.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void ChainHook::_frame(double delta) {
    if (delta <= 0)
        return;
    if (!owner || owner->dead)
        return queue_free();
    set_position(owner->global_position());
    if (_returning)
        _return(delta);
    else
        _fly(delta);
    queue_redraw();
}

void ChainHook::_fly(double delta) {
    _reach += speed * delta;
    Vec2 tip = global_position() + dir * _reach;
    Actor* hero = Combat::player;
    // The hook doesn't catch a hero who stands beyond the end of the warning on the ground.
    bool beyond = hero && (hero->global_position() - global_position()).dot(dir) > length + hero->radius;
    if (hero && !hero->dead && !hero->invulnerable && !beyond &&
        tip.distance_to(hero->global_position()) <= CATCH_RADIUS + hero->radius)
        return _catch_hero();
    _returning = _reach >= length || Combat::blocks_shot(tip);
}

void ChainHook::_catch_hero() {
    Actor* hero = Combat::player;
    _returning = true;
    caught = owner->hit_player(hero, damage_ratio);
    if (!caught)
        return;
    Vec2 at = hero->global_position();
    hero->knockback(at.direction_to(global_position()), std::max(distance_to(hero) - STOP, 0.0));
    hero->apply_slow(0.7, 0.5);
    Sfx::play("hook_hit"_id, -2);
    FxLib::sparks(hero->center(), -dir, 6);
    GameFeel::shake(0.3);
}

void ChainHook::_return(double delta) {
    _reach -= speed * BACK_SPEED * delta;
    if (Actor* hero = Combat::player; caught && hero)
        _reach = std::min(_reach, distance_to(hero));
    if (_reach <= STOP / 2)
        queue_free();
}

void ChainHook::_draw(Canvas& canvas) {
    if (!owner)
        return;
    Vec2 hand = owner->hand_pos() - global_position(), tip = dir * _reach - Vec2(0, 12), side = dir.orthogonal();
    int links = std::max(int(hand.distance_to(tip) / 5), 1);
    for (int i = 0; i <= links; i++) {
        Vec2 at = hand.lerp(tip, double(i) / links).round();
        canvas.rect({at, i % 2 ? Vec2(2, 3) : Vec2(3, 2)}, i % 2 ? Color(0.3, 0.22, 0.16) : Color(0.62, 0.5, 0.36));
    }
    Vec2 point = tip + dir * 8, barb = point - dir * 3 + side * 7;
    canvas.line(tip, point, {0.7, 0.72, 0.76}, 2);
    canvas.line(point, barb, {0.7, 0.72, 0.76}, 2);
    canvas.line(barb, tip - dir + side * 6, {0.92, 0.94, 0.96});
    canvas.rect({(dir * _reach).round() - Vec2(2, 0), {4, 1}}, {0, 0, 0, 0.35});
}
