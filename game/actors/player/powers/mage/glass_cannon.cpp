#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"

#include <cmath>

namespace {

// Multiplies the damage of the hero's hits by a random factor, which changes every few seconds. In return, he has very
// little life (see `StatBlock::final_life()`).
class GlassCannon : public Power {
public:
    using Power::Power;
    double damage_factor() const override { return _factor(); }
    void status(std::vector<StatusEntry>& list) const override {
        list.push_back({.left = val("every"_id) - std::fmod(now(), val("every"_id)),
                        .letter = std::to_string(int(std::lround(_factor()))),
                        .color = {0.55, 0.4, 0.1}});
    }

private:
    // Computes the factor from the game time. It looks random, but stays the same for as many seconds as "every" says.
    double _factor() const {
        double draw = std::fabs(std::sin(std::floor(now() / val("every"_id)) * 12.9898) * 43758.5453);
        return val("least"_id) + (val("most"_id) - val("least"_id)) * (draw - std::floor(draw));
    }
};

}  // namespace

std::unique_ptr<Power> make_glass_cannon(Player* hero, Id id) { return std::make_unique<GlassCannon>(hero, id); }
