#pragma once
#include "engine/canvas/sprite.h"

// A picture that stands on the ground: the middle of its lower edge is its place, a little below it.
class Standing : public Sprite {
public:
    Standing(const std::string& picture, Vec2 at);
    void look_like(const std::string& picture);
};
