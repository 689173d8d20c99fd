#pragma once
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"

// A skill without a spell's ways that is paid with a share of his mana.
class ManaSkill : public Skill {
public:
    using Skill::Skill;
    double price() const override { return player->mana_points(val("cost"_id)); }
};
