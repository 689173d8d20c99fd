#pragma once
#include "engine/values/id.h"

#include <memory>

class Player;
class Skill;

// What makes the object of a skill. Each function stands at the end of its skill's own file;
// SkillDefs::make (skill_makers.cpp) knows which skill is made by which.
using SkillMaker = std::unique_ptr<Skill>(Player* player, Id id);

// The berserker.
SkillMaker make_basic_attack, make_bash, make_chain_axe, make_execute, make_frenzy, make_fury, make_howl, make_leap, make_scavenge,
    make_slam, make_war_shout, make_warcry, make_whirlwind;

// The mage.
SkillMaker make_chain_lightning, make_combust, make_fireball, make_flame_jet, make_frost_nova, make_ice_lance, make_ice_prison,
    make_ice_turret, make_magic_bolt, make_mana_shield, make_meteor, make_static_field, make_teleport, make_thunderstorm;

// The necromancer.
SkillMaker make_bone_spear, make_bone_spirit, make_bone_teeth, make_corpse_explosion, make_necro_curse, make_necro_raise, make_sacrifice;

// The demon hunter.
SkillMaker make_blade_dance, make_demon_grip, make_devour, make_dh_attack, make_fel_blast, make_immolation, make_metamorph, make_rebound,
    make_void_step;

// The ranger.
SkillMaker make_focus_fire, make_gale_step, make_hard_arrow, make_precise_shot, make_rg_attack, make_scatter, make_trap_circle;
