#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// Damages and stuns the enemies around the hero. It can also stun elites and bosses.
class WarShout : public Skill {
public:
    static constexpr double SHOUT_AT = 0.16, TOTAL = 0.45;  // s

    using Skill::Skill;
    AimShape aim_shape(SkillAim) const override { return shape_self(radius_px()); }

protected:
    double _duration() const override { return TOTAL; }
    void _begin(SkillAim) override {
        player->rig->play({{SHOUT_AT, -110, {-1, -4}}});
        player->anim->pose_lean = -1;
        player->anim->pose_stretch = 1;
    }

    void _update(double) override {
        if (time_reaches(SHOUT_AT))
            _shout();
    }

private:
    void _shout() {
        recovering = true;
        player->anim->pose_lean = 0;
        player->anim->pose_stretch = 3;
        player->set_pose("shout"_id);
        double r = radius_px();
        Vec2 here = player->global_position();
        Sfx::play("warcry"_id, -3, 0.03);
        Sfx::play("war_shout_blast"_id, 0, 0.04);
        GameFeel::flash({1, 0.95, 0.85}, 0.14);
        FxArt::shout(player, "phys"_id, r * 1.1, 2);
        FxArt::cracks(here, "stone"_id, r * 0.7, 8);
        FxArt::chunks(here, "rockbit"_id, 8, {40, 100}, {70, 130});
        FxArt::dust_ring(here, 7, r * 0.5);
        std::vector<Actor*> targets = Combat::in_circle(here, r);
        for (Actor* target : targets) {
            Vec2 away = target->global_position() - here;
            player->deal_damage(target, val("dmg"_id) / 100, 6, away.length() > 0.5 ? away.normalized() : Vec2(1, 0),
                                50);
            if (!target->dead)
                target->stun(val("stun"_id) * player->shout_mult());
        }
        GameFeel::hit_stop(stop_frames(targets.empty() ? 1 : 2));
        GameFeel::shake(0.55);
    }
};

}  // namespace

std::unique_ptr<Skill> make_war_shout(Player* player, Id id) { return std::make_unique<WarShout>(player, id); }
