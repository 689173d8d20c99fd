#include "game/combat/projectile.h"

#include "game/combat/blood_pool.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/ground/breakable.h"

#include <array>

namespace {
constexpr std::array KINDS = {"arrow", "fireball", "bone", "blood", "poison",     "bone_bolt", "fire_arrow",
                              "spark", "magic",    "ice",  "tooth", "bone_spear", "spirit"};

bool can_hit(const Actor* target) { return target && !target->dead && !target->is_freeing() && target->targetable(); }
}  // namespace

Projectile::Kind Projectile::kind_of(Id name, Kind fallback) {
    for (size_t i = 0; i < KINDS.size(); i++)
        if (name == KINDS[i])
            return Kind(i);
    return fallback;
}

void Projectile::_ready() {
    Vec2 here = global_position();
    if (friendly) {
        for (Actor* enemy :
             home ? Combat::enemies() : Combat::in_circle(here + dir * (range_px / 2), range_px / 2 + 32))
            if (!home || (here.distance_to(enemy->global_position()) <= range_px + 32 && Combat::awake(enemy)))
                _targets.push_back(enemy);
        _look = _look_of(kind, art);
    }
    _build_look();
}

void Projectile::_frame(double delta) {
    if (delta <= 0)
        return;
    _t += delta;
    if (home.was_set())
        _steer(delta);
    Vec2 step = dir * (speed * delta);
    set_position(position() + step);
    _flown += step.length();
    for (Vec2& old : _trail)
        old -= step;
    if (_sheet || trail_elem)
        _leave_trail();
    _trail.push_front({});
    if (_trail.size() > 6)
        _trail.pop_back();

    if (friendly)
        _smash();
    if (friendly ? _hit_enemies() : _hit_friends())
        return;
    if (_flown >= range_px || Combat::blocks_shot(global_position()))
        return _end(false);
    queue_redraw();
}

void Projectile::_steer(double delta) {
    if (!can_hit(home)) {
        home = nullptr;
        if (!rehome)
            return;
        double least = INFINITY;
        for (auto& target : _targets)
            if (can_hit(target) && !_already_hit.has(target) && distance_to(target) < least) {
                least = distance_to(target);
                home = target;
            }
        if (!home)
            return;
    }
    double turn = dir.angle_to(home->global_position() - global_position()), most = turn_rate * delta;
    dir = dir.rotated(std::clamp(turn, -most, most)).normalized();
    if (_sheet)
        _aim_sheet();
}

void Projectile::_smash() {
    for (Breakable* breakable : Combat::breakables_touching(global_position(), hit_radius + 2))
        if (_smashed.add(breakable))
            breakable->hit(dir);
}

bool Projectile::_hit_friends() {
    Vec2 here = global_position();
    for (Actor* victim : Combat::friends()) {
        if (here.distance_to(victim->global_position()) > hit_radius + victim->radius || !_already_hit.add(victim))
            continue;
        bool hurts = Combat::hurt_friend(victim, {.ratio = damage_ratio,
                                                  .level = level,
                                                  .from = here - dir * 12,
                                                  .elem = elem,
                                                  .pierce = pierce,
                                                  .sender = source.get(),
                                                  .sender_kind = boss ? EnemyHit::BOSS : EnemyHit::MONSTER});
        if (hurts && kind == SPARK)
            victim->apply_slow(0.5, 0.8);
        if (!pierce) {
            _end(true);
            return true;
        }
        Sfx::play("arrow_hit"_id, -4);
        FxLib::sparks(_head(), dir, 3, 0.8, {40, 90});
    }
    return false;
}

bool Projectile::_hit_enemies() {
    for (size_t i = 0; i < _targets.size(); i++) {
        Actor* target = _targets[i];
        if (!can_hit(target) || distance_to(target) > hit_radius + target->radius || !_already_hit.add(target))
            continue;
        _deal(target);
        if (pierce)
            continue;
        if (pierce_left <= 0) {
            _end(true);
            return true;
        }
        pierce_left--;
        if (home == target)
            home = nullptr;
    }
    return false;
}

void Projectile::_deal(Actor* target) {
    Vec2 here = global_position();
    if (deal)
        deal(target, here);
    else if (double dealt = target->take_damage({damage, crit, here - dir * 12, src}); source)
        Combat::on_friend_hit(source, target, dealt);
    if (on_hit)
        on_hit(target, here);
}

void Projectile::_end(bool on_target) {
    if (burn) {
        auto* pool = new BloodPool;
        pool->fire = true;
        pool->level = level;
        pool->radius = 18;
        pool->duration = 2;
        pool->damage_ratio = damage_ratio * 0.3;
        pool->source = source;
        Combat::add_ground(pool, global_position());
    }
    _end_look(on_target);
    queue_free();
}
