#include "engine/input/keys.h"

#include <algorithm>
#include <unordered_map>
#include <unordered_set>

namespace {
std::unordered_map<Id, std::vector<Id>> actions;
std::unordered_set<Id> down;
bool keys_were_last = false;
}  // namespace

void Keys::define(Id action, std::vector<Id> keys) { actions.try_emplace(action, std::move(keys)); }

bool Keys::has(Id action) { return actions.contains(action); }

const std::vector<Id>& Keys::keys(Id action) {
    static const std::vector<Id> NONE;
    auto found = actions.find(action);
    return found == actions.end() ? NONE : found->second;
}

bool Keys::held(Id action) {
    return std::ranges::any_of(keys(action), [](Id key) { return down.contains(key); });
}

bool Keys::triggers(const InputEvent& event, Id action) {
    if (event.kind != InputEvent::KEY_DOWN)
        return false;
    const std::vector<Id>& mine = keys(action);
    return std::find(mine.begin(), mine.end(), event.key) != mine.end();
}

double Keys::axis(Id negative, Id positive) { return double(held(positive)) - double(held(negative)); }

Vec2 Keys::vector(Id left, Id right, Id up, Id down) { return Vec2(axis(left, right), axis(up, down)).limit_length(); }

bool Keys::used_last() { return keys_were_last; }

void Keys::release_all() { down.clear(); }

void Keys::handle(const InputEvent& event) {
    if (event.kind == InputEvent::TOUCH_DOWN || event.kind == InputEvent::KEY_DOWN)
        keys_were_last = event.from_mouse || event.kind == InputEvent::KEY_DOWN;
    if (event.kind == InputEvent::KEY_DOWN)
        down.insert(event.key);
    else if (event.kind == InputEvent::KEY_UP)
        down.erase(event.key);
}

void Keys::reset() {
    actions.clear();
    down.clear();
    keys_were_last = false;
}
