#include "game/input/input_actions.h"

#include "engine/input/keys.h"

void InputActions::ensure_defaults() {
    // With one hand on the mouse, the digits are easier to reach than K, L, U, I and O.
    // clang-format off
    static const std::vector<std::pair<Id, std::vector<Id>>> MAP = {
        {"move_left",  {"a", "left"}},
        {"move_right", {"d", "right"}},
        {"move_up",    {"w", "up"}},
        {"move_down",  {"s", "down"}},
        {"attack",     {"j"}},
        {"skill_1",    {"k", "1", "mouse_right"}},
        {"skill_2",    {"l", "2"}},
        {"skill_3",    {"u", "3"}},
        {"skill_4",    {"i", "4"}},
        {"skill_5",    {"o", "5"}},
        {"potion",     {"space"}},
        {"skills",     {"n"}},
        {"portal",     {"t"}},
        {"bag",        {"b"}},
        {"menu",       {"escape"}},
    };
    // clang-format on
    for (auto& [action, keys] : MAP)
        if (!Keys::has(action))
            Keys::define(action, keys);
}
