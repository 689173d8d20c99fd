#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_body/fx_afterimage.h"
#include "game/ground/ground.h"

namespace {

// A hit on one enemy that deals much more damage if the enemy is stunned or has little life. If the hit kills the
// enemy, the cooldown ends at once.
class Execute : public Skill {
public:
    static constexpr double WINDUP = 0.2, STRIKE = 0.08, TOTAL = 0.5;  // s
    // RANGE: px within which there must be an enemy. KNOCK, LIFT: how the hit throws it: px back, px/s up.
    static constexpr double RANGE = 80, KNOCK = 10, LIFT = 60;
    static constexpr double QUAKE_RADIUS = 56, QUAKE_MULT = 0.5;
    static constexpr double CHAIN_RANGE = 128;  // px within which he jumps to the next enemy with "execute_chain"

    using Skill::Skill;
    double needs_enemy() const override { return RANGE; }
    bool aims_by_drag() const override { return true; }
    AimShape aim_shape(SkillAim aim) const override { return shape_target(RANGE, 0, RANGE, 6, aim); }

    bool is_prey(const Actor* target) const override {
        return !target->dead && (target->is_stunned() || target->life <= target->max_life * val("low"_id) / 100);
    }

protected:
    double _duration() const override { return TOTAL; }
    void _begin(SkillAim aim) override {
        _target = _pick(aim);
        _lunge = {};
        Vec2 way = _target ? _target->global_position() - player->global_position() : player->facing_dir();
        _dir = way.length() > 0.5 ? way.normalized() : player->facing_dir();
        if (_target) {
            _lunge = _dir * (std::max(way.length() - _target->radius - 0.6 * player->weapon.reach, 0.0) / STRIKE);
            if (is_prey(_target))
                FxArt::execute_mark(player, _target);
        }
        player->set_facing(_dir.x);
        player->rig->play({{WINDUP, -190, {-2, -5}}, {WINDUP + STRIKE, 90, {5, 4}}});
        player->anim->pose_lean = -2;
        player->anim->pose_stretch = 3;
        player->set_pose("raise"_id);
    }

    void _update(double) override {
        move_velocity = time >= WINDUP && time < WINDUP + STRIKE ? _lunge : Vec2();
        if (time_reaches(WINDUP + STRIKE)) {
            recovering = true;
            player->anim->pose_lean = player->anim->pose_stretch = 0;
            player->anim->kick(4, -4);
            player->set_pose("chop"_id, 0.25);
            if (_target && !_target->dead && _target->targetable())
                _strike(_target);
        }
    }

private:
    // Returns the enemy in the direction of the drag, or the hero's current target if there is none or no drag. If that
    // target isn't prey (see `is_prey()`) and the player hasn't selected it himself, the nearest prey in range is taken
    // instead, if there is any.
    Actor* _pick(SkillAim aim) const {
        if (Vec2 drag = drag_dir(aim); drag != Vec2())
            if (Actor* target = target_in_dir(drag, RANGE))
                return target;
        Actor* best = player->target_within(RANGE);
        if (!best || is_prey(best) || best == player->locked_target)
            return best;
        double least = INFINITY;
        for (Actor* enemy : Combat::in_circle(player->global_position(), RANGE))
            if (double away = enemy->distance_to(player); away < least && is_prey(enemy) && Combat::awake(enemy)) {
                least = away;
                best = enemy;
            }
        return best;
    }

    void _strike(Actor* target) {
        double mult = val("dmg"_id) / 100 * (is_prey(target) ? val("prey"_id) : 1);
        player->deal_damage(target, mult, KNOCK, _dir, LIFT);
        FxArt::execute(target, _dir, target->dead);
        GameFeel::hit_stop(stop_frames(3));
        GameFeel::shake(0.5);
        GameFeel::kick(_dir, 5);
        if (player->has_effect("execute_quake"_id))
            _quake(target, mult);
        if (!target->dead)
            return;
        cd_left = 0;
        player->gain_resource(price() * val("refund"_id) / 100);
        if (player->has_effect("execute_chain"_id))
            _jump_to_next_prey(target);
    }

    // With the gear effect "execute_chain", the hero jumps to another enemy that is prey, if one is near, and uses the
    // skill again.
    void _jump_to_next_prey(const Actor* killed) {
        Vec2 here = player->global_position();
        double reach = CHAIN_RANGE * player->effect_k("execute_chain"_id);
        Actor* next = nullptr;
        for (Actor* enemy : Combat::in_circle(here, reach)) {
            double away = enemy->distance_to(player);
            if (enemy != killed && away < reach && Combat::awake(enemy) && is_prey(enemy) &&
                !Ground::here().deadly(enemy->global_position()) && (!next || away < next->distance_to(player)))
                next = enemy;
        }
        if (!next)
            return;
        FxAfterimage::snapshot(player, FxLib::AFTERIMAGE_RAGE);
        Vec2 there = next->global_position();
        player->set_global_position(
            Combat::clamp_walkable(here, there - here.direction_to(there) * (next->radius + player->radius + 4)));
        player->request_skill(id);
    }

    void _quake(Actor* target, double mult) {
        Vec2 at = target->global_position();
        FxArt::ground_smash(at, QUAKE_RADIUS, false);
        for (Actor* enemy : Combat::in_circle(at, QUAKE_RADIUS))
            if (enemy != target) {
                player->effect_damage(enemy, player->hand_avg() * mult * QUAKE_MULT, "fx:execute_quake"_id);
                enemy->knockback(at.direction_to(enemy->global_position()), KNOCK);
            }
    }

    Ref<Actor> _target;
    Vec2 _dir, _lunge;  // `_lunge`: velocity of the step to the target, px/s
};

}  // namespace

std::unique_ptr<Skill> make_execute(Player* player, Id id) { return std::make_unique<Execute>(player, id); }
