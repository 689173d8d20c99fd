#pragma once
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"

// Base class of most skills of the demon hunter and the ranger. They cost mana, but aren't cast like a `Spell`. "cost"
// in the skill's row of data/skills/ is a percentage of the maximum mana that the hero has without gear.
class ManaSkill : public Skill {
public:
    using Skill::Skill;
    double price() const override { return player->mana_points(val("cost"_id)); }
};
