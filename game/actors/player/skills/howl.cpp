#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// Makes the monsters around the hero attack him for a while, except heavy ones, such as elites and bosses, and gives
// him more armour.
class Howl : public Skill {
public:
    static constexpr double SHOUT_AT = 0.12, TOTAL = 0.4;  // s

    using Skill::Skill;
    AimShape aim_shape(SkillAim) const override { return shape_self(radius_px()); }

protected:
    double _duration() const override { return TOTAL; }
    void _begin(SkillAim) override {
        player->rig->play({{SHOUT_AT, -100, {-1, -4}}});
        player->anim->pose_stretch = 1;
    }

    void _update(double) override {
        if (time_reaches(SHOUT_AT))
            _shout();
    }

private:
    void _shout() {
        recovering = true;
        player->anim->pose_stretch = 2;
        player->set_pose("howl"_id);
        double r = radius_px(), seconds = val("time"_id) * player->shout_mult();
        Sfx::play("warcry"_id, -1, 0.03);
        Sfx::play("hellhound_howl"_id, -8, 0.05);
        GameFeel::vignette({0.85, 0.3, 0.1}, 0.3);
        FxArt::shout(player, "rage"_id, r);
        player->taunt_armor(val("armor"_id), seconds);
        for (Actor* enemy : Combat::in_circle(player->global_position(), r)) {
            auto* monster = dynamic_cast<Monster*>(enemy);
            if (!monster || monster->heavy())
                continue;
            monster->taunt(player, seconds, true);
            FxArt::taunt_mark(monster);
            monster->anim->jitter(1.5, 0.3);
        }
        GameFeel::hit_stop(stop_frames(1));
        GameFeel::shake(0.35);
    }
};

}  // namespace

std::unique_ptr<Skill> make_howl(Player* player, Id id) { return std::make_unique<Howl>(player, id); }
