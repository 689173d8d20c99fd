#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"

namespace {

// After a critical hit, the next hit is more likely to be critical, too. Critical hits that follow each other get a
// larger damage factor each time, up to a limit.
class CritChain : public Power {
public:
    using Power::Power;
    Vec2 crit_bonus() const override {
        return _count > 0 ? Vec2(val("chance"_id) * strength(), val("mult"_id) * _count * strength()) : Vec2();
    }
    double hit_factor(const HeroHit& hit) override {
        _count = hit.crit ? std::min(_count + 1, int(val("most"_id))) : 0;
        return 1;
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (_count > 0)
            list.push_back({.letter = "暴", .color = {0.5, 0.35, 0.1}, .count = _count});
    }

private:
    int _count = 0;
};

}  // namespace

std::unique_ptr<Power> make_crit_chain(Player* hero, Id id) { return std::make_unique<CritChain>(hero, id); }
