#pragma once
#include "engine/canvas/canvas_item.h"

// Creates a shader for bodies. All these shaders begin with the same code, which moves the pixels of the image as the
// `BodyAnimator` demands: it leans, lifts feet, stretches, sinks and flashes. `look` is the rest of the shader, with
// its fragment() function, and can call:
//     vec2 posed()                 the pixel of the image that is visible here
//     vec4 art(vec2 px)            the colour of a pixel; transparent outside the image
//     vec4 by_night(vec2 px)       like art(), but brighter in dark levels, so that the body stays visible
//     vec4 shown(vec4 color)       the final colour, with flash and tint
// After posed(), `size` (of the image, px) and `up` (rows above the soles) are set, too.
//
// `inputs` names up to three additional inputs, which are set on each sprite. Each one takes the place of one of the
// finer movements: first of the wings, then of trailing cloth, then of the stride. For inputs that all bodies share,
// write `uniform` lines into `look`.
Material::Shared body_material(const std::string& name, const std::string& look, const std::vector<Id>& inputs = {});

// Tells all body shaders the ambient light of the level. The darker it is, the more they brighten the bodies.
void set_body_ambient(Color ambient);

// Copies the movement inputs of `body` (pose, flash, depth in water) to `copy`. Both need a material from
// body_material().
void copy_pose(const CanvasItem& body, CanvasItem& copy);
