#include "game/actors/player/skills/spell.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"

namespace {

// Gives the hero a `ManaShield`, which absorbs damage. The amount is a multiple of his maximum mana.
class ManaShieldSkill : public Spell {
public:
    using Spell::Spell;

    void release(SkillAim) override {
        double more = player->has_effect("shield_more"_id) ? MORE_POINTS : 1;
        player->mana_shield.start(player->resource_cap() * val("mult"_id) * more, dur());
        Vec2 here = player->global_position();
        FxArt::ring(here, "cold"_id, 24);
        FxArt::flash(here, "cold"_id, 56);
        FxAtmos::swirl(here, 16, 12, "cold"_id);
        Sfx::play("mana_shield"_id, -3, 0.05);
    }

private:
    static constexpr double MORE_POINTS = 1.5;  // factor on the shield's points with the gear effect "shield_more"
};

}  // namespace

std::unique_ptr<Skill> make_mana_shield(Player* player, Id id) { return std::make_unique<ManaShieldSkill>(player, id); }
