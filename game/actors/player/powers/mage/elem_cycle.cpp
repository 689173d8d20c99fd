#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/spell.h"

namespace {

// A lightning spell deals more damage if it follows a fire spell and a cold spell, in this order.
class ElemCycle : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (!spell->elem)
            return;
        if (spell->elem == "light"_id && _before == "cold"_id && _before_that == "fire"_id) {
            hero->powers->casts.earn(spell, mult(), id);
            hero->say("轮转", {0.85, 0.8, 1}, 0);
        }
        _before_that = _before;
        _before = spell->elem;
    }

private:
    // Elements of the last spell that had one, and of the one before it.
    Id _before, _before_that;
};

}  // namespace

std::unique_ptr<Power> make_elem_cycle(Player* hero, Id id) { return std::make_unique<ElemCycle>(hero, id); }
