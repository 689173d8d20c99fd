#include "game/actors/monsters/heavy_attack.h"

#include "game/actors/monsters/monster.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

static constexpr double TILE = Monster::TILE;

static Dict record_of(const Monster* monster) { return monster->def.dict("heavy"_id); }
static Id shape_of(const Dict& record) { return record.id("shape"_id, "cone"_id); }

HeavyAttack::HeavyAttack(Monster* monster)
    : _monster(monster),
      _wait(record_of(monster).num("cd"_id, 8) * Random::shared().range(0.4, 0.7)) {}

bool HeavyAttack::under_way() const {
    Id state = _monster->state;
    return state == "heavy"_id || state == "heavy_dash"_id || state == "heavy_recover"_id;
}

bool HeavyAttack::start_if_ready(double delta, Actor* target) {
    _end_dash();
    _wait -= delta;
    if (!target || !_monster->aware || _wait > 0 || _monster->state != "idle"_id || !_reaches(target))
        return false;
    _announce(target);
    return true;
}

bool HeavyAttack::_reaches(const Actor* target) const {
    Dict record = record_of(_monster);
    Id shape = shape_of(record);
    double distance = _monster->dist_to(target);
    if (shape == "circle_self"_id)
        return distance <= record.num("radius"_id, 2.5) * TILE * 0.85;
    if (shape == "circle_target"_id)
        return distance <= record.num("range"_id, 7) * TILE;
    if (shape == "charge"_id)
        return distance >= 1.5 * TILE && distance <= record.num("len"_id, 6) * TILE * 0.9;
    return distance <= record.num("radius"_id, 2) * TILE * 0.9;
}

void HeavyAttack::_announce(const Actor* target) {
    Dict record = record_of(_monster);
    Id shape = shape_of(record);
    double warn = record.num("warn"_id, 1), r = record.num("radius"_id, 2) * TILE;
    _at = _monster->global_position();
    _dir = _at.direction_to(target->global_position());
    if (_dir == Vec2())
        _dir = Vec2(_monster->facing, 0);
    _monster->set_facing(_dir.x);
    if (shape == "charge"_id) {
        _monster->telegraph_line(_dir, record.num("len"_id, 6) * TILE, record.num("width"_id, 1) * TILE, warn);
    } else if (shape == "cone"_id) {
        _monster->telegraph_cone(_dir, r, radians(record.num("angle"_id, 120) / 2), warn);
        _monster->part_raise(warn, -130);
    } else {
        if (shape == "circle_target"_id)
            _at = target->global_position();
        _monster->telegraph_circle(_at, r, warn);
        _monster->part_raise(warn, -160);
    }
    if (Id sound = _monster->def.id("sfx_notice"_id))
        Sfx::play(sound, -3);
    _monster->go("heavy"_id);
}

Vec2 HeavyAttack::step() {
    if (_monster->state == "heavy_dash"_id)
        return _dash();
    Dict record = record_of(_monster);
    if (_monster->state == "heavy_recover"_id) {
        if (_monster->state_t >= record.num("recover"_id, 0.6))
            _monster->go("idle"_id);
        return {};
    }
    double warn = record.num("warn"_id, 1), share = std::clamp(_monster->state_t / warn, 0.0, 1.0);
    Id shape = shape_of(record);
    if (shape == "cone"_id || shape == "charge"_id)
        _monster->anim->pose_lean = -4 * share;
    else
        _monster->anim->pose_stretch = 3 * share;
    if (_monster->state_t >= warn) {
        _monster->anim->pose_lean = _monster->anim->pose_stretch = 0;
        _hit();
    }
    return {};
}

void HeavyAttack::_hit() {
    Dict record = record_of(_monster);
    Id shape = shape_of(record);
    double r = record.num("radius"_id, 2) * TILE, knock = record.num("knock"_id, 1) * TILE,
           ratio = record.num("damage"_id);
    if (shape != "circle_target"_id)
        _at = _monster->global_position();  // the monster may have been pushed during the warning
    _monster->_on_heavy_attack(_dir);
    if (Id sound = _monster->def.id("sfx_attack"_id))
        Sfx::play(sound);
    if (shape == "charge"_id) {
        _hit_actors.clear();
        _dashing = true;
        _monster->mask &= ~Actor::LAYER_PLAYER;
        _monster->anim->pose_lean = 3;
        return _monster->go("heavy_dash"_id);
    }
    _monster->anim->kick(4, -2);
    if (shape == "cone"_id) {
        _monster->part_swing(80);
        double half = radians(record.num("angle"_id, 120) / 2);
        FxLib::enemy_cleave(_monster->global_position(), _dir, r, half);
        GameFeel::shake(0.3);
        _monster->hit_cone(_dir, r, half, ratio, knock, "heavy"_id);
    } else {
        _monster->part_swing(70);
        FxLib::enemy_slam(_at, r);
        GameFeel::shake(0.35);
        _monster->hit_circle(_at, r, ratio, knock, "heavy"_id);
    }
    _start_cooldown();
    if (!_monster->dead && !_monster->is_stunned())
        _monster->go("heavy_recover"_id);
}

Vec2 HeavyAttack::_dash() {
    Dict record = record_of(_monster);
    double speed = record.num("speed"_id, 9) * TILE, length = record.num("len"_id, 6) * TILE;
    Vec2 here = _monster->global_position();
    for (Actor* victim : Combat::friends())
        if (_monster->runs_into(victim, _dir, length - here.distance_to(_at)) && _hit_actors.add(victim))
            _monster->hit_player(victim, record.num("damage"_id), record.num("knock"_id, 2) * TILE, _dir, "heavy"_id);
    if (int(_monster->state_t * 30) % 2 == 0)
        FxLib::dust(here, 1, 4, -_dir);
    bool wall = false;
    if (_monster->state_t > 0.05)
        for (const Body::Contact& contact : _monster->contacts())
            wall = wall || (contact.is_wall && contact.normal.dot(_dir) < -0.5);
    if (!wall && _monster->state_t < length / speed)
        return _dir * speed;
    if (wall)
        FxLib::stun_hit(here + _dir * _monster->radius, _dir);
    _end_dash();
    _start_cooldown();
    _monster->stun(record.num("pant"_id, 1.2));
    return {};
}

void HeavyAttack::_start_cooldown() {
    _wait = record_of(_monster).num("cd"_id, 8) * Random::shared().range(0.9, 1.15) / _monster->attack_speed;
}

void HeavyAttack::_end_dash() {
    if (!std::exchange(_dashing, false))
        return;
    _monster->mask |= Actor::LAYER_PLAYER;
    _monster->anim->pose_lean = 0;
}

void HeavyAttack::stop() {
    _end_dash();
    if (under_way())
        _monster->go("idle"_id);
}
