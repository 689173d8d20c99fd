#include "game/actors/monsters/act7/eye/elder_eye.h"
#include "game/actors/monsters/act7/eye/eye_madness.h"
#include "game/actors/monsters/act7/eye/eye_tentacle.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_ripple.h"
#include "game/fx/looks/eye_colors.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/fx/on_ground/fx_tentacle.h"

using chance::from;
using eye_colors::PALE, eye_colors::VIOLET;

static constexpr Vec2 PIVOT{0, -24};  // px from its foot; the rays turn round this point
static constexpr double HALF = 10;    // px: half the width of a ray whose `width` is 1
// px. Most new arms rise at least this far from the eye, and from each other.
static constexpr double FROM_EYE = 3 * Monster::TILE, APART = 2 * Monster::TILE;
static const Id BURNT = "gaze";

void ElderEye::_begin(Id skill) {
    _beat = _hint = 0;
    _spots.clear();
    if (_arm)
        _arm->queue_free();
    anim->flash(0.2, PALE);
    if (skill == "gaze"_id) {
        _open_ray(false);
        Sfx::play("eye_whisper"_id, -6);
    } else if (skill == "tentacles"_id) {
        _choose_spots(int(prm("tentacle_count"_id) + (phase > 0 ? prm("tentacle_more"_id) : 0)));
        Sfx::play("eye_rumble"_id);
    } else if (skill == "dark"_id) {
        _dark_ray_used = true;
        _open_ray(true);
        _choose_cover(int(prm("dark_cover"_id)));
        Sfx::play("eye_rumble"_id);
    } else if (skill == "madness"_id) {
        Sfx::play("eye_whisper"_id, -4);
    } else if (const Player* hero = _player()) {
        invulnerable = true;
        _close_lids(true);
        _swallow_warning = telegraph_circle(hero->global_position(), TILE, prm("devour_warn"_id));
        Sfx::play("eye_close"_id);
    }
}

Vec2 ElderEye::_cast(double delta, Actor*) {
    if (casting == "gaze"_id)
        _gaze(delta);
    else if (casting == "dark"_id)
        _dark_gaze(delta);
    else if (casting == "madness"_id)
        _stare(delta);
    else if (casting == "devour"_id || casting == "dazed"_id)
        _devour(delta);
    else if (state == "warn"_id) {
        _gather_sparks(delta, true);
        anim->jitter(1, 0.05);
        if (state_t >= prm("tentacle_warn"_id)) {
            _erupt();
            go("rest"_id);
        }
    } else if (state_t >= 0.6) {
        end_cast();
    }
    return {};
}

void ElderEye::_clean_up() {
    invulnerable = false;
    _shiver = _red = 0;
    _close_lids(false);
    _eye->set("swell"_id, 1);
    if (_ray)
        _ray->close();
    _ray = nullptr;
    if (_arm)
        _arm->queue_free();
    _free_hero();
}

void ElderEye::_kill(Actor* body, Id cause) {
    constexpr double TENFOLD = 10;  // damage as a multiple of the body's full life, so that shields don't save it
    if (body->dead || body->invulnerable)
        return;
    FxLib::glow(body->center(), 30, PALE);
    FxLib::void_puff(body->center());
    hit_share(body, TENFOLD, cause);
}

// --- rays

void ElderEye::_open_ray(bool dark) {
    const Player* hero = _player();
    if (hero)
        _angle = (hero->global_position() - global_position() - PIVOT).angle();
    _side = chance::coin() ? 1 : -1;
    _turned = 0;
    _ray_hits.clear();
    _ray = new FxRay(dark ? eye_colors::DARK : eye_colors::GAZE, dark ? 1.4 : 1);
    _ray->is_warning = true;
    _aim_ray();
    Combat::add_air(_ray.get(), {});
}

// Points the ray in the direction `_angle`. The dark ray ends at the first arm in its way.
void ElderEye::_aim_ray() {
    if (!_ray)
        return;
    Vec2 pivot = global_position() + PIVOT, dir = Vec2::from_angle(_angle);
    double reach = tiles("beam_len"_id);
    for (const Ref<EyeTentacle>& arm : _arms)
        if (casting == "dark"_id && arm && !arm->dead) {
            Vec2 way = arm->global_position() - pivot;
            if (double along = way.dot(dir);
                along > 0 && along < reach && std::fabs(way.cross(dir)) <= arm->cover() + HALF * _ray->width)
                reach = along;
        }
    _ray->from = _iris();
    _ray->to = pivot + dir * reach;
}

