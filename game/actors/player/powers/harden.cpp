#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"

namespace {

// Hits on the hero reduce the damage of the next ones, if those follow soon.
class Harden : public Power {
public:
    using Power::Power;
    double adjust_damage_taken(double amount) override {
        if (seconds_since(_at) > val("within"_id))
            _count = 0;
        amount *= 1 - val("step"_id) * strength() * _count;
        _count = std::min(_count + 1, int(val("most"_id)));
        _at = now();
        return amount;
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (double rest = val("within"_id) - seconds_since(_at); _count > 0 && rest >= 0)
            list.push_back({.left = rest, .letter = "硬", .color = {0.3, 0.3, 0.34}, .count = _count});
    }

private:
    int _count = 0;
    double _at = 0;
};

}  // namespace

std::unique_ptr<Power> make_harden(Player* hero, Id id) { return std::make_unique<Harden>(hero, id); }
