#include "game/actors/monsters/bosses/burn_throat.h"

#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void BurnThroat::_setup() {
    set_cooldown("bite"_id, 0.5);
    set_cooldown("spit"_id, 2.5);
    set_cooldown("dive"_id, prm("dive_cd"_id) * 0.5);
    _calls = 0;
}

Vec2 BurnThroat::_fight(double, Actor* target) {
    if (state == "tunnel"_id)
        return _tunnel(target);
    if (!target)
        return {};
    Vec2 there = target->global_position();
    Actor* prey = distant_target(target, tiles("reach"_id) + radius + target->radius);
    if (_calls < 2 && life <= max_life * CALLS[_calls])
        _call_worms();
    else if (is_ready("dive"_id))
        _sink();
    else if (prey && is_ready("spit"_id) && on_screen())
        _spit(global_position().direction_to(prey->global_position()));
    else if (!in_reach(target, tiles("reach"_id)))
        return chase(target);
    else {
        face(there);
        if (is_ready("bite"_id))
            _bite(global_position().direction_to(there));
    }
    return {};
}

void BurnThroat::_bite(Vec2 toward) {
    double r = tiles("reach"_id) + radius, warn = prm("windup"_id);
    telegraph_cone(toward, r, BITE_HALF, warn);
    announce("bite"_id, warn, {.lean = -4}, [=, this] {
        set_cooldown("bite"_id, prm("cooldown"_id));
        anim->kick(10, -2);
        Sfx::play("hound_bite"_id);
        swing(toward, r, BITE_HALF, prm("damage"_id), 12);
    });
}

void BurnThroat::_spit(Vec2 toward) {
    double length = tiles("spit_len"_id), warn = prm("spit_warn"_id);
    face(global_position() + toward);
    telegraph_line(toward, length, 1.4 * TILE, warn);
    big_warning("spit"_id);
    announce("spit"_id, warn, {.lean = -5, .shivers = true}, [=, this] {
        set_cooldown("spit"_id, prm("spit_cd"_id));
        anim->kick(10, 2);
        Sfx::play("fire_whoosh"_id);
        GameFeel::shake(0.3);
        auto once = std::make_shared<RefSet<Actor>>();
        for (int i = 0; i < int(length / SPIT_STEP); i++) {
            Vec2 at = global_position() + toward * (SPIT_STEP * (i + 1));
            if (!Combat::is_walkable(at))
                break;
            blast(at, 0.8 * TILE, SPIT_GAP * (i + 1), prm("spit_damage"_id), "fire"_id, once);
        }
        announce("swallow"_id, SPIT_REST, {.stretch = -1}, nullptr);
    });
}

// --- under the ground

void BurnThroat::_sink() {
    set_cooldown("dive"_id, prm("dive_cd"_id));
    Sfx::play("burrow_down"_id);
    FxLib::dust_ring(global_position(), 12);
    announce("sink"_id, SINK, {}, [this] {
        anim->pose_stretch = 0;
        hide_away(true);
        invulnerable = true;
        go("tunnel"_id);
    });
}

Vec2 BurnThroat::_tunnel(Actor* target) {
    if (target && state_t < prm("dig_chase"_id) && dist_to(target) > 0.6 * TILE)
        return dir_to(target->global_position()) * tiles("dig_speed"_id);
    double warn = prm("dive_warn"_id);
    Sfx::play("burrow_rumble"_id);
    telegraph_circle(global_position(), tiles("burst_radius"_id), warn);
    big_warning("dive"_id);
    announce("rise_warn"_id, warn, {}, [this] { _erupt(); });
    return {};
}

void BurnThroat::_erupt() {
    Vec2 here = global_position();
    double r = tiles("burst_radius"_id);
    _reset_ai();
    anim->kick(0, 8);
    Sfx::play("worm_burst"_id);
    GameFeel::shake(0.6);
    FxLib::enemy_slam(here, r);
    FxLib::fire_burst(here, r);
    FxBoss::throat_erupt(here, r);
    hit_circle(here, r, prm("burst_damage"_id), 20, "burst"_id);
    stagger("pant"_id, prm("pant"_id));
}

void BurnThroat::_after_move(double delta) {
    if (state == "sink"_id)
        anim->pose_stretch = -std::round((body_height - 2) * std::min(state_t / SINK, 1.0));
    if (!hidden)
        return;
    _dust_in -= delta;
    if (_dust_in > 0)
        return;
    _dust_in = 0.12;
    FxLib::dust(global_position(), 2, 8);
}

void BurnThroat::_reset_ai() {
    if (hidden)
        hide_away(false);
    invulnerable = false;
    Boss::_reset_ai();
}

// While the worm is under the ground, draws a heap of earth above it. The heap glows before the worm comes up.
void BurnThroat::_draw_overlay(Canvas& canvas) {
    if (!hidden)
        return;
    bool hot = state == "rise_warn"_id;
    canvas.set_transform({0, int(_clock * 8) % 2 ? 0 : -1}, 0, {1, 0.5});
    canvas.circle({}, 12, hot ? Color(0.6, 0.24, 0.08) : Color(0.26, 0.17, 0.12), 20);
    canvas.circle({-2, -5}, 7, hot ? Color(1.0, 0.55, 0.15) : Color(0.38, 0.25, 0.17), 16);
}

// --- smaller worms

void BurnThroat::_call_worms() {
    _calls++;
    Sfx::play("burn_throat_roar"_id);
    FxLib::rally(this, arena_radius * 0.7, {1.0, 0.5, 0.15});
    announce("roar"_id, ROAR, {.stretch = 3, .shivers = true}, [this] {
        for (int i = int(prm("call_count"_id)); i > 0; i--) {
            Vec2 at = arena_point(between(0, TAU), between(0.3, 0.7));
            if (call_minion("lava_worm"_id, at, int(prm("call_cap"_id))))
                FxLib::dust_ring(at, 8);
        }
    });
}
