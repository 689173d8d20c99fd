#include "game/core/skill_slots.h"

#include "game/core/saves/save_manager.h"
#include "game/defs/skill_defs.h"

#include <algorithm>

const std::vector<std::string> SkillSlots::NAMES = {"攻", "1", "2", "3", "4", "5"};

namespace {

bool exists(int slot) { return slot >= 0 && slot < SkillSlots::COUNT; }

// The skills for which sync() no longer looks for a free button.
List placed() { return SaveManager::get().current.open_list("skill_auto"_id); }

}  // namespace

List SkillSlots::default_slots(Id cls) {
    List slots = {SkillDefs::basic_id(cls)};
    slots.resize(COUNT);
    for (int i = 1; i < COUNT; i++)
        slots[i] = "";
    return slots;
}

List SkillSlots::slots() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing()) {
        List sandbox;
        for (Id skill : SkillDefs::sandbox_slots())
            sandbox.add(skill);
        return sandbox;
    }
    if (saves.current.list("skill_slots"_id).size() != COUNT)
        saves.current["skill_slots"_id] = default_slots();
    return saves.current.list("skill_slots"_id);
}

Id SkillSlots::at(int slot) {
    Id skill = slots().get(slot).id();
    if (slot == 0)
        return skill.empty() || SkillDefs::is_basic(skill) ? SkillDefs::basic_id() : skill;
    return SkillDefs::is_basic(skill) ? Id() : skill;
}

int SkillSlots::slot_of(Id skill) {
    if (SkillDefs::is_basic(skill))
        return skill == SkillDefs::basic_id() && at(0) == skill ? 0 : -1;
    return skill.empty() ? -1 : slots().find(skill);
}

bool SkillSlots::sync(const std::function<int(Id)>& level) {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing())
        return false;
    List buttons = slots(), known = placed();
    Id basic = SkillDefs::basic_id();
    bool changed = false;
    for (int i = 0; i < COUNT; i++) {
        Id skill = buttons.get(i).id();
        if (skill == (i == 0 ? basic : Id()))
            continue;
        bool stays = !skill.empty() && !SkillDefs::is_basic(skill) && !SkillDefs::is_passive(skill) &&
                     SkillDefs::owns(skill) && level(skill) > 0;
        if (stays)
            continue;
        buttons[i] = i == 0 ? basic : Id();
        known.remove(skill);
        changed = true;
    }
    for (Id skill : SkillDefs::active_ids()) {
        if (skill == basic)
            continue;
        if (level(skill) <= 0) {
            if (known.remove(skill))
                saves.mark_dirty();
            continue;
        }
        if (known.has(skill) || buttons.has(skill))
            continue;
        known.add(skill);
        changed = true;
        for (int i = 1; i < COUNT; i++)
            if (buttons.get(i).text().empty()) {
                buttons[i] = skill;
                break;
            }
    }
    if (changed)
        saves.mark_dirty();
    return changed;
}

bool SkillSlots::assign(int slot, Id skill) {
    if (!exists(slot) || skill.empty() || SkillDefs::is_passive(skill))
        return false;
    if (SkillDefs::is_basic(skill)) {
        if (slot == 0)
            clear(0);
        return slot == 0;
    }
    int old = slot_of(skill);
    if (old == slot)
        return true;
    List buttons = slots();
    Id here = buttons.get(slot).id();
    // If the skill was on another button, the two skills change places. The basic attack can't leave button 0, and
    // takes it when no other skill is there.
    if (old >= 0) {
        buttons[old] = old == 0 ? SkillDefs::basic_id() : Id();
        if (!here.empty() && !SkillDefs::is_basic(here))
            buttons[old] = here;
    }
    buttons[slot] = skill;
    if (!placed().has(skill))
        placed().add(skill);
    SaveManager::get().mark_dirty();
    return true;
}

void SkillSlots::clear(int slot) {
    if (!exists(slot))
        return;
    slots()[slot] = slot == 0 ? SkillDefs::basic_id() : Id();
    SaveManager::get().mark_dirty();
}
