#pragma once
#include "game/bodies/actor.h"
#include "game/combat/combat.h"
#include "game/fx/on_ground/fx_telegraph.h"

#include <algorithm>
#include <vector>

// What the automatic player can see around him. Used by the special rules of bosses.

// Returns the children of `of` that are a T.
template <class T>
std::vector<T*> all(const Node* of) {
    std::vector<T*> found;
    for (Node* node : of ? of->children() : std::vector<Node*>())
        if (auto* one = dynamic_cast<T*>(node); one && !one->is_freeing())
            found.push_back(one);
    return found;
}

// A position behind `thing`, as seen from `eye`, at the distance `far`.
inline Vec2 behind(Vec2 eye, const Node2D* thing, double far) {
    return thing->position() + eye.direction_to(thing->position()) * far;
}

template <class T>
T* nearest(const std::vector<T*>& things, Vec2 to) {
    auto found = std::ranges::min_element(things, {}, [to](T* thing) { return thing->position().distance_to(to); });
    return found == things.end() ? nullptr : *found;
}

// Where a body will be in a quarter of a second, when the player's reaction takes effect.
inline Vec2 soon(const Actor& one) { return one.position() + one.velocity * 0.25; }

// Whether that position is covered by an attack warning.
inline bool marked(Vec2 at, double margin = 9) {
    return std::ranges::any_of(all<FxTelegraph>(Combat::fx_ground),
                               [=](auto* mark) { return mark->position().distance_to(at) < mark->radius + margin; });
}
