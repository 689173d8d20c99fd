#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// Multiplies life steal while the hero's life is low.
class LowLifeSteal : public Power {
public:
    using Power::Power;
    double life_steal_factor() const override {
        return hero->life < hero->max_life * val("below"_id) ? val("mult"_id) : 1;
    }
};

}  // namespace

std::unique_ptr<Power> make_low_life_steal(Player* hero, Id id) { return std::make_unique<LowLifeSteal>(hero, id); }
