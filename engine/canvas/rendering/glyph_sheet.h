#pragma once
#include <cstdint>

// A rendered character on the glyph sheet.
struct Glyph {
    int x = 0, y = 0;                // px on the sheet
    float left = 0, top = 0;         // px from the pen on the baseline to the upper left corner; `top` counts upwards
    float width = 0, height = 0;     // px
    mutable int64_t last_frame = 0;  // number of the last frame in which it was added or drawn
};

// The texture that contains all rendered characters. It has one byte for each pixel.
namespace glyph_sheet {
constexpr uint16_t PAGE = 0xffff;  // stands for the sheet where vertices have the number of a page
constexpr int BAND = 32;           // px, height of the bands in which changes of the sheet are uploaded

// Returns a glyph, and renders it first if it is new. Returns null if the sheet is full or too much was rendered in
// this frame already: the glyph is then usually rendered in the background, and found in one of the next frames.
// `outline` is the width of the outline in half px; 0 stands for the character itself.
const Glyph* find(uint32_t character, int pixels, int outline);
bool is_incomplete();  // true if find() has returned null in this frame

void begin_frame();
int64_t frame();        // number of the current frame
uint32_t generation();  // this number changes when glyphs have been removed; pointers to them are then invalid
float u_per_px();       // texture coordinates for each px of the sheet
float v_per_px();

// Uploads the changed bands. Returns true if there were any, and glyphs have been removed since the last upload.
bool upload();
void reset();  // removes all glyphs; called when the graphics start or stop
}  // namespace glyph_sheet
