#pragma once
#include "engine/canvas/texture.h"
#include "engine/tree/object.h"
#include "engine/values/id.h"

#include <memory>
#include <string>
#include <vector>

// How a drawing is combined with what is below it.
enum class Blend : uint8_t { NORMAL, ADD, MULTIPLY };

// A shader that determines the colour (and position) of what is drawn with it. It is written in GLSL ES 3.00,
// as functions:
//     void vertex(inout vec2 position)                     // optional, in the item's own coordinates
//     void fragment(inout vec4 color)                      // color: texture times tint, not premultiplied
// They can use: uv (0..1 in the whole texture), texel (size of a texture pixel in uv), tint (the item's
// colour with all modulates), region (the drawn part of the texture: xy, size zw, in uv; a sprite with a
// margin is drawn beyond it), place (in the item's own coordinates), world (in its view), time (seconds,
// stops in pause), tex (the texture: texture(tex, uv)), screen (what has been drawn so far, only with
// reads_screen), screen_uv.
//
// Inputs are named floats, vectors, colours or textures. Each has a line `uniform float heat = 0.5;` in the
// source (without a value: 0). Those listed in `per_item` (only floats, at most 16) are set on each item and
// stored in its vertices, so that many bodies with the same material need only one draw call. Items that
// don't set them use the material's own value.
class Material {
public:
    struct Code {
        std::string name;    // for the log: "actor_body"
        std::string source;  // GLSL as above, with `uniform` lines for inputs
        std::vector<Id> per_item;
        bool reads_screen = false;  // copies it first, which is slow
        // The same without a copy. Only for items that cover the whole screen and are opaque.
        bool reads_whole_screen = false;
        bool opaque = false;  // its textures have no transparent pixels, which saves a division
        bool large = false;   // its textures don't fit on pages; `early` compiles only that variant
    };
    using Shared = std::shared_ptr<Material>;

    static Shared make(const Code& code, Blend blend = Blend::NORMAL);
    static Shared blend_only(Blend blend);  // without a shader; the same object for everybody
    Shared copy() const;                    // same shader, separate inputs

    // Compiles a material's shader while the title screen is shown, instead of when it is first needed in a fight.
    //     static const bool early = Material::early([] { return smoulder_material(); });
    static bool early(Shared (*make)());

    void set(Id input, double value);  // unknown inputs are ignored
    void set(Id input, Vec2 value);
    void set(Id input, Color value);
    void set(Id input, const Texture& value);

    Blend blend = Blend::NORMAL;

    struct Body;  // defined in engine/canvas/graphics.h; null: no shader
    Body* body() const { return _body.get(); }

private:
    std::shared_ptr<Body> _body;
};
