#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/mage/storm_cloud.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/links/fx_bolt.h"
#include "game/fx/with_hero.h"

namespace {

// Creates a `StormCloud`, which follows the hero and hits enemies around him. If there is one already, its duration
// starts anew.
class Thunderstorm : public Spell {
public:
    // Factors on the range that `aim_shape()` shows, with the full and with the weak version of the gear effect
    // "storm_jump".
    static constexpr double FAR = 1.3, FAR_WEAK = 1.15;
    // With the full version, lightning that hits a shocked monster jumps to another enemy: range in px, damage factor.
    static constexpr double JUMP = 3 * TILE, JUMP_MULT = 0.4;

    using Spell::Spell;
    AimShape aim_shape(SkillAim) const override {
        double factor = player->has_effect("storm_jump"_id) ? FAR_WEAK : 1;
        if (player->full_effect("storm_jump"_id))
            factor = FAR;
        return shape_self(val("range"_id) * TILE * factor);
    }
    double time_left() const override { return _cloud ? std::max(_cloud->left, 0.0) : 0; }

    void release(SkillAim) override {
        Sfx::play("thunder_strike"_id, -6, 0.1);
        if (!_cloud || _cloud->is_freeing()) {
            auto* cloud = new StormCloud;
            cloud->skill = this;
            cloud->strike = [this](Actor* enemy) { _strike(enemy); };
            _cloud = with_hero(Combat::add_air(cloud, player->global_position()));
        }
        if (_cloud)
            _cloud->left = dur();
    }

protected:
    void _windup(SkillAim) override {
        player->rig->play({{cast_time(), -170, {0, -4}}, {cast_time() + 0.08, -160, {0, -3}}});
        player->anim->pose_stretch = 2;
        player->set_pose("raise"_id);
    }

private:
    void _strike(Actor* enemy) {
        auto* monster = dynamic_cast<Monster*>(enemy);
        bool charged = monster && monster->shock_left > 0;
        _shock(enemy, 1);
        if (!charged || !player->full_effect("storm_jump"_id))
            return;
        Actor* next = nullptr;
        for (Actor* other : Combat::in_circle(enemy->global_position(), JUMP))
            if (other != enemy && Combat::awake(other) && other->distance_to(enemy) <= JUMP &&
                (!next || other->distance_to(enemy) < next->distance_to(enemy)))
                next = other;
        if (!next)
            return;
        FxBolt::link(enemy, {}, next, 0.18);
        FxArt::zaps(next->center(), "light"_id, 1, 5);
        _shock(next, JUMP_MULT);
    }

    void _shock(Actor* enemy, double mult) {
        hit(enemy, dmg() * mult);
        if (auto* monster = dynamic_cast<Monster*>(enemy); monster && !monster->dead)
            monster->shock(val("shock"_id));
    }

    Ref<StormCloud> _cloud;
};

}  // namespace

std::unique_ptr<Skill> make_thunderstorm(Player* player, Id id) { return std::make_unique<Thunderstorm>(player, id); }
