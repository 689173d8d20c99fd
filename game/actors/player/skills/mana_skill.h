#pragma once
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"

// A skill without a spell's ways that is paid with a share of his mana.
class ManaSkill : public Skill {
public:
    using Skill::Skill;
    double current_cooldown() const override { return val("cd"_id); }
    bool affordable() override {
        resource_cost = player->mana_points(val("cost"_id));
        return Skill::affordable();
    }
};
