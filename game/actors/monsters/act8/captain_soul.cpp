#include "game/actors/monsters/act8/captain_soul.h"

#include "game/actors/monsters/act8/crew_row.h"
#include "game/actors/monsters/act8/falling_anchor.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"
#include "game/world/lands/ship/ship_curse.h"

static constexpr Color GREEN = FxBoss::SOUL[1], PALE = FxBoss::SOUL[0];

void CaptainSoul::_setup() {
    ShipCaptain::_setup();
    walks = false;
    auto* glow = add_child(new SoftGlow);
    glow->color = GREEN;
    glow->radius = 30;
    glow->strength = 0.45;
    glow->flicker = 0.15;
    glow->set_position({0, -34});
    LightSource::attach(this, GREEN, 90, 0.6, 0.1, {0, -34});
}

bool CaptainSoul::solid() const {
    return _is_stuck || (ShipCurse::current && ShipCurse::current->in_light(global_position()));
}

double CaptainSoul::take_damage(Hit hit) {
    if (dead || solid())
        return ShipCaptain::take_damage(hit);
    if (take_turn("captain_is_a_ghost"_id, 700))
        Combat::damage_text(global_position() - Vec2(0, body_height + 4), "虚", PALE);
    return 0;
}

void CaptainSoul::_after_move(double delta) {
    ShipCaptain::_after_move(delta);
    if (!hidden)
        body->modulate.a = float(lerp(double(body->modulate.a), solid() ? 1 : GHOST_ALPHA, std::min(8 * delta, 1.0)));
}

void CaptainSoul::_on_damaged(double damage, const Hit& hit) {
    ShipCaptain::_on_damaged(damage, hit);
    if (life > max_life / 2 || std::exchange(_fogged, true))
        return;
    if (ShipCurse::current)
        ShipCurse::current->set_fog(true);
}

void CaptainSoul::start_over() {
    if (dead)
        return;
    _start_over();
    if (std::exchange(_fogged, false) && ShipCurse::current)
        ShipCurse::current->set_fog(false);
}

// --- skills

void CaptainSoul::_begin(Id skill) {
    if (skill == "charge"_id)
        return _charge();
    if (skill == "blow"_id)
        return _blow_out_lantern();
    if (skill == "crew"_id)
        return _send_crew();
    double warn = prm("anchor_warn"_id, 2), r = tiles("anchor_r"_id, 1.4);
    Vec2 at = _hero_position();
    telegraph_circle(at, r, warn);
    _anchor = Combat::add_air(new FallingAnchor(warn), at);
    Sfx::play("anchor_whoosh"_id);
    announce("anchor"_id, warn, {.stretch = 3, .slowly = true}, [=, this] { _hit_with_anchor(at, r); });
}

void CaptainSoul::_charge() {
    double length = tiles("charge_len"_id, 8), warn = prm("charge_warn"_id, 1);
    Vec2 dir = _aim_at_hero();
    telegraph_line(dir, length, 1.2 * TILE, warn);
    Sfx::play("soul_wail"_id);
    announce("charge"_id, warn, {.lean = -4}, [=, this] {
        Sfx::play("wave_rush"_id);
        start_run(dir, length);
        go("dash"_id);
    });
}

Vec2 CaptainSoul::_cast(double delta, Actor*) {
    if (state != "dash"_id) {
        end_cast();
        return {};
    }
    double speed = tiles("charge_speed"_id, 12);
    Run now = run(delta, speed, prm("charge_damage"_id, 3), 1.5 * TILE, 10);
    if (ShipCurse::current && ShipCurse::current->in_light(global_position()))
        _get_stuck();
    else if (now != RUNS)
        end_cast();
    else {
        if (due(_motes_in, delta, 0.04))
            _emit_motes(5, 0.5);
        return run_dir() * speed;
    }
    return {};
}

void CaptainSoul::_get_stuck() {
    end_run();
    _is_stuck = true;
    anim->flash(0.3, PALE);
    anim->jitter(2, 0.5);
    Sfx::play("soul_wail"_id);
    Combat::damage_text(global_position() - Vec2(0, body_height + 8), "被光定住", {1, 0.9, 0.6});
    announce("stuck"_id, prm("charge_stun"_id, 2), {.lean = -2, .pants = true}, [this] { end_cast(); });
}

void CaptainSoul::_blow_out_lantern() {
    ShipCurse* ship = ShipCurse::current;
    int lantern = ship ? ship->blow_out(global_position()) : -1;
    if (lantern < 0) {
        casting = "crew"_id;
        return _send_crew();
    }
    face(ship->lantern_at(lantern));
    announce("blow"_id, 1.3, {.stretch = 4, .slowly = true}, [this] { end_cast(); });
}

void CaptainSoul::_send_crew() {
    constexpr double AWAY = 6 * TILE;  // px: the row appears this far to the west of the hero
    auto* row =
        new CrewRow(this, int(prm("crew_count"_id, 7)), tiles("crew_speed"_id, 3.5), prm("crew_damage"_id, 2.5));
    Combat::add_air(row, _hero_position() - Vec2(AWAY, 0));
    Sfx::play("zombie_rise"_id);
    announce("crew"_id, 1, {.stretch = 4}, [this] { end_cast(); });
}

void CaptainSoul::_hit_with_anchor(Vec2 at, double r) {
    _anchor = nullptr;
    Sfx::play("hit_heavy"_id);
    Sfx::play("water_splash"_id);
    GameFeel::shake(0.6);
    FxLib::dust_ring(at, 16, r);
    FxLib::splash(at, 1.6);
    for (Actor* target : friends_in(at, r))
        obliterate(target, "anchor"_id);
    end_cast();
}

void CaptainSoul::_clean_up() {
    if (_anchor)  // the skill has ended before the anchor landed
        _anchor->queue_free();
    _is_stuck = false;
    end_run();
}

// --- entrance and death

void CaptainSoul::_omen(double seconds) {
    constexpr double COMES = 1;  // s: the soul fades in during the last second of the omen
    FxLib::splash(global_position(), 2);
    Sfx::play("soul_wail"_id);
    body->modulate.a = 0;
    tween("come"_id).wait(seconds - COMES).call([this] { visual->show(); }).to(COMES, [this](double t) {
        body->modulate.a = float(0.6 * t);
    });
}

void CaptainSoul::_death_show() {
    ShipCaptain::_death_show();
    GameFeel::flash(GREEN, 0.3);
    _emit_motes(70, 2);
    _fade_away(1.5);
}
