#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero's hits deal more damage while his life is low.
class LowLifeDamage : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit&) override {
        return hero->life < hero->max_life * val("below"_id) ? val("mult"_id) : 1;
    }
};

}  // namespace

std::unique_ptr<Power> make_low_life_damage(Player* hero, Id id) { return std::make_unique<LowLifeDamage>(hero, id); }
