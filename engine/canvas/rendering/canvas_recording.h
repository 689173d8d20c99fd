#pragma once
#include "engine/canvas/canvas.h"
#include "engine/canvas/rendering/texture_data.h"

struct Glyph;

// A corner of a quad. The corners of a rectangle go clockwise from the upper left; a triangle repeats its last corner.
struct QuadCorner {
    Vec2 position;  // in the item's own coordinates
    TexturePoint source;
    Color color;
};

// A line of text on a canvas. Its glyphs are chosen when it is drawn, because they depend on its size on the screen.
struct TextLine {
    struct Letter {
        uint32_t character;
        float x;  // distance from the start of the line
    };
    std::string text;
    std::vector<Letter> letters;
    Transform transform;  // from the start of the line to the item's own coordinates
    float size = 0, outline = 0, width = 0;
    Color color, outline_color;

    // The glyphs that were chosen when the line was last drawn. They can be used again for the same size and outline.
    mutable std::vector<const Glyph*> glyphs, outline_glyphs;
    mutable int glyph_size = 0;       // px; 0: glyphs are missing
    mutable int outline_width = 0;    // half px
    mutable uint32_t generation = 0;  // the glyphs are valid as long as this is `glyph_sheet::generation()`
};

// What a `Canvas` has recorded: a list of commands, and the quads and texts that they draw.
struct Canvas::Recording {
    // Draws either a line of text, or quads that follow each other in `corners` and have the same settings.
    struct Command {
        Texture::Data* own_texture = nullptr;  // texture of the quads if it isn't on a page; otherwise null
        uint32_t first = 0, count = 0;         // number of the first quad, and how many there are
        int text = -1;                         // index in `texts`; -1: draws quads
        Blend blend = Blend::NORMAL;           // only used if `has_blend` is true
        bool has_blend = false;
        bool one_color = true;  // no quad has corners of different colours
        bool upright = true;    // all quads are upright rectangles
    };
    std::vector<Command> commands;
    std::vector<QuadCorner> corners;  // four for each quad
    std::vector<TextLine> texts;      // only the first `text_count` are used; the others are kept for the next drawing
    size_t text_count = 0;
    std::vector<Texture> textures;         // all that the quads show
    Vec2 low{1e9, 1e9}, high{-1e9, -1e9};  // upper left and lower right corner of the area that the quads cover
    uint32_t generation = 0;               // the recording is valid as long as this is `pages::generation()`

    // Settings for what is drawn next.
    Transform transform;
    bool has_transform = false;
    Blend blend = Blend::NORMAL;
    bool has_blend = false;  // false: the blend mode of the item's material is used

    void clear();
    bool empty() const { return commands.empty(); }
    QuadCorner* add_quads(int count, Texture::Data* own_texture, bool one_color, bool upright);
    uint16_t number_of(const Texture& texture);  // index in `textures` + 1; adds the texture if it is new

    // Applies `transform` to the position of a corner, and extends the area from `low` to `high` so that it is inside.
    Vec2 placed(Vec2 position) {
        if (has_transform)
            position = transform * position;
        low = {std::min(low.x, position.x), std::min(low.y, position.y)};
        high = {std::max(high.x, position.x), std::max(high.y, position.y)};
        return position;
    }
};
