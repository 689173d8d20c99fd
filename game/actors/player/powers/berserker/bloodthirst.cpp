#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// Multiplies the hero's life steal, but forbids potions.
class Bloodthirst : public Power {
public:
    using Power::Power;
    double life_steal_factor() const override { return val("mult"_id); }
    std::string potion_refusal() const override { return "嗜血：不能喝药"; }
};

}  // namespace

std::unique_ptr<Power> make_bloodthirst(Player* hero, Id id) { return std::make_unique<Bloodthirst>(hero, id); }
