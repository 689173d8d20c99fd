#include "game/actors/monsters/act7/eye/elder_eye.h"

#include "game/actors/monsters/act7/eye/eye_body.h"
#include "game/actors/monsters/act7/eye/eye_heart.h"
#include "game/actors/monsters/act7/eye/eye_madness.h"
#include "game/actors/monsters/act7/eye/eye_shield.h"
#include "game/actors/monsters/act7/eye/eye_tentacle.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_boss.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_ripple.h"
#include "game/fx/looks/eye_colors.h"
#include "game/fx/on_ground/fx_tentacle.h"
#include "game/ground/light_source.h"

using chance::from;
using eye_colors::PALE, eye_colors::VIOLET, eye_colors::VIOLETS, eye_colors::REDS;

static constexpr Vec2 MIDDLE{0, -40};  // px from its foot
// s; while the shell stands, `madness_left` of a hero whom the eye has driven mad stays at least this high.
static constexpr double MAD = 0.3;
// s. At the end of the omen the eye first grows out of the ground (`GROWS`), then keeps its lids shut (`OPENS`).
static constexpr double OPENS = 0.6, GROWS = 0.45;

void ElderEye::_setup() {
    walks = turn_to_move = false;
    body->material = _eye = eye_body(Texture::load("assets/placeholder/monsters/act7/eye_iris.png"));
    anim->set_base(Texture::load("assets/placeholder/monsters/act7/elder_eye_blank.png"));
    LightSource::attach(this, VIOLET, 170, 0.8, 0.06, MIDDLE);
}

std::vector<Id> ElderEye::_skill_order() const {
    if (phase == 2)
        return {"devour", "gaze", "tentacles", "dark", "madness"};
    if (phase == 1)
        return {"devour", "gaze", "tentacles", "madness"};
    return {"gaze", "tentacles", "madness"};
}

double ElderEye::damage_taken_mult() const {
    return StageBoss::damage_taken_mult() * (casting == "dazed"_id ? prm("devour_vuln"_id) : 1);
}

// --- iris and lids

Vec2 ElderEye::_iris() const { return global_position() + MIDDLE + _look; }

void ElderEye::_move_iris(double delta) {
    constexpr Vec2 MOST{12, 6};  // px by which the iris can move away from the middle
    constexpr double PACE = 60;  // speed of the iris, px/s
    Vec2 to;
    if (casting == "dazed"_id)
        to = Vec2::from_angle(7 * state_t) * MOST * 0.7;
    else if (const Player* hero = _player()) {
        Vec2 way = hero->center() - (global_position() + MIDDLE);
        to = Vec2(std::clamp(way.x / 220, -1.f, 1.f), std::clamp(way.y / 160, -1.f, 1.f)) * MOST;
    }
    _look = _look.move_toward(to, PACE * delta);
    _lid = move_toward(_lid, _lid_goal, 5 * delta);
    _eye->set("look"_id, _look.round() + Vec2(from(-_shiver, _shiver), from(-_shiver, _shiver)).round());
    _eye->set("lid"_id, _lid);
    _eye->set("red"_id, _red);
}

void ElderEye::_after_move(double delta) {
    _move_iris(delta);
    _hold_shell(delta);
    if (!hidden && due(_mote, delta, 0.14) && on_screen() && FxAtmos::n(1) > 0)
        FxAtmos::make(global_position(), true)
            .add(FxAtmos::DOT, {from(-50, 50), from(-6, 6)}, {from(-6, 6), 0}, from(0.9, 1.6), chance::of(0.3) ? 2 : 1,
                 1, VIOLETS, 0, from(0, 40), from(12, 30), 0, 0.6, 1);
}

void ElderEye::_gather_sparks(double delta, bool red) {
    if (due(_beat, delta, 0.05) && on_screen())
        FxBoss::gather(_iris(), red ? REDS : VIOLETS);
}

// --- between its skills

