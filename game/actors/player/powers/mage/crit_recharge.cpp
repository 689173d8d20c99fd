#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/status_entry.h"

#include <utility>

namespace {

// After a critical hit by a lightning spell, the next lightning spell costs no mana.
class CritRecharge : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return _free; }
    void on_hit(const HeroHit& hit) override { _free |= worn && hit.spell && hit.crit && hit.elem == "light"_id; }
    double mana_needed(double mana, const Spell* spell) const override {
        return _free && spell->elem == "light"_id ? 0 : mana;
    }
    double mana_paid(double mana, const Spell* spell) override {
        return spell->elem == "light"_id && std::exchange(_free, false) ? 0 : mana;
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (_free)
            list.push_back({.letter = "充", .color = {0.3, 0.25, 0.55}});
    }

private:
    bool _free = false;
};

}  // namespace

std::unique_ptr<Power> make_crit_recharge(Player* hero, Id id) { return std::make_unique<CritRecharge>(hero, id); }
