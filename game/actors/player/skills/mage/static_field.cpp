#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"
#include "game/fx/links/fx_bolt.h"

namespace {

// Takes a part of their current life from the enemies around the hero. It costs half of his current mana, never kills,
// and doesn't bring elites and bosses below half of their life.
class StaticField : public Spell {
public:
    static constexpr double BOSS_MULT = 0.5;   // factor on the damage to bosses
    static constexpr double FLOOR = 0.5;       // share of their life that elites and bosses keep
    static constexpr double MANA_NEED = 0.8;   // share of his maximum mana that the hero must have
    static constexpr double MANA_SPEND = 0.5;  // share of his current mana that it costs
    static constexpr int BOLTS = 8;            // largest number of bolts that are drawn

    StaticField(Player* player, Id id) : Spell(player, id) {
        cast_big = true;
        hit_fx = false;
    }
    AimShape aim_shape(SkillAim) const override { return shape_self(radius_px()); }
    bool affordable() override {
        return level() > 0 && player->has_resource(MANA_NEED * player->resource_cap() - 0.01);
    }
    void begin(SkillAim aim) override {
        Spell::begin(aim);
        player->lose_resource(MANA_SPEND * player->resource);
    }

    void release(SkillAim) override {
        Vec2 here = player->global_position();
        double r = radius_px();
        FxArt::static_field(here, r);
        FxSpell::feel(2, {}, "light"_id);
        Sfx::play("static_field"_id, -2, 0.06);
        std::vector<Actor*> targets = Combat::in_circle(here, r);
        Combat::smash_circle(here, r);
        int shown = 0;
        for (Actor* enemy : targets) {
            auto* monster = dynamic_cast<Monster*>(enemy);
            double amount = monster && monster->kind == "training_dummy"_id ? 0 : _amount(enemy, monster);
            if (amount > 0)
                player->spell_hit(enemy, amount, elem, tags, this, 0, true);
            FxArt::zaps(enemy->center(), "light"_id, 1, 5);
            if (amount > 0 && shown < BOLTS)
                FxBolt::link(FxLinkEnd(player, {0, -12}), {}, enemy, 0.16 + 0.02 * shown++);
        }
    }

protected:
    void _windup(SkillAim) override {
        player->rig->play({{cast_time(), -170, {0, -4}}, {cast_time() + 0.06, -150, {0, -3}}});
        player->anim->pose_stretch = 2;
        player->set_pose("raise"_id);
    }

private:
    double _amount(const Actor* enemy, const Monster* monster) const {
        double scale = monster ? std::max(monster->incoming_scale("light"_id), 0.01) : 1;
        double amount = enemy->life * val("pct"_id) / 100 * (monster && monster->is_boss() ? BOSS_MULT : 1);
        amount = std::min(amount, enemy->life - 1);
        if (enemy->heavy())
            amount = std::min(amount, enemy->life - enemy->max_life * FLOOR);
        return amount / scale;
    }
};

}  // namespace

std::unique_ptr<Skill> make_static_field(Player* player, Id id) { return std::make_unique<StaticField>(player, id); }
