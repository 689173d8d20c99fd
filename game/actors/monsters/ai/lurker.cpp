#include "game/actors/monsters/ai/lurker.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

Cell Lurker::_water_near(Vec2 point, int range) {
    constexpr Cell NONE{-1, -1};
    const MapGrid* map = Land::here().grid.get();
    if (!map || (!map->flat_water && map->extra_water.empty()))
        return NONE;
    Cell here = MapGrid::cell_of(point);
    if (map->is_water(here))
        return here;
    for (int k = 1; k <= range; k++) {
        std::vector<Cell> found;
        for (int y = -k; y <= k; y++)
            for (int x = -k; x <= k; x++)
                if (Cell cell = here + Cell{x, y};
                    std::max(std::abs(x), std::abs(y)) == k && map->inside(cell) && map->is_water(cell))
                    found.push_back(cell);
        if (!found.empty())
            return Random::shared().pick(found);
    }
    return NONE;
}

void Lurker::_setup() {
    Fighter::_setup();
    _wait = between(0, 1);
    _shore_t = 0;
    _has_place = _puddle = false;
    _swim_to = NOWHERE;
    _submerge();
}

void Lurker::_submerge() {
    lift(0);
    hide_away(true);
    go("hide"_id);
}

void Lurker::_find_place() {
    _has_place = true;
    Cell water = _water_near(position(), 8);
    _puddle = water.x < 0;
    if (!_puddle)
        set_position(MapGrid::center(water));
    home = position();
}

Vec2 Lurker::_think(double delta, Actor* target) {
    _cd -= delta;
    _wait -= delta;
    if (!_has_place)
        _find_place();
    if (state == "hide"_id)
        return _hide(delta, target);
    if (state == "warn"_id) {
        if (int(state_t * 10) != int((state_t - delta) * 10))
            FxLib::bubbles(global_position(), 1, 6);
        if (state_t >= prm("warn"_id, 0.7)) {
            hide_away(false);
            layer = mask = 0;
            FxLib::splash(global_position(), 1);
            sound("sfx_notice"_id, -5);
            _from = position();
            go("leap"_id);
        }
        return {};
    }
    if (_flies()) {
        _fly(state == "leap"_id ? LEAP : DIVE, target);
        return {};
    }
    return _fight_on_land(delta, target);
}

Vec2 Lurker::_hide(double delta, Actor* target) {
    _bubble_in -= delta;
    if (!aware || !target) {
        if (_bubble_in <= 0) {
            _bubble_in = between(1.5, 3.5);
            if (on_screen())
                FxLib::bubbles(global_position(), 2, 6);
        }
        return {};
    }
    if ((_wait <= 0 && dist_to(target) <= tiles("leap"_id, 4) && on_screen() && _warn(target)) || _puddle)
        return {};
    _look_in -= delta;
    if (_look_in <= 0) {
        _look_in = 0.5;
        if (!_swim_to.finite() || _swim_to.distance_to(target->global_position()) > 3 * TILE)
            if (Cell water = _water_near(target->global_position(), 5); water.x >= 0)
                _swim_to = MapGrid::center(water);
    }
    return _swim(target);
}

Vec2 Lurker::_swim(Actor*) {
    Vec2 here = global_position();
    if (!_swim_to.finite() || here.distance_to(_swim_to) < 4)
        return {};
    Vec2 dir = here.direction_to(_swim_to);
    for (Vec2 way : {dir, Vec2(dir.x > 0 ? 1 : -1, 0), Vec2(0, dir.y > 0 ? 1 : -1)})
        if (Land::here().grid->is_water(MapGrid::cell_of(here + way * (0.6 * TILE)))) {
            if (_bubble_in <= 0) {
                _bubble_in = 0.22;
                FxLib::bubbles(here, 1, 4);
            }
            return way * tiles("swim"_id, 4);
        }
    return {};
}

bool Lurker::_warn(Actor* target) {
    Vec2 there = target->global_position(), at = there + there.direction_to(global_position()) * (0.8 * TILE);
    at = Combat::nearest_walkable(at);
    if (global_position().distance_to(at) > tiles("leap"_id, 4) * 1.4) {
        _wait = 0.5;
        return false;
    }
    if (!take_turn("lurker_leap"_id, LEAP_GAP_MS))
        return false;
    _to = at;
    telegraph_circle(_to, tiles("bite_radius"_id, 1), prm("warn"_id, 0.7) + LEAP);
    FxLib::ripple(global_position(), 18);
    Sfx::play("bubble"_id, -3);
    go("warn"_id);
    return true;
}

void Lurker::_fly(double seconds, Actor* target) {
    double u = std::min(state_t / seconds, 1.0);
    set_position(_from.lerp(_to, u));
    lift(std::sin(u * PI) * ARC);
    if (u < 1)
        return;
    lift(0);
    FxLib::splash(global_position(), 0.7);
    if (state == "leap"_id)
        return _land(target);
    home = position();
    _wait = between(1, 2.5);
    _submerge();
}

void Lurker::_land(Actor* target) {
    hide_away(false);
    anim->kick(5, -2);
    sound("sfx_attack"_id, -3, 0.12);
    _shore_t = 0;
    _cd = prm("cooldown"_id, _attack.cooldown) * 0.6;
    go("recover"_id);
    if (target && dist_to(target) <= tiles("bite_radius"_id, 1) + target->radius)
        hit_player(target, prm("bite_damage"_id, 0.07), 8);
}

Vec2 Lurker::_fight_on_land(double delta, Actor* target) {
    if (_continue_attack(target))
        return {};
    if (!_puddle) {
        _shore_t += delta;
        if ((_shore_t >= prm("shore_time"_id, 7) || !aware) && _dive())
            return {};
    }
    if (!aware || !target)
        return _puddle ? wander(delta) : global_position().distance_to(home) < 8 ? Vec2() : dir_to(home) * move_speed;
    return _attack_in_reach(target) ? Vec2() : chase(target);
}

bool Lurker::_dive() {
    Cell water = _water_near(position(), int(prm("dive_range"_id, 3)));
    if (water.x < 0)
        return false;
    layer = mask = 0;
    FxLib::dust(global_position(), 5);
    _from = position();
    _to = MapGrid::center(water);
    go("dive"_id);
    return true;
}

void Lurker::stun(double seconds) {
    if (!_flies())
        Fighter::stun(seconds);
}

void Lurker::fear(double seconds, Vec2 from) {
    if (!_flies())
        Fighter::fear(seconds, from);
}

void Lurker::_reset_ai() {
    if (_flies())
        set_position(_to);
    if (hidden || state == "dive"_id)
        return _submerge();
    hide_away(false);
    lift(0);
    Monster::_reset_ai();
}
