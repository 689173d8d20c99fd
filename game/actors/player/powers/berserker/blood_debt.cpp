#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/core/land.h"

#include <utility>

namespace {

// Part of the damage that the hero takes is delayed: he loses that life bit by bit, twice a second, during the next
// seconds. Each hit that he lands in the meantime cancels some of it.
class BloodDebt : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return _rate > 0; }
    double adjust_damage_taken(double amount) override {
        if (!worn)
            return amount;
        double later = amount * val("share"_id);
        _owed += later * std::max(hero->damage_taken_mult(), 0.01);
        _rate = std::max(_rate, _owed / val("time"_id));
        return amount - later;
    }
    void on_hit(const HeroHit& hit) override {
        if (_owed > 0 && hit.dealt > 0)
            _owed = std::max(_owed - hero->max_life * val("paid"_id), 0.0);
    }
    void tick(double delta) override {
        if (Land::here().town)  // delayed damage must not kill the hero in a town
            _owed = _due = 0;
        if (_owed <= 0 && _due <= 0) {
            _rate = 0;
            return;
        }
        double due = std::min(_owed, _rate * delta);
        _owed -= due;
        _due += due;
        _clock += delta;
        if (_owed <= 0)
            _rate = 0;
        if (_clock < LUMP && _owed > 0)
            return;
        _clock = 0;
        double pay = std::exchange(_due, 0);
        if (pay <= 0 || hero->dead)
            return;
        hero->set_death_cause("blood_debt"_id);
        hero->take_delayed_damage(pay);
        if (!hero->dead)
            hero->set_death_cause({});
    }
    void on_revive() override { _owed = _rate = _due = _clock = 0; }  // death cancels the delayed damage
    void status(std::vector<StatusEntry>& list) const override {
        if (_owed > 0)
            list.push_back({.left = _owed / std::max(_rate, 0.01), .letter = "债", .color = {0.4, 0.05, 0.08}});
    }

private:
    static constexpr double LUMP = 0.5;  // s between two losses of life
    double _owed = 0;                    // delayed damage that isn't in `_due` yet, life
    double _rate = 0;                    // life/s that moves from `_owed` to `_due`; it doesn't fall until all is paid
    double _due = 0;                     // life that he loses at the next loss
    double _clock = 0;                   // s since the last loss
};

}  // namespace

std::unique_ptr<Power> make_blood_debt(Player* hero, Id id) { return std::make_unique<BloodDebt>(hero, id); }
