#include "game/actors/monsters/act7/fire/fire_demon.h"

#include "game/actors/monsters/act7/fire/demon_bolts.h"
#include "game/actors/monsters/act7/fire/demon_darkness.h"
#include "game/actors/monsters/act7/fire/demon_fireball.h"
#include "game/actors/monsters/act7/fire/fire_body.h"
#include "game/actors/monsters/act7/fire/giant_fireball.h"
#include "game/actors/monsters/act7/fire/spark_orb.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/world/lands/stages/boss_stage.h"

using chance::from;

static constexpr Color UNHARMED{1, 0.86, 0.62}, COLD{0.42, 0.4, 0.4};
static constexpr Vec2 CHEST{0, -42};  // px from his feet
static const Id CAUSE = "fireball";

// --- his body

void FireDemon::_setup() {
    body->material = fire_body();
    anim->aura = 36;
    auto glow = [this](double radius, double squash, double strength, Vec2 at) {
        auto* glow = new SoftGlow;
        glow->color = DemonFx::GLOW;
        glow->radius = radius;
        glow->squash = squash;
        glow->strength = strength;
        glow->flicker = 0.12;
        glow->set_position(at);
        return glow;
    };
    _ground_glow = add_child(glow(52, 0.4, 0.5, {}), 0);
    _shell = add_child(glow(60, 1, 0.45, {0, -46}));
    _shell->hide();
    _heat(1);
    _rage(false);
}

Vec2 FireDemon::_mouth() const { return global_position() + DemonFx::MOUTH * Vec2(facing, 1); }

void FireDemon::_heat(double heat) {
    body->set_input("heat"_id, heat);
    anim->tint = (invulnerable ? UNHARMED : own_tint) * COLD.lerp(WHITE, heat);
    _ground_glow->strength = 0.5 * heat;
}

void FireDemon::_rage(bool on) { body->set_input("rage"_id, on); }

void FireDemon::_shield(bool on) {
    invulnerable = on;
    _shell->set_visible(on);
    _rage(on);
    _heat(1);
}

void FireDemon::_after_move(double delta) {
    if (hidden || !due(_ember, delta, 0.07) || !on_screen() || FxAtmos::n(1) < 1)
        return;
    FxAtmos::make(global_position(), true)
        .add(FxAtmos::DOT, {from(-24, 24), 0}, {from(-12, 12), 0}, from(0.5, 1), chance::of(0.3) ? 2 : 1, 1,
             FxAtmos::EMBER, 0, from(20, 80), from(25, 55), 0, 0.6, 1);
}

void FireDemon::_strike(Vec2 dir) {
    StageBoss::_strike(dir);
    FxArt::bits(global_position() - Vec2(0, 24), "hell"_id, "spark"_id, 8, {80, 180}, {0.2, 0.35}, 0, 1.4, dir.angle());
}

// --- skills

void FireDemon::_begin(Id skill) {
    _fired = 0;
    _next = 0;
    anim->flash(0.2, DemonFx::PALE);
    if (skill == "dark"_id)
        return _shield(true);
    _rage(true);
    bool spits = skill == "rain"_id;
    _gathering = DemonFx::light(spits ? _mouth() : global_position(), spits ? 60 : 90, spits ? 1 : 1.1,
                                prm("skill_warn"_id), FxLight::GROW);
}

Vec2 FireDemon::_cast(double delta, Actor* target) {
    if (target && !hidden)
        face(target->global_position());
    if (state == "warn"_id)
        _warn(delta);
    else if (state == "rain"_id)
        _rain(delta, target);
    else if (state == "barrage"_id)
        _barrage(delta);
    else if (state == "dark"_id) {
        _move_spark(delta);
        _burn_outside(delta);
        if (state_t >= prm("dark_time"_id))
            _call_giant();
    } else if (state == "reform"_id && state_t >= 1)
        _end_darkness();
    return {};
}

void FireDemon::_warn(double delta) {
    double share = std::min(state_t / prm("skill_warn"_id), 1.0);
    if (casting == "dark"_id)
        _heat(1 - 0.7 * share);
    else if (due(_next, delta, 0.05) && on_screen())
        FxBoss::gather(casting == "rain"_id ? _mouth() : global_position() + CHEST, FxAtmos::EMBER);
    anim->pose_lean = casting == "rain"_id ? 3 : 0;
    if (casting != "rain"_id)
        anim->jitter(1, 0.05);
    if (share < 1)
        return;
    anim->pose_lean = 0;
    _next = 0;
    if (_gathering)
        _gathering->stop();
    casting == "dark"_id ? _begin_darkness() : go(casting);
}

void FireDemon::_clean_up() {
    if (_gathering)
        _gathering->stop();
    _shield(false);
    _ground_glow->show();
    if (_bolts)
        _bolts->close();  // the bolts that are in the air fly on
    _bolts = nullptr;
    if (_orb)
        _orb->vanish();
    if (_giant)
        _giant->queue_free();
    if (std::exchange(_dark, false))
        DemonDarkness::end(Combat::player, _ambient, 1.4);
}

