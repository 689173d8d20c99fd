#include "engine/values/random.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_spell.h"

namespace {

// A projectile that flies through all enemies on its way and ignores their shields.
class BoneSpear : public Spell {
public:
    static constexpr double RANGE = 9, SPEED = 12;  // tiles, tiles/s
    // With the gear effect "spear_corpse_blast", corpses within BLAST_WIDTH px of the spear's way explode.
    static constexpr double BLAST_MULT = 0.5, BLAST_WIDTH = 12;
    // The gear effect "bone_echo" can repeat a cast after ECHO_DELAY seconds: its chance, and that of its weak version.
    static constexpr double ECHO = 0.15, ECHO_WEAK = 0.08, ECHO_DELAY = 0.18;

    BoneSpear(Player* player, Id id) : Spell(player, id) { hit_heavy = pierces = true; }
    AimShape aim_shape(SkillAim aim) const override { return dir_shape(aim, RANGE * TILE); }

    void release(SkillAim aim) override {
        std::vector<Vec2> ways = volley(aim_direction(aim, RANGE * TILE, SPEED * TILE));
        Sfx::play("bone_spear"_id, -4, 0.1);
        for (Vec2 dir : ways) {
            _throw(dir);
            if (player->has_effect("spear_corpse_blast"_id))
                _blast_bodies(dir);
        }
        double chance = (player->full_effect("bone_echo"_id) ? ECHO : ECHO_WEAK) * player->effect_k("bone_echo"_id);
        if (player->has_effect("bone_echo"_id) && Random::shared().chance(chance))
            player->later(ECHO_DELAY, [this, dir = ways.front()] {
                Sfx::play("bone_spear"_id, -8, 0.1);
                _throw(dir);
            });
    }

private:
    void _throw(Vec2 dir) {
        auto strike = [this, dir](Actor* enemy, Vec2) {
            hit(enemy, dmg(), 8);
            FxSpell::feel(0, dir);
        };
        shoot({.kind = Projectile::BONE_SPEAR, .speed = SPEED, .range = RANGE}, dir, strike)->pierce = true;
    }

    // Makes each corpse on the spear's way explode at the moment when the spear passes it.
    void _blast_bodies(Vec2 dir) {
        Vec2 here = player->global_position();
        double reach = 8;
        while (reach < RANGE * TILE && !Combat::blocks_shot(here + dir * (reach + 16)))
            reach += 16;
        for (Node2D* body : Combat::corpses_near(here, reach + BLAST_WIDTH)) {
            Vec2 way = body->global_position() - here;
            double along = std::clamp(double(way.dot(dir)), 8.0, reach);
            if ((way - dir * along).length() > BLAST_WIDTH)
                continue;
            player->later(along / (SPEED * TILE), [this, body = Ref<Node2D>(body)] {
                auto* corpse = dynamic_cast<CorpseBody*>(body.get());
                Skill* blast = player->skill("corpse_explosion"_id);
                if (corpse && corpse->has_corpse() && blast)
                    blast->explode(body, BLAST_MULT);
            });
        }
    }
};

}  // namespace

std::unique_ptr<Skill> make_bone_spear(Player* player, Id id) { return std::make_unique<BoneSpear>(player, id); }
