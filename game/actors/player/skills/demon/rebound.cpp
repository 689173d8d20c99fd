#include "game/actors/player/demon_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/on_body/fx_afterimage.h"

namespace {

// The hero disappears, reappears behind an enemy and hits it. The hit makes the scars explode that his other skills
// have put on this enemy (see `DemonKit`).
class Rebound : public ManaSkill {
public:
    // Seconds for which he is invisible, from then until he hits, and after the hit.
    static constexpr double HIDE = 0.12, STRIKE = 0.08, RECOVER = 0.22;
    // BEHIND: px between the enemy and the point behind it where he reappears. KNOCK: px that the hit pushes it away.
    static constexpr double BEHIND = 10, KNOCK = 16;

    using ManaSkill::ManaSkill;
    bool aims_by_drag() const override { return true; }
    bool steering() const override { return active && !recovering; }
    bool can_use() override { return ManaSkill::can_use() && !player->caged; }
    double needs_enemy() const override { return _range(); }
    AimShape aim_shape(SkillAim aim) const override {
        Actor* target = pick_target(aim, _range());
        return target ? shape_ring(target->global_position(), target->radius + 4) : AimShape();
    }

protected:
    void _begin(SkillAim aim) override {
        _target = pick_target(aim, _range());
        _hidden = false;
        recovering = !_target;
        if (!_target)
            return;
        Vec2 here = player->global_position(), there = _target->global_position();
        _dir = here.distance_to(there) > 1 ? here.direction_to(there) : player->facing_dir();
        _end_point = Combat::clamp_walkable(there, there + _dir * (_target->radius + BEHIND));
        if (player->demon) {
            player->demon->blink(0.3);
            player->demon->on_blink(here, _end_point);
        }
        FxAfterimage::snapshot(player, DemonKit::BLINK_COLOR);
        FxAtmos::smoke(here, 10, 6, 0.4, FxAtmos::HAZE["toxic"_id]);
        Sfx::play("nun_blink"_id, -4, 0.1);
        player->visual->hide();
        _hidden = true;
    }

    void _update(double) override {
        if (_target.was_set() && time_reaches(HIDE)) {
            _appear();
            player->set_facing(-_dir.x);
            player->set_pose("windup"_id, STRIKE);
            FxAtmos::smoke(_end_point, 8, 4, 0.3, FxAtmos::HAZE["toxic"_id]);
        }
        if (_target.was_set() && time_reaches(HIDE + STRIKE)) {
            recovering = true;
            player->set_pose("strike"_id, 0.2);
            if (_target && !_target->dead)
                _strike(_target);
        }
        if (time >= (_target.was_set() ? HIDE + STRIKE : 0) + RECOVER)
            finish();
    }

    void _end() override { _appear(); }

private:
    double _range() const { return val("range"_id) * TILE; }

    void _appear() {
        if (!std::exchange(_hidden, false))
            return;
        player->visual->show();
        player->set_global_position(_end_point);
    }

    void _strike(Actor* target) {
        bool form = player->demon && player->demon->form_on();
        double mult = val("dmg"_id) / 100 * (form ? val("form_mult"_id) : 1);
        Vec2 at = target->global_position();
        player->deal_damage(target, mult, KNOCK, -_dir);
        FxArt::melee_hit(target, -_dir, true, "toxic"_id);
        FxArt::slash(player->center(), -_dir, true, "toxic"_id);
        Sfx::play("shadow_claw"_id, -2, 0.08);
        GameFeel::hit_stop(stop_frames(2));
        GameFeel::kick(-_dir, 3);
        if (form)
            _blast(target, at, mult);
        if (player->demon && !target->dead)
            player->demon->detonate(target);
    }

    void _blast(Actor* target, Vec2 at, double mult) {
        double r = radius_px("form_radius"_id);
        for (Actor* enemy : Combat::in_circle(at, r))
            if (enemy != target && !enemy->dead && Combat::awake(enemy))
                player->deal_damage(enemy, mult, 30, at.direction_to(enemy->global_position()));
        FxArt::explode(at, r, "toxic"_id, 2);
        FxArt::ring(at, "toxic"_id, r * 1.2);
        FxAtmos::smoke(at, r * 0.5, 8, 0.6, FxAtmos::HAZE["toxic"_id]);
        FxArt::flash(at, "toxic"_id, r * 1.4);
        GameFeel::shake(0.55);
        GameFeel::flash({0.6, 1, 0.4}, 0.14);
        Sfx::play("shadow_burst"_id, 0, 0.05);
    }

    Ref<Actor> _target;
    Vec2 _dir;  // direction from where he stood to the enemy
    Vec2 _end_point;
    bool _hidden = false;  // true while he is invisible and still has to be moved to `_end_point`
};

}  // namespace

std::unique_ptr<Skill> make_rebound(Player* player, Id id) { return std::make_unique<Rebound>(player, id); }
