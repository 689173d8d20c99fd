#include "game/actors/player/skills/spell.h"
#include "game/core/sfx.h"
#include "game/fx/fx_spell.h"

namespace {

// The mage's basic attack: a projectile that follows its target and gives some mana back when it deals damage.
class MagicBolt : public Spell {
public:
    static constexpr double RANGE = 7, SPEED = 8.5;  // tiles, tiles/s

    using Spell::Spell;
    AimShape aim_shape(SkillAim aim) const override {
        return drag_dir(aim) == Vec2() ? shape_target(RANGE * TILE, 0, RANGE * TILE) : dir_shape(aim, RANGE * TILE);
    }

    void release(SkillAim aim) override {
        Vec2 here = player->global_position(), dir = drag_dir(aim);
        Actor* target = dir == Vec2() ? player->target_within(RANGE * TILE) : target_in_dir(dir, RANGE * TILE);
        if (dir == Vec2())
            dir = target ? here.direction_to(target->global_position()) : player->aim_dir();
        if (dir == Vec2())
            dir = player->facing_dir();
        Sfx::play("magic_bolt"_id, -6, 0.12);
        for (Vec2 way : volley(dir))
            shoot({.kind = Projectile::MAGIC, .speed = SPEED, .range = RANGE, .home = target}, way,
                  [this](Actor* enemy, Vec2) { _hit(enemy); });
    }

protected:
    double cast_time() const override { return 0.12 / player->cast_speed(); }
    double recover_time() const override { return 0.3 / player->cast_speed(); }

private:
    void _hit(Actor* enemy) {
        if (hit(enemy, dmg(), 3) <= 0)
            return;
        player->gain_resource(player->mana_points(val("mana"_id)));
        if (player->has_effect("bolt_ignite"_id))
            player->ignite(enemy, 1);
        FxSpell::feel(0, player->global_position().direction_to(enemy->global_position()));
    }
};

}  // namespace

std::unique_ptr<Skill> make_magic_bolt(Player* player, Id id) { return std::make_unique<MagicBolt>(player, id); }
