#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/damage_source.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_light.h"
#include "game/fx/with_hero.h"

namespace {
constexpr double BIG_HEIGHT = 44, BIG_SHADOW = 26;  // px, height and shadow width of the demon form
constexpr double END_BLAST_MULT = 5, END_BLAST_R = 96;
constexpr double SHELL_R = 96, SHELL_MULT = 2, SHELL_PUSH = 48, SHELL_STUN = 1, SHELL_CUT = 0.2, SHELL_CUT_MAX = 0.5;

Texture big(const std::string& pose, const Texture& fallback) {
    std::string path = "assets/placeholder/characters/demon_big" + pose + ".png";
    return Texture::exists(path) ? Texture::load(path) : fallback;
}

Vec2 away_from(Vec2 center, const Actor* enemy) {
    Vec2 away = enemy->global_position() - center;
    return away.length() > 1 ? away.normalized() : Vec2(1, 0);
}

// A sword that floats above the shoulder of the demon form and attacks enemies by itself.
class DemonSword : public Sprite {
public:
    explicit DemonSword(DemonKit* kit) : Sprite("assets/placeholder/characters/seven_sins.png"), _kit(kit) { z = 1; }

private:
    static constexpr double GAP = 0.9, RANGE = 160, MULT = 0.6, FLY = 0.12, BACK = 0.22;
    enum Phase : uint8_t { HOVER, OUT, HOME };

    void _frame(double delta) override {
        if (!_kit || _kit->hero->dead || !_kit->form_on())
            return queue_free();
        Player* hero = _kit->hero;
        _clock += delta;
        Vec2 home = hero->global_position() + Vec2(-20 * hero->facing, -56 + 2 * std::sin(3 * _clock));
        if (_phase == HOVER) {
            set_global_position(global_position().lerp(home, std::min(10 * delta, 1.0)).round());
            double turn = std::remainder(PI / 2 - 0.5 * hero->facing - rotation(), TAU);
            set_rotation(rotation() + turn * std::min(8 * delta, 1.0));
            if ((_wait -= delta) > 0)
                return;
            _wait = GAP;
            _target = nullptr;
            for (Actor* enemy : Combat::in_circle(hero->global_position(), RANGE))
                if (double away = enemy->distance_to(hero);
                    away < RANGE && Combat::awake(enemy) && (!_target || away < _target->distance_to(hero)))
                    _target = enemy;
            if (_target)
                _go(OUT);
        } else if (_phase == OUT) {
            // The target isn't in the tree if, for example, the hero has travelled.
            if (!_target || _target->dead || !_target->in_tree())
                return _go(HOME);
            set_rotation((_target->center() - _from).angle());
            set_global_position(_from.lerp(_target->center(), std::min(_clock / FLY, 1.0)));
            if (_clock < FLY)
                return;
            Vec2 way = _target->center() - _from;
            Vec2 dir = way.length() > 1 ? way.normalized() : Vec2(1, 0);
            {
                DamageSource now(hero, "sk:metamorph"_id);
                hero->deal_damage(_target, MULT, 4, dir);
            }
            FxArt::slash(_target->center(), dir, false, "toxic"_id, Random::shared().chance(0.5));
            FxArt::spark_hit(_target->center(), "toxic"_id, dir, 3);
            Sfx::play("shadow_claw"_id, -10, 0.2);
            _go(HOME);
        } else {
            set_global_position(_from.lerp(home, std::min(_clock / BACK, 1.0)));
            if (_clock >= BACK)
                _go(HOVER);
        }
    }
    void _go(Phase phase) {
        _phase = phase;
        _from = global_position();
        _clock = 0;
    }
    Ref<DemonKit> _kit;
    Ref<Actor> _target;
    Phase _phase = HOVER;
    double _wait = 0.5, _clock = 0;
    Vec2 _from;
};
}  // namespace

double DemonKit::form_mult() const {
    if (!form_on())
        return 1;
    const Skill* form = hero->skill("metamorph"_id);
    return form ? form->val("mult"_id) : 3;
}

// Replaces the hero's textures. The offset keeps his feet in the same place.
void DemonKit::_set_textures(const Texture& base, const std::unordered_map<Id, Texture>& poses) {
    hero->anim->poses = poses;
    hero->anim->set_base(base);
    hero->body->offset = {-(base.width() / 2), -base.height()};
}

