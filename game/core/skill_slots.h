#pragma once
#include "engine/values/value.h"

#include <functional>
#include <string>
#include <vector>

// The hero's six skill buttons. Button 0 is the attack button: it holds the class's basic attack unless the
// player puts another skill there. A skill that is newly learned or granted by gear is placed on a free
// button automatically, but only once: if the player removes it, it stays removed.
class SkillSlots {
public:
    static constexpr int COUNT = 6;
    static const std::vector<std::string> NAMES;  // 攻 1 2 3 4 5

    static List default_slots(Id cls = {});
    static List slots();           // the list in the hero's record; change it in place
    static Id at(int slot);        // the skill on a button; empty if there is none
    static int slot_of(Id skill);  // -1 if the skill is on no button
    // Call it after skill levels have changed. `level` returns a skill's level. Returns true if a button may have
    // changed.
    static bool sync(const std::function<int(Id)>& level);
    static bool assign(int slot, Id skill);
    static void clear(int slot);
};