// --- fire that rains

void FireDemon::_rain(double delta, Actor* target) {
    constexpr double LAST_ONES = 0.8;  // s from the end of "rain_time" to the end of the skill
    double time = prm("rain_time"_id);
    if (state_t < time && due(_next, delta, prm("rain_every"_id)))
        _spit(target);
    if (state_t >= time + LAST_ONES)
        end_cast();
}

// Spits a fireball: in turn at the target, at a point ahead of it, and at a random point around it. Without a target,
// at a random point around the demon.
void FireDemon::_spit(Actor* target) {
    Vec2 at = target ? target->global_position() : global_position();
    if (!target)
        at += chance::direction() * from(1.5 * TILE, 4 * TILE);
    else if (_fired % 3 == 1)
        at += target->velocity * from(0.6, 1.2) + chance::direction() * from(0, 0.6 * TILE);
    else if (_fired % 3 == 2)
        at += chance::direction() * from(TILE, tiles("rain_spread"_id));
    at = Combat::nearest_walkable(at);
    _fired++;
    anim->kick(-2, -2);
    DemonFx::spit(_mouth(), global_position(), global_position().direction_to(at), _fired % 2);
    auto* ball = new DemonFireball;
    ball->from = global_position() + Vec2(DemonFx::MOUTH.x * facing, 0);
    ball->radius = tiles("rain_radius"_id);
    ball->shake = 0.12;
    ball->on_land = [me = Ref<FireDemon>(this)](Vec2 at, double radius) {
        if (me && !me->dead)
            me->hit_circle(at, radius, me->prm("rain_damage"_id), 10, "rain"_id);
    };
    Combat::add_ground(ball, at);
}

// --- rings of bolts

void FireDemon::_barrage(double delta) {
    constexpr double AFTER = 0.6;  // s that are added to the pause after the last ring
    int waves = int(prm("barrage_waves"_id));
    double gap = prm("barrage_gap"_id);
    if (_fired < waves && due(_next, delta, gap))
        _wave();
    if (state_t >= waves * gap + AFTER)
        end_cast();
}

void FireDemon::_wave() {
    Vec2 here = global_position();
    if (!_bolts) {
        _bolts = new DemonBolts;
        if (BossStage* stage = BossStage::here())
            _bolts->bounds = stage->playable.grow(6 * TILE);
        _bolts->on_hit = [me = Ref<FireDemon>(this)](Actor* touched) {
            if (me && !me->dead)
                me->hit_player(touched, me->prm("barrage_damage"_id), 6, {}, "barrage"_id);
        };
        Combat::add_air(_bolts.get(), {});
    }
    int count = int(prm("barrage_count"_id));
    // The bolts of each ring fly roughly where the previous ring had gaps.
    _bolts->ring(here, count, tiles("barrage_speed"_id), _fired % 2 * PI / count + _fired * 0.07);
    _fired++;
    anim->kick(0, -2);
    DemonFx::light(here, 70, 1.2, 0.3);
    FxArt::sheet(DemonFx::tex("cast"_id, 24, 24, 4), 4, here + CHEST, false, 18);
    Sfx::play("fire_whoosh"_id, -4);
}

// --- the dark

void FireDemon::_begin_darkness() {
    constexpr double RIM = 8;  // px of light beyond the safe radius
    anim->flash(0.25, DemonFx::PALE);
    Sfx::play("fire_extinguish"_id, -4);
    hide_away(true);
    _shell->hide();
    _ground_glow->hide();
    _orb = new SparkOrb;
    _orb->safe_radius = tiles("dark_safe"_id);
    _orb->light_radius = _orb->safe_radius + RIM;
    Combat::add_air(_orb.get(), global_position());
    _orb->burst_in();
    _dark = _darkness_used = true;
    _ambient = DemonDarkness::begin(Combat::player, 0.9);
    _spark_dir = chance::direction();
    _turn = from(1, 1.8);
    _next = prm("dark_tick"_id, 0.5);
    go("dark"_id);
}

// Moves the spark, and the boss with it, over the walkable floor.
void FireDemon::_move_spark(double delta) {
    if (!_orb)
        return;
    if (due(_turn, delta, from(1, 1.8)))
        _spark_dir = chance::direction();
    double step = tiles("dark_speed"_id) * delta;
    Vec2 next = _orb->position() + _spark_dir * step;
    if (!Combat::is_walkable(next)) {
        _spark_dir = (_orb->position().direction_to(home) + chance::direction() * 0.6).normalized();
        _turn = from(0.8, 1.4);
        next = _orb->position() + _spark_dir * step;
    }
    if (!Combat::is_walkable(next))
        return;
    _orb->set_position(next);
    set_position(next);
}

