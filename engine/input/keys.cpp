#include "engine/input/keys.h"

#include "engine/tree/tree.h"

#include <unordered_map>

namespace {
struct Key {
    bool held = false;
    int64_t pressed = -2;          // after how many ticks it went down
};
std::unordered_map<Id, std::vector<Id>> actions;
std::unordered_map<Id, Key> states;
bool near_hand = false;
}  // namespace

void Keys::define(Id action, std::vector<Id> keys) { actions.try_emplace(action, std::move(keys)); }

bool Keys::has(Id action) { return actions.contains(action); }

const std::vector<Id>& Keys::keys(Id action) {
    static const std::vector<Id> NONE;
    auto found = actions.find(action);
    return found == actions.end() ? NONE : found->second;
}

bool Keys::held(Id action) {
    for (Id key : keys(action))
        if (auto found = states.find(key); found != states.end() && found->second.held)
            return true;
    return false;
}

bool Keys::just_pressed(Id action) {
    for (Id key : keys(action))
        if (auto found = states.find(key); found != states.end() && tree().ticks() <= found->second.pressed + 1)
            return true;
    return false;
}

bool Keys::is(const InputEvent& event, Id action) {
    if (event.kind != InputEvent::KEY_DOWN)
        return false;
    const std::vector<Id>& mine = keys(action);
    return std::find(mine.begin(), mine.end(), event.key) != mine.end();
}

double Keys::axis(Id negative, Id positive) { return double(held(positive)) - double(held(negative)); }

Vec2 Keys::vector(Id left, Id right, Id up, Id down) { return Vec2(axis(left, right), axis(up, down)).limit_length(); }

bool Keys::at_hand() { return near_hand; }

void Keys::release_all() {
    for (auto& [key, state] : states)
        state.held = false;
}

void Keys::handle(const InputEvent& event) {
    if (event.kind == InputEvent::TOUCH_DOWN || event.kind == InputEvent::KEY_DOWN)
        near_hand = event.from_mouse || event.kind == InputEvent::KEY_DOWN;
    if (event.kind == InputEvent::KEY_DOWN)
        states[event.key] = {true, tree().ticks()};
    else if (event.kind == InputEvent::KEY_UP)
        states[event.key].held = false;
}

void Keys::reset() {
    actions.clear();
    states.clear();
    near_hand = false;
}
