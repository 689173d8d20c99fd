#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"

namespace {

// Damage that the hero takes gives him rage. Rage that exceeds his maximum becomes a shield, which absorbs damage for a
// while.
class PainRagePlus : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return _shield > 0 && now() < _until; }
    double adjust_damage_taken(double amount) override {
        if (!outlasts_gear())
            return amount;
        double vulnerable = std::max(hero->damage_taken_mult(), 0.01);
        double taken = std::min(_shield, amount * vulnerable);
        _shield -= taken;
        return std::max(amount - taken / vulnerable, 0.0);
    }
    void on_hurt(double damage) override {
        if (!worn || damage <= 0)
            return;
        double gain = damage / hero->max_life * val("rage"_id) * strength();
        double room = std::max(hero->resource_cap() - hero->resource, 0.0);
        hero->gain_resource(gain);
        if (gain <= room)
            return;
        _shield = std::min(_shield + (gain - room) / val("rage"_id) * hero->max_life,
                           hero->max_life * val("shield"_id) * strength());
        _until = time_after(val("time"_id));
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (outlasts_gear())
            list.push_back({.left = seconds_until(_until), .letter = "盾", .color = {0.4, 0.3, 0.12}});
    }

private:
    double _shield = 0;  // life that the shield can still absorb
    double _until = 0;
};

}  // namespace

std::unique_ptr<Power> make_pain_rage_plus(Player* hero, Id id) { return std::make_unique<PainRagePlus>(hero, id); }
