#pragma once
#include <cstdint>

// A rendered letter and its position on the sheet, the texture that contains all letters. The sheet has one byte for
// each pixel.
struct Glyph {
    int x = 0, y = 0;                                // px on the sheet
    float left = 0, top = 0, width = 0, height = 0;  // px, relative to the pen on the baseline; top counts upwards
    mutable int64_t drawn = 0;                       // the last frame that used it
};

namespace letters {
constexpr uint16_t PAGE = 0xffff;  // page number that vertices of letters have
constexpr int BAND = 32;           // rows of the sheet that are uploaded together

// Finds a letter, or renders it if it is new. Returns null if too many are new in this frame: a thread then renders it
// for one of the next frames. `edge` is the width of the outline in half px; 0 is the letter itself.
const Glyph* find(uint32_t character, int pixels, int edge);
uint32_t generation();  // changes when letters have lost their places on the sheet
int64_t frame();
float per_x();  // texture coordinates for each px
float per_y();
void begin_frame();
bool missing();  // some letters of this frame aren't ready yet
bool upload();   // uploads what has changed; true if places have been reused
void reset();    // forgets all letters; called when the graphics stop or start
}  // namespace letters
