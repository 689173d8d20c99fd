#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/fx/links/fx_bolt.h"

namespace {

// When the hero's mana shield absorbs damage of a hit, the attacker takes part of this damage. If there is no attacker
// in range, an enemy near the hero takes it.
class ShieldThorns : public Power {
public:
    using Power::Power;
    void on_shield_absorbed(double absorbed, Actor* target) override {
        if (!target || target->dead || target->distance_to(hero) > val("range"_id))
            target = Combat::nearest(hero->global_position(), val("else_within"_id));
        if (!target || target->dead)
            return;
        FxBolt::link(hero->global_position() - Vec2(0, 12), {}, target, 0.14);
        hero->effect_damage(target, absorbed * val("share"_id), "fx:shield_thorns"_id);
    }
};

}  // namespace

std::unique_ptr<Power> make_shield_thorns(Player* hero, Id id) { return std::make_unique<ShieldThorns>(hero, id); }
