#include "game/actors/monsters/act7/king/king_part.h"

#include "engine/tree/tree.h"
#include "game/actors/monsters/act7/king/fallen_king.h"
#include "game/bodies/body_animator.h"
#include "game/combat/bone_storm.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/on_ground/ground_dial.h"

static constexpr int HIT_GAP = 9;                // ticks between two hits that count
static constexpr double OUT = 0.6, BACK = 0.45;  // s that a part flies: about `OUT` when he scatters, `BACK` at the end
static constexpr double CUT_HALF = 0.9;          // half the angle of the hand's attack, rad

void KingPart::_setup() {
    aware = true;
    if (revives_king())
        return;
    hover = 10;
    float_amp = 2;
    walks = false;
}

// --- flight

void KingPart::fly_out(Vec2 to, double from_height) {
    _height = from_height;
    _start(to, OUT * between(0.9, 1.15));
}

void KingPart::recall(Vec2 to) {
    if (dead)
        return;
    _back = true;
    _height = 0;
    clear_telegraphs();
    if (_dial)
        _dial->queue_free();
    _start(to, BACK);
}

void KingPart::_start(Vec2 to, double seconds) {
    _flying = true;
    _from = position();
    _to = to;
    _flown = 0;
    _flight = seconds;
    layer = mask = 0;
    go("flies"_id);
}

void KingPart::_tick(double delta) {
    if (_flying && !dead)
        return _fly(delta);
    Monster::_tick(delta);
}

void KingPart::_fly(double delta) {
    _flown += delta;
    double k = std::min(_flown / _flight, 1.0), arc = _back ? 40 : 26;
    set_position(_from.lerp(_to, k));
    lift(_height * (1 - k) + std::sin(PI * k) * arc + hover);
    if (!_back)
        visual->set_rotation(std::sin(TAU * k) * 0.4 * (1 - k));
    if (k < 1)
        return;
    if (_back)
        return queue_free();
    _land_there();
}

void KingPart::_land_there() {
    _flying = false;
    set_position(_to);
    visual->set_rotation(0);
    lift(hover);
    layer = LAYER_ENEMY;
    mask = revives_king() ? LAYER_WORLD | LAYER_PLAYER : LAYER_PLAYER;  // the hand passes over walls and pits
    home = _to;
    go("idle"_id);
    anim->kick(0, 3);
    Sfx::play("bone_clatter"_id, -6);
    FxLib::dust(_to, 4, 6);
    FxArt::chunks(_to, "bone"_id, 3, {20, 60}, {30, 70});
    if (revives_king() && !_dial) {
        _dial = add_child(new GroundDial(22, BoneStorm::SOUL, BoneStorm::SOUL_HI), 0);
        DemonFx::glow(this, 12, 0.35, 0.1, {0, -body_height / 2}, BoneStorm::SOUL);
    }
}

// --- being hit

double KingPart::take_damage(Hit hit) {
    // Damage over time doesn't count. Its hits come from the body's own position.
    bool own = hit.from.distance_to(global_position()) < 1;
    if (dead || _flying || hit.amount <= 0 || own || tree().ticks() < _next_hit)
        return 0;
    _next_hit = tree().ticks() + HIT_GAP;
    hit_cap = def.num("hit_frac"_id, 0.3);
    hit.amount = max_life * 1000;
    return Monster::take_damage(hit);
}

void KingPart::stun(double seconds) {
    if (!revives_king() && !_flying)
        Monster::stun(seconds);
}

void KingPart::_on_died() {
    _clear_statuses();
    if (_dial)
        _dial->queue_free();
    _begin_death();
    _finish_death();
    FxLib::glow(center(), 24, BoneStorm::SOUL);
    FxArt::chunks(global_position(), "bone"_id, 6, {40, 110}, {70, 140});
    if (king && on_screen())
        FxBoss::gather(king->global_position() - Vec2(0, 30),
                       {BoneStorm::SOUL_HI, BoneStorm::SOUL, BoneStorm::SOUL_DARK}, 8);
}

// --- behaviour

Vec2 KingPart::_think(double delta, Actor* target) {
    if (!revives_king())
        return target ? _hunt(delta, target) : Vec2();
    if (_dial)
        _dial->share = revival;
    anim->pose_stretch = std::round(std::sin(6 * _clock));
    if (int(20 * _clock) % 7 == 0 && on_screen() && FxAtmos::n(1) > 0)
        FxAtmos::motes(global_position(), 8, 1, "cold"_id, 0.1, 30, between(0, body_height));
    return {};
}

Vec2 KingPart::_hunt(double delta, Actor* target) {
    _cd -= delta;
    if (state == "slash"_id) {
        if (state_t >= prm("windup"_id))
            _cut();
        return {};
    }
    if (!in_reach(target, tiles("reach"_id)))
        return global_position().direction_to(target->global_position()) * move_speed;
    face(target->global_position());
    if (_cd <= 0) {
        _aim = target->global_position() == global_position()
                   ? Vec2(facing, 0)
                   : global_position().direction_to(target->global_position());
        telegraph_cone(_aim, tiles("reach"_id) + radius, CUT_HALF, prm("windup"_id));
        anim->kick(-4);
        go("slash"_id);
    }
    return {};
}

void KingPart::_cut() {
    double r = tiles("reach"_id) + radius;
    _cd = prm("cooldown"_id);
    go("idle"_id);
    anim->kick(8, -2);
    Sfx::play("swing_heavy"_id, -2);
    FxLib::enemy_cleave(global_position(), _aim, r, CUT_HALF);
    hit_cone(_aim, r, CUT_HALF + cone_margin(r), prm("damage"_id), 12);
}
