#pragma once
#include <cstdint>

// The letters that have been drawn stand on a sheet of their own, one byte a pixel.
struct Glyph {
    int x = 0, y = 0;                                    // px on the sheet
    float left = 0, top = 0, width = 0, height = 0;      // px, from the pen on the baseline; top upward
    mutable int64_t drawn = 0;                           // the last frame that needed it
};

namespace letters {
constexpr uint16_t PAGE = 0xffff;       // in place of a page, for the vertices
constexpr int BAND = 32;                // rows of the sheet that are sent together

// None: too many were new in this frame, a thread draws it for one of the next. edge: half px of outline, 0: the
// letter itself.
const Glyph* find(uint32_t character, int pixels, int edge);
uint32_t generation();                  // changes when some have lost their place
int64_t frame();
float per_x();                          // places in a texture for each px
float per_y();
void begin_frame();
bool missing();                         // in this frame some had to wait
bool upload();                          // tells whether some may stand where others stood
void reset();                           // the graphics are gone, or new
}  // namespace letters
