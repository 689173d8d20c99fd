#pragma once

#include <functional>
#include <string>

#include "art/painter/grid.h"
#include "art/painter/noise.h"
#include "art/painter/picture.h"
#include "art/painter/sprite.h"
#include "art/painter/text.h"

// Declares an image with the path under which the game loads it, and its size:
//
//     PICTURE("assets/placeholder/monsters/imp.png", 24, 20) {
//         return figure(IMP, {"imp", "bone"});
//     }
//
// STRIP also takes a number of frames. It paints each frame with its number in `frame`, and places them
// side by side; the size is that of one frame. PICTURES runs code that adds many images from a table:
//
//     PICTURES {
//         for (const Gem& gem : GEMS)
//             add_picture(text("assets/icons/{}.png", gem.id), 16, 16, [gem] { return paint(gem); });
//     }
#define PICTURE(path, width, height) PAINTER_PICTURE(path, width, height, __COUNTER__)
#define STRIP(path, width, height, frames) PAINTER_STRIP(path, width, height, frames, __COUNTER__)
#define PICTURES PAINTER_PICTURES(__COUNTER__)

namespace painter {

using Paint = std::function<Picture()>;
using PaintFrame = std::function<Picture(int frame)>;

// The place in the source where an image is declared. Error messages begin with it.
struct Origin {
    const char* file = "";
    int line = 0;
};

// With a size of 0 x 0 the image can have any size.
void add_picture(std::string path, int width, int height, Paint paint,
                 Origin origin = {__builtin_FILE(), __builtin_LINE()});
void add_strip(std::string path, int width, int height, int frames, PaintFrame paint,
               Origin origin = {__builtin_FILE(), __builtin_LINE()});
// Paints another image of the same group once more, for images that are derived from it.
Picture painted(std::string_view path);
// Adds a text file that belongs to the images, such as the catalogue of a tile set.
void add_text(std::string path, std::function<std::string()> write,
              Origin origin = {__builtin_FILE(), __builtin_LINE()});

// Runs `declare` when all sources of the group have been initialised.
struct Declared {
    explicit Declared(std::function<void()> declare);
};

}  // namespace painter

#define PAINTER_JOIN2(a, b) a##b
#define PAINTER_JOIN(a, b) PAINTER_JOIN2(a, b)
#define PAINTER_PICTURE(path, width, height, n)                                                                        \
    static painter::Picture PAINTER_JOIN(paint_, n)();                                                                 \
    static const painter::Declared PAINTER_JOIN(declared_, n)([] {                                                     \
        painter::add_picture(path, width, height, PAINTER_JOIN(paint_, n), {__FILE__, __LINE__});                      \
    });                                                                                                                \
    static painter::Picture PAINTER_JOIN(paint_, n)()
#define PAINTER_STRIP(path, width, height, frames, n)                                                                  \
    static painter::Picture PAINTER_JOIN(paint_, n)(int frame);                                                        \
    static const painter::Declared PAINTER_JOIN(declared_, n)([] {                                                     \
        painter::add_strip(path, width, height, frames, PAINTER_JOIN(paint_, n), {__FILE__, __LINE__});                \
    });                                                                                                                \
    static painter::Picture PAINTER_JOIN(paint_, n)([[maybe_unused]] int frame)
#define PAINTER_PICTURES(n)                                                                                            \
    static void PAINTER_JOIN(declare_, n)();                                                                           \
    static const painter::Declared PAINTER_JOIN(declared_, n)(PAINTER_JOIN(declare_, n));                              \
    static void PAINTER_JOIN(declare_, n)()
