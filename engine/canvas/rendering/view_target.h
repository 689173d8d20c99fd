#pragma once
#include "engine/canvas/view.h"

struct TextLine;

// A text of a view that is drawn over the enlarged view instead of into it, which keeps the text sharp.
struct ViewText {
    const TextLine* line;
    Transform transform;  // from the item to px of the view
    Color tint;
    Blend blend;
};

// The texture that a view draws into, and the texts that belong over it.
struct View::Target {
    Texture texture;
    uint32_t frame_buffer = 0;  // OpenGL's number for drawing into the texture; 0: not created yet
    int width = 0, height = 0;  // px of the frame buffer, which is adapted to the view's size at the next drawing
    bool smooth = false;        // the filtering that the texture has now
    uint32_t generation = 0;    // `pages::generation()` when the view was last drawn
    std::vector<ViewText> texts;
};
