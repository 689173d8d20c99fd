#include "game/actors/player/skills/skill_makers.h"

#include "game/actors/player/skills/basic_attack.h"
#include "game/actors/player/skills/skill_defs.h"

#include <unordered_map>

std::unique_ptr<Skill> SkillDefs::make(Player* player, Id skill) {
    static const std::unordered_map<Id, SkillMaker*> MAKERS = {
    };
    auto found = MAKERS.find(skill);
    if (found != MAKERS.end())
        return found->second(player, skill);
    return is_basic(skill) ? std::make_unique<BasicAttack>(player, skill) : nullptr;
}
