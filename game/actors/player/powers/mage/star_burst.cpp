#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {

// Every n-th spell that has an element deals much more damage, and burns, chills and shocks its targets.
class StarBurst : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return _left > 0; }
    void on_cast(const Spell* spell) override {
        if (!worn || !spell->elem || !count_up_to(_casts, val("casts"_id)))
            return;
        _casts = 0;
        _strong_spell = spell;
        _left = val("time"_id);
        FxArt::proc(hero, "light"_id, true);
        FxSpell::burst(hero->global_position(), 20, "light"_id);
        Combat::damage_text(hero->center() - Vec2(0, 22), "门后之星", {1, 0.92, 0.7});
    }
    double hit_factor(const HeroHit& hit) override { return _is_strong_cast(hit) ? val("mult"_id) : 1; }
    void on_spell_hit(Monster* monster, const HeroHit& hit) override {
        if (!_is_strong_cast(hit))
            return;
        hero->ignite(monster, 1);
        monster->chill(Player::CHILL_SLOW, hero->chill_time());
        monster->shock(val("shock"_id));
    }
    void tick(double delta) override { _left = std::max(_left - delta, 0.0); }
    void on_revive() override { _left = 0; }

private:
    bool _is_strong_cast(const HeroHit& hit) const { return hit.source == _strong_spell && _left > 0; }
    int _casts = 0;
    const Skill* _strong_spell = nullptr;  // the spell of the latest strong cast
    double _left = 0;                      // s for which hits of that spell are still strong
};

}  // namespace

std::unique_ptr<Power> make_star_burst(Player* hero, Id id) { return std::make_unique<StarBurst>(hero, id); }
