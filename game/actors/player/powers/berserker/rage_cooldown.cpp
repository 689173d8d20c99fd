#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"

namespace {

// Each time the hero has spent a certain amount of rage, the cooldowns of his skills get shorter. Rage for the skill
// "fury" doesn't count.
class RageCooldown : public Power {
public:
    using Power::Power;
    void on_resource_spent(double amount) override {
        for (_spent += amount; _spent >= val("every"_id); _spent -= val("every"_id))
            for (auto& skill : hero->skills)
                skill->cd_left = std::max(skill->cd_left - val("seconds"_id), 0.0);
    }

private:
    double _spent = 0;
};

}  // namespace

std::unique_ptr<Power> make_rage_cooldown(Player* hero, Id id) { return std::make_unique<RageCooldown>(hero, id); }
