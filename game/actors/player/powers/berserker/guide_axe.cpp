#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/guide_axe.h"
#include "game/core/sfx.h"

namespace {

// After a certain number of attacks that have hit, a `GuideAxe` flies out from the hero.
class FlyingAxe : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        if (hit.spell || !_hit_limit.take() || !count_up_to(_count, val("strikes"_id)))
            return;
        _count = 0;
        Vec2 dir = hero->global_position().direction_to(hit.target->global_position());
        auto* axe = new GuideAxe;
        axe->dir = dir == Vec2() ? hero->facing_dir() : dir;
        axe->damage = hero->weapon_avg() * hero->power_mult();
        axe->src = "fx:guide_axe";
        axe->set_position(hero->position() - Vec2(0, 2));
        hero->parent()->add_child(axe);
        Sfx::play("brute_swing"_id, -6);
    }

private:
    int _count = 0;
    HitLimit _hit_limit;
};

}  // namespace

std::unique_ptr<Power> make_guide_axe(Player* hero, Id id) { return std::make_unique<FlyingAxe>(hero, id); }
