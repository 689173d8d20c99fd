#pragma once
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"

// A skill that costs a share of the hero's mana but isn't cast like a `Spell`.
class ManaSkill : public Skill {
public:
    using Skill::Skill;
    double price() const override { return player->mana_points(val("cost"_id)); }
};