Vec2 ElderEye::_close_in(double, Actor* target) {
    if (!is_ready("blow"_id))
        return {};
    if (in_reach(target, tiles("reach"_id))) {
        _slap(target);
        return {};
    }
    anim->flash(0.1, PALE);
    announce("tears"_id, prm("tear_windup"_id), {.shivers = true},
             [this, target = Ref<Actor>(target)] { _shoot_tears(target); });
    return {};
}

void ElderEye::_slap(const Actor* target) {
    Vec2 here = global_position(),
         dir = here == target->global_position() ? Vec2(0, 1) : here.direction_to(target->global_position());
    double windup = prm("windup"_id), r = tiles("reach"_id) + radius;
    telegraph_cone(dir, r, swing_half, windup);
    Sfx::play("blow_raise"_id);
    _arm = new FxTentacle;
    _arm->side = dir.x < 0 ? -1 : 1;
    _arm->rise_time = 0.6 * windup;
    _arm->hit_time = windup;
    _arm->set_position(here + dir * Vec2(1, 0.6) * (radius + 6));
    parent()->add_child(_arm.get());
    announce("slap"_id, windup, {}, [=, this] {
        set_cooldown("blow"_id, prm("cooldown"_id));
        Sfx::play("swing_heavy"_id);
        swing(dir, r, swing_half, prm("damage"_id), 16);
    });
}

void ElderEye::_shoot_tears(const Actor* target) {
    set_cooldown("blow"_id, prm("tear_cd"_id));
    if (!target || target->dead)
        return;
    Sfx::play("eye_tear"_id);
    Vec2 aim = global_position().direction_to(target->global_position());
    for (int i : {-1, 0, 1})
        shoot("magic"_id, aim.rotated(i * prm("tear_spread"_id)), prm("tear_speed"_id), prm("tear_range"_id),
              prm("damage"_id) * prm("tear_ratio"_id), 36);
}

void ElderEye::_reset_ai() {
    StageBoss::_reset_ai();
    _free_hero();
    if (_arm)
        _arm->queue_free();
}

// --- the shell. It breaks after some hits by the hero himself, of which at most ten a second count. While it
// stands, the eye begins no skill, and a hero who went mad stays mad.

void ElderEye::cast(Id skill) {
    if (!_shell && is_ready("shell"_id))
        StageBoss::cast(skill);
}

void ElderEye::_raise_shell() {
    _drop_shell(false);
    _shell = add_child(new EyeShield(int(prm("shield_hits"_id))));
    _shell->set_position(MIDDLE);
    _shell_rest = 0;
    CrashTrail::note("古神之眼罩起护盾");
}

void ElderEye::_hold_shell(double delta) {
    if (!_shell)
        return;
    _shell_rest -= delta;
    Player* hero = _player();
    if (!hero)
        return _drop_shell(false);
    if (!_mad)
        return;
    hero->madness_left = std::max(hero->madness_left, MAD);
    if (!EyeMadness::current)
        EyeMadness::start(hero, 2 * MAD);
}

void ElderEye::_drop_shell(bool broken) {
    if (!_shell)
        return;
    if (auto* hero = dynamic_cast<Player*>(Combat::player.get()); hero && _mad)
        hero->madness_left = 0;
    _mad = false;
    if (!broken) {
        _shell->queue_free();
        _shell = nullptr;
        return;
    }
    _shell->shatter();
    _shell = nullptr;
    set_cooldown("shell"_id, 0.5 * prm("skill_gap"_id));
    anim->flash(0.2, PALE);
    anim->jitter(3, 0.4);
    Sfx::play("ward_shatter"_id);
    Sfx::play("eye_hurt"_id);
    GameFeel::shake(0.4);
    CrashTrail::note("古神之眼的护盾碎了");
}

double ElderEye::take_damage(Hit hit) {
    constexpr double APART = 0.1;  // s between two hits on the shell that count
    if (!_shell || dead || hidden)
        return StageBoss::take_damage(hit);
    anim->flash(0.05, VIOLET);
    Vec2 middle = global_position() + MIDDLE;
    FxLib::sparks(middle + middle.direction_to(hit.from) * 40, middle.direction_to(hit.from), 3);
    const std::string& by = hit.src.text();
    if (_shell_rest > 0 || by.starts_with("ally:") || by.starts_with("dot:"))
        return 0;
    _shell_rest = APART;
    _shell->left--;
    _shell->hit();
    Sfx::play("ward_crack"_id);
    if (_shell->left <= 0)
        _drop_shell(true);
    return 0;
}

