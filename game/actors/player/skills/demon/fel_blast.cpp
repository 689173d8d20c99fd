#include "engine/tree/tree.h"
#include "game/actors/monsters/training_dummy.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/links/fx_beam.h"

namespace {

// The skill "fel_blast", which the hero can only use in demon form. It steals life and strength from an enemy: the
// enemy deals less damage for a while, and the hero more.
class Overpower : public ManaSkill {
public:
    static constexpr double HEAVY_SHARE = 1.0 / 3;  // factor on all that is stolen from elites and bosses
    static constexpr double HEAL_CAP = 0.3;         // the most that it heals the hero, as a share of his maximum life
    static constexpr double TOTAL = 0.45;           // s

    using ManaSkill::ManaSkill;
    bool affordable() override { return ManaSkill::affordable() && player->demon && player->demon->form_on(); }
    double needs_enemy() const override { return _range(); }
    AimShape aim_shape(SkillAim) const override {
        Actor* target = player->target_within(_range());
        return target ? shape_ring(target->global_position(), target->radius + 4) : AimShape();
    }

protected:
    void _begin(SkillAim) override {
        recovering = true;
        player->set_pose("raise"_id, 0.3);
        if (Actor* target = player->target_within(_range()))
            _steal(target);
    }
    double _duration() const override { return TOTAL; }

private:
    double _range() const { return val("range"_id) * TILE; }

    void _steal(Actor* target) {
        double share = target->heavy() ? HEAVY_SHARE : 1, strength = val("atk"_id) / 100 * share,
               seconds = val("time"_id);
        if (auto* monster = dynamic_cast<Monster*>(target))
            _weaken(monster, strength, seconds);
        double take = TrainingDummy::life_for_pct(target) * val("life"_id) / 100 * share;
        player->effect_damage(target, take, "sk:fel_blast"_id);
        player->heal(std::min(take, HEAL_CAP * player->max_life));
        if (player->demon)
            player->demon->gain_steal(strength, seconds);
        _show(target);
    }

    void _weaken(Monster* monster, double strength, double seconds) const {
        if (monster->mark("dh_stolen_until"_id).num(-1) > tree().game_time())
            return;
        monster->damage_mult *= 1 - strength;
        monster->set_mark("dh_stolen_until"_id, tree().game_time() + seconds);
        monster->after(seconds, [monster, strength] {
            monster->damage_mult /= 1 - strength;
            monster->clear_mark("dh_stolen_until"_id);
        });
    }

    void _show(Actor* target) {
        Vec2 here = player->global_position(), way = target->global_position() - here;
        for (int i = 0, count = std::clamp(int(way.length() / 12), 3, 14); i < count; i++)
            FxAtmos::motes(here + way * ((i + 0.5) / count), 3, 1, i % 2 ? "blood"_id : "toxic"_id, 0.5, 14, 10);
        FxBeam::link(player, player->center() - here, {target, target->center() - target->global_position()}, 0.4,
                     {1, 0.15, 0.2}, {0.85, 1, 0.6});
        FxArt::burst(target->center(), "blood"_id, 14, 0, true);
        for (int i = 0; i < 3; i++)
            FxArt::wisp(target->center() + Vec2(6 * (i - 1), -4 * (i % 2)), player, "toxic"_id);
        FxArt::flash(here, "toxic"_id, 48);
        FxArt::flash(target->global_position(), "blood"_id, 40);
        target->anim->flash(0.2, {0.6, 0.2, 0.4});
        Combat::damage_text(here - Vec2(0, player->body_height + 10), "你没我强！", {0.75, 1, 0.45});
        Sfx::play("shadow_inhale"_id, -2, 0.05);
        GameFeel::shake(0.2);
    }
};

}  // namespace

std::unique_ptr<Skill> make_fel_blast(Player* player, Id id) { return std::make_unique<Overpower>(player, id); }
