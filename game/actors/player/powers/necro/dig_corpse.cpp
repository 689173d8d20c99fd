#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/bone_pile.h"
#include "game/combat/combat.h"
#include "game/core/progression.h"
#include "game/fx/fx_art.h"

namespace {

// If there is no corpse near the hero during a fight, a pile of bones appears, which his skills can use like a corpse.
class DigCorpse : public Power {
public:
    using Power::Power;
    void tick(double delta) override {
        if (Land::here().town || hero->since_combat() > IN_FIGHT) {
            _wait = val("every"_id);
            return;
        }
        if ((_wait -= delta) > 0)
            return;
        _wait = val("every"_id);
        Vec2 here = hero->global_position();
        if (!Combat::corpses_near(here, val("range"_id)).empty())
            return;
        Vec2 at = Combat::clamp_walkable(here, here + Vec2(hero->facing * 14, 6));
        auto* pile = new BonePile;
        pile->life = val("life"_id) * Progression::monster_life(hero->level);
        Combat::add_ground(pile, at);
        FxArt::bits(at, "bone"_id, "spark"_id, 8, {30, 90}, {0.3, 0.6}, 40);
        Combat::damage_text(at - Vec2(0, 14), "掘出尸体", {0.8, 0.9, 0.75});
    }

private:
    static constexpr double IN_FIGHT = 5;  // a fight ends this many seconds after the last hit by or on the hero
    double _wait = val("every"_id);        // s until the next pile can appear
};

}  // namespace

std::unique_ptr<Power> make_dig_corpse(Player* hero, Id id) { return std::make_unique<DigCorpse>(hero, id); }
