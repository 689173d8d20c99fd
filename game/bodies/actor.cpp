#include "game/bodies/actor.h"

#include "engine/tree/tree.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/defs/death_causes.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_spell.h"
#include "game/ground/ground.h"
#include "game/ground/map_grid.h"

void ActorShadow::set_lift(double lift) {
    if (_lift == lift)
        return;
    _lift = lift;
    queue_redraw();
}

void ActorShadow::_draw(Canvas& canvas) {
    int a = int(std::round(width * 0.5 * std::clamp(1 - _lift / 80, 0.5, 1.0)));
    int b = std::max(int(std::round(a * 0.4)), 1);
    canvas.set_transform({0, 0.5}, 0, {1, double(b) / std::max(a, 1)});
    canvas.circle({}, a, Color(0, 0, 0, 0.35));
}

void Actor::build_body(const Texture& texture, double art_height, double shadow_width) {
    shadow = add_child(new ActorShadow);
    shadow->width = shadow_width;
    visual = add_child(new Node2D);
    bob = visual->add_child(new Node2D);
    body = new Sprite(texture);
    body->centered = false;
    body->offset = {-(texture.width() / 2), -texture.height()};
    bob->add_child(body);
    anim = new BodyAnimator;
    anim->setup(body, bob, art_height);
    anim->foot_landed.connect(this, [](Vec2 foot) { FxLib::dust(foot, 3, 3); });
    add_child(anim);
    body_height = art_height;
    life = max_life;
}

void Actor::set_facing(double dir_x) {
    if (std::fabs(dir_x) < 0.01)
        return;
    facing = dir_x > 0 ? 1 : -1;
    if (visual)
        visual->set_scale(Vec2(facing, 1));
}

Vec2 Actor::center() const { return global_position() - Vec2(0, body_height * 0.5 + _z); }

void Actor::knockback(Vec2 direction, double distance) {
    if (invulnerable || knockback_resist >= 1 || direction == Vec2() || distance <= 0)
        return;
    _knock_vel += direction.normalized() * (distance * KNOCK_DAMP * (1 - knockback_resist));
}

void Actor::yank(Vec2 direction, double distance) {
    if (invulnerable || direction == Vec2() || distance <= 0)
        return;
    _knock_vel = direction.normalized() * (distance * KNOCK_DAMP);
}

void Actor::launch(double vertical_speed) {
    if (knockback_resist >= 1 || vertical_speed <= 0)
        return;
    _vz = std::max(_vz, vertical_speed * (1 - knockback_resist));
}

double Actor::slow_factor() const { return 1 - slow_amount(); }

double Actor::damage_taken_mult() const { return 1 + _vulnerable.amount(); }

void Actor::move_with(Vec2 desired, double delta) {
    Vec2 flow = Ground::here().flow(position());
    velocity = desired * slow_factor() + _knock_vel + flow;
    if (anim && desired != Vec2())
        anim->heading = desired.normalized().x * facing;
    move_and_slide(delta);
    if (flow != Vec2())
        _flow_hit(flow, delta);

    if (knock_speed() > TRAIL_SPEED && !is_airborne() && delta > 0) {
        _dust_in -= delta;
        if (_dust_in <= 0) {
            _dust_in = 0.03;
            FxLib::dust(global_position(), 2, 2, _knock_vel.normalized() * -0.3);
        }
    }

    if (_knock_vel != Vec2()) {
        double rate = KNOCK_DAMP * Ground::here().knock_fade(global_position());
        _knock_vel *= std::exp(-rate * delta);
        if (knock_speed() < 5)
            _knock_vel = {};
    }
    _tick_air(delta);
    _slow.tick(delta);
    _vulnerable.tick(delta);
}

void Actor::_tick_air(double delta) {
    if (!is_airborne() || delta <= 0)
        return;
    _vz -= GRAVITY * delta;
    _z += _vz * delta;
    if (_z <= 0) {
        _z = 0;
        if (_vz < -120) {
            _vz *= -0.3;
            FxLib::dust(global_position(), 6, 4);
            Sfx::play("body_thud"_id, -4, 0.15);
            anim->kick(0, -2);
        } else {
            _vz = 0;
        }
    }
    visual->set_position({visual->position().x, -std::round(_z)});
    shadow->set_lift(_z);
}

void Actor::_land() {
    _z = _vz = 0;
    if (!visual)
        return;
    visual->set_position({visual->position().x, 0});
    shadow->set_lift(0);
}