void ElderEye::_turn_ray(double by) {
    _angle += _side * by;
    _turned += by;
    _aim_ray();
    if (!_ray)
        return;
    Vec2 pivot = global_position() + PIVOT, dir = Vec2::from_angle(_angle);
    double reach = pivot.distance_to(_ray->to);
    for (Actor* target : Combat::friends()) {
        Vec2 way = target->global_position() - pivot;
        double along = way.dot(dir);
        if (along < 0 || along > reach + target->radius ||
            std::fabs(way.cross(dir)) > HALF * _ray->width + target->radius) {
            if (casting == "gaze"_id)
                _ray_hits.remove(target);  // the ray can hit this target when it comes round again
            continue;
        }
        if (!_ray_hits.add(target))
            continue;
        if (casting == "dark"_id)
            hit_player(target, prm("dark_damage"_id), 24, dir.rotated(_side * PI / 2), "dark"_id);
        else
            _kill(target, BURNT);
    }
}

// During the warning, sparks show in which direction the ray will turn.
void ElderEye::_gaze(double delta) {
    if (state == "warn"_id) {
        _gather_sparks(delta, false);
        _shiver = 1;
        _aim_ray();
        if (due(_hint, delta, 0.05) && FxAtmos::n(1) > 0)
            for (int i = 0; i < 6; i++) {
                Vec2 out = Vec2::from_angle(_angle + _side * from(0.03, 0.3));
                double far = from(1.6, 7);
                FxAtmos::make(global_position() + PIVOT, true)
                    .add(FxAtmos::DOT, out * far * TILE, out.rotated(_side * PI / 2) * (30 * far), from(0.4, 0.7), 3, 1,
                         eye_colors::REDS, 0, 0, 0, 0, 0.5);
            }
        if (state_t < prm("gaze_warn"_id) || !_ray)
            return;
        _ray->fire();
        Sfx::play("eye_gaze"_id);
        GameFeel::shake(0.4);
        go("beam"_id);
    } else if (state == "beam"_id) {
        _turn_ray((prm("gaze_w0"_id) + prm("gaze_acc"_id) * state_t) * delta);
        if (state_t < prm("gaze_time"_id))
            return;
        if (_ray)
            _ray->close();
        go("rest"_id);
    } else if (state_t >= 0.6) {
        end_cast();
    }
}

void ElderEye::_dark_gaze(double delta) {
    if (state == "warn"_id) {
        _gather_sparks(delta, true);
        _shiver = 1.5;
        _red = std::min(state_t, 1.0);
        _aim_ray();
        if (state_t >= prm("tentacle_warn"_id) && !_spots.empty())
            _erupt();
        if (state_t < prm("dark_warn"_id) || !_ray)
            return;
        _ray->fire();
        Sfx::play("eye_dark_gaze"_id);
        GameFeel::shake(0.6);
        go("sweep"_id);
    } else if (state == "sweep"_id) {
        _turn_ray(TAU / std::max(prm("dark_turn"_id), 0.5) * delta);
        if (_turned < TAU)
            return;
        if (_ray)
            _ray->close();
        go("rest"_id);
    } else if (state_t >= 0.8) {
        end_cast();
    }
}

// --- arms

// Chooses and marks places for arms: the first at the hero's feet, the others around him.
void ElderEye::_choose_spots(int count) {
    constexpr int TRIES = 120;
    const Player* hero = _player();
    Vec2 middle = hero ? hero->global_position() : _mouth();
    if (hero)
        _spots = {Combat::nearest_walkable(middle)};
    for (int i = 0; i < TRIES && int(_spots.size()) < count; i++) {
        Vec2 at = Combat::nearest_walkable(middle + chance::direction() * from(1.8 * TILE, 4.5 * TILE));
        if (at.distance_to(global_position()) >= FROM_EYE &&
            std::ranges::none_of(_spots, [at](Vec2 other) { return at.distance_to(other) < APART; }))
            _spots.push_back(at);
    }
    for (Vec2 at : _spots)
        telegraph_circle(at, tiles("tentacle_radius"_id), prm("tentacle_warn"_id));
}

