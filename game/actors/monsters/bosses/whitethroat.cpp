#include "game/actors/monsters/bosses/whitethroat.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/cold/wolf_night.h"

// rad: changes of `_angle` that `_hiding_place` tries, in this order, until it finds a dark place.
static constexpr double TURNS[] = {0, 0.5, -0.5, 1, -1, 1.6, -1.6, 2.3, -2.3, PI};

void Whitethroat::_setup() {
    set_cooldown("pounce"_id, 3);
    set_cooldown("howl"_id, prm("howl_cd"_id));
    _forced_howls = 0;
    _angle = between(0, TAU);
    _is_cornered = false;
}

// Adds up to four campfires to the arena. This is deferred, because `Frost` places the other fires of the level first.
void Whitethroat::setup_arena(Level&) {
    defer([this] {
        for (int i = 0; i < 4 && Frost::current; i++)
            if (Campfire* fire = Frost::current->add_fire(arena_point(PI / 4 + PI / 2 * i, 0.72)))
                _fires.push_back(fire);
    });
}

Vec2 Whitethroat::_fight(double delta, Actor* target) {
    if (state == "pounce"_id)
        return _pounce(delta);
    if (state == "drag"_id)
        return _drag(delta);
    if (!target)
        return {};
    big_warning("dark"_id);
    bool is_regular = is_ready("howl"_id), is_forced = _forced_howls < 2 && life <= max_life * HOWLS[_forced_howls];
    if (is_regular || is_forced) {
        if (!is_regular)
            _forced_howls++;
        _howl(target->global_position());
        return {};
    }
    _prey = distant_target(target, 2 * TILE, 0.9 * tiles("pounce_len"_id));
    if (_prey && (is_ready("pounce"_id) || is_overdue("crouch"_id))) {
        _crouch(global_position().direction_to(_prey->global_position()));
        return {};
    }
    return _circle_target(delta, target);
}

// --- light and dark

bool Whitethroat::_is_hidden_in_dark() const {
    return Frost::current && !_is_cornered && state != "crouch"_id && state != "pounce"_id && state != "drag"_id &&
           !Frost::current->in_light(global_position());
}

double Whitethroat::_modify_incoming(double amount, Vec2) {
    if (!_is_hidden_in_dark())
        return amount;
    if (_clock >= _next_dust_at) {
        _next_dust_at = _clock + 0.4;
        FxLib::dust(center(), 3);
    }
    return amount * prm("dark_take"_id);
}

void Whitethroat::_after_move(double) {
    if (WolfNight::current)
        WolfNight::current->mark_eyes(global_position() + Vec2(facing * 32, -38), 4);
}

bool Whitethroat::_all_fires_burn() const {
    return !_fires.empty() && std::ranges::all_of(_fires, [](const Ref<Campfire>& fire) { return fire && fire->lit; });
}

// Returns a dark place at some distance from the target. It prefers the direction `_angle`, and changes `_angle` if it
// chooses another one. Returns NOWHERE if it finds no dark place.
Vec2 Whitethroat::_hiding_place(Actor* target) {
    Frost* frost = Frost::current;
    double ring =
        std::clamp((frost ? frost->light_radius() * Frost::LIT : 120) + OUTSIDE, 3 * TILE, 0.9 * arena_radius);
    if (_all_fires_burn())
        return NOWHERE;
    for (double turn : TURNS) {
        Vec2 spot = target->global_position() + Vec2::from_angle(_angle + turn) * ring;
        if (spot.distance_to(arena_center) > 0.95 * arena_radius || !Combat::is_walkable(spot) ||
            (frost && frost->lit_by_fire(spot)))
            continue;
        _angle += turn;
        return spot;
    }
    return NOWHERE;
}

Vec2 Whitethroat::_circle_target(double delta, Actor* target) {
    _angle += 0.35 * delta;
    Vec2 spot = _hiding_place(target);
    if (!std::exchange(_is_cornered, !spot.finite()) && _all_fires_burn()) {
        Sfx::play("hound_yelp"_id);
        Frost::current->say("四堆火都着了 · 白喉没处躲了", 2.4, {1.0, 0.78, 0.5});
    }
    anim->pose_stretch = _is_cornered ? -2 : 0;
    if (_is_cornered || global_position().distance_to(spot) <= 6) {
        face(target->global_position());
        return {};
    }
    return dir_to(spot) * move_speed;
}

// Draws an exclamation mark above the wolf's head while it can't hide.
void Whitethroat::_draw_overlay(Canvas& canvas) {
    if (!_is_cornered)
        return;
    double y = -body_height - 14 - std::round(1 + std::sin(6 * _clock));
    for (Rect part : {Rect(-1, y, 3, 7), Rect(-1, y + 9, 3, 3)}) {
        canvas.rect(part.grow(1), {0.2, 0.1, 0.02});
        canvas.rect(part, {1.0, 0.82, 0.3});
    }
}

