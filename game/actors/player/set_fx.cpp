#include "game/actors/player/set_fx.h"

#include "game/actors/player/player.h"

const std::vector<Id> SetFx::BONE_SKILLS = {"bone_teeth", "bone_spear", "bone_spirit"};

bool SetFx::spell_affordable(const Skill*, double cost) const { return p->resource >= cost; }
