#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/fx/links/fx_bolt.h"

namespace {

// Lightning hits on a frozen monster also damage the enemies nearest to it.
class IceConduct : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        Monster* monster = hit.spell && hit.elem == "light"_id ? dynamic_cast<Monster*>(hit.target) : nullptr;
        if (!monster || !monster->is_frozen())
            return;
        std::vector<Actor*> near = Combat::in_circle(monster->global_position(), val("range"_id));
        std::erase_if(near, [&](Actor* enemy) { return enemy == monster || enemy->dead || !Combat::awake(enemy); });
        std::stable_sort(near.begin(), near.end(),
                         [&](Actor* a, Actor* b) { return a->distance_to(monster) < b->distance_to(monster); });
        near.resize(std::min(near.size(), size_t(val("targets"_id))));
        for (Actor* enemy : near) {
            FxBolt::link(monster->center(), {}, enemy, 0.14);
            hero->effect_damage(enemy, hit.dealt * val("share"_id), "fx:ice_conduct"_id);
        }
    }
};

}  // namespace

std::unique_ptr<Power> make_ice_conduct(Player* hero, Id id) { return std::make_unique<IceConduct>(hero, id); }
