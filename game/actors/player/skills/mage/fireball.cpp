#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/spell.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {

// A ball of fire that explodes when it hits an enemy. The explosion damages and ignites the enemies in its radius.
class Fireball : public Spell {
public:
    static constexpr double RANGE = 8, SPEED = 7.5;  // tiles, tiles/s
    // With the gear effect "demon_fireball", every fifth cast throws a giant fireball. GIANT_BURN: stacks of burning
    // that it adds. A normal fireball adds HOT_BURN stacks if the enemy is already burning, otherwise one.
    static constexpr int GIANT_EVERY = 5, GIANT_BURN = 3, HOT_BURN = 2;
    static constexpr double GIANT_SPEED = 5.5, GIANT_SIZE = 2;

    using Spell::Spell;
    AimShape aim_shape(SkillAim aim) const override {
        Actor* target = drag_dir(aim) == Vec2() ? player->target_within(RANGE * TILE) : nullptr;
        return target ? shape_ring(target->global_position(), radius_px()) : dir_shape(aim, RANGE * TILE);
    }

    void release(SkillAim aim) override {
        bool giant = player->has_effect("demon_fireball"_id) && ++_casts % GIANT_EVERY == 0;
        Sfx::play("fireball_cast"_id, giant ? 2 : -3, 0.1);
        if (giant) {
            Sfx::play("demon_fireball_cast"_id, -4, 0.05);
            FxArt::flash(player->center(), "fire"_id, 30);
        }
        for (Vec2 dir : volley(aim_direction(aim, RANGE * TILE, SPEED * TILE))) {
            Projectile* ball =
                shoot({.kind = Projectile::FIREBALL, .speed = giant ? GIANT_SPEED : SPEED, .range = RANGE}, dir,
                      [this, giant](Actor* enemy, Vec2 at) { _burst(enemy, at, giant); });
            if (giant) {
                ball->set_scale({GIANT_SIZE, GIANT_SIZE});
                ball->hit_radius *= 2.5;
            }
        }
    }

private:
    void _burst(Actor* struck, Vec2 at, bool giant) {
        double r = radius_px() * (giant ? GIANT_SIZE : 1);
        FxArt::explode(at, r, "fire"_id, giant ? 3 : 1);
        FxSpell::feel(giant ? 3 : 1, {}, "fire"_id);
        if (giant) {
            GameFeel::shake(0.5);
            FxArt::ring(at, "fire"_id, r * 1.4);
        }
        std::vector<Actor*> targets = Combat::in_circle(at, r);
        if (std::find(targets.begin(), targets.end(), struck) == targets.end())
            targets.push_back(struck);
        Combat::smash_circle(at, r);
        for (Actor* enemy : targets) {
            auto* monster = dynamic_cast<Monster*>(enemy);
            bool burning = monster && monster->burn_stacks > 0 && monster->burn_left > 0;
            hit(enemy, dmg() * (giant ? 2 : 1), giant ? 18 : 10);
            int stacks = burning ? HOT_BURN : 1;
            player->ignite(enemy, giant ? GIANT_BURN : stacks);
        }
    }

    int _casts = 0;  // casts so far with the gear effect "demon_fireball"
};

}  // namespace

std::unique_ptr<Skill> make_fireball(Player* player, Id id) { return std::make_unique<Fireball>(player, id); }
