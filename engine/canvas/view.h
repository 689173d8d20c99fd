#pragma once
#include "engine/canvas/canvas_item.h"

#include <functional>

// A picture drawn by the items below it: the world, the light map, a still background. Whoever
// wants to show it draws texture(), or puts a ViewBox on a screen layer.
class View : public Node {
public:
    enum Update : uint8_t { ALWAYS_DRAWN, ONCE, NEVER };      // ONCE turns into NEVER after the next drawing

    View();
    ~View() override;

    Vec2 size{640, 360};                // in its own pixels; may change
    Transform canvas_transform;         // the camera: from the world to this picture
    Color clear = BLACK;
    bool clears = true;
    bool opaque = true;
    bool snap = true;                   // items stand on whole pixels
    bool smooth = false;                // how it is enlarged
    Update update = ALWAYS_DRAWN;

    // A second camera: it draws what is below that node instead, without those left out and all below them.
    Ref<Node> land;
    std::function<bool(const CanvasItem&)> leaves_out;

    Texture texture();
    Rect world_rect() const;            // the part of the world that is seen
    Transform screen_transform() const; // from the world to base coordinates of the screen, through the box that shows it
    Vec2 to_screen(Vec2 world) const { return screen_transform() * world; }
    Vec2 to_world(Vec2 screen) const { return screen_transform().inverse() * screen; }
    Picture read();                     // its pixels now (slow: for tests and stills)

    struct Body;                        // known to engine/canvas alone
    Body& body() const { return *_body; }
    CanvasItem* shown_by() const { return _shown_by; }

private:
    friend class ViewBox;
    std::unique_ptr<Body> _body;
    Ref<CanvasItem> _shown_by;
};

// Everything below it is drawn over the screen, in base coordinates, in the order of `number`:
// -1 the world, 0 flashes, 1 the HUD, 10 popups.
class Layer : public Node {
public:
    explicit Layer(int number = 0) : number(number) { _look = LAYER; }
    int number;
    bool visible = true;
    Transform transform;                // moves all of it
};
