#pragma once
#include "engine/canvas/image.h"
#include "engine/values/geometry.h"

#include <string>
#include <vector>

// Draws the tree. There is only one renderer. engine/README.md describes the way of a frame through its parts, which
// are in engine/canvas/rendering/.
class Renderer {
public:
    static Renderer& get();

    // COUNTING draws nothing, but counts draw calls, bytes and covered pixels, for tests and benchmarks.
    enum Kind { GRAPHICS, COUNTING };
    bool start(Kind kind, std::string& error);  // for GRAPHICS, an OpenGL context must be current
    // Call this when the graphics context has been replaced. Images are uploaded again when they are next drawn. The
    // animations of materials go on.
    bool restart(std::string& error);
    void stop();  // frees the shaders, the buffers and the pages with images
    bool running() const;

    void set_screen(int width, int height);  // in device pixels; determines the base size and the scale
    Vec2 base_size() const;                  // of the screen in base coordinates, at least 640 x 360
    double scale() const;                    // device pixels for each unit of the base coordinates
    Vec2 to_base(Vec2 device) const;
    Vec2 to_device(Vec2 base) const;

    // Draws the views and the screen, except those that would look the same as in the last frame. Returns true if the
    // screen was drawn.
    bool draw();
    void draw_completely();  // draws the screen repeatedly, at most 50 times, until all its glyphs are rendered
    Image read_screen();
    void finish();  // waits until the last frame has been drawn
    // Compiles the next shader that was registered with `Material::early`. Returns false if there was none left.
    bool compile_next_shader();

    struct Figures {
        int draw_calls = 0, quads = 0, items = 0;
        int64_t bytes = 0;   // size of all vertices
        int64_t pixels = 0;  // covered by quads; only counted if the renderer is COUNTING
        int pages = 0;       // number of textures that small images share: see engine/canvas/rendering/texture_pages.h
        int late_shaders = 0;  // compiled while drawing; on a phone, each can make the game hang for a moment
        double tree_ms = 0;    // ms to go through the tree and make the vertices, but not to draw them
    };
    const Figures& figures() const;  // of the last frame

    struct ShownText {
        std::string text;
        Rect area;  // base coordinates
    };
    std::vector<ShownText> texts();  // all texts that the next frame would draw, even if something covers them
    std::string graphics_name() const;

private:
    Renderer();
    struct State;
    State* _state;
};
