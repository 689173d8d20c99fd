#include "game/actors/player/skills/skill.h"
#include "game/defs/skill_defs.h"

#include <unordered_map>

// These functions create the `Skill` objects. Each is defined at the end of its skill's own file, and only called
// through the table MAKERS below.
using SkillMaker = std::unique_ptr<Skill>(Player* player, Id id);

// The berserker's skills.
SkillMaker make_basic_attack, make_bash, make_chain_axe, make_execute, make_frenzy, make_fury, make_howl, make_leap,
    make_scavenge, make_slam, make_war_shout, make_warcry, make_whirlwind;

// The mage's skills.
SkillMaker make_chain_lightning, make_combust, make_fireball, make_flame_jet, make_frost_nova, make_ice_lance,
    make_ice_prison, make_ice_turret, make_magic_bolt, make_mana_shield, make_meteor, make_static_field, make_teleport,
    make_thunderstorm;

// The necromancer's skills.
SkillMaker make_bone_spear, make_bone_spirit, make_bone_teeth, make_corpse_explosion, make_necro_curse,
    make_necro_raise, make_sacrifice;

// The demon hunter's skills.
SkillMaker make_blade_dance, make_demon_grip, make_devour, make_dh_attack, make_fel_blast, make_immolation,
    make_metamorph, make_rebound, make_void_step;

// The ranger's skills.
SkillMaker make_focus_fire, make_gale_step, make_hard_arrow, make_precise_shot, make_rg_attack, make_scatter,
    make_trap_circle;

std::unique_ptr<Skill> SkillDefs::make(Player* player, Id skill) {
    static const std::unordered_map<Id, SkillMaker*> MAKERS = {
        {"attack", make_basic_attack},
        {"bash", make_bash},
        {"chain_axe", make_chain_axe},
        {"execute", make_execute},
        {"frenzy", make_frenzy},
        {"fury", make_fury},
        {"howl", make_howl},
        {"leap", make_leap},
        {"scavenge", make_scavenge},
        {"slam", make_slam},
        {"war_shout", make_war_shout},
        {"warcry", make_warcry},
        {"whirlwind", make_whirlwind},

        {"chain_lightning", make_chain_lightning},
        {"combust", make_combust},
        {"fireball", make_fireball},
        {"flame_jet", make_flame_jet},
        {"frost_nova", make_frost_nova},
        {"ice_lance", make_ice_lance},
        {"ice_prison", make_ice_prison},
        {"ice_turret", make_ice_turret},
        {"magic_bolt", make_magic_bolt},
        {"mana_shield", make_mana_shield},
        {"meteor", make_meteor},
        {"static_field", make_static_field},
        {"teleport", make_teleport},
        {"thunderstorm", make_thunderstorm},

        {"bone_spear", make_bone_spear},
        {"bone_spirit", make_bone_spirit},
        {"bone_teeth", make_bone_teeth},
        {"corpse_explosion", make_corpse_explosion},
        {"sacrifice", make_sacrifice},
        {"amplify", make_necro_curse},
        {"decrepify", make_necro_curse},
        {"reanimate", make_necro_curse},
        {"terror", make_necro_curse},
        {"thirst", make_necro_curse},
        {"bone_golem", make_necro_raise},
        {"raise_archer", make_necro_raise},
        {"raise_skeleton", make_necro_raise},

        {"blade_dance", make_blade_dance},
        {"demon_grip", make_demon_grip},
        {"devour", make_devour},
        {"dh_attack", make_dh_attack},
        {"fel_blast", make_fel_blast},
        {"immolation", make_immolation},
        {"metamorph", make_metamorph},
        {"rebound", make_rebound},
        {"void_step", make_void_step},

        {"focus_fire", make_focus_fire},
        {"gale_step", make_gale_step},
        {"hard_arrow", make_hard_arrow},
        {"precise_shot", make_precise_shot},
        {"rg_attack", make_rg_attack},
        {"scatter", make_scatter},
        {"trap_circle", make_trap_circle},
    };
    auto found = MAKERS.find(skill);
    return found == MAKERS.end() ? nullptr : found->second(player, skill);
}
