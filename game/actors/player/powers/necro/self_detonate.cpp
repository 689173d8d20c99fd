#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"

namespace {

// When a monster that leaves a corpse dies near a necromancer, it can explode as if he had used "corpse_explosion" on
// it. The effect's value "mult" is a factor on the damage.
class SelfDetonate : public Power {
public:
    using Power::Power;
    void on_monster_death(Monster* monster) override {
        if (monster->has_corpse() && Random::shared().chance(val("chance"_id) * strength()))
            if (Skill* blast = hero->skill("corpse_explosion"_id))
                blast->explode(monster, val("mult"_id) * strength());
    }
};

}  // namespace

std::unique_ptr<Power> make_self_detonate(Player* hero, Id id) { return std::make_unique<SelfDetonate>(hero, id); }
