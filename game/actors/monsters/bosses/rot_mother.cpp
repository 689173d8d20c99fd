#include "game/actors/monsters/bosses/rot_mother.h"

#include "game/actors/monsters/bosses/pustule.h"
#include "game/bodies/body_animator.h"
#include "game/combat/blood_pool.h"
#include "game/core/sfx.h"
#include "game/defs/monster_defs.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

namespace {
// Position of a pustule on her body, see `Pustule`.
struct PustulePosition {
    Vec2 offset;
    double height;  // px
};
// clang-format off
constexpr PustulePosition PUSTULES[] = {
    {{-22, -2}, 30},
    {{24, 0},   26},
    {{-12, 4},  16},
    {{14, 5},   14},
};
// clang-format on
}  // namespace

void RotMother::_setup() {
    set_cooldown("slap"_id, 1);
    set_cooldown("spew"_id, prm("spew_cd"_id) * 0.6);
    set_cooldown("birth"_id, 3);
    defer([this] {  // the pustules need her level, which is set after `_setup`
        if (!dead && _pustules.empty())
            _grow_pustules();
    });
}

void RotMother::_grow_pustules() {
    _drop_pustules();
    for (const PustulePosition& spot : PUSTULES) {
        auto* pustule = static_cast<Pustule*>(MonsterDefs::create("pustule"_id));
        pustule->mother = this;
        pustule->offset = spot.offset;
        pustule->height = spot.height;
        pustule->set_position(position() + spot.offset);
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
    lose_life_share(prm("pustule_cut"_id, 0.08), true, pustule->global_position());
}

bool RotMother::corpse_blast() {
    lose_life_share(0.05, false, global_position() + Vec2(0, 1));
    return true;
}

void RotMother::_on_notice() { Sfx::play("mother_groan"_id); }

Vec2 RotMother::_fight(double, Actor* target) {
    if (!target)
        return {};
    Vec2 there = target->global_position();
    face(there);
    if (is_ready("spew"_id))
        _spew(global_position().direction_to(there));
    else if (is_ready("birth"_id))
        _give_birth();
    else if (is_ready("slap"_id) && dist_to(target) <= tiles("slap_range"_id) + radius)
        _slap(there);
    return {};
}

void RotMother::_slap(Vec2 at) {
    double r = tiles("slap_radius"_id), warn = prm("slap_warn"_id);
    set_cooldown("slap"_id, prm("slap_cd"_id));
    telegraph_circle(at, r, warn);
    announce("slap"_id, warn, {.lean = -3}, [=, this] {
        anim->kick(8, -4);
        Sfx::play("mother_slam"_id);
        FxLib::enemy_slam(at, r);
        hit_circle(at, r, prm("slap_damage"_id), 16);
    });
}

void RotMother::_spew(Vec2 dir) {
    double r = tiles("spew_radius"_id), half = radians(prm("spew_angle"_id) / 2), warn = prm("spew_warn"_id);
    set_cooldown("spew"_id, prm("spew_cd"_id));
    _spew_dir = dir;
    telegraph_cone(dir, r, half, warn);
    big_warning("spew"_id);
    announce("spew"_id, warn, {.stretch = 3, .slowly = true}, [=, this] {
        anim->kick(10, -3);
        Sfx::play("mother_spew"_id);
        FxLib::enemy_cleave(global_position(), dir, r, half);
        FxBoss::rot_spew(global_position(), dir, r, half);
        auto* pool = new BloodPool;
        pool->poison = true;
        pool->level = level;
        pool->radius = r * 0.4;
        pool->duration = 3;
        pool->damage_ratio = prm("spew_pool_damage"_id) * damage_mult;
        pool->modulate = {0.75, 1.0, 0.45};
        Vec2 at = global_position() + dir * (r * 0.55);
        Combat::add_ground(pool, Combat::nearest_walkable(at));
        hit_cone(dir, r, half + cone_margin(r), prm("spew_damage"_id), 12, "spew"_id);
    });
}

void RotMother::_give_birth() {
    set_cooldown("birth"_id, prm("birth_cd"_id));
    announce("birth"_id, BIRTH, {.stretch = -4, .slowly = true}, [this] {
        Sfx::play("mother_birth"_id);
        FxLib::blood_mist(center(), 20);
        for (double side : {-0.4, 0.4})
            call_minion("corpse"_id, global_position() + _spew_dir.rotated(side) * (2 * TILE),
                        int(prm("birth_cap"_id)));
    });
}
