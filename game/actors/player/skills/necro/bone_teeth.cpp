#include "engine/values/random.h"
#include "game/actors/player/skills/spell.h"
#include "game/core/sfx.h"
#include "game/fx/fx_spell.h"

namespace {

// The necromancer's basic attack: he throws several teeth at once, which spread over a cone.
class BoneTeeth : public Spell {
public:
    static constexpr double RANGE = 4.5, SPEED = 9;  // tiles, tiles/s
    static constexpr double HALF = 0.42;             // half the angle of the cone, rad
    static constexpr double NARROW = 0.65;           // factor on that angle with the gear effect "teeth_extra"

    using Spell::Spell;
    double range_px() const override { return RANGE * TILE; }
    AimShape aim_shape(SkillAim aim) const override { return shape_cone(_direction(aim), RANGE * TILE, _half()); }

    void release(SkillAim aim) override {
        Vec2 dir = _direction(aim);
        int count =
            int(val("count"_id)) + int(player->mstat("extra_proj"_id)) + (player->has_effect("teeth_extra"_id) ? 2 : 0);
        Sfx::play("bone_teeth"_id, -6, 0.12);
        auto felt = std::make_shared<bool>(false);
        Random& random = Random::shared();
        double gap = count > 1 ? 2 * _half() / (count - 1) : 0;
        _leans_left = !_leans_left;
        double lean = 0;
        if (count % 2 == 0)
            lean = _leans_left ? -gap / 2 : gap / 2;
        for (int i = 0; i < count; i++) {
            double turn = (i - (count - 1) / 2.0) * gap + lean;
            Vec2 way = dir.rotated(turn + random.range(-0.05, 0.05));
            shoot({.kind = Projectile::TOOTH, .speed = SPEED * random.range(0.9, 1.1), .range = RANGE}, way,
                  [this, felt, way](Actor* enemy, Vec2) {
                      hit(enemy, dmg(), 3);
                      if (!std::exchange(*felt, true))
                          FxSpell::feel(0, way);
                  });
        }
    }

protected:
    double cast_time() const override { return 0.1 / player->cast_speed(); }
    double recover_time() const override { return 0.3 / player->cast_speed(); }

private:
    // With an even number of teeth, none would fly straight at the target. So the cone is turned by half the gap
    // between two teeth: to the left if this is true, otherwise to the right. It changes with each cast.
    bool _leans_left = false;
    double _half() const { return HALF * (player->has_effect("teeth_extra"_id) ? NARROW : 1); }
    Vec2 _direction(SkillAim aim) const { return aim_direction(aim, RANGE * TILE); }
};

}  // namespace

std::unique_ptr<Skill> make_bone_teeth(Player* player, Id id) { return std::make_unique<BoneTeeth>(player, id); }
