#include "game/actors/player/skills/skill_defs.h"

#include "game/actors/player/class_defs.h"
#include "game/actors/player/skills/skill.h"
#include "game/core/save_manager.h"

#include <algorithm>

namespace {

struct Buttons {
    Id cls;
    std::vector<Id> sandbox;      // the basic attack first
};
const Buttons& buttons(Id cls) {
    static const std::vector<Buttons> ALL = {
        {"berserker", {"attack", "bash", "leap", "warcry", "slam", "whirlwind"}},
        {"mage", {"magic_bolt", "fireball", "frost_nova", "chain_lightning", "meteor", "teleport"}},
        {"necro", {"bone_teeth", "raise_skeleton", "bone_golem", "bone_spear", "corpse_explosion", "amplify"}},
        {"demon", {"dh_attack", "void_step", "immolation", "metamorph", "blade_dance", "fel_blast"}},
        {"ranger", {"rg_attack", "scatter", "hard_arrow", "trap_circle", "precise_shot", "gale_step"}},
    };
    Id wanted = ClassDefs::has(cls) ? cls : ClassDefs::id_of();
    return *std::find_if(ALL.begin(), ALL.end(), [&](const Buttons& row) { return row.cls == wanted; });
}

}  // namespace

// The skill tables are still to come: a class knows the skills on its first buttons.
Id SkillDefs::basic_id(Id cls) { return buttons(cls).sandbox[0]; }
bool SkillDefs::is_basic(Id skill) {
    return std::any_of(ClassDefs::ids().begin(), ClassDefs::ids().end(), [&](Id cls) { return basic_id(cls) == skill; });
}
bool SkillDefs::is_passive(Id) { return false; }
bool SkillDefs::owns(Id skill, Id cls) {
    const std::vector<Id>& all = buttons(cls).sandbox;
    return std::find(all.begin(), all.end(), skill) != all.end();
}
bool SkillDefs::exists(Id skill) {
    return std::any_of(ClassDefs::ids().begin(), ClassDefs::ids().end(), [&](Id cls) { return owns(skill, cls); });
}
std::string SkillDefs::display_name(Id skill) { return skill.text(); }
std::vector<Id> SkillDefs::all_ids(bool with_basic, Id cls) {
    std::vector<Id> all = buttons(cls).sandbox;
    if (!with_basic)
        all.erase(all.begin());
    return all;
}
std::vector<Id> SkillDefs::active_ids(Id cls) { return all_ids(true, cls); }
std::unique_ptr<Skill> SkillDefs::make(Player* player, Id skill) { return std::make_unique<Skill>(player, skill); }
std::vector<Id> SkillDefs::sandbox_slots(Id cls) { return buttons(cls).sandbox; }
int SkillDefs::level_of(Id skill, const Dict& bonus) {
    if (is_basic(skill))
        return 1;
    const Dict& hero = SaveManager::get().current;
    return hero.empty() ? 1 : hero.dict("skills"_id).whole(skill) + bonus.whole(skill);
}
double SkillDefs::value(Id, Id, int) { return 0; }
Id SkillDefs::weapon_kind(Id weapon_art) {
    const std::string& art = weapon_art.text();
    if (art.find("axe") != art.npos)
        return "axe"_id;
    return art.find("mace") != art.npos || art.find("maul") != art.npos ? "mace"_id : "sword"_id;
}
Dict SkillDefs::passive_mods(const std::function<int(Id)>&, Id, Id) { return {}; }
const Dict& SkillDefs::info(Id) {
    static const Dict none;
    return none;
}
