#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {

// A slow projectile that follows its target and explodes when it hits.
class BoneSpirit : public Spell {
public:
    static constexpr double RANGE = 9, SPEED = 3.6, TURN = 3.5;  // tiles, tiles/s, rad/s
    // With the gear effect "spirit_split", the explosion is larger by this factor, and two small spirits fly on from
    // it.
    static constexpr double SPLIT_BLAST = 1.4;
    // Of the small spirits: factors on the damage and the radius, range in tiles, turning speed in rad/s.
    static constexpr double SMALL_DMG = 0.5, SMALL_RADIUS = 0.6, SMALL_RANGE = 4.5, SMALL_TURN = 4.5;

    BoneSpirit(Player* player, Id id) : Spell(player, id) { hit_heavy = true; }
    bool aims_by_drag() const override { return true; }
    AimShape aim_shape(SkillAim aim) const override {
        return shape_target(RANGE * TILE, radius_px(), RANGE * TILE / 2, 8, aim);
    }

    void release(SkillAim aim) override {
        Actor* target = pick_target(aim, RANGE * TILE);
        Vec2 dir = target ? player->global_position().direction_to(target->global_position()) : aim_direction(aim);
        if (dir == Vec2())
            dir = player->facing_dir();
        Sfx::play("bone_spirit"_id, -4, 0.08);
        for (Vec2 way : volley(dir)) {
            Projectile* spirit = shoot({.kind = Projectile::SPIRIT, .speed = SPEED, .range = RANGE, .home = target},
                                       way, [this, way](Actor* enemy, Vec2 at) { _burst(enemy, at, way); });
            spirit->turn_rate = TURN;
            spirit->rehome = true;
        }
    }

private:
    void _burst(Actor* struck, Vec2 at, Vec2 dir) {
        bool splits = player->has_effect("spirit_split"_id);
        _strike(struck, at, radius_px() * (splits ? SPLIT_BLAST : 1), 1, 12);
        FxSpell::feel(1, dir, "spirit"_id);
        if (splits)
            _split(struck, at, dir);
    }

    void _strike(Actor* struck, Vec2 at, double r, double mult, double knock) {
        FxArt::explode(at, r, "spirit"_id);
        std::vector<Actor*> targets = Combat::in_circle(at, r);
        if (std::find(targets.begin(), targets.end(), struck) == targets.end())
            targets.push_back(struck);
        Combat::smash_circle(at, r);
        for (Actor* enemy : targets)
            hit(enemy, dmg() * mult, knock);
    }

    void _split(Actor* struck, Vec2 at, Vec2 dir) {
        std::vector<Actor*> near = Combat::in_circle(at, SMALL_RANGE * TILE);
        std::erase_if(near, [&](Actor* enemy) { return enemy == struck || enemy->dead || !Combat::awake(enemy); });
        std::stable_sort(near.begin(), near.end(), [&](Actor* a, Actor* b) {
            return at.distance_to(a->global_position()) < at.distance_to(b->global_position());
        });
        for (size_t i = 0; i < 2; i++) {
            Actor* target = i < near.size() ? near[i] : nullptr;
            Vec2 way = target ? at.direction_to(target->global_position()) : dir.rotated(i ? 1 : -1);
            Projectile* small = shoot(
                {.kind = Projectile::SPIRIT, .speed = SPEED * 1.3, .range = SMALL_RANGE, .home = target, .from = at},
                way,
                [this](Actor* enemy, Vec2 there) { _strike(enemy, there, radius_px() * SMALL_RADIUS, SMALL_DMG, 6); });
            small->turn_rate = SMALL_TURN;
            small->set_scale({0.7f, 0.7f});
        }
    }
};

}  // namespace

std::unique_ptr<Skill> make_bone_spirit(Player* player, Id id) { return std::make_unique<BoneSpirit>(player, id); }
