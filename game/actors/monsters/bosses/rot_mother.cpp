#include "game/actors/monsters/bosses/rot_mother.h"

#include "game/actors/anim/body_animator.h"
#include "game/actors/monsters/bosses/pustule.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/combat/blood_pool.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/world/map/map_grid.h"

namespace {
// Where they sit: from her feet, and how high above the ground.
struct Place {
    Vec2 offset;
    double height;                          // px
};
constexpr Place PLACES[] = {
    {{-22, -2}, 30},
    {{24, 0},   26},
    {{-12, 4},  16},
    {{14, 5},   14},
};
}  // namespace

void RotMother::_setup() {
    _slap_cd = 1;
    _spew_cd = prm("spew_cd"_id, 6) * 0.6;
    _birth_cd = 3;
    defer([this] {                          // her level isn't known yet
        if (!dead && _pustules.empty())
            _grow_pustules();
    });
}

void RotMother::_grow_pustules() {
    _drop_pustules();
    for (const Place& place : PLACES) {
        auto* pustule = static_cast<Pustule*>(MonsterDefs::create("pustule"_id));
        pustule->mother = this;
        pustule->offset = place.offset;
        pustule->height = place.height;
        pustule->set_position(position() + place.offset);
        parent()->add_child(pustule);
        pustule->set_level(level);
        _pustules.add(pustule);
    }
}

void RotMother::_drop_pustules() {
    for (Pustule* pustule : _pustules.all())
        pustule->queue_free();
    _pustules.clear();
}

void RotMother::reset_fight() {
    Boss::reset_fight();
    _grow_pustules();
}

void RotMother::_on_died() {
    _drop_pustules();
    Boss::_on_died();
}

void RotMother::pustule_popped(Pustule* pustule) {
    _pustules.remove(pustule);
    take_damage(max_life * prm("pustule_cut"_id, 0.08), true, pustule->global_position());
}

bool RotMother::corpse_blast() {
    take_damage(max_life * 0.05, false, global_position() + Vec2(0, 1));
    return true;
}

void RotMother::_on_notice() {
    Sfx::play("mother_groan"_id);
}

Vec2 RotMother::_fight(double delta, Actor* target) {
    _slap_cd -= delta;
    _spew_cd -= delta;
    _birth_cd -= delta;
    if (state == "slap"_id) {
        anim->pose_lean = -3;
        if (state_t >= prm("slap_warn"_id, 0.6)) {
            double r = tiles("slap_radius"_id, 1.5);
            _reset_ai();
            anim->kick(8, -4);
            Sfx::play("mother_slam"_id);
            FxLib::enemy_slam(_slap_at, r);
            hit_circle(_slap_at, r, prm("slap_damage"_id, 0.1), 16);
        }
    } else if (state == "spew"_id) {
        double warn = prm("spew_warn"_id, 0.8);
        anim->pose_stretch = std::round(3 * std::min(state_t / warn, 1.0));
        if (state_t >= warn)
            _spew();
    } else if (state == "birth"_id) {
        anim->pose_stretch = -std::round(4 * std::min(state_t / BIRTH, 1.0));
        if (state_t >= BIRTH)
            _give_birth();
    } else if (target)
        _choose(target);
    return {};
}

void RotMother::_choose(Actor* target) {
    Vec2 there = target->global_position();
    face(there);
    if (_spew_cd <= 0) {
        double warn = prm("spew_warn"_id, 0.8);
        _spew_cd = prm("spew_cd"_id, 6);
        _spew_dir = global_position().direction_to(there);
        telegraph_cone(_spew_dir, tiles("spew_radius"_id, 4), deg(prm("spew_angle"_id, 100) / 2), warn);
        big_warning("spew"_id);
        go("spew"_id);
    } else if (_birth_cd <= 0) {
        _birth_cd = prm("birth_cd"_id, 8);
        go("birth"_id);
    } else if (_slap_cd <= 0 && dist_to(target) <= tiles("slap_range"_id, 2) + radius) {
        _slap_cd = prm("slap_cd"_id, 2);
        _slap_at = there;
        telegraph_circle(_slap_at, tiles("slap_radius"_id, 1.5), prm("slap_warn"_id, 0.6));
        go("slap"_id);
    }
}

void RotMother::_spew() {
    double r = tiles("spew_radius"_id, 4), half = deg(prm("spew_angle"_id, 100) / 2);
    _reset_ai();
    anim->kick(10, -3);
    Sfx::play("mother_spew"_id);
    FxLib::enemy_cleave(global_position(), _spew_dir, r, half);
    FxBoss::rot_spew(global_position(), _spew_dir, r, half);
    auto* pool = new BloodPool;
    pool->poison = true;
    pool->level = level;
    pool->radius = r * 0.4;
    pool->duration = 3;
    pool->damage_ratio = prm("spew_pool_damage"_id, 0.02) * damage_mult;
    pool->modulate = {0.75, 1.0, 0.45};
    Vec2 at = global_position() + _spew_dir * (r * 0.55);
    Combat::add_ground(pool, Combat::map ? Combat::map->nearest_walkable(at) : at);
    hit_cone(_spew_dir, r, half + 0.1, prm("spew_damage"_id, 0.2), 12, "spew"_id);
}

void RotMother::_give_birth() {
    _reset_ai();
    Sfx::play("mother_birth"_id);
    FxLib::blood_mist(center(), 20);
    for (double side : {-0.4, 0.4})
        call_minion("corpse"_id, global_position() + _spew_dir.rotated(side) * (2 * TILE), int(prm("birth_cap"_id, 6)));
}

void RotMother::_reset_ai() {
    anim->pose_lean = anim->pose_stretch = 0;
    go("idle"_id);
}
