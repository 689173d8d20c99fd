#pragma once
#include "engine/canvas/texture.h"
#include "engine/tree/object.h"
#include "engine/values/id.h"

#include <memory>
#include <string>
#include <vector>

// How something is combined with what has been drawn before it.
enum class Blend : uint8_t { NORMAL, ADD, MULTIPLY };

// How items are drawn: a blend mode and, in most materials, a shader with the values of its inputs. The shader is
// written in GLSL ES 3.00 and consists of these functions:
//     void fragment(inout vec4 color)     // changes a pixel's colour, at first that of the texture times `tint`
//     void vertex(inout vec2 position)    // optional: moves a corner of a quad, in the item's own coordinates
//
// They can use these variables:
//     uv          position in the texture, whose edges are at 0 and 1; for plain shapes, position in the area that the
//                 item's drawing covers
//     texel       size of a texture pixel, in uv
//     region      the part of the texture that is drawn: xy its position, zw its size, in uv. A sprite with a margin
//                 also covers the space around this part
//     place       position in the item's own coordinates
//     world       position in the world coordinates of the view; on the screen, in base coordinates
//     tint        colour that was given for the drawing, times `modulate` and `self_modulate`
//     time        in seconds; stops in pause, and starts from 0 again after an hour
//     tex         the texture; texture(tex, uv) reads a pixel
//     screen      what has been drawn so far on the screen or into the view, if `reads_screen` or `reads_whole_screen`
//                 is set; texture(screen, screen_uv) reads it at the position of the current pixel
//
// Inputs are floats, vectors, colours or textures. Each has a line such as `uniform float heat = 0.5;` in the source;
// without a value, a number is 0 and a texture is white. An input listed in `per_item` can have another value for each
// item: see `CanvasItem::set_input`. These values are stored in the vertices, so that many bodies with the same
// material can share a draw call.
class Material {
public:
    struct Code {
        std::string name;           // for the log, such as "actor_body"
        std::string source;         // GLSL
        std::vector<Id> per_item;   // names of the inputs that can differ between items; only floats, at most 16
        bool reads_screen = false;  // the shader can use `screen`; slow, because the screen is copied first
        // Like `reads_screen`, but on the screen it needs no copy. Only for items that cover the whole screen and are
        // opaque.
        bool reads_whole_screen = false;
        bool opaque = false;  // set this if its textures have no transparent pixels: the shader is then faster
        // Set this if the material is used for views, smooth images or large images (see `texture_pages`): they need
        // another variant of the shader, which `early` then compiles.
        bool large = false;
    };
    using Shared = std::shared_ptr<Material>;

    static Shared make(const Code& code, Blend blend = Blend::NORMAL);
    static Shared blend_only(Blend blend);  // without a shader; the same object for each call with this blend mode
    Shared copy() const;                    // a material with the same shader, whose inputs can be set separately

    // Registers a material whose shader is compiled soon after the start of the game, instead of when it is first
    // needed in a fight.
    //     static const bool early = Material::early([] { return smoulder_material(); });
    static bool early(Shared (*make)());

    // Sets an input. For a per-item input, this is the value for items that have none of their own. Unknown inputs are
    // ignored.
    void set(Id input, double value);
    void set(Id input, Vec2 value);
    void set(Id input, Color value);
    void set(Id input, const Texture& value);

    Blend blend = Blend::NORMAL;

    struct Data;                                // defined in engine/canvas/rendering/material_data.h
    Data* data() const { return _data.get(); }  // null if the material has no shader

private:
    std::shared_ptr<Data> _data;
};
