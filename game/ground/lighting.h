#pragma once
#include "engine/canvas/view.h"

class LightSource;

// Light and darkness of the world. A light map, a quarter of the size of the world view, is filled with the
// ambient colour of the region and gets a soft spot for every `LightSource`. Then the world is multiplied by
// it. Nodes with a z above OVERLAY_Z aren't darkened, such as effects in the air and glows.
class Lighting : public Node {
public:
    static constexpr double SCALE = 0.25;   // size against the world view
    static constexpr double SQUASH = 0.75;  // height of a spot against its width
    static constexpr int OVERLAY_Z = 2;
    static constexpr Color NIGHT_TINT{0.12, 0.14, 0.24};
    static constexpr double NIGHT_TINT_MIX = 0.2;
    static constexpr double CORE = 0.33;  // share of a spot's radius that has its full strength
    static constexpr Color FIRE_CORE{1, 0.78, 0.5};
    static constexpr double FIRE_OUTER_MIX = 0.3;

    static inline Ref<Lighting> current;

    Ref<View> view;        // the world
    bool enabled = false;  // false: the world shows its own colours
    Color ambient;
    Id night_kind = "wild";  // "wild", "town" or "day"

    Lighting() { priority = 100; }  // after all bodies have moved
    void setup(View* world_view);   // call it once this node is in the tree
    void set_ambient(Color color, Id kind = "wild");
    void disable_darkness();  // for a region without a light map
    void fade_to(Color color, double seconds = 1.2);

    double night_k() const;         // factor on all colours; 1: as bright as by day
    Color dark(Color color) const;  // the colour as it looks at night
    Vec2 to_map(Vec2 world) const { return view->canvas_transform * world * SCALE; }
    static bool is_fire(Color color);  // fires get a pale core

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
