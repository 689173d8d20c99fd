#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero deals more damage while his life is very low.
class LastDitch : public Power {
public:
    using Power::Power;
    double damage_factor() const override { return hero->life < hero->max_life * val("below"_id) ? mult() : 1; }
};

}  // namespace

std::unique_ptr<Power> make_last_ditch(Player* hero, Id id) { return std::make_unique<LastDitch>(hero, id); }