// --- its pack

void Whitethroat::_howl(Vec2 there) {
    set_cooldown("howl"_id, prm("howl_cd"_id));
    face(there);
    Sfx::play("hellhound_howl"_id);
    FxLib::rally(this, arena_radius * 0.5, {0.85, 0.92, 1.0});
    announce("howl"_id, HOWL, {.stretch = 2, .shivers = true}, [this] {
        _call_wolves();
        announce("recover"_id, prm("recover"_id), {}, nullptr);
    });
}

void Whitethroat::_call_wolves() {
    for (int i = int(prm("howl_count"_id)); i > 0; i--) {
        Vec2 at = arena_point(between(0, TAU), 0.85);
        for (int tries = 6; tries > 0 && Frost::current && Frost::current->in_light(at); tries--)
            at = arena_point(between(0, TAU), 0.85);
        call_minion("snow_wolf"_id, at, int(prm("howl_cap"_id)));
    }
}

// --- attacks

void Whitethroat::_crouch(Vec2 toward) {
    double length = tiles("pounce_len"_id), warn = prm("pounce_warn"_id);
    set_cooldown("pounce"_id, prm("pounce_cd"_id) * (_is_cornered ? 0.6 : 1) * between(0.9, 1.15));
    face(global_position() + toward);
    big_warning("pounce"_id);
    telegraph_line(toward, length, 1.2 * TILE, warn);
    Sfx::play("hound_growl"_id);
    announce("crouch"_id, warn, {.stretch = -4}, [=, this] {
        Sfx::play("hound_charge"_id);
        anim->pose_lean = 4;
        start_run(toward, length);
        go("pounce"_id);
        anim->pose("charge"_id);
    });
    anim->pose("crouch"_id);
}

Vec2 Whitethroat::_pounce(double delta) {
    // The wolf doesn't catch an invulnerable victim, for example a hero who leaps over it.
    bool meets = _prey && !_prey->dead && !_prey->invulnerable && run_hits(_prey);
    if (meets && hit_player(_prey, prm("pounce_damage"_id), 0, {}, "pounce"_id)) {
        end_run();
        GameFeel::shake(0.25);
        _begin_drag();
        return {};
    }
    if (Random::shared().chance(20 * delta))
        FxLib::dust(global_position(), 1);
    constexpr double LATE = 0.3;  // s: if something holds the wolf up, the pounce ends this long after its usual time
    double speed = tiles("pounce_speed"_id);
    // `delta` is already shorter while a curse slows the wolf, so only its other slows are applied here.
    if (!meets && state_t < tiles("pounce_len"_id) / speed + LATE &&
        run(delta * Actor::slow_factor(), speed, 0, 0) == RUNS)
        return run_dir() * speed;
    end_run();
    announce("recover"_id, prm("recover"_id), {.lean = 1, .pants = true}, nullptr);
    return {};
}

Vec2 Whitethroat::_direction_into_dark() const {
    Vec2 here = global_position(), from = arena_center;
    double nearest = 1e9;
    for (Campfire* fire : _fires)
        if (fire && fire->lit && fire->position().distance_to(here) < nearest) {
            nearest = fire->position().distance_to(here);
            from = fire->position();
        }
    Vec2 way = from.direction_to(here);
    return way == Vec2() ? Vec2(facing, 0) : way;
}

void Whitethroat::_begin_drag() {
    big_warning("drag"_id);
    _drag_dir = _direction_into_dark();
    _bite_in = 0;
    if (auto* hero = dynamic_cast<Player*>(_prey.get()))
        hero->paralyze(prm("drag_time"_id), {0.75, 0.82, 0.9});
    Sfx::play("hound_bite"_id);
    turn_to_move = false;
    go("drag"_id);
}

void Whitethroat::_reset_ai() {
    turn_to_move = true;
    Boss::_reset_ai();
}

Vec2 Whitethroat::_drag(double delta) {
    if (!_prey || _prey->dead || state_t >= prm("drag_time"_id)) {
        _reset_ai();
        announce("recover"_id, prm("recover"_id), {}, nullptr);
        return {};
    }
    Vec2 there = _prey->global_position(), mouth = global_position() - _drag_dir * (radius + _prey->radius);
    face(there);
    Vec2 pulled = there.move_toward(mouth, tiles("drag_speed"_id) * 1.2 * delta);
    bool at_rim = pulled.distance_to(arena_center) > arena_radius - TILE;
    if (!at_rim && Combat::is_walkable(pulled))
        _prey->set_position(pulled);
    _bite_in -= delta;
    if (_bite_in <= 0) {
        _bite_in = BITE_EVERY;
        hit_player(_prey, prm("drag_dps"_id) * BITE_EVERY, 0, {}, "drag"_id);
        FxLib::dust(there, 2);
    }
    return at_rim ? Vec2() : _drag_dir * tiles("drag_speed"_id);
}