// Chooses and marks places for arms near the hero. Behind an arm he is safe from the dark ray.
void ElderEye::_choose_cover(int count) {
    const Player* hero = _player();
    Vec2 middle = hero ? hero->global_position() : _mouth(),
         out = global_position() == middle ? Vec2(0, 1) : global_position().direction_to(middle);
    for (int i = 0; i < count; i++) {
        Vec2 at = Combat::nearest_walkable(middle + out.rotated(i % 2 ? -1.2 : 1.2) * from(1.8 * TILE, 2.6 * TILE));
        _spots.push_back(
            at.distance_to(global_position()) < FROM_EYE ? Combat::nearest_walkable(middle + out * (2 * TILE)) : at);
        telegraph_circle(_spots.back(), tiles("tentacle_radius"_id), prm("tentacle_warn"_id));
    }
}

void ElderEye::_erupt() {
    double r = tiles("tentacle_radius"_id);
    std::erase_if(_arms, [](const Ref<EyeTentacle>& arm) { return !arm || arm->dead; });
    while (!_arms.empty() && _arms.size() + _spots.size() > size_t(prm("tentacle_max"_id))) {
        _arms.front()->take_back();
        _arms.erase(_arms.begin());
    }
    Sfx::play("tentacle_burst"_id);
    GameFeel::shake(0.5);
    for (Vec2 at : _spots) {
        hit_circle(at, r, prm("tentacle_damage"_id), 18, "tentacle"_id);
        FxArt::cracks(at, "stone"_id, r);
        FxLib::dust_ring(at, 10, 8, r);
        FxLib::blood_mist(at, 10);
        if (auto* arm = dynamic_cast<EyeTentacle*>(_add_minion("eye_tentacle"_id, at))) {
            arm->eye = this;
            _arms.push_back(arm);
        }
    }
    _spots.clear();
}

// --- the stare, which can drive the hero mad unless he turns his back on the eye

void ElderEye::_stare(double delta) {
    double share = std::min(state_t / prm("madness_warn"_id), 1.0);
    if (state == "stared"_id) {
        _shiver = _red = 0;
        anim->pose_stretch = std::max(4 - 8 * state_t, 0.0);
        if (state_t >= 0.8)
            end_cast();
        return;
    }
    _gather_sparks(delta, share > 0.5);
    if (double half = 0.5 * prm("madness_warn"_id); state_t >= half && state_t - delta < half) {
        anim->flash(0.2, FxLib::BLOOD);
        Sfx::play("eye_whisper"_id);
    }
    anim->pose_stretch = std::round(4 * share);
    anim->jitter(0.5 + 1.5 * share, 0.05);
    _shiver = 2 * share;
    _red = share;
    if (share > 0.3 && due(_hint, delta, 0.1))
        GameFeel::shake(0.05 + 0.15 * share);
    if (share >= 1)
        _end_stare();
}

void ElderEye::_end_stare() {
    // px: a hero who is at most this far to the left or right of the eye can't turn his back on it.
    constexpr double STRAIGHT = 12;
    Vec2 here = global_position();
    go("stared"_id);
    anim->flash(0.25, PALE);
    GameFeel::flash({0.6, 0.2, 0.8}, 0.35);
    GameFeel::shake(0.6);
    FxArt::ring(here, "magic"_id, 4 * TILE);
    FxRipple::spawn(here, 5 * TILE, 6, 0.9, "magic"_id);
    Sfx::play("eye_madness"_id);
    _raise_shell();
    Player* hero = _player();
    double side = hero ? here.x - hero->global_position().x : 0;
    if (!hero || hero->invulnerable || (std::fabs(side) > STRAIGHT && (side > 0) != (hero->facing > 0)))
        return;
    _mad = true;
    _hold_shell(0);
    Combat::damage_text(hero->global_position() - Vec2(0, hero->body_height + 10), "疯狂", VIOLET);
    FxLib::glow(hero->center(), 30, VIOLET);
    CrashTrail::note("主角疯了");
}
