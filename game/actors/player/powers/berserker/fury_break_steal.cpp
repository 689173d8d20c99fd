#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// While his own armour is broken he steals life.
class FuryBreakSteal : public Power {
public:
    using Power::Power;
    double stolen() const override { return hero->armor_break_left > 0 ? val("percent"_id) : 0; }
};

}  // namespace

std::unique_ptr<Power> make_fury_break_steal(Player* hero, Id id) { return std::make_unique<FuryBreakSteal>(hero, id); }
