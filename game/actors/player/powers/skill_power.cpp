#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"

namespace {

// Weapon hits deal more damage if they belong to certain skills. The effect's row lists these skills under "skills".
class SkillPower : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        return !hit.spell && hero->action && list("skills"_id).has(hero->action->id) ? mult() : 1;
    }
};

}  // namespace

std::unique_ptr<Power> make_skill_power(Player* hero, Id id) { return std::make_unique<SkillPower>(hero, id); }
