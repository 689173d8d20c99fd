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
        if (spell->elem == "light"_id && _last == "cold"_id && _second_last == "fire"_id) {
            hero->powers->cast_factors.add(spell, mult(), id);
            hero->say("轮转", {0.85, 0.8, 1}, 0);
        }
        _second_last = _last;
        _last = spell->elem;
    }

private:
    // Elements of the last spell that had one, and of the one before it.
    Id _last, _second_last;
};

}  // namespace

std::unique_ptr<Power> make_elem_cycle(Player* hero, Id id) { return std::make_unique<ElemCycle>(hero, id); }
