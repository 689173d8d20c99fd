#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero gains rage when he blocks a hit.
class BlockGainRage : public Power {
public:
    using Power::Power;
    void on_block() override { hero->gain_resource(val("rage"_id)); }
};

}  // namespace

std::unique_ptr<Power> make_block_gain_rage(Player* hero, Id id) { return std::make_unique<BlockGainRage>(hero, id); }
