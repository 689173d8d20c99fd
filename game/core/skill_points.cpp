#include "game/core/skill_points.h"

#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/skill_defs.h"

static constexpr double RESET_UNITS = 15;  // price of a reset in units, see Progression::price()

int SkillPoints::left() { return SaveManager::get().current.whole("skill_points"_id); }

int SkillPoints::spent() {
    int all = 0;
    for (auto& [skill, points] : SaveManager::get().current.dict("skills"_id))
        all += points.whole();
    return all;
}

std::string SkillPoints::learn(Id skill) {
    if (left() <= 0)
        return "没有剩余技能点";
    if (SkillDefs::points(skill) >= SkillDefs::MAX_LEVEL)
        return "已经是最高等级";
    Dict hero = SaveManager::get().current;
    hero["skill_points"_id] = left() - 1;
    hero.open_dict("skills"_id)[skill] = SkillDefs::points(skill) + 1;
    SaveManager::get().mark_dirty();
    return "";
}

int SkillPoints::reset_cost() {
    return SaveManager::get().current.flag("free_reset_used"_id) ? Purse::price(RESET_UNITS) : 0;
}

std::string SkillPoints::reset(int price) {
    if (spent() == 0)
        return "还没有投入技能点，不用重置";
    if (std::string missing = Purse::why_cannot_pay(price); !missing.empty())
        return missing;
    Purse::pay(price);
    Dict hero = SaveManager::get().current;
    hero["skill_points"_id] = left() + spent();
    hero["skills"_id] = Dict();
    hero["free_reset_used"_id] = true;
    SaveManager::get().save_current();
    return "";
}
