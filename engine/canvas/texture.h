#pragma once
#include "engine/canvas/image.h"

#include <memory>
#include <string>

// An image that can be drawn. Copies of a texture refer to the same image. If its file is missing, the texture draws
// nothing, and its size is 0.
//
// load() usually lets the file be read in the background. To load an image before it is needed, call load() and drop
// the result: most images can stay in memory for three more scenes after their last user is gone.
class Texture {
public:
    Texture() = default;
    static Texture load(const std::string& path);
    static Texture make(const Image& image, bool smooth = false);  // smooth: enlarged with smooth filtering
    static bool exists(const std::string& path);                   // looks for each file only once

    explicit operator bool() const { return _data != nullptr; }
    bool operator==(const Texture&) const = default;
    int width() const;
    int height() const;
    Vec2 size() const { return {width(), height()}; }
    const std::string& path() const;

    const Image& image() const;  // its pixels, which then stay in main memory; empty for a `View`
    // Replaces the pixels, or only those in `area`. The new image must have the same size as the old one.
    void update(const Image& image);
    void update(const Image& image, Rect area);

    static void change_scene();    // call this when the game enters another scene
    static void release_unused();  // called in each frame; after a change of scene, releases old unused images
    // Of the unused images on pages, releases those that were last used in the earliest scene. Returns false if there
    // were none.
    static bool release_oldest_unused();

    struct Data;  // defined in engine/canvas/rendering/texture_data.h
    Data* data() const { return _data.get(); }
    bool is_unused() const { return _data.use_count() == 1; }  // nothing but this object refers to the image

private:
    friend class View;
    std::shared_ptr<Data> _data;
};
