#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/fx/fx_art.h"

namespace {

// If the hero casts a spell with another element than the one before, its hits also have the effects of the two other
// elements. Fire burns, cold chills and lightning shocks the target.
class TriElement : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (!spell->elem)
            return;
        if (_last && _last != spell->elem) {
            _changing_spell = spell;
            _left = val("time"_id);
            FxArt::proc(hero, "phys"_id);
        } else if (spell != _changing_spell) {
            _left = 0;
        }
        _last = spell->elem;
    }
    void on_spell_hit(Monster* monster, const HeroHit& hit) override {
        if (hit.source != _changing_spell || _left <= 0)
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
    Id _last;                                // element of the last spell that had one
    const Skill* _changing_spell = nullptr;  // the last spell that had another element than the one before
    double _left = 0;                        // s in which hits of that spell still have the additional effects
};

}  // namespace

std::unique_ptr<Power> make_tri_element(Player* hero, Id id) { return std::make_unique<TriElement>(hero, id); }
