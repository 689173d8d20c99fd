#include "game/input/input_actions.h"

#include "engine/input/keys.h"

void InputActions::ensure_defaults() {
    static const std::vector<std::pair<Id, std::vector<Id>>> MAP = {
        {"move_left",  {"a", "left"}},
        {"move_right", {"d", "right"}},
        {"move_up",    {"w", "up"}},
        {"move_down",  {"s", "down"}},
        {"attack",     {"j"}},
        {"skill_1",    {"k"}},
        {"skill_2",    {"l"}},
        {"skill_3",    {"u"}},
        {"skill_4",    {"i"}},
        {"skill_5",    {"o"}},
        {"potion",     {"space"}},
    };
    for (auto& [action, keys] : MAP)
        if (!Keys::has(action))
            Keys::define(action, keys);
}
