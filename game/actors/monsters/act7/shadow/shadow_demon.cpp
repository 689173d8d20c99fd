#include "game/actors/monsters/act7/shadow/shadow_demon.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/act7/shadow/shadow_body.h"
#include "game/actors/monsters/act7/shadow/shadow_clone.h"
#include "game/actors/monsters/act7/shadow/shadow_puddle.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/defs/skill_defs.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/looks/shadow_fx.h"
#include "game/world/lands/stages/brazier.h"
#include "game/world/lands/stages/shadow_hall.h"

using chance::from;

static constexpr double EYES_ONLY = 1.4;  // s at the end of the omen in which all fires are out

void ShadowDemon::_setup() {
    swing_knock = 12;
    _eyes = dress_in_shadow(this);
    _long_shadow = add_child(new Sprite(body->texture), 0);
    _long_shadow->centered = false;
    _long_shadow->offset = body->offset;
    _long_shadow->set_scale(Vec2(0.9, 0.45));
    _long_shadow->hide();
}

std::vector<Id> ShadowDemon::_skill_order() const {
    if (phase == 2)
        return {"tide", "clones", "snuff", "twin", "dive"};
    if (phase == 1)
        return {"tide", "snuff", "twin", "dive"};
    return {"snuff", "twin", "dive"};
}

// --- visibility

void ShadowDemon::_show_eyes(double seconds) {
    _eyes_shine = std::max(_eyes_shine, seconds);
    if (!_is_lit)
        Sfx::play("shadow_eyes"_id, -8);
}

void ShadowDemon::_set_opacity(double body_share, double eyes_share) {
    _body_alpha = body_share;
    _eyes_alpha = eyes_share;
    body->modulate.a = shadow->modulate.a = float(_body_alpha);
    _eyes->modulate.a = float(_eyes_alpha);
}

void ShadowDemon::_after_move(double delta) {
    const Brazier* fire = !hidden && ShadowHall::current ? ShadowHall::current->fire_over(global_position()) : nullptr;
    _is_lit = !hidden && (fire || !ShadowHall::current);
    _eyes_shine -= delta;
    if (!_is_lit && !hidden && due(_blink, delta, from(2, 3.5)))
        _eyes_shine = std::max(_eyes_shine, 0.45);
    double eyes = hidden ? 0 : 0.08;
    if (_is_lit || _eyes_shine > 0)
        eyes = 1;
    _set_opacity(move_toward(_body_alpha, _is_lit, 4 * delta), move_toward(_eyes_alpha, eyes, 6 * delta));
    _lay_shadow(fire);
    if (!hidden && due(_smoke, delta, 0.18) && on_screen())
        ShadowFx::smoke(global_position() - Vec2(0, from(4, 30)), 1);
}

void ShadowDemon::_lay_shadow(const Brazier* fire) {
    _long_shadow->set_visible(fire);
    if (!fire)
        return;
    Vec2 away = global_position() - fire->position();
    _long_shadow->set_rotation((away.length() < 1 ? PI / 2 : away.angle()) + PI / 2);
    _long_shadow->modulate = Color(ShadowFx::INK, 0.6 * _body_alpha);
}

// Its eyes shine before it attacks, because players can't see its body in the dark.
Vec2 ShadowDemon::_close_in(double delta, Actor* target) {
    Vec2 way = StageBoss::_close_in(delta, target);
    if (state == "blow"_id)
        _show_eyes(0.9);
    return way;
}

void ShadowDemon::_strike(Vec2 dir) {
    StageBoss::_strike(dir);
    Sfx::play("swing_heavy"_id, -2);
    Sfx::play("shadow_claw"_id, -6);
    ShadowFx::smoke(global_position() + dir * TILE, 8);
}

// --- what it remembers of the hero

static double now() { return tree().game_time(); }

void ShadowDemon::_remember_skill(const Skill* skill) {
    if (dead || !skill)
        return;
    _used_skills.push_back({now(), dynamic_cast<const Spell*>(skill) != nullptr, SkillDefs::is_basic(skill->id)});
    std::erase_if(_used_skills,
                  [this](const ShadowTwin::UsedSkill& used) { return used.at < now() - prm("twin_window"_id); });
}

