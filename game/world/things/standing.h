#pragma once
#include "engine/canvas/sprite.h"

// A sprite that stands on the ground: the middle of its lower edge is 4 px below the node's position.
class Standing : public Sprite {
public:
    Standing(const std::string& picture, Vec2 at);
    void set_image(const std::string& picture);  // changes its picture
};
