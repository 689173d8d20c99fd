#include "game/actors/player/skills/mage/ice_turret.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"

namespace {

// Places an `IceTurret`, which shoots by itself. If the hero already has the allowed number of turrets, the oldest
// melts.
class IceTurretSkill : public Spell {
public:
    static constexpr double RANGE = 5 * TILE;  // px
    static constexpr double SHARD_SPEED = 9;   // tiles/s

    using Spell::Spell;
    AimShape aim_shape(SkillAim aim) const override { return point_shape(aim, RANGE, 8); }

    void release(SkillAim aim) override {
        Vec2 at = aim_point(aim, RANGE);
        std::erase_if(_turrets, [](auto& turret) { return !turret || turret->is_freeing(); });
        for (size_t most = player->has_effect("turret_three"_id) ? 3 : 2; _turrets.size() >= most;
             _turrets.erase(_turrets.begin()))
            _turrets.front()->melt();
        auto* turret = new IceTurret;
        turret->skill = this;
        turret->fire = [this](Vec2 from, Actor* target) { _fire_shard(from, target); };
        turret->duration = dur();
        turret->interval = val("rate"_id);
        turret->reach = val("range"_id) * TILE;
        _turrets.push_back(Combat::add_ground(turret, at));
        FxArt::sigil(at, "cold"_id, 16);
        FxArt::ring(at, "cold"_id, 22);
        FxArt::icebits(at, 6, 8);
        FxArt::flash(at, "cold"_id, 56);
        FxAtmos::mist(at, 14, 6);
        FxAtmos::glints(at, 12, 6);
        Sfx::play("ice_turret"_id, -3, 0.08);
    }

private:
    void _fire_shard(Vec2 from, Actor* target) {
        Vec2 dir = from.direction_to(target->global_position());
        Sfx::play("ice_shard"_id, -10, 0.15);
        Projectile* shard = shoot({.kind = Projectile::ICE,
                                   .speed = SHARD_SPEED,
                                   .range = val("range"_id) + 1,
                                   .art = "p_ice_s",
                                   .from = from + dir * 4},
                                  dir, [this](Actor* enemy, Vec2) {
                                      hit(enemy, dmg());
                                      player->try_freeze(enemy, val("chance"_id), val("freeze"_id));
                                  });
        shard->pierce = player->has_effect("turret_three"_id);
    }

    std::vector<Ref<IceTurret>> _turrets;  // oldest first
};

}  // namespace

std::unique_ptr<Skill> make_ice_turret(Player* player, Id id) { return std::make_unique<IceTurretSkill>(player, id); }