// Limits how many paths are searched in a tick, because a pack that wakes up would ask for all of its paths at once.
// An actor that has to wait keeps its old path. The hero never has to wait.
static bool may_search_path() {
    constexpr int PER_TICK = 5;
    static int64_t tick = -1;
    static int left = 0;
    if (tick != tree().ticks()) {
        tick = tree().ticks();
        left = PER_TICK;
    }
    return left-- > 0;
}

Vec2 Actor::dir_to(Vec2 target) {
    Vec2 here = global_position();
    Vec2 straight = here.direction_to(target);
    const MapGrid* map = Land::here().grid.get();
    Vec2 side = straight.orthogonal() * radius;
    if (!map ||
        (map->line_clear(here + side, target + side, true) && map->line_clear(here - side, target - side, true))) {
        _path.clear();
        return straight;
    }
    _path_age += 1.0 / 60;
    bool stale = _path.empty() || _path_age > 0.5 || _path_goal.distance_to(target) > 2 * TILE;
    if (stale && (this == Combat::player || may_search_path())) {
        _path = map->find_path(here, target);
        if (_path.size() > 1 && MapGrid::cell_of(_path[0]) == MapGrid::cell_of(here))
            // Skips the centre of the current cell. If the actor returned there, the direct way might look free again,
            // and it would walk back and forth.
            _path.erase(_path.begin());
        _path_goal = target;
        _path_age = 0;
    }
    size_t passed = 0;
    while (passed + 1 < _path.size() && here.distance_to(_path[passed]) < 0.4 * TILE)
        passed++;
    _path.erase(_path.begin(), _path.begin() + long(passed));
    // Paths lead only to walkable cells. But the painted floor of a `BossStage` can end within a cell, and a target can
    // stand on the part that is floor. Close to the end of the path, the actor then goes straight to the target. If a
    // wall is in between, it usually walks to the end of the path first.
    bool goes_straight = false;
    if (!_path.empty() && !map->walkable(MapGrid::cell_of(target))) {
        double left = _path.back().distance_to(target);
        bool clear = map->clamp_walk(here, target) == target;
        goes_straight = here.distance_to(target) < left + (clear ? 0.4 : 0.1) * TILE &&
                        (clear || _path.size() == 1 || left > 2 * TILE);
    }
    return here.direction_to(_path.empty() || goes_straight ? target : _path[0]);
}

Color Actor::_number_color(const Hit& hit) const {
    if (hit.crit)
        return {1, 0.82, 0.25};
    Color look = FxSpell::NUMBER[hit.look];
    return look.a > 0 ? look : WHITE;
}

void Actor::set_death_cause(Id cause) {
    death_id = cause;
    death_cause = DeathCauses::get(cause).text;
}

void Actor::hurt(const EnemyHit& hit) { take_damage({max_life * hit.ratio, false, hit.from}); }

double Actor::take_damage(Hit hit) {
    if (dead || invulnerable)
        return 0;
    double before = std::max(life, 0.0);
    double damage = hit.amount * damage_taken_mult();
    if (hit_cap > 0)
        damage = std::min(damage, max_life * hit_cap);
    if (!ignores_damage())
        _lose_life(damage);

    Combat::damage_number(global_position() - Vec2(0, body_height + 2 + _z), damage, hit.crit, _number_color(hit));
    last_hit_dir = hit.from.direction_to(global_position());
    if (anim) {
        double dx = global_position().x - hit.from.x;
        double away = dx > 0 ? 1 : -1;
        if (dx == 0)
            away = -facing;
        anim->flash_hit();
        anim->jitter(hit.crit ? 2 : 1, 0.14);
        anim->kick(2 * away * facing, -1);
    }
    _on_damaged(damage, hit);
    damaged.emit(damage);
    // _on_damaged() and listeners of `damaged` may have healed the actor, so its life is only checked now.
    if (life <= 0 && !dead) {
        life = 0;
        killer = hit.enemy_hit ? hit.enemy_hit->sender : nullptr;
        death_look = hit.look;
        if (death_cause.empty() && hit.enemy_hit)
            set_death_cause(hit.enemy_hit->cause);
        if (death_cause.empty())
            death_cause = _cause_of(hit);
        die();
    }
    return std::min(damage, before);
}

void Actor::die() {
    if (dead)
        return;
    dead = true;
    _on_died();
    died.emit(this);
}
