#pragma once
#include "engine/canvas/canvas_item.h"

#include <functional>

// Draws its child nodes into a texture instead of on the screen. Used for the game world, the light map and still
// backgrounds. To show the result, draw texture() or put a `ViewBox` on a screen layer.
class View : public Node {
public:
    enum Update : uint8_t { ALWAYS_DRAWN, ONCE, NEVER };  // ONCE turns into NEVER after the next drawing

    View();
    ~View() override;

    Vec2 size{640, 360};         // px of the texture; may change
    Transform canvas_transform;  // the camera: from the world to the texture
    Color clear = BLACK;
    bool clears = true;
    bool opaque = true;
    bool snap = true;     // draws items at whole pixels
    bool smooth = false;  // enlarged with smooth filtering
    Update update = ALWAYS_DRAWN;

    // For a second camera: if `land` is set, the view draws the children of that node instead of its own. It leaves
    // out items for which `leaves_out` returns true, with all their children.
    Ref<Node> land;
    std::function<bool(const CanvasItem&)> leaves_out;

    Texture texture();
    Rect world_rect() const;  // the visible part of the world
    // From the world to base coordinates of the screen, through the `ViewBox` that shows the view.
    Transform screen_transform() const;
    Vec2 to_screen(Vec2 world) const { return screen_transform() * world; }
    Vec2 to_world(Vec2 screen) const { return screen_transform().inverse() * screen; }
    Image read();  // reads its pixels back; slow, for tests and tools

    struct Body;  // defined in engine/canvas/graphics.h
    Body& body() const { return *_body; }
    CanvasItem* shown_by() const { return _shown_by; }

private:
    friend class ViewBox;
    std::unique_ptr<Body> _body;
    Ref<CanvasItem> _shown_by;
};
