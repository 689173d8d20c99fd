#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// Weapon hits deal more damage while the hero's rage is full.
class FullRageDamage : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        return !hit.spell && hero->resource >= hero->resource_cap() - 0.5 ? val("mult"_id) : 1;
    }
};

}  // namespace

std::unique_ptr<Power> make_full_rage_damage(Player* hero, Id id) { return std::make_unique<FullRageDamage>(hero, id); }
