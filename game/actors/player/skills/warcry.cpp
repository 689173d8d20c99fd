#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// A shout that makes the enemies around the hero take more damage for a while, and gives him rage. The gear effect
// "kill_auto_warcry" can trigger it, too, but then he gains no rage.
class Warcry : public Skill {
public:
    static constexpr double SHOUT_AT = 0.12, TOTAL = 0.4;  // s

    using Skill::Skill;
    AimShape aim_shape(SkillAim) const override { return shape_self(radius_px()); }

    void shout(bool by_itself) override {
        double r = radius_px();
        Vec2 here = player->global_position();
        if (!by_itself)
            player->gain_resource(val("rage"_id));
        for (Actor* enemy : Combat::in_circle(here, r)) {
            enemy->apply_vulnerable(val("vuln"_id) / 100, val("time"_id) * player->shout_mult());
            enemy->anim->kick(-3, -1);
            enemy->anim->jitter(1, 0.3);
            enemy->anim->flash(0.06, {1, 0.5, 0.3});
            FxArt::armor_break(enemy);
        }
        Sfx::play("warcry"_id, 0, 0.03);
        GameFeel::vignette({1, 0.2, 0.05}, 0.45);
        FxArt::shout(player, "rage"_id, r);
        FxArt::bits(player->center(), "rage"_id, "ember"_id, 18, {20, 70}, {0.5, 0.9}, 50);
        FxArt::bits(player->center(), "rage"_id, "spark"_id, 14, {90, 200}, {0.15, 0.3});
        FxArt::dust_ring(here, 6, 12);
        GameFeel::shake(0.4);
    }

protected:
    double _duration() const override { return TOTAL; }
    void _begin(SkillAim) override {
        player->rig->play({{SHOUT_AT, -95, {-1, -4}}});
        player->anim->pose_lean = -1;
        player->anim->pose_stretch = 1;
    }

    void _update(double) override {
        if (time_reaches(SHOUT_AT)) {
            recovering = true;
            player->anim->pose_stretch = 2;
            player->set_pose("roar"_id);
            shout(false);
            GameFeel::hit_stop(stop_frames(1));
        }
    }
};

}  // namespace

std::unique_ptr<Skill> make_warcry(Player* player, Id id) { return std::make_unique<Warcry>(player, id); }
