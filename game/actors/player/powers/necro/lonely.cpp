#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/necro/raised_dead.h"

namespace {

// Spells deal much more damage while the hero has no minions.
class Lonely : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        return hit.spell && raised_dead::alive().empty() ? val("mult"_id) : 1;
    }
};

}  // namespace

std::unique_ptr<Power> make_lonely(Player* hero, Id id) { return std::make_unique<Lonely>(hero, id); }
