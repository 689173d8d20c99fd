// The moves of `Boss` that several bosses share.
#include "game/actors/monsters/boss.h"
#include "game/bodies/body_animator.h"
#include "game/combat/delayed_blast.h"
#include "game/combat/fire_stripes.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

int Boss::swing(Vec2 dir, double r, double half_angle, double ratio, double knock, Id move) {
    FxLib::enemy_cleave(global_position(), dir, r, half_angle);
    return hit_cone(dir, r, half_angle + cone_margin(r), ratio, knock, move);
}

void Boss::cut(Id move, Vec2 toward, const Cut& how) {
    double r = (how.reach ? how.reach : tiles("reach"_id)) + radius, warn = how.warn ? how.warn : prm("windup"_id);
    telegraph_cone(toward, r, how.half_angle, warn);
    part_raise(warn, -130);
    announce(move, warn, {.lean = -4}, [=, this] {
        set_cooldown(move, prm(how.cooldown_key));
        anim->kick(8, -2);
        part_swing(80);
        Sfx::play(how.sound);
        if (how.look)
            how.look(r, how.half_angle);
        swing(toward, r, how.half_angle, prm("damage"_id), how.knock);
    });
}

void Boss::sweep(Vec2 toward, Id sound, Id cooldown_key, std::function<void(double, double)> look) {
    cut("sweep"_id, toward,
        {.half_angle = radians(prm("sweep_angle"_id) / 2),
         .knock = 20,
         .sound = sound,
         .cooldown_key = cooldown_key,
         .reach = tiles("sweep_radius"_id),
         .warn = prm("sweep_warn"_id),
         .look = std::move(look)});
}

void Boss::start_run(Vec2 dir, double length, double beyond) {
    _run_dir = dir;
    _run_left = length;
    _run_beyond = beyond;
    _run_struck.clear();
    mask &= ~LAYER_PLAYER;
}

Boss::Run Boss::run(double delta, double speed, double ratio, double knock, double wide) {
    double step = speed * delta;
    if (!Combat::is_walkable(global_position() + _run_dir * (step + radius))) {
        end_run();
        return WALL;
    }
    if (ratio > 0)
        for (Actor* victim : Combat::friends())
            if (run_hits(victim, wide) && _run_struck.add(victim))
                hit_player(victim, ratio, knock, run_knock_dir(victim));
    _run_left -= step;
    if (_run_left > 0)
        return RUNS;
    end_run();
    return DONE;
}

void Boss::end_run() {
    if (!dead)
        mask |= LAYER_PLAYER;
}

void Boss::mark_spots(const std::vector<Vec2>& spots, double r, double seconds) {
    _spots = spots;
    for (Vec2 spot : spots)
        telegraph_circle(spot, r, seconds);
}

std::vector<Vec2> Boss::strike_spots(double r, double ratio) {
    std::vector<Vec2> spots = std::move(_spots);
    _spots.clear();
    RefSet<Actor> struck;
    for (Vec2 spot : spots)
        for (Actor* victim : friends_in(spot, r))
            if (struck.add(victim))
                hit_player(victim, ratio);
    return spots;
}

DelayedBlast* Boss::blast(Vec2 at, double r, double delay, double ratio, Id style, const DelayedBlast::Struck& once) {
    auto* blast = new DelayedBlast;
    blast->radius = r;
    blast->delay = delay;
    blast->damage_ratio = ratio * damage_mult;
    blast->level = level;
    blast->style = style;
    blast->once = once;
    return Combat::add_ground(blast, at);
}

void Boss::throw_explosives(const Actor* target, const Explosives& thrown, const std::function<void(Vec2)>& leaves) {
    auto once = std::make_shared<RefSet<Actor>>();
    for (int i = 0; i < thrown.count; i++) {
        Vec2 at = target->global_position();
        if (i > 0)
            at += Vec2::from_angle(between(0, TAU)) * (between(thrown.near, thrown.far) * TILE);
        at = Combat::nearest_walkable(at);
        double wait = thrown.warn + thrown.gap * i;
        blast(at, thrown.r, wait, thrown.ratio, "blast"_id, once)->elem = thrown.elem;
        after(wait, [this, at, leaves] {
            if (!dead && aware && in_tree())  // the boss hasn't died, and the fight hasn't started over
                leaves(at);
        });
    }
}

void Boss::burn_stripes(const std::vector<Rect>& stripes, double warn, double gap, double ratio) {
    for (size_t turn : {0, 1}) {
        auto* fire = new FireStripes;
        for (size_t i = turn; i < stripes.size(); i += 2)
            if (stripes[i].size.x > 0 && stripes[i].size.y > 0)
                fire->rects.push_back(stripes[i]);
        fire->delay = gap * double(turn);
        fire->warn = warn;
        fire->damage_ratio = ratio * damage_mult;
        fire->level = level;
        Combat::add_ground(fire, {});
    }
}

// --- the moves "rain" and "charge"

void Boss::rain(Vec2 on, int others) {
    double r = tiles("rain_radius"_id), warn = prm("rain_warn"_id);
    std::vector<Vec2> spots{on};
    for (; others > 0; others--)
        spots.push_back(arena_point(between(0, TAU), std::sqrt(between(0, 1)) * 0.9));
    mark_spots(spots, r, warn);
    Sfx::play("blood_rain"_id);
    big_warning("rain"_id);
    announce("rain"_id, warn, {.stretch = 2}, [=, this] {
        GameFeel::shake(0.5);
        for (Vec2 spot : strike_spots(r, prm("rain_damage"_id))) {
            FxLib::glow(spot, r, {0.9, 0.1, 0.15}, true);
            FxBoss::blood_rain(spot, r);
        }
    });
}

void Boss::charge(Vec2 toward) {
    double length = tiles("charge_len"_id), warn = prm("charge_warn"_id);
    telegraph_line(toward, length, 2 * radius + 8, warn);
    big_warning("charge"_id);
    announce("charge_warn"_id, warn, {.lean = -4}, [=, this] {
        Sfx::play("queen_charge"_id);
        start_run(toward, length);
        _trail_at = length;
        go("charge"_id);
    });
}

Vec2 Boss::charging(double delta) {
    double speed = tiles("charge_speed"_id);
    anim->pose_lean = 4;
    Run now = run(delta, speed, prm("charge_damage"_id), 1.5 * TILE);
    if (now == RUNS) {
        if (echo && _trail_at - _run_left >= ECHO_TRAIL_STEP * TILE) {
            _trail_at = _run_left;
            echo_trail(global_position());
        }
        return _run_dir * speed;
    }
    anim->pose_lean = 0;
    go("idle"_id);
    if (now == WALL) {
        Sfx::play("queen_stun"_id);
        GameFeel::shake(1);
        FxLib::dust_ring(global_position() + _run_dir * radius, 14);
        stagger("dizzy"_id, DIZZY);
    }
    return {};
}
