#include "game/actors/player/player.h"
#include "game/actors/player/powers/mage/lightning_count.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// After a certain number of lightning spells, a discharge damages the enemies around the hero.
class StaticCharge : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (!_lightning.due(spell, val("casts"_id)))
            return;
        Vec2 at = hero->global_position();
        double r = val("radius"_id);
        FxArt::ring(at, "light"_id, r);
        FxArt::zaps(at, "light"_id, 8, r * 0.6, 0.15);
        FxArt::flash(at, "light"_id, r, 1.2, 0.3);
        Sfx::play("thunder_strike"_id, -6, 0.1);
        GameFeel::shake(0.3);
        for (Actor* enemy : Combat::in_circle(at, r))
            if (Combat::awake(enemy))
                hero->spell_hit(enemy, hero->spell_avg() * val("mult"_id) * strength(), "light"_id, {"范围"});
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (_lightning.casts > 0)
            list.push_back({.letter = "静", .color = {0.3, 0.26, 0.55}, .count = _lightning.casts});
    }

private:
    LightningCount _lightning;
};

}  // namespace

std::unique_ptr<Power> make_static_charge(Player* hero, Id id) { return std::make_unique<StaticCharge>(hero, id); }
