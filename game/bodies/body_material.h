#pragma once
#include "engine/canvas/canvas_item.h"

// Makes the shader of a kind of body. All of them start with the same code, which leans, moves the limbs, stretches,
// wades and flashes as the body's `BodyAnimator` says. `look` is the rest of the shader and can call:
//     vec2 posed()                 the pixel of the image that is visible here
//     vec4 art(vec2 px)            the colour of a pixel; transparent outside the image
//     vec4 by_night(vec2 px)       like art(), but brighter in dark levels, so that the body stays visible
//     vec4 shown(vec4 color)       the final colour, with flash and tint
// After posed(), `size` (of the image, px) and `up` (rows above the soles) are set, too.
//
// `inputs` are up to three additional inputs, which are set on each sprite. They replace the finer movements: wings,
// trailing cloth, stride. Further inputs are `uniform` lines in `look` and belong to the material.
Material::Shared body_material(const std::string& name, const std::string& look, const std::vector<Id>& inputs = {});

// Sets the ambient light of the level. The darker it is, the more all bodies are brightened.
void set_body_ambient(Color land);

// Gives a copy of a body the same pose. Both need a material from body_material().
void copy_pose(const CanvasItem& body, CanvasItem& copy);