// --- entrance and death

void ElderEye::_omen(double seconds) {
    double buried = seconds - GROWS - OPENS;
    Sfx::play("eye_rumble"_id);
    _glow_up(VIOLET, 60, buried);
    _repeat(buried, 0.08, [this](double share) {
        Vec2 at = on_ground(chance::angle()) * from(20, 70);
        if (FxAtmos::n(1) > 0)
            FxAtmos::make(global_position(), true)
                .add(FxAtmos::DOT, at, {}, from(0.6, 1.1), 2, 1, VIOLETS, 0, 0, from(30, 70));
        GameFeel::shake(0.03 + 0.12 * share);
    });
    _repeat(buried, 0.64, [this](double share) {
        FxArt::cracks(global_position(), "stone"_id, lerp(1.2, 3.2, share) * TILE);
        FxLib::blood_mist(global_position(), 8);
    });
    _lid = _lid_goal = 1;
    tween("come"_id)
        .wait(buried)
        .call([this] {
            visual->show();
            FxArt::cracks(global_position(), "stone"_id, 3 * TILE);
            FxLib::dust_ring(global_position(), 20, 20, 2 * TILE);
            Sfx::play("leap_land"_id);
            GameFeel::shake(0.5);
        })
        .to(
            GROWS, [this](double t) { bob->set_scale(Vec2(1, t)); }, Ease::OUT_BACK);
}

void ElderEye::_entrance() {
    _close_lids(false);
    bob->set_scale(Vec2(1, 1));
    anim->flash(0.25, PALE);
    FxArt::ring(global_position(), "magic"_id, 3.5 * TILE);
    FxRipple::spawn(global_position(), 4 * TILE, 5, 0.8, "magic"_id);
    FxLib::glow(_iris(), 60, VIOLET);
    Sfx::play("eye_open"_id);
    Sfx::play("eye_roar"_id);
    GameFeel::flash(VIOLET, 0.25);
    GameFeel::shake(0.8);
}

// It stares once more with a growing iris, then it breaks like glass.
void ElderEye::_death_show() {
    constexpr double STARES = 1.4, FADES = 1.2;  // s of its last stare; s that its lights take to fade
    _drop_shell(false);
    for (const Ref<EyeTentacle>& arm : _arms)
        if (arm)
            arm->take_back();
    _arms.clear();
    stop_tween("come"_id);
    Sfx::play("eye_death"_id);
    GameFeel::shake(0.6);
    GameFeel::flash({0.7, 0.1, 0.15}, 0.25);
    anim->flash(0.12, {1, 0.3, 0.3});
    anim->jitter(3, 0.8);
    _eye->set("lid"_id, 0);
    tween("end"_id)
        .to(STARES,
            [this](double t) {
                _eye->set("red"_id, t);
                _eye->set("swell"_id, 1 + 0.5 * t);
                _eye->set("look"_id, (Vec2::from_angle(14 * STARES * t) * Vec2(5, 3)).round());
            })
        .call([this] {
            Vec2 here = global_position();
            FxArt::explode(here + MIDDLE, 2.5 * TILE, "magic"_id, 2);
            FxShards::burst(this, {0, -1}, 1.4);
            FxArt::ring(here, "magic"_id, 3.6 * TILE);
            FxRipple::spawn(here, 5 * TILE, 7, 0.9, "magic"_id);
            FxLib::blood_mist(here + MIDDLE, 30);
            FxLib::glow(here + MIDDLE, 70, VIOLET);
            Sfx::play("eye_shatter"_id);
            GameFeel::flash(VIOLET, 0.3);
            GameFeel::shake(0.9);
            visual->hide();
            _lights_out(FADES);
        });
}
