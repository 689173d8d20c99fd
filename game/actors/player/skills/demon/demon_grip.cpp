#include "game/actors/player/skills/mana_skill.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/links/fx_beam.h"

namespace {

// Damages an enemy, pulls it to the hero, interrupts its attack and stuns it. Heavy enemies, such as elites and bosses,
// are only damaged.
class DemonGrip : public ManaSkill {
public:
    static constexpr double TOTAL = 0.32, GAP = 6;  // s; px between the enemy and the hero after the pull
    static constexpr Color GREEN{0.4, 1, 0.25}, PALE{0.9, 1, 0.75};

    using ManaSkill::ManaSkill;
    bool aims_by_drag() const override { return true; }
    double needs_enemy() const override { return _range(); }
    AimShape aim_shape(SkillAim aim) const override {
        Actor* target = pick_target(aim, _range());
        return target ? shape_ring(target->global_position(), target->radius + 4) : AimShape();
    }

protected:
    void _begin(SkillAim aim) override {
        recovering = true;
        player->set_pose("strike"_id, 0.25);
        if (Actor* target = pick_target(aim, _range()))
            _grab(target);
    }
    double _duration() const override { return TOTAL; }

private:
    double _range() const { return val("range"_id) * TILE; }

    void _grab(Actor* target) {
        Vec2 way = player->global_position() - target->global_position();
        double away = way.length();
        Vec2 pull = away > 0.5 ? way / away : Vec2(-1, 0);
        player->set_facing(-pull.x);
        for (int i = 0, count = std::clamp(int(away / 14), 3, 16); i < count; i++)
            FxAtmos::motes(target->global_position() + way * ((i + 0.5) / count), 3, 1, "toxic"_id, 0.4, 14, 10);
        FxBeam::link(player, player->center() - player->global_position(),
                     {target, target->center() - target->global_position()}, 0.3, GREEN, PALE);
        FxArt::burst(target->center(), "toxic"_id, 16);
        FxArt::flash(target->global_position(), "toxic"_id, 60);
        FxArt::spark_hit(target->center(), "toxic"_id, pull, 6);
        Sfx::play("chain_whip"_id, -4, 0.1);
        player->deal_damage(target, val("dmg"_id) / 100);
        if (target->dead)
            return;
        if (target->heavy())
            return target->anim->flash(0.2, {0.6, 1, 0.4});
        target->interrupt();
        target->yank(pull, std::max(away - (target->radius + player->radius + GAP), 0.0));
        target->stun(val("stun"_id));
        GameFeel::kick(pull, 3);
    }
};

}  // namespace

std::unique_ptr<Skill> make_demon_grip(Player* player, Id id) { return std::make_unique<DemonGrip>(player, id); }
