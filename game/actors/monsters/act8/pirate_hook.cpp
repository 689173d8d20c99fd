#include "game/actors/monsters/act8/pirate_hook.h"

#include "game/actors/monsters/act8/hook_chain.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void PirateHook::_setup() {
    Melee::_setup();
    _hook_cd = between(1, 2.5);
}

Vec2 PirateHook::_think(double delta, Actor* target) {
    _hook_cd -= delta;
    if (state == "hook_warn"_id) {
        if (state_t >= prm("hook_warn"_id, 0.7))
            _throw();
    } else if (state == "hook_fly"_id) {
        if (_chain)
            _chain->reach = std::min(state_t / FLY, 1.0);
        if (state_t >= FLY)
            _catch_victim();
    } else if (state == "hook_pull"_id) {
        if (_chain) {
            _chain->reach = std::max(1 - state_t / FLY, 0.0);
            _chain->length = _caught ? std::max(dist_to(_caught), 8.0) : _chain->length;
        }
        if (state_t >= prm("slash_delay"_id, 0.35))
            _hit_caught();
    } else if (aware && target && _hook_cd <= 0 && state == "idle"_id && _can_throw(target))
        _aim_at(target);
    else
        return Melee::_think(delta, target);
    return {};
}

bool PirateHook::_can_throw(const Actor* target) const {
    double d = dist_to(target);
    return d >= tiles("hook_min"_id, 2) && d <= tiles("hook_range"_id, 5) && on_screen() &&
           Combat::line_clear(global_position(), target->global_position(), false);
}

void PirateHook::_aim_at(Actor* target) {
    double warn = prm("hook_warn"_id, 0.7);
    _aim = global_position().direction_to(target->global_position());
    face(target->global_position());
    part_raise(warn);
    telegraph_line(_aim, _length(), tiles("hook_width"_id, 0.9), warn);
    Sfx::play("hook_throw"_id, -2);
    anim->pose_lean = -3;
    go("hook_warn"_id);
}

void PirateHook::_throw() {
    auto* chain = new HookChain;
    chain->anchor = this;
    chain->dir = _aim;
    chain->length = _length();
    chain->reach = 0;
    _chain = Combat::add_air(chain, hand_pos());
    anim->pose_lean = 0;
    anim->kick(5);
    part_swing();
    Sfx::play("chain_whip"_id, -2);
    go("hook_fly"_id);
}

void PirateHook::_catch_victim() {
    double least = _length(), half = tiles("hook_width"_id, 0.9) / 2;
    for (Actor* victim : Combat::friends()) {
        if (victim->invulnerable)  // for example a hero who leaps over the hook
            continue;
        Vec2 way = victim->global_position() - global_position();
        if (double along = way.dot(_aim);
            along >= 0 && along <= least && std::fabs(way.dot(_aim.orthogonal())) <= half + victim->radius) {
            _caught = victim;
            least = along;
        }
    }
    if (_caught) {
        Vec2 here = global_position() + _aim * (radius + _caught->radius + 6), there = _caught->global_position();
        Sfx::play("hook_hit"_id);
        FxLib::sparks(_caught->center(), -_aim, 6);
        _caught->yank(there.direction_to(here), there.distance_to(here));
        if (auto* hero = dynamic_cast<Player*>(_caught.get()))
            hero->paralyze(0.3);
        if (_chain)
            _chain->length = std::max(least, 8.0);
    }
    go("hook_pull"_id);
}

void PirateHook::_hit_caught() {
    Ref<Actor> caught = _caught;
    _remove_hook();
    anim->kick(5, -2);
    part_swing();
    sound("sfx_attack"_id);
    _hook_cd = prm("hook_cd"_id, 6) * between(0.9, 1.2);
    _cd = prm("cooldown"_id, 1.3);
    go("recover"_id);
    if (caught && !caught->dead && in_reach(caught, tiles("reach"_id, 0.7) + 14))
        hit_player(caught, prm("damage"_id, 0.05) * prm("hook_x"_id, 2), 6);
}

void PirateHook::_remove_hook() {
    if (_chain)
        _chain->queue_free();
    _chain = nullptr;
    _caught = nullptr;
}

void PirateHook::_reset_ai() {
    _remove_hook();
    Melee::_reset_ai();
}
