#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/status_entry.h"

namespace {

// The more lightning spells the hero casts in quick succession, the faster he casts them, up to a limit.
class SpeedStack : public Power {
public:
    using Power::Power;
    double cast_speed_bonus() const override {
        return _running() ? std::min(val("step"_id) * _count, val("speed"_id)) * strength() : 0;
    }
    void on_cast(const Spell* spell) override {
        if (spell->elem != "light"_id)
            return;
        _count = _running() ? std::min(_count + 1, int(val("most"_id))) : 1;
        _at = now();
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (_running())
            list.push_back({.left = seconds_until(_at + val("within"_id)),
                            .letter = "疾",
                            .color = {0.3, 0.3, 0.6},
                            .count = _count});
    }

private:
    bool _running() const { return _count > 0 && seconds_since(_at) <= val("within"_id); }
    int _count = 0;
    double _at = 0;
};

}  // namespace

std::unique_ptr<Power> make_speed_stack(Player* hero, Id id) { return std::make_unique<SpeedStack>(hero, id); }
