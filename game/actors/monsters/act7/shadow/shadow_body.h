#pragma once
#include "engine/canvas/material.h"

class Actor;
class Sprite;

// A shadow that stands up. Its rim drifts off as smoke, and light is what it dies of. On the sprite:
//     burn         0 whole, 1 burnt to nothing
// Shared by the demon and its doubles.
Material::Shared shadow_body();

// Gives a body that look, and eyes that may shine when the rest of it can't be seen: those.
Sprite* dress_in_shadow(Actor* body);
