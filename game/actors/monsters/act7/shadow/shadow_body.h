#pragma once
#include "engine/canvas/material.h"

class Actor;
class Sprite;

// Material of the shadow demon and its copies. The edge of the body drifts off as smoke, and light burns it away. Each
// sprite sets this input (`CanvasItem::set_input`):
//     burn         0 whole, 1 burnt to nothing
Material::Shared shadow_body();

// Gives a body this material, and adds eyes that can shine in the dark. Returns the sprite of the eyes.
Sprite* dress_in_shadow(Actor* body);
