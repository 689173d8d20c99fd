#pragma once
#include "engine/canvas/rendering/texture_data.h"

// Gives textures their places in graphics memory and uploads them.
//
// Most images share pages: square textures of 1024 x 1024 px, which are the layers of one OpenGL array texture. Images
// on pages can share a draw call. Large images, smooth ones and views have OpenGL textures of their own.
namespace pages {
constexpr int SIZE = PageAllocator::SIZE;
constexpr int MAX_SIDE = 1000;    // px; an image that is wider or higher gets no place on a page
constexpr int MAX_AREA = 250000;  // px; nor does an image with more pixels
constexpr int FIRST_PAGES = 4;    // number of pages at the start; adding more takes long, because all are copied

// This number changes when all textures have lost their places, because the graphics were started or stopped.
uint32_t generation();

// Gives the texture a place if it has none. If its pixels are new or have changed, the next upload() uploads them.
void place(Texture::Data& texture);
void release(Texture::Data& texture);     // its place can then be used for other images
void load_early(Texture::Data& texture);  // reads the image in the background; a later upload() uploads it

// Called in each frame, before anything is drawn. Returns true if everything must be drawn again, because an image that
// earlier frames may have shown has been changed or replaced.
bool upload();
void reset();            // all textures lose their places
Texture::Data& white();  // a white texture, with which plain shapes are drawn
int count();             // number of pages
}  // namespace pages
