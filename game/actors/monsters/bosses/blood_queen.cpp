#include "game/actors/monsters/bosses/blood_queen.h"

#include "game/bodies/body_animator.h"
#include "game/combat/blood_pool.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void BloodQueen::_setup() {
    phase = echo ? 2 : 1;
    set_cooldown("sweep"_id, 1);
    set_cooldown("arc"_id, 2);
    set_cooldown("rain"_id, echo ? 2.5 : 3);
    set_cooldown("charge"_id, echo ? 4 : 5);
    _imps_called = invulnerable = false;
    hover = 8;
    float_amp = 2;
    walks = false;
}

void BloodQueen::_on_notice() { Sfx::play("queen_laugh"_id); }

Vec2 BloodQueen::_fight(double delta, Actor* target) {
    if (state == "charge"_id)
        return charging(delta);
    if (!target)
        return {};
    Vec2 toward = global_position().direction_to(target->global_position());
    double d = dist_to(target);
    Actor* prey = distant_target(target, 2.5 * TILE);
    face(target->global_position());
    if (phase == 1 && !_imps_called && life <= max_life * IMPS_AT && life > max_life * 0.5)
        _call_imps();
    if (phase == 1 && life <= max_life * 0.5)
        _scream();
    else if (phase == 2 && is_ready("rain"_id)) {
        set_cooldown("rain"_id, prm("rain_cd"_id) * (echo ? 0.8 : 1));
        rain(target->global_position(),
             int(Random::shared().whole(int(prm("rain_min"_id)), int(prm("rain_max"_id))) * (echo ? ECHO_RAIN : 1)) -
                 1);
    } else if (phase == 2 && is_ready("charge"_id) && prey) {
        set_cooldown("charge"_id, prm("charge_cd"_id));
        charge(global_position().direction_to(prey->global_position()));
    } else if (d <= tiles("sweep_radius"_id) * 0.8 + radius) {
        if (is_ready("sweep"_id))
            sweep(toward, "queen_slash", phase == 2 ? "sweep_cd2" : "sweep_cd");
    } else if (is_ready("arc"_id) && d > tiles("arc_min"_id))
        _throw_arc(target);
    else
        return chase(target);
    return {};
}

void BloodQueen::_throw_arc(Actor* target) {
    part_raise(ARC_WINDUP);
    announce("arc"_id, ARC_WINDUP, {.lean = -2}, [this, target = Ref<Actor>(target)] {
        set_cooldown("arc"_id, prm("arc_cd"_id));
        if (!target)
            return;
        part_swing(60);
        Sfx::play("queen_slash"_id);
        shoot("blood"_id, global_position().direction_to(target->global_position()), prm("arc_speed"_id), 10,
              prm("damage"_id), 20);
    });
}

void BloodQueen::_scream() {
    phase = 2;
    invulnerable = true;
    clear_telegraphs();
    set_tint({1.0, 0.75, 0.75});
    Sfx::play("queen_scream"_id);
    GameFeel::shake(1);
    GameFeel::flash({0.9, 0.1, 0.1}, 0.35);
    set_cooldown("rain"_id, 2.5);
    set_cooldown("charge"_id, 6);
    announce("scream"_id, SCREAM, {.shivers = true}, [this] { invulnerable = false; });
    double push = tiles("scream_push"_id);
    FxLib::rally(this, push + radius, {0.9, 0.1, 0.15});
    FxLib::blood_mist(center(), 24);
    hit_circle(global_position(), push + radius, prm("scream_damage"_id), push);
}

void BloodQueen::_call_imps() {
    _imps_called = true;
    Sfx::play("queen_laugh"_id);
    for (int i = 0; i < 4; i++) {
        Vec2 at = arena_point(PI / 4 + i * PI / 2, 0.85);
        auto* pool = new BloodPool;  // only for the look: this pool does no damage
        pool->radius = 16;
        pool->duration = 2;
        pool->damage_ratio = pool->heal_ratio = 0;
        Combat::add_ground(pool, at);
        call_minion("imp"_id, at);
    }
}
