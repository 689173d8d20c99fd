#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero walks faster while his immolation aura is on.
class PyreStride : public Power {
public:
    using Power::Power;
    double walk_speed_factor() const override { return hero->demon && hero->demon->immolate_on ? mult() : 1; }
};

}  // namespace

std::unique_ptr<Power> make_pyre_stride(Player* hero, Id id) { return std::make_unique<PyreStride>(hero, id); }
