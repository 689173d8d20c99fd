#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"

namespace {

// The more corpses lie around the hero, the more damage his spells deal, up to a limit.
class CorpsePile : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        if (!hit.spell)
            return 1;
        int bodies = int(Combat::corpses_near(hero->global_position(), val("radius"_id)).size());
        return 1 + val("step"_id) * strength() * std::min(bodies, int(val("most"_id)));
    }
};

}  // namespace

std::unique_ptr<Power> make_corpse_pile(Player* hero, Id id) { return std::make_unique<CorpsePile>(hero, id); }
