#pragma once
#include "engine/canvas/canvas_item.h"

// The shader of a body. It begins with what all bodies do: they lean, step, stretch, wade and
// flash as their BodyAnimator says. Who is more than a moving picture goes on from there:
//     vec2 posed()                 the pixel of the picture that belongs here
//     vec4 art(vec2 px)            that pixel; clear outside the picture
//     vec4 by_night(vec2 px)       the same, lighter where the land is dark
//     vec4 shown(vec4 color)       how it comes out, with flash and tint
// After posed() one also knows size (of the picture, px) and up (rows above the soles).
//
// `inputs` are the kind's own, three at most, set on its sprite; each takes the place of a finer move
// (wings, trailing cloth, stride). More are `uniform` lines in `look` and belong to the material.
Material::Shared body_material(const std::string& name, const std::string& look, const std::vector<Id>& inputs = {});

// The light of the land: the darker it is, the more all bodies stand out from it.
void light_bodies(Color land);

// A copy of a body in the same pose; both have a material of this kind.
void move_alike(const CanvasItem& body, CanvasItem& copy);
