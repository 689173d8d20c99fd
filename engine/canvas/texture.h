#pragma once
#include "engine/canvas/image.h"

#include <memory>
#include <string>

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
    static void release_unused();   // releases images that weren't used in recent scenes
    // Makes room on the pages: of all unused images there, releases those that were last used in the earliest scene.
    // Returns false if there are no unused images.
    static bool release_oldest_unused();
    static Texture make(const Image& image, bool smooth = false);
    static bool exists(const std::string& path);  // remembers the answer

    explicit operator bool() const { return _body != nullptr; }
    bool operator==(const Texture&) const = default;
    int width() const;
    int height() const;
    Vec2 size() const { return {width(), height()}; }
    const std::string& path() const;
    const Image& image() const;       // its pixels, which then stay in memory
    void update(const Image& image);  // must have the same size; uploaded before the next frame
    void update(const Image& image, Rect area);

    struct Body;  // defined in engine/canvas/graphics.h
    Body* body() const { return _body.get(); }
    bool is_unused() const { return _body.use_count() == 1; }  // only the list of loaded textures refers to it

private:
    friend class View;
    std::shared_ptr<Body> _body;
};
