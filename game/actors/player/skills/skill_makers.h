#pragma once
#include "engine/values/id.h"

#include <memory>

class Player;
class Skill;

// What makes the object of a skill. Each function stands at the end of its skill's own file;
// SkillDefs::make (skill_makers.cpp) knows which skill is made by which.
using SkillMaker = std::unique_ptr<Skill>(Player* player, Id id);

// The berserker.
SkillMaker make_bash, make_chain_axe, make_execute, make_frenzy, make_fury, make_howl, make_leap, make_scavenge, make_slam,
    make_war_shout, make_warcry, make_whirlwind;
