#pragma once
#include "engine/values/value.h"

#include <functional>
#include <string>
#include <vector>

// The hero's six skill buttons. Button 0 is the attack button: it has the basic attack of the class unless the player
// puts another skill there. When the hero learns an active skill or gets it from his gear, it is put on a free button
// if there is one. If the player removes it, sync() doesn't put it back while the hero has it.
class SkillSlots {
public:
    static constexpr int COUNT = 6;
    static const std::vector<std::string> NAMES;  // labels of the buttons: 攻 1 2 3 4 5

    static List default_slots(Id cls = {});
    // Returns the list in the hero's record, which can be changed in place. Without a hero, returns a new list with
    // SkillDefs::sandbox_slots().
    static List slots();
    static Id at(int slot);        // the skill on a button; empty if the button is free
    static int slot_of(Id skill);  // the button of a skill; -1 if it is on none
    // Call it when skill levels have changed. Removes skills that the hero no longer has from the buttons and adds new
    // ones. `level` returns the level of a skill. Returns true if a button may have changed.
    static bool sync(const std::function<int(Id)>& level);
    static bool assign(int slot, Id skill);
    static void clear(int slot);
};
