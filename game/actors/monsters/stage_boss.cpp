#include "game/actors/monsters/stage_boss.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/see_through.h"
#include "game/combat/kill_instantly.h"
#include "game/combat/true_damage.h"
#include "game/core/crash_trail.h"
#include "game/core/sfx.h"
#include "game/defs/monster_defs.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"

void StageBoss::_enter() {
    Boss::_enter();
    aware = true;
}

// --- entrance and death

void StageBoss::appear() {
    double seconds = prm("omen"_id, 2);
    _omen_running = true;
    hide_away(true);
    _omen(seconds);
    after(seconds, [this] {
        if (!dead)
            _arrive();
    });
}

void StageBoss::_arrive() {
    _omen_running = false;
    hide_away(false);
    set_cooldown("blow"_id, prm("first_blow"_id, 1));
    set_cooldown("skill"_id, prm("first_skill"_id, 5));
    _entrance();
}

void StageBoss::reset_fight() {
    clear_telegraphs();
    _reset_ai();
}

void StageBoss::_start_over() {
    reset_fight();
    _reset_pacing();
    set_position(home);
    life = max_life;
    phase = _next = 0;
    set_cooldown("skill"_id, prm("first_skill"_id, 5));
}

void StageBoss::_reset_ai() {
    if (_omen_running)
        return;
    if (hidden)
        hide_away(false);
    if (casting)
        end_cast();
    Boss::_reset_ai();
}

void StageBoss::_on_died() {
    _end_fight();
    _death_show();
}

void StageBoss::_repeat(double seconds, double gap, const std::function<void(double share)>& what) {
    for (double t = 0; t < seconds; t += gap)
        after(t, [this, what, share = t / seconds] { what(share); });
}

void StageBoss::_glow_up(Color color, double radius, double seconds) {
    constexpr double BRIGHT = 0.6, GOES = 0.8;  // strength; s to fade out
    auto* glow = new SoftGlow;
    glow->color = color;
    glow->radius = radius;
    glow->squash = 0.5;
    glow->strength = 0;
    Combat::add_ground(glow, global_position());
    auto shine = [glow](double strength) {
        glow->strength = strength;
        glow->queue_redraw();
    };
    glow->tween().value(0.0, BRIGHT, seconds, shine).value(BRIGHT, 0.0, GOES, shine).call([glow] {
        glow->queue_free();
    });
}

Monster* StageBoss::_add_minion(Id kind, Vec2 at) {
    Monster* one = MonsterDefs::create(kind);
    if (!one)
        return nullptr;
    one->set_position(Combat::nearest_walkable(at));
    parent()->add_child(one);
    one->set_level(level);
    one->aware = true;
    one->set_mark("paid"_id);  // its death gives no reward
    Combat::summoned.emit(one);
    return one;
}

// The boss's body is so large that it can hide the hero behind it. It becomes slightly transparent then.
void StageBoss::_frame(double delta) {
    constexpr double WIDER = 8, THIN = 0.75;  // px beyond the boss's shadow; alpha while the boss hides the hero
    SeeThrough he{std::max(radius, def.num("shadow"_id) / 2) + WIDER, body_height, THIN};
    visual->modulate.a = float(he.next_alpha(visual->modulate.a, global_position(), delta));
    _show_unhurt_hint(delta);
}

// --- fight

// If the boss can't be hurt for some seconds, shows the hint for that from his record, if there is one, and repeats it
// after a while.
void StageBoss::_show_unhurt_hint(double delta) {
    constexpr double FIRST = 2.5, AGAIN = 15;  // s until the first hint, and until each further one
    const std::string& why = def.dict("unhurt"_id).text(casting ? casting : "idle"_id);
    if (dead || _omen_running || !_is_unharmable()) {
        _unhurt = 0;
        return;
    }
    _unhurt += delta;
    if (_unhurt >= FIRST && !why.empty()) {
        _unhurt = FIRST - AGAIN;
        Combat::warned.emit(why);
    }
}

Vec2 StageBoss::_fight(double delta, Actor* target) {
    if (casting)
        return _cast(delta, target);
    if (hidden || !target)
        return {};
    int now = life <= max_life * 0.5 ? 1 : 0;
    if (life <= max_life * 0.25)
        now = 2;
    if (now > phase) {
        std::vector<Id> before = _skill_order();
        phase = now;
        if (_skill_order() != before)
            _next = 0;
    }
    std::vector<Id> order = _skill_order();
    if (auto late = std::ranges::find_if(order, [this](Id skill) { return is_overdue(skill); }); late != order.end())
        cast(*late);
    else if (is_ready("skill"_id))
        cast(order[size_t(_next)]);
    return casting ? Vec2() : _close_in(delta, target);
}

