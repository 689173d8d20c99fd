#pragma once
#include "engine/canvas/image.h"
#include "engine/values/geometry.h"

#include <string>
#include <vector>

// Draws the tree. There is only one renderer, and only engine/canvas/*.cpp know its internals.
class Renderer {
public:
    static Renderer& get();

    // COUNTING draws nothing, but counts draw calls, bytes and covered pixels, for tests and benchmarks.
    enum Kind { GRAPHICS, COUNTING };
    bool start(Kind kind, std::string& error);  // a context must be current for GRAPHICS
    // Call it when the graphics context has been replaced: everything is uploaded again, and animations continue.
    bool start_anew(std::string& error);
    void stop();  // frees all textures, buffers and shaders
    bool running() const;

    void set_screen(int width, int height);  // in device pixels; determines the base size and the scale
    Vec2 base_size() const;                  // of the screen, at least 640 x 360
    double scale() const;                    // device pixels per base pixel
    Vec2 to_base(Vec2 device) const;
    Vec2 to_device(Vec2 base) const;

    // Draws all views and then all screen layers, except those that would look the same as before. Returns
    // true if the screen has changed.
    bool draw();
    void draw_anew();  // draws everything again, until all letters are rendered
    Image read_screen();
    void finish();  // waits until the last frame has been drawn
    // Compiles the next `Material::early`. Called after a frame. Returns false when all of them are ready.
    bool warm_up();

    struct Figures {
        int draw_calls = 0, quads = 0, items = 0;
        int64_t bytes = 0, pixels = 0;
        int pages = 0;       // used by textures
        int late = 0;        // shaders compiled while drawing; each makes a phone stutter
        double tree_ms = 0;  // ms to prepare the frame, without the graphics driver
    };
    const Figures& figures() const;  // of the last frame

    struct Words {
        std::string text;
        Rect area;  // base coordinates
    };
    std::vector<Words> words();  // all texts that are on the screen now
    std::string graphics_name() const;

private:
    Renderer();
    struct Body;
    Body* _body;
};
