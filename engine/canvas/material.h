#pragma once
#include "engine/canvas/picture.h"
#include "engine/tree/object.h"
#include "engine/values/id.h"

#include <memory>
#include <string>
#include <vector>

// How the colours of a drawing meet those below it.
enum class Blend : uint8_t { NORMAL, ADD, MULTIPLY };

// Code that decides on the colour (and place) of what is drawn with it, in GLSL ES 3.00. Written
// as functions:
//     void vertex(inout vec2 position)                     // optional, in the item's own space
//     void fragment(inout vec4 color)                      // color: texture times tint, not premultiplied
// Known inside: uv (0..1 in the whole texture), texel (size of one texture pixel in uv), tint (the
// item's colour with all modulates), region (the drawn part of the texture: xy, size zw, in uv;
// a sprite with a margin is drawn beyond it), place (in the item's own space),
// world (in its view), time (seconds, stops in pause), tex (the texture: texture(tex, uv)),
// screen (what has been drawn so far, only with reads_screen), screen_uv.
//
// Inputs are named floats, vectors, colours or textures, each with a line `uniform float heat = 0.5;`
// in the source (without a value: 0). Those listed in `per_item` (floats only, at most 16) are set
// on each item and travel with its vertices, so that many bodies with one material are one draw
// call; for items that don't set them, the material's own value holds.
class Material {
public:
    struct Code {
        std::string name;                       // for the log: "actor_body"
        std::string source;                     // GLSL as above, with `uniform` lines for inputs
        std::vector<Id> per_item;
        bool reads_screen = false;              // a copy of it: dear
        bool reads_whole_screen = false;        // the same without a copy, for what covers all of it and lets nothing shine through
        bool opaque = false;                    // its textures have no clear pixels, which spares a division for each
        bool large = false;                     // they are larger than most: early it is made ready for those alone
    };
    using Shared = std::shared_ptr<Material>;

    static Shared make(const Code& code, Blend blend = Blend::NORMAL);
    static Shared blend_only(Blend blend);      // shared by all who ask
    Shared copy() const;                        // the same code with inputs of its own

    // Whose code is needed first in the middle of a fight, far into the game: it is made ready while the title stands.
    //     static const bool early = Material::early([] { return smoulder_material(); });
    static bool early(Shared (*make)());

    void set(Id input, double value);           // unknown inputs are ignored
    void set(Id input, Vec2 value);
    void set(Id input, Color value);
    void set(Id input, const Texture& value);

    Blend blend = Blend::NORMAL;

    struct Body;                                // known to engine/canvas alone; none: drawn plainly
    Body* body() const { return _body.get(); }

private:
    std::shared_ptr<Body> _body;
};
