#pragma once
#include "engine/canvas/picture.h"
#include "engine/values/geometry.h"

#include <string>
#include <vector>

// Draws the tree. One for the whole program; only engine/canvas/*.cpp know what is behind it.
class Renderer {
public:
    static Renderer& get();

    // counting: nothing is drawn, calls, bytes and covered pixels are counted (tests and benchmarks).
    enum Kind { GRAPHICS, COUNTING };
    bool start(Kind kind, std::string& error);      // a context must be current for GRAPHICS
    bool start_anew(std::string& error);            // the graphics are new ones; whatever moves goes on
    void stop();                                    // frees all that the graphics hold
    bool running() const;

    void set_screen(int width, int height);         // device pixels; gives the base size and the scale
    Vec2 base_size() const;                         // at least 640 x 360
    double scale() const;                           // device pixels for one of them
    Vec2 to_base(Vec2 device) const;
    Vec2 to_device(Vec2 base) const;

    // All views, then all screen layers; but what would come out as it stands isn't drawn again. True: there
    // is something new to see.
    bool draw();
    void draw_anew();                               // whatever stands, to the last letter
    Picture read_screen();
    void finish();                                  // returns once the last picture stands
    bool warm_up();                                 // compiles the next early material, after a picture; false: all are ready

    struct Figures {
        int draw_calls = 0, quads = 0, items = 0;
        int64_t bytes = 0, pixels = 0;
        int pages = 0;                              // in use by pictures
        int late = 0;                               // materials that weren't ready: a phone stops for each
        double tree_ms = 0;                         // the part that isn't the driver's
    };
    const Figures& figures() const;                 // of the last frame

    struct Words {
        std::string text;
        Rect area;                                  // base coordinates
    };
    std::vector<Words> words();                     // all that can be read on the screen now, as drawn
    std::string graphics_name() const;

private:
    Renderer();
    struct Body;
    Body* _body;
};
