#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"
#include "game/combat/combat.h"
#include "game/fx/fx_art.h"
#include "game/fx/links/fx_bolt.h"

namespace {

// While the hero uses the skill "whirlwind", lightning hits enemies around him every few moments. With the full version
// of the effect (see `Player::full_effect()`), this happens more often and hits more enemies.
class WhirlwindChainLightning : public Power {
public:
    using Power::Power;
    void tick(double delta) override {
        if (!hero->action || hero->action->id != "whirlwind"_id) {
            _wait = 0;
            return;
        }
        if ((_wait -= delta) > 0)
            return;
        bool full = hero->full_effect(id);
        _wait = val(full ? "every"_id : "weak_every"_id) / strength();
        std::vector<Actor*> chain = Combat::in_circle(hero->global_position(), val("range"_id));
        chain.resize(std::min(chain.size(), size_t(val(full ? "targets"_id : "weak_targets"_id))));
        Vec2 from = hero->global_position() - Vec2(0, 10);
        for (Actor* enemy : chain) {
            FxBolt::link(from, {}, enemy, 0.2);
            FxArt::zaps(enemy->center(), "light"_id, 2, 6);
            from = enemy->center();
            hero->effect_damage(enemy, hero->weapon_avg() * val("mult"_id), "fx:whirlwind_chain_lightning"_id);
        }
    }

private:
    double _wait = 0;  // s until the next lightning
};

}  // namespace

std::unique_ptr<Power> make_whirlwind_chain_lightning(Player* hero, Id id) {
    return std::make_unique<WhirlwindChainLightning>(hero, id);
}
