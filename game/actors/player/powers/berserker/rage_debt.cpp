#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/defs/class_defs.h"

namespace {

// He may spend rage that he hasn't got (Player::least_resource). While he owes it he strikes harder and
// nothing heals him.
class RageDebt : public Power {
public:
    using Power::Power;
    double power() const override { return hero->resource < 0 ? mult() : 1; }
    bool no_healing() const override { return hero->resource < 0; }
    std::string no_potion() const override { return hero->resource < 0 ? "欠着怒气：不能喝药" : ""; }
};

}  // namespace

std::unique_ptr<Power> make_rage_debt(Player* hero, Id id) { return std::make_unique<RageDebt>(hero, id); }
