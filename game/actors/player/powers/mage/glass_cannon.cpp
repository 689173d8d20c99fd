#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"

#include <cmath>

namespace {

// Hardly any life, and all he deals is multiplied by a number that changes all the time.
class GlassCannon : public Power {
public:
    using Power::Power;
    double power() const override { return _factor(); }
    void status(std::vector<StatusEntry>& list) const override {
        list.push_back({.left = val("every"_id) - std::fmod(now(), val("every"_id)),
                        .short_ = std::to_string(int(std::lround(_factor()))),
                        .color = {0.55, 0.4, 0.1}});
    }

private:
    // Drawn anew every two seconds, the same for all hits in between.
    double _factor() const {
        double draw = std::fabs(std::sin(std::floor(now() / val("every"_id)) * 12.9898) * 43758.5453);
        return val("least"_id) + (val("most"_id) - val("least"_id)) * (draw - std::floor(draw));
    }
};

}  // namespace

std::unique_ptr<Power> make_glass_cannon(Player* hero, Id id) { return std::make_unique<GlassCannon>(hero, id); }
