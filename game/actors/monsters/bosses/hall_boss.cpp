#include "game/actors/monsters/bosses/hall_boss.h"

#include "game/actors/player/player.h"
#include "game/combat/delayed_blast.h"
#include "game/combat/flood_ring.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void HallBoss::_enter() {
    Boss::_enter();
    arena_center = hall().center();
    arena_radius = 7.5 * TILE;
}

Rect HallBoss::hall() const { return {home - BACK * TILE, SIZE * TILE}; }

bool HallBoss::player_in_arena() const {
    Player* hero = _player();
    return hero && hall().has(hero->global_position());
}

void HallBoss::reset_fight() {
    drain();
    Boss::reset_fight();
}

void HallBoss::_on_died() {
    drain();
    Boss::_on_died();
}

// --- the cage

void HallBoss::cage(Actor* target, bool again) {
    Player* hero = _player();
    Vec2 spot = (hero ? hero : target)->global_position();
    double warn = prm("cage_warn"_id);
    telegraph_circle(spot, tiles("cage_radius"_id), warn);
    big_warning("cage"_id);
    part_raise(warn, -130);
    Sfx::play("chant"_id, -2);
    announce("cage"_id, warn, {.stretch = 2},
             [=, this, target = Ref<Actor>(target)] { _close_cage(spot, target, again); });
}

void HallBoss::_close_cage(Vec2 spot, Actor* target, bool again) {
    double r = tiles("cage_radius"_id);
    FxLib::bone_spikes(spot, r);
    hit_circle(spot, r, prm("cage_damage"_id), 0, "cage"_id);
    Player* hero = _player();
    // The cage doesn't catch an invulnerable hero, for example one who leaps.
    bool caught = hero && !hero->invulnerable && hero->global_position().distance_to(spot) <= r + hero->radius;
    if (caught) {
        Sfx::play("bone_cage"_id);
        call_minion("bone_cage"_id, hero->global_position());
    }
    if (echo && !again && (hero || target))
        cage(target, true);
    else if (!caught)
        breathe();
}

// --- spikes

void HallBoss::spikes(Vec2 toward, int lanes, double windup) {
    big_warning("spikes"_id);
    part_raise(windup);
    announce("spike"_id, windup, {.lean = -4}, [=, this] {
        Sfx::play("bone_bolt"_id, -2);
        GameFeel::shake(0.3);
        part_swing(60);
        for (int lane = 0; lane < lanes; lane++)
            _raise_lane(toward.rotated(SPIKE_FAN * (lane - (lanes - 1) / 2.0)));
    });
}

void HallBoss::_raise_lane(Vec2 dir) {
    // Each line has its own list of victims. Close to the boss the lines overlap, and several of them can hit the same
    // actor.
    auto once = std::make_shared<RefSet<Actor>>();
    for (int i = 0; i < int(prm("spike_count"_id)); i++) {
        Vec2 at = global_position() + dir * (radius + SPIKE_STEP * (i + 1));
        if (!Combat::is_walkable(at))
            return;
        blast(at, tiles("spike_radius"_id), prm("spike_warn"_id) + SPIKE_GAP * i, prm("spike_damage"_id), "spike"_id,
              once);
    }
}

// --- the flood

void HallBoss::flood() {
    big_warning("flood"_id);
    Sfx::play("flood_rise"_id);
    Vec2 dry = Vec2(prm("flood_keep_x"_id, 14), prm("flood_keep_y"_id, 9)) * TILE;
    auto* water = new FloodRing;
    water->room = hall();
    water->final_rect = {hall().center() - dry / 2, dry};
    water->time = prm("flood_time"_id);
    water->damage_ratio = prm("flood_damage"_id) * damage_mult;
    water->level = level;
    _flood = Combat::add_ground(water, {});
    for (int i = 0; i < 8; i++)
        FxLib::splash(hall().position + hall().size * Vec2(between(0, 1), between(0, 1)));
}

void HallBoss::drain() {
    if (_flood)
        _flood->drain();
    _flood = nullptr;
}

// --- pull towards the boss

// Holds the boss in place while it pulls. Otherwise the allies that it pulls against itself could push it out of its
// hall, where nobody could reach it.
void HallBoss::_after_move(double delta) {
    if (sucking())
        set_position(_pull_position);
    else
        _pull_position = position();
    if (aware && sucking() && stun_left <= 0 && player_in_arena())
        _pull(delta, _player()->global_position());
}

void HallBoss::_pull(double delta, Vec2 hero) {
    auto due = [delta](double& left, double every) {
        left -= delta;
        if (left > 0)
            return false;
        left = every;
        return true;
    };
    if (due(_pull_sound_in, PULL_SOUND_GAP))
        Sfx::play("furnace_suck"_id);
    if (due(_embers_in, 0.15))
        FxLib::ember_puff(hero + Vec2::from_angle(between(0, TAU)) * 24, 2);
    if (echo && due(_echo_fire_in, ECHO_FIRE_EVERY))
        echo_fire(hero + Vec2::from_angle(between(0, TAU)) * (between(1, 2.5) * TILE));
    bool burns = due(_burn_in, BURN_GAP);
    for (Actor* victim : Combat::friends()) {
        victim->knockback(victim->global_position().direction_to(global_position()), tiles("suck_speed"_id) * delta);
        if (burns && dist_to(victim) <= tiles("mouth_radius"_id))
            hit_player(victim, prm("mouth_damage"_id), 0, {}, "mouth"_id);
    }
}
