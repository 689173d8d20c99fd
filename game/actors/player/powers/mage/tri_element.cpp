#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/fx/fx_art.h"

namespace {

// A spell of another element than the previous one also applies the effects of the two
// other elements: burning, chill or shock.
class TriElement : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (!spell->elem)
            return;
        if (_last && _last != spell->elem) {
            _changed = spell;
            _left = val("time"_id);
            FxArt::proc(hero, "phys"_id);
        } else if (spell != _changed) {
            _left = 0;
        }
        _last = spell->elem;
    }
    void on_touch(Monster* monster, const HeroHit& hit) override {
        if (hit.source != _changed || _left <= 0)
            return;
        if (hit.elem != "fire"_id)
            hero->ignite(monster, 1);
        if (hit.elem != "cold"_id)
            monster->chill(Player::CHILL_SLOW, hero->chill_time());
        if (hit.elem != "light"_id)
            monster->shock(val("shock"_id));
    }
    void tick(double delta) override { _left = std::max(_left - delta, 0.0); }
    void on_revive() override { _left = 0; }

private:
    Id _last;
    const Skill* _changed = nullptr;
    double _left = 0;  // s
};

}  // namespace

std::unique_ptr<Power> make_tri_element(Player* hero, Id id) { return std::make_unique<TriElement>(hero, id); }
