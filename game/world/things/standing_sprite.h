#pragma once
#include "engine/canvas/sprite.h"

// A sprite that stands on the ground. The middle of its lower edge is 4 px below the node's position.
class StandingSprite : public Sprite {
public:
    StandingSprite(const std::string& picture, Vec2 at);
    void set_image(const std::string& picture);  // `picture`: path of the image
};
