#pragma once
#include "engine/canvas/view.h"

class LightSource;

// Darkens the world and lights it up. It draws a light map: the ambient colour of the region, with a soft spot for each
// `LightSource`. This map then darkens the colours of the world. Nodes with a z above OVERLAY_Z, such as
// glows and effects in the air, aren't darkened.
class Lighting : public Node {
public:
    static constexpr double SCALE = 0.25;   // size of the light map / size of the world view
    static constexpr double SQUASH = 0.75;  // height of a spot / its width
    static constexpr int OVERLAY_Z = 2;
    static constexpr Color NIGHT_TINT{0.12, 0.14, 0.24};
    static constexpr double NIGHT_TINT_MIX = 0.2;
    static constexpr double CORE = 0.33;  // share of a spot's radius that has its full strength; smaller for a fire
    // Colour in the middle of a fire's light. The light further out is mixed with the share `FIRE_OUTER_MIX` of it.
    static constexpr Color FIRE_CORE{1, 0.78, 0.5};
    static constexpr double FIRE_OUTER_MIX = 0.3;

    static inline Ref<Lighting> current;

    Ref<View> view;          // the view that shows the world
    bool enabled = false;    // false: the world isn't darkened
    Color ambient;           // the ambient light, before the player's settings change it
    Id night_kind = "wild";  // which setting for the brightness of the night applies: "wild", "town"; "day": none

    Lighting() { priority = 100; }  // its _frame() runs after those of all bodies
    void setup(View* world_view);   // call it after adding this node to the tree
    void set_ambient(Color color, Id kind = "wild");
    void disable_darkness();  // for bright regions
    void fade_to(Color color, double seconds = 1.2);

    double night_k() const;         // brightness of the night from the settings, 0 to 1; by day 1
    Color dark(Color color) const;  // darkens a colour by night_k()
    // Converts a position in the world to one on the light map.
    Vec2 to_map(Vec2 world) const { return view->canvas_transform * world * SCALE; }
    static bool is_fire(Color color);  // true for the colours of fire

protected:
    void _exit() override;

private:
    class Painter;
    class Overlay;
    void _frame(double delta) override;
    View* _map = nullptr;
    Painter* _painter = nullptr;
    Ref<Overlay> _overlay;
};
