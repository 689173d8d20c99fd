#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_atmos.h"

namespace {

// For a few seconds the bow is three times as fast.
class FocusFire : public ManaSkill {
public:
    static constexpr double TOTAL = 0.3;                 // s

    using ManaSkill::ManaSkill;
    AimShape aim_shape(SkillAim) const override { return shape_self(24); }

protected:
    void _begin(SkillAim) override {
        recovering = true;
        if (player->ranger)
            player->ranger->focus(val("time"_id), val("mult"_id));
        player->set_pose("raise"_id, 0.25);
        FxArt::flash(player->global_position(), "rage"_id, 56);
        FxAtmos::swirl(player->global_position(), 18, 14, "rage"_id);
        Sfx::play("warcry"_id, -6, 0.05);
    }
    void _update(double) override {
        if (time >= TOTAL)
            finish();
    }
};

}  // namespace

std::unique_ptr<Skill> make_focus_fire(Player* player, Id id) { return std::make_unique<FocusFire>(player, id); }
