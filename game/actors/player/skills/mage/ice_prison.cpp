#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {

// A ring of ice around the target point. Most monsters inside can't move or attack for a while. It deals no damage, and
// fire doesn't free them.
class IcePrison : public Spell {
public:
    static constexpr double RANGE = 5 * TILE;  // px

    IcePrison(Player* player, Id id) : Spell(player, id) { cast_big = true; }
    AimShape aim_shape(SkillAim aim) const override { return point_shape(aim, RANGE, radius_px()); }

    void release(SkillAim aim) override {
        Vec2 at = aim_point(aim, RANGE);
        double r = radius_px(), longest = 0;
        GameFeel::shake(0.35);
        GameFeel::flash(FxSpell::main("cold"_id), 0.08);
        Sfx::play("ice_prison"_id, -2, 0.06);
        for (Actor* enemy : Combat::in_circle(at, r))
            if (auto* monster = dynamic_cast<Monster*>(enemy); monster && monster->imprison(dur()))
                longest = std::max(longest, monster->prison_left);
        FxArt::sigil(at, "cold"_id, r, 0.5);
        FxArt::pillars(at, r, longest > 0 ? longest : 0.5);
        FxArt::explode(at, 0.8 * r, "cold"_id);
        if (longest <= 0)
            Combat::damage_text(at - Vec2(0, 20), "没关住", {0.7, 0.85, 1});
    }
};

}  // namespace

std::unique_ptr<Skill> make_ice_prison(Player* player, Id id) { return std::make_unique<IcePrison>(player, id); }
