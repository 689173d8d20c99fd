#pragma once
#include "engine/values/value.h"

#include <functional>
#include <string>
#include <vector>

// The hero's six skill buttons. Button 0 attacks: it holds the class's basic attack or a skill put
// there by hand. A skill that is new to him, learned or lent by gear, takes a free button by itself, once.
class SkillSlots {
public:
    static constexpr int COUNT = 6;
    static const std::vector<std::string> NAMES;      // 攻 1 2 3 4 5

    static List default_slots(Id cls = {});
    static List slots();                              // the current hero's own list, changed in place
    static Id at(int slot);                           // the skill a button shows, or none
    static int slot_of(Id skill);                     // -1 when on none
    static bool sync(const std::function<int(Id)>& level);      // after learning or forgetting: true when buttons changed
    static bool assign(int slot, Id skill);
    static void clear(int slot);
};
