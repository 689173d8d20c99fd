#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The part of the hero's casting speed that exceeds a certain value raises the damage of his lightning spells.
class SpeedOverflow : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        if (!hit.spell || hit.elem != "light"_id)
            return 1;
        double speed = 1 + (hero->mstat("cast_speed"_id) + (hero->stats->atk_speed - 1) * 100) / 100;
        return 1 + std::max(speed - val("above"_id), 0.0) * val("share"_id) * strength();
    }
};

}  // namespace

std::unique_ptr<Power> make_speed_overflow(Player* hero, Id id) { return std::make_unique<SpeedOverflow>(hero, id); }
