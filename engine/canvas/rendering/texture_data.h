#pragma once
#include "engine/canvas/rendering/page_allocator.h"
#include "engine/canvas/texture.h"

class View;

// A position in a texture, as it is stored in vertices. `u` and `v` are texture coordinates: 0 is the left or upper
// edge and FULL_UV the right or lower edge of the texture, or of the page if the texture is on one.
struct TexturePoint {
    uint16_t u = 0, v = 0;
    uint16_t page = 0;     // number of the page, or `glyph_sheet::PAGE`
    uint16_t texture = 0;  // on a canvas: index in `Canvas::Recording::textures` + 1; 0: a plain shape
};
constexpr float FULL_UV = 32768;

// What all copies of a texture share: the image, and its place in graphics memory.
struct Texture::Data {
    std::string path;  // empty if the image doesn't come from a file
    int width = 0, height = 0;
    bool smooth = false;  // enlarged with smooth filtering

    Image image;               // the pixels; empty until they are loaded, and usually again after the upload
    bool keeps_image = false;  // `image` isn't emptied after the upload, because code made it or reads it
    Rect changed;              // the part of `image` that has changed since the last upload
    int scene = 0;             // number of the last scene in which the texture was used

    // The place in graphics memory: either on a page or in an OpenGL texture of its own. It is valid as long as
    // `generation` is `pages::generation()`.
    uint32_t generation = 0;
    PagePlace place;
    uint32_t own_texture = 0;          // number of that OpenGL texture; 0: there is none
    float u = 0, v = 0;                // texture coordinates of the upper left corner
    float u_per_px = 0, v_per_px = 0;  // texture coordinates for each px
    uint32_t input_texture = 0;        // a second OpenGL texture, for materials that have the image as an input
    View* view = nullptr;              // the view that draws into this texture, or null

    // For Canvas::nine_patch(): if all pixel columns between the borders are equal, the middle can be stretched in its
    // width. The same is true for rows and the height.
    struct Stretchable {
        int border = -1;  // the border for which the image was examined, px; -1: not examined yet
        bool width = false, height = false;
    } stretchable;

    ~Data();
    void load_image();  // fills `image` if it is empty; a broken file counts as a transparent image
    bool on_page() const { return place.page >= 0; }
};
