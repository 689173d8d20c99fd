#include "game/actors/player/powers/power.h"

namespace {

// The hero deals more damage and walks faster, but has no armour (see `StatBlock::final_armor()`).
class BareChest : public Power {
public:
    using Power::Power;
    double damage_factor() const override { return mult(); }
    double walk_speed_factor() const override { return val("pace"_id); }
};

}  // namespace

std::unique_ptr<Power> make_bare_chest(Player* hero, Id id) { return std::make_unique<BareChest>(hero, id); }