void FireDemon::_burn_outside(double delta) {
    if (!_orb || !due(_next, delta, prm("dark_tick"_id, 0.5)))
        return;
    for (Actor* victim : Combat::friends())
        if (victim->distance_to(_orb) > tiles("dark_safe"_id)) {
            hit_player(victim, prm("dark_damage"_id), 0, {}, "dark"_id);
            FxLib::ember_puff(victim->global_position() - Vec2(0, 12), 4);
        }
}

// The giant fireball comes from the upper left or the upper right, whichever is farther from the hero.
void FireDemon::_call_giant() {
    go("giant"_id);
    if (!_orb)
        return _giant_landed(global_position());
    Vec2 target = _orb->position();
    double side = Combat::player && target.x > Combat::player->global_position().x ? 1 : -1,
           flight = prm("giant_flight"_id), r = tiles("dark_safe"_id);
    // Not `telegraph_circle`: a curse on him would slow that warning, but not the fireball.
    FxTelegraph::circle(target, r, flight);
    Sfx::play("enemy_warn"_id, 2);
    CrashTrail::note(title() + " 巨大火球");
    _giant = new GiantFireball;
    _giant->start = target + Vec2(520 * side, -260);
    _giant->start_z = 200;
    _giant->target = target;
    _giant->flight = flight;
    _giant->radius = r;
    _giant->on_land = [me = Ref<FireDemon>(this)](Vec2 at) {
        if (me && me->state == "giant"_id)
            me->_giant_landed(at);
    };
    Combat::add_air(_giant.get(), _giant->start);
}

void FireDemon::_giant_landed(Vec2 at) {
    for (Actor* victim : friends_in(at, tiles("dark_safe"_id)))
        obliterate(victim, CAUSE);
    if (_orb)
        _orb->vanish();
    set_position(at);
    go("reform"_id);
    if (std::exchange(_dark, false))
        DemonDarkness::end(Combat::player, _ambient, 1.4);
}

void FireDemon::_end_darkness() {
    hide_away(false);
    end_cast();
    _entrance();
}

// --- entrance

void FireDemon::_omen(double seconds) {
    Sfx::play("demon_intro"_id);
    _glow_up(DemonFx::GLOW, 90, seconds);
    parts::cracks(
        global_position(),
        {.radius = 2.6 * TILE, .count = 10, .width = 2, .hold = seconds + 0.5, .hot = seconds + 0.5, .grow = 24});
    _repeat(seconds, 0.15, [this](double share) {
        GameFeel::shake(0.08 + 0.25 * share);
        GameFeel::vignette({1, 0.3, 0.1}, 0.15 + 0.35 * share);
    });
    _repeat(seconds, 0.05, [this](double share) {
        if (FxAtmos::n(1) < 1 || !chance::of(0.3 + 0.7 * share))
            return;
        Vec2 at = on_ground(chance::angle()) * (2.4 * TILE * std::sqrt(from(0, 1)));
        if (chance::of(0.6))
            FxAtmos::make(global_position(), true)
                .add(FxAtmos::DOT, at, {from(-10, 10), 0}, from(0.4, 0.9), 2, 1, FxAtmos::EMBER, 0, 0,
                     from(30, 70) * (0.6 + share));
        else
            FxAtmos::make(global_position(), false)
                .add(FxAtmos::PUFF, at, {from(-6, 6), 0}, from(0.8, 1.3), 3, 8, FxAtmos::FIRE_SMOKE, 0, 0,
                     from(12, 26));
    });
}

void FireDemon::_entrance() {
    constexpr double RAGES = 1.2;  // s for which his flames stay longer and faster
    Vec2 here = global_position();
    Sfx::play("fire_pillar"_id, -2);
    Sfx::play("overseer_roar"_id);
    GameFeel::shake(0.9);
    GameFeel::flash(DemonFx::GLOW, 0.45);
    anim->flash(0.35, DemonFx::PALE);
    anim->kick(0, -6);
    _rage(true);
    FxLib::glow(here, 3 * TILE, FxLib::GLOW_RAGE, true);
    FxLib::glow(here - Vec2(0, 50), 50, FxLib::GLOW_RAGE);
    parts::ring(here, FxLib::RAGE,
                {.from = 8, .to = 96, .width = 8, .frames = 7, .fps = 16, .fill = 0.35, .echo = true});
    auto* column = parts::particles(here, {.drag = 1.5, .additive = true, .air = true});
    for (int i = 0, n = FxLib::n(70); i < n; i++) {
        Color red = i % 2 ? FxLib::GLOW_RAGE : FxLib::EMBER;
        column->emit({from(-16, 16), from(-3, 3)}, {from(-30, 30), -from(160, 380)}, from(0.35, 0.8),
                     i % 4 ? red : DemonFx::PALE, FxLib::EMBER_DARK, i % 3 ? 2 : 3, 0, from(0, 0.25));
    }
    after(RAGES, [this] {
        if (!dead && !casting)
            _rage(false);
    });
}
