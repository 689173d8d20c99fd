#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/burning_ground.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// The hero hits the ground. This damages and slows the enemies around him, and pulls them to him, except heavy ones,
// such as elites and bosses.
class Slam : public Skill {
public:
    static constexpr double WINDUP = 0.18, STRIKE = 0.07, TOTAL = 0.55;  // s
    static constexpr double SLOW_TIME = 2, GAP = 6;  // s; px between the hero and an enemy after the pull

    Slam(Player* player, Id id) : Skill(player, id) { glow_ready = true; }
    double full_time() const override { return TOTAL; }
    AimShape aim_shape(SkillAim) const override { return shape_self(radius_px()); }

protected:
    double _duration() const override { return TOTAL; }
    void _begin(SkillAim) override {
        _radius = radius_px();
        player->rig->play({{WINDUP, -150, {-1, -4}}, {WINDUP + STRIKE, 90, {4, 4}}});
        player->anim->pose_lean = -1;
        player->anim->pose_stretch = 2;
        player->set_pose("windup"_id);
    }

    void _update(double) override {
        if (time_reaches(WINDUP + STRIKE)) {
            recovering = true;
            player->anim->pose_lean = player->anim->pose_stretch = 0;
            player->anim->kick(3, -3);
            player->set_pose("crouch"_id, 0.3);
            _strike();
        }
    }

private:
    void _strike() {
        Vec2 here = player->global_position();
        Sfx::play("slam_pull"_id, 0, 0.05);
        Sfx::play("rock_spikes"_id, -3);
        GameFeel::flash({1, 0.95, 0.85}, 0.1);
        FxArt::ground_smash(here, _radius, false, true);
        std::vector<Actor*> targets = Combat::in_circle(here, _radius);
        Combat::smash_circle(here, _radius / 2);
        for (Actor* target : targets) {
            Vec2 way = here - target->global_position();
            double away = way.length();
            Vec2 pull = away > 0.5 ? way / away : Vec2::from_angle(Random::shared().range(0, TAU));
            player->deal_damage(target, val("dmg"_id) / 100, 0, -pull, target->heavy() ? 0 : 90);
            if (target->dead)
                continue;
            target->apply_slow(val("slow"_id) / 100, SLOW_TIME);
            if (!target->heavy())
                target->yank(pull, std::max(away - (target->radius + player->radius + GAP), 0.0));
        }
        if (player->has_effect("slam_burning_ground"_id))
            for (int k = 0; k < 3; k++) {
                auto* fire = new BurningGround;
                fire->art = "fire"_id;
                fire->damage = player->hand_avg() * 0.15;
                fire->src = src;
                Combat::add_ground(fire, here + Vec2::from_angle(TAU * k / 3 + 0.5) * 22);
            }
        GameFeel::shake(0.55);
        GameFeel::hit_stop(stop_frames(targets.empty() ? 0 : 2));
    }

    double _radius = 112;  // px; computed when the skill begins
};

}  // namespace

std::unique_ptr<Skill> make_slam(Player* player, Id id) { return std::make_unique<Slam>(player, id); }
