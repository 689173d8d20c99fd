#pragma once
#include "engine/canvas/canvas_item.h"

#include <functional>

// Draws its child nodes into a texture instead of on the screen. Used for the game world and the light map, for
// example. To show the result, draw texture() or put a `ViewBox` on a layer.
class View : public Node {
public:
    // When the view is drawn. ONCE means in the next frame; the view then becomes NEVER and keeps its image. NEVER
    // draws the view only if it has no image yet, or if the graphics were restarted.
    enum Update : uint8_t { ALWAYS_DRAWN, ONCE, NEVER };

    View();
    ~View() override;

    Vec2 size{640, 360};         // px of the texture; may change at any time
    Transform canvas_transform;  // the camera: from world coordinates to px of the texture
    Color clear = BLACK;         // background
    bool clears = true;          // false: keeps the last image and draws over it
    bool opaque = true;          // the opacity of `clear` is ignored, so that the image has no transparent pixels
    bool snap = true;            // rounds the positions of items to whole px
    bool smooth = false;         // enlarged with smooth filtering
    Update update = ALWAYS_DRAWN;

    // A second camera for the same nodes: if `source` is set, the view draws the children of that node instead of its
    // own. It leaves out items for which `leaves_out` returns true, with all their children.
    Ref<Node> source;
    std::function<bool(const CanvasItem&)> leaves_out;

    Texture texture();
    Rect world_rect() const;  // the visible part of the world
    // From world coordinates to base coordinates of the screen, through the `ViewBox` that shows the view. If there is
    // none, only to px of the texture.
    Transform screen_transform() const;
    Vec2 to_screen(Vec2 world) const { return screen_transform() * world; }
    Vec2 to_world(Vec2 screen) const { return screen_transform().inverse() * screen; }
    Image read();  // reads the pixels back from graphics memory; slow, for tests and tools

    struct Target;  // defined in engine/canvas/rendering/view_target.h
    Target& target() const { return *_target; }
    CanvasItem* shown_by() const { return _shown_by; }  // the `ViewBox` that shows the view, or null

private:
    friend class ViewBox;
    std::unique_ptr<Target> _target;
    Ref<CanvasItem> _shown_by;
};
