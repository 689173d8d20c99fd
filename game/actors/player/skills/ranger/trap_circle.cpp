#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/combat/combat.h"

namespace {

// Places a trap: a circle on the ground that slows the enemies inside. It disappears after a while.
class TrapCircleSkill : public ManaSkill {
public:
    // FRONT: px in front of the hero, where the trap appears if the player doesn't aim.
    static constexpr double TOTAL = 0.3, FRONT = 48;

    using ManaSkill::ManaSkill;
    AimShape aim_shape(SkillAim aim) const override { return shape_ring(_point(aim), _radius()); }

protected:
    void _begin(SkillAim aim) override {
        recovering = true;
        player->set_pose("raise"_id, 0.25);
        if (player->ranger)
            player->ranger->add_trap(_point(aim), _radius(),
                                     val("slow"_id) + _mastery("slow"_id) + player->mstat("trap_slow"_id),
                                     val("time"_id) + _mastery("time"_id));
    }
    double _duration() const override { return TOTAL; }

private:
    double _mastery(Id key) const { return player->ranger ? player->ranger->pv("trap_mastery"_id, key) : 0; }
    double _radius() const { return radius_px() * (1 + _mastery("radius"_id) / 100); }
    Vec2 _point(SkillAim aim) const {
        Vec2 here = player->global_position();
        bool dragged = drag_dir(aim) != Vec2();
        return Combat::clamp_walkable(
            here, here + (dragged ? *aim * (val("range"_id) * TILE) : player->facing_dir() * FRONT));
    }
};

}  // namespace

std::unique_ptr<Skill> make_trap_circle(Player* player, Id id) { return std::make_unique<TrapCircleSkill>(player, id); }
