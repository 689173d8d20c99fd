#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {

// Most monsters that die while they are frozen explode, which damages and chills the monsters around them.
class FrozenShatter : public Power {
public:
    using Power::Power;
    void on_frozen_death(Monster* monster) override {
        Vec2 at = monster->global_position();
        FxArt::shatter(monster->center(), at);
        FxSpell::burst(at, val("radius"_id), "cold"_id);
        blast(at, val("radius"_id), val("mult"_id), "cold"_id,
              [this](Monster* other) { other->chill(Player::CHILL_SLOW, hero->chill_time()); });
    }
};

}  // namespace

std::unique_ptr<Power> make_frozen_shatter(Player* hero, Id id) { return std::make_unique<FrozenShatter>(hero, id); }
