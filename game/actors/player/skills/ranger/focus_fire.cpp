#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_light.h"
#include "game/fx/with_hero.h"

namespace {

// Multiplies the hero's attack speed for a few seconds.
class FocusFire : public ManaSkill {
public:
    static constexpr double TOTAL = 0.3;  // s

    using ManaSkill::ManaSkill;
    AimShape aim_shape(SkillAim) const override { return shape_self(24); }

protected:
    void _begin(SkillAim) override {
        recovering = true;
        if (player->ranger)
            player->ranger->focus(val("time"_id), val("mult"_id));
        player->set_pose("raise"_id, 0.25);
        Vec2 here = player->global_position();
        FxArt::ring(here, "rage"_id, 46);
        FxArt::ring(here, "rage"_id, 28, 4, 0.08);
        FxArt::flare(player->center() + player->facing_dir() * 9, "rage"_id, 12);
        FxArt::bits(here - Vec2(0, 6), "rage"_id, "ember"_id, 14, {10, 40}, {0.5, 1}, 60);
        FxAtmos::swirl(here, 22, 18, "rage"_id);
        FxArt::flash(here, "rage"_id, 70, 1.2);
        with_hero(FxArt::follow(player, "rage"_id, 40, 0.8, 0.15, {0, -12}, val("time"_id)));
        Sfx::play("warcry"_id, -6, 0.05);
    }
    double _duration() const override { return TOTAL; }
};

}  // namespace

std::unique_ptr<Skill> make_focus_fire(Player* player, Id id) { return std::make_unique<FocusFire>(player, id); }