void DemonKit::start_form(double seconds) {
    if (form_on()) {
        form_left = seconds;
        return;
    }
    form_left = seconds;
    if (hero->has_effect("form_shell"_id))
        _shell_burst();
    _form_extension = 0;
    _human_poses = hero->anim->poses;
    _human_base = Texture::load(hero->cdef->texture());
    _human_back = std::exchange(hero->anim->back, {});
    Texture base = big("", _human_base);
    std::unordered_map<Id, Texture> poses;
    for (auto& [pose, texture] : _human_poses)
        poses[pose] = big("_" + pose.text(), base);
    _set_textures(base, poses);
    _human_height = hero->body_height;
    _human_art = hero->anim->art_height;
    _human_shadow = hero->shadow->width;
    hero->body_height = BIG_HEIGHT;
    hero->anim->set_art_height(BIG_HEIGHT);
    hero->shadow->width = BIG_SHADOW;
    hero->shadow->queue_redraw();
    hero->rig->hide();
    hero->rig->hide_shield = true;
    hero->rig->refresh_shield();
    _form_light = with_hero(FxArt::follow(hero, "toxic"_id, 64, 0.75, 0.25, {0, -20}));
    _sword = with_hero(Combat::add_air(new DemonSword(this), hero->global_position() + Vec2(-20, -56)));
}

void DemonKit::end_form(bool natural) {
    if (Skill* form = hero->skill("metamorph"_id); form && form->level() > 0)
        form->cd_left = std::max(form->cd_left, form->gap_after());
    bool here = hero->in_tree() && !hero->dead;
    if (natural && here && hero->has_effect("form_end_blast"_id))
        _end_blast();
    hero->anim->back = _human_back;
    _set_textures(_human_base, _human_poses);
    if (_human_height > 0) {
        hero->body_height = _human_height;
        hero->anim->set_art_height(_human_art);
        hero->shadow->width = _human_shadow;
        hero->shadow->queue_redraw();
    }
    hero->rig->hide_shield = false;
    hero->rig->set_visible(!hero->dead);
    hero->rig->refresh_shield();
    if (_form_light)
        _form_light->stop();
    if (_sword)
        _sword->queue_free();
    if (here) {
        FxAtmos::smoke(hero->global_position(), 14, 8, 0.6, FxAtmos::HAZE["toxic"_id]);
        FxArt::flash(hero->global_position(), "toxic"_id, 40);
    }
}

void DemonKit::_end_blast() {
    Vec2 at = hero->global_position();
    FxArt::explode(at, 57.6, "toxic"_id, 2);
    FxArt::ring(at, "toxic"_id, END_BLAST_R);
    GameFeel::shake(0.3);
    Sfx::play("shadow_burst"_id, -3, 0.05);
    DamageSource now(hero, "fx:form_end_blast"_id);
    for (Actor* enemy : Combat::in_circle(at, END_BLAST_R))
        if (Combat::awake(enemy))
            hero->deal_damage(enemy, END_BLAST_MULT * hero->effect_k("form_end_blast"_id), 30, away_from(at, enemy));
}

void DemonKit::_shell_burst() {
    Vec2 at = hero->global_position();
    double k = hero->effect_k("form_shell"_id);
    FxArt::ring(at, "toxic"_id, SHELL_R);
    FxArt::flash(at, "toxic"_id, SHELL_R * 0.8);
    FxArt::cracks(at, "stone"_id, SHELL_R * 0.6);
    FxAtmos::motes(at, 40, 12, "toxic"_id);
    GameFeel::shake(0.3);
    Sfx::play("demon_fireball_hit"_id, -4, 0.1);
    for (Actor* enemy : Combat::in_circle(at, SHELL_R)) {
        if (!Combat::awake(enemy))
            continue;
        hero->effect_damage(enemy, hero->hand_avg() * SHELL_MULT * form_mult(), "fx:form_shell"_id);
        if (enemy->dead)
            continue;
        enemy->knockback(away_from(at, enemy), SHELL_PUSH * k);
        if (!enemy->heavy())
            enemy->stun(SHELL_STUN * k);
    }
}

double DemonKit::hurt_mult() const {
    return form_on() && hero->has_effect("form_shell"_id)
               ? 1 - std::min(SHELL_CUT * hero->effect_k("form_shell"_id), SHELL_CUT_MAX)
               : 1;
}
