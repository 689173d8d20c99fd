#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/fx/looks/shadow_fx.h"

namespace {

// If the hero is a berserker, some attacks, chosen at random, miss him.
class ShadowDodge : public Power {
public:
    using Power::Power;
    bool evades(Vec2 from) override {
        if (hero->cdef->id != "berserker"_id || !Random::shared().chance(val("chance"_id)))
            return false;
        Vec2 side = hero->global_position().direction_to(from);
        Combat::damage_text(hero->center() - Vec2(0, 16), "闪避", ShadowFx::VIOLET);
        leave_afterimage(ShadowFx::VIOLET, (side == Vec2() ? -hero->facing_dir() : side) * 10);
        hero->anim->flash(0.08);
        Sfx::play("whirl_whoosh"_id, -10, 0.15);
        return true;
    }
};

}  // namespace

std::unique_ptr<Power> make_shadow_dodge(Player* hero, Id id) { return std::make_unique<ShadowDodge>(hero, id); }
