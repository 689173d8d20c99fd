#pragma once
#include "engine/canvas/rendering/material_data.h"
#include "engine/canvas/view.h"

// Quads that are usually drawn by one call, because the same shader, texture and settings can be used for them. Images
// on pages count as one texture.
struct Batch {
    uint32_t offset = 0;  // position of the first vertex in the `VertexBuffer`, bytes
    uint32_t quads = 0;
    Texture::Data* own_texture = nullptr;  // null: the images are on pages
    Material::Data* material = nullptr;    // null: no shader of its own
    bool multiply = false;                 // uses `Blend::MULTIPLY`
    bool opaque = false;                   // replaces what is below, which is faster than blending
    bool letters = false;  // has letters; without a material, also if the corners of a quad differ in colour
    uint32_t version = 0;  // `Material::Data::version` when the batch was made; 0 without a material

    bool operator==(const Batch&) const = default;
};

// Everything that is drawn into one view, or on the screen.
struct Pass {
    View* view = nullptr;  // null: the screen
    int width = 0, height = 0;
    Transform to_world;  // from px to world coordinates; for the screen, to base coordinates
    Color clear = BLACK;
    bool clears = true;  // true: fills everything with the colour `clear` first
    std::vector<Batch> batches;
    std::vector<View*> shown_views;  // views that this pass shows, and which must be drawn before it
    size_t first = 0, end = 0;       // its vertices are these bytes of the `VertexBuffer`
    bool is_done = false;            // this frame needs no more work on the pass
    bool is_redrawn = false;         // the pass was drawn in this frame, because something had changed
    double time = 0;                 // time of the materials when the pass was last drawn, s
};
