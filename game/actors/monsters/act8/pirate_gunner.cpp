#include "game/actors/monsters/act8/pirate_gunner.h"

#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/ship/ship_curse.h"

// The red line that shows where the gunner aims.
class AimLine : public Node2D {
public:
    Vec2 dir;
    double length = 200;  // px
    bool locked = false;

protected:
    void _draw(Canvas& canvas) override {
        Vec2 end = dir * length;
        canvas.line({}, end, {1, 0.2, 0.15, locked ? 0.85 : 0.4 + 0.2 * std::sin(_clock * 12)}, locked ? 2 : 1);
        canvas.rect({end - Vec2(1, 1), {2, 2}}, {1, 0.5, 0.4, 0.9});
    }

private:
    void _frame(double delta) override {
        _clock += delta;
        queue_redraw();
    }
    double _clock = 0;
};

namespace {
class Tracer : public Node2D {
public:
    explicit Tracer(Vec2 to) : _to(to) {}

protected:
    void _draw(Canvas& canvas) override {
        double a = 1 - _age / LIFE;
        canvas.line({}, _to, {1, 0.92, 0.7, 0.9 * a}, 2);
        canvas.circle({}, 5, {1, 0.85, 0.5, 0.8 * a}, 12);
    }

private:
    static constexpr double LIFE = 0.12;
    void _frame(double delta) override {
        _age += delta;
        _age >= LIFE ? queue_free() : queue_redraw();
    }
    Vec2 _to;
    double _age = 0;
};
}  // namespace

void draw_shot(Vec2 from, Vec2 to) {
    Vec2 dir = from.direction_to(to);
    FxLib::sparks(from, dir, 6, 0.5);
    FxLib::dust(from, 3, 3, dir * 20);
    Combat::add_air(new Tracer(to - from), from);
}

Vec2 PirateGunner::_think(double delta, Actor* target) {
    _shot_cd -= delta;
    if (state == "aim"_id) {
        _take_aim(target);
        return {};
    }
    if (state == "recover"_id) {
        if (state_t >= REST)
            go("idle"_id);
        return {};
    }
    if (!aware || !target)
        return wander(delta);
    double seconds = prm("aim"_id, 0.9);
    if (_shot_cd <= 0 && dist_to(target) <= tiles("shot_range"_id, 9) * 0.85 && on_screen() &&
        _has_clear_shot(target) && claim_shot(seconds + 0.3)) {
        go("aim"_id);
        anim->pose_lean = -2;
        Sfx::play("musket_cock"_id, -4);
        _line = Combat::add_air(new AimLine, hand_pos());
        _take_aim(target);
        return {};
    }
    face(target->global_position());
    if (!on_screen())  // he only shoots when the player can see him, so he comes closer
        return chase(target);
    return keep_distance(target, tiles("keep_near"_id, 4), tiles("keep_far"_id, 7), 0.75);
}

bool PirateGunner::_has_clear_shot(const Actor* target) const {
    return Combat::line_clear(global_position(), target->global_position(), false);
}

void PirateGunner::_take_aim(Actor* target) {
    double seconds = prm("aim"_id, 0.9);
    bool locked = state_t >= seconds - LOCK;
    if (!locked && target) {
        _aim = global_position().direction_to(target->global_position());
        face(target->global_position());
        part_aim(_aim, 0.1);
    }
    if (_line) {
        _line->set_position(hand_pos());
        _line->dir = _aim;
        _line->length = _reach(hand_pos(), _aim);
        _line->locked = locked;
    }
    if (state_t >= seconds)
        _shoot();
}

double PirateGunner::_reach(Vec2 from, Vec2 dir) const {
    double most = tiles("shot_range"_id, 9);
    for (double d = 8; d < most; d += 8)
        if (Combat::blocks_shot(from + dir * d))
            return d;
    return most;
}

void PirateGunner::_shoot() {
    _stop_aiming();
    Vec2 from = hand_pos(), way = _aim * _reach(from, _aim);
    auto share_of = [&](Vec2 at) { return std::clamp((at - from).dot(way) / way.length_squared(), 0.0, 1.0); };
    Actor* hit = nullptr;
    double least = 1;
    for (Actor* victim : Combat::friends()) {
        Vec2 body = victim->global_position() - Vec2(0, 8);
        double share = share_of(body);
        if (share < least && body.distance_to(from + way * share) < victim->radius + 7) {
            hit = victim;
            least = share;
        }
    }
    ShipCurse* ship = ShipCurse::current;
    if (int keg = ship ? ship->keg_on_line(from, from + way) : -1; keg >= 0)
        if (double share = share_of(ship->keg_at(keg) - Vec2(0, 8)); share < least) {
            hit = nullptr;
            least = share;
            ship->blow_keg(keg);
        }
    if (hit)
        hit_player(hit, prm("damage"_id, 0.08), 6, _aim);
    anim->kick(-5);
    sound("sfx_attack"_id);
    draw_shot(from, from + way * least);
    _shot_cd = prm("cooldown"_id, 2.6) * between(0.9, 1.2);
    go("recover"_id);
}

void PirateGunner::_stop_aiming() {
    anim->pose_lean = anim->pose_stretch = 0;
    if (_line)
        _line->queue_free();
    _line = nullptr;
}

void PirateGunner::_reset_ai() {
    _stop_aiming();
    go("idle"_id);
}

void PirateGunner::_on_died() {
    _stop_aiming();
    Monster::_on_died();
}
