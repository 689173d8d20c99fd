#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/body_animator.h"
#include "game/combat/bone_storm.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/fx/fx_art.h"

namespace {

// When a berserker has spent a certain amount of rage, bones fly from him in all directions. Rage for the skill "fury"
// doesn't count. If no enemy is near, the bones wait until he spends rage near one.
class KingBones : public Power {
public:
    using Power::Power;
    void on_resource_spent(double amount) override {
        if (hero->cdef->id != "berserker"_id)
            return;
        double every = val("every"_id);
        _spent += amount;
        if (_spent >= every)
            _spent = _release_bones() ? _spent - every : every;
    }

private:
    static constexpr int BONES = 16;
    static constexpr double FLIGHT = 160, SPEED = 256;  // how far and how fast the bones fly: px, px/s

    bool _release_bones() {
        Vec2 here = hero->global_position();
        Actor* near = Combat::nearest(here, val("range"_id));
        if (!near || near->dead || !Combat::awake(near))
            return false;
        FxArt::ring(here, "bone"_id, 48);
        hero->anim->flash(0.12);
        Sfx::play("bone_storm"_id, -6);
        auto* storm = new BoneStorm;
        storm->height = 12;
        storm->life = FLIGHT / SPEED;
        storm->on_enemy = [me = Ref<KingBones>(this)](Actor* struck, Vec2 way) {
            if (!me || me->hero->dead)
                return;
            me->hero->effect_damage(struck, me->hero->weapon_avg() * me->val("mult"_id), "fx:king_bones"_id);
            struck->knockback(way, 8);
        };
        storm->aim_at(here, val("range"_id));
        storm->wave(here, BONES, SPEED, Random::shared().range(0, TAU));
        storm->close();
        Combat::add_air(storm, {});
        return true;
    }
    double _spent = 0;
};

}  // namespace

std::unique_ptr<Power> make_king_bones(Player* hero, Id id) { return std::make_unique<KingBones>(hero, id); }
