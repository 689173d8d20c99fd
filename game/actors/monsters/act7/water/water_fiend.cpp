#include "game/actors/monsters/act7/water/water_fiend.h"

#include "game/actors/monsters/act7/water/water_blob.h"
#include "game/actors/monsters/act7/water/water_puddle.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/looks/water_fx.h"
#include "game/fx/on_body/fx_afterimage.h"

// s that it takes to rise; s for which it then stands still; s of rest after a charge.
static constexpr double RISES = 0.5, STANDS = 0.3, PAUSE = 0.35;

// A water fiend is a `Boss` only in code. In the game it is an elite: a single hit can take all its life, its life bar
// is above its head, and it can be knocked back.
void WaterFiend::_enter() {
    LivingWater::_enter();
    hit_cap = 0;
    head_bar = !is_down;
    knockback_resist = def.num("knock_resist"_id);
}

void WaterFiend::_exit() {
    if (_puddle)
        _puddle->fade = true;
    LivingWater::_exit();
}

void WaterFiend::rise_after(double seconds) {
    set_cooldown("blow"_id, seconds + RISES + STANDS + 1);
    set_cooldown("skill"_id, seconds + prm("first_skill"_id));
    _change_solid(0, 0);
    invulnerable = true;
    announce("wells_up"_id, seconds, {}, [this] {
        Sfx::play("water_burst"_id, -8);
        _splash(40, 20);
        _change_solid(1, RISES);
        announce("forming"_id, RISES + STANDS, {}, nullptr);
        after(RISES, [this] { invulnerable = false; });
    });
}

double WaterFiend::take_damage(Hit hit) {
    return invulnerable ? StageBoss::take_damage(hit) : Monster::take_damage(hit);
}

// --- charge

void WaterFiend::cast(Id skill) {
    Player* hero = _player();
    if (hero && dist_to(hero) <= tiles("charge_dist"_id))
        StageBoss::cast(skill);
    else
        set_cooldown("skill"_id, 0.5);
}

void WaterFiend::_begin(Id) {
    _charges_left = int(prm("charge_count"_id));
    anim->flash(0.12);
    _show_bubble(true);
    _aim(_player());
}

void WaterFiend::_aim(Actor* target) {
    constexpr double STEP = 8;  // px between two points that are checked for obstacles
    Vec2 here = global_position();
    _dir = target && dist_to(target) > 1 ? here.direction_to(target->global_position()) : Vec2(facing, 0);
    set_facing(_dir.x);
    _length = 2 * STEP;
    while (_length < tiles("charge_dist"_id) && Combat::is_walkable(here + _dir * (_length + STEP + radius / 2)))
        _length += STEP;
    telegraph_line(_dir, _length + radius, 2 * (radius + 7), prm("charge_warn"_id));
    go("charge_aim"_id);
}

Vec2 WaterFiend::_cast(double delta, Actor* target) {
    if (state == "charge_aim"_id) {
        anim->pose_lean = -2;
        if (state_t < prm("charge_warn"_id))
            return {};
        _charges_left--;
        anim->pose_lean = 3;
        start_run(_dir, _length, radius);
        go("charge"_id);
        Sfx::play("water_dash"_id);
        GameFeel::shake(0.3);
    }
    if (state == "charge"_id) {
        double speed = tiles("charge_speed"_id);
        if (due(_trail, delta, 0.03)) {
            WaterFx::splash(global_position(), 5, radius, 0.8);
            if (int(state_t / 0.06) % 2)
                FxAfterimage::snapshot(this, WaterFx::LIGHT);
        }
        if (run(delta, speed, prm("charge_damage"_id), 48) == RUNS)
            return _dir * speed;
        anim->pose_lean = 0;
        WaterFx::splash(global_position() + _dir * radius, 20);
        go("charge_pause"_id);
    }
    if (state_t < PAUSE)
        return {};
    if (_charges_left > 0 && target)
        _aim(target);
    else
        end_cast();
    return {};
}

void WaterFiend::_clean_up() {
    end_run();
    LivingWater::_clean_up();
}

Vec2 WaterFiend::run_knock_dir(const Actor* struck) const {
    Vec2 side = _dir.orthogonal();
    if (side.dot(struck->global_position() - global_position()) < 0)
        side = -side;
    return side + _dir * 0.5;
}

// --- beaten

void WaterFiend::_dissolve(double seconds) {
    Sfx::play("water_burst"_id, -4);
    GameFeel::shake(0.3);
    anim->flash(0.12);
    _splash(60, 20);
    _change_solid(0, seconds);
    after(seconds, [this] {
        visual->hide();
        shadow->hide();
    });
}

void WaterFiend::die() {
    if (dead)
        return;
    if (!lord || lord->dead)
        return LivingWater::die();
    is_down = dead = true;
    life = 0;
    _clear_statuses();
    _begin_death();
    _puddle = Combat::add_ground(new WaterPuddle, global_position());
    _dissolve(0.45);
}

void WaterFiend::_on_died() {
    _clear_statuses();
    _begin_death();
    _dissolve(0.5);
    after(0.6, [this] { queue_free(); });
}

void WaterFiend::flow_to(Vec2 at, double seconds) {
    auto* blob = new WaterBlob;
    blob->from = global_position();
    blob->to = at;
    blob->time = seconds;
    Combat::add_ground(blob, blob->from);
    if (_puddle)
        _puddle->fade = true;
}
