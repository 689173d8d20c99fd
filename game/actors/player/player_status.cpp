#include "game/actors/monsters/monster.h"
#include "game/actors/player/class_kit.h"
#include "game/actors/player/gear_guard.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/ailment.h"
#include "game/combat/combat.h"

// The order of the icons of gear effects, except two that `status_list()` puts earlier. Others come last.
static const std::string POWER_SIGNS = "神蓄暴硬杀屠战灵盾债旗潮充雷镜疾静骨卒";

static const std::map<Id, const char*> WARD_SIGNS = {{"fire", "火"}, {"cold", "冰"}, {"light", "电"}, {"poison", "毒"}};

std::vector<StatusEntry> Player::status_list() const {
    std::vector<StatusEntry> list;
    auto add = [&](const char* sign, double left, Color color, int count = 0, bool perm = false) {
        if (left > 0 || perm)
            list.push_back({.left = left, .letter = sign, .color = color, .count = count, .perm = perm});
    };
    std::vector<StatusEntry> powered;
    powers->notify(&Power::status, powered);
    // Adds the icon of one gear effect now. Those that are left in `powered` follow at the end.
    auto add_power = [&](const char* sign) {
        if (auto found = std::ranges::find(powered, sign, &StatusEntry::letter); found != powered.end()) {
            list.push_back(*found);
            powered.erase(found);
        }
    };

    add_power("魂");
    if (guard->water_left() > 0)
        add("水", guard->water_left(), {0.12, 0.3, 0.5});
    else if (has_effect("tide_form"_id))
        add("潮", guard->water_wait(), {0.18, 0.2, 0.26});
    if (guard->undying_max() > 0) {
        int stacks = guard->undying_stacks();
        add("灭", 0, stacks > 0 ? Color(0.55, 0.42, 0.12) : Color(0.2, 0.17, 0.12), stacks, true);
    }
    add("狂", frenzy_stacks > 0 ? frenzy_left : 0, {0.6, 0.14, 0.06}, frenzy_stacks);
    add("破", armor_break_left, {0.35, 0.06, 0.06});
    add("挑", taunt_left, {0.5, 0.3, 0.08});
    add("盾", mana_shield.time_left(), {0.16, 0.24, 0.55});
    add_power("渊");
    for (auto& [elem, left] : guard->ward.left()) {
        auto sign = WARD_SIGNS.find(elem);
        add(sign == WARD_SIGNS.end() ? "抗" : sign->second, left, Combat::elem_color(elem).darkened(0.55));
    }
    if (const Skill* storm = skill("thunderstorm"_id))
        add("暴", storm->time_left(), {0.3, 0.2, 0.5});
    for (const Node* child : children())
        if (auto* ailment = dynamic_cast<const Ailment*>(child))
            list.push_back(ailment->status());
    kit->status(list);
    std::ranges::stable_sort(powered, {}, [](const StatusEntry& entry) { return POWER_SIGNS.find(entry.letter); });
    list.insert(list.end(), powered.begin(), powered.end());
    return list;
}

void Player::monster_status(const Monster* monster, std::vector<StatusEntry>& list) const {
    kit->monster_status(monster, list);
}
