#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/defs/class_defs.h"

namespace {

// The hero may spend more rage than he has (see `Player::min_resource()`). While his rage is negative, he
// deals more damage and can't be healed.
class RageDebt : public Power {
public:
    using Power::Power;
    double damage_factor() const override { return hero->resource < 0 ? mult() : 1; }
    bool no_healing() const override { return hero->resource < 0; }
    std::string potion_refusal() const override { return hero->resource < 0 ? "欠着怒气：不能喝药" : ""; }
};

}  // namespace

std::unique_ptr<Power> make_rage_debt(Player* hero, Id id) { return std::make_unique<RageDebt>(hero, id); }
