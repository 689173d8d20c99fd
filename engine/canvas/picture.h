#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// An image in memory whose pixels can be read and changed. Colours aren't premultiplied by their opacity.
class Picture {
public:
    Picture() = default;
    Picture(int width, int height, Color fill = CLEAR);
    static Picture load(const std::string& path);  // empty if it can't be read

    int width() const { return _width; }
    int height() const { return _height; }
    bool empty() const { return _pixels.empty(); }
    Color at(int x, int y) const;  // transparent outside of the image
    double alpha(int x, int y) const;
    void set(int x, int y, Color color);  // does nothing outside of the image
    void fill(Rect area, Color color);
    void paste(const Picture& from, Rect area, Cell to);  // replaces the pixels there, without blending
    uint8_t* bytes() { return _pixels.data(); }           // RGBA, row by row from the upper left
    const uint8_t* bytes() const { return _pixels.data(); }
    bool save_png(const std::string& absolute_path) const;

private:
    int _width = 0, _height = 0;
    std::vector<uint8_t> _pixels;
};

// An image that can be drawn. Copies refer to the same image. If the file is missing, the texture draws
// nothing and has no size.
//
// load() begins to read the file in the background. To load an image early, call load() and drop the result.
// After its last user is gone, a small image stays in memory for three more scenes, in case it is needed again.
class Texture {
public:
    Texture() = default;
    static Texture load(const std::string& path);
    static void change_scene();  // call it when the game enters another scene
    static void forget_left();   // releases images that weren't used in recent scenes
    // Makes room on the pages: of all unused images there, releases those that were last used in the earliest scene.
    // Returns false if there are no unused images.
    static bool let_go();
    static Texture make(const Picture& picture, bool smooth = false);
    static bool exists(const std::string& path);  // remembers the answer

    explicit operator bool() const { return _body != nullptr; }
    bool operator==(const Texture&) const = default;
    int width() const;
    int height() const;
    Vec2 size() const { return {width(), height()}; }
    const std::string& path() const;
    const Picture& picture() const;       // its pixels, which then stay in memory
    void update(const Picture& picture);  // must have the same size; uploaded before the next frame
    void update(const Picture& picture, Rect area);

    struct Body;  // defined in engine/canvas/graphics.h
    Body* body() const { return _body.get(); }
    bool unheld() const { return _body.use_count() == 1; }  // only the list of loaded textures refers to it

private:
    friend class View;
    std::shared_ptr<Body> _body;
};
