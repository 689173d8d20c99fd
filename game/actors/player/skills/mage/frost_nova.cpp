#include "game/actors/player/skills/spell.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {

// Damages all enemies around the hero. Each of them freezes with a certain chance and is chilled otherwise, which slows
// it.
class FrostNova : public Spell {
public:
    FrostNova(Player* player, Id id) : Spell(player, id) { cast_big = true; }
    AimShape aim_shape(SkillAim) const override { return shape_self(radius_px()); }

    void release(SkillAim) override {
        Vec2 here = player->global_position();
        double r = radius_px();
        FxArt::explode(here, r, "cold"_id);
        FxArt::nova(here, r);
        FxSpell::feel(1, {}, "cold"_id);
        Sfx::play("frost_nova"_id, -2, 0.08);
        std::vector<Actor*> targets = Combat::in_circle(here, r);
        Combat::smash_circle(here, r);
        for (Actor* enemy : targets) {
            hit(enemy, dmg());
            player->try_freeze(enemy, val("chance"_id), val("freeze"_id));
        }
    }

protected:
    void _windup(SkillAim) override {
        player->rig->play({{cast_time(), -150, {-1, -3}}, {cast_time() + 0.06, 60, {2, 3}}});
        player->anim->pose_stretch = 1;
        player->set_pose("raise"_id);
    }
};

}  // namespace

std::unique_ptr<Skill> make_frost_nova(Player* player, Id id) { return std::make_unique<FrostNova>(player, id); }
