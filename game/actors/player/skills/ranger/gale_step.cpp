#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/core/sfx.h"
#include "game/fx/fx_atmos.h"

namespace {

// Runs like the wind for a while, and rests a multiple of it.
class GaleStep : public ManaSkill {
public:
    static constexpr double TOTAL = 0.2;                 // s

    using ManaSkill::ManaSkill;
    double current_cooldown() const override { return val("time"_id) * val("ratio"_id); }
    AimShape aim_shape(SkillAim) const override { return shape_self(24); }

protected:
    void _begin(SkillAim) override {
        recovering = true;
        if (player->ranger)
            player->ranger->gale(val("time"_id), val("move"_id));
        player->set_pose("dash"_id, 0.25);
        Vec2 here = player->global_position();
        FxAtmos::swirl(here, 16, 12, "cold"_id);
        FxAtmos::streaks(here, 8, "wind"_id, {60, 140}, (-player->facing_dir()).angle(), 0.5);
        Sfx::play("whirl_whoosh"_id, -4, 0.1);
    }
    void _update(double) override {
        if (time >= TOTAL)
            finish();
    }
};

}  // namespace

std::unique_ptr<Skill> make_gale_step(Player* player, Id id) { return std::make_unique<GaleStep>(player, id); }
