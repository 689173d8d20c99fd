#include "game/actors/monsters/ai/fire_taker.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/ground/light_source.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"

static bool can_be_stolen(const Campfire* fire) { return fire && fire->lit && !fire->owned; }

void FireTaker::_setup() {
    Fighter::_setup();
    if (flag("lit"_id) && !carrying)
        _take_fire(true);
}

void FireTaker::_on_hurt(double) {
    _angry = prm("angry"_id, 4);
    if (state == "steal"_id)
        _reset_ai();
}

Vec2 FireTaker::_think(double delta, Actor* target) {
    _cd -= delta;
    _angry -= delta;
    if (state == "steal"_id) {
        _steal(delta);
        return {};
    }
    if (_continue_attack(target) || (_angry > 0 && target))
        return _fight(delta, target);
    if (carrying && flag("flee"_id, true))
        return _run_off(delta, target);
    _look_in -= delta;
    if (_look_in <= 0 && !carrying) {
        _look_in = 0.5;
        _fire = _find_fire();
    }
    if (!can_be_stolen(_fire))
        return _fight(delta, target);
    if (distance_to(_fire) > Campfire::REACH)
        return dir_to(_fire->stand()) * move_speed;
    face(_fire->global_position());
    Sfx::play("fire_whoosh"_id, -8, 0.1);
    go("steal"_id);
    return {};
}

Vec2 FireTaker::_run_off(double delta, Actor* target) {
    if (!target || dist_to(target) > FLEE_RANGE)
        return wander(delta);
    Vec2 here = global_position(), away = target->global_position().direction_to(here);
    return dir_to(here + away * (3 * TILE)) * (move_speed * 1.1);
}

Campfire* FireTaker::_find_fire() const {
    Campfire* best = nullptr;
    double least = tiles("seek"_id, 10);
    if (Frost::current)
        for (Campfire* fire : Frost::current->fires)
            if (can_be_stolen(fire) && distance_to(fire) < least) {
                least = distance_to(fire);
                best = fire;
            }
    return best;
}

void FireTaker::_steal(double delta) {
    if (!can_be_stolen(_fire))
        return _reset_ai();
    anim->pose_lean = 1;
    Vec2 from = _fire->global_position() + Vec2(between(-5, 5), -22), lantern = global_position() + Vec2(8, -8);
    if (Random::shared().chance(12 * delta))
        FxLib::sparks(from, from.direction_to(lantern), 1, 0.1);
    if (state_t < prm("steal"_id, 1.2))
        return;
    _fire->extinguish();
    if (Frost::current)
        // The hero wins a campfire only when its `enemies` are dead. The thief is removed from them, because it runs
        // away with the flame.
        for (Campfire* fire : Frost::current->fires)
            if (fire)
                fire->enemies.remove(this);
    _fire = nullptr;
    _take_fire(false);
    _reset_ai();
}

void FireTaker::_take_fire(bool quiet) {
    carrying = true;
    anim->set_base(Texture::load("assets/placeholder/monsters/fire_taker_lit.png"));
    LightSource::attach(this, {1.0, 0.62, 0.3}, 70, 0.8, 0.25, {8, -8});
    if (quiet)
        return;
    FxLib::glow(global_position() + Vec2(8, -8), 16, {1.0, 0.62, 0.3});
    Sfx::play("fire_burst"_id, -10, 0.1);
    if (Frost::current)
        Frost::current->say("取火人把火抢走了！追上它", 2, {1.0, 0.6, 0.35});
}
