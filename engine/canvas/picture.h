#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// A picture in memory that code reads and changes pixel by pixel. Colours are stored plain (not
// multiplied by their opacity).
class Picture {
public:
    Picture() = default;
    Picture(int width, int height, Color fill = CLEAR);
    static Picture load(const std::string& path);            // empty when it can't be read

    int width() const { return _width; }
    int height() const { return _height; }
    bool empty() const { return _pixels.empty(); }
    Color at(int x, int y) const;                            // clear outside
    double alpha(int x, int y) const;
    void set(int x, int y, Color color);                     // nothing outside
    void fill(Rect area, Color color);
    void paste(const Picture& from, Rect area, Cell to);     // replaces what is there
    uint8_t* bytes() { return _pixels.data(); }              // r, g, b, a from the upper left
    const uint8_t* bytes() const { return _pixels.data(); }
    bool save_png(const std::string& absolute_path) const;

private:
    int _width = 0, _height = 0;
    std::vector<uint8_t> _pixels;
};

// A picture that can be drawn. Copies mean the same one. One that doesn't exist draws nothing and
// has no size; asking for it again costs nothing.
//
// What was loaded is read by a thread of its own until somebody draws it. It stays for some scenes
// after the last one who held it: whoever knows what comes next loads it, and lets go of it again.
class Texture {
public:
    Texture() = default;
    static Texture load(const std::string& path);
    static void change_scene();                              // the game is somewhere else now
    static void forget_left();                               // before the first picture of it, once the old one is gone
    static bool let_go();                                    // the oldest that nobody holds; false: there was none
    static Texture make(const Picture& picture, bool smooth = false);
    static bool exists(const std::string& path);             // cheap, and remembered

    explicit operator bool() const { return _body != nullptr; }
    bool operator==(const Texture&) const = default;
    int width() const;
    int height() const;
    Vec2 size() const { return {width(), height()}; }
    const std::string& path() const;
    const Picture& picture() const;                          // its pixels, read once and kept
    void update(const Picture& picture);                     // the same size; uploaded before the next drawing
    void update(const Picture& picture, Rect area);

    struct Body;                                             // known to engine/canvas alone
    Body* body() const { return _body.get(); }
    bool unheld() const { return _body.use_count() == 1; }

private:
    friend class View;
    std::shared_ptr<Body> _body;
};
