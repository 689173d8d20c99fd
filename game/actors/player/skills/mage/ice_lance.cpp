#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/spell.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"
#include "game/fx/in_air/fx_atmos.h"

namespace {

// A projectile that flies through all enemies on its way. It deals more damage to chilled enemies, and the most to
// frozen ones.
class IceLance : public Spell {
public:
    static constexpr double RANGE = 7, SPEED = 11;  // tiles, tiles/s
    static constexpr double TIDE_FREEZE = 1.5;  // s for which the gear effect "lance_freeze" freezes chilled enemies

    using Spell::Spell;
    AimShape aim_shape(SkillAim aim) const override { return dir_shape(aim, RANGE * TILE); }

    void release(SkillAim aim) override {
        Sfx::play("ice_lance"_id, -4, 0.1);
        Vec2 ahead = aim_direction(aim, RANGE * TILE, SPEED * TILE), hand = player->center() + ahead * 9;
        FxArt::flare(hand, "cold"_id, 16);
        FxArt::bits(hand, "cold"_id, "spark"_id, 8, {120, 260}, {0.12, 0.26}, 0, 0.5, ahead.angle());
        FxAtmos::streaks(player->global_position(), 8, "cold"_id, {140, 260}, ahead.angle(), 0.12);
        for (Vec2 dir : volley(ahead))
            shoot({.kind = Projectile::ICE, .speed = SPEED, .range = RANGE}, dir, [this](Actor* enemy, Vec2) {
                _pierce(enemy);
            })->pierce = true;
    }

private:
    void _pierce(Actor* enemy) {
        auto* monster = dynamic_cast<Monster*>(enemy);
        if (monster && monster->is_frozen()) {
            hit_heavy = true;
            hit(enemy, dmg() * val("mult"_id), 6);
            hit_heavy = false;
            FxArt::shatter(enemy->center(), enemy->global_position());
            FxArt::explode(enemy->global_position(), 16, "cold"_id, 0);
            FxSpell::feel(1, {}, "cold"_id);
        } else if (monster && monster->chill_left > 0) {
            hit(enemy, dmg() * val("chill"_id));
            if (player->has_effect("lance_freeze"_id))
                player->try_freeze(enemy, 100, TIDE_FREEZE);
        } else {
            hit(enemy, dmg());
        }
    }
};

}  // namespace

std::unique_ptr<Skill> make_ice_lance(Player* player, Id id) { return std::make_unique<IceLance>(player, id); }