void StageBoss::cast(Id skill) {
    if (dead || casting || hidden)
        return;
    std::vector<Id> order = _skill_order();
    if (skill == order[size_t(_next)])
        _next = (_next + 1) % int(order.size());
    clear_telegraphs();
    mark_used(skill);
    casting = skill;
    CrashTrail::note(title() + "放招 " + skill.text());
    Sfx::play("enemy_warn"_id);
    go("warn"_id);
    _begin(skill);
}

void StageBoss::end_cast() {
    casting = {};
    _clean_up();
    set_cooldown("skill"_id, prm("skill_gap"_id, 7));
    set_cooldown("blow"_id, pause_after_skill);
    anim->pose_lean = anim->pose_stretch = 0;
    go("idle"_id);
}

bool StageBoss::due(double& timer, double delta, double gap) {
    timer -= delta;
    if (timer > 0)
        return false;
    timer = std::max(timer + gap, 0.0);
    return true;
}

Vec2 StageBoss::_close_in(double, Actor* target) {
    double reach = tiles("reach"_id);
    if (!in_reach(target, reach))
        return chase(target);
    Vec2 there = target->global_position();
    face(there);
    if (is_ready("blow"_id)) {
        Vec2 dir = there == global_position() ? Vec2(facing, 0) : global_position().direction_to(there);
        double windup = prm("windup"_id, 0.6);
        telegraph_cone(dir, _swing_reach(), swing_half, windup);
        part_raise(windup, -130);
        Sfx::play("blow_raise"_id);
        announce("blow"_id, windup, {.lean = -3}, [this, dir] {
            _strike(dir);
            if (pause_after_swing > 0 && !dead)
                announce("recover"_id, pause_after_swing, {}, nullptr);
        });
    }
    return {};
}

void StageBoss::_strike(Vec2 dir) {
    set_cooldown("blow"_id, prm("cooldown"_id, 1.6));
    anim->kick(8, -2);
    part_swing(80);
    sound("sfx_attack"_id);
    _cut(dir, _swing_reach());
}

void StageBoss::_cut(Vec2 dir, double r) { swing(dir, r, swing_half, prm("damage"_id, 0.1), swing_knock); }

Vec2 StageBoss::_fight_at_distance(Actor* target, Id missile) {
    constexpr double BEYOND = 2 * TILE;
    face(target->global_position());
    if (!is_ready("blow"_id) || dist_to(target) >= tiles("keep_far"_id) + BEYOND)
        return keep_distance(target, tiles("keep_near"_id), tiles("keep_far"_id));
    announce("bolt"_id, prm("bolt_windup"_id), {.stretch = 2},
             [this, target = Ref<Actor>(target), missile] { _volley(target, missile); });
    anim->pose("cast"_id);
    return {};
}

void StageBoss::_volley(Actor* target, Id missile) {
    constexpr double FAN = 0.22, HEIGHT = 30;  // rad, px
    set_cooldown("blow"_id, prm("cooldown"_id));
    if (!target || target->dead)
        return;
    face(target->global_position());
    anim->kick(-4, 0);
    sound("sfx_attack"_id);
    Vec2 aim = global_position().direction_to(target->global_position());
    for (int i : {-1, 0, 1})
        shoot(missile, aim.rotated(i * FAN), prm("bolt_speed"_id), prm("bolt_range"_id), prm("damage"_id), HEIGHT);
}

double StageBoss::take_damage(Hit hit) {
    if (hidden)
        return 0;
    if (!invulnerable || dead)
        return Boss::take_damage(hit);
    if (take_turn("boss_unharmed"_id, 400))
        Combat::damage_text(global_position() - Vec2(0, body_height + 4), "无敌", invulnerable_color);
    return 0;
}

void StageBoss::_lights_out(double seconds) {
    for (Node* child : children())
        if (auto* light = dynamic_cast<LightSource*>(child))
            light->tween().value(light->energy, 0.0, seconds, [light](double energy) { light->energy = energy; });
}

void StageBoss::hit_share(Actor* body, double share, Id cause) {
    TrueDamage::hit(body, share, cause, global_position());
}
void StageBoss::obliterate(Actor* body, Id cause) { kill_instantly(body, cause); }