// Chooses which of the hero's actions the twin repeats, at most `MOST`. Special skills are preferred; basic attacks,
// picked at regular intervals, fill the rest. They keep the order in which the hero used them. If he has used no skill
// lately, the twin makes three basic attacks.
std::vector<ShadowTwin::UsedSkill> ShadowDemon::_plan_twin(const Player* hero) const {
    constexpr size_t MOST = 8;
    constexpr double FIRST = 0.3;  // s from the moment at which the twin has risen to its first action
    std::vector<ShadowTwin::UsedSkill> plan, plain;
    for (const ShadowTwin::UsedSkill& used : _used_skills)
        if (used.at >= now() - prm("twin_window"_id))
            (used.basic ? plain : plan).push_back(used);
    plan.resize(std::min(plan.size(), MOST));
    size_t room = MOST - plan.size(), every = std::max(plain.size() / std::max(room, size_t(1)), size_t(1));
    for (size_t i = 0; i < plain.size() && plan.size() < MOST; i += every)
        plan.push_back(plain[i]);
    if (plan.empty())
        for (double at : {0.3, 1.4, 2.5})
            plan.push_back({at, dynamic_cast<const Spell*>(hero->basic) != nullptr, true});
    std::ranges::sort(plan, {}, &ShadowTwin::UsedSkill::at);
    double start = plan[0].at - FIRST;
    for (ShadowTwin::UsedSkill& used : plan)
        used.at -= start;
    return plan;
}

// --- entrance and death

// The fires go out one after the other, the farthest first. Then only two eyes are visible.
void ShadowDemon::_omen(double seconds) {
    Sfx::play("shadow_rumble"_id);
    visual->show();
    _set_opacity(0, 0);
    after(seconds - EYES_ONLY, [this] {
        _eyes_shine = 1.6;
        Sfx::play("shadow_eyes"_id);
    });
    if (!ShadowHall::current)
        return;
    ShadowHall::current->may_light = false;
    std::vector<Brazier*> fires = ShadowHall::current->fires();
    std::ranges::sort(fires, std::greater(), [this](Brazier* fire) { return distance_to(fire); });
    for (size_t i = 0; i < fires.size(); i++)
        fires[i]->after((seconds - EYES_ONLY) * double(i) / double(fires.size()), [fire = fires[i]] { fire->snuff(); });
}

void ShadowDemon::_entrance() {
    if (ShadowHall* hall = ShadowHall::current) {
        hall->may_light = true;
        hall->light_all(0.12);
    }
    if (Player* hero = _player(); hero && !hero->skill_started.connected_to(this))
        hero->skill_started.connect(this, [this](Skill* skill, SkillAim) { _remember_skill(skill); });
    ShadowFx::burst(global_position(), 64);
    Sfx::play("shadow_roar"_id);
    GameFeel::shake(0.6);
}

// All fires burn again, and their light burns it away.
void ShadowDemon::_death_show() {
    constexpr Color WARM{1, 0.85, 0.6};
    if (_twin)
        _twin->sink();
    if (ShadowHall* hall = ShadowHall::current) {
        hall->end_tide();
        hall->light_all();
    }
    _set_opacity(1, 1);
    _long_shadow->hide();
    Sfx::play("shadow_death"_id);
    GameFeel::flash(WARM, 0.4);
    GameFeel::shake(0.6);
    anim->jitter(2, 2);
    tween("end"_id)
        .wait(0.5)
        .to(2,
            [this](double t) {
                body->set_input("burn"_id, t);
                _set_opacity(1, std::clamp(1.2 - 1.25 * t, 0.0, 1.0));
                if (chance::of(0.3)) {
                    ShadowFx::smoke(global_position() - Vec2(0, from(10, body_height)), 2, 16, 40);
                    FxArt::bits(global_position() - Vec2(0, from(10, body_height)), "fire"_id, "ember"_id, 1, {10, 40},
                                {0.4, 0.8}, 30);
                }
            })
        .call([this] {
            ShadowFx::burst(global_position(), 64);
            visual->hide();
            shadow->hide();
        });
}
